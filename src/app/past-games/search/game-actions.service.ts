/*
 * Runs the options menu of a listed game and carries out what was chosen there. The menu answers
 * with a result object whose filled field names the action, and `carryOut` hands it to the
 * matching method. That method asks further questions if it needs to and sends its request. Where
 * the list may have changed, it then has `GameFilters` read it again. Failed changes and reads end
 * in a red toast, through helpers that answer false or undefined, so callers just stop. Copying
 * the link and choosing a video run earlier, while the menu is still handling the tap.
 */
import { DestroyRef, inject, Injectable } from '@angular/core';
import type { StoredGameDto, TrackerDto, UpdateGameResultDto } from '../../api/model/game.model';
import type { ScoutingClipDto } from '../../api/model/scouting.model';
import { CoreService } from '../../core/core.service';
import { showIconToast, showToast } from '../../core/feedback/toasts';
import { Logger } from '../../core/logger';
import { openDialog, showDialog } from '../../core/openers';
import type { PickedDateTime } from '../../core/widgets/date-time-popover/date-time-popover.component';
import type { GameListItem } from '../../game-engine/data/game-list';
import { accountsWithMyTeam, type FolderChoice } from '../../my-team/my-team-dialogs';
import { PlayersService } from '../../my-team/players.service';
import { openStoredGameReport } from '../../reports/game/open-game-report';
import { publicGameAddress } from '../../tracking/public-game-address';
import { chooseFile } from '../choose-file';
import { toMyTeamFiles } from '../clip-files';
import type { GameOptionsInputs, GameOptionsResult } from '../game-options/game-options.model';
import { GameFilters } from './game-filters.service';

const FAILURE_DURATION = 10_000;

/** What the user can do with one game of the list. */
@Injectable()
export class GameActions {
  private readonly core = inject(CoreService);
  private readonly filters = inject(GameFilters);
  private readonly logger = inject(Logger);
  /**
   * The list component provides this service, so this is the DestroyRef of that component:
   * `destroyed` turns true once the page is gone.
   */
  private readonly page = inject(DestroyRef);
  private readonly playersService = inject(PlayersService);

  /** Opens at the tapped button. Resolves once the menu is closed. */
  async openGameOptions(event: Event, game: GameListItem): Promise<void> {
    const { gameDataService, popoverCtrl, userService } = this.core;
    const componentProps: GameOptionsInputs = {
      gameIdInput: game.id,
      currentGameFolderIdInput: game.folderId,
      gameFoldersInput: gameDataService.gameFolders$.value,
      gameStatus: game.gameStatus,
      isXpsEnabled: userService.checkForXpsKey() && userService.checkForGrant('create_game', true, false),
      // These two cannot wait for the menu's result. Browsers tie file choosers and clipboard
      // writes to a recent user gesture, and that may have expired once the menu has closed.
      duringTap: ({ copyShareLink, uploadVideo }) => {
        if (copyShareLink) void this.copyShareLink(game);
        if (uploadVideo) this.uploadVideo(game.id);
      },
    };
    const load = async () =>
      (await import('../game-options/game-options-popover.component')).GameOptionsPopoverComponent;
    const result = await openDialog<GameOptionsResult>(popoverCtrl, load, {
      event,
      componentProps: { ...componentProps },
      cssClass: 'game-options-popover',
      alignment: 'end',
    });
    // Not awaited: the promise of this method ends with the menu, so the caller can drop its mark
    // on the row while the action is still running.
    if (result) void this.carryOut(result, game);
  }

  /** The report needs the game's video. */
  async openMatchReport(game: GameListItem): Promise<void> {
    const { navCtrl, popoverCtrl } = this.core;
    // Any other video status leads to the upload popup instead of the report.
    if (game.videoStatus === 'ready') {
      await navCtrl.navigateRoot(`/account/${this.accountEquipoId}/game/${game.id}/match-report`);
      return;
    }
    const load = async () => (await import('../upload-video/upload-video-popup.component')).UploadVideoPopupComponent;
    const uploadingId = await openDialog<number>(popoverCtrl, load, {
      componentProps: { gameIdInput: game.id, videoStatus: game.videoStatus },
      cssClass: 'confirm-popover',
    });
    // A popup closed without an id changed nothing, so the list is left alone.
    if (uploadingId) this.filters.refresh();
  }

  private get accountEquipoId(): number {
    // The assertion is for the compiler alone: an account must be selected before this is read, or
    // the access to `id` throws.
    return this.core.accountEquipoService.selectedAccountEquipo$.value!.id;
  }

  /**
   * The first filled field wins and the rest are ignored. A move is tested by its object, not by
   * the folder in it: `{ gameId: 5, folderId: null }` is truthy and takes game 5 out of its
   * folder.
   */
  private carryOut(result: GameOptionsResult, game: GameListItem): Promise<void> | void {
    if (result.deleteGameId) return this.onDeleteGame(result.deleteGameId);
    if (result.moveGameIdToFolderId) return this.onMoveGameToFolder(result.moveGameIdToFolderId);
    if (result.openPdf) return this.openPdf(game.id);
    if (result.transferToXpsGameId) return this.sendToXps(result.transferToXpsGameId);
    if (result.editDateTo) return this.editDate(result.editDateTo);
    if (result.editTrackers) return this.editTrackers(result.editTrackers);
    if (result.shareEvents) return this.getEventsForBothTeams(game);
  }

