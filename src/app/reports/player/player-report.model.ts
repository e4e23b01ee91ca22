import type { TDocumentInformation } from 'pdfmake/interfaces';
import type { DashboardGameOption } from '../../api/model/statistics.model';
import type { StatsTemplateRow } from '../../stats-data/counter-list-mapper';
import type { GoalkeeperGameRow, PlayerGameRow } from '../../stats-data/dashboard-stats-mapper';
import type { GameSystemStatsViewRow } from '../../stats-library';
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

/** Copied from the dashboard. What isn't there leaves its place empty. */
export interface DashboardPictures {
  /** Goal and court. */
  shooting: string[];
  /** The same from each place of the court that had shots. */
  goalkeeperShooting: string[];
  goalsAndFailedShots?: string;
  goalsPerPhase?: string;
}
