import type { ReportSide } from '../../game-data/game-report.model';
import type { GameReportPages } from '../game-report-pages.model';

/** What a side's tactical actions led to, with the band over it. */
export function addGameSystemTeamTable(_report: GameReportPages, _side: ReportSide): void {}