  private async onDeleteGame(gameId: number): Promise<void> {
    const { gameDataService, popoverCtrl, trans } = this.core;
    const { ConfirmPopoverComponent } = await import('../../core/confirm-popover/confirm-popover.component');
    const title = trans.instant('Are you sure you want to delete game?');
    await ConfirmPopoverComponent.Open(popoverCtrl, { title }, async ({ data }) => {
      if (!data) return;
      const failure = 'The game could not be deleted, please try it later!';
      // The list is read again only after the back end has agreed. On a failure the toast is shown
      // and the row stays.
      if (await this.succeeds(gameDataService.deleteGame(gameId), failure)) this.filters.load();
    });
  }

  /** A result with only the folder changed: empty lists leave what the back end holds. */
  private async onMoveGameToFolder({ gameId, folderId }: { gameId: number; folderId: number | null }): Promise<void> {
    // The update carries score, status and the ends of the halves along with the folder, so they
    // are read first and sent back unchanged. If the read fails, `readGame` has already told the
    // user and nothing is sent.
    const game = await this.readGame(gameId);
    if (!game) return;
    const { goalsHome, goalsVisitor, gameStatus, firstHalfEnded, secondHalfEnded, gameEnded } = game;
    const moved: UpdateGameResultDto = {
      ...{ goalsHome, goalsVisitor, gameStatus, firstHalfEnded, secondHalfEnded, gameEnded },
      folderId,
      gameDateTime: game.date,
      playerStatsDto: [],
      teamStatsDto: [],
      lineupStatsDto: [],
      playByPlayDto: [],
      playTimeDto: [],
    };
    if (await this.changes(this.core.gameDataService.updateGame(gameId, moved))) this.filters.load();
  }

  private async openPdf(gameId: number): Promise<void> {
    const game = await this.readGame(gameId);
    if (!game || this.page.destroyed) return; // the user has left meanwhile
    // A scheduled game has no statistics to print, so the user gets a message in place of an empty
    // report.
    if (game.gameStatus === 'scheduled')
      return this.tellFailure(this.core.trans.instant('There are no statistics of this game yet.'));
    await openStoredGameReport(this.core, game);
  }

  /** The page reads its list again when an upload ends. */
  private uploadVideo(gameId: number): void {
    // The catch only keeps a rejection from surfacing as unhandled. The page learns of a failed
    // upload from the status of its entry in the upload stream.
    chooseFile((file) => void this.core.gameDataService.videoUpload(gameId, file).catch(() => undefined));
  }

  private async copyShareLink({ id, accessHash }: GameListItem): Promise<void> {
    const { toastCtrl, trans } = this.core;
    try {
      // Nothing is awaited before this call, so it still belongs to the tap. Where the browser
      // offers no clipboard, as on a page without a secure context, the access throws and lands in
      // the catch as well.
      await navigator.clipboard.writeText(publicGameAddress(id, accessHash));
    } catch (error) {
      this.logger.error('GameActions.copyShareLink', error);
      return this.tellFailure(trans.instant('The link could not be copied.'));
    }
    await showToast(toastCtrl, { message: trans.instant('Coppied to clipboard'), color: 'success', duration: 2_000 });
  }

  private async sendToXps(gameId: number): Promise<void> {
    const { gameDataService, toastCtrl, trans } = this.core;
    // A failed request has the form of a refusal.
    const { status, message } = await gameDataService.sendGameToXps(gameId).catch((refusal) => refusal);
    // Answer and rejection are read alike: `{ status: false, message: 'Closed' }` gives the red
    // toast ending in "XPS: Closed", whichever way it came.
    if (status)
      await showIconToast(toastCtrl, 'success', trans.instant('Successfully transferred Game to XPS!'), 5_000);
    else await this.tellFailure(`${trans.instant('Error while transferring Game to XPS:')} ${message}`);
  }

  private async editDate(gameId: number): Promise<void> {
    const { gameDataService, popoverCtrl } = this.core;
    const load = async () =>
      (await import('../../core/widgets/date-time-popover/date-time-popover.component')).DateTimePopoverComponent;
    const picked = await openDialog<PickedDateTime>(popoverCtrl, load, { cssClass: 'global__dateTime-popover' });
    // Closing without a choice gives no value, and the type also allows a string, which has no
    // `toJSDate`. Only a real date goes on.
    if (!picked || typeof picked === 'string') return;
    // The whole folder is read, without team and day, so the game stays in sight even if its new
    // day is not the one filtered for.
    if (await this.changes(gameDataService.changeDateToGame(gameId, picked.toJSDate()))) this.filters.readFolder();
  }

