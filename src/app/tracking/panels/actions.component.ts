/*
 * Offers a fixed list of duels as buttons and emits the type of the one tapped. Whether a button
 * can be tapped is decided outside, by the map of button states. The mark of a chosen button lives
 * in its directive, so this panel has to clear all marks itself when an event ends.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output, viewChildren } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { GameType } from '../../api/model/game.model';
import type { UiEventState } from '../../game-engine/ui-event.model';
import type { EventType } from '../../stats-library';
import type { ActionButtons, DuelAction } from '../action.service';
import { AnyButtonSelectorDirective } from '../shared/selector.directives';

/**
 * The type that is emitted, then the key of its caption. The order counts for the styles: the
 * first two buttons are wider and the last has smaller text.
 */
const ACTIONS: readonly (readonly [DuelAction, string])[] = [
  ['FOUL_RECEIVE', 'Foul'],
  ['SHOT_BLOCKED', 'Shot blocked'],
  ['2MIN_PROVOKE', '2min Provoke'],
  ['7M_PROVOKE', '7M Provoke'],
  ['1-1_WON', '1 & 1 won'],
  ['7M_PROVOKE_SUSPENSION', '7M provoke + suspension'],
];

/** What the selected player did against an opponent, who is asked for afterwards. */
@Component({
  selector: 'app-actions',
  imports: [AnyButtonSelectorDirective, TranslatePipe],
  template: `
    @for (action of actions; track action) {
      <button
        type="button"
        class="choice"
        appAnyButtonSelector
        [identifier]="action[0]"
        [disabled]="defensePlayerActionButtons?.get(action[0])?.disabled ?? true"
        (selected$)="actionButtonSelected$.emit($event)"
        (deselect$)="actionButtonSelected$.emit($event)"
      >
        <span>{{ action[1] | translate }}</span>
      </button>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
  styleUrl: './buttons.scss',
  styles: `
    .choice:nth-child(-n + 2) {
      grid-column: span 2;

      span {
        width: auto;
      }
    }

    .choice:last-child {
      font-size: var(--long-caption, 0.6875rem);
    }
  `,
})
export class ActionsComponent {
  /**
   * Without a map, or without an entry for an action, the button is disabled.
   */
  @Input() defensePlayerActionButtons: ActionButtons | null = null;
  /** Passive play and lost balls have a popover of their own. */
  @Input() offensePlayerActionButtons: ActionButtons | null = null;
  @Input() gameMode: GameType | null = null;
  @Output() readonly actionButtonSelected$ = new EventEmitter<EventType>();

  protected readonly actions = ACTIONS;
  /**
   * Empty until the first rendering, so a reset that arrives earlier finds nothing to clear.
   */
  private readonly buttons = viewChildren(AnyButtonSelectorDirective);

  /**
   * Runs only when the bound value changes. Two resets in a row need another state between them,
   * or the second leaves the marks standing.
   */
  @Input() set uiEventState(state: UiEventState | null) {
    if (state === 'EVENT_RESET') this.buttons().forEach((button) => button.resetState());
  }
}
