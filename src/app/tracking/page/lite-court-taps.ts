/*
 * Turns taps on the courts of a lite game into events for the dispatcher. Its `playerSelectEvent`
 * is the state the handlers share: without one, a tap on a player selects through
 * `pushEventSlot0`, and with one it becomes a swap through `pushEventSlot`. Deselecting takes the
 * first way as well, so that slot alone decides who is selected. Popovers are awaited until they
 * show, not until they are answered, and a refused tap is explained in a toast.
 */
import { inject } from '@angular/core';
import { CoreService } from '../../core/core.service';
import { showIconToast } from '../../core/feedback/toasts';
import { DOUBLE_EVENT_CLASS, openPopover, type PopoverRequest } from '../../game-engine/commands/steps';
import { eventTimeOf } from '../../game-engine/clock/timer.model';
import type { SelectionUiEvent } from '../../game-engine/ui-event.model';
import type { EventTime, GamePlayerModel, TeamMarker } from '../../stats-library';
import type { CourtPlayerEvent, FreeSlotEvent } from '../shared/court-slots';

/**
 * Any other value, undefined included, counts as free to play.
 */
const isSuspended = ({ suspensionType }: GamePlayerModel): boolean =>
  suspensionType === 'REGULAR_SUSPENSION' || suspensionType === 'GAME_SUSPENSION';

/** What the taps on the courts of a lite game mean. */
export abstract class LiteCourtTaps {
  protected readonly core = inject(CoreService);
  /**
   * Must stay below `core`, which it reads while the fields are being set.
   */
  private readonly dispatcher = this.core.uiEventDispatcherService;

  async onLiteFieldPlayerSelected({ player, teamMarker }: CourtPlayerEvent): Promise<void> {
    const payload = { playerModel: player, teamMarker };
    // A second player needs neither question: the swap is sent at once and the handler ends here.
    if (this.dispatcher.playerSelectEvent) {
      return this.dispatcher.pushEventSlot({ eventType: 'PLAYER_SWAPPED_LITE', payload, timestamp: this.stamp() });
    }
    // The question is on the screen before the selection is pushed; the page's test holds on to
    // this order.
    await this.showLiteConfirmEmptyGoalIfRequired(teamMarker);
    this.dispatcher.pushEventSlot0({ eventType: 'PLAYER_SELECTED_LITE', payload, timestamp: this.stamp() });
    // Comes last, when the dispatcher already knows the player the question is about.
    if (isSuspended(player)) await this.askForEndOfSuspension(player, teamMarker);
  }

  onLiteGoalkeeperSelected({ player, teamMarker }: CourtPlayerEvent): void {
    const payload = { playerModel: player, teamMarker };
    if (this.dispatcher.playerSelectEvent) {
      this.dispatcher.pushEventSlot({ eventType: 'GOALKEEPER_SWAPPED_LITE', payload, timestamp: this.stamp() });
    } else {
      this.dispatcher.pushEventSlot0({ eventType: 'GOALKEEPER_SELECTED_LITE', payload, timestamp: this.stamp() });
    }
  }

  onLiteGoalkeeperDeSelected({ player, teamMarker }: CourtPlayerEvent): void {
    this.deselect('GOALKEEPER_DESELECTED_LITE', player, teamMarker);
  }

  /** A spare goalkeeper. Without a selection there is nobody to change places with. */
  async onLiteGoalkeeper2Selected({ player, teamMarker }: CourtPlayerEvent): Promise<void> {
    const payload = { playerModel: player, teamMarker };
    // Looked at before the selection, so a suspended goalkeeper is selected and asked about even
    // while another player is selected, instead of being swapped in.
    if (isSuspended(player)) {
      this.dispatcher.pushEventSlot0({ eventType: 'GOALKEEPER_SELECTED_LITE', payload, timestamp: this.stamp() });
      await this.askForEndOfSuspension(player, teamMarker);
    } else if (this.dispatcher.playerSelectEvent) {
      this.dispatcher.pushEventSlot({ eventType: 'GOALKEEPER_SWAPPED_LITE', payload, timestamp: this.stamp() });
    }
  }

