import type { PlayerPosition } from '../../stats-library';
import type { PlayerStatsDto, TeamStatsDto } from './game-statistics.model';
import type { playerAggregateFields, teamAggregateFields } from './statistics.fields';

/** They arrive as numeric text: convert before reckoning. */
type Figures<Fields extends readonly { name: string }[]> = Record<Fields[number]['name'], string | number>;

/** A team over the chosen games. */
export type TeamStatsAggregate = Pick<TeamStatsDto, 'teamId' | 'teamName'> & Figures<typeof teamAggregateFields>;

/** A player over the chosen games. */
export type PlayerStatsAggregate = Pick<
  PlayerStatsDto,
  'playerId' | 'playerName' | 'playerPosition' | 'playerBackNumber'
> &
  Figures<typeof playerAggregateFields> & { totalGamesPlayed: string | number };

/** A team in one of the chosen games. */
export type TeamGameStats = TeamStatsDto & { game: { gameId: number } };

/** A player in one of the chosen games. */
export type PlayerGameStats = PlayerStatsDto & { gameId: number; gameDate: string; gameDesc: string };

export type PlayerScoreGameStats = Pick<
  PlayerGameStats,
  'gameId' | 'gameDate' | 'gameDesc' | 'playerName' | 'teamName' | 'playerPosition'
> &
  Record<
    'timePlayed' | 'playerScore' | 'score5' | 'scorePos' | 'scoreNeg' | 'scoreAttack' | 'scoreDef',
    string | number
  >;

type EssentialFigure =
  | 'pace'
  | 'totalGoals'
  | 'totalSaves'
  | 'totalLostBalls'
  | 'effOffensePositional'
  | 'effFastBreak'
  | 'effCounterGoal'
  | 'efficiency'
  | 'shootingEfficiency'
  | 'lostBallEfficiency';

/** One of a team's last games in a few figures; rates in percent. */
export interface TeamEssentialGame extends Record<EssentialFigure, string | number> {
  gameId: number;
  homeTeam: string;
  visitorTeam: string;
  result: string;
}

export interface DashboardGameOption {
  gameId: number;
  homeTeam: string;
  visitorTeam: string;
  goalsHome: number;
  goalsVisitor: number;
  date: string;
  /** "A vs B", added on the device. */
  name?: string;
}

export interface DashboardTeamOption {
  id: number;
  name: string;
}

export interface DashboardPlayerOption {
  id: number;
  name: string;
  position: PlayerPosition;
  jersey: number | null;
}
