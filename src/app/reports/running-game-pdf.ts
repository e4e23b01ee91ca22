import type { LoadingController, ModalController } from '@ionic/angular';
import type { CoreService } from '../core/core.service';
import { showToast } from '../core/feedback/toasts';

/** The report of the game whose statistics this device holds. There are no reports yet, and the user is told. */
export async function generateRunningGamePdf(
  core: CoreService,
  _loadingController: LoadingController,
  _modalController: ModalController,
): Promise<void> {
  const message = core.trans.instant('Reports are not available yet.');
  await showToast(core.toastCtrl, { message, color: 'warning', duration: 5_000 });
}
