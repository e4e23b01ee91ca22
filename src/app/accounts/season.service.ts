/*
 * Publishes a team account's seasons in three subjects: the list, the current season and the one
 * that lists filter by. Requests pass through `asSignedIn`, which takes the user from the stored
 * token and rejects when the session ends before the answer is there. A read replaces the list, a
 * creation appends to it and an update merges into it. Creating and updating use the selected team
 * account, whereas a read is told which one.
 */
import { inject, Injectable } from '@angular/core';
import { BehaviorSubject, firstValueFrom, type Observable } from 'rxjs';
import { ExternalAccountEquipoService } from '../api/external-account-equipo.service';
import type { Season } from '../api/model/account.model';
import type { Draft } from '../api/model/draft';
import type { CoreService } from '../core/core.service';
import { Logger } from '../core/logger';
import { AccountEquipoService } from './account-equipo.service';
import { SessionService } from './session.service';
import { StorageService } from './storage.service';

/** The seasons of the selected team account. */
@Injectable({ providedIn: 'root' })
export class SeasonService {
  private readonly externalAccountEquipoService = inject(ExternalAccountEquipoService);
  private readonly accountEquipoService = inject(AccountEquipoService);
  private readonly sessionService = inject(SessionService);
  private readonly storageService = inject(StorageService);
  private readonly logger = inject(Logger);

  /**
   * Null until the first read and after `reset`; a team account without seasons gives an empty
   * list instead.
   */
  readonly seasons$ = new BehaviorSubject<Season[] | null>(null);
  readonly currentSeason$ = new BehaviorSubject<Season | null>(null);
  /** The season that lists filter by. */
  readonly selectedSeason$ = new BehaviorSubject<Season | null>(null);

  /** Whose seasons are published. */
  private listedAccountEquipoId?: number;

  initCore(_core: CoreService): void {}

  /**
   * Without a token it resolves with an empty list and leaves the published seasons alone. Errors
   * are logged and passed on, among them the one for a session that ended.
   */
  async getSeasons(accountEquipoId: number): Promise<Season[]> {
    try {
      const seasons = await this.asSignedIn((uid) =>
        this.externalAccountEquipoService.accountEquipoHandlerControllerReadSeasons(uid, accountEquipoId),
      );
      if (seasons) this.publishRead(seasons, accountEquipoId);
      return seasons ?? [];
    } catch (error) {
      this.logger.error('SeasonService.getSeasons() - error reading seasons!', error);
      throw error;
    }
  }

  /** Creates a season in the selected team account. */
  async createSeason(season: Draft<Season>): Promise<Season | undefined> {
    const created = await this.asSignedIn((uid) =>
      this.externalAccountEquipoService.accountEquipoHandlerControllerSaveSeason(uid, this.selectedId, season),
    );
    // The team account may have been changed meanwhile.
    const isListed = Number(created?.accountEquipoId) === this.listedAccountEquipoId;
    if (created && isListed) this.seasons$.next([...(this.seasons$.value ?? []), created]);
    return created;
  }

  /**
   * Listed entries are changed in place, so a current or selected season taken from the list shows
   * the new values too. Fields missing from the answer keep theirs.
   */
  async updateSeason(season: Season): Promise<void> {
    const updated = await this.asSignedIn((uid) =>
      this.externalAccountEquipoService.accountEquipoHandlerControllerUpdateSeason(
        uid,
        this.selectedId,
        season.id,
        season,
      ),
    );
    if (!updated) return;
    const seasons = (this.seasons$.value ?? []).map((listed) =>
      Number(listed.id) === Number(updated.id) ? Object.assign(listed, updated) : listed,
    );
    // With several marked seasons the last one wins, as in `publishRead`. With none, the current
    // season stays what it was. The selected season isn't touched.
    seasons.filter((listed) => listed.isCurrent).forEach((listed) => this.currentSeason$.next(listed));
    this.seasons$.next(seasons);
  }

  /** Forgets the former user's seasons. */
  reset(): void {
    this.seasons$.next(null);
    this.currentSeason$.next(null);
    this.selectedSeason$.next(null);
  }

  /**
   * Needs a selected team account: with null, reading `id` throws and the request fails before it
   * is sent.
   */
  private get selectedId(): number {
    return this.accountEquipoService.selectedAccountEquipo$.value!.id;
  }

  private publishRead(seasons: Season[], accountEquipoId: number): void {
    const current = seasons.filter((season) => season.isCurrent).at(-1);
    for (const season$ of [this.selectedSeason$, this.currentSeason$]) {
      // A season of another team account would filter this one's lists down to nothing.
      if (current) season$.next(current);
      else if (season$.value && Number(season$.value.accountEquipoId) !== accountEquipoId) season$.next(null);
    }
    // Subscribers run inside `next`, so the list goes out last, when its owner and both seasons
    // are in place.
    this.listedAccountEquipoId = accountEquipoId;
    this.seasons$.next(seasons);
  }

  /** Sends a request for the signed-in user; without one, it sends nothing. */
  private asSignedIn<T>(request: (uid: number) => Observable<T>): Promise<T | undefined> {
    // The token is read inside the session check as well, so a change of user between that read
    // and the answer is noticed.
    return this.sessionService.duringSession(async () => {
      const claims = await this.storageService.getAccessTokenAsObject();
      return claims ? firstValueFrom(request(claims.sub)) : undefined;
    });
  }
}
