import type { CoreService } from '../core/core.service';
import { handleHttpError } from '../core/feedback/request-steps';

/** Runs requests under the overlay. One that fails ends them: with the error toast where there is a text for it. */
export async function underOverlay(core: CoreService, work: () => Promise<unknown>, failure?: string): Promise<void> {
  const { loadingService, toastCtrl } = core;
  await loadingService.present();
  try {
    await work();
  } catch (error) {
    if (failure) handleHttpError(toastCtrl, loadingService, failure, false)(error).subscribe();
  } finally {
    await loadingService.dismiss();
  }
}
