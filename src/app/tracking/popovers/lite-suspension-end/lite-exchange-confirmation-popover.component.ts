/*
 * Shows one suspended player and asks whether the suspension is over. Saving sends
 * BRING_BACK_SUSPENSION_EVENT_LITE with the kind of suspension and the text of the tactical
 * actions, cancelling sends PLAYER_DESELECTED_LITE with the player, the team and the time on the
 * clock. The core services, the popover handle and the team's colour come from the base class.
 */
import { Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { eventTimeOf } from '../../../game-engine/clock/timer.model';
import type { GamePlayerModel } from '../../../stats-library';
import { EventPopover } from '../../shared/event-popover';
import { EventPopoverFrameComponent } from '../../shared/event-popover-frame.component';
import { PlayerButtonComponent } from '../../shared/player-button.component';
import type { EndOfSuspensionPopoverInputs } from '../popover-inputs.model';
import { TeamPopoverDirective } from '../shared/team-popover.directive';

/** In lite games suspended players keep their place, and the tracker says when they are back. */
@Component({
  selector: 'app-lite-exchange-confirmation-popover',
  imports: [EventPopoverFrameComponent, PlayerButtonComponent, TranslatePipe],
  template: `
    <app-event-popover-frame
      [heading]="'Confirm Suspension End' | translate"
      [color]="getTeamClass()"
      (saved)="onSave()"
      (canceled)="onCancel()"
    >
      <div class="{{ getTeamClass() }}">
        <button
          appPlayerButton
          [player]="gamePlayer"
          [class.-goalkeeper]="gamePlayer.position === 'gk'"
          [class.-suspended]="isRegular"
          [class.-suspended-red]="gamePlayer.suspensionType === 'GAME_SUSPENSION'"
        ></button>
      </div>
    </app-event-popover-frame>
  `,
  styles: `
    button {
      width: 88px;
      height: 88px;
    }
  `,
  providers: [EventPopover],
})
export class LiteExchangeConfirmationPopoverComponent
  extends TeamPopoverDirective
  implements EndOfSuspensionPopoverInputs
{
  @Input({ required: true }) gamePlayer!: GamePlayerModel;

  /**
   * Decides both the look of the button and the answer in onSave(), where whatever isn't a
   * REGULAR_SUSPENSION goes out as 'RED_CARD', a missing type included.
   */
  protected get isRegular(): boolean {
    return this.gamePlayer.suspensionType === 'REGULAR_SUSPENSION';
  }

  /**
   * The payload gives the kind of suspension but not the player, so the receiver has to know from
   * elsewhere who was selected.
   */
  protected onSave(): void {
    const { uiEventDispatcherService, gameSystemService } = this.core;
    void this.eventPopover.pushThenClose(() =>
      uiEventDispatcherService.pushEventSlot({
        eventType: 'BRING_BACK_SUSPENSION_EVENT_LITE',
        payload: {
          suspensionSelected: this.isRegular ? '2_MIN' : 'RED_CARD',
          gameSystem: gameSystemService.gameSystemText,
        },
      }),
    );
  }

  /**
   * Unlike onSave() this names the player and sets its own timestamp. The time is taken from the
   * game counter when the callback runs, not when the pop-up was opened.
   */
  protected onCancel(): void {
    const { uiEventDispatcherService, handballTimerService } = this.core;
    void this.eventPopover.pushThenClose(() =>
      uiEventDispatcherService.pushEventSlot0({
        eventType: 'PLAYER_DESELECTED_LITE',
        payload: { playerModel: this.gamePlayer, teamMarker: this.teamMarker },
        timestamp: eventTimeOf(handballTimerService.gameCounter$.value),
      }),
    );
  }
}
