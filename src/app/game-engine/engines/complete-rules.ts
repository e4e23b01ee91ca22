/*
 * Moves players between court, bench and the two suspension lists of a team. Small helpers each
 * change one place, and the operations combine them, so an operation that takes a player from one
 * list has to put him into the next itself. A list that changes is replaced by a new array, while
 * an untouched one keeps its identity. Slots run from 1, the goal, to 7, and a player who leaves
 * the court loses his.
 */
import type { GamePlayerModel, GameTeamModel, Suspension } from '../../stats-library';
import type { TeamRules } from './game-engine';
import { getFirstFreeSlot, isGoalkeeper } from './slots';

/**
 * Replaces no list, so an operation that ends here leaves the team as it was.
 */
const nothing = () => undefined;

/**
 * Compares ids, not objects, and keeps the order. A player who isn't in the list is ignored, and
 * with nobody leaving the result is a plain copy.
 */
function without(players: GamePlayerModel[], ...leaving: GamePlayerModel[]): GamePlayerModel[] {
  return players.filter(({ id }) => leaving.every((player) => player.id !== id));
}

function setDisabled(players: GamePlayerModel[], disabled: boolean): GamePlayerModel[] {
  players.forEach((player) => (player.disabled = disabled));
  return [...players];
}

/** A goalkeeper goes into the goal. Who stood there for him takes his place on court. */
function enterCourt(team: GameTeamModel, player: GamePlayerModel, slotId = getFirstFreeSlot(team.currentField)): void {
  const inGoal = team.currentField.find((other) => other.slotId === 1);
  // A goalkeeper who finds another one in the goal stays a field player. Otherwise he takes slot
  // 1, and a field player standing there gets the slot meant for him: with 4 passed in, the field
  // player moves from 1 to 4.
  const takesGoal = isGoalkeeper(player) && !(inGoal && isGoalkeeper(inGoal));
  if (takesGoal && inGoal) inGoal.slotId = slotId;
  player.slotId = takesGoal ? 1 : slotId;
  team.currentField = [...team.currentField, player];
}

function leaveCourt(team: GameTeamModel, player: GamePlayerModel): void {
  delete player.slotId;
  team.currentField = without(team.currentField, player);
}

function sitDown(team: GameTeamModel, player: GamePlayerModel): void {
  team.currentBench = [...team.currentBench, player];
}

function standUp(team: GameTeamModel, player: GamePlayerModel): void {
  team.currentBench = without(team.currentBench, player);
}

/**
 * Clears both lists, so the caller needn't know which kind of suspension it was.
 */
function endSuspension(team: GameTeamModel, player: GamePlayerModel): void {
  team.currentPenaltyTime = without(team.currentPenaltyTime, player);
  team.currentGameSuspensions = without(team.currentGameSuspensions, player);
}

function suspend(team: GameTeamModel, player: GamePlayerModel, suspension: Suspension): void {
  endSuspension(team, player);
  // Pushing is fine here because `endSuspension` has just put new arrays in place. It also keeps a
  // player from being listed twice.
  (suspension === '2_MIN' ? team.currentPenaltyTime : team.currentGameSuspensions).push(player);
}

