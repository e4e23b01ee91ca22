import {
  Directive,
  ElementRef,
  inject,
  Input,
  type OnDestroy,
  type TemplateRef,
  ViewContainerRef,
} from '@angular/core';

const GAP = 8;

/** Explains an element while it is pointed at, focused or touched: a text, or a template for more than a line. */
@Directive({
  selector: '[appTooltip]',
  host: {
    '(pointerenter)': 'show()',
    '(focusin)': 'onFocus($event)',
    '(pointerleave)': 'hide()',
    '(focusout)': 'hide()',
    '(click)': 'onClick()',
    '(document:keydown.escape)': 'hide()',
  },
})
export class TooltipDirective implements OnDestroy {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly viewContainer = inject(ViewContainerRef);
  private bubble?: HTMLElement;

  @Input({ required: true }) appTooltip?: string | TemplateRef<unknown> | null;
  /** The element does nothing but explain: a tap keeps the text in sight until the next one. */
  @Input() isHelp = false;

  show(): void {
    if (this.bubble || !this.appTooltip) return;
    const bubble = document.createElement('div');
    bubble.className = 'tooltip';
    bubble.role = 'tooltip';
    bubble.popover = 'manual'; // above every modal
    bubble.append(...this.content(this.appTooltip));
    document.body.append(bubble);
    bubble.showPopover?.();
    this.bubble = bubble;
    this.place(bubble);
  }

  hide(): void {
    this.bubble?.remove();
    this.bubble = undefined;
    this.viewContainer.clear();
  }

  ngOnDestroy(): void {
    this.hide();
  }

  /** A dialog gives the focus back to the button that opened it: that isn't worth a text over the page. */
  protected onFocus(event: Event): void {
    const [focused] = event.composedPath();
    if ((focused as Element).matches(':focus-visible')) this.show();
  }

  protected onClick(): void {
    this.hide();
    if (!this.isHelp) return;
    this.show();
    document.addEventListener('pointerdown', () => this.hide(), { once: true });
  }

  private content(tooltip: string | TemplateRef<unknown>): (string | Node)[] {
    if (typeof tooltip === 'string') return [tooltip];
    const view = this.viewContainer.createEmbeddedView(tooltip);
    view.detectChanges();
    return view.rootNodes;
  }

  /** Under the element, or above it where there is no room, and never over the edge of the screen. */
  private place(bubble: HTMLElement): void {
    const host = this.host.getBoundingClientRect();
    const { offsetWidth: width, offsetHeight: height } = bubble;
    const isRoomBelow = host.bottom + GAP + height <= innerHeight;
    const left = host.left + (host.width - width) / 2;
    bubble.style.top = `${isRoomBelow ? host.bottom + GAP : host.top - GAP - height}px`;
    bubble.style.left = `${Math.max(GAP, Math.min(left, innerWidth - width - GAP))}px`;
  }
}
