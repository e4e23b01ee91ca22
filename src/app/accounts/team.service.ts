import { inject, Injectable } from '@angular/core';
import { BehaviorSubject, firstValueFrom, type Observable, race, timer } from 'rxjs';
import { ExternalAccountEquipoService } from '../api/external-account-equipo.service';
import type { TrackerDto } from '../api/model/game.model';
import type { TeamDto } from '../api/model/team.model';
import type { CoreService } from '../core/core.service';
import { showIconToast } from '../core/feedback/toasts';
import { Logger } from '../core/logger';
import { trackAnswers } from './answer-order';
import { SessionService } from './session.service';
import { StorageService } from './storage.service';
import { fromTeamDto, type Team, type TeamSearchEntry, toTeamDto } from './team.model';

/** Milliseconds that a game waits for news of its teams. */
const REFRESH_PATIENCE = 3_000;

/** What the user wants to change is gone: he is told so, since it wouldn't help to try again later. */
export class GoneError extends Error {}

/** The teams of the selected team account, with their players and staff. */
@Injectable({ providedIn: 'root' })
export class TeamService {
  static readonly HOME_TEAM_KEY = 'VEL_HOME_TEAM';
  static readonly VISITOR_TEAM_KEY = 'VEL_VISITOR_TEAM';

  private readonly externalAccountEquiposService = inject(ExternalAccountEquipoService);
  private readonly sessionService = inject(SessionService);
  private readonly storageService = inject(StorageService);
  private readonly logger = inject(Logger);
  private core!: CoreService;

  /** By `internalTeamId`, in the order of the back end. */
  teamsMap = new Map<number, Team>();
  /** The open team: a copy of the cached one, or an empty record for a team that isn't there. */
  readonly team$ = new BehaviorSubject<Partial<Team> | null>(null);
  readonly teamSearchModel$ = new BehaviorSubject<TeamSearchEntry[]>([]);
  readonly teams$ = new BehaviorSubject<Team[]>([]);
  readonly trackers$ = new BehaviorSubject<TrackerDto[]>([]);

  /** Ends with the latest reading of the teams: until then nobody knows whether the team account has any. */
  lastRead: Promise<void> = Promise.resolve();

  private userId?: number;
  private isInitialised = false;
  private changes = 0;
  private readonly beginReading = trackAnswers();

  initCore(core: CoreService): void {
    this.core = core;
  }

  /** Reads the teams of the selected team account; without an argument for the same user as before. */
  initializeModelFromRemote(userId = this.userId): Promise<void> {
    this.userId = userId;
    const reading = this.readTeams();
    this.lastRead = reading.catch(() => undefined);
    return reading;
  }

  /** Before a line-up plays: other devices change it too. After a while the cached one must do. */
  async refresh(): Promise<void> {
    this.lastRead = this.readTeams(true).catch((error) => this.logger.error('TeamService.refresh', error));
    await firstValueFrom(race(this.lastRead, timer(REFRESH_PATIENCE)));
  }

  /** Takes the teams that were stored for the signed-in user, once a run. */
  async initModelFromStorage(): Promise<void> {
    if (this.isInitialised) return;
    const user = await this.storageService.getUserAsPromise();
    if (!user) {
      this.logger.error('TeamService.initModelFromStorage: Something went horribly wrong, we have no user!');
      return;
    }
    this.userId = user.id;
    const stored = await this.storageService.storage.get<Map<number, Team>>(this.teamsKey);
    if (stored) {
      this.teamsMap = stored;
      this.teams$.next([...stored.values()]);
      this.getAllTeamsForSearch();
    } else {
      this.logger.info('TeamService.initModelFromStorage: no teams stored yet');
      await this.syncTeamMap();
    }
    this.isInitialised = true;
  }

  /** Creates, updates or deletes a team on the back end. Resolves with whether it was saved. */
  upsertTeam(team: Team): Promise<boolean> {
    return this.saveTeam(async () => team);
  }

