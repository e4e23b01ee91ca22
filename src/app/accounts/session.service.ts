import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { StorageService } from './storage.service';

/** A request in the name of a user, for one of his team accounts. */
export type TeamAccountRequest<Answer> = (uid: number, aid: number) => Observable<Answer>;

/** Tells answers for whoever is signed in now from late ones for a user or team account that was left. */
@Injectable({ providedIn: 'root' })
export class SessionService {
  private readonly storageService = inject(StorageService);
  private sessionNumber = 0;

  constructor() {
    this.storageService.tokensWiped$.subscribe(() => this.beginSession());
  }

  /**
   * Goes up with every sign-in and sign-out. Whoever waits for an answer notes it first: when it has changed since,
   * the answer belongs to a session that is over and must be dropped.
   */
  get session(): number {
    return this.sessionNumber;
  }

  /** Ends the session of whoever was signed in. */
  beginSession(): number {
    return ++this.sessionNumber;
  }

  /** Fails when `session` is over. */
  assertSession(session: number): void {
    if (session !== this.session) throw new Error('The session ended meanwhile');
  }

  /** Hands on what the work brings, unless the session ends before it is there. */
  async duringSession<T>(work: () => Promise<T>): Promise<T> {
    const { session } = this;
    const result = await work();
    this.assertSession(session);
    return result;
  }

  /**
   * Whom a request is for: the signed-in user, and the selected team account unless the caller names another. The
   * client refuses a request that lacks one of them.
   */
  async requestOwner(accountEquipoId?: number | null): Promise<[uid: number, aid: number]> {
    const [claims, selectedId] = await Promise.all([
      this.storageService.getAccessTokenAsObject(),
      this.storageService.getSelectedAccountEquipoIdAsPromise(),
    ]);
    return [claims?.sub, accountEquipoId === undefined ? selectedId : accountEquipoId] as [number, number];
  }

  /** After a switch, a late answer belongs to the former team account: it must not get between the new one's data. */
  isSelected(accountEquipoId: number): boolean {
    return accountEquipoId === this.storageService.accountEquipoId;
  }
}
