/*
 * Shows the past games of a season and keeps that list current. Folder, team, day and season are
 * held in `GameFilters`, which also sends the requests; the games come back through the
 * `gameFilter$` stream, not as the answer of a call. The constructor subscribes to the streams and
 * settles the season, then the route parameters start the first load in `ngOnInit`. A finished
 * upload or synced game marks the list as outdated, and it is read again at once or when the page
 * is next entered. Filters and actions are provided here, so each page instance has its own.
 */
import { AsyncPipe } from '@angular/common';
import { Component, inject, type OnInit, ViewEncapsulation } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormsModule } from '@angular/forms';
import { ActivatedRoute } from '@angular/router';
import {
  IonButton,
  IonContent,
  IonIcon,
  IonItem,
  IonLabel,
  IonList,
  IonPopover,
  IonProgressBar,
  type ViewWillEnter,
  type ViewWillLeave,
} from '@ionic/angular';
import { NgSelectComponent } from '@ng-select/ng-select';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { addOutline, pencil, refreshOutline, trashOutline } from 'ionicons/icons';
import { filter, map, pairwise, skip } from 'rxjs';
import type { GameFolderDto } from '../../api/model/game.model';
import { CoreService } from '../../core/core.service';
import { showIconToast } from '../../core/feedback/toasts';
import { HeaderContainerComponent } from '../../core/header/header-container.component';
import { closeDialogsOnLeave, openDialog } from '../../core/openers';
import type { PickedDateTime } from '../../core/widgets/date-time-popover/date-time-popover.component';
import { SeasonsSelectComponent } from '../../core/widgets/seasons-select/seasons-select.component';
import { StackedNavigationComponent } from '../../core/widgets/stacked-pages/stacked-navigation.component';
import { StackedPageComponent } from '../../core/widgets/stacked-pages/stacked-page.component';
import type { GameListItem } from '../../game-engine/data/game-list';
import type { VideoUploadEntry, VideoUploads } from '../../game-engine/data/video-upload.service';
import { GameActions } from './game-actions.service';
import { GameFilters } from './game-filters.service';

addIcons({ addOutline, pencil, refreshOutline, trashOutline });

/** An entry of the folder list. The first one, without a folder, stands for all games. */
interface FolderEntry {
  id: number;
  name: string;
  /**
   * The whole record, in the form that `saveGameFolder` and `deleteFolder` take.
   */
  dto?: GameFolderDto;
}

/** The games of a season, by folder, team and day. */
@Component({
  selector: 'app-search-games',
  imports: [
    AsyncPipe,
    FormsModule,
    HeaderContainerComponent,
    IonButton,
    IonContent,
    IonIcon,
    IonItem,
    IonLabel,
    IonList,
    IonPopover,
    IonProgressBar,
    NgSelectComponent,
    SeasonsSelectComponent,
    StackedNavigationComponent,
    StackedPageComponent,
    TranslatePipe,
  ],
  providers: [GameActions, GameFilters],
  templateUrl: './search-game-table.component.html',
  styleUrl: './search-game-table.component.scss',
  encapsulation: ViewEncapsulation.None, // saves an attribute on each element of hundreds of rows
})
export class SearchGameTableComponent implements OnInit, ViewWillEnter, ViewWillLeave {
  protected readonly core = inject(CoreService);
  protected readonly actions = inject(GameActions);
  protected readonly filters = inject(GameFilters);
  /**
   * `takeUntilDestroyed()` without an argument works only in an injection context, so the pipe is
   * built here although the subscription waits for `ngOnInit`.
   */
  private readonly params$ = inject(ActivatedRoute).paramMap.pipe(takeUntilDestroyed());

  /** Undefined until they have been read, null when they could not be. */
  protected games?: GameListItem[] | null;
  /** Whose options are open. */
  protected openedGame?: GameListItem;
  /** The texts of the rows, looked up once for all of them. */
  protected words: Record<string, string> = {};
  protected uploads: VideoUploads['uploads'] = new Map();

  /**
   * Sorts a copy, because `sort` works in place and would reorder the array that the other users
   * of `teams$` share.
   */
  protected readonly teams$ = this.core.teamService.teams$.pipe(
    map((teams) => [...teams].sort((a, b) => a.teamname.toLowerCase().localeCompare(b.teamname.toLowerCase()))),
  );
  /**
   * Id 0 is also the value of `selectedFolder` that stands for no folder filter. While the folders
   * are null, "All games" is the only entry.
   */
  protected readonly folders$ = this.core.gameDataService.gameFolders$.pipe(
    map((folders): FolderEntry[] => [
      { id: 0, name: 'All games' },
      ...(folders ?? []).map((dto) => ({ id: dto.id, name: dto.gameFolderName, dto })),
    ]),
  );

