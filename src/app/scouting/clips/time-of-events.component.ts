/*
 * Shows the limits of a time range as slider knobs in minutes, while the record behind them counts
 * seconds. The setter takes over the caller's record and places the knobs by it; a moved knob
 * writes both limits into that record and then emits it.
 */
import { Component, EventEmitter, Input, Output } from '@angular/core';
import { IonRange } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { END_OF_GAME, type TimeOfEventsSelection, wholeGame } from '../clip-filter';

const MINUTE = 60;

/** Two knobs that limit clips to a part of the game. They change the record of whoever shows them. */
@Component({
  selector: 'app-time-of-events',
  imports: [IonRange, TranslatePipe],
  template: `
    <h3>{{ 'Time of events' | translate }}</h3>
    <ion-range
      dualKnobs
      pin
      snaps
      ticks
      [aria-label]="'Time of events' | translate"
      [max]="end"
      [min]="0"
      [value]="knobs"
      (ionChange)="fireChange($any($event.detail.value))"
    >
      <span slot="start">0 {{ 'min' | translate }}</span>
      <span slot="end">{{ end }} {{ 'min' | translate }}</span>
    </ion-range>
  `,
})
export class TimeOfEventsComponent {
  protected readonly end = END_OF_GAME / MINUTE;
  /**
   * Has to stay below `end`, which it reads while the fields are being set up.
   */
  protected knobs = { lower: 0, upper: this.end };
  private record = wholeGame();

  @Output() readonly selectionChange = new EventEmitter<TimeOfEventsSelection>();

  /**
   * Without a record the component goes on with its own, which covers the whole game.
   */
  @Input() set selection(selection: TimeOfEventsSelection | undefined) {
    if (!selection) return;
    this.record = selection;
    this.knobs = {
      lower: selection.minSecondsSinceStartOfGame / MINUTE,
      upper: selection.maxSecondsSinceStartOfGame / MINUTE,
    };
  }

  /**
   * Turns minutes back into seconds: knobs at 10 and 25 give 600 and 1500.
   */
  protected fireChange({ lower, upper }: { lower: number; upper: number }): void {
    this.record.minSecondsSinceStartOfGame = lower * MINUTE;
    this.record.maxSecondsSinceStartOfGame = upper * MINUTE;
    this.selectionChange.emit(this.record);
  }
}
