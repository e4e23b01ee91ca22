/*
 * Shows the event counters for a chosen team or player, then loads its clips and lists them as
 * rows. A choice enters through onTargetSelection, which reads and shows the counters first, then
 * reads the offense and the defense clips one after the other and joins them in allEvents. The
 * visible list, events, is derived by filterData from allEvents, eventsShown and filter, so
 * filterData has to run after a change to one of these. Ticks are kept apart as ids in
 * selectedEvents and outlast a change of filter. Watching, keeping and sharing ticked clips go
 * through findSelected, which takes only ticked rows that are visible.
 */
import { DatePipe } from '@angular/common';
import { Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { IonIcon } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import {
  createOutline,
  flashOutline,
  funnelOutline,
  gitNetworkOutline,
  listOutline,
  playCircleOutline,
  shareSocialOutline,
  shieldOutline,
} from 'ionicons/icons';
import type { ScoutingClipDto } from '../../api/model/scouting.model';
import type { CompleteSelection, TargetSelection } from '../../core/clip-search.model';
import { CoreService } from '../../core/core.service';
import { showIconToast } from '../../core/feedback/toasts';
import { Logger } from '../../core/logger';
import { openDialog } from '../../core/openers';
import { ListPickerModalComponent } from '../../core/widgets/list-picker/list-picker-modal.component';
import { StatsCellDirective, StatsHeadDirective } from '../../core/widgets/stats-table/stats-cell.directive';
import type { StatsColumn } from '../../core/widgets/stats-table/stats-column.model';
import { StatsTableComponent } from '../../core/widgets/stats-table/stats-table.component';
import { TooltipDirective } from '../../core/widgets/tooltip/tooltip.directive';
import { toMyTeamFile } from '../../my-team/clip-file';
import { accountsWithMyTeam } from '../../my-team/my-team-dialogs';
import { PlayersService } from '../../my-team/players.service';
import { shareFiles } from '../../my-team/share-files';
import { trackChoices } from '../../stats-data/newest-choice';
import {
  everyDefenseEvent,
  everyOffenseEvent,
  everySystemAndPhase,
  generateScoutingFilters,
  noTimeEvent,
  wholeGame,
} from '../clip-filter';
import { openClipWindow } from '../clips/open-clip-window';
import { addToPlaylist } from '../collections/collection-dialogs';
import { toPlaylistVideo } from '../collections/records';
import { ScoutingService } from '../collections/scouting.service';
import { TypePlayerTeamGameSelectorComponent } from '../form/type-player-team-game-selector.component';
import {
  type ClipRowFilter,
  type ClipTableRow,
  eventTableColumns,
  firstEventTableColumns,
  isRowChosen,
  toClipRows,
} from './clip-rows';
import { EventCountersComponent } from '../event-counters.component';
import { readEventCounters, type ScoutingEventCounters } from '../scouting-event-counters';

addIcons({
  createOutline,
  flashOutline,
  funnelOutline,
  gitNetworkOutline,
  listOutline,
  playCircleOutline,
  shareSocialOutline,
  shieldOutline,
});

type View = 'all' | 'offense' | 'defense';

/**
 * Has to stay first in columns: personalizeColumnsClick cuts it off by position before it opens
 * the picker and puts it back in front afterwards, so the user can't remove the boxes.
 */
const BOX_COLUMN: StatsColumn<ClipTableRow> = { prop: 'id', width: 48, frozenLeft: true };

/** Every clip of a team or a player: counted by event, and as a list that can be narrowed, watched, kept and shared. */
@Component({
  selector: 'app-your-search',
  imports: [
    DatePipe,
    EventCountersComponent,
    IonIcon,
    StatsCellDirective,
    StatsHeadDirective,
    StatsTableComponent,
    TooltipDirective,
    TranslatePipe,
    TypePlayerTeamGameSelectorComponent,
  ],
  templateUrl: './your-search.component.html',
  styleUrl: './your-search.component.scss',
})
export class YourSearchComponent {
  protected readonly core = inject(CoreService);
  private readonly logger = inject(Logger);
  private readonly playersService = inject(PlayersService);
  private readonly router = inject(Router);
  private readonly scoutingService = inject(ScoutingService);
  /**
   * Each call begins a new choice and returns a check that tells whether it is still the latest.
   * Replies can arrive out of order, and this check keeps an old one from replacing a newer one.
   */
  private readonly beginChoice = trackChoices();

  protected isLoading = false;
  protected counters?: ScoutingEventCounters;
  /** Whose counters are shown. */
  protected targetSelection?: TargetSelection;

  /** All that were found. */
  protected allEvents?: ClipTableRow[];
  /** Events may be counted all the same. */
  protected hasNoVideo = false;
  /** Those that view and filter let through. */
  protected events: ClipTableRow[] = [];
  protected eventsShown: View = 'all';
  /**
   * No method here resets it when another team is picked, so a narrowed list stays narrowed for
   * the next clips.
   */
  protected readonly filter: ClipRowFilter = {
    systemPhase: everySystemAndPhase(),
    time: wholeGame(),
    offenseEvents: everyOffenseEvent(),
    defenseEvents: everyDefenseEvent(),
    timeEvents: noTimeEvent(),
    gameSystems: [],
  };
  /**
   * Must stand below filter, as fields are set in order. A text is kept rather than the object,
   * because the popover changes the records in place and a reference would change along with them.
   */
  private readonly untouchedFilter = JSON.stringify(this.filter);
  /** Boxes or knobs aren't as they were at first: the list may lack clips. */
  protected isFiltered = false;

  /** Ids of the ticked rows, in the order in which they were ticked. */
  protected selectedEvents: ReadonlySet<number> = new Set();
  protected allEventsSelected = false;
  protected columns = [BOX_COLUMN, ...firstEventTableColumns];

  /**
   * The counters appear as soon as they are read, while the clips still load. A later choice, or a
   * call of forget, outdates this run, and its results are then dropped.
   */
  protected async onTargetSelection(selection: CompleteSelection): Promise<void> {
    const isNewest = this.beginChoice();
    this.isLoading = true;
    const counters = await readEventCounters(this.core.dashboardsService, selection);
    // isLoading is left alone here: it belongs to the newer choice, or forget has already cleared
    // it.
    if (!isNewest()) return;
    this.show(selection, counters);

    await this.core.loadingService.present();
    try {
      const offense = await this.readClips(selection, false);
      // Once the choice is outdated the second read is spared. Its undefined can't be taken for a
      // failure, as the check below returns first.
      const defense = isNewest() ? await this.readClips(selection, true) : undefined;
      await this.core.teamService.lastRead; // else ids would stand for names
      if (!isNewest()) return;
      const players = (this.core.teamService.teams$.value ?? []).flatMap((team) => team.players);
      // A failed read counts as an empty list, so the clips of the other side are still shown.
      // With 3 offense and 2 defense clips there are 5 rows, offense first.
      this.allEvents = [...toClipRows(offense ?? [], true, players), ...toClipRows(defense ?? [], false, players)];
      // A failed read is undefined, and undefined === 0 is false, so a failure isn't passed off as
      // a lack of video.
      this.hasNoVideo = offense?.length === 0 && defense?.length === 0;
      this.eventsShown = 'all';
      this.filterData();
    } finally {
      // Reached by the early return and by a throw too, otherwise the loading overlay would stay.
      await this.core.loadingService.dismiss();
    }
  }

  /** Another team or type was chosen: what is shown belongs to nobody in the form. */
  protected forget(): void {
    // The returned check isn't needed. The call itself outdates a read still under way, which
    // would otherwise bring the former team back.
    this.beginChoice();
    this.show();
  }

  /** A second tap shows all again. */
  protected switchView(view: View): void {
    this.eventsShown = this.eventsShown === view ? 'all' : view;
    this.filterData();
  }

  /** The boxes change the page's own records, so they count however the popover is closed. */
  protected async openExtraFilters(event: Event): Promise<void> {
    const { systemPhase, time, offenseEvents, defenseEvents, timeEvents } = this.filter;
    const load = async () => (await import('../clips/extra-filters-popover.component')).ExtraFiltersPopoverComponent;
    await openDialog(this.core.popoverCtrl, load, {
      event,
      cssClass: 'scouting-videomodal-extrafilters-with-events',
      componentProps: {
        showOffenseDefenseFilter: true,
        systemPhaseSelection: systemPhase,
        timeOfEventsSelection: time,
        selectionOffenseEvents: offenseEvents,
        selectionDefenseEvents: defenseEvents,
        selectionTimeEventsData: timeEvents,
      },
    });
    this.filterData();
  }

  protected async onGameSystemClick(): Promise<void> {
    await this.core.gameDataService.readGameSystems();
    const load = async () =>
      (await import('../clips/game-system-filter-modal.component')).GameSystemFilterModalComponent;
    const chosen = await openDialog<string[]>(this.core.popoverCtrl, load, {
      cssClass: 'game-system-filter-popover',
      componentProps: { gameActionNameSelected: this.filter.gameSystems },
    });
    // An empty list is truthy and passes, which clears the chosen systems. Only a dialog that
    // gives back nothing leaves the filter as it was.
    if (!chosen) return;
    this.filter.gameSystems = chosen;
    this.filterData();
  }

  protected async personalizeColumnsClick(): Promise<void> {
    const chosen = await ListPickerModalComponent.Open(this.core.modalCtrl, {
      label: this.core.trans.instant('Select Columns'),
      items: eventTableColumns,
      chosen: this.columns.slice(1),
      multiple: true,
      hasSearch: true,
      textOf: ({ code }) => code ?? '',
      keyProp: 'prop',
    });
    if (!chosen) return;
    // Columns that stay keep their present order, and new ones follow in the order of the answer.
    // With A, B, C shown and D, C, A chosen, the table gets the box, A, C, D.
    const kept = this.columns.filter((column) => chosen.includes(column));
    this.columns = [BOX_COLUMN, ...kept, ...chosen.filter((column) => !kept.includes(column))];
  }

  protected selectEvent(id: number): void {
    const ids = new Set(this.selectedEvents);
    // delete tells whether the id was there, so an unticked id is added and a ticked one just
    // removed. Ticking it again later puts it at the end of the order.
    if (!ids.delete(id)) ids.add(id);
    this.select(ids);
  }

  protected onSelectEventsClick(): void {
    this.allEventsSelected = !this.allEventsSelected;
    // Takes the visible rows in list order. The new set replaces the old one, so ticks on hidden
    // rows are lost.
    this.select(new Set(this.allEventsSelected ? this.events.map(({ id }) => id) : []));
  }

  /**
   * The clips are handed over in the order of the list, whereas sharing follows the order of the
   * ticks.
   */
  protected onWatchEventsClick(): void {
    const rows = this.findSelected();
    if (rows.length) this.watch(rows);
  }

  protected watch(rows: readonly ClipTableRow[]): void {
    void openClipWindow(this.core, { modalTitle: 'Watch Events', allEvents: rows.map(({ clip }) => clip) });
  }

  protected onAddCreatePlaylistClick(): void {
    const videos = this.findSelected().map(({ clip }) => toPlaylistVideo(clip));
    if (videos.length) void addToPlaylist(this.core, this.scoutingService, videos);
  }

  protected async onShareEventsClick(): Promise<void> {
    const accounts = accountsWithMyTeam(this.core);
    const selectedId = this.core.accountEquipoService.selectedAccountEquipo$.value?.id;
    // Comes before the look at the ticks, so a user whose selected account isn't among these is
    // sent to the other page even with nothing ticked.
    if (!accounts.some(({ id }) => id === selectedId)) return void this.router.navigateByUrl('/my-team');
    const rows = this.findSelected();
    if (!rows.length) return;
    // Ticks on 7, 3, 5 give the places 0, 1, 2, so rows listed as 3, 5, 7 are shared as 7, 3, 5.
    const places = new Map([...this.selectedEvents].map((id, place) => [id, place]));
    // sort works in place, but on the new array that findSelected made, so events keeps its order.
    // Each row has a place, because findSelected returns ticked ids only.
    const inOrderOfTicks = rows.sort((a, b) => places.get(a.id)! - places.get(b.id)!);
    const toFiles = (folderId: number) => inOrderOfTicks.map(({ clip }) => toMyTeamFile(clip, folderId));
    await shareFiles(this.core, this.playersService, { accounts, toFiles });
  }

  /** Ticked rows that view and filter hide are left out. The user is told if that leaves none. */
  private findSelected(): ClipTableRow[] {
    const rows = this.events.filter(({ id }) => this.selectedEvents.has(id));
    if (!rows.length) this.fail('None of the selected clips is in the list.');
    return rows;
  }

  /** The clips follow. */
  private show(selection?: TargetSelection, counters?: ScoutingEventCounters): void {
    this.isLoading = false;
    this.counters = counters;
    this.targetSelection = selection;
    // Stays undefined until clips have been loaded once and is an empty list after that, so the
    // two states can be told apart.
    this.allEvents = this.allEvents && [];
    this.hasNoVideo = false;
    this.filterData();
  }

  /** Nothing after a failure, which the user is told. */
  private async readClips(
    { team, player, games }: CompleteSelection,
    invertTarget: boolean,
  ): Promise<ScoutingClipDto[] | undefined> {
    // The page's own filter isn't sent. Narrowing is done in filterData on the rows already read,
    // without another request.
    const scoutingFilters = generateScoutingFilters();
    const query = { tid: team, pid: player, gameList: games, invertTarget, scoutingFilters };
    try {
      return await this.core.gameDataService.getScoutingClipsForSelection(query);
    } catch (error) {
      this.logger.error('Error loading clips', error);
      this.fail('The clips could not be loaded.');
      // Not an empty list, so that the caller can tell a failure from a choice without clips. As
      // nothing is thrown, the other side is still read.
      return undefined;
    }
  }

  private filterData(): void {
    const { eventsShown, filter } = this;
    // gameSystems is emptied in the copy, so chosen game systems alone don't count as filtered.
    // The spread keeps the order of the keys, on which the comparison of texts depends.
    this.isFiltered = JSON.stringify({ ...filter, gameSystems: [] }) !== this.untouchedFilter;
    // The inner comparison is true for 'offense' and false for 'defense', which is just what
    // offenseEvent holds for the rows of each side.
    this.events = (this.allEvents ?? []).filter(
      (row) => (eventsShown === 'all' || row.offenseEvent === (eventsShown === 'offense')) && isRowChosen(row, filter),
    );
  }

  /** The table draws its rows anew only for a new list. */
  private select(ids: ReadonlySet<number>): void {
    this.selectedEvents = ids;
    this.events = [...this.events];
  }

  /**
   * The message serves as the translation key as well. The toast isn't awaited, so callers go on
   * at once.
   */
  private fail(message: string): void {
    void showIconToast(this.core.toastCtrl, 'danger', this.core.trans.instant(message), 5_000);
  }
}
