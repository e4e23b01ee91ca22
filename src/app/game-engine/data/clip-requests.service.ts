/*
 * Searches clips of recorded events and sends games to XPS, on behalf of the team account that
 * `TeamAccountRequests` supplies. The public methods hand `send` a callback that receives the user
 * and account ids and returns the API call. A selection is flattened into one positional argument
 * list shared by the team and the player search, while a list of ids is split over several
 * requests whose answers are joined again. `send` logs a failure and turns it into a refused
 * transfer. `initCore` has to run before any of this.
 */
import { inject, Injectable } from '@angular/core';
import { forkJoin, map, type Observable } from 'rxjs';
import { SessionService, type TeamAccountRequest } from '../../accounts/session.service';
import { ExternalStatsService } from '../../api/external-stats.service';
import { ExternalXpsService } from '../../api/external-xps.service';
import type { XpsTransferDto } from '../../api/model/game.model';
import type { ScoutingClipDto } from '../../api/model/scouting.model';
import type { CoreService } from '../../core/core.service';
import { Logger } from '../../core/logger';
import type { DefenseSystem, EventType, GoalCell, OffenseSystem, Phase, ShootingPosition } from '../../stats-library';
import { inParts } from '../../stats-library/in-parts';
import { TeamAccountRequests } from './team-account-requests';

/** The address of a request tells them, and servers refuse long ones. */
const EVENTS_PER_REQUEST = 500;

/** Restricts a clip search further. An absent field or an empty list restricts nothing. */
export interface ClipFilters {
  disableTeamFilter?: boolean;
  requireDefensePlayer?: boolean;
  offenseSystem?: OffenseSystem[];
  phase?: Phase[];
  executionPosition?: (ShootingPosition | '')[];
  shotLocation?: (GoalCell | '')[];
  gameSystemAction?: string;
  minSecondsSinceStartOfGame?: number;
  maxSecondsSinceStartOfGame?: number;
}

/** Asks for the clips of a team, or of one player when there is a `pid`. */
export interface ScoutingClipQuery {
  /**
   * Has to be set when `pid` is absent, null or 0, because the search then goes by team.
   */
  tid?: number;
  pid?: number | null;
  /** Game ids, joined by ",". */
  gameList: string;
  invertTarget?: boolean;
  targetAssist?: boolean;
  eventNames?: EventType[];
  defenseSystem?: DefenseSystem[];
  scoutingFilters?: ClipFilters;
}

/** Clips of recorded events, and the transfer of games to the XPS video analysis. */
@Injectable({ providedIn: 'root' })
export class ClipRequests {
  private readonly statsApi = inject(ExternalStatsService);
  private readonly xpsApi = inject(ExternalXpsService);
  private readonly sessionService = inject(SessionService);
  private readonly logger = inject(Logger);
  private requests!: TeamAccountRequests;

  /**
   * The request helper is created here, so a request made earlier would find none.
   */
  initCore(core: CoreService): void {
    this.requests = new TeamAccountRequests(core, this.sessionService);
  }

  sendGameToXps(gameId: number): Promise<XpsTransferDto> {
    return this.send('sendGameToXps', (uid, aid) =>
      this.xpsApi.xpsHandlerControllerSendGameDataToXpsWithGetResponse(uid, aid, gameId),
    );
  }

  getScoutingClipsForSelection(query: ScoutingClipQuery, returnEventsWithoutVideo = false): Promise<ScoutingClipDto[]> {
    return this.send('getScoutingClipsForSelection', (uid, aid) =>
      this.searchClips(uid, aid, query, returnEventsWithoutVideo),
    );
  }

  /**
   * Takes the ids as one text joined by commas. 1200 ids lead to three requests, of 500, 500 and
   * 200 ids.
   */
  getScoutingClipsByIds({ pbpIds }: { pbpIds: string }, returnEventsWithoutVideo = false): Promise<ScoutingClipDto[]> {
    return this.send('getScoutingClipsByIds', (uid, aid) => {
      const read = (ids: string[]) =>
        this.statsApi.statsHandlerControllerGetPlayByPlayForScoutingByIds(
          uid,
          aid,
          ids.join(),
          returnEventsWithoutVideo,
        );
      // `forkJoin` waits for all parts and keeps their answers in the order of the requests,
      // whichever arrives first, so the clips follow the order of the parts. If one part fails,
      // the whole search fails.
      return forkJoin(inParts(pbpIds.split(','), EVENTS_PER_REQUEST).map(read)).pipe(map((clips) => clips.flat()));
    });
  }

  private searchClips(
    uid: number,
    aid: number,
    {
      tid,
      pid,
      gameList,
      invertTarget,
      targetAssist,
      eventNames,
      defenseSystem,
      scoutingFilters = {},
    }: ScoutingClipQuery,
    returnEventsWithoutVideo: boolean,
  ): Observable<ScoutingClipDto[]> {
    // The order is that of the parameters both API methods take after the id of the team or
    // player, and `as const` makes it a tuple, so the compiler can check the spread. Undefined
    // leaves a restriction out. The seconds are passed on unchanged, since 0 is a real limit,
    // whereas an empty `gameSystemAction` becomes undefined.
    const search = [
      gameList,
      returnEventsWithoutVideo,
      invertTarget,
      scoutingFilters.disableTeamFilter,
      scoutingFilters.requireDefensePlayer,
      targetAssist,
      joined(eventNames),
      joined(defenseSystem),
      joined(scoutingFilters.offenseSystem),
      joined(scoutingFilters.phase),
      joined(scoutingFilters.executionPosition),
      joined(scoutingFilters.shotLocation),
      scoutingFilters.gameSystemAction || undefined,
      scoutingFilters.minSecondsSinceStartOfGame,
      scoutingFilters.maxSecondsSinceStartOfGame,
    ] as const;
    // A player takes precedence: with both `tid` and `pid` set, `tid` isn't sent.
    return pid
      ? this.statsApi.statsHandlerControllerGetPlayByPlayForScoutingByPlayer(uid, aid, pid, ...search)
      : this.statsApi.statsHandlerControllerGetPlayByPlayForScoutingByTeam(uid, aid, tid as number, ...search);
  }

  /** Callers show the reason of a failure: it comes in the form of a refused transfer. */
  private async send<Answer>(operation: string, request: TeamAccountRequest<Answer>): Promise<Answer> {
    this.logger.debug(`GameDataService.${operation}`);
    try {
      // Without `await` a rejected request would leave this method past the `catch`, neither
      // logged nor converted.
      return await this.requests.send(request);
    } catch (error) {
      this.logger.error(`GameDataService.${operation}`, error);
      // The HTTP client's errors aren't instances of Error.
      const message = (error as Partial<Error>)?.message ?? String(error);
      // A plain object, not an Error, so callers find the text in `message` but no stack; the
      // original error goes to the log.
      const reason: XpsTransferDto = { status: false, message };
      return Promise.reject(reason);
    }
  }
}

function joined(values?: readonly string[]): string | undefined {
  // An empty list has length 0 and gives undefined, not an empty text. `['GOAL', 'SAVE']` gives
  // "GOAL,SAVE".
  return values?.length ? values.join(',') : undefined;
}
