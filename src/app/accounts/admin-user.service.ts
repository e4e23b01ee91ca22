import type { HttpResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { BehaviorSubject, filter, finalize, type Observable } from 'rxjs';
import { AdminService } from '../api/admin.service';
import type { Account } from '../api/model/account.model';
import type { AdminGameDto, SeasonGameDto } from '../api/model/game.model';
import type { User } from '../api/model/registration.model';
import { LoadingService } from '../core/feedback/loading.service';
import { Logger } from '../core/logger';
import { SessionService } from './session.service';

const ALL_GAMES = 15_000;

/** The lists of the super-admin area, one page at a time. Pages are numbered from 0. */
@Injectable({ providedIn: 'root' })
export class AdminUserService {
  private readonly adminService = inject(AdminService);
  private readonly loadingService = inject(LoadingService);
  private readonly sessionService = inject(SessionService);
  private readonly logger = inject(Logger);

  readonly users$ = new BehaviorSubject<User[]>([]);
  readonly accounts$ = new BehaviorSubject<Account[]>([]);
  readonly allGames$ = new BehaviorSubject<AdminGameDto[]>([]);
  /** The games of one user, organization or team account. The games page fills it. */
  readonly games$ = new BehaviorSubject<SeasonGameDto[]>([]);

  /** How many users or organizations there are, whichever were read last. */
  readonly allAccountsCount$ = new BehaviorSubject(0);
  readonly allGamesCount$ = new BehaviorSubject(0);

  readonly usersLastPage$ = new BehaviorSubject(false);
  readonly accountsLastPage$ = new BehaviorSubject(false);
  readonly gamesLastPage$ = new BehaviorSubject(false);

  /** What each list was last asked to show. */
  private readonly asked = new Map<object, Observable<unknown>>();

  fetchUsers(page: number, size: number, filter?: string): Promise<void> {
    return this.read(
      this.users$,
      this.adminService.adminControllerFindUsers(page * size, size, filter, 'response'),
      publishPage(size, this.users$, this.allAccountsCount$, this.usersLastPage$),
    );
  }

  fetchAccounts(page: number, size: number, filter?: string): Promise<void> {
    return this.read(
      this.accounts$,
      this.adminService.adminControllerFindAccounts(page * size, size, filter, 'response'),
      publishPage(size, this.accounts$, this.allAccountsCount$, this.accountsLastPage$),
    );
  }

  fetchGames(page: number, size: number, filter?: string, dateFrom?: string, dateTo?: string): Promise<void> {
    return this.read(
      this.allGames$,
      this.adminService.adminControllerFindGames(page * size, size, filter, dateFrom, dateTo, 'response'),
      publishPage(size, this.allGames$, this.allGamesCount$, this.gamesLastPage$),
    );
  }

  getAllGames(): Promise<void> {
    const request = this.adminService.adminControllerFindGames(0, ALL_GAMES);
    return this.read(this.allGames$, request, (games) => this.allGames$.next(games));
  }

  /**
   * Resolves once the request is sent. A failure leaves the lists as they are, and so does the answer to a search after
   * which the user has begun another one.
   */
  private async read<Reply>(list$: object, request: Observable<Reply>, publish: (reply: Reply) => void): Promise<void> {
    const { session } = this.sessionService;
    this.asked.set(list$, request);
    await this.loadingService.present();
    request
      .pipe(
        filter(() => session === this.sessionService.session && request === this.asked.get(list$)),
        finalize(() => void this.loadingService.dismiss()),
      )
      .subscribe({
        next: publish,
        error: (error: unknown) => this.logger.error('AdminUserService - list not read', error),
      });
  }
}

function publishPage<Row>(
  size: number,
  rows$: BehaviorSubject<Row[]>,
  count$: BehaviorSubject<number>,
  isLastPage$: BehaviorSubject<boolean>,
): (response: HttpResponse<Row[]>) => void {
  return ({ headers, body }) => {
    const rows = body ?? [];
    count$.next(Number(headers.get('Total-Count')));
    rows$.next(rows);
    isLastPage$.next(rows.length < size);
  };
}
