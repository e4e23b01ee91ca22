import { Injectable } from '@angular/core';
import { BehaviorSubject } from 'rxjs';
import type { Account, AccountEquipo } from '../api/model/account.model';
import type { CoreService } from '../core/core.service';

/** The organizations read last, and the team accounts of the one read last. */
@Injectable({ providedIn: 'root' })
export class AccountService {
  readonly accounts$ = new BehaviorSubject<Account[] | null>(null);
  readonly lastAccountEquipos$ = new BehaviorSubject<AccountEquipo[] | null>(null);

  initCore(_core: CoreService): void {}

  /** Forgets the former user's organizations. */
  reset(): void {
    this.accounts$.next(null);
    this.lastAccountEquipos$.next(null);
  }
}
