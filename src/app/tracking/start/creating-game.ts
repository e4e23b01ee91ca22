import type { GameMode } from '../../api/model/game.model';
import type { CoreService } from '../../core/core.service';
import { showIconToast } from '../../core/feedback/toasts';
import { loadMissingCode } from '../../core/missing-page';

/**
 * Before the game begins: one that has started can't be started again, also when its page doesn't open. What pushes its
 * records comes along, since it connects again by itself, but can't be loaded once the network is gone.
 */
export async function loadTrackingPage(core: CoreService, gameMode: GameMode): Promise<void> {
  try {
    await Promise.all([import('../manage/manage.routes'), import('socket.io-client')]);
    if (gameMode !== 'LIVE_MODE') await import('../video/page/game-pv.component');
  } catch (error) {
    await loadMissingCode(error, core);
    throw error;
  }
}

/**
 * Opens the page on which the game that has just started is tracked. The former page goes: its dialogs would close with
 * every refused "Back".
 */
export async function openTrackingPage(core: CoreService, gameMode: GameMode): Promise<void> {
  const page = gameMode === 'LIVE_MODE' ? 'manage' : 'manage/arena/post-live-video';
  await core.navCtrl.navigateRoot(
    `/account/${core.accountEquipoService.selectedAccountEquipo$.value!.id}/game/${page}`,
  );
}

/** No game: the user gets his page back and learns why. */
export async function giveUpCreating(core: CoreService, reason: string): Promise<void> {
  await core.gameLoadingService.dismiss();
  await showIconToast(core.toastCtrl, 'danger', core.trans.instant(reason), 10_000);
}
