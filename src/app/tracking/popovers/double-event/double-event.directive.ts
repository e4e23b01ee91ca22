/*
 * Holds the state and the answers of the popover that asks for a second player and a position. On
 * init the subclass arranges fieldPlayers into rows; taps then set playerSelected and
 * executionPositionSelected, which onSave turns into one event. Which event it is depends on
 * whether sourceEvent or sourceSuspensionEvent was given. Saving and cancelling both go through
 * pushThenClose, with eventSuffix completing the event's name.
 */
import { Directive, Input, type OnInit } from '@angular/core';
import type { BenchSuspension } from '../../../game-engine/ui-event.model';
import type { EventType, GamePlayerModel, GameTeamModel, ShootingPosition } from '../../../stats-library';
import type { DoubleEventPopoverInputs } from '../popover-inputs.model';
import { TeamPopoverDirective } from '../shared/team-popover.directive';
import { toggled } from '../shared/toggled';

/** After these the other player is suspended. */
const SUSPENDS_OPPONENT: readonly (EventType | undefined)[] = ['2MIN_PROVOKE', '7M_PROVOKE_SUSPENSION'];

/**
 * Asks for the other player of an event and where it happened, or for who sits out a bench member's suspension. Both
 * kinds of games share the template; they differ in how the players stand, and in the names of the events.
 */
@Directive()
export abstract class DoubleEventDirective extends TeamPopoverDirective implements DoubleEventPopoverInputs, OnInit {
  @Input({ required: true }) fieldPlayers!: GamePlayerModel[];
  @Input({ required: true }) opponentTeam!: GameTeamModel;
  /**
   * Makes the player compulsory and also keeps a choice from being taken back, see
   * onPlayerSelected.
   */
  @Input() requirePlayerSelect = false;
  @Input() sourceEvent?: EventType;
  @Input() isSuspensionToTheBench = false;
  @Input() sourceSuspensionEvent?: BenchSuspension;
  @Input() videoSrc?: string | null;
  @Input() videoCurrentTime?: number | null;

  protected playerSelected?: GamePlayerModel;
  protected executionPositionSelected?: ShootingPosition;

  protected abstract readonly eventSuffix: '' | '_LITE';
  protected abstract readonly showsTeam: boolean;
  protected abstract arrange(players: GamePlayerModel[]): (GamePlayerModel | undefined)[][];

  protected rows: (GamePlayerModel | undefined)[][] = [];

  ngOnInit(): void {
    // Arranged once: players that are set after this do not change the rows.
    this.rows = this.arrange(this.fieldPlayers);
  }

  protected get isPlayerMissing(): boolean {
    // After '2MIN_PROVOKE' a player is missing until one is picked; after 'LOST_BALL' only if
    // requirePlayerSelect is set. An undefined sourceEvent is not in the list and requires nobody.
    const isRequired = this.requirePlayerSelect || SUSPENDS_OPPONENT.includes(this.sourceEvent);
    return isRequired && !this.playerSelected;
  }

  protected onPlayerSelected(player: GamePlayerModel): void {
    // A required player can be replaced but not cleared, so once chosen there is always one.
    // Otherwise toggled works out the new choice from the old one and the tapped player.
    this.playerSelected = this.requirePlayerSelect ? player : toggled(this.playerSelected, player);
  }

  protected onExecutionPositionSelected(position: ShootingPosition): void {
    this.executionPositionSelected = toggled(this.executionPositionSelected, position);
  }

  protected onSave(): void {
    const { uiEventDispatcherService, gameSystemService } = this.core;
    const { sourceEvent, playerSelected, executionPositionSelected: executionPosition, eventSuffix } = this;
    // If both sources are given, sourceEvent wins. If neither branch applies, nothing is pushed
    // and the popover stays open.
    if (sourceEvent) {
      // The player and the position may be undefined here, as both can be optional. The text of
      // the game system is read now, at saving.
      const payload = {
        sourceAction: sourceEvent,
        opponentPlayerSelected: playerSelected,
        executionPosition,
        gameSystem: gameSystemService.gameSystemText,
      };
      // With as const the name keeps its literal type instead of widening to string, so it can be
      // checked against the events the dispatcher takes.
      const eventType = `DOUBLE_EVENT_POPUP_SAVED${eventSuffix}` as const;
      void this.eventPopover.pushThenClose(() => uiEventDispatcherService.pushEventSlot({ eventType, payload }));
    } else if (playerSelected && this.sourceSuspensionEvent) {
      // The condition above guarantees the player who sits out the suspension. The team goes along
      // in this payload, the game system does not.
      const payload = {
        suspensionSelected: this.sourceSuspensionEvent,
        suspendedPlayer: playerSelected,
        teamMarker: this.teamMarker,
        executionPosition,
      };
      const eventType = `DOUBLE_EVENT_POPUP_SUSPENSION_TO_BENCH_SAVED${eventSuffix}` as const;
      void this.eventPopover.pushThenClose(() => uiEventDispatcherService.pushEventSlot({ eventType, payload }));
    }
  }

  protected onCancel(): void {
    // Cancelling is an event of its own, without a payload: a player or position already chosen is
    // dropped.
    const eventType = `DOUBLE_EVENT_POPUP_CANCELED${this.eventSuffix}` as const;
    void this.eventPopover.pushThenClose(() => this.core.uiEventDispatcherService.pushEventSlot({ eventType }));
  }
}
