/*
 * Variant of the double-event popover for lite games: it reuses the template, styles and imports
 * of the full one, and differs in the values and the slot layout it hands to the base directive.
 */
import { Component } from '@angular/core';
import type { GamePlayerModel } from '../../../stats-library';
import { EventPopover } from '../../shared/event-popover';
import { DOUBLE_EVENT_IMPORTS } from './double-event-popover.component';
import { DoubleEventDirective } from './double-event.directive';
import { liteRoster } from './lite-roster';

/** For lite games: the whole roster, about as it stands on the court. */
@Component({
  selector: 'app-lite-double-event-popover',
  imports: [...DOUBLE_EVENT_IMPORTS],
  templateUrl: './double-event-popover.component.html',
  styleUrl: './double-event-popover.component.scss',
  providers: [EventPopover],
})
export class LiteDoubleEventPopoverComponent extends DoubleEventDirective {
  /**
   * Ends the event name: a saved bench suspension goes out as
   * DOUBLE_EVENT_POPUP_SUSPENSION_TO_BENCH_SAVED_LITE.
   */
  protected readonly eventSuffix = '_LITE';
  protected readonly showsTeam = false;

  /**
   * An undefined entry keeps its place in the row, so the columns stay aligned.
   */
  protected arrange(players: GamePlayerModel[]): (GamePlayerModel | undefined)[][] {
    return liteRoster(players);
  }
}
