import type { ReportSide } from '../../game-data/game-report.model';
import type { GameReportPages } from '../game-report-pages.model';

/** The players' figures as bars, with the band over them. The team's banner stands above. */
export function addIndividualPerformanceTeamTable(_report: GameReportPages, _side: ReportSide): void {}

/** What the players provoked and committed, in pairs of columns. */
export function addIndividualCountersTeamTable(_report: GameReportPages, _side: ReportSide): void {}
