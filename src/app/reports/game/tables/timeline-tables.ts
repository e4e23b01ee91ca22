import type { ReportSide } from '../../game-data/game-report.model';
import type { GameReportPages } from '../game-report-pages.model';

/** A side's goals, possessions, lost balls and saves by five minutes, as a card. */
export function addTimelineTable(_report: GameReportPages, _side: ReportSide): void {}

/** The score of both sides minute by minute: [0, 31] or [30, 61], with the band over it. */
export async function addGoalByGoalTable(
  _report: GameReportPages,
  _minutes: readonly [number, number],
): Promise<void> {}
