import { inject, Injectable } from '@angular/core';
import type { CanDeactivate } from '@angular/router';
import { Logger } from '../logger';

/** A page that may refuse to be left, as the tracking pages do while a game runs. */
export interface GuardedPage {
  canDeactivate?(): boolean;
}

@Injectable({ providedIn: 'root' })
export class CanDeactivateGuard implements CanDeactivate<GuardedPage> {
  private readonly logger = inject(Logger);

  canDeactivate(page: GuardedPage): boolean {
    const isFree = page.canDeactivate?.() ?? true;
    if (!isFree) this.logger.info('Prevented deactivation');
    return isFree;
  }
}
