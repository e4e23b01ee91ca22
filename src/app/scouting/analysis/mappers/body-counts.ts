import type { GeneralStatsView } from './general-stats';

/** Clips that nobody has counted. */
export const UNCOUNTED = 'X';

export type BodyCounts = Readonly<Record<string, string>>;

/** The counts of one game that open its clips. They say the same as the table beside them. */
export const bodyCounts = (stats: GeneralStatsView): BodyCounts => ({
  allPlayerPosition: UNCOUNTED,
  assits: stats.totalAssist,
  actionsPositionOffense: UNCOUNTED,
  actionsSuperiority: UNCOUNTED,
  goals: stats.totalGoals,
  lostBalls: stats.totalLostBalls,
  actionCounterGoal: UNCOUNTED,
  actionEquality: UNCOUNTED,
  actionsFastbreak: UNCOUNTED,
  shots7Meters: stats.totalShots7Meters,
  failedShoots: stats.totalFailedShots,
  postOuts: stats.totalPostOuts,
});
