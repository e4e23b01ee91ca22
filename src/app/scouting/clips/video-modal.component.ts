/*
 * Gathers clips from searches or from its opener, filters them and plays one beside the list. Each
 * answer is appended to `found`, `filterData` derives `clips` from that, and `listed` decides what
 * the rows are made of. Ticks are kept by clip id, apart from the filter, so they outlast a change
 * of it. One timer handles the delayed start of a clip, and closing the window stops both that
 * timer and the use of late answers.
 */
import { Component, inject, Input, type OnDestroy } from '@angular/core';
import { Router } from '@angular/router';
import { IonButton, IonIcon } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import {
  addCircleOutline,
  arrowBackOutline,
  checkmarkDoneOutline,
  downloadOutline,
  folderOutline,
  funnelOutline,
  play,
} from 'ionicons/icons';
import { environment } from '../../../environments/environment';
import type { MyTeamFileDto } from '../../api/model/my-team.model';
import type { ScoutingClipDto } from '../../api/model/scouting.model';
import type { TargetSelection } from '../../core/clip-search.model';
import { CoreService } from '../../core/core.service';
import { showIconToast } from '../../core/feedback/toasts';
import { Logger } from '../../core/logger';
import { openDialog, ownDialog } from '../../core/openers';
import { IconButtonComponent } from '../../core/widgets/icon-button/icon-button.component';
import { TooltipDirective } from '../../core/widgets/tooltip/tooltip.directive';
import type { ClipFilters, ScoutingClipQuery } from '../../game-engine/data/clip-requests.service';
import { humanizeValue, toMyTeamFile } from '../../my-team/clip-file';
import { downloadFiles } from '../../my-team/download-files';
import { accountsWithMyTeam } from '../../my-team/my-team-dialogs';
import { PlayersService } from '../../my-team/players.service';
import { shareFiles } from '../../my-team/share-files';
import type { EventType } from '../../stats-library';
import { formatMinutesSeconds } from '../../stats-library/time-text';
import { everySystemAndPhase, isClipChosen, wholeGame } from '../clip-filter';
import { addToPlaylist } from '../collections/collection-dialogs';
import { toPlaylistVideo } from '../collections/records';
import { ScoutingService } from '../collections/scouting.service';
import { type ClipSearchFilter, toClipQueries } from './clip-search';
import { type ClipWindowInputs, openClipWindow } from './open-clip-window';

addIcons({
  addCircleOutline,
  arrowBackOutline,
  checkmarkDoneOutline,
  downloadOutline,
  folderOutline,
  funnelOutline,
  play,
});

/** Milliseconds for which the former player is gone before the next one is built. */
const CHANGE_OF_PLAYER = 100;
/** Milliseconds until the first of the given events is chosen. */
const FIRST_EVENT = 250;
/** How many rows are drawn at first, and how many more whenever the user comes near their end. */
const ROWS = 30;
/**
 * In pixels, as it is compared with the scroll measures of the list.
 */
const NEAR_END = 800;

/** Plays the clips behind a count, beside their list. The ticked ones can be kept, shared and downloaded. */
@Component({
  selector: 'app-video-modal',
  imports: [IconButtonComponent, IonButton, IonIcon, TooltipDirective, TranslatePipe],
  templateUrl: './video-modal.component.html',
  styleUrl: './video-modal.component.scss',
  host: { '[class.is-mobile]': 'core.isMobileDevice' },
})
export class VideoModalComponent implements ClipWindowInputs, OnDestroy {
  protected readonly core = inject(CoreService);
  private readonly dialog = ownDialog();
  private readonly logger = inject(Logger);
  private readonly playersService = inject(PlayersService);
  private readonly router = inject(Router);
  private readonly scoutingService = inject(ScoutingService);

  protected readonly showNumber = !environment.production;
  /**
   * A template reaches only the members of its component, so imported functions are held as
   * fields.
   */
  protected readonly humanizeValue = humanizeValue;
  protected readonly getMatchTime = formatMinutesSeconds;

  /** All that were found or given, and those that the filter lets through. */
  protected found?: ScoutingClipDto[];
  protected clips?: ScoutingClipDto[];
  protected events: ScoutingClipDto[] = [];
  protected selectedClip?: ScoutingClipDto;
  protected rowCount = ROWS;
  /** By id, in the order in which they were ticked. */
  protected readonly selected = new Map<number, ScoutingClipDto>();

