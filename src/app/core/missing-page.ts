import { inject } from '@angular/core';
import { type NavigationError, Router } from '@angular/router';
import { environment } from '../../environments/environment';
import { CoreService } from './core.service';
import { showIconToast } from './feedback/toasts';

/** What browsers say when they can't fetch code. */
const HAS_NO_CODE = /dynamically imported module|module script/i;
/** Milliseconds for a sign of the network. Meanwhile an overlay may lie over the page. */
const PATIENCE = 5_000;

/** The page that was asked for. An address that can't be opened at all isn't tried again and again. */
export async function loadMissingPage({ error, url }: NavigationError): Promise<void> {
  const core = inject(CoreService);
  const isFirst = !inject(Router).lastSuccessfulNavigation();
  if (!isFirst && (await loadMissingCode(error, core, url))) return;
  const message = await core.i18nService.tg('A technical problem occurred, please try it later!');
  await showIconToast(core.toastCtrl, 'danger', message, 10_000);
}

/**
 * A new build takes the files of the running one away, and some browsers never ask again for a file that they couldn't get.
 * The page is then loaded from its address, but not without a network, nor while a game runs or a video is uploaded.
 * Resolves with whether it is.
 */
export async function loadMissingCode(
  error: unknown,
  { gameDataService, handballTimerService }: CoreService,
  url = location.href,
): Promise<boolean> {
  if (!HAS_NO_CODE.test(String(error))) return false;
  const options: RequestInit = {
    cache: 'no-store',
    headers: { 'ngsw-bypass': 'true' },
    signal: AbortSignal.timeout(PATIENCE),
  };
  const answer = await fetch(`${environment.appPath}/assets/version.json`, options).catch(() => undefined);
  const uploads = [...gameDataService.videoUpload$.value.uploads.values()];
  const isUploading = uploads.some(({ status }) => status === 'uploading' || status === 'persisting');
  if (!answer?.ok || isUploading || !handballTimerService.gameEnded$.value) return false;
  location.assign(url);
  return true;
}
