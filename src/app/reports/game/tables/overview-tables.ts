import type { ReportSide } from '../../game-data/game-report.model';
import type { GameReportPages } from '../game-report-pages.model';

/** The figures of the three phases, as a card over the whole width. */
export function addOverviewTable(_report: GameReportPages, _side: ReportSide): void {}

/** Efficiency by situation and defence system, the goalkeepers' doughnut, and their figures. */
export function addThreeColumnOverviewTable(_report: GameReportPages, _side: ReportSide): void {}

/** The quick table, and who passed to whom and shot from where. */
export function addOverviewQuickTableAndShooting(_report: GameReportPages, _side: ReportSide): void {}
