/*
 * Records cards and suspensions and takes the punished players off court, or brings them back in
 * lite games. For a selected player the event goes to the buffer and the helpers in suspensions
 * change the team; the transaction is then closed, unless a popover still has to ask who leaves
 * for a new goalkeeper. A punished bench takes two steps: one command opens a transaction and a
 * popover, and another finishes both when the answer is saved, using the earlier tap kept by the
 * dispatcher.
 */
import type {
  BringBackSuspensionEventLiteUiEvent,
  DoubleEventPopupSuspensionToBenchSavedLiteUiEvent,
  DoubleEventPopupSuspensionToBenchSavedUiEvent,
  SuspensionEventSelectedLiteUiEvent,
  SuspensionEventSelectedUiEvent,
  SuspensionToBenchEventSelectedUiEvent,
} from '../ui-event.model';
import { actionInProgress, bufferEvent, DOUBLE_EVENT_CLASS, openPopover, resetTrackingButtons, teamOf } from './steps';
import {
  applySuspensionToLitePlayer,
  applySuspensionToPlayer,
  askWhoLeaves,
  suspendLitePlayer,
  suspendPlayer,
} from './suspensions';
import type { UiCommand, UiCommandExecutionContext } from './ui-command';

export class SuspensionSelectedEventCommand implements UiCommand {
  async execute({ payload }: SuspensionEventSelectedUiEvent, context: UiCommandExecutionContext): Promise<void> {
    const { suspensionSelected: suspension, gameSystem } = payload;
    const selection = context.eventDispatcher.playerSelectEvent;
    // actionInProgress takes the selection apart without checking it, so a missing one has to be
    // caught before that call.
    if (!selection) {
      context.errorReporting.captureMessage(`playerSelectEvent.payload.playerModel null: ${JSON.stringify(selection)}`);
      return resetTrackingButtons(context);
    }
    const action = actionInProgress(context);
    // Noted before suspendPlayer moves him.
    const isInGoal = action.player.slotId === 1;
    // The action also carries player, which bufferEvent doesn't read; offensePlayer is what puts
    // him into the event.
    bufferEvent(context, suspension, { ...action, offensePlayer: action.player, gameSystem });
    // Set only if a goalkeeper came on. From slot 1 with K on the bench there is a change, and the
    // transaction waits for the popover's answer; from slot 3, or with no goalkeeper on the bench,
    // it is undefined and the transaction closes right away.
    const change = suspension === 'YELLOW_CARD' ? undefined : suspendPlayer(context, action, suspension);
    // Who leaves for the new goalkeeper belongs to the same transaction, so that one undo takes back both. A yellow
    // card in slot 1 can't be undone.
    if (isInGoal && suspension === 'YELLOW_CARD') void context.eventBufferService.closeTransactionNow();
    else if (!change) context.eventBufferService.closeTransaction();
    // Can come before the question, because the popover gets all its data from the change and its
    // answer brings its own payload.
    resetTrackingButtons(context);
    await askWhoLeaves(context, change);
  }
}

/**
 * Never asks who leaves: in slot 1 a goalkeeper takes the place directly, and elsewhere the player
 * keeps his slot. The transaction can therefore close at once.
 */
export class LiteSuspensionSelectedEventCommand implements UiCommand {
  execute({ payload }: SuspensionEventSelectedLiteUiEvent, context: UiCommandExecutionContext): void {
    const { suspensionSelected: suspension } = payload;
    const action = actionInProgress(context);
    // A yellow card moves nobody, so it adds no undo event of its own.
    if (suspension !== 'YELLOW_CARD') suspendLitePlayer(context, action, suspension);
    bufferEvent(context, suspension, { ...action, offensePlayer: action.player });
    context.eventBufferService.closeTransaction();
    resetTrackingButtons(context);
  }
}

