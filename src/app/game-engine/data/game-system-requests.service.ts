/*
 * Reads and changes the categories of tactical actions at the back end and publishes them in one
 * stream, and the flag that tells whether they are used in another. The methods for reading and
 * changing choose the call; request() then finds the team account, shows the overlay and publishes
 * the answer if that account is still selected. An answer must also be the newest of its kind, as
 * told by the trackers in beginReading. initCore() has to run before the first request.
 */
import { inject, Injectable } from '@angular/core';
import { BehaviorSubject, firstValueFrom } from 'rxjs';
import { trackAnswers } from '../../accounts/answer-order';
import { SessionService, type TeamAccountRequest } from '../../accounts/session.service';
import { StorageService } from '../../accounts/storage.service';
import { ExternalAccountEquipoService } from '../../api/external-account-equipo.service';
import type { Draft } from '../../api/model/draft';
import type { GameSystemAction, GameSystemCategory, GameSystemEnabledDto } from '../../api/model/game-system.model';
import type { CoreService } from '../../core/core.service';
import { Logger } from '../../core/logger';

/** The tactical actions of the selected team account, and whether it uses them. */
@Injectable({ providedIn: 'root' })
export class GameSystemRequests {
  private readonly api = inject(ExternalAccountEquipoService);
  private readonly sessionService = inject(SessionService);
  private readonly storageService = inject(StorageService);
  private readonly logger = inject(Logger);
  private core!: CoreService;

  /** The categories of tactical actions, of the team account that was read last. */
  readonly gameSystems$ = new BehaviorSubject<GameSystemCategory[]>([]);
  readonly gameSystemEnabled$ = new BehaviorSubject(false);
  /** The team account whose categories and flag these are. */
  private ownerId: number | null = null;
  private readonly beginReading = { list: trackAnswers(), flag: trackAnswers() };

  initCore(core: CoreService): void {
    this.core = core;
  }

  /** Resolves with nothing when the list can't be read; the team account's former one stays. */
  readGameSystems(showOverlay = true): Promise<GameSystemCategory[] | undefined> {
    // The place in the order is taken now, when the reading begins, so an older reading that is
    // answered late is not published over a newer one.
    const request = this.requestGameSystems(
      (uid, aid) => this.api.accountEquipoHandlerControllerGetGameSystem(uid, aid),
      showOverlay,
      this.beginReading.list(),
    );
    return this.logFailure('readGameSystems', request);
  }

  createOrUpdateGameSystemCategory(category: Draft<GameSystemCategory>): void {
    // A category with an id is updated, one without is created. An id of 0 would count as new.
    const { id } = category;
    const request = this.requestGameSystems((uid, aid) =>
      id
        ? this.api.accountEquipoHandlerControllerUpdateGameSystemCategory(uid, aid, id, {
            ...category,
            id,
          })
        : this.api.accountEquipoHandlerControllerCreateGameSystemCategory(uid, aid, category),
    );
    void this.logFailure('createOrUpdateGameSystemCategory', request);
  }

  /**
   * A failure is passed on and not logged here, so the caller has to handle the rejection.
   */
  deleteGameSystemCategory(id: number): Promise<GameSystemCategory[]> {
    return this.requestGameSystems((uid, aid) =>
      this.api.accountEquipoHandlerControllerDeleteGameSystemCategory(uid, aid, id),
    );
  }

  createOrUpdateGameSystems(categoryId: string, action: Draft<GameSystemAction>): Promise<GameSystemCategory[]> {
    const { id } = action;
    return this.requestGameSystems((uid, aid) =>
      id
        ? this.api.accountEquipoHandlerControllerUpdateGameSystem(uid, aid, id, categoryId, {
            ...action,
            id,
          })
        : this.api.accountEquipoHandlerControllerCreateGameSystem(uid, aid, categoryId, action),
    );
  }

  deleteGameSystems(categoryId: string, id: number): Promise<GameSystemCategory[]> {
    return this.requestGameSystems((uid, aid) =>
      this.api.accountEquipoHandlerControllerDeleteGameSystem(uid, aid, categoryId, id),
    );
  }

