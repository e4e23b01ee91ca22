/*
 * Offers the kinds of lost ball as buttons and turns the tapped one into one command for the UI
 * event dispatcher. A tap goes through onLossSelected, which chooses the event, and then through
 * answer, which hands the push to the popover's own EventPopover. Cancelling skips the choice and
 * takes the same last step with its own event. The inputs are read at the moment of the tap, to
 * pick the event's name and fill its payload.
 */
import { Component, inject, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { GameType } from '../../api/model/game.model';
import { CoreService } from '../../core/core.service';
import type { CommandUiEvent, VideoPosition } from '../../game-engine/ui-event.model';
import type { EventType } from '../../stats-library';
import { EventPopover } from '../shared/event-popover';
import { EventPopoverFrameComponent } from '../shared/event-popover-frame.component';

const LOSSES: readonly (readonly [EventType, string])[] = [
  ['PASSIVE', 'Passive'],
  ['ATTACK_FAULT_COMMIT', 'Attack fault'],
  ['TECHNICAL_MISTAKE_COMMIT', 'Technical mistake'],
  ['LOST_BALL', 'Lost ball'],
];

/** How did the selected player lose the ball? */
@Component({
  selector: 'app-lost-ball-popover',
  imports: [EventPopoverFrameComponent, TranslatePipe],
  template: `
    <app-event-popover-frame
      [heading]="'Select the Action' | translate"
      [hasSave]="false"
      (canceled)="answer({ eventType: 'DOUBLE_EVENT_POPUP_CANCELED' })"
    >
      <div class="losses">
        @for (loss of losses; track loss) {
          <button type="button" class="choice" (click)="onLossSelected(loss[0])">{{ loss[1] | translate }}</button>
        }
      </div>
    </app-event-popover-frame>
  `,
  styles: `
    .losses {
      display: grid;
      grid-template-columns: 1fr 1fr;
      gap: 8px;
    }

    .choice {
      min-height: 80px;
      font-size: var(--vel-text-large);
    }
  `,
  providers: [EventPopover],
})
export class LostBallPopoverComponent implements VideoPosition {
  private readonly dispatcher = inject(CoreService).uiEventDispatcherService;
  private readonly eventPopover = inject(EventPopover);

  @Input() gameMode: GameType = 'COMPLETE_MODE';
  @Input() videoSrc?: string | null;
  @Input() videoCurrentTime?: number | null;

  protected readonly losses = LOSSES;

  protected onLossSelected(actionType: EventType): void {
    const { gameMode, videoSrc, videoCurrentTime } = this;
    // This kind goes out without a payload and under the same name in both kinds of games.
    if (actionType === 'PASSIVE') return this.answer({ eventType: 'PASSIVE_BUTTON_SELECTED' });
    // 'LOST_BALL' in 'LITE_MODE' becomes SHOW_DOUBLE_EVENT_POPUP_LITE with actionType 'LOST_BALL'.
    // Any mode other than 'COMPLETE_MODE' gets the lite name.
    this.answer({
      eventType: gameMode === 'COMPLETE_MODE' ? 'SHOW_DOUBLE_EVENT_POPUP' : 'SHOW_DOUBLE_EVENT_POPUP_LITE',
      payload: { actionType, videoSrc, videoCurrentTime },
    });
  }

  protected answer(event: CommandUiEvent): void {
    // The push is passed as a callback, so EventPopover decides when it runs. A second tap must
    // not push again; panels.test.ts checks this.
    void this.eventPopover.pushThenClose(() => this.dispatcher.pushEventSlot(event));
  }
}
