/*
 * Sends requests about organizations and their team accounts in the name of the signed-in user and
 * publishes the lists for pages to follow. Each request goes through send, which takes the user id
 * from the stored access token, logs a failure and throws it again. Of overlapping list reads, a
 * late answer still reaches its caller but may not replace newer published data. initCore has to
 * run before a team account is saved, since the token is renewed through the core.
 */
import { inject, Injectable } from '@angular/core';
import { BehaviorSubject, firstValueFrom, type Observable } from 'rxjs';
import { ExternalAccountService } from '../api/external-account.service';
import type { Account, AccountEquipo } from '../api/model/account.model';
import type { Draft } from '../api/model/draft';
import type { CoreService } from '../core/core.service';
import { Logger } from '../core/logger';
import { trackAnswers } from './answer-order';
import { SessionService } from './session.service';
import { StorageService } from './storage.service';

/** Reads and writes organizations and the team accounts inside them. Pages tell the user about failures. */
@Injectable({ providedIn: 'root' })
export class AccountService {
  private readonly externalAccountService = inject(ExternalAccountService);
  private readonly sessionService = inject(SessionService);
  private readonly storageService = inject(StorageService);
  private readonly logger = inject(Logger);
  private core!: CoreService;
  /**
   * Shared by both methods that read organizations, because both publish to accounts$: a newer
   * read by either one outdates the other's.
   */
  private readonly beginReading = trackAnswers();
  private readsOfAccountEquipos = 0;

  /** The organizations read last; null before the first read. */
  readonly accounts$ = new BehaviorSubject<Account[] | null>(null);
  /** The team accounts read last, deleted ones too. */
  readonly lastAccountEquipos$ = new BehaviorSubject<AccountEquipo[] | null>(null);
  /** The organization whose team accounts were last asked for. */
  listedAccountId?: number;

  initCore(core: CoreService): void {
    this.core = core;
  }

  async getAccounts(): Promise<Account[]> {
    const isNewest = this.beginReading();
    const accounts = await this.send('getAccounts', (uid) =>
      this.externalAccountService.accountHandlerControllerGetAccounts(uid),
    );
    if (isNewest()) this.accounts$.next(accounts);
    return accounts;
  }

  async getAccountsByUserId(userId: number): Promise<Account[]> {
    const isNewest = this.beginReading();
    const accounts = await this.send('getAccountsByUserId', () =>
      this.externalAccountService.accountHandlerControllerGetAccounts(userId),
    );
    if (isNewest()) this.accounts$.next(accounts);
    return accounts;
  }

  /**
   * Only null leads to a request. After unselectSelectedAccounts or selectedAccount the search
   * covers just what these published, so another organization gives null. An id from a URL may be
   * text: "12" finds 12.
   */
  async getAccountById(id: number | string): Promise<Account | null> {
    const accounts = this.accounts$.value ?? (await this.getAccounts());
    return accounts.find((account) => account.id === Number(id)) ?? null;
  }

  /**
   * Empty rather than null, which would make getAccountById read the list again.
   */
  unselectSelectedAccounts(): void {
    this.accounts$.next([]);
  }

  selectedAccount(account: Account): void {
    this.accounts$.next([account]);
  }

  /** Creates an organization that the signed-in user administers. */
  createAccount(createAccountDto: { name: string }): Promise<Account> {
    return this.send('createAccount', (uid) =>
      this.externalAccountService.accountHandlerControllerCreateAccountForUser(uid, createAccountDto),
    );
  }

  /**
   * The user id is not sent, yet send still refuses when nobody is signed in.
   */
  createAccountByAdmin(account: Draft<Account>): Promise<Account> {
    return this.send('createAccountByAdmin', () =>
      this.externalAccountService.accountHandlerControllerCreateAccount(account),
    );
  }

  updateAccount(account: Account): Promise<Account> {
    return this.send('updateAccount', () =>
      this.externalAccountService.accountHandlerControllerUpdateAccount(account.id, account),
    );
  }

  saveAccountName(id: number, name: string): Promise<void> {
    return this.send('saveAccountName', () =>
      this.externalAccountService.accountHandlerControllerUpdateAccountName(id, name),
    );
  }

  /** A slow answer for an organization that the user has left is not published: it would show under the next one. */
  async getAccountEquipos(accountId: number): Promise<AccountEquipo[]> {
    const read = ++this.readsOfAccountEquipos;
    this.listedAccountId = accountId;
    const accountEquipos = await this.send('getAccountEquipos', (uid) =>
      this.externalAccountService.accountHandlerControllerGetAccountEquipos(uid, accountId),
    );
    // If organization 3 is asked for as read 1 and organization 4 as read 2, the late answer for 3
    // compares 1 with 2 and is only returned.
    if (read === this.readsOfAccountEquipos) this.lastAccountEquipos$.next(accountEquipos);
    return accountEquipos;
  }

  async getAccountEquiposByEquiposIds(ids: string): Promise<AccountEquipo[]> {
    try {
      const accountEquipos = await this.send('getAccountEquiposByEquiposIds', () =>
        this.externalAccountService.accountHandlerControllerGetAccountEquiposByIds(ids),
      );
      this.lastAccountEquipos$.next(accountEquipos);
      return accountEquipos;
    } catch (error) {
      // A failure empties the list, so that the former team accounts do not stay on show under the
      // new ids. getAccountEquipos, in contrast, leaves the last list standing.
      this.lastAccountEquipos$.next([]);
      throw error;
    }
  }

  /** Creates or updates a team account. The access token lists team accounts and grants, so it is renewed after. */
  async saveAccountEquipo(accountEquipo: Draft<AccountEquipo>): Promise<AccountEquipo> {
    const { id, account } = accountEquipo;
    // An id means an update by PUT; without one, the team account is created by POST. Both paths
    // need account.id.
    const saved = await this.send('saveAccountEquipo', (uid) =>
      id
        ? this.externalAccountService.accountHandlerControllerPutAccountEquipo(uid, account.id, id, {
            ...accountEquipo,
            id,
          })
        : this.externalAccountService.accountHandlerControllerPostAccountEquipo(uid, account.id, accountEquipo),
    );
    // Not awaited: the team account is saved by now, so a failed renewal is logged and must not
    // make the save look failed.
    this.core.userService
      .refreshToken()
      .catch((error: unknown) => this.logger.error('AccountService.saveAccountEquipo - token not renewed', error));
    return saved;
  }

  /** Forgets the former user's organizations. */
  reset(): void {
    // Null makes the next getAccountById read the list for whoever signs in next.
    this.accounts$.next(null);
    this.lastAccountEquipos$.next(null);
  }

  private async send<T>(operation: string, request: (uid: number) => Observable<T>): Promise<T> {
    try {
      return await this.sessionService.duringSession(async () => {
        const claims = await this.storageService.getAccessTokenAsObject();
        if (!claims) throw new Error('Nobody is signed in');
        // The request is built only once the claims are there, and firstValueFrom turns its first
        // value into the result.
        return firstValueFrom(request(claims.sub));
      });
    } catch (error) {
      this.logger.error(`AccountService.${operation}`, error);
      throw error;
    }
  }
}
