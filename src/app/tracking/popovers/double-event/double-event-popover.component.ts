/*
 * Supplies what complete games add to DoubleEventDirective: the template, the order of the players
 * and the values the base class leaves abstract. Selecting, saving and cancelling are all
 * inherited. The list of template imports is exported so that another component can use the same
 * template parts.
 */
import { Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { GamePlayerModel } from '../../../stats-library';
import { EventPopover } from '../../shared/event-popover';
import { EventPopoverFrameComponent } from '../../shared/event-popover-frame.component';
import { PositionGridComponent } from '../../shared/position-grid.component';
import { TeamBadgeComponent } from '../../team-badge/team-badge.component';
import { byBackNumber } from '../shared/by-back-number';
import { EventGameSystemComponent } from '../shared/event-game-system.component';
import { PlayerChoiceComponent } from '../shared/player-choice.component';
import { DoubleEventDirective } from './double-event.directive';

/** What the template needs, here and in lite games. */
export const DOUBLE_EVENT_IMPORTS = [
  EventGameSystemComponent,
  EventPopoverFrameComponent,
  PlayerChoiceComponent,
  PositionGridComponent,
  TeamBadgeComponent,
  TranslatePipe,
] as const;

/** For complete games: the players on court by their numbers. */
@Component({
  selector: 'app-double-event-popover',
  imports: [...DOUBLE_EVENT_IMPORTS],
  templateUrl: './double-event-popover.component.html',
  styleUrl: './double-event-popover.component.scss',
  providers: [EventPopover],
})
export class DoubleEventPopoverComponent extends DoubleEventDirective {
  /**
   * The base class appends this to the names of its save and cancel events.
   */
  protected readonly eventSuffix = '';
  protected readonly showsTeam = true;

  protected arrange(players: GamePlayerModel[]): GamePlayerModel[][] {
    // One single row. The players are copied first because sort works in place and would otherwise
    // reorder the caller's fieldPlayers.
    return [[...players].sort(byBackNumber)];
  }
}