  /**
   * Set by the first load that passes the grant check. Until then upload news is recorded but
   * starts no read.
   */
  private loadedGames = false;
  /**
   * The done and failed entries of the latest upload map, kept to tell new endings from known
   * ones.
   */
  private finishedUploads: VideoUploadEntry[] = [];
  /**
   * True between leaving and entering: Ionic can keep a page alive beneath the one that was opened
   * on top of it.
   */
  private isCovered = false;
  /**
   * News came in that the list does not show yet. `refresh` takes the mark away.
   */
  private isOutdated = false;

  constructor() {
    const { gameDataService, houseKeepingService, seasonService, trans } = this.core;
    closeDialogsOnLeave(this.core);
    trans
      .stream([
        'Match Report',
        'Options',
        'Video upload',
        'absent',
        'live',
        'processing',
        'ready',
        'saved',
        'scheduled',
      ])
      .pipe(takeUntilDestroyed())
      .subscribe((words) => (this.words = words));
    // Only the filter is set here; no read is started. The season must be known before `load`,
    // which would otherwise show an empty list.
    seasonService.selectedSeason$.pipe(takeUntilDestroyed()).subscribe((season) => {
      const seasons = seasonService.seasons$.value ?? [];
      // The picker takes an only season itself. A phone has no picker.
      const newest = this.core.isMobileDevice || seasons.length === 1 ? seasons.at(-1) : undefined;
      // The user's choice comes first, then the current season, then the last of the list where
      // that is allowed. With seasons 8 and 9 and neither current, a phone takes 9, while a larger
      // screen stays at null until one is picked.
      this.filters.selectedSeason = season ?? seasons.find(({ isCurrent }) => isCurrent) ?? newest ?? null;
    });
    // What was listed before may be scheduled games, or those of another team account.
    gameDataService.gameFilter$.pipe(skip(1), takeUntilDestroyed()).subscribe((games) => (this.games = games));
    gameDataService.videoUpload$.pipe(takeUntilDestroyed()).subscribe(({ uploads }) => this.showUploads(uploads));
    // `pairwise` emits nothing for the first value, so the state found on opening the page is not
    // news. Going from true to false arrives as `[true, false]` and passes the filter below.
    const pending$ = houseKeepingService.hasPendingUploads$.pipe(pairwise(), takeUntilDestroyed());
    // "Sync Data" has ended a game that is listed as live.
    pending$.pipe(filter(([wasPending]) => wasPending)).subscribe(() => this.showNews());
  }

  ngOnInit(): void {
    // Loads on each emission rather than once, so a changed route parameter brings a new list
    // while the component lives on.
    this.params$.subscribe(() => this.load());
  }

  ionViewWillEnter(): void {
    this.isCovered = false;
    // The first entering also comes through here. The mark is still unset then, unless news has
    // arrived, so the initial load is not doubled.
    if (this.isOutdated) this.refresh();
  }

  ionViewWillLeave(): void {
    this.isCovered = true;
  }

  protected refresh(): void {
    // Cleared before the read, so that any refresh, whatever its reason, also settles the pending
    // news.
    this.isOutdated = false;
    this.filters.refresh();
  }

  protected selectFolder(id: number): void {
    this.filters.selectedFolder = id;
    this.refresh();
  }

  protected async openDateTimePopOver(): Promise<void> {
    const load = async () =>
      (await import('../../core/widgets/date-time-popover/date-time-popover.component')).DateTimePopoverComponent;
    const picked = await openDialog<PickedDateTime>(this.core.popoverCtrl, load, {
      componentProps: { clearButton: true, dateTime: this.filters.dateTime },
      cssClass: 'global__dateTime-popover',
    });
    // Three answers are possible: an empty string from the clear button drops the day, a date sets
    // it, and undefined from a mere closing keeps the former one. The list is read in each case.
    if (picked === '') this.filters.dateTime = undefined;
    else if (picked && typeof picked !== 'string') this.filters.dateTime = picked;
    this.refresh();
  }

  /** Renames the given folder; without one, a new one is created. */
  protected async saveGameFolder(folder?: GameFolderDto): Promise<void> {
    const { gameDataService, popoverCtrl } = this.core;
    // Taken before the popup opens, so the folder goes to the season that was shown when the user
    // began.
    const seasonId = this.filters.selectedSeason?.id;
    if (!this.holds('create_game', 'manage_teams') || !seasonId) return;
    const load = async () => (await import('../name-popups/folder-name-popup.component')).FolderNamePopupComponent;
    const answer = await openDialog<{ name: string }>(popoverCtrl, load, {
      componentProps: { currentName: folder?.gameFolderName },
      cssClass: 'confirm-popover',
    });
    if (!answer) return;
    // The changed name goes into a copy; the record in the list keeps its old name until the
    // folders arrive anew.
    await this.saves(
      folder
        ? gameDataService.updateGameFolders({ ...folder, gameFolderName: answer.name }, seasonId)
        : gameDataService.createGameFolders(answer.name, seasonId),
    );
  }

