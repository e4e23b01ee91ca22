import { Component } from '@angular/core';
import type { GamePlayerModel } from '../../../stats-library';
import { EventPopover } from '../../shared/event-popover';
import { byBackNumber } from '../shared/by-back-number';
import { DOUBLE_EVENT_IMPORTS, DoubleEventDirective } from './double-event.directive';

/** For complete games: the players on court by their numbers. */
@Component({
  selector: 'app-double-event-popover',
  imports: [...DOUBLE_EVENT_IMPORTS],
  templateUrl: './double-event-popover.component.html',
  styleUrl: './double-event-popover.component.scss',
  providers: [EventPopover],
})
export class DoubleEventPopoverComponent extends DoubleEventDirective {
  protected readonly eventSuffix = '';
  protected readonly showsTeam = true;

  protected arrange(players: GamePlayerModel[]): GamePlayerModel[][] {
    return [[...players].sort(byBackNumber)];
  }
}