export class LiteBringBackSuspensionEventCommand implements UiCommand {
  execute({ payload }: BringBackSuspensionEventLiteUiEvent, context: UiCommandExecutionContext): void {
    const { eventBufferService, gameService } = context;
    const { player, teamMarker } = actionInProgress(context);
    // The selected player is the suspended one himself. No play time starts here, just as
    // applySuspensionToLitePlayer ends none.
    gameService.team(teamMarker).bringBackPlayerAfterSuspension(player);
    // He fills both roles, since he returns in person and not through a substitute.
    eventBufferService.addUndoEvent({
      eventType: 'BRING_BACK_SUSPENSION_UNDO_LITE',
      payload: {
        teamMarker,
        playerBeforeInSuspension: player,
        playerSelectedToGoInField: player,
        suspension: payload.suspensionSelected,
      },
    });
    eventBufferService.closeTransaction();
    resetTrackingButtons(context);
  }
}

/** A coach or bench player is punished. Unless it is a yellow card, a court player sits out two minutes for it. */
export class SuspensionToBenchCommand implements UiCommand {
  async execute(event: SuspensionToBenchEventSelectedUiEvent, context: UiCommandExecutionContext): Promise<void> {
    const { suspensionSelected, teamMarker, gameType, videoSrc, videoCurrentTime } = event.payload;
    // For a yellow card it is closed a few lines on; otherwise it stays open until the popover's
    // answer is saved.
    void context.eventBufferService.openTransaction();
    context.actionService.enableAllButtons();
    if (suspensionSelected === 'SUSPENSION_TO_BENCH_YELLOW_CARD') {
      bufferEvent(context, suspensionSelected, { teamMarker, eventTime: event.timestamp });
      context.eventBufferService.closeTransaction();
      return resetTrackingButtons(context);
    }
    const team = teamOf(context, teamMarker);
    // The one who sits out comes from the punished team itself, which is why that same team is
    // passed as opponentTeam.
    await openPopover(context, gameType === 'COMPLETE_MODE' ? 'doubleEvent' : 'liteDoubleEvent', DOUBLE_EVENT_CLASS, {
      requirePlayerSelect: true,
      isSuspensionToTheBench: true,
      fieldPlayers: team.currentField,
      opponentTeam: team,
      teamMarker,
      sourceSuspensionEvent: suspensionSelected,
      videoSrc,
      videoCurrentTime,
    });
  }
}

/**
 * Finishes a punishment of the bench for both kinds of game; subclasses differ only in how the
 * court player is taken off. They use the plain helpers and not suspendPlayer, so no goalkeeper
 * comes on even for slot 1 and no further question follows.
 */
abstract class BenchSuspensionSavedCommand implements UiCommand {
  protected abstract readonly suspend: typeof applySuspensionToPlayer;

  execute(
    { payload }: DoubleEventPopupSuspensionToBenchSavedUiEvent | DoubleEventPopupSuspensionToBenchSavedLiteUiEvent,
    context: UiCommandExecutionContext,
  ): void {
    const { suspensionSelected, suspendedPlayer: player, executionPosition } = payload;
    // Team and time come from this earlier tap, which must still be in the dispatcher. If it fell
    // at second 120 and the popover was saved at 135, the event counts for 120.
    const badgeTap = context.eventDispatcher.extraSelectEvent!;
    const { teamMarker } = badgeTap.payload;
    const eventTime = badgeTap.timestamp;
    bufferEvent(context, suspensionSelected, { teamMarker, eventTime, offensePlayer: player, executionPosition });
    // Two minutes whatever was given to the bench; the buffered event above keeps the actual
    // punishment.
    this.suspend(context, { player, teamMarker, eventTime }, '2_MIN');
    context.eventBufferService.closeTransaction();
    resetTrackingButtons(context);
  }
}

/**
 * Ends the player's play time at the moment of the earlier tap.
 */
export class DoubleEventSuspensionToBenchSavedCommand extends BenchSuspensionSavedCommand {
  protected readonly suspend = applySuspensionToPlayer;
}

/**
 * Leaves play time alone, so the time passed to it goes unused.
 */
export class DoubleEventSuspensionToBenchSavedLiteCommand extends BenchSuspensionSavedCommand {
  protected readonly suspend = applySuspensionToLitePlayer;
}
