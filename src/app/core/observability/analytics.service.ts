/*
 * Sends page views and the user's identity to OpenPanel. `start` begins to load the SDK and
 * listens to the router; whatever is sent then goes through `send`, which waits for the client.
 */
import { inject, Injectable, NgZone } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import type { OpenPanel } from '@openpanel/sdk';
import { filter } from 'rxjs';
import { environment } from '../../../environments/environment';
import { Logger } from '../logger';
import { routePattern } from './address-secrets';

/** Counts the use of the pages for the site of the settings; silent without one. */
@Injectable({ providedIn: 'root' })
export class AnalyticsService {
  private readonly logger = inject(Logger);
  private readonly router = inject(Router);
  private readonly zone = inject(NgZone);
  /**
   * Absent until `start` finds settings. What is sent before that is dropped, not kept.
   */
  private client?: Promise<OpenPanel>;

  start(): void {
    const { analytics } = environment;
    if (!analytics) return;
    const { siteId: clientId, apiUrl } = analytics;
    // Outside Angular's zone, so that timers and requests of the SDK set off no change detection.
    this.client = this.zone.runOutsideAngular(async () => {
      const { OpenPanel } = await import('@openpanel/sdk');
      return new OpenPanel({ clientId, apiUrl });
    });
    // The address after redirects counts, reduced to its route: `/account/5/game` is tracked as
    // `/account/:id/game`.
    this.router.events
      .pipe(filter((event) => event instanceof NavigationEnd))
      .subscribe(({ urlAfterRedirects }) =>
        this.send((client) => client.track('screen_view', { __path: routePattern(urlAfterRedirects) })),
      );
  }

  identify(userId: string, username: string): void {
    this.send((client) => client.identify({ profileId: userId, properties: { username } }));
  }

  private send(action: (client: OpenPanel) => Promise<unknown> | undefined): void {
    // The one `catch` covers a failed import as well as a failed action.
    this.client?.then(action).catch((error: unknown) => this.logger.error('AnalyticsService - nothing sent', error));
  }
}
