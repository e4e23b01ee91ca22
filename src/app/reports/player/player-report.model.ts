import type { TDocumentInformation } from 'pdfmake/interfaces';
import type { DashboardGameOption } from '../../api/model/statistics.model';
import type { StatsTemplateRow } from '../../stats-data/counter-list-mapper';
import type { GoalkeeperGameRow, PlayerGameRow } from '../../stats-data/dashboard-stats-mapper';
import type { CounterModel, GameSystemStatsViewRow } from '../../stats-library';
import type { DashboardQuickStats } from '../quick-stats-table';

/** The figures that the dashboard shows. */
export interface PlayerReportPrintOptions {
  /** What the player did in defence. */
  individualAggregatedTbl3: readonly StatsTemplateRow[];
  /** The same in attack. */
  individualAggregatedTbl4: readonly StatsTemplateRow[];
  /** Newest first, like those of a goalkeeper. */
  lastGames: readonly PlayerGameRow[];
  gkLastGames: readonly GoalkeeperGameRow[];
  quickStats: DashboardQuickStats;
  goalsAndFailedShots: readonly number[];
  /** In attack against a set defence, after fast breaks and quick throw-offs. */
  goalsPerPhase: readonly number[];
  /** From every place on the court into every part of the goal. */
  shots: readonly CounterModel[];
  selectedGames: readonly DashboardGameOption[];
  gameSystemTbl: readonly GameSystemStatsViewRow[];
  /** Prints the shots at a goalkeeper instead, from each place of the court. */
  goalkeeperReport?: boolean;
}

/** What the dashboard knows of the document and the player. */
export interface PlayerReportExtraData {
  individualPlayerPdfInfo: TDocumentInformation;
  pageTitle: string;
  /** May be empty. */
  playerImageURL: string;
  teamName: string;
}

/** One report, from the tap on the button to the finished document. */
export interface PlayerReportRequest {
  options: PlayerReportPrintOptions;
  extraData: PlayerReportExtraData;
  /** As its first two words tell. */
  firstName: string;
  lastName: string;
  /** Position code; may be empty. */
  position: string;
  translate(key: string): string;
  /** In the words of the device. */
  formatDate(date: string): string;
}

/** What the report's view has drawn. */
export interface PlayerReportPictures {
  /** A goal and a court of all shots, or of each place that had some. */
  shots: readonly string[];
  /** Rings as PNG data. */
  goalsAndFailedShots: string;
  goalsPerPhase: string;
}
