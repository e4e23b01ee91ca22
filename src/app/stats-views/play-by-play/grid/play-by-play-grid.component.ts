/*
 * Shows recorded events in a paged table and carries out corrections and deletions. The `rows`
 * signal is the grid's own list, filled from the input and rewritten after a change. An edit takes
 * one of two paths: with `modalTable` it goes to the video tracker, whose list is then read back,
 * and otherwise `onPBPUpdate` saves it to the stored game and brings the statistics up to date.
 * Deleting goes through the tracker.
 */
import { Component, inject, Input, signal } from '@angular/core';
import { IonIcon } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { createOutline, trashOutline } from 'ionicons/icons';
import { CoreService } from '../../../core/core.service';
import { showIconToast } from '../../../core/feedback/toasts';
import { Logger } from '../../../core/logger';
import { ColumnsSwitchComponent } from '../../../core/widgets/stats-table/columns-switch.component';
import { StatsCellDirective } from '../../../core/widgets/stats-table/stats-cell.directive';
import type { StatsColumn } from '../../../core/widgets/stats-table/stats-column.model';
import { StatsTableComponent } from '../../../core/widgets/stats-table/stats-table.component';
import type { PlayByPlayRecord, PlayerRef } from '../../../stats-library';
import { TapRest } from '../../../core/tap-rest';
import { breakable } from '../../../stats-library/figure-text';
import type { VideoPlayByPlayEvent } from '../../../tracking/video/video-tracker.model';
import { editPlayByPlay } from '../edit/edit-play-by-play';
import { gridColumns } from './grid-columns';

addIcons({ createOutline, trashOutline });

const NOT_SAVED = 'The event could not be saved. Please try it again.';
const NOT_COUNTED = 'The event is saved, but the statistics could not be updated. Please save it again.';

/** The recorded events of a game, eight a page. A correction goes to whoever owns the records. */
@Component({
  selector: 'app-play-by-play-grid',
  imports: [ColumnsSwitchComponent, IonIcon, StatsCellDirective, StatsTableComponent, TranslatePipe],
  templateUrl: './play-by-play-grid.component.html',
  styleUrl: './play-by-play-grid.component.scss',
})
export class PlayByPlayGridComponent {
  protected readonly core = inject(CoreService);
  private readonly logger = inject(Logger);

  /** Every row can be corrected. */
  @Input() editable = false;
  /** The stored game whose records these are. */
  @Input() gameId?: number;
  /** The records belong to the video tracker, and can be deleted too. */
  @Input() modalTable = false;
  @Input() players?: readonly PlayerRef[] | null;

  protected readonly deletionRest = new TapRest();
  protected readonly rows = signal<PlayByPlayRecord[]>([]);
  protected allTableColsShown = false;

  /**
   * Copies the array, so later changes to `rows` do not reach the owner's list. Null gives an
   * empty table.
   */
  @Input() set playByPlayRecords(records: readonly PlayByPlayRecord[] | null) {
    this.logger.debug('PlayByPlayGridComponent.playByPlayRecords: ', records);
    this.rows.set([...(records ?? [])]);
  }

  /**
   * `editable` is asked first: without it `modalTable` adds no actions column.
   */
  protected get columns(): readonly StatsColumn<PlayByPlayRecord>[] {
    if (!this.editable) return gridColumns.plain;
    return this.modalTable ? gridColumns.deletable : gridColumns.editable;
  }

  protected readonly breakable = breakable;

  protected onExpandTableColumnsClick(): void {
    this.allTableColsShown = !this.allTableColsShown;
  }

  protected async onPBPSelectChange(record: PlayByPlayRecord): Promise<void> {
    this.logger.debug('PlayByPlayGridComponent.onPBPSelectChange: ', record);
    // Offense and defense, the lists of players on court, are passed as fields that the form may
    // show but not change.
    const edited = await editPlayByPlay(this.core.modalCtrl, record, ['offense', 'defense']);
    // Null means that the form was closed without saving, so neither path is taken.
    if (!edited) return;
    if (!this.modalTable) {
      await this.onPBPUpdate(edited);
      return;
    }
    this.core.videoTrackerService.updatePlayByPlayEvent(edited as VideoPlayByPlayEvent);
    this.showTrackedEvents();
  }

  /** The next row comes up in the place of the deleted one. */
  protected onPBPDeleteClick(record: PlayByPlayRecord): Promise<void> {
    return this.deletionRest.during(async () => {
      // Awaited so that the tracker has dropped the event before its list is read back.
      await this.core.videoTrackerService.deletePlayByPlayEvent({ ...record, tempOrderId: -1 });
      this.showTrackedEvents();
    });
  }

  /** Saves a corrected event of a stored game. The statistics of an ended one follow. */
  async onPBPUpdate(record: PlayByPlayRecord): Promise<true> {
    const { gameDataService, houseKeepingService, loadingService, toastCtrl, trans } = this.core;
    // Says how far the save got. It changes once the event is stored, so that the toast can tell a
    // lost correction from one whose statistics are behind.
    let failure = NOT_SAVED;
    await loadingService.present();
    try {
      // Saving needs both ids. Without them the rows and the recalculation are skipped too, since
      // both build on a stored event.
      if (this.gameId && record.id) {
        await gameDataService.updatePlayPlayByPlayToGame(this.gameId, [record]);
        failure = NOT_COUNTED;
        // Comes right after the save and before the steps that may still fail, so the table agrees
        // with the stored event even when the statistics do not.
        this.rows.update((rows) => rows.map((row) => (row.id === record.id ? record : row)));
        // Reads the game back after the save, so the recalculation starts from data that includes
        // the correction. It must precede the post below.
        houseKeepingService.recalculateStats(await gameDataService.readGame(this.gameId));
      }
      if (gameDataService.game$.value?.gameStatus === 'ended') await gameDataService.updateGameStatistics();
    } catch (error) {
      this.logger.error('PlayByPlayGridComponent.onPBPUpdate', error);
      // Not awaited: the `finally` block can close the loading indicator at once instead of
      // waiting for the toast.
      void showIconToast(toastCtrl, 'danger', trans.instant(failure), 10_000);
    } finally {
      await loadingService.dismiss();
    }
    return true;
  }

  /** As the tracker holds them now, each in the place that it had. */
  private showTrackedEvents(): void {
    // The order on screen, taken before the rows are replaced; afterwards it could not be
    // recovered.
    const keys = (this.rows() as VideoPlayByPlayEvent[]).map(({ key }) => key);
    const placeOf = ({ key }: VideoPlayByPlayEvent) => keys.indexOf(key);
    const events = this.core.videoTrackerService.videoPlayByPlayEvents$.value;
    // Sorts a copy, which leaves the tracker's own array in its order. With keys 16, 15, 14 on
    // screen and 14, 15 left in the tracker, the places are 2 and 1, so 15 comes before 14. A key
    // that was not on screen gets place -1 and goes to the top.
    this.rows.set([...events].sort((first, second) => placeOf(first) - placeOf(second)));
  }
}
