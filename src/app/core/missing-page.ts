import { inject } from '@angular/core';
import { type NavigationError, Router } from '@angular/router';
import { environment } from '../../environments/environment';
import { HandballTimerService } from '../game-engine/handball-timer.service';

/** What browsers say when they can't fetch the code of a page. */
const HAS_NO_CODE = /dynamically imported module|module script/i;

/**
 * A new build takes the files of the running one away. The page that was asked for is then loaded from its address, but
 * not without a network, nor while a game runs. An address that can't be opened at all isn't tried again and again.
 */
export async function loadMissingPage({ error, url }: NavigationError): Promise<void> {
  const { gameEnded$ } = inject(HandballTimerService);
  const isFirstPage = !inject(Router).lastSuccessfulNavigation();
  if (isFirstPage || !HAS_NO_CODE.test(String(error))) return;
  const options: RequestInit = { cache: 'no-store', headers: { 'ngsw-bypass': 'true' } };
  const answer = await fetch(`${environment.appPath}/assets/version.json`, options).catch(() => undefined);
  if (answer?.ok && gameEnded$.value) location.assign(url);
}
