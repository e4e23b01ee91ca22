/*
 * Lets the user pick a day and a time, and gives the result back by dismissing the popover. The
 * input dateTime is also the working value: every pick writes to it, and confirming returns it as
 * it stands. The month on show is kept apart from it, so leafing through the calendar changes no
 * date. Everything picked passes through pick(), which keeps text as text and turns the calendar
 * to the new date.
 */
import { Component, inject, Input, type OnInit } from '@angular/core';
import { IonButton, PopoverController } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { chevronBackOutline, chevronForwardOutline, todayOutline } from 'ionicons/icons';
import { DateTime, Info } from 'luxon';
import { I18nService } from '../../i18n/i18n.service';
import { IconButtonComponent } from '../icon-button/icon-button.component';

const TEXT_FORMAT = 'yyyy-MM-dd HH:mm';

/** Text for a text start value, else a date-time; the empty text asks to remove the date. */
export type PickedDateTime = DateTime | string | null | undefined;

/** A calendar for one day and time. */
@Component({
  imports: [IconButtonComponent, IonButton, TranslatePipe],
  templateUrl: './date-time-popover.component.html',
  styleUrl: './date-time-popover.component.scss',
})
export class DateTimePopoverComponent implements OnInit {
  private readonly popoverCtrl = inject(PopoverController);
  /**
   * Read once: names and month keep this language for as long as the popover is open.
   */
  private readonly locale = inject(I18nService).currLang$.value.code;

  /** Picks a day only, which can also be removed. */
  @Input() clearButton = false;
  @Input() dateTime: PickedDateTime;

  protected month!: DateTime;
  protected readonly today = DateTime.local().startOf('day');
  protected readonly monthNames = Info.months('short', { locale: this.locale });
  protected readonly dayNames = Info.weekdays('short', { locale: this.locale });
  protected readonly hours = twoDigits(24);
  protected readonly minutes = twoDigits(60);

  constructor() {
    addIcons({ chevronBackOutline, chevronForwardOutline, todayOutline });
    // Luxon lists Monday first, so the last name moves to the front. It must agree with the offset
    // in days.
    this.dayNames.unshift(...this.dayNames.splice(-1)); // weeks start on Sunday
  }

  ngOnInit(): void {
    this.showMonth(this.picked ?? this.today);
  }

  confirmDateTime(): void {
    // Returns undefined or null unchanged if nothing was given and nothing picked.
    void this.popoverCtrl.dismiss(this.dateTime);
  }

  protected clear(): void {
    this.dateTime = '';
    this.confirmDateTime();
  }

  /**
   * The working value as a date-time. The empty text and text that can't be read count as nothing
   * picked.
   */
  protected get picked(): DateTime | undefined {
    const { dateTime } = this;
    const value = typeof dateTime === 'string' ? DateTime.fromSQL(dateTime) : dateTime;
    return value?.isValid ? value : undefined;
  }

  protected get years(): number[] {
    // From 20 years ahead down to 100 years back: in 2026 that is 2046 to 1926.
    return Array.from({ length: 121 }, (_, index) => this.today.year + 20 - index);
  }

  protected showMonth(date: DateTime): void {
    this.month = date.startOf('month').setLocale(this.locale);
  }

  /** The weeks of the month, filled up with days of its neighbours. */
  protected get days(): DateTime[] {
    // Luxon counts Monday as 1 and Sunday as 7, so the remainder is the number of cells before the
    // first. April 2026 starts on a Wednesday: 3 cells before it and 30 days make 33, thus 5
    // weeks, from 29 March on.
    const before = this.month.weekday % 7;
    const weeks = Math.ceil((before + this.month.daysInMonth!) / 7);
    return Array.from({ length: weeks * 7 }, (_, index) => this.month.plus({ days: index - before }));
  }

  /** A day takes the time picked before, or the present one. */
  protected pickDay({ year, month, day }: DateTime): void {
    this.pick((this.picked ?? DateTime.local().startOf('minute')).set({ year, month, day }));
  }

  protected pickTime(time: { hour?: number; minute?: number }): void {
    // Without a day there is no date to put the time on, so the tap does nothing.
    if (this.picked) this.pick(this.picked.set(time));
  }

  private pick(date: DateTime): void {
    // The caller gets back the kind it gave. With no start value the result is a date-time.
    this.dateTime = typeof this.dateTime === 'string' ? date.toFormat(TEXT_FORMAT) : date;
    // A day of a neighbouring month can be picked too; the calendar then moves there.
    this.showMonth(date);
  }
}

function twoDigits(count: number): string[] {
  return Array.from({ length: count }, (_, value) => String(value).padStart(2, '0'));
}
