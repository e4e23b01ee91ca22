import type { ReportSide } from '../../game-data/game-report.model';
import type { GameReportPages } from '../game-report-pages.model';

/** Each field player's events by period, as icons, with the band over them. */
export function addFieldPlayerIconTable(_report: GameReportPages, _side: ReportSide): void {}

/** The same of the goalkeepers. Band and table stay on one page. */
export function addGoalkeeperIconTable(_report: GameReportPages, _side: ReportSide): void {}
