import type { CoreService } from '../core/core.service';
import { openHeldGameReport } from './game/open-game-report';

/** The report of the game whose statistics this device holds: one that runs is of today. Without one there is nothing to print. */
export async function generateRunningGamePdf(
  core: CoreService,
  loadingCtrl = core.loadingCtrl,
  modalCtrl = core.modalCtrl,
  date = new Date().toDateString(),
): Promise<void> {
  const { gameService, toastCtrl, trans } = core;
  if (gameService.gameModel) await openHeldGameReport(core, { loadingCtrl, modalCtrl, toastCtrl, trans }, date);
}
