import { inject } from '@angular/core';
import { type NavigationError, Router } from '@angular/router';
import { environment } from '../../environments/environment';
import { HandballTimerService } from '../game-engine/handball-timer.service';

/** What browsers say when they can't fetch code. */
const HAS_NO_CODE = /dynamically imported module|module script/i;

/** The page that was asked for. An address that can't be opened at all isn't tried again and again. */
export async function loadMissingPage({ error, url }: NavigationError): Promise<void> {
  const timer = inject(HandballTimerService);
  if (inject(Router).lastSuccessfulNavigation()) await loadMissingCode(error, timer, url);
}

/**
 * A new build takes the files of the running one away, and some browsers never ask again for a file that they couldn't get.
 * The page is then loaded from its address, but not without a network, nor while a game runs.
 */
export async function loadMissingCode(
  error: unknown,
  { gameEnded$ }: Pick<HandballTimerService, 'gameEnded$'>,
  url = location.href,
): Promise<void> {
  if (!HAS_NO_CODE.test(String(error))) return;
  const options: RequestInit = { cache: 'no-store', headers: { 'ngsw-bypass': 'true' } };
  const answer = await fetch(`${environment.appPath}/assets/version.json`, options).catch(() => undefined);
  if (answer?.ok && gameEnded$.value) location.assign(url);
}
