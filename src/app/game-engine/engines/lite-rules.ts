/*
 * Holds the lite game's answer to each team operation. The rules change player entries in place
 * and then replace currentField, because the engine compares list references to decide what to
 * publish. Slots carry the meaning: slot 1 is the goal, the next ones belong to the spare
 * goalkeepers, and a goalkeeper beyond them has given up his place to an extra player. Suspended
 * players stay in the list and are told apart by suspensionType.
 */
import type { GamePlayerModel, GameTeamModel, Suspension, SuspensionType } from '../../stats-library';
import type { TeamRules } from './game-engine';
import { isGoalkeeper } from './slots';

const nothing = () => undefined;

/** Players are drawn by slot; the list tells who has moved last. */
function moveToEnd(team: GameTeamModel, ...players: GamePlayerModel[]): void {
  // The players are taken out before they are appended, so nobody appears twice: A B C with A
  // moved gives B C A. Even without players the list is a new one, so it is published.
  team.currentField = [...team.currentField.filter((player) => !players.includes(player)), ...players];
}

function exchangeSlots(team: GameTeamModel, first: GamePlayerModel, second: GamePlayerModel): void {
  [first.slotId, second.slotId] = [second.slotId, first.slotId];
  moveToEnd(team, first, second);
}

function mark(team: GameTeamModel, player: GamePlayerModel, suspensionType?: SuspensionType): void {
  if (suspensionType) player.suspensionType = suspensionType;
  else delete player.suspensionType;
  // The copy is what gets the marker published; a changed field inside an entry leaves the list
  // reference as it was.
  team.currentField = [...team.currentField];
}

function markerOf(suspension: Suspension): SuspensionType {
  return suspension === '2_MIN' ? 'REGULAR_SUSPENSION' : 'GAME_SUSPENSION';
}

const inSlot = (team: GameTeamModel, slot: number) => team.currentField.find(({ slotId }) => slotId === slot);

/**
 * Slot 1 counts as empty when a field player stands there and also when nobody does.
 */
const isGoalEmpty = (team: GameTeamModel) => inSlot(team, 1)?.position !== 'gk';

function setSparesDisabled(team: GameTeamModel, disabled: boolean): void {
  // Slot 3 belongs to a field player when there are only two goalkeepers, hence the check of both
  // position and slot. A goalkeeper in the goal or out on court is left alone.
  const spares = team.currentField.filter((player) => isGoalkeeper(player) && [2, 3].includes(player.slotId ?? 0));
  spares.forEach((spare) => (spare.disabled = disabled));
  moveToEnd(team, ...spares);
}

/** The first slots belong to the goalkeepers, so the one beyond them has left the goal. */
function goalkeeperOutOfGoal(team: GameTeamModel): GamePlayerModel | undefined {
  const goalkeepers = team.currentField.filter(isGoalkeeper);
  // With two goalkeepers, one in slot 5 is out of the goal since 5 > 2, while the spare in slot 2
  // is not.
  return goalkeepers.find(({ slotId = 0 }) => slotId > goalkeepers.length);
}

/** One who isn't suspended himself, if there is one. */
function otherGoalkeeper(team: GameTeamModel, { id }: GamePlayerModel): GamePlayerModel | undefined {
  const others = team.currentField.filter((player) => isGoalkeeper(player) && player.id !== id);
  // When all the others are suspended the first of them is taken anyway; the result is undefined
  // only for a sole goalkeeper.
  return others.find(({ suspensionType }) => !suspensionType) ?? others[0];
}

