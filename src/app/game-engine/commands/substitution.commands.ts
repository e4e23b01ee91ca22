/*
 * Carries out the taps that move players between court, bench and the lists of suspended players.
 * A command takes the players from the event's payload or from the selection that the event
 * dispatcher still holds, changes the team through the game service and, where somebody comes on
 * or leaves for good, records play time and an undo event in the buffer before closing the
 * transaction. Mere swaps on court leave the buffer alone. Resetting the buttons comes last,
 * because it clears the dispatcher's slots. The command that opens the substitute popover leaves
 * that reset to the saving or cancelling that follows.
 */
import { showIconToast } from '../../core/feedback/toasts';
import type { GamePlayerModel, TeamMarker } from '../../stats-library';
import type {
  CancelSubstitutePopupUiEvent,
  GoalkeeperSwappedLiteUiEvent,
  PlayerExchangedUiEvent,
  PlayerSwappedLiteUiEvent,
  PlayerSwappedUiEvent,
  Pos1SuspensionPopupSavedUiEvent,
  ShowSubstitutePopupUiEvent,
  SubstitutePopupSavedUiEvent,
  SwapPlayerForFreeSlotEventLiteUiEvent,
} from '../ui-event.model';
import { actionInProgress, DOUBLE_EVENT_CLASS, isGoalkeeper, openPopover, resetTrackingButtons, teamOf } from './steps';
import type { UiCommand, UiCommandExecutionContext } from './ui-command';

/**
 * Only tells the user, so the caller has to leave the team as it is. The English sentence doubles
 * as the translation key, and changing it here alone would lose its translations.
 */
function refuseGoalkeeper({ toastController, trans }: UiCommandExecutionContext): void {
  const message = trans.instant('You cannot replace a Field-Player by Goalkeeper!');
  void showIconToast(toastController, 'danger', message, 5_000);
}

/** A bench player comes on for the selected one. */
export class PlayerExchangeCommand implements UiCommand {
  /**
   * The payload holds the bench player just tapped; the court player he replaces was selected by
   * an earlier tap.
   */
  execute({ payload, timestamp }: PlayerExchangedUiEvent, context: UiCommandExecutionContext): void {
    const { eventBufferService } = context;
    const { playerModel: playerBeforeOnBench, teamMarker } = payload;
    const { player: playerBeforeInGame } = actionInProgress(context);
    // Has to be asked before the exchange, since it looks at who is on court while the leaving
    // player still counts.
    if (this.checkGoalkeeperExchange(playerBeforeOnBench, playerBeforeInGame, teamMarker, context)) {
      context.gameService.team(teamMarker).exchangePlayer(playerBeforeOnBench, playerBeforeInGame);
      // Both players are named by where they were before the exchange, which is what undoing it
      // has to restore.
      eventBufferService.addUndoEvent({
        eventType: 'PLAYER_EXCHANGE_UNDO',
        payload: { teamMarker, playerBeforeInGame, playerBeforeOnBench },
      });
      // Both events carry the time of the same tap, so the two play times neither overlap nor
      // leave a gap: an exchange at second 600 ends one at 600 and starts the other at 600.
      eventBufferService.addPlayTimeEvent(playerBeforeInGame.id, 'PLAY_TIME_END', timestamp);
      eventBufferService.addPlayTimeEvent(playerBeforeOnBench.id, 'PLAY_TIME_START', timestamp);
      eventBufferService.closeTransaction();
    } else {
      refuseGoalkeeper(context);
    }
    // Runs after a refusal too, so that the next tap starts without the old selection.
    resetTrackingButtons(context);
  }

  /** A side never has two goalkeepers on court. */
  private checkGoalkeeperExchange(
    comesOn: GamePlayerModel,
    goesOff: GamePlayerModel,
    teamMarker: TeamMarker,
    context: UiCommandExecutionContext,
  ): boolean {
    // With G, A and B on court and goalkeeper K on the bench, K for G passes the second test,
    // while K for A fails all three because G is found on court. Had G been sent off before, K for
    // A would pass the third. A field player coming on passes at once, even for the goalkeeper.
    return (
      !isGoalkeeper(comesOn) || isGoalkeeper(goesOff) || !teamOf(context, teamMarker).currentField.some(isGoalkeeper)
    );
  }
}

/** Two court players change places. Nothing to record, nothing to undo. */
export class PlayerSwapCommand implements UiCommand {
  execute({ payload }: PlayerSwappedUiEvent, context: UiCommandExecutionContext): void {
    const { player } = actionInProgress(context);
    // One goalkeeper among the two is enough to refuse, whichever of them was tapped first.
    if (isGoalkeeper(player) || isGoalkeeper(payload.playerModel)) refuseGoalkeeper(context);
    else context.gameService.team(payload.teamMarker).swapFieldPlayer(player, payload.playerModel);
    resetTrackingButtons(context);
  }
}

/** In lite games goalkeepers change places too: that is how a goal is left empty. */
export class PlayerSwapLiteCommand implements UiCommand {
  /**
   * Same call as in the full game, but without the goalkeeper check and so without a refusal.
   */
  execute({ payload }: PlayerSwappedLiteUiEvent, context: UiCommandExecutionContext): void {
    const { player } = actionInProgress(context);
    context.gameService.team(payload.teamMarker).swapFieldPlayer(player, payload.playerModel);
    resetTrackingButtons(context);
  }
}

/**
 * Reads the selection itself instead of through actionInProgress, which takes for granted that
 * there is one. Without a selection the team stays unchanged and the case is reported.
 */