  /**
   * The filter popover writes into this record and the next one, and `filterData` reads them
   * afterwards. Both must stay the same objects as long as the window lives.
   */
  private readonly systemPhaseSelection = everySystemAndPhase();
  private readonly timeOfEventsSelection = wholeGame();
  /**
   * The one pending timer, be it for the first event or for a change of player, so clearing it
   * cancels whatever is about to start.
   */
  private nextClip?: ReturnType<typeof setTimeout>;
  private isClosed = false;

  @Input() modalTitle = 'Your Selection';

  /**
   * Starts one search for each query without waiting: two teams and no player give two searches,
   * whose clips are added in the order in which the answers arrive.
   */
  @Input() set filter(filter: ClipSearchFilter | undefined) {
    if (filter) for (const query of toClipQueries(filter)) void this.search(query);
  }

  /**
   * Both fields may share the array, since this class replaces them and does not change them in
   * place.
   */
  @Input() set allClips(clips: ScoutingClipDto[] | undefined) {
    if (clips) this.found = this.clips = clips;
  }

  /**
   * Events stay out of `found`, so the filter does not touch them. The first one starts after
   * about 350 ms: 250 here and another 100 in `selectClip`.
   */
  @Input() set allEvents(events: ScoutingClipDto[] | undefined) {
    if (!events) return;
    this.events = events;
    if (events.length) this.nextClip = setTimeout(() => this.selectClip(events[0]), FIRST_EVENT);
  }

  static OnSearch(
    this: void,
    core: CoreService,
    targetSelection: TargetSelection,
    eventNames: EventType | EventType[] | undefined,
    invertTarget: boolean | undefined,
    targetAssist: boolean | undefined,
    title = 'Your search',
    scoutingFilters?: ClipFilters,
  ): void {
    // Brings one name, a list or nothing into one shape: 'X' becomes ['X'] and undefined becomes
    // []. The empty list turns into undefined below, which stands for every event.
    const names = [eventNames ?? []].flat();
    const filter: ClipSearchFilter = {
      targetSelection,
      invertTarget,
      targetAssist,
      eventNames: names.length ? names : undefined,
      scoutingFilters,
    };
    // Without a team no window is opened. An empty list counts as no team, but an id of 0 counts
    // as one, because `??` replaces only null and undefined.
    const hasTeam = [targetSelection.team ?? []].flat().length > 0;
    if (hasTeam) void openClipWindow(core, { filter, modalTitle: title || undefined });
  }

  /**
   * A request on its way is not cancelled here, so the flag tells `search` to drop its answer.
   * Clearing the timer keeps a clip from being chosen after the window is gone.
   */
  ngOnDestroy(): void {
    this.isClosed = true;
    clearTimeout(this.nextClip);
  }

  /**
   * Falls back to the events when `clips` is missing and also when it is empty. If the filter lets
   * none of 12 found clips through, the list shows the given events, or nothing if there are none.
   */
  protected get listed(): ScoutingClipDto[] {
    return this.clips?.length ? this.clips : this.events;
  }

  /** Starts it from its beginning, also when it was playing already. */
  protected selectClip(clip: ScoutingClipDto): void {
    // A second choice within the pause replaces the first; otherwise both timers would fire, one
    // after the other.
    clearTimeout(this.nextClip);
    // Setting the same clip again would change nothing for the template. Passing through undefined
    // is what makes it start over.
    this.selectedClip = undefined;
    this.nextClip = setTimeout(() => (this.selectedClip = clip), CHANGE_OF_PLAYER);
  }

  /**
   * For a view 800 high in a list of 3000, more rows come as soon as `scrollTop` is above 1400,
   * since 1400 + 800 reaches 3000 - 800.
   */
  protected drawMore({ scrollTop, clientHeight, scrollHeight }: HTMLElement): void {
    if (scrollTop + clientHeight > scrollHeight - NEAR_END) this.rowCount += ROWS;
  }

  /**
   * `delete` tells whether the id was there, so one call both unticks a clip and shows whether it
   * has to be ticked instead.
   */
  protected getSelectedVideos(clip: ScoutingClipDto): void {
    if (!this.selected.delete(clip.id)) this.selected.set(clip.id, clip);
  }

