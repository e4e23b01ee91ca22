import type { TeamStatsDto } from '../../api/model/game-statistics.model';
import type { GameDto, GameType, UpdateGameResultDto } from '../../api/model/game.model';
import type { PlayerStatsAggregate, TeamStatsAggregate } from '../../api/model/statistics.model';
import type {
  CounterModel,
  DuelFigure,
  GameSystemStatsViewRow,
  SimplifiedPlayerStatsViewModel,
} from '../../stats-library';
import type { ShootingFieldModel } from '../../core/shooting-field';
import type { GoalByGoalEntry } from '../../stats-views/table-definitions';

/** A game whose statistics the back end has. */
export type PdfReportGame = Pick<GameDto, 'home' | 'visitor' | 'homeId' | 'visitorId' | 'date' | 'gameType'> & {
  id: number;
};

/** A game whose statistics this device has counted. */
export interface PdfReportLocalGame {
  /** What a date can be made from. */
  date: string;
  homeId: number;
  visitorId: number;
  homeName: string;
  visitorName: string;
  gameType: GameType;
  endGameStorageModel: {
    updateGameResultDto: Pick<UpdateGameResultDto, 'playByPlayDto' | 'teamStatsDto' | 'playerStatsDto'>;
  };
}

/** What the engine alone knows of the game it holds: the players' events by period, and each goal. */
export interface HeldStatistics {
  home: readonly SimplifiedPlayerStatsViewModel[];
  visitor: readonly SimplifiedPlayerStatsViewModel[];
  goalByGoal: readonly GoalByGoalEntry[];
}

/** One of `game` and `localGame`, and what the engine held when the report was asked for. */
export type GameReportRequest = { held: HeldStatistics } & (
  | { game: PdfReportGame; teamStatsDto: readonly TeamStatsDto[]; localGame?: undefined }
  | { localGame: PdfReportLocalGame; game?: undefined }
);

/** Everything that the pages print. */
export interface GameReport {
  gameType: GameType;
  globalData: PdfReportGlobalData;
  held: HeldStatistics;
}

export type ReportSide = 'home' | 'visitor';

export interface PdfReportGlobalData extends Record<ReportSide, PdfReportTeamData> {
  date: string;
}

export interface PdfReportTeamInput {
  teamId: number;
  name: string;
  teamStatsAggregate: TeamStatsAggregate;
  getPlayerStatisticsAggregatedByTeamAndGame: PlayerStatsAggregate[];
  teamGameSystemModel: GameSystemStatsViewRow[];
}

/** Percentages are whole numbers. */
export interface PdfReportTeamData {
  name: string;
  /** Address of the shield; empty without one. */
  logo: string;
  overview: {
    /** Positional offense, counter goal, fast break. */
    overviewTable: PhaseRow[];
    /** "50 + 3". */
    summaryPossessions: string;
    /** By phase, in the same order. */
    efficiencySummaryTable: Record<
      'equalityEfficiencySummary' | 'superiorityEfficiencySummary' | 'inferiorityEfficiencySummary',
      number
    >[];
    efficiencyDetailTable: DefenseSystemRow[];
    /** The first seven stand at the left. */
    quickTable: QuickTableEntry[];
    /** Goals received, and saves. */
    goalkeeperSummary: { goals: number; saves: number };
    /** The last row has the goals that no goalkeeper received. */
    goalkeepersDetailTable: GoalkeeperRow[];
    shootingLocation: ShootingFieldModel['goals'];
    connectionGoals: ShootingFieldModel;
  };
  /** Goalkeepers first, then by time on court. */
  individualPerformanceTable: PerformanceRow[];
  timeline: ReportTimeline;
  /** The two who played longest. */
  goalkeepersShooting: GoalkeeperShooting[];
  gameSystemTable: GameSystemStatsViewRow[];
}

export interface PhaseRow {
  goals: number;
  failedShots: number;
  saves: number;
  postOut: number;
  lostBalls: number;
  posessions: number;
  efficiency: number;
  shootingEfficiency: number;
  lostBallsEfficiency: number;
}

export interface DefenseSystemRow {
  /** "6:0". */
  defenseSystem: string;
  equalityEff: number;
  superiorityEff: number;
  inferiorityEff: number;
}

export interface QuickTableEntry {
  /** Translated, and in title case. */
  key: string;
  value: number | string;
}

/** Whom a row is about. */
export interface ReportPlayer {
  backNumber: string;
  name: string;
  /** Position code. */
  rol?: string;
}

export interface GoalkeeperRow extends ReportPlayer {
  goals: number;
  saves: number;
}

export interface PerformanceRow extends ReportPlayer, Record<DuelFigure, number> {
  /** As text, whichever way the figures came. */
  playerId: string;
  rol: string;
  /** "62:05". */
  time: string;
  goals: number;
  possesionsPlayed: number;
  failedShots: number;
  saves: number;
  outs: number;
  losts: number;
  /** With one decimal. */
  performance: string;
}

/** One number for each five minutes. The saves are those that the other side's goalkeepers made. */
export type ReportTimeline = Record<'goals' | 'possesions' | 'lostBalls' | 'saves', number[]>;

export interface GoalkeeperShooting {
  name: string;
  backNumber: string;
  counters: CounterModel[];
}