  /**
   * Saves a stored team as it is by now, with this change. Without news of it nothing is saved: that would take back what
   * other devices have changed.
   */
  changeTeam(internalTeamId: number, change: (team: Team) => Team): Promise<boolean> {
    return this.saveTeam(async () => {
      await this.readTeams(true);
      const team = this.teamsMap.get(internalTeamId);
      if (!team) throw new GoneError('The chosen team is no longer there!');
      return change(team);
    });
  }

  getTeamByTeamId(internalTeamId: number): Team | undefined {
    return this.teamsMap.get(internalTeamId);
  }

  getSelectedTeamById(internalTeamId: number): Team | undefined {
    return this.teamsMap.get(internalTeamId);
  }

  getTeamByExternalId(id: number): Team | undefined {
    return [...this.teamsMap.values()].find((team) => team._id === id);
  }

  findTeamByTeamId(internalTeamId: number): void {
    this.logger.debug('TeamService.findTeamByTeamId', internalTeamId);
    this.team$.next({ ...this.teamsMap.get(internalTeamId) });
  }

  getAllTeamsForSearch(): void {
    this.teamSearchModel$.next(
      [...this.teamsMap.values()].map(({ internalTeamId, shieldUrl, teamname }) => ({
        internalTeamId,
        imageUrl: shieldUrl,
        name: teamname,
      })),
    );
  }

  resetTeamModel(): void {
    this.team$.next(null);
    this.getAllTeamsForSearch();
  }

  /** The broken line-up rules of all given teams; none when they may play. */
  validateTeams(internalTeamIds: number[], gameType: string): string[] {
    return internalTeamIds.flatMap((id) =>
      this.core.teamValidationService.applyRules(this.teamsMap.get(id)!, gameType),
    );
  }

  hasTeams(): boolean {
    return this.teamsMap.size > 0;
  }

  async saveTeamForGame(key: string, internalTeamId: number): Promise<void> {
    await this.storageService.storage.set(key, this.teamsMap.get(internalTeamId));
  }

  /** A scheduled game may have no visitor yet: nothing to store. */
  async saveRandomTeamAsVisitor(): Promise<void> {}

  /** A provisional id, until the back end gives the team its own. */
  getNextInternalId(): number {
    return Math.trunc((Date.now() + Math.random() * 500) % 100_000);
  }

  async syncTeamMap(): Promise<void> {
    await this.storageService.storage.set(this.teamsKey, this.teamsMap);
  }

  /** Ends once the trackers are on `trackers$`, and tells whether they are; when not, the former ones stay. */
  async getTeamTrackers(): Promise<boolean> {
    try {
      const owner = await this.sessionService.requestOwner();
      const trackers = await this.sessionService.duringSession(() =>
        firstValueFrom(this.externalAccountEquiposService.accountEquipoHandlerControllerGetTrackers(...owner)),
      );
      const isWanted = this.sessionService.isSelected(owner[1]);
      if (isWanted) this.trackers$.next(trackers);
      return isWanted;
    } catch (error) {
      this.logger.error('TeamService.getTeamTrackers', error);
      return false;
    }
  }

  async changePlayerTeam(playerId: string, teamId: string): Promise<void> {
    await firstValueFrom(
      this.externalAccountEquiposService.accountEquipoHandlerControllerChangePlayerTeam(
        ...(await this.sessionService.requestOwner()),
        playerId,
        teamId,
      ),
    );
    this.changes++;
  }

  compareByNameIgnoringAccents<T>(a: T, b: T, key: keyof T = 'name' as keyof T): number {
    const [first, second] = [a, b].map((entry) => withoutAccents(String(entry[key])));
    return first === second ? 0 : first > second ? 1 : -1;
  }

  /** Forgets the former user's teams; what is stored for him stays. */
  reset(): void {
    this.teamsMap = new Map();
    this.team$.next(null);
    this.teamSearchModel$.next([]);
    this.teams$.next([]);
    this.trackers$.next([]);
  }

  private get teamsKey(): string {
    return `team-storage-key-${this.userId}`;
  }