  protected async deleteFolder(folder: GameFolderDto): Promise<void> {
    const { gameDataService, popoverCtrl, trans } = this.core;
    const { ConfirmPopoverComponent } = await import('../../core/confirm-popover/confirm-popover.component');
    const title = `${trans.instant('Are you sure you want to delete folder')} ${folder.gameFolderName}?`;
    await ConfirmPopoverComponent.Open(popoverCtrl, { title }, async ({ data }) => {
      if (!data) return;
      // The list keeps its record: the back end may refuse.
      if (!(await this.saves(gameDataService.updateGameFolders({ ...folder, deleted: true }, folder.seasonId)))) return;
      // A deleted folder must not stay selected, or the following load would ask for its games. Id
      // 0 leads back to all games.
      if (this.filters.selectedFolder === folder.id) this.filters.selectedFolder = 0;
      this.load();
    });
  }

  protected async saveSeason(): Promise<void> {
    const { accountEquipoService, popoverCtrl, seasonService } = this.core;
    const load = async () => (await import('../name-popups/season-name-popup.component')).SeasonNamePopupComponent;
    const seasonName = await openDialog<string>(popoverCtrl, load, { cssClass: 'confirm-popover' });
    // Undefined after a cancelled popup; nothing is created then.
    if (!seasonName) return;
    const accountEquipoId = accountEquipoService.selectedAccountEquipo$.value!.id;
    await this.saves(
      seasonService.createSeason({ id: null, seasonName, accountEquipoId, deleted: false, isCurrent: false }),
    );
  }

  protected async onGameSelected({ id, gameStatus }: GameListItem): Promise<void> {
    const { accountEquipoService, navCtrl } = this.core;
    // A scheduled game has no statistics page to open yet.
    if (gameStatus === 'scheduled') return;
    await navCtrl.navigateForward(`/account/${accountEquipoService.selectedAccountEquipo$.value!.id}/game/${id}/stats`);
  }

  protected async openGameOptions(event: Event, game: GameListItem): Promise<void> {
    // Marks the row while its menu is open. The call below resolves as the menu closes, so the
    // mark goes even if the chosen action takes longer.
    this.openedGame = game;
    await this.actions.openGameOptions(event, game);
    this.openedGame = undefined;
  }

  /**
   * Tells three states apart: null is a failed read, undefined a read still awaited, and a list
   * gives no text, even when it is empty.
   */
  protected get emptyText(): string | undefined {
    if (this.games === null) return 'The games are not here yet. "Refresh" asks for them again.';
    return this.games ? undefined : 'Please wait...';
  }

  /**
   * All the named grants are needed, not just one of them.
   */
  protected holds(...grants: string[]): boolean {
    return grants.every((grant) => this.core.userService.checkForGrant(grant, true, false));
  }

  protected statusText({ gameStatus, result }: GameListItem): string {
    if (gameStatus === 'ended') return result;
    // `started` is shown under the word "live". Other statuses are their own keys: `saved` looks
    // up `words['saved']`.
    return this.words[gameStatus === 'started' ? 'live' : gameStatus!];
  }

  private load(): void {
    if (!this.core.userService.checkForGrant('view_game')) return;
    // An empty list rather than undefined, which would leave "Please wait..." standing for an
    // answer that never comes.
    if (!this.filters.selectedSeason) this.games = []; // nothing is asked for
    this.filters.load();
    this.loadedGames = true;
  }

  /** A game has its video as soon as an upload ends, whoever began it. */
  private showUploads(uploads: VideoUploads['uploads']): void {
    this.uploads = uploads;
    const finished = [...uploads.values()].filter(({ status }) => status === 'done' || status === 'error');
    // Entries are compared by identity. A finished one that is carried over into the next map is
    // the same object and is not reported twice.
    const news = finished.filter((entry) => !this.finishedUploads.includes(entry));
    // Stored before the check below, so that uploads which ended before the first load do not turn
    // up as news after it.
    this.finishedUploads = finished;
    if (!this.loadedGames) return;
    if (news.some(({ status }) => status === 'error')) this.tellFailedUpload();
    if (news.some(({ status }) => status === 'done')) this.showNews();
  }

  private showNews(): void {
    // Marked first in both cases: a visible page clears the mark at once by refreshing, a covered
    // one keeps it for `ionViewWillEnter`.
    this.isOutdated = true;
    if (!this.isCovered) this.refresh();
  }

  /** On a phone the rows have no room for the state of a video. */
  private tellFailedUpload(): void {
    const { isMobileDevice, toastCtrl, trans } = this.core;
    const message = trans.instant('The video could not be uploaded, please try it later!');
    if (isMobileDevice) void showIconToast(toastCtrl, 'danger', message, 10_000);
  }

  /** The lists show what came of it; a failure only goes into the log. */
  private saves(request: Promise<unknown>): Promise<boolean> {
    // Turns a rejection into false, so callers need no try. `deleteFolder` relies on this to leave
    // its filter alone after a refusal.
    return request.then(
      () => true,
      () => false,
    );
  }
}
