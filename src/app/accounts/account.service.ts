import { inject, Injectable } from '@angular/core';
import { BehaviorSubject, firstValueFrom, type Observable } from 'rxjs';
import { ExternalAccountService } from '../api/external-account.service';
import type { Account, AccountEquipo } from '../api/model/account.model';
import type { CoreService } from '../core/core.service';
import { Logger } from '../core/logger';
import { StorageService } from './storage.service';

/** The organizations read last, and the team accounts of the one read last. */
@Injectable({ providedIn: 'root' })
export class AccountService {
  private readonly externalAccountService = inject(ExternalAccountService);
  private readonly storageService = inject(StorageService);
  private readonly logger = inject(Logger);

  readonly accounts$ = new BehaviorSubject<Account[] | null>(null);
  readonly lastAccountEquipos$ = new BehaviorSubject<AccountEquipo[] | null>(null);

  initCore(_core: CoreService): void {}

  /** Forgets the former user's organizations. */
  reset(): void {
    this.accounts$.next(null);
    this.lastAccountEquipos$.next(null);
  }

  /** Reads the organizations of the signed-in user. */
  async getAccounts(): Promise<Account[]> {
    const accounts = await this.request('getAccounts() - error reading organizations!', (uid) =>
      this.externalAccountService.accountHandlerControllerGetAccounts(uid),
    );
    this.accounts$.next(accounts);
    return accounts;
  }

  /** Reads the user's team accounts of an organization. */
  async getAccountEquipos(id: number): Promise<AccountEquipo[]> {
    const accountEquipos = await this.request('getAccountEquipos() - error reading team accounts!', (uid) =>
      this.externalAccountService.accountHandlerControllerGetAccountEquipos(uid, id),
    );
    this.lastAccountEquipos$.next(accountEquipos);
    return accountEquipos;
  }

  /** The organization belongs to the signed-in user. */
  createAccount(account: { name: string }): Promise<Account> {
    return this.request('createAccount() - error creating organization!', (uid) =>
      this.externalAccountService.accountHandlerControllerCreateAccountForUser(uid, account),
    );
  }

  saveAccountName(id: number, name: string): Promise<void> {
    return this.request('saveAccountName() - error saving account name!', () =>
      this.externalAccountService.accountHandlerControllerUpdateAccountName(id, name),
    );
  }

  private async request<Reply>(failure: string, send: (uid: number) => Observable<Reply>): Promise<Reply> {
    try {
      const claims = await this.storageService.getAccessTokenAsObject();
      if (!claims) throw new Error('Nobody is signed in');
      return await firstValueFrom(send(claims.sub));
    } catch (error) {
      this.logger.error(`AccountService.${failure}`, error);
      throw error;
    }
  }
}
