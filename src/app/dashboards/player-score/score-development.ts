import type { GamePlayerScoreRow } from '../../stats-data/dashboard-stats-mapper';
import { sumOf } from '../../stats-library/sum-of';

/** What the players scored together in a game. */
export interface ScoreDevelopmentEntry {
  /** "Jan 5, 2024 - C vs A", on a phone "05/01/24 - C vs A". */
  game: string;
  score: number;
  scorePos: number;
  scoreNeg: number;
}

/** One entry a game, in the order of the rows. At a tournament the same teams may meet twice a day. */
export function toScoreDevelopment(rows: readonly GamePlayerScoreRow[], isShort: boolean): ScoreDevelopmentEntry[] {
  const games = new Map<number, GamePlayerScoreRow[]>();
  for (const row of rows) games.set(row.gameId, [...(games.get(row.gameId) ?? []), row]);
  return Array.from(games.values(), (players) => ({
    game: isShort ? shortened(players[0].gameDesc) : players[0].gameDesc,
    score: sumOf(players, ({ playerScore }) => Number(playerScore)),
    scorePos: sumOf(players, ({ scorePos }) => Number(scorePos)),
    scoreNeg: sumOf(players, ({ scoreNeg }) => Number(scoreNeg)),
  }));
}

function shortened(game: string): string {
  const date = new Date(game.split(' - ')[0]);
  const day = [date.getDate(), date.getMonth() + 1, date.getFullYear() % 100];
  const teams = game.slice(game.indexOf(' - ') + 3).split(' vs ');
  const [home, visitor] = teams.map((team) => team.slice(0, 3));
  return `${day.map((part) => String(part).padStart(2, '0')).join('/')} - ${home} vs ${visitor}`;
}

/** For the axis of a chart: the day above, the teams below. */
export function inLinesOfChart(game: string): string[] {
  const [day, ...teams] = game.split(' - ');
  const [home, visitor] = teams.join(' - ').split(' vs ');
  return [day, home, `vs ${visitor}`];
}
