/*
 * Shows a short row per player with playing time, goals, saves and lost balls, through the shared
 * count table. Clip searches are narrowed to the row's player by ofPlayer, borrowed from the
 * complete table so that both narrow a selection in the same way.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import type { TargetSelection } from '../../../core/clip-search.model';
import type { PlayerStatsAggregate } from '../../../api/model/statistics.model';
import { formatMinutesSeconds } from '../../../stats-library/time-text';
import { type CountColumn, countColumn, CountTableComponent } from './count-table.component';
import { ofPlayer } from './players-table-complete.component';

type Row = PlayerStatsAggregate;

/**
 * Saves can't spread this pair, as it needs invert true.
 */
const own = { invert: false, targetAssist: false };
const columns: CountColumn<Row>[] = [
  {
    prop: 'playerName',
    name: 'Players',
    width: 96,
    // Two lines of text: the name, then position and number, so "gk" and 12 give "GK 12" below the
    // name. A missing position or number becomes an empty text rather than the word "undefined".
    text: ({ playerName, playerPosition, playerBackNumber }) =>
      `${playerName}\n${playerPosition?.toUpperCase() ?? ''} ${playerBackNumber ?? ''}`,
  },
  countColumn('totalTime', 'Min', undefined, { text: ({ totalTime }) => formatMinutesSeconds(Number(totalTime)) }),
  countColumn('totalGoals', 'Goals', { label: 'Goal', ev: 'GOAL', ...own }),
  countColumn('totalSaves', 'Saves', { label: 'Save (goalkeeper)', ev: 'SAVE', invert: true, targetAssist: false }),
  countColumn('totalLostBall', 'Lost Balls', { label: 'Lost Ball', ev: 'LOST_BALL', ...own }),
];

/** The players of a team, in short. */
@Component({
  selector: 'app-players-table',
  imports: [CountTableComponent],
  template: `
    <app-count-table
      [columns]="columns"
      [rows]="dataToDisplay"
      [targetOf]="ofPlayer"
      [targetSelection]="targetSelection"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PlayersTableComponent {
  @Input({ required: true }) targetSelection?: TargetSelection | null;
  @Input({ required: true }) dataToDisplay: readonly Row[] = [];

  protected readonly columns = columns;
  /**
   * Makes the imported function reachable for the template, which sees only members of the class.
   */
  protected readonly ofPlayer = ofPlayer;
}