  onLiteFreeSlotSelected({ slotId, teamMarker }: FreeSlotEvent): void {
    // Read once, because deselecting below clears it at the dispatcher while the player and the
    // team are still needed.
    const selected = this.dispatcher.playerSelectEvent?.payload;
    if (!selected) return this.refuse('First Select player to swap with free Slot!');
    const { playerModel } = selected;
    if (selected.teamMarker !== teamMarker) {
      this.refuse('You have selected a player from the opponent team, swapping is not possible!');
      // Uses the team of the selected player, not that of the tapped slot: with a HOME player
      // selected and a VISITOR slot tapped, it is HOME that is deselected.
      this.deselect('PLAYER_DESELECTED_LITE', playerModel, selected.teamMarker);
    } else if (playerModel.position === 'gk' || playerModel.slotId === 1) {
      // Either sign is enough: a field player standing in slot 1 is refused like a goalkeeper in
      // slot 2.
      this.refuse('A Goalkeeper cant be swapped for a free slot!');
      this.deselect('GOALKEEPER_DESELECTED_LITE', playerModel, selected.teamMarker);
    } else {
      // The payload names the slot and its team only; who moves there is the dispatcher's current
      // selection.
      this.dispatcher.pushEventSlot({
        eventType: 'SWAP_PLAYER_FOR_FREE_SLOT_EVENT_LITE',
        payload: { slotId, teamMarker },
      });
    }
  }

  /** Asks the defenders, whose goal is empty, whether their goalkeeper comes back. The answer may take its time. */
  async showLiteConfirmEmptyGoalIfRequired(teamMarker: TeamMarker): Promise<void> {
    const { gameService } = this.core;
    // Crosswise, since the tapped team attacks the other goal: HOME asks `visitorEmptyGoal()`.
    const isEmpty = teamMarker === 'HOME' ? gameService.visitorEmptyGoal() : gameService.homeEmptyGoal();
    if (isEmpty) await this.showPopover('emptyGoal', { teamMarker });
  }

  /** The time of a tap, with its own time of day: the clock's is an old one until it is started. */
  protected stamp(): EventTime {
    // The new time of day stands after the spread, so it replaces the one taken from the clock.
    return { ...eventTimeOf(this.core.handballTimerService.gameCounter$.value), timestamp: new Date() };
  }

  /**
   * The type lets through only events with `_DESELECTED` in their name, so a selecting event
   * passed by mistake does not compile.
   */
  protected deselect(
    eventType: Extract<SelectionUiEvent['eventType'], `${string}_DESELECTED${string}`>,
    playerModel: GamePlayerModel,
    teamMarker: TeamMarker,
  ): void {
    this.dispatcher.pushEventSlot0({ eventType, payload: { playerModel, teamMarker }, timestamp: this.stamp() });
  }

  /** Ends once it shows. */
  protected showPopover<Name extends 'emptyGoal' | 'endOfSuspension' | 'benchSuspension'>(
    name: Name,
    inputs: PopoverRequest<Name>[2],
  ): Promise<void> {
    return openPopover({ popoverController: this.core.popoverCtrl }, name, DOUBLE_EVENT_CLASS, inputs);
  }

  private askForEndOfSuspension(gamePlayer: GamePlayerModel, teamMarker: TeamMarker): Promise<void> {
    return this.showPopover('endOfSuspension', { gamePlayer, teamMarker });
  }

  private refuse(reason: string): void {
    const { toastCtrl, trans } = this.core;
    // Not awaited, so the caller can drop the selection at once while the toast is still coming
    // up. The English reason is also the key of its translation.
    void showIconToast(toastCtrl, 'danger', trans.instant(reason), 5000);
  }
}
