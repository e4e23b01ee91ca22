/*
 * Records shots, passive play and time-outs, and opens the popovers for shots, game systems and
 * videos. Shots and passive play complete the action that a player's selection opened: they buffer
 * the event, close the transaction and reset the buttons. A time-out needs no selected player and
 * opens a transaction itself. A goal and a time-out also leave an undo event, since they change
 * more than the list of events.
 */
import { getCourtGoalkeeper, getOtherTeamMarker } from '../../stats-library';
import type { PassiveButtonSelectedUiEvent, TimeoutUiEvent, UiEventOf } from '../ui-event.model';
import {
  actionInProgress,
  bufferEvent,
  GAME_SYSTEM_CLASS,
  openPopover,
  type PopoverRequest,
  resetTrackingButtons,
  teamOf,
  withGameSystems,
} from './steps';
import type { UiCommand, UiCommandExecutionContext } from './ui-command';

/** Asks for more about a shot of the selected player. */
export function goalPopover(
  context: UiCommandExecutionContext,
  shot: UiEventOf<'SHOW_GOAL_POPUP'>['payload'],
): PopoverRequest<'goal'> {
  const { player, teamMarker } = actionInProgress(context);
  const team = teamOf(context, teamMarker);
  // The shooter is taken out, so he cannot be picked from his own team mates.
  const fieldTeam = team.currentField.filter(({ id }) => id !== player.id);
  const cssClass = withGameSystems(context, 'global__popover global__popover--goal');
  // The tuple follows the argument order of `openPopover` after the context, so the command below
  // can spread it into the call.
  return ['goal', cssClass, { ...shot, player, fieldTeam, team, teamMarker }];
}

export class ShowGoalPopupCommand implements UiCommand {
  async execute({ payload }: UiEventOf<'SHOW_GOAL_POPUP'>, context: UiCommandExecutionContext): Promise<void> {
    await openPopover(context, ...goalPopover(context, payload));
  }
}

export class GoalPopupSavedCommand implements UiCommand {
  execute({ payload }: UiEventOf<'GOAL_POPUP_SAVED'>, context: UiCommandExecutionContext): void {
    const { gameService, eventBufferService } = context;
    const { goalActionType, goalZone, postOutZone, playerAssist } = payload;
    const action = actionInProgress(context);
    const { teamMarker } = action;
    // Only a goal moves the score. A shot with another result goes straight to its record.
    if (goalActionType === 'GOAL') {
      if (teamMarker === 'HOME') gameService.incrementHomeScore();
      else gameService.incrementVisitorScore();
      // Carries the side alone, which is enough for the undo to lower the right score by one. It
      // has to be added before the transaction closes, to belong to the same action as the record.
      eventBufferService.addUndoEvent({ eventType: 'GAME_GOAL_UNDO', payload: { teamMarker } });
    }
    // The defender of a shot is not asked for: it is the goalkeeper whom the other team has on
    // court. The location comes from `postOutZone` for `POST_OUT` and from `goalZone` for other
    // results.
    bufferEvent(context, goalActionType, {
      ...action,
      offensePlayer: action.player,
      defensePlayer: getCourtGoalkeeper(getOtherTeamMarker(teamMarker), gameService.gameModel, true),
      assistant: playerAssist,
      executionPosition: payload.executionPosition,
      shotLocation: goalActionType === 'POST_OUT' ? postOutZone : goalZone,
      important: payload.important,
      gameSystem: payload.gameSystem,
    });
    eventBufferService.closeTransaction();
    resetTrackingButtons(context);
  }
}

export class PassiveButtonSelectedEventCommand implements UiCommand {
  execute(_event: PassiveButtonSelectedUiEvent, context: UiCommandExecutionContext): void {
    // The action goes in as it stands. Unlike with a shot, its player is not passed on as
    // `offensePlayer`.
    bufferEvent(context, 'PASSIVE', actionInProgress(context));
    context.eventBufferService.closeTransaction();
    resetTrackingButtons(context);
  }
}

/** The page has stopped the clock and marked the box already. A selected player is deselected. */
export class TimeoutEventCommand implements UiCommand {
  execute({ payload, timestamp }: TimeoutUiEvent, context: UiCommandExecutionContext): void {
    const { eventBufferService } = context;
    const { timeOutEvent } = payload;
    // Commits what an earlier action has recorded and starts anew. It is not awaited, so the
    // time-out is buffered without waiting for storage.
    void eventBufferService.openTransaction();
    // There may be no action to take the time from, so the timestamp of the tap itself serves as
    // event time.
    bufferEvent(context, 'TIME_OUT', { teamMarker: timeOutEvent.teamMarker, eventTime: timestamp });
    // Keeps the very time-out object from the payload, which `undoTimeOut` gets back if the user
    // undoes it.
    eventBufferService.addUndoEvent({ eventType: 'TIME_OUT_UNDO', payload: { timeOutEvent } });
    eventBufferService.closeTransaction();
    resetTrackingButtons(context);
  }
}

/** An action in progress stays open, here and below. */
export class ShowGameSystemPopupCommand implements UiCommand {
  async execute({ payload }: UiEventOf<'SHOW_GAME_SYSTEM_POPUP'>, context: UiCommandExecutionContext): Promise<void> {
    const { src, videoCurrentTime } = payload;
    await openPopover(context, 'gameSystem', GAME_SYSTEM_CLASS, { videoSrc: src, videoCurrentTime });
  }
}

export class ShowVideoPopupCommand implements UiCommand {
  async execute({ payload }: UiEventOf<'SHOW_VIDEO_POPUP'>, context: UiCommandExecutionContext): Promise<void> {
    await openPopover(context, 'lastEventVideo', GAME_SYSTEM_CLASS, payload);
  }
}
