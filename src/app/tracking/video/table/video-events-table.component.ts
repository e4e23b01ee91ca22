/*
 * Keeps a sorted copy of the tracked events for the template and passes the user's wishes about a
 * row on to the parent. A new list enters through the recordedEvents setter, is copied, ordered
 * and published through recordedEvents$. The handlers log a row and emit it, changing nothing
 * themselves; a correction or deletion shows once the parent sets a new list. The remaining
 * methods turn a row into its colour and texts.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, EventEmitter, inject, Input, Output } from '@angular/core';
import { IonIcon } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { caretForwardCircleOutline, createOutline, expandOutline, trashOutline } from 'ionicons/icons';
import { BehaviorSubject } from 'rxjs';
import { Logger } from '../../../core/logger';
import { removeUnderscore } from '../../../stats-views/play-by-play/event-text';
import { formatMinutesSeconds } from '../../../stats-library';
import { colorOf } from '../../shared/team-colors';
import { videoSecondOf } from '../video-records';
import type { VideoPlayByPlayEvent } from '../video-tracker.model';

addIcons({ caretForwardCircleOutline, createOutline, expandOutline, trashOutline });

/**
 * A limit for the template only: recordedEvents$ holds the full list.
 */
const SHOWN_ROWS = 7;

/** The newest events of a game tracked from a video, to be looked at again, corrected and deleted. */
@Component({
  selector: 'app-video-events-table',
  imports: [AsyncPipe, IonIcon, TranslatePipe],
  templateUrl: './video-events-table.component.html',
  styleUrl: './video-events-table.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VideoEventsTableComponent {
  private readonly logger = inject(Logger);

  /** No event can be deleted now. */
  @Input() isDeletionResting = false;
  @Input() homeTeamColor?: string | null;
  @Input() visitorTeamColor?: string | null;

  @Output() readonly navigateEvent$ = new EventEmitter<VideoPlayByPlayEvent>();
  @Output() readonly editEvent$ = new EventEmitter<VideoPlayByPlayEvent>();
  @Output() readonly deleteEvent$ = new EventEmitter<VideoPlayByPlayEvent>();
  @Output() readonly maximizeTableEvent$ = new EventEmitter<VideoPlayByPlayEvent[]>();

  readonly recordedEvents$ = new BehaviorSubject<VideoPlayByPlayEvent[]>([]);
  protected readonly shownRows = SHOWN_ROWS;
  /**
   * A template reaches members of its class only, so the imported function is offered as one.
   */
  protected readonly eventText = removeUnderscore;

  /** Copies, since the page corrects a row before it hands it over. The latest of the video comes first. */
  @Input({ required: true }) set recordedEvents(events: readonly VideoPlayByPlayEvent[] | null | undefined) {
    // Null and undefined give an empty list. The way through JSON copies nested objects too, but
    // would turn a Date into text.
    const copies: VideoPlayByPlayEvent[] = JSON.parse(JSON.stringify(events ?? []));
    // Sorts the copies in place and leaves the parent's array as it was. Events of the same second
    // keep their order: 120, 300, 300 becomes 300, 300, 120 with the first 300 still ahead.
    this.recordedEvents$.next(copies.sort((first, second) => videoSecondOf(second) - videoSecondOf(first)));
  }
  /**
   * Gives back the sorted copies, not the array that was set.
   */
  get recordedEvents(): VideoPlayByPlayEvent[] {
    return this.recordedEvents$.value;
  }

  onEventNavigate(row: VideoPlayByPlayEvent): void {
    this.logger.debug('VideoEventsTableComponent.onEventNavigate: ', row);
    this.navigateEvent$.emit(row);
  }

  onEventEdit(row: VideoPlayByPlayEvent): void {
    this.logger.debug('VideoEventsTableComponent.onEventEdit: ', row);
    this.editEvent$.emit(row);
  }

  onEventDelete(row: VideoPlayByPlayEvent): void {
    this.logger.debug('VideoEventsTableComponent.onEventDelete: ', row);
    // The row is a copy, so the receiver cannot find its record by identity.
    this.deleteEvent$.emit(row);
  }

  onMaximizeTable(): void {
    this.logger.debug('VideoEventsTableComponent.onMaximizeTable: ', this.recordedEvents);
    // Hands over the full list in the order of the table, and the very array held here: changes to
    // it would show in this table as well.
    this.maximizeTableEvent$.emit(this.recordedEvents);
  }

  protected colorOf({ teamMarker }: VideoPlayByPlayEvent): string {
    return colorOf(teamMarker, this.homeTeamColor ?? '', this.visitorTeamColor ?? '');
  }

  /** Not every player has a number. */
  protected playerText({ offensePlayer: player }: VideoPlayByPlayEvent): string {
    // Drops only null and undefined, so a back number of 0 stays. Without a number the text begins
    // with the name, and without a player it is empty.
    return [player?.backNumber, player?.name, player?.position].filter((part) => part != null).join(', ');
  }

  protected gameTime({ eventTime }: VideoPlayByPlayEvent): string {
    const { halftime, minutesSinceHalftime, secondsSinceHalftime } = eventTime;
    // The clock of the half is joined into seconds before it is formatted: 12 minutes and 5
    // seconds are 725, preceded by the half.
    return `${halftime} - ${formatMinutesSeconds(60 * minutesSinceHalftime + secondsSinceHalftime)}`;
  }

  protected videoTime(event: VideoPlayByPlayEvent): string {
    // The position in the video, which runs on through breaks, unlike the game time above.
    return formatMinutesSeconds(videoSecondOf(event));
  }
}
