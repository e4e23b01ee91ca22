/*
 * Shows the suspensions as buttons that can be selected and taken back, and emits the one
 * selected. The parent decides through suspensionActionButtons which buttons are enabled. The
 * selected state lives in the selector directives on the buttons, not in this component, so an
 * 'EVENT_RESET' is passed on to each of them.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, inject, Input, Output, viewChildren } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Logger } from '../../core/logger';
import type { CourtSuspension, UiEventState } from '../../game-engine/ui-event.model';
import type { ActionButtons } from '../action.service';
import { AnyButtonSelectorDirective } from '../shared/selector.directives';

/**
 * The first value does several jobs: it is the identifier that is emitted, the key into
 * suspensionActionButtons and the CSS class. Styles match on it, '_CARD' for the shape of the sign
 * and the full name for its colour, so renaming one means changing them too. The second value is
 * the translation key.
 */
const SUSPENSIONS: readonly (readonly [CourtSuspension, string])[] = [
  ['2_MIN', '2MIN'],
  ['YELLOW_CARD', 'Yellow Card'],
  ['RED_CARD', 'Red Card'],
  ['BLUE_CARD', 'Blue Card'],
];

/** What the referees gave the selected player. */
@Component({
  selector: 'app-suspensions',
  imports: [AnyButtonSelectorDirective, TranslatePipe],
  template: `
    @for (suspension of suspensions; track suspension) {
      <button
        type="button"
        class="choice {{ suspension[0] }}"
        appAnyButtonSelector
        [identifier]="suspension[0]"
        [disabled]="suspensionActionButtons?.get(suspension[0])?.disabled ?? true"
        (selected$)="onSuspensionSelected($event)"
        (deselect$)="onSuspensionDeSelected($event)"
      >
        <i aria-hidden="true"></i>{{ suspension[1] | translate }}
      </button>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
  styleUrl: './buttons.scss',
  styles: `
    .choice {
      --sign: var(--vel-ink);
      --tint: color-mix(in srgb, var(--sign) 15%, white);
      display: flex;
      flex-direction: column;
      align-items: center;
      justify-content: center;
      gap: 3px;
      min-height: 56px;
      padding: 0 4px;
    }

    i {
      width: 18px;
      height: 18px;
      border-radius: 50%;
      background: var(--sign);

      // The hands of a clock.
      &::after {
        display: block;
        width: 5px;
        height: 6px;
        margin: 4px 0 0 8px;
        border: solid var(--vel-card);
        border-width: 0 0 2px 2px;
        content: '';
      }
    }

    [class*='_CARD'] i {
      width: 13px;
      border-radius: 3px;

      &::after {
        content: none;
      }
    }

    .YELLOW_CARD {
      --sign: var(--vel-yellow-card);
    }

    .RED_CARD {
      --sign: var(--vel-red-card);
    }

    .BLUE_CARD {
      --sign: var(--vel-blue-card);
    }
  `,
})
export class SuspensionsComponent {
  private readonly logger = inject(Logger);

  /**
   * Without the map, or without an entry for a suspension, the button stays disabled.
   */
  @Input() suspensionActionButtons: ActionButtons | null = null;
  @Output() readonly suspensionSelected$ = new EventEmitter<CourtSuspension>();

  protected readonly suspensions = SUSPENSIONS;
  /**
   * Empty until the view has been rendered.
   */
  private readonly buttons = viewChildren(AnyButtonSelectorDirective);

  @Input() set uiEventState(state: UiEventState | null) {
    // A reset that arrives with the first inputs finds no buttons yet and does nothing. Later ones
    // clear the buttons without an emission, as panels.test.ts expects.
    if (state === 'EVENT_RESET') this.buttons().forEach((button) => button.resetState());
  }

  protected onSuspensionSelected(suspension: CourtSuspension): void {
    this.logger.debug('SuspensionsComponent.onSuspensionSelected', suspension);
    this.suspensionSelected$.emit(suspension);
  }

  protected onSuspensionDeSelected(suspension: CourtSuspension): void {
    // Taking a choice back is only logged; suspensionSelected$ has no value for it.
    this.logger.debug('SuspensionsComponent.onSuspensionDeSelected', suspension);
  }
}
