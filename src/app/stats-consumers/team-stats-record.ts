import type { PhaseName, ShotFigure, TeamFigure } from '../api/model/game-statistics.model';

/** What the goal consumer itself knows of a team. */
type GoalConsumerFigure =
  | Exclude<ShotFigure, 'totalShots'>
  | `${'goals' | 'saves' | 'gkSave' | 'gkReceived'}${PhaseName}`
  | `${'events' | 'playedTime'}${string}`
  | 'opponentFailedShots'
  | 'noGoals'
  | 'efficiencyDefense'
  | 'timeOuts'
  | 'gkReceivedInferiority';

/** Sent with a game, yet always 0. */
type UnusedFigure = 'effSuperiority' | 'eff7vs6';

export type TeamRecordFigure = Exclude<TeamFigure, GoalConsumerFigure | UnusedFigure>;

/** What the overview knows of a team: its share of the team's figures in a game's result. */
export type TeamStatsRecord = { teamId: number; teamName: string } & Record<TeamRecordFigure, number>;
