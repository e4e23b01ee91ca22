/*
 * Shows one row per player with counts, percentages and a score, all drawn by the shared count
 * table. Counts carry a clip search, while percentages and the score pass undefined in its place.
 * For a row's clips, ofPlayer copies the selection and sets the row's player in it, leaving the
 * original untouched. The shorter players table imports the same function, so a change to it
 * reaches both tables.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import type { TargetSelection } from '../../../core/clip-search.model';
import { formatFigure } from '../../../stats-library/figure-text';
import type { CompletePlayerRow } from '../mappers/player-rows';
import { LOST_BALLS } from '../event-groups';
import { type CountColumn, countColumn, CountTableComponent } from './count-table.component';

type Row = CompletePlayerRow;

const extra = { isExtra: true };
/**
 * The row already holds the percentage: a value of 25 becomes "25 %", with no calculation or
 * rounding here.
 */
const shareColumn = (prop: 'avgLostBall' | 'avgEfficiency' | 'avgShotEfficiency', name: string) =>
  countColumn<Row>(prop, name, undefined, { ...extra, text: (row) => `${row[prop]} %` });
/**
 * Goals and Goals Received search for the same event, GOAL, and Failed Shots and Saves both search
 * for SAVE. Only invert tells the two of a pair apart, so dropping it would make both open the
 * same search.
 */
const columns: CountColumn<Row>[] = [
  {
    prop: 'playerName',
    name: 'Players',
    width: 116,
    // A missing number leaves the name and the dash. Because of ??, a back number 0 is still
    // shown, which || would swallow.
    text: ({ playerName, playerBackNumber }) => `${playerName} - ${playerBackNumber ?? ''}`,
  },
  countColumn('possessionEvents', 'Possession Events', { label: 'All player events' }),
  countColumn('totalGoals', 'Goals', { label: 'Goals', ev: 'GOAL' }),
  countColumn('totalAssists', 'Assists', { label: 'Assists', ev: 'GOAL', targetAssist: true }),
  countColumn('totalFailedShots', 'Failed Shots', { label: 'Failed Shots', ev: 'SAVE' }, extra),
  countColumn('totalReceivedGoals', 'Goals Received', { label: 'Goals Received', ev: 'GOAL', invert: true }, extra),
  countColumn('totalSaves', 'Saves', { label: 'Saves', ev: 'SAVE', invert: true }, extra),
  countColumn('totalPostOut', 'Post Outs', { label: 'Post / Outs', ev: 'POST_OUT' }, extra),
  countColumn('totalLostBalls', 'Lost Balls', { label: 'Lost Balls', ev: LOST_BALLS, invert: false }, extra),
  shareColumn('avgLostBall', 'Lost Balls %'),
  shareColumn('avgEfficiency', 'Eff %'),
  shareColumn('avgShotEfficiency', 'Shoot Efficiency'),
  countColumn('totalPlayerScore', 'Player Score', undefined, {
    ...extra,
    text: ({ totalPlayerScore }) => formatFigure(Number(totalPlayerScore)),
  }),
];

/** What each player of a team did, with the clips behind it. */
@Component({
  selector: 'app-players-table-complete',
  imports: [CountTableComponent],
  template: `
    <app-count-table
      [areAllColumnsShown]="allColumnsShown"
      [columns]="columns"
      [opensNone]="true"
      [rows]="dataToDisplay"
      [targetOf]="ofPlayer"
      [targetSelection]="targetSelection"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PlayersTableCompleteComponent {
  @Input({ required: true }) targetSelection?: TargetSelection | null;
  @Input({ required: true }) dataToDisplay: readonly Row[] = [];
  /**
   * Handed to the count table, which also gets the isExtra mark on the columns from Failed Shots
   * onwards.
   */
  @Input() allColumnsShown = false;

  protected readonly columns = columns;
  protected readonly ofPlayer = ofPlayer;
}

/** Clips of the row's player alone. */
export const ofPlayer = (target: TargetSelection | null | undefined, { playerId }: { playerId: number }) =>
  target && { ...target, player: playerId };
