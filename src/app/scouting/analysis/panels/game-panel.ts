/*
 * Builds a panel for each game record of a player or a team. The record yields the general
 * figures, from which the counts of the buttons are then taken, and also the shots.
 */
import type { DashboardGameOption, PlayerGameStats, TeamGameStats } from '../../../api/model/statistics.model';
import type { TargetSelection } from '../../../core/clip-search.model';
import { toShotConnectionCountersFromGame } from '../../../stats-data/shot-connection-counter-mapper';
import type { CounterModel } from '../../../stats-library/counter.model';
import { type BodyCounts, bodyCounts } from '../mappers/body-counts';
import {
  fillGeneralStatsFromPlayerStats,
  fillGeneralStatsFromTeamStats,
  type GeneralStatsView,
} from '../mappers/general-stats';

/** One game of a player or a team. */
export interface GamePanel {
  /**
   * Undefined if the record's game is not among the games handed in.
   */
  game?: DashboardGameOption;
  target: TargetSelection;
  generalStats: GeneralStatsView;
  counts: BodyCounts;
  shots: readonly CounterModel[];
}

/** The newest game first. `games` tell the results of what was chosen. */
export function gamePanels(
  records: readonly (PlayerGameStats | TeamGameStats)[],
  games: readonly DashboardGameOption[],
  target: TargetSelection,
): GamePanel[] {
  const panels = records.map((record) => {
    // Tells the two kinds of record apart: a team's holds its game as an object, a player's has
    // gameId directly.
    const isTeam = 'game' in record;
    const id = isTeam ? record.game.gameId : record.gameId;
    const generalStats = isTeam ? fillGeneralStatsFromTeamStats(record) : fillGeneralStatsFromPlayerStats(record);
    return {
      game: games.find(({ gameId }) => gameId === id),
      target: { ...target, games: String(id) },
      generalStats,
      counts: bodyCounts(generalStats),
      shots: toShotConnectionCountersFromGame(record),
    };
  });
  // Dates are compared as text with b before a, so later ones come first. A panel without a game
  // counts as '' and goes to the end. Only the new array is sorted, not the records.
  return panels.sort((a, b) => (b.game?.date ?? '').localeCompare(a.game?.date ?? ''));
}
