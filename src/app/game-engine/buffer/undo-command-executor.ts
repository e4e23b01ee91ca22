/*
 * Takes back single changes of the running game from stored undo events. The event type picks a
 * command from a map, and the command passes the parts of its payload to the game or to one of its
 * teams. The executor keeps no game state of its own: the commands work on the player objects
 * inside the payload.
 */
import { type GamePlayerModel, teamMarkers } from '../../stats-library';
import type { GameService } from '../game.service';
import type { UndoEvent, UndoEventType, UndoPayloads } from './undo-event.model';

type UndoCommand<Payload> = (payload: Payload, gameService: GameService) => void;

/** Takes back what a recorded action changed in the running game. */
export class UndoCommandExecutor {
  /**
   * The mapped type demands a command for each key of `UndoPayloads`, so a new kind of undo event
   * does not compile until it has one here.
   */
  private readonly undoEventCommandMap: { readonly [Type in UndoEventType]: UndoCommand<UndoPayloads[Type]> } = {
    COURT_SLOTS_UNDO: ({ slots }, game) => teamMarkers.forEach((marker) => game.team(marker).returnToSlots(slots)),
    PLAYER_EXCHANGE_UNDO: ({ teamMarker, playerBeforeInGame, playerBeforeOnBench }, game) => {
      // The flags change along with the places: the player who came from the bench is disabled
      // again, and the one who was in the game can be tapped.
      playerBeforeOnBench.disabled = true;
      game.team(teamMarker).exchangePlayer(enable(playerBeforeInGame), playerBeforeOnBench);
    },
    PLAYER_SUSPENSION_UNDO: ({ teamMarker, playerBeforeInGame, suspension }, game) =>
      game.team(teamMarker).undoPlayerAfterSuspension(enable(playerBeforeInGame), suspension),
    GAME_GOAL_UNDO: ({ teamMarker }, game) =>
      teamMarker === 'HOME' ? game.decrementHomeScore() : game.decrementVisitorScore(),
    POS1_SUSPENSION_UNDO: ({ teamMarker, playerBeforeInGame, suspension }, game) =>
      game.team(teamMarker).undoPos1AfterSuspension(enable(playerBeforeInGame), suspension),
    POS1_SUSPENSION_SUBSTITUTE_UNDO: ({ teamMarker, playerBeforeInGame }, game) =>
      game.team(teamMarker).undoPos1SuspensionSubstitute(enable(playerBeforeInGame)),
    PLAYER_BACK_IN_GAME_FROM_SUSPENSION_UNDO: ({ teamMarker, suspension, ...players }, game) =>
      game
        .team(teamMarker)
        .undoPlayerInGameAfterPenalty(players.playerBeforeInSuspension, players.playerSelectedToGoInField, suspension),
    // Calls the same team method as the full variant, but leaves the player's `disabled` flag as
    // it is.
    PLAYER_SUSPENSION_UNDO_LITE: ({ teamMarker, playerBeforeInGame, suspension }, game) =>
      game.team(teamMarker).undoPlayerAfterSuspension(playerBeforeInGame, suspension),
    // The same player fills both roles here, so the payload's `playerSelectedToGoInField` is not
    // used.
    BRING_BACK_SUSPENSION_UNDO_LITE: ({ teamMarker, playerBeforeInSuspension: player, suspension }, game) =>
      game.team(teamMarker).undoPlayerInGameAfterPenalty(player, player, suspension),
    POS1_SUSPENSION_UNDO_LITE: ({ teamMarker, suspension, ...players }, game) =>
      game
        .team(teamMarker)
        .undoPos1PlayerSuspensionLite(players.playerBeforeInSuspension, players.playerSelectedToGoInField, suspension),
    TIME_OUT_UNDO: ({ timeOutEvent }, game) => game.undoTimeOut(timeOutEvent),
  };

  executeUndoCommand({ eventType, payload }: UndoEvent, gameService: GameService): void {
    // Once taken apart, type and payload are no longer linked for the compiler, hence the cast.
    // `UndoEvent` guarantees that they belong together.
    const undo = this.undoEventCommandMap[eventType] as UndoCommand<typeof payload>;
    undo(payload, gameService);
  }
}

/**
 * Changes the player in place and returns the same object, so that the game goes on with the one
 * it holds.
 */
function enable(player: GamePlayerModel): GamePlayerModel {
  player.disabled = false;
  return player;
}