export class GoalkeeperSwapLiteCommand implements UiCommand {
  execute(event: GoalkeeperSwappedLiteUiEvent, context: UiCommandExecutionContext): void {
    const selected = context.eventDispatcher.playerSelectEvent;
    if (selected) {
      const { playerModel, teamMarker } = event.payload;
      context.gameService.team(teamMarker).swapGoalkeeper(selected.payload.playerModel, playerModel);
    } else {
      // Inside an array JSON.stringify writes undefined as null, so the missing selection still
      // shows up in the report, as the first of two entries.
      const events = JSON.stringify([selected, event]);
      context.errorReporting.captureMessage(`selectedFieldPlayerEvent or actualEvent are nulls: ${events}`);
    }
    resetTrackingButtons(context);
  }
}

export class SwapPlayerForFreeSlotLiteCommand implements UiCommand {
  execute({ payload }: SwapPlayerForFreeSlotEventLiteUiEvent, context: UiCommandExecutionContext): void {
    const { player } = actionInProgress(context);
    // The target is a slot and not a player, so nobody leaves in return and no play time starts or
    // ends.
    context.gameService.team(payload.teamMarker).swapPlayerForFreeSlotId(player, payload.slotId);
    resetTrackingButtons(context);
  }
}

/** A suspension is over: who comes on? */
export class ShowSubstitutePopupEventCommand implements UiCommand {
  async execute({ payload, timestamp }: ShowSubstitutePopupUiEvent, context: UiCommandExecutionContext): Promise<void> {
    const { playerModel, teamMarker, suspensionAction } = payload;
    // Stays open while the popover shows; SubstitutePopupSavedEventCommand closes it once somebody
    // has been chosen.
    void context.eventBufferService.openTransaction();
    const team = teamOf(context, teamMarker);
    // Anything other than '2_MIN' is looked up among the game suspensions, the same split as when
    // the choice is saved.
    const suspended = suspensionAction === '2_MIN' ? team.currentPenaltyTime : team.currentGameSuspensions;
    // The second tap of a double tap finds him on the bench already.
    if (!suspended.some(({ id }) => id === playerModel.id)) return;
    // Comes before the wait for the popover: a second tap may arrive meanwhile, and the check
    // above stops it only if the list has changed by then.
    context.gameService.team(teamMarker).substitutePlayerFromBench(playerModel, suspensionAction);
    await openPopover(context, 'substitute', DOUBLE_EVENT_CLASS, {
      team,
      eventTime: timestamp,
      teamMarker,
      suspensionAction,
      selectedSuspendedPlayer: playerModel,
      isRegularMode: true,
    });
  }
}

/**
 * Second half of what ShowSubstitutePopupEventCommand began. Here playerModel is the one who comes
 * on, and suspendedPlayer the one whose suspension is over; they are handed over separately.
 */
export class SubstitutePopupSavedEventCommand implements UiCommand {
  execute({ payload, timestamp }: SubstitutePopupSavedUiEvent, context: UiCommandExecutionContext): void {
    const { eventBufferService } = context;
    const { playerModel, suspendedPlayer, teamMarker, suspensionAction: suspension } = payload;
    const team = context.gameService.team(teamMarker);
    if (suspension === '2_MIN') team.bringBackPlayerAfterSuspension(playerModel);
    else team.bringBackSubstituteForGameSuspendedPlayer(playerModel, suspendedPlayer);
    // Only a start is recorded, as the suspended player's play time already ended when he was
    // suspended.
    eventBufferService.addPlayTimeEvent(playerModel.id, 'PLAY_TIME_START', timestamp);
    eventBufferService.addUndoEvent({
      eventType: 'PLAYER_BACK_IN_GAME_FROM_SUSPENSION_UNDO',
      payload: {
        teamMarker,
        playerBeforeInSuspension: suspendedPlayer,
        playerSelectedToGoInField: playerModel,
        suspension,
      },
    });
    eventBufferService.closeTransaction();
    resetTrackingButtons(context);
  }
}

/**
 * Leaves play time and undo events alone, as nobody has come on. The suspension kind goes along so
 * that the team knows which of the two cases to take back.
 */
export class CancelSubstitutePopupCommand implements UiCommand {
  execute({ payload }: CancelSubstitutePopupUiEvent, context: UiCommandExecutionContext): void {
    const { playerModel, teamMarker, suspensionAction } = payload;
    context.gameService.team(teamMarker).cancelPlayerSubstitutionPopup(playerModel, suspensionAction);
    resetTrackingButtons(context);
  }
}

/** A court player leaves for the goalkeeper who came on for the suspended one. */
export class SubstituteGoalKeeperPopupSavedCommand implements UiCommand {
  /**
   * Ends the transaction that SuspensionSelectedEventCommand leaves open after a goalkeeper
   * change. Despite its name, suspendedPlayer is here the court player who makes room, and he goes
   * to the bench without a penalty.
   */
  execute({ payload, timestamp }: Pos1SuspensionPopupSavedUiEvent, context: UiCommandExecutionContext): void {
    const { eventBufferService } = context;
    const { suspendedPlayer: player, teamMarker } = payload;
    context.gameService.team(teamMarker).putPlayerOnBenchWithoutPenalty(player);
    // The goalkeeper's play time was already started by suspendPlayer, so only the end for the
    // leaving player is missing.
    eventBufferService.addPlayTimeEvent(player.id, 'PLAY_TIME_END', timestamp);
    // Joins the POS1_SUSPENSION_UNDO event in the same transaction, so one undo takes back the
    // suspension and this departure together.
    eventBufferService.addUndoEvent({
      eventType: 'POS1_SUSPENSION_SUBSTITUTE_UNDO',
      payload: { teamMarker, playerBeforeInGame: player },
    });
    eventBufferService.closeTransaction();
    resetTrackingButtons(context);
  }
}
