/*
 * Turns the place of an event in the video into two editable times, start and end, and saves them
 * as a start second and a duration. The event input fills both times, the form changes them in
 * place, and confirm converts them back, checks them and sends the clip. The dialog is held while
 * saving runs and closes by itself only on success.
 */
import { Component, inject, Input } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { IonButton, IonSpinner } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { CoreService } from '../../core/core.service';
import { showIconToast } from '../../core/feedback/toasts';
import { ownDialog } from '../../core/openers';
import { PhaseDefaultCutDuration } from '../../stats-library/phase-cut-duration';
import type { TeamEventRow } from './team-event-row';

interface VideoTime {
  hour: number | null;
  minute: number | null;
  second: number | null;
}

/**
 * 3725 seconds become hour 1, minute 2, second 5. Hours have no upper limit, and toSeconds
 * reverses the split.
 */
const toTime = (seconds: number): VideoTime => ({
  hour: Math.floor(seconds / 3600),
  minute: Math.floor((seconds % 3600) / 60),
  second: seconds % 60,
});
/** An empty field counts as 0. */
const toSeconds = ({ hour, minute, second }: VideoTime): number =>
  Number(hour) * 3600 + Number(minute) * 60 + Number(second);

/** Lets the user choose where the clip of an event begins and ends. Closes with true once that is saved. */
@Component({
  selector: 'app-video-cut-edit-popover',
  imports: [FormsModule, IonButton, IonSpinner, TranslatePipe],
  templateUrl: './video-cut-edit-popover.component.html',
  styleUrl: './video-cut-edit-popover.component.scss',
})
export class VideoCutEditPopoverComponent {
  private readonly core = inject(CoreService);
  private readonly dialog = ownDialog();

  @Input({ required: true }) gameId!: number;
  @Input({ required: true }) set event(row: TeamEventRow) {
    const { eventDuration, phase } = row.clip;
    this.row = row;
    this.start = toTime(row.second);
    // An event without a duration, or with 0, gets the default of its phase. If the phase has none
    // either, the end equals the start, and confirm refuses that until the user changes it.
    this.end = toTime(row.second + (eventDuration || PhaseDefaultCutDuration[phase] || 0));
  }

  protected readonly units = [
    { key: 'hour', name: 'Hours', max: null },
    { key: 'minute', name: 'Minutes', max: 59 },
    { key: 'second', name: 'Seconds', max: 59 },
  ] as const;
  protected start!: VideoTime;
  protected end!: VideoTime;
  protected hasWrongEnd = false;
  protected isSaving = false;
  private row!: TeamEventRow;

  protected get fields(): readonly { label: string; time: VideoTime }[] {
    return [
      { label: 'Start time', time: this.start },
      { label: 'End time', time: this.end },
    ];
  }

  protected async confirm(isSure: boolean): Promise<void> {
    if (!isSure) return this.dialog.dismiss(false);
    // A start of 0:10:05 and an end of 0:10:20 give 605 and 620, so the duration saved is 15.
    const videoTimestamp = toSeconds(this.start);
    const eventDuration = toSeconds(this.end) - videoTimestamp;
    // An end equal to the start is refused too, since the clip would have no length.
    this.hasWrongEnd = eventDuration <= 0 || videoTimestamp < 0;
    if (this.hasWrongEnd) return;
    this.isSaving = true;
    this.dialog.hold(true); // else a tap beside it would lose the times, or the news that they are saved
    // The new values go into a copy. After a failure the row and the typed times are unchanged,
    // and the user can confirm again.
    const record = { ...this.row.clip, videoTimestamp, eventDuration, removeVideoCut: true };
    try {
      await this.core.gameDataService.updatePlayByPlayToGame(this.gameId, [record]);
      await this.dialog.dismiss(true);
    } catch {
      const { toastCtrl, trans } = this.core;
      const message = trans.instant('The video cut could not be saved, please try it again!');
      void showIconToast(toastCtrl, 'danger', message, 10_000);
    }
    this.isSaving = false;
    this.dialog.hold(false);
  }
}
