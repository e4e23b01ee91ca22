import type { GamePlayerModel, Suspension } from '../../stats-library';

/** Who stands where on court. */
export type CourtSlots = ReadonlyMap<GamePlayerModel, number | undefined>;

/**
 * What taps, undo and video tracking do to one team of the running game. An operation that makes no sense in the
 * game's type does nothing.
 */
export interface TeamOperations {
  toggleField(disabled: boolean): void;
  toggleFieldWithPlayer(selected: GamePlayerModel): void;
  toggleBench(disabled: boolean): void;
  toggleSuspensions(disabled: boolean): void;
  toggleSecondGoalkeeper(): void;

  exchangePlayer(benchPlayer: GamePlayerModel, courtPlayer: GamePlayerModel): void;
  putPlayerOnBench(player: GamePlayerModel): void;
  putPlayerOnBenchWithoutPenalty(player: GamePlayerModel): void;
  putPlayerOnGameSuspension(player: GamePlayerModel): void;
  /** Resolves to the goalkeeper who takes slot 1, to nothing when there is none: slot 1 then stays free. */
  putPos1PlayerOnBench(player: GamePlayerModel, suspension: Suspension): GamePlayerModel | undefined;
  substitutePlayerFromBench(suspended: GamePlayerModel, suspension: Suspension): void;
  bringBackPlayerAfterSuspension(player: GamePlayerModel): void;
  bringBackSubstituteForGameSuspendedPlayer(substitute: GamePlayerModel, suspended: GamePlayerModel): void;
  cancelPlayerSubstitutionPopup(suspended: GamePlayerModel, suspension: Suspension): void;
  swapFieldPlayer(selected: GamePlayerModel, tapped: GamePlayerModel): void;

  putPlayerOnBenchLite(player: GamePlayerModel, suspension: Suspension): void;
  swapGoalkeeper(selected: GamePlayerModel, tapped: GamePlayerModel): void;
  swapPlayerForFreeSlotId(player: GamePlayerModel, slotId: number): void;
  swapGoalAdditionalPlayerWithGoalkeeperOnBench(): void;
  emptyGoal(): boolean;

  returnToSlots(slots: CourtSlots): void;
  undoPlayerAfterSuspension(player: GamePlayerModel, suspension: Suspension): void;
  undoPlayerInGameAfterPenalty(suspended: GamePlayerModel, cameOn: GamePlayerModel, suspension: Suspension): void;
  undoPos1AfterSuspension(suspended: GamePlayerModel, suspension: Suspension): void;
  undoPos1SuspensionSubstitute(player: GamePlayerModel): void;
  undoPos1PlayerSuspensionLite(suspended: GamePlayerModel, cameOn: GamePlayerModel, suspension: Suspension): void;

  /** Tells whether the player has come on court. */
  deleteVideoSuspensionEvent(playerId: number, suspension: Suspension, suspendedId: number): boolean;
}