  protected onSelectAllClick(): void {
    const { listed, selected } = this;
    if (selected.size === listed.length) return selected.clear();
    // Earlier ticks keep their place in the order, and the missing clips follow in the order of
    // the list.
    for (const clip of listed) if (!selected.has(clip.id)) selected.set(clip.id, clip);
  }

  /** The boxes change the window's own records, so they count however the popover is closed. */
  protected async openExtraFilters(event: Event): Promise<void> {
    const { systemPhaseSelection, timeOfEventsSelection } = this;
    const load = async () => (await import('./extra-filters-popover.component')).ExtraFiltersPopoverComponent;
    // Resolves when the popover has closed, so the list is filtered once with the final state of
    // the records and not at each tick.
    await openDialog(this.core.popoverCtrl, load, {
      event,
      cssClass: 'scouting-videomodal-extrafilters',
      componentProps: { systemPhaseSelection, timeOfEventsSelection },
    });
    this.filterData();
  }

  protected addPlaylist(): void {
    if (!this.selected.size) return this.fail('Select at least one clip.');
    // A `Map` yields its values in the order of insertion, so the clips are handed over in the
    // order of ticking.
    void addToPlaylist(this.core, this.scoutingService, [...this.selected.values()].map(toPlaylistVideo));
  }

  protected async addVideosToFolderClick(): Promise<void> {
    const accounts = accountsWithMyTeam(this.core);
    if (!accounts.length) {
      // The window is closed before the route changes, so that it does not stay above the new
      // page.
      await this.dialog.dismiss();
      await this.router.navigateByUrl('/my-team');
      return;
    }
    // The order of the argument is kept: here that of ticking, while `downloadVideos` passes the
    // list and so follows the rows.
    const clips = this.selectedAndListed([...this.selected.values()]);
    if (!clips.length) return this.fail('None of the selected clips is in the list.');
    // A function, because the folder is not known here; whoever calls it supplies the id.
    const toFiles = (folderId: number) => clips.map((clip) => toMyTeamFile(clip, folderId));
    await shareFiles(this.core, this.playersService, { accounts, toFiles, startsOver: true });
  }

  protected async downloadVideos(): Promise<void> {
    const files = this.selectedAndListed(this.listed).map((clip): MyTeamFileDto => {
      // Gives for example "A VS B - 2026-01-31".
      const name = `${clip.gameHomeTeam} VS ${clip.gameVisitorTeam} - ${clip.gameDate}`;
      return { id: clip.id, name, folderId: 0, s3Url: clip.videoUrl!, type: 'Video' };
    });
    await downloadFiles(this.core, 'Download Video', files);
  }

  protected back(): void {
    void this.dialog.dismiss();
  }

  /** Those that the filter hides stay ticked, but nothing is done with them. */
  private selectedAndListed(clips: ScoutingClipDto[]): ScoutingClipDto[] {
    const listed = new Set(this.listed.map(({ id }) => id));
    return clips.filter(({ id }) => listed.has(id) && this.selected.has(id));
  }

  /**
   * Handles its own errors, as the setter that starts it does not wait for it and a rejection
   * would go unhandled. If one of several searches fails, the clips of the others stay.
   */
  private async search(query: ScoutingClipQuery): Promise<void> {
    try {
      const clips = await this.core.gameDataService.getScoutingClipsForSelection(query);
      if (this.isClosed) return;
      // `found` is read after the wait, so clips that another search brought meanwhile are kept: 3
      // there and 2 new ones make 5.
      this.found = [...(this.found ?? []), ...clips];
      this.filterData();
      // A later answer does not interrupt the clip that is chosen already. If nothing was found,
      // this stays undefined.
      if (!this.selectedClip) this.selectedClip = this.found[0];
    } catch (error) {
      this.logger.error('Error loading clips', error);
      if (!this.isClosed) this.fail('The clips could not be loaded.');
    }
  }

  /**
   * Starts again with the first 30 rows, as the list may be another one. While nothing has been
   * found or given, `clips` stays undefined.
   */
  private filterData(): void {
    this.rowCount = ROWS;
    this.clips = this.found?.filter((clip) =>
      isClipChosen(clip, this.systemPhaseSelection, this.timeOfEventsSelection),
    );
  }

  /**
   * The English text serves as the key of its translation. The toast stays for five seconds, and
   * nobody waits for it.
   */
  private fail(message: string): void {
    void showIconToast(this.core.toastCtrl, 'danger', this.core.trans.instant(message), 5_000);
  }
}
