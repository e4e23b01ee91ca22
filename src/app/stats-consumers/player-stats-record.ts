import type { PhaseName, PlayerFigure, ShotFigure } from '../api/model/game-statistics.model';
import type { PlayerPosition, PlayerScoreEventName } from '../stats-library';

/** What the goal consumer itself knows of a player. */
type GoalConsumerFigure =
  | Exclude<ShotFigure, 'totalShots' | 'shots7Meters'>
  | `saves${PhaseName}`
  | `${'events' | 'playedTime'}${string}`
  | 'gkReceivedGoals7Meters'
  | 'gkSaves7Meters';

export type PlayerRecordFigure = Exclude<PlayerFigure, GoalConsumerFigure>;

/** What the team overview knows of a player: its share of the player's figures in a game's result. */
export type PlayerStatsRecord = {
  playerId: number;
  playerName: string;
  playerPosition: PlayerPosition;
  playerBackNumber: number;
  teamName: string;
  teamId: number;
} & Record<PlayerRecordFigure, number>;

type PlayerScoreElement = (typeof PlayerScoreEventName)[keyof typeof PlayerScoreEventName];

/** How a player's score came about. Numbers are texts with one decimal. */
export type PlayerScoreStatisticsRow = Record<
  | 'teamName'
  | 'playerName'
  | 'position'
  | PlayerScoreElement
  | 'score'
  | 'scorePos'
  | 'scoreNeg'
  | 'scoreAttack'
  | 'scoreDef',
  string
>;
