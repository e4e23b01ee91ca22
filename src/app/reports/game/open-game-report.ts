import type { StoredGameDto } from '../../api/model/game.model';
import type { CoreService } from '../../core/core.service';
import type * as gameData from '../game-data/game-report-data';
import type { GameReportRequest } from '../game-data/game-report.model';
import { openReport, type ReportHost } from '../open-report';

type GameData = typeof gameData;

/** The report of the game whose statistics this device holds. */
export const openHeldGameReport = (core: CoreService, host: ReportHost, date: string): Promise<void> =>
  openGameReport(host, ({ takeHeldGame }) => takeHeldGame(core, date));

/** The report of a game that was just read. It is counted anew: the back end doesn't have all that is printed. */
export const openStoredGameReport = (core: CoreService, game: StoredGameDto): Promise<void> =>
  openGameReport(core, ({ takeStoredGame }) => {
    core.houseKeepingService.recalculateStats(game);
    return takeStoredGame(core, game);
  });

function openGameReport(host: ReportHost, take: (from: GameData) => GameReportRequest): Promise<void> {
  return openReport(host, async () => {
    const [{ PdfReportComponent: component }, data] = await Promise.all([
      import('./pdf-report.component'),
      import('../game-data/game-report-data'),
    ]);
    return { component, inputs: () => ({ request: take(data) }) };
  });
}
