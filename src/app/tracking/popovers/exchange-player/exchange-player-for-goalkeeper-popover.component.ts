/*
 * Asks which player has to leave the court and reports the answer as an event. On init the
 * suspended player is taken out of the list, and a tap on one of the others sends the event and
 * closes the popover. The frame has neither "Save" nor "Cancel", so a choice is the only answer it
 * takes.
 */
import { Component, Input, type OnInit } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { EventTime, GamePlayerModel, GameTeamModel } from '../../../stats-library';
import { EventPopover } from '../../shared/event-popover';
import { EventPopoverFrameComponent } from '../../shared/event-popover-frame.component';
import type { GoalkeeperSubstitutePopoverInputs } from '../popover-inputs.model';
import { PlayerChoiceComponent } from '../shared/player-choice.component';
import { TeamPopoverDirective } from '../shared/team-popover.directive';

/** A goalkeeper came on for the suspended player: who leaves the court, so that the team plays one short? */
@Component({
  selector: 'app-exchange-player-for-goalkeeper-popover',
  imports: [EventPopoverFrameComponent, PlayerChoiceComponent, TranslatePipe],
  template: `
    <app-event-popover-frame
      [heading]="'Select the player send to Bench' | translate"
      [teamName]="team.name"
      [color]="getTeamClass()"
      [hasSave]="false"
      [hasCancel]="false"
    >
      <app-player-choice
        class="{{ getTeamClass() }}"
        [players]="othersOnCourt"
        (playerSelected)="onPlayerSelected($event)"
      />
    </app-event-popover-frame>
  `,
  providers: [EventPopover],
})
export class ExchangePlayerForGoalkeeperPopoverComponent
  extends TeamPopoverDirective
  implements GoalkeeperSubstitutePopoverInputs, OnInit
{
  /**
   * Offered in the order given, without sorting.
   */
  @Input({ required: true }) fieldPlayers!: GamePlayerModel[];
  /** Who was suspended. */
  @Input({ required: true }) selectedPlayer!: GamePlayerModel;
  @Input({ required: true }) team!: GameTeamModel;
  @Input({ required: true }) eventTime!: EventTime;

  protected othersOnCourt: GamePlayerModel[] = [];

  ngOnInit(): void {
    // Compared by id, so a copy of the suspended player is left out too.
    this.othersOnCourt = this.fieldPlayers.filter(({ id }) => id !== this.selectedPlayer.id);
  }

  /**
   * The parameter is the player who was tapped and leaves the court, not selectedPlayer. With G
   * suspended and C tapped, the event carries C as suspendedPlayer.
   */
  protected onPlayerSelected(suspendedPlayer: GamePlayerModel): void {
    const { teamMarker, eventTime: timestamp } = this;
    void this.eventPopover.pushThenClose(() =>
      this.core.uiEventDispatcherService.pushEventSlot({
        eventType: 'POS_1_SUSPENSION_POPUP_SAVED',
        payload: { suspendedPlayer, teamMarker },
        timestamp,
      }),
    );
  }
}
