import { inject } from '@angular/core';
import { type NavigationError, Router } from '@angular/router';
import { environment } from '../../environments/environment';
import { CoreService } from './core.service';

/** What browsers say when they can't fetch code. */
const HAS_NO_CODE = /dynamically imported module|module script/i;

/** The page that was asked for. An address that can't be opened at all isn't tried again and again. */
export async function loadMissingPage({ error, url }: NavigationError): Promise<void> {
  const core = inject(CoreService);
  if (inject(Router).lastSuccessfulNavigation()) await loadMissingCode(error, core, url);
}

/**
 * A new build takes the files of the running one away, and some browsers never ask again for a file that they couldn't get.
 * The page is then loaded from its address, but not without a network, nor while a game runs or a video is uploaded.
 */
export async function loadMissingCode(
  error: unknown,
  { gameDataService, handballTimerService }: CoreService,
  url = location.href,
): Promise<void> {
  if (!HAS_NO_CODE.test(String(error))) return;
  const options: RequestInit = { cache: 'no-store', headers: { 'ngsw-bypass': 'true' } };
  const answer = await fetch(`${environment.appPath}/assets/version.json`, options).catch(() => undefined);
  const isBusy = !handballTimerService.gameEnded$.value || gameDataService.videoUpload$.value.progress < 100;
  if (answer?.ok && !isBusy) location.assign(url);
}
