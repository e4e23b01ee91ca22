/*
 * Wraps the start form, adds a tracker list and a date button to it, and reports each choice
 * through an output of its own. Date and trackers are emitted as soon as they are picked, and the
 * game selection is passed through from the inner form without them. A parent therefore has to
 * keep the latest date and trackers until the selection arrives.
 */
import { AsyncPipe } from '@angular/common';
import { Component, EventEmitter, inject, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DateTime } from 'luxon';
import type { TrackerDto } from '../../api/model/game.model';
import { CoreService } from '../../core/core.service';
import { openDialog } from '../../core/openers';
import {
  DateTimePopoverComponent,
  type PickedDateTime,
} from '../../core/widgets/date-time-popover/date-time-popover.component';
import { ListPickerComponent } from '../../core/widgets/list-picker/list-picker.component';
import { type GameSelection, StartGameFormComponent } from '../start/start-game-form.component';

/** The start form with a date and the users who are to track the game. */
@Component({
  selector: 'app-schedule-game-form',
  imports: [AsyncPipe, ListPickerComponent, StartGameFormComponent, TranslatePipe],
  template: `
    <app-start-game-form
      class="card"
      [isScheduleGame]="true"
      [teamsModel]="(teams$ | async) ?? []"
      (gameSelected$)="gameSelected$.emit($event)"
    >
      <div class="when-and-who">
        @let offered = (trackers$ | async) ?? [];
        <app-list-picker
          name="trackers"
          keyProp="id"
          [chosen]="trackers"
          [chosenText]="trackers.length + ' ' + ('Trackers' | translate)"
          [disabled]="!offered.length"
          [hasSearch]="true"
          [hasSelectButtons]="true"
          [items]="offered"
          [multiple]="true"
          [placeholder]="'Select Trackers' | translate"
          [textOf]="nameOf"
          (confirmed)="onTrackersConfirmed($event)"
        />
        <button type="button" class="field-box" aria-haspopup="dialog" (click)="openDateTimePopOver()">
          <span>{{ dateTime ? dateTime.toLocaleString(dateFormat) : ('SELECT DATE' | translate) }}</span>
        </button>
      </div>
    </app-start-game-form>
  `,
  styles: `
    .when-and-who {
      display: grid;
      grid-template-columns: 3fr minmax(210px, 1fr);
      gap: var(--vel-space-2);
    }

    @media (width < 600px) {
      .when-and-who {
        grid-template-columns: minmax(0, 1fr);
      }
    }
  `,
})
export class ScheduleGameFormComponent {
  private readonly core = inject(CoreService);

  @Output() readonly gameSelected$ = new EventEmitter<GameSelection>();
  /**
   * Fires for a real pick only, so a parent that has heard nothing has no date yet.
   */
  @Output() readonly dateSelected$ = new EventEmitter<DateTime>();
  @Output() readonly trackerSelected$ = new EventEmitter<TrackerDto[]>();

  protected readonly teams$ = this.core.teamService.teamSearchModel$;
  protected readonly trackers$ = this.core.teamService.trackers$;
  protected readonly dateFormat = DateTime.DATETIME_MED;
  /**
   * Replaced as a whole on confirmation. The picker gets it back as its current choice, and the
   * label shows its length, such as '2 Trackers'.
   */
  protected trackers: TrackerDto[] = [];
  protected dateTime?: DateTime;

  constructor() {
    // Nobody waits for this call: until `trackers$` has a value the picker gets an empty array and
    // stays disabled.
    void this.core.teamService.getTeamTrackers();
  }

  async openDateTimePopOver(): Promise<void> {
    const picked = await openDialog<PickedDateTime>(this.core.popoverCtrl, async () => DateTimePopoverComponent, {
      cssClass: 'global__dateTime-popover',
    });
    // Anything but a Luxon DateTime, such as undefined from a dialog closed without a pick, leaves
    // the earlier date in place and emits nothing.
    if (!DateTime.isDateTime(picked)) return;
    this.dateTime = picked;
    this.dateSelected$.emit(picked);
  }

  /**
   * An arrow function in a field, because the picker receives it as a value through `textOf`. The
   * name 'Ana' gives 'Ana - ' followed by the email; an empty or absent name gives the email
   * alone.
   */
  protected readonly nameOf = ({ name, email }: TrackerDto): string => (name ? `${name} - ${email}` : email);

  protected onTrackersConfirmed(trackers: TrackerDto[]): void {
    this.trackers = trackers;
    this.trackerSelected$.emit(trackers);
  }
}