  private async readTeams(isSilent = false): Promise<void> {
    const { session } = this.sessionService;
    try {
      const [uid, aid] = await this.sessionService.requestOwner();
      // A slow answer lacks what was changed meanwhile, and the next save would undo that.
      let teams: TeamDto[];
      let changes: number;
      let isNewest: () => boolean;
      do {
        changes = this.changes;
        isNewest = this.beginReading();
        teams = await firstValueFrom(
          this.externalAccountEquiposService.accountEquipoHandlerControllerGetTeams(uid, aid),
        );
      } while (changes !== this.changes);
      this.sessionService.assertSession(session);
      if (!this.sessionService.isSelected(aid) || !isNewest()) return;
      this.teamsMap = new Map(
        teams
          .filter((team) => !team.deleted)
          .map(fromTeamDto)
          .map((team) => [team.internalTeamId!, team]),
      );
      this.teams$.next([...this.teamsMap.values()]);
      await this.syncTeamMap();
      this.getAllTeamsForSearch();
      const openId = this.team$.value?.internalTeamId;
      if (openId) this.findTeamByTeamId(openId);
    } catch (error) {
      if (!isSilent && session === this.sessionService.session) {
        this.notify('danger', 'A technical problem occurred while loading team, please try it later!');
      }
      throw error;
    }
    if (!isSilent) this.notify('success', 'Successfully loaded teams from server!');
  }

  private async saveTeam(prepare: () => Promise<Team>): Promise<boolean> {
    await this.core.loadingService.present();
    try {
      const owner = await this.sessionService.requestOwner();
      const team = await prepare();
      team.accountEquipoId ||= String(owner[1]);
      // The teams of the former team account stay cached when a switch could not load the new ones.
      if (team.accountEquipoId !== String(owner[1])) throw new Error('The team belongs to another team account');
      const saved = fromTeamDto(
        await this.sessionService.duringSession(() => firstValueFrom(this.upsertTeamExternal(team, ...owner))),
      );
      this.changes++;
      await this.applySaved(saved);
      this.notify('success', 'Successfully saved Team:', saved.teamname);
      return true;
    } catch (error) {
      this.logger.error('TeamService.upsertTeam', error);
      const problem = 'A technical problem occurred while saving team, please try it later!';
      this.notify('danger', error instanceof GoneError ? error.message : problem);
      return false;
    } finally {
      await this.core.loadingService.dismiss();
    }
  }

  private upsertTeamExternal(team: Team, uid: number, aid: number): Observable<TeamDto> {
    // A team whose creation failed keeps its provisional id, but the back end doesn't know it yet.
    if (team.internalTeamId && team._id) {
      return this.externalAccountEquiposService.accountEquipoHandlerControllerUpdateTeam(
        uid,
        aid,
        String(team._id),
        toTeamDto(team),
      );
    }
    team.internalTeamId = this.getNextInternalId();
    return this.externalAccountEquiposService.accountEquipoHandlerControllerCreateTeam(uid, aid, toTeamDto(team));
  }

  private async applySaved(team: Team): Promise<void> {
    if (!this.sessionService.isSelected(Number(team.accountEquipoId))) return;
    if (team.deleted) this.teamsMap.delete(team.internalTeamId!);
    else this.teamsMap.set(team.internalTeamId!, team);
    await this.syncTeamMap();
    this.teams$.next([...this.teamsMap.values()]); // lists of events name players by it
    this.getAllTeamsForSearch();
    this.findTeamByTeamId(team.internalTeamId!);
  }

  private notify(color: 'success' | 'danger', text: string, name = ''): void {
    const message = `${this.core.trans.instant(text)} ${name}`.trim();
    void showIconToast(this.core.toastCtrl, color, message, color === 'success' ? 1_000 : 10_000);
  }
}

const PLAIN_VOWELS: Record<string, string> = { á: 'a', é: 'e', í: 'i', ó: 'o', ú: 'u' };

function withoutAccents(text: string): string {
  return text.toLowerCase().replace(/[áéíóú]/g, (vowel) => PLAIN_VOWELS[vowel]);
}
