import type { GamePlayerModel, TeamMarker } from '../../stats-library';

/** The suspensions that take a player off the court. */
export type CourtSuspension = '2_MIN' | 'RED_CARD' | 'BLUE_CARD';

interface Side {
  teamMarker: TeamMarker;
}

interface LeftCourt extends Side {
  playerBeforeInGame: GamePlayerModel;
}

interface SuspendedFromCourt extends LeftCourt {
  suspension: CourtSuspension;
}

interface CameOnForSuspended extends Side {
  playerBeforeInSuspension: GamePlayerModel;
  playerSelectedToGoInField: GamePlayerModel;
  suspension: CourtSuspension;
}

/**
 * What each undo event must know to take one change of the running game back. The players are the very objects that
 * the game holds.
 */
export interface UndoPayloads {
  PLAYER_EXCHANGE_UNDO: LeftCourt & { playerBeforeOnBench: GamePlayerModel };
  PLAYER_SUSPENSION_UNDO: SuspendedFromCourt;
  GAME_GOAL_UNDO: Side;
  POS1_SUSPENSION_UNDO: SuspendedFromCourt;
  POS1_SUSPENSION_SUBSTITUTE_UNDO: LeftCourt;
  PLAYER_BACK_IN_GAME_FROM_SUSPENSION_UNDO: CameOnForSuspended;
  PLAYER_SUSPENSION_UNDO_LITE: SuspendedFromCourt;
  BRING_BACK_SUSPENSION_UNDO_LITE: CameOnForSuspended;
  POS1_SUSPENSION_UNDO_LITE: CameOnForSuspended;
  TIME_OUT_UNDO: { timeOutEvent: { teamMarker: TeamMarker; index: number } };
}

export type UndoEventType = keyof UndoPayloads;

export type UndoEvent<Type extends UndoEventType = UndoEventType> = {
  [Name in Type]: { eventType: Name; payload: UndoPayloads[Name] };
}[Type];