/** Lite mode: the whole roster stands on court, each in a slot of his own, and a suspension is a marker. */
export const liteRules: TeamRules = {
  toggleField(team, disabled) {
    team.currentField.forEach((player) => (player.disabled = disabled));
    team.currentField = [...team.currentField];
    // Must follow the loop, which has just enabled the spares too. With an empty goal they stay
    // enabled, so that one can be tapped.
    if (!disabled && !isGoalEmpty(team)) setSparesDisabled(team, true);
  },
  toggleFieldWithPlayer(team) {
    // Nothing changes but the reference, which makes the engine publish the court again.
    team.currentField = [...team.currentField];
  },
  toggleSecondGoalkeeper(team) {
    setSparesDisabled(team, false);
  },

  putPlayerOnBenchLite(team, player, suspension) {
    mark(team, player, markerOf(suspension));
  },
  putPos1PlayerOnBench(team, player, suspension) {
    mark(team, player, markerOf(suspension));
    const goalkeeper = isGoalkeeper(player) ? otherGoalkeeper(team, player) : goalkeeperOutOfGoal(team);
    // Without a goalkeeper to come on, the suspended player keeps his marker and his slot.
    if (!goalkeeper) return undefined;
    // A replacing goalkeeper was a spare and may still be disabled; one who returns from the field
    // is left as he is.
    if (isGoalkeeper(player)) goalkeeper.disabled = false;
    exchangeSlots(team, player, goalkeeper);
    return goalkeeper;
  },
  bringBackPlayerAfterSuspension(team, player) {
    // A two-minute marker disappears, while a game suspension stays visible as confirmed.
    mark(team, player, player.suspensionType === 'REGULAR_SUSPENSION' ? undefined : 'GAME_SUSPENSION_CONFIRMED');
    moveToEnd(team, player);
  },

  swapFieldPlayer: exchangeSlots,
  swapGoalkeeper(team, selected, tapped) {
    selected.disabled = false;
    tapped.disabled = true;
    mark(team, selected);
    exchangeSlots(team, selected, tapped);
  },
  swapPlayerForFreeSlotId(team, player, slotId) {
    // The slot must be free: with two players in one slot, a lookup by slot finds only the first
    // in the list.
    player.slotId = slotId;
    moveToEnd(team, player);
  },

  emptyGoal: isGoalEmpty,
  swapGoalAdditionalPlayerWithGoalkeeperOnBench(team) {
    const goalkeeper = goalkeeperOutOfGoal(team);
    const additionalPlayer = inSlot(team, 1);
    if (!goalkeeper || !additionalPlayer) return;
    goalkeeper.isBench = false;
    exchangeSlots(team, goalkeeper, additionalPlayer);
  },

  undoPlayerAfterSuspension(team, player) {
    mark(team, player);
  },
  undoPlayerInGameAfterPenalty(team, suspended, _cameOn, suspension) {
    mark(team, suspended, markerOf(suspension));
  },
  undoPos1PlayerSuspensionLite(team, suspended, cameOn) {
    mark(team, suspended);
    // Trading the same two slots again reverses the suspension, provided both still hold the slots
    // it gave them.
    exchangeSlots(team, suspended, cameOn);
    suspended.disabled = false;
    // Comes after the exchange, because it depends on who is in slot 1 now: if the extra player is
    // back there, the spares become tappable.
    setSparesDisabled(team, !isGoalEmpty(team));
  },

  /** Nobody comes on court here, where everybody stands already. */
  deleteVideoSuspensionEvent(team, playerId) {
    const player = team.currentField.find(({ id }) => id === playerId);
    if (player?.suspensionType) {
      delete player.suspensionType;
      // A goalkeeper lost the goal to his replacement when he was suspended, so he stays disabled
      // like a spare; a field player can be tapped again.
      player.disabled = isGoalkeeper(player);
    }
    team.currentField = [...team.currentField];
    return false;
  },

  returnToSlots: nothing,
  toggleBench: nothing,
  toggleSuspensions: nothing,
  exchangePlayer: nothing,
  putPlayerOnBench: nothing,
  putPlayerOnBenchWithoutPenalty: nothing,
  putPlayerOnGameSuspension: nothing,
  substitutePlayerFromBench: nothing,
  bringBackSubstituteForGameSuspendedPlayer: nothing,
  cancelPlayerSubstitutionPopup: nothing,
  undoPos1AfterSuspension: nothing,
  undoPos1SuspensionSubstitute: nothing,
};
