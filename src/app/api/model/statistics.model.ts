import type { PlayerPosition } from '../../stats-library';
import type { PlayerFigure, PlayerStatsDto, TeamFigure, TeamStatsDto } from './game-statistics.model';

/** Figures whose name over many games isn't "total" or "avg" before their name in one game. */
interface AggregateNames {
  possessionsPlayed: 'Possessions';
  timePlayed: 'Time';
  block: 'ShotBlock';
  goalsCounterGoal: 'GoalsCounterGoals';
  savesCounterGoal: 'SavesCounterGoals';
  lostBallsCounterGoal: 'LostBallsCounterGoals';
  def6To0: 'DefenseSixToZero';
  def5To1: 'DefenseFiveToOne';
  def3to2to1: 'DefenseThreeToTwoToOne';
  def4to2: 'DefenseFourToTwo';
  defOther: 'DefenseOther';
  gkSaves7Meters: 'GkSaves7m';
  gkReceivedGoals7Meters: 'GkReceived7m';
}

interface TeamAggregateNames extends AggregateNames {
  possessionsOffensePositional: 'PossOffensePositional';
  possessionsFastBreak: 'PossFastBreak';
  possessionsCounterGoal: 'PossCounterGoal';
}

type Rate = `${string}fficiency` | `${string}fficiencyDefense` | `eff${string}` | 'lostBallPerc' | 'pace' | 'plusMinus';
type AggregateName<Figure extends string, Names> = Figure extends keyof Names
  ? Names[Figure] & string
  : Capitalize<Figure>;

/** Totals and averages a game. They arrive as numeric text: convert before reckoning. */
type Aggregate<Figure extends string, Names> = Record<
  | `total${AggregateName<Exclude<Figure, Rate>, Names>}`
  | `avg${AggregateName<Exclude<Figure, 'lostBalls'>, Names>}`
  | 'avgTotalBalls',
  string | number
>;

/** A team over the chosen games. */
export type TeamStatsAggregate = Pick<TeamStatsDto, 'teamId' | 'teamName'> & Aggregate<TeamFigure, TeamAggregateNames>;

/** A player over the chosen games. */
export type PlayerStatsAggregate = Pick<
  PlayerStatsDto,
  'playerId' | 'playerName' | 'playerPosition' | 'playerBackNumber'
> &
  Aggregate<PlayerFigure, AggregateNames> & { totalGamesPlayed: string | number };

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
  jersey: number;
}
