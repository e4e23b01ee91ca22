import { isGoalkeeper } from '../../../game-engine/commands/steps';
import type { GamePlayerModel } from '../../../stats-library';

/**
 * A lite team as it is offered in popovers: who stands in goal, then three rows in which each column holds three slots
 * that follow each other. Spare goalkeepers can't be involved in anything, wherever they stand.
 */
export function liteRoster(players: GamePlayerModel[]): (GamePlayerModel | undefined)[][] {
  const inSlots = new Map(players.map((player) => [player.slotId ?? 0, player]));
  const firstSlot = players.filter(isGoalkeeper).length > 2 ? 4 : 3;
  const columns = Math.ceil((Math.max(...inSlots.keys()) + 1 - firstSlot) / 3);
  const court = [0, 1, 2].map((row) =>
    Array.from({ length: columns }, (_, column) => {
      const player = inSlots.get(firstSlot + row + 3 * column);
      return player && isGoalkeeper(player) ? undefined : player;
    }),
  );
  return [[inSlots.get(1)], ...court];
}