  /** Opens only when both are known, who can track and who is to: else "OK" would wipe the game's trackers. */
  private async editTrackers(gameId: number): Promise<void> {
    const { gameDataService, loadingService, modalCtrl, teamService, trans, userService } = this.core;
    if (!userService.checkForGrant('create_game')) return;
    await loadingService.present(); // until the slower answer: else the list opens wherever the user is by then
    // Both requests run side by side. `getTeamTrackers` answers whether the trackers could be
    // read; the trackers themselves are taken from `trackers$` below.
    const [areTrackersRead, game] = await Promise.all([teamService.getTeamTrackers(), this.readGame(gameId)]);
    await loadingService.dismiss();
    // Checked first because `readGame` has shown its own toast by now. If both requests fail, the
    // user sees one message rather than two.
    if (!game) return;
    if (!areTrackersRead)
      return this.tellFailure(trans.instant('The trackers could not be read, please try it later!'));

    const { ListPickerModalComponent } = await import('../../core/widgets/list-picker/list-picker-modal.component');
    const items = teamService.trackers$.value;
    // What is confirmed replaces the game's whole list, so its present trackers must be ticked
    // beforehand. With trackers 1 and 2 on offer and `[2]` on the game, confirming at once sends
    // `[2]` again.
    const chosen = await ListPickerModalComponent.Open<TrackerDto>(modalCtrl, {
      label: trans.instant('Select Trackers'),
      items,
      chosen: items.filter(({ id }) => game.trackers?.includes(id)),
      multiple: true,
      hasSearch: true,
      hasSelectButtons: true,
      textOf: ({ name, email }) => (name ? `${name} - ${email}` : email),
    });
    // Only a cancelled picker stops here. An empty array is truthy, so unticking everybody is sent
    // as `[]` and clears the trackers.
    if (!chosen) return;
    await this.changes(gameDataService.changeTrackersToGame(gameId, { trackers: chosen.map(({ id }) => id) }));
  }

  private async getEventsForBothTeams(game: GameListItem): Promise<void> {
    const { gameDataService, loadingService, navCtrl, userService } = this.core;
    // Clips go into the folders of My Team, so a user without that grant is led to its page
    // instead.
    if (!userService.checkForGrant('manage_my_team', true, false)) {
      await navCtrl.navigateForward('/my-team');
      return;
    }
    await loadingService.present();
    try {
      const clips: ScoutingClipDto[] = [];
      // The teams are read one after the other, which puts the clips of the home team before those
      // of the visitors.
      for (const tid of [game.homeId, game.visitorId]) {
        const query = { tid, gameList: String(game.id) };
        clips.push(...(await gameDataService.getScoutingClipsForSelection(query, true)));
      }
      // Awaited within the try, so that the loading sign stays until the folders are shown and a
      // dialog that fails to open is logged too.
      await this.addVideosToFolderClick(clips);
    } catch (error) {
      this.logger.error('Error loading clips', error);
    } finally {
      await loadingService.dismiss();
    }
  }

  /** Ends once the folders are in sight. */
  private async addVideosToFolderClick(clips: ScoutingClipDto[]): Promise<void> {
    const { SelectFolderForUploadModalComponent } =
      await import('../../my-team/select-folder/select-folder-for-upload-modal.component');
    const options = {
      component: SelectFolderForUploadModalComponent,
      componentProps: { accounts: accountsWithMyTeam(this.core) },
      cssClass: 'select-folder-popover',
    };
    await showDialog<FolderChoice>(this.core.popoverCtrl, options, ({ data }) => {
      // Closing the dialog without a folder discards the clips.
      if (!data) return;
      const { folder, accountEquipoId } = data;
      const files = toMyTeamFiles(clips, folder.id);
      // The account comes with the chosen folder, as it need not be the one selected on this page.
      void this.playersService.addMultipleFiles(folder.id, { files }, false, accountEquipoId);
    });
  }

  /**
   * Turns a failed read into a toast and undefined. Callers must check for undefined and should
   * not report the failure a second time.
   */
  private async readGame(gameId: number): Promise<StoredGameDto | undefined> {
    try {
      return await this.core.gameDataService.readGame(gameId);
    } catch {
      await this.tellFailure(this.core.trans.instant('The game could not be read, please try it later!'));
      return undefined;
    }
  }

  private changes(change: Promise<unknown>): Promise<boolean> {
    return this.succeeds(change, 'The game could not be changed, please try it later!');
  }

  /**
   * Takes a request that is already under way and never passes its rejection on. False means the
   * user has been told, so callers use the answer only to decide whether to go on.
   */
  private async succeeds(change: Promise<unknown>, failure: string): Promise<boolean> {
    try {
      await change;
      return true;
    } catch {
      await this.tellFailure(this.core.trans.instant(failure));
      return false;
    }
  }

  /**
   * Expects a text that is already translated, whereas `succeeds` takes the untranslated one and
   * looks it up itself.
   */
  private tellFailure(message: string): Promise<void> {
    return showIconToast(this.core.toastCtrl, 'danger', message, FAILURE_DURATION);
  }
}