/** Complete mode: seven slots on court, a bench, and a list for each kind of suspension. */
export const completeRules: TeamRules = {
  toggleField(team, disabled) {
    team.currentField = setDisabled(team.currentField, disabled);
  },
  toggleFieldWithPlayer(team) {
    // Changes no player; the copy alone makes the court count as changed.
    team.currentField = [...team.currentField];
  },
  toggleBench(team, disabled) {
    team.currentBench = setDisabled(team.currentBench, disabled);
  },
  toggleSuspensions(team, disabled) {
    team.currentPenaltyTime = setDisabled(team.currentPenaltyTime, disabled);
    team.currentGameSuspensions = setDisabled(team.currentGameSuspensions, disabled);
  },

  exchangePlayer(team, benchPlayer, courtPlayer) {
    // Read first, because `leaveCourt` deletes the slot that the substitute is to take over.
    const { slotId } = courtPlayer;
    leaveCourt(team, courtPlayer);
    enterCourt(team, benchPlayer, slotId);
    standUp(team, benchPlayer);
    sitDown(team, courtPlayer);
  },
  swapFieldPlayer(team, selected, tapped) {
    [selected.slotId, tapped.slotId] = [tapped.slotId, selected.slotId];
    // The two also change places in the list, so it stays in the order of the slots: A2 and D5
    // become D2 and A5 at each other's position.
    team.currentField = team.currentField.map((player) => {
      if (player.id === selected.id) return tapped;
      return player.id === tapped.id ? selected : player;
    });
  },

  putPlayerOnBench(team, player) {
    leaveCourt(team, player);
    team.currentPenaltyTime = [...team.currentPenaltyTime, player];
  },
  putPlayerOnGameSuspension(team, player) {
    leaveCourt(team, player);
    team.currentGameSuspensions = [...team.currentGameSuspensions, player];
  },
  putPlayerOnBenchWithoutPenalty(team, player) {
    leaveCourt(team, player);
    sitDown(team, player);
  },
  putPos1PlayerOnBench(team, player, suspension) {
    const goalkeeper = team.currentBench.find(isGoalkeeper);
    const { slotId } = player;
    leaveCourt(team, player);
    suspend(team, player, suspension);
    // Without a goalkeeper on the bench slot 1 stays free, and `undefined` tells the caller that
    // nobody came on.
    if (!goalkeeper) return undefined;
    enterCourt(team, goalkeeper, slotId);
    standUp(team, goalkeeper);
    return goalkeeper;
  },

  substitutePlayerFromBench(team, suspended, suspension) {
    // After a card the player can't return himself. He stays in his list until
    // `bringBackSubstituteForGameSuspendedPlayer` takes him out.
    if (suspension !== '2_MIN') return;
    team.currentPenaltyTime = without(team.currentPenaltyTime, suspended);
    sitDown(team, suspended);
  },
  bringBackPlayerAfterSuspension(team, player) {
    // Takes the lowest free slot, not the one the player had before. It may be another player than
    // the suspended one, who is on the bench by then.
    enterCourt(team, player);
    standUp(team, player);
  },
  bringBackSubstituteForGameSuspendedPlayer(team, substitute, suspended) {
    // From here on the player with the card is in none of the four lists, which
    // `deleteVideoSuspensionEvent` has to allow for.
    team.currentGameSuspensions = without(team.currentGameSuspensions, suspended);
    enterCourt(team, substitute);
    standUp(team, substitute);
  },
  cancelPlayerSubstitutionPopup(team, suspended, suspension) {
    suspended.disabled = false;
    // Only two minutes have moved the player to the bench, so only then does he go back to his
    // list. For a card the lists are merely copied.
    const returning = suspension === '2_MIN' ? [suspended] : [];
    team.currentBench = without(team.currentBench, ...returning);
    team.currentPenaltyTime = [...team.currentPenaltyTime, ...returning];
    team.currentGameSuspensions = [...team.currentGameSuspensions];
  },

  returnToSlots(team, slots) {
    // The map is keyed by the player objects themselves. Somebody on court who isn't in it ends up
    // without a slot.
    team.currentField.forEach((player) => (player.slotId = slots.get(player)));
    team.currentField = [...team.currentField];
  },
  undoPlayerAfterSuspension(team, player) {
    enterCourt(team, player);
    endSuspension(team, player);
  },
  undoPlayerInGameAfterPenalty(team, suspended, cameOn, suspension) {
    leaveCourt(team, cameOn);
    delete suspended.slotId;
    standUp(team, suspended);
    // When the suspended player came on himself, he goes straight back to his suspension and must
    // not land on the bench.
    if (cameOn.id !== suspended.id) {
      cameOn.disabled = true;
      sitDown(team, cameOn);
    }
    suspended.disabled = false;
    suspend(team, suspended, suspension);
  },
  undoPos1AfterSuspension(team, suspended) {
    // A field player in slot 1 doesn't count, since only a goalkeeper can have come on for the
    // suspended one.
    const goalkeeper = team.currentField.find((player) => isGoalkeeper(player) && player.slotId === 1);
    if (goalkeeper) {
      leaveCourt(team, goalkeeper);
      goalkeeper.disabled = true;
      sitDown(team, goalkeeper);
    }
    suspended.disabled = false;
    enterCourt(team, suspended, 1);
    endSuspension(team, suspended);
  },
  undoPos1SuspensionSubstitute(team, player) {
    player.disabled = false;
    enterCourt(team, player);
    standUp(team, player);
  },

  deleteVideoSuspensionEvent(team, playerId, suspension, suspendedId) {
    const { players, currentField, currentBench, currentPenaltyTime, currentGameSuspensions } = team;
    // Once somebody has come on for a card, its player is in no list at all.
    const candidates =
      suspension === '2_MIN'
        ? currentPenaltyTime
        : without(players, ...currentField, ...currentBench, ...currentPenaltyTime);
    const suspended = candidates.find(({ id }) => id === suspendedId);
    if (!suspended) return false;
    // Two minutes leave a slot free while they are listed, a card only until a substitute has come
    // on.
    const isTeamShort = suspension === '2_MIN' || currentGameSuspensions.includes(suspended);
    endSuspension(team, suspended);
    suspended.disabled = true;
    sitDown(team, suspended);

    // Looks at the new bench, where the formerly suspended player now sits too, so he can be the
    // one who comes on.
    const player = team.currentBench.find(({ id }) => id === playerId);
    // False says that nobody came on, but the suspension is lifted all the same.
    if (!player || !isTeamShort) return false;
    player.disabled = false;
    enterCourt(team, player);
    standUp(team, player);
    return true;
  },

  // Answers without touching the team, whoever is on court.
  emptyGoal: () => false,
  toggleSecondGoalkeeper: nothing,
  putPlayerOnBenchLite: nothing,
  swapGoalkeeper: nothing,
  swapPlayerForFreeSlotId: nothing,
  swapGoalAdditionalPlayerWithGoalkeeperOnBench: nothing,
  undoPos1PlayerSuspensionLite: nothing,
};
