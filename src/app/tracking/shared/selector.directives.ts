import {
  type AfterViewInit,
  Directive,
  ElementRef,
  EventEmitter,
  HostListener,
  inject,
  Input,
  NgModule,
  Output,
} from '@angular/core';
import { Logger } from '../../core/logger';

/** A button that is marked by one tap and unmarked by the next. It knows nothing of its neighbours. */
@Directive()
abstract class SelectorDirective<Value> {
  private readonly host: HTMLElement = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private isActive = false;

  @Output() readonly selected$ = new EventEmitter<Value>();
  @Output() readonly deselect$ = new EventEmitter<Value>();

  protected abstract readonly value: Value;

  @HostListener('click')
  toggleActiveState(): void {
    this.mark(!this.isActive);
    (this.isActive ? this.selected$ : this.deselect$).emit(this.value);
  }

  resetState(): void {
    this.mark(false);
  }

  /** Tells nobody. */
  showSelected(): void {
    this.mark(true);
  }

  // Set on the element itself: the mark shows at once, and goes without a new drawing of the court.
  private mark(isActive: boolean): void {
    this.isActive = isActive;
    this.host.classList.toggle('-active', isActive);
    this.host.setAttribute('aria-pressed', `${isActive}`);
  }
}

/** An action's button. */
@Directive({ selector: '[appAnyButtonSelector]' })
export class AnyButtonSelectorDirective<Value = string> extends SelectorDirective<Value> {
  @Input({ required: true }) identifier!: Value;

  protected get value(): Value {
    return this.identifier;
  }
}

/** A player's button. */
@Directive({ selector: '[appButtonSelector]' })
export class ButtonSelectorDirective<Player> extends SelectorDirective<Player> {
  @Input({ required: true }) player!: Player;

  protected get value(): Player {
    return this.player;
  }
}

/** For the video of the tracking page, which has controls of its own. */
@Directive({ selector: '[appVideoKeyEnhancer]' })
export class VideoKeyEnhancerDirective implements AfterViewInit {
  private readonly host: HTMLElement = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly logger = inject(Logger);

  @Input() stepSize = 10;

  ngAfterViewInit(): void {
    this.host.removeAttribute('controls');
  }

  @HostListener('document:keydown', ['$event'])
  keyEventDown({ key }: KeyboardEvent): void {
    if (['ArrowRight', 'ArrowLeft', ' '].includes(key))
      this.logger.debug('VideoKeyEnhancerDirective.keyEventDown', key);
  }
}

const DIRECTIVES = [AnyButtonSelectorDirective, ButtonSelectorDirective, VideoKeyEnhancerDirective];

@NgModule({ imports: DIRECTIVES, exports: DIRECTIVES })
export class SelectorDirectivesModule {}