  deleteAllGameSystem(): void {
    const request = this.requestGameSystems((uid, aid) =>
      this.api.accountEquipoHandlerControllerDeleteAllGameSystem(uid, aid),
    );
    void this.logFailure('deleteAllGameSystem', request);
  }

  createDefaultGameSystems(): void {
    const request = this.requestGameSystems((uid, aid) =>
      this.api.accountEquipoHandlerControllerCreateDefaultGameSystem(uid, aid),
    );
    void this.logFailure('createDefaultGameSystems', request);
  }

  /** Resolves also when the flag can't be read; the team account's former one stays. */
  async getGameSystemEnabledFlag(showOverlay = true): Promise<void> {
    const request = this.requestFlag(
      (uid, aid) => this.api.accountEquipoHandlerControllerGetAccountGameSystemFlag(uid, aid),
      showOverlay,
      this.beginReading.flag(),
    );
    await this.logFailure('getGameSystemEnabledFlag', request);
  }

  /**
   * The stream follows the flag in the answer, not the argument: it doesn't take the new value
   * before the back end has replied, nor when the request fails.
   */
  setGameSystemEnabledFlag(gameSystemEnabled: boolean): void {
    const request = this.requestFlag((uid, aid) =>
      this.api.accountEquipoHandlerControllerUpdateAccountGameSystemFlag(uid, aid, {
        gameSystemEnabled,
      }),
    );
    void this.logFailure('setGameSystemEnabledFlag', request);
  }

  /** Every answer is the whole list. That to a change is newer than all readings which began before it came. */
  private requestGameSystems(
    request: TeamAccountRequest<GameSystemCategory[]>,
    showOverlay = true,
    isNewest = () => this.beginReading.list()(),
  ): Promise<GameSystemCategory[]> {
    // isNewest is called when the answer is there. For a change, the default then begins a reading
    // and tests it in the same moment, so it counts as the newest.
    const publish = (gameSystems: GameSystemCategory[]) => isNewest() && this.gameSystems$.next(gameSystems);
    return this.request(request, publish, showOverlay);
  }

  private requestFlag(
    request: TeamAccountRequest<GameSystemEnabledDto>,
    showOverlay = true,
    isNewest = () => this.beginReading.flag()(),
  ): Promise<unknown> {
    const publish = ({ gameSystemEnabled }: GameSystemEnabledDto) =>
      isNewest() && this.gameSystemEnabled$.next(gameSystemEnabled);
    return this.request(request, publish, showOverlay);
  }

  private async request<Answer>(
    request: TeamAccountRequest<Answer>,
    publish: (answer: Answer) => void,
    showOverlay: boolean,
  ): Promise<Answer> {
    const { loadingService } = this.core;
    if (showOverlay) await loadingService.present();
    try {
      // Inside the try, so that the overlay also goes away when this rejects.
      const [uid, aid] = await this.sessionService.requestOwner();
      // The clean-up runs before the answer is published, on success and on failure. Later it
      // would wipe the new list: after a switch from account 5 to 9, the list of 5 is emptied
      // first, then that of 9 is published.
      const answer = await this.sessionService
        .duringSession(() => firstValueFrom(request(uid, aid)))
        .finally(() => this.forgetFormerTeamAccount());
      // If another team account was selected while the request ran, the answer is not published,
      // but the caller still gets it.
      if (this.sessionService.isSelected(aid)) publish(answer);
      return answer;
    } finally {
      if (showOverlay) await loadingService.dismiss();
    }
  }

  /** Also after a failed read: "Delete All" under the former list would delete actions that nobody has seen. */
  private forgetFormerTeamAccount(): void {
    const { accountEquipoId } = this.storageService;
    // The same team account keeps its list and flag, also after a failure. Since ownerId begins as
    // null, the first request for an account resets both once.
    if (accountEquipoId === this.ownerId) return;
    this.ownerId = accountEquipoId;
    this.gameSystems$.next([]);
    this.gameSystemEnabled$.next(false);
  }

  private async logFailure<Answer>(operation: string, request: Promise<Answer>): Promise<Answer | undefined> {
    try {
      // The await is needed: without it the promise itself would be returned, and its rejection
      // would bypass the catch.
      return await request;
    } catch (error) {
      this.logger.error(`GameDataService.${operation}`, error);
      return undefined;
    }
  }
}
