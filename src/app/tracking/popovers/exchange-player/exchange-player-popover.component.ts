/*
 * Offers the bench's field players and passes on the one chosen, or the refusal. There are two
 * ways to answer: in regular mode an event goes to the dispatcher, otherwise only the caller's
 * returnSubject hears of it. Either way the answer is given inside pushThenClose, so it is out
 * before the popover closes.
 */
import { Component, Input, type OnInit } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { Subject } from 'rxjs';
import { isGoalkeeper } from '../../../game-engine/commands/steps';
import type { SuspensionAction } from '../../../game-engine/ui-event.model';
import type { EventTime, GamePlayerModel, GameTeamModel } from '../../../stats-library';
import { EventPopover } from '../../shared/event-popover';
import { EventPopoverFrameComponent } from '../../shared/event-popover-frame.component';
import type { SubstitutePopoverInputs } from '../popover-inputs.model';
import { byBackNumber } from '../shared/by-back-number';
import { PlayerChoiceComponent } from '../shared/player-choice.component';
import { TeamPopoverDirective } from '../shared/team-popover.directive';

/** A suspension is over: who of the bench comes on? */
@Component({
  selector: 'app-exchange-player-popover',
  imports: [EventPopoverFrameComponent, PlayerChoiceComponent, TranslatePipe],
  template: `
    <app-event-popover-frame
      [heading]="'Select the substitution player' | translate"
      [teamName]="team.name"
      [color]="getTeamClass()"
      [hasSave]="false"
      [hasCancel]="isRegularMode || !substitutes.length"
      (canceled)="onCancel()"
    >
      <app-player-choice
        class="{{ getTeamClass() }}"
        [players]="substitutes"
        (playerSelected)="onPlayerSelected($event)"
      />
    </app-event-popover-frame>
  `,
  providers: [EventPopover],
})
export class ExchangePlayerPopoverComponent extends TeamPopoverDirective implements SubstitutePopoverInputs, OnInit {
  @Input({ required: true }) team!: GameTeamModel;
  @Input({ required: true }) eventTime!: EventTime;
  @Input({ required: true }) suspensionAction!: SuspensionAction;
  @Input({ required: true }) selectedSuspendedPlayer!: GamePlayerModel;
  /**
   * If false, "Cancel" is shown only when there is nobody to choose, so a caller with substitutes
   * at hand gets one of them.
   */
  @Input() isRegularMode = true;
  /**
   * Used only outside regular mode: it emits the chosen id, or completes without a value if nobody
   * comes on.
   */
  @Input() returnSubject?: Subject<number>;

  protected substitutes: GamePlayerModel[] = [];

  ngOnInit(): void {
    // filter() makes a new array, so sorting it leaves the order of the team's own bench alone.
    this.substitutes = this.team.currentBench.filter((player) => !isGoalkeeper(player)).sort(byBackNumber);
  }

  protected onPlayerSelected(player: GamePlayerModel): void {
    const { teamMarker, suspensionAction, selectedSuspendedPlayer: suspendedPlayer, eventTime: timestamp } = this;
    void this.eventPopover.pushThenClose(() => {
      // The subject is not completed after the id, so a subscriber can't wait for completion here.
      if (!this.isRegularMode) return this.returnSubject?.next(player.id);
      this.core.uiEventDispatcherService.pushEventSlot({
        eventType: 'SUBSTITUTE_POPUP_SAVED',
        payload: { playerModel: player, teamMarker, suspensionAction, suspendedPlayer },
        timestamp,
      });
    });
  }

  /**
   * In regular mode the suspended player is sent as playerModel, since there is no substitute to
   * name.
   */
  protected onCancel(): void {
    const { teamMarker, suspensionAction, selectedSuspendedPlayer: playerModel, eventTime: timestamp } = this;
    void this.eventPopover.pushThenClose(() => {
      // Completing without a value is how the caller learns that nobody was available.
      if (!this.isRegularMode) return this.returnSubject?.complete();
      this.core.uiEventDispatcherService.pushEventSlot({
        eventType: 'CANCEL_SUBSTITUTE_POPUP',
        payload: { playerModel, teamMarker, suspensionAction },
        timestamp,
      });
    });
  }
}
