import type { PlayerGameStats, TeamGameStats } from '../../../api/model/statistics.model';
import { sumGameAssists } from '../../../stats-data/player-stats-table-mapper';
import { sumOf } from '../../../stats-library/sum-of';
import { PHASES } from '../../scouting-event-counters';

/** Clips that nobody has counted. */
export const UNCOUNTED = 'X';

export type BodyCounts = Readonly<Record<string, string>>;

const UNCOUNTED_EVENTS = [
  'allPlayerPosition',
  'actionsPositionOffense',
  'actionsSuperiority',
  'actionCounterGoal',
  'actionEquality',
  'actionsFastbreak',
];

/** The counts of one game that open its clips. */
export function bodyCounts(game: PlayerGameStats | TeamGameStats): BodyCounts {
  const inPhases = (word: 'failedShots' | 'postOut') => sumOf(PHASES, (phase) => game[`${word}${phase}`]);
  const counts = {
    assits: 'assist' in game ? game.assist : sumGameAssists(game as TeamGameStats),
    goals: game.goals,
    lostBalls: game.lostBalls,
    shots7Meters: game.shots7Meters,
    failedShoots: inPhases('failedShots'),
    postOuts: inPhases('postOut'),
  };
  return {
    ...Object.fromEntries(UNCOUNTED_EVENTS.map((event) => [event, UNCOUNTED])),
    ...Object.fromEntries(Object.entries(counts).map(([event, count]) => [event, String(count)])),
  };
}
