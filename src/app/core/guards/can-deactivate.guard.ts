import { inject, Injectable } from '@angular/core';
import type { CanDeactivate } from '@angular/router';
import { Logger } from '../logger';

/** A page that may refuse to be left, as the tracking pages do while a game runs. */
export interface GuardedPage {
  canDeactivate?(): boolean;
}

@Injectable({ providedIn: 'root' })
export class CanDeactivateGuard implements CanDeactivate<GuardedPage | null> {
  private readonly logger = inject(Logger);

  /** There is no page while the waiting screen of a team account stands in for it. */
  canDeactivate(page: GuardedPage | null): boolean {
    const isFree = page?.canDeactivate?.() ?? true;
    if (!isFree) this.logger.info('Prevented deactivation');
    return isFree;
  }
}
