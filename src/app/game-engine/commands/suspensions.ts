import type { Suspension } from '../../stats-library';
import type { GoalkeeperSubstitutePopoverInputs } from '../../tracking/popovers/popover-inputs.model';
import { type Action, DOUBLE_EVENT_CLASS, isGoalkeeper, openPopover, teamOf } from './steps';
import type { UiCommandExecutionContext } from './ui-command';

type Suspended = Omit<Action, 'phase'>;

/** A goalkeeper has come on for the player in slot 1, so one of the others has to leave. */
export type GoalkeeperChange = GoalkeeperSubstitutePopoverInputs;

/** Takes a player off court. His slot stays free. */
export function applySuspensionToPlayer(
  { eventBufferService, gameService }: UiCommandExecutionContext,
  { player, teamMarker, eventTime }: Suspended,
  suspension: Suspension,
): void {
  const team = gameService.team(teamMarker);
  if (suspension === '2_MIN') team.putPlayerOnBench(player);
  else team.putPlayerOnGameSuspension(player);
  eventBufferService.addUndoEvent({
    eventType: 'PLAYER_SUSPENSION_UNDO',
    payload: { teamMarker, playerBeforeInGame: player, suspension },
  });
  eventBufferService.addPlayTimeEvent(player.id, 'PLAY_TIME_END', eventTime);
}

/** Takes a player off court. For the one in slot 1 a goalkeeper comes on, if there is one on the bench. */
export function suspendPlayer(
  context: UiCommandExecutionContext,
  suspended: Suspended,
  suspension: Suspension,
): GoalkeeperChange | undefined {
  const { player, teamMarker, eventTime } = suspended;
  const team = teamOf(context, teamMarker);
  const fieldPlayers = team.currentField;
  const goalkeeper =
    player.slotId === 1 && team.currentBench.some(isGoalkeeper)
      ? context.gameService.team(teamMarker).putPos1PlayerOnBench(player, suspension)
      : undefined;
  if (!goalkeeper) {
    applySuspensionToPlayer(context, suspended, suspension);
    return undefined;
  }
  const { eventBufferService } = context;
  eventBufferService.addPlayTimeEvent(player.id, 'PLAY_TIME_END', eventTime);
  eventBufferService.addPlayTimeEvent(goalkeeper.id, 'PLAY_TIME_START', eventTime);
  eventBufferService.addUndoEvent({
    eventType: 'POS1_SUSPENSION_UNDO',
    payload: { teamMarker, playerBeforeInGame: player, suspension },
  });
  return { fieldPlayers, selectedPlayer: player, team, teamMarker, eventTime };
}

export async function askWhoLeaves(
  context: UiCommandExecutionContext,
  change?: GoalkeeperChange | void,
): Promise<void> {
  if (change) await openPopover(context, 'goalkeeperSubstitute', DOUBLE_EVENT_CLASS, change);
}

/** In lite games a suspended player keeps his slot. */
export function applySuspensionToLitePlayer(
  { eventBufferService, gameService }: UiCommandExecutionContext,
  { player, teamMarker }: Suspended,
  suspension: Suspension,
): void {
  gameService.team(teamMarker).putPlayerOnBenchLite(player, suspension);
  eventBufferService.addUndoEvent({
    eventType: 'PLAYER_SUSPENSION_UNDO_LITE',
    payload: { teamMarker, playerBeforeInGame: player, suspension },
  });
}

/** From slot 1 he changes places with another goalkeeper, if there is one. */
export function suspendLitePlayer(
  context: UiCommandExecutionContext,
  suspended: Suspended,
  suspension: Suspension,
): void {
  const { player, teamMarker } = suspended;
  const goalkeeper =
    player.slotId === 1 ? context.gameService.team(teamMarker).putPos1PlayerOnBench(player, suspension) : undefined;
  if (!goalkeeper) return applySuspensionToLitePlayer(context, suspended, suspension);
  context.eventBufferService.addUndoEvent({
    eventType: 'POS1_SUSPENSION_UNDO_LITE',
    payload: { teamMarker, playerBeforeInSuspension: player, playerSelectedToGoInField: goalkeeper, suspension },
  });
}
