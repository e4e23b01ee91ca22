import { inject, Injectable } from '@angular/core';
import { BehaviorSubject, firstValueFrom } from 'rxjs';
import { ExternalAccountEquipoService } from '../api/external-account-equipo.service';
import type { AccountEquipo } from '../api/model/account.model';
import type { CoreService } from '../core/core.service';
import { Logger } from '../core/logger';
import { trackAnswers } from './answer-order';
import { SessionService } from './session.service';
import { StorageService } from './storage.service';
import { grantsByAccountEquipo } from './team-account-claims';

/** The team accounts of the signed-in user, with the grants held in each, and the one that is selected. */
@Injectable({ providedIn: 'root' })
export class AccountEquipoService {
  private readonly externalAccountEquipoService = inject(ExternalAccountEquipoService);
  private readonly sessionService = inject(SessionService);
  private readonly storageService = inject(StorageService);
  private readonly logger = inject(Logger);

  private readonly beginReading = trackAnswers();

  readonly selectedAccountEquipo$ = new BehaviorSubject<AccountEquipo | null>(null);
  /** Null until the list has been read. */
  readonly accountEquipos$ = new BehaviorSubject<AccountEquipo[] | null>(null);
  readonly accountEquiposMap$ = new BehaviorSubject<ReadonlyMap<number, AccountEquipo>>(new Map());

  initCore(_core: CoreService): void {}

  /** Resolves with nothing when the list cannot be read; what is published then stays. */
  async getAccountEquipos(): Promise<AccountEquipo[] | undefined> {
    const isNewest = this.beginReading();
    try {
      const accountEquipos = await this.sessionService.duringSession(() => this.readAccountEquipos());
      if (!isNewest()) return accountEquipos;
      this.accountEquipos$.next(accountEquipos);
      this.accountEquiposMap$.next(new Map(accountEquipos.map((accountEquipo) => [accountEquipo.id, accountEquipo])));
      return accountEquipos;
    } catch (error) {
      this.logger.error('AccountEquipoService.getAccountEquipos() - error reading team accounts!', error);
      return undefined;
    }
  }

  /** Publishes at every call, also when the selection stays the same. */
  async fireAccountEquipoChange(id: number | null = null): Promise<void> {
    this.selectedAccountEquipo$.next((id !== null && this.accountEquiposMap$.value.get(id)) || null);
  }

  /** Forgets the former user's team accounts. */
  reset(): void {
    this.selectedAccountEquipo$.next(null);
    this.accountEquipos$.next(null);
    this.accountEquiposMap$.next(new Map());
  }

  private async readAccountEquipos(): Promise<AccountEquipo[]> {
    const claims = await this.storageService.getAccessTokenAsObject();
    if (!claims) throw new Error('Nobody is signed in');
    const grants = grantsByAccountEquipo(claims);
    const reply: AccountEquipo[] | null = await firstValueFrom(
      this.externalAccountEquipoService.accountEquipoHandlerControllerGetAccountEquipos(claims.sub),
    );
    return (reply ?? []).map((accountEquipo) =>
      Object.assign(accountEquipo, { grants: grants.get(String(accountEquipo.id)) ?? [] }),
    );
  }
}
