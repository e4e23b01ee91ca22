/*
 * Handles events that involve a player of each team, in full and in lite games. A first command
 * asks for the opponent, and a second one records the answer within the action that is still in
 * progress. If the event provoked a suspension, the opponent is suspended and gets a record of his
 * own in the same transaction. Full and lite games share this course and differ in the popover and
 * in how they suspend.
 */
import { getOtherTeamMarker } from '../../stats-library';
import type {
  DoubleEventPopupSavedLiteUiEvent,
  DoubleEventPopupSavedUiEvent,
  ShowDoubleEventPopupLiteUiEvent,
  ShowDoubleEventPopupUiEvent,
} from '../ui-event.model';
import {
  type Action,
  actionInProgress,
  bufferEvent,
  DOUBLE_EVENT_CLASS,
  openPopover,
  resetTrackingButtons,
  teamOf,
  withGameSystems,
} from './steps';
import { askWhoLeaves, type GoalkeeperChange, suspendLitePlayer, suspendPlayer } from './suspensions';
import type { UiCommand, UiCommandExecutionContext } from './ui-command';

type DoubleEvent = DoubleEventPopupSavedUiEvent['payload'];

/** An event with a player of each team: asks for the one of the other team. */
abstract class ShowPopupCommand implements UiCommand {
  protected abstract readonly popover: 'doubleEvent' | 'liteDoubleEvent';

  async execute(
    { payload }: ShowDoubleEventPopupUiEvent | ShowDoubleEventPopupLiteUiEvent,
    context: UiCommandExecutionContext,
  ): Promise<void> {
    const { actionType, requirePlayerSelect, videoSrc, videoCurrentTime } = payload;
    // The action belongs to the selected player's team, so the choice comes from the other one.
    const teamMarker = getOtherTeamMarker(actionInProgress(context).teamMarker);
    const opponentTeam = teamOf(context, teamMarker);
    await openPopover(context, this.popover, withGameSystems(context, `${DOUBLE_EVENT_CLASS} global__popover--goal`), {
      fieldPlayers: opponentTeam.currentField,
      opponentTeam,
      teamMarker,
      requirePlayerSelect,
      sourceEvent: actionType,
      videoSrc,
      videoCurrentTime,
    });
  }
}

export class ShowDoubleEventPopupCommand extends ShowPopupCommand {
  protected readonly popover = 'doubleEvent';
}

export class ShowLiteDoubleEventPopupCommand extends ShowPopupCommand {
  protected readonly popover = 'liteDoubleEvent';
}

abstract class SavedPopupCommand implements UiCommand {
  async execute(
    { payload }: DoubleEventPopupSavedUiEvent | DoubleEventPopupSavedLiteUiEvent,
    context: UiCommandExecutionContext,
  ): Promise<void> {
    const { sourceAction, opponentPlayerSelected, executionPosition, gameSystem } = payload;
    const action = actionInProgress(context);
    // This record must come before the suspension, which changes the strength of the teams. The
    // lite test expects EQUALITY here and SUPERIORITY-6vs5 in the `2_MIN` record that follows.
    bufferEvent(context, sourceAction, {
      ...action,
      offensePlayer: action.player,
      defensePlayer: opponentPlayerSelected,
      executionPosition,
      gameSystem,
    });
    // Just these two actions cost the opponent two minutes. With the others `change` stays
    // undefined.
    const isProvoked = sourceAction === '2MIN_PROVOKE' || sourceAction === '7M_PROVOKE_SUSPENSION';
    const change = isProvoked ? this.suspendOpponent(context, action, payload) : undefined;
    // Both records are in the buffer by now. The transaction closes and the buttons are reset
    // before the question, so an unanswered dialog holds up neither.
    context.eventBufferService.closeTransaction();
    resetTrackingButtons(context);
    await askWhoLeaves(context, change);
  }

  /**
   * Suspends the opponent and buffers his `2_MIN` record. A returned goalkeeper change is what
   * `askWhoLeaves` goes by afterwards; the lite variant returns none.
   */
  protected abstract suspendOpponent(
    context: UiCommandExecutionContext,
    action: Action,
    event: DoubleEvent,
  ): GoalkeeperChange | void;
}

export class SavedDoubleEventPopupCommand extends SavedPopupCommand {
  protected suspendOpponent(
    context: UiCommandExecutionContext,
    action: Action,
    { opponentPlayerSelected: player, executionPosition }: DoubleEvent,
  ): GoalkeeperChange | void {
    const { eventTime } = action;
    const teamMarker = getOtherTeamMarker(action.teamMarker);
    // Without an opponent there is nobody to suspend. The case is reported and the `2_MIN` record
    // left out, while the provoking event stays buffered.
    if (!player) {
      const selection = JSON.stringify({ payload: { teamMarker }, timestamp: eventTime });
      context.errorReporting.captureMessage(`selectedPlayerEvent.payload where playerModel is null: ${selection}`);
      return;
    }
    const change = suspendPlayer(context, { player, teamMarker, eventTime }, '2_MIN');
    const { offenseSystem } = teamOf(context, action.teamMarker);
    // The spread keeps the time of the action, so both records carry the same one; team and player
    // are then replaced by the suspended side. Position and offense system, the latter from the
    // attacking team, go in only when no goalkeeper change follows.
    bufferEvent(context, '2_MIN', {
      ...action,
      teamMarker,
      offensePlayer: player,
      ...(change ? {} : { executionPosition, offenseSystem }),
    });
    return change;
  }
}

export class SavedLiteDoubleEventPopupCommand extends SavedPopupCommand {
  protected suspendOpponent(
    context: UiCommandExecutionContext,
    action: Action,
    { opponentPlayerSelected: player, executionPosition }: DoubleEvent,
  ): void {
    // A lite game accepts a missing opponent without a report: only the provoking event is
    // recorded.
    if (!player) return;
    const teamMarker = getOtherTeamMarker(action.teamMarker);
    // `player` and `teamMarker` must follow the spread, or the attacker who provoked the
    // suspension would be suspended himself.
    suspendLitePlayer(context, { ...action, player, teamMarker }, '2_MIN');
    bufferEvent(context, '2_MIN', { ...action, teamMarker, offensePlayer: player, executionPosition });
  }
}
