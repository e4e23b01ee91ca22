import type { GamePlayerModel } from '../../stats-library';

const COURT_SLOTS = [1, 2, 3, 4, 5, 6, 7];

export const isGoalkeeper = ({ position }: GamePlayerModel) => position === 'gk';

/** Both numberings begin with the goalkeepers, so that slot 1 is the goal. */
function numberFromOne(players: GamePlayerModel[]): GamePlayerModel[] {
  players.forEach((player, index) => (player.slotId = index + 1));
  return players;
}

/** One goalkeeper, then the field players. With an empty goal one of them stands in slot 1. */
export function assignCompleteSlots(players: GamePlayerModel[]): GamePlayerModel[] {
  const goalkeeper = players.find(isGoalkeeper);
  const fieldPlayers = players.filter((player) => !isGoalkeeper(player));
  return numberFromOne(goalkeeper ? [goalkeeper, ...fieldPlayers] : fieldPlayers);
}

/** The whole roster. The second and third goalkeeper are spares that can't be tapped. */
export function assignLiteSlots(players: GamePlayerModel[]): GamePlayerModel[] {
  const goalkeepers = players.filter(isGoalkeeper);
  goalkeepers.slice(1).forEach((spare) => (spare.disabled = true));
  return numberFromOne([...goalkeepers, ...players.filter((player) => !isGoalkeeper(player))]);
}

/** The lowest slot that nobody on court holds, or -1. */
export function getFirstFreeSlot(court: GamePlayerModel[]): number {
  return COURT_SLOTS.find((slot) => court.every(({ slotId }) => slotId !== slot)) ?? -1;
}
