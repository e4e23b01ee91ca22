import type { GameModel, GamePlayerModel, PlayerRef } from '../../stats-library';

/** Players on court and on the bench by id. Who sits out a suspension isn't among them. */
export function buildGamePlayerMap({ home, visitor }: GameModel): Map<number, GamePlayerModel> {
  const players = [home.currentField, visitor.currentField, home.currentBench, visitor.currentBench].flat();
  return new Map(players.map((player) => [player.id, player]));
}

export function backNumbersText(players: readonly Pick<PlayerRef, 'backNumber'>[]): string {
  return players.map(({ backNumber }) => backNumber).join(', ');
}
