import {
  type AfterViewChecked,
  Component,
  ContentChildren,
  type ElementRef,
  EventEmitter,
  Input,
  Output,
  type QueryList,
  ViewChild,
} from '@angular/core';
import { IonIcon } from '@ionic/angular';
import { CustomTabComponent } from './custom-tab.component';

/**
 * A strip of captions over its tabs. The host keeps the selection and hands it to every tab. With the class
 * `select-on-phone` a phone shows no strip: the host offers a select in its place.
 */
@Component({
  selector: 'app-custom-tabs',
  imports: [IonIcon],
  template: `
    <div #strip class="strip" role="tablist">
      @for (tab of tabs; track tab) {
        <button
          type="button"
          role="tab"
          [class]="type"
          [class.is-active]="tab.isActive"
          [attr.aria-selected]="tab.isActive"
          (click)="onSelect(tab)"
        >
          @if (tab.iconName) {
            <ion-icon aria-hidden="true" [name]="tab.iconName" />
          }
          <span>{{ tab.label }}</span>
        </button>
      }
    </div>
    <ng-content />
  `,
  styleUrl: './custom-tabs.component.scss',
  host: { '[class.full-height]': 'isFullHeight', '(window:resize)': 'onResize()' },
})
export class CustomTabsComponent implements AfterViewChecked {
  /** A style name for the captions. */
  @Input() type = '';
  @Output() readonly selection = new EventEmitter<unknown>();

  @ContentChildren(CustomTabComponent) protected tabs!: QueryList<CustomTabComponent>;

  @ViewChild('strip') private readonly strip!: ElementRef<HTMLElement>;
  /** The captions, and which of them was brought into sight. */
  private arrangement = '';

  protected get isFullHeight(): boolean {
    return this.tabs.some(({ isActive, fullHeight }) => isActive && fullHeight);
  }

  /** The open tab's caption may lie outside: a select beside the strip opened it, or other captions are longer. */
  ngAfterViewChecked(): void {
    const arrangement = this.tabs.map(({ label, isActive }) => `${label} ${isActive}`).join();
    if (arrangement === this.arrangement) return;
    const strip = this.strip.nativeElement;
    if (!strip.clientWidth) return; // the page isn't shown yet
    this.arrangement = arrangement;
    const caption = strip.querySelector<HTMLElement>('.is-active');
    if (caption)
      strip.scrollLeft = caption.offsetLeft - strip.offsetLeft - (strip.clientWidth - caption.offsetWidth) / 2;
  }

  /** Turned upright, a tablet has less room for the captions. */
  protected onResize(): void {
    this.arrangement = '';
  }

  onSelect(tab: CustomTabComponent): void {
    this.selection.emit(tab.identity);
  }
}
