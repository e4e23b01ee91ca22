/*
 * Defines what can be undone in a running game and the data each kind needs. Small shapes for a
 * side, its players and a suspension build on each other and fill one map from event type to
 * payload. The list of types and the union of events are derived from that map, so a new entry
 * there extends both.
 */
import type { CourtSlots } from '../engines/team-operations';
import type { GamePlayerModel, Suspension, TeamMarker, TimeOutEvent } from '../../stats-library';

interface Side {
  teamMarker: TeamMarker;
}

interface LeftCourt extends Side {
  playerBeforeInGame: GamePlayerModel;
}

interface SuspendedFromCourt extends LeftCourt {
  suspension: Suspension;
}

interface CameOnForSuspended extends Side {
  playerBeforeInSuspension: GamePlayerModel;
  playerSelectedToGoInField: GamePlayerModel;
  suspension: Suspension;
}

/**
 * What each undo event must know to take one change of the running game back. The players are the very objects that
 * the game holds.
 */
export interface UndoPayloads {
  COURT_SLOTS_UNDO: { slots: CourtSlots };
  PLAYER_EXCHANGE_UNDO: LeftCourt & { playerBeforeOnBench: GamePlayerModel };
  PLAYER_SUSPENSION_UNDO: SuspendedFromCourt;
  GAME_GOAL_UNDO: Side;
  POS1_SUSPENSION_UNDO: SuspendedFromCourt;
  POS1_SUSPENSION_SUBSTITUTE_UNDO: LeftCourt;
  PLAYER_BACK_IN_GAME_FROM_SUSPENSION_UNDO: CameOnForSuspended;
  PLAYER_SUSPENSION_UNDO_LITE: SuspendedFromCourt;
  BRING_BACK_SUSPENSION_UNDO_LITE: CameOnForSuspended;
  POS1_SUSPENSION_UNDO_LITE: CameOnForSuspended;
  TIME_OUT_UNDO: { timeOutEvent: TimeOutEvent };
}

export type UndoEventType = keyof UndoPayloads;

/**
 * Looking up the mapped type by its keys gives a union of fixed pairs: `GAME_GOAL_UNDO` fits only
 * a payload with a `teamMarker`, for example.
 */
export type UndoEvent = { [Type in UndoEventType]: { eventType: Type; payload: UndoPayloads[Type] } }[UndoEventType];
