/*
 * Reads the clips of both teams, turns them into rows and keeps these for the page, as a whole and
 * per side. Loads can overlap, so each one asks whether it is still the newest before it touches
 * the shared state. Confirming cuts ends with a fresh load.
 */
import { inject, Injectable } from '@angular/core';
import type { StoredGameDto } from '../../api/model/game.model';
import { CoreService } from '../../core/core.service';
import { showIconToast } from '../../core/feedback/toasts';
import { Logger } from '../../core/logger';
import { trackChoices } from '../../stats-data/newest-choice';
import { type TeamEventRow, toTeamEventRows } from './team-event-row';

/** The events of the game on the page. What was read stays until newer ones have arrived. */
@Injectable()
export class MatchReportEvents {
  private readonly core = inject(CoreService);
  private readonly logger = inject(Logger);
  private readonly beginLoad = trackChoices();

  all: readonly TeamEventRow[] = [];
  home: readonly TeamEventRow[] = [];
  visitor: readonly TeamEventRow[] = [];
  isLoading = false;
  isConfirming = false;

  /**
   * True while an event that the video covers has no clip of its own yet.
   */
  get hasPendingCuts(): boolean {
    return this.all.some(({ clip, isInVideo }) => isInVideo && !clip.videoUrl);
  }

  async load({ id, homeId, visitorId, playerStatsDto, videoSeconds }: StoredGameDto): Promise<void> {
    const { gameDataService, teamService } = this.core;
    const isNewest = this.beginLoad();
    this.isLoading = true;
    const read = (tid: number) => gameDataService.getScoutingClipsForSelection({ tid, gameList: String(id) }, true);
    try {
      // The teams are awaited along with the clips because the names below come from them.
      const [home, visitor] = await Promise.all([read(homeId), read(visitorId), teamService.lastRead]);
      if (!isNewest()) return;
      const players = (teamService.teams$.value ?? []).flatMap((team) => team.players);
      // Later entries of a Map win, so a player's name from the teams replaces the one stored with
      // the game's figures.
      const names = new Map<number | undefined, string>([
        ...playerStatsDto.map(({ playerId, playerName }) => [playerId, playerName] as const), // also of a deleted team
        ...players.map((player) => [player.id, player.name] as const),
      ]);
      this.all = toTeamEventRows(home, visitor, (playerId) => names.get(playerId), videoSeconds);
      this.home = this.all.filter(({ isHome }) => isHome);
      this.visitor = this.all.filter(({ isHome }) => !isHome);
    } catch (error) {
      this.logger.error('Error loading clips', error);
      // A failure of an outdated load is logged but not shown, as a newer one is still running or
      // has already finished.
      if (isNewest()) this.fail('The events could not be read, please try it later!');
    } finally {
      // An older load that ends late must not clear the flag while the newest is still reading.
      if (isNewest()) this.isLoading = false;
    }
  }

  /** Has the video cut again where cuts were changed. */
  async confirm(game: StoredGameDto): Promise<void> {
    this.isConfirming = true;
    try {
      await this.core.gameDataService.uploadGameVideoScheduleCut(game.id);
      // load handles its own errors, so the catch below reports only a cut that couldn't be
      // scheduled. The flag stays set until the new rows have been read.
      await this.load(game);
    } catch {
      this.fail('The new cuts could not be confirmed, please try it later!');
    } finally {
      this.isConfirming = false;
    }
  }

  private fail(message: string): void {
    void showIconToast(this.core.toastCtrl, 'danger', this.core.trans.instant(message), 10_000);
  }
}
