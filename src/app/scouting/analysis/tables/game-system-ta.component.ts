/*
 * Lists a team's tactical actions with a wide set of outcomes. The searches pass through
 * withAction, shared with the shorter table, so a count opens clips of its row's action. The
 * parent decides through allColumnsShown whether all columns appear, as there is no switch here.
 * The column list stands outside the class and is shared by all instances.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import type { TargetSelection } from '../../../core/clip-search.model';
import type { GameSystemStatsViewRow } from '../../../stats-library';
import { toWholePercent } from '../../../stats-library/figure-text';
import { LOST_BALLS } from '../event-groups';
import { type CountColumn, countColumn, CountTableComponent } from './count-table.component';
import { nameOfAction, withAction } from './game-system-table.component';

type Row = GameSystemStatsViewRow;

const extra = { isExtra: true };
/**
 * The actions played and the two percentages have no search and are shown as plain values. The
 * seven-meter column names no ev and finds its clips by executionPosition instead, while the
 * suspension column gathers three events in one search.
 */
const columns: CountColumn<Row>[] = [
  { prop: 'system', name: 'System', width: 130, text: nameOfAction },
  countColumn('numberOfActionsPlayed', 'Time Played (actions)'),
  countColumn('numberOfGoals', 'Nº Goals', { label: 'Goals', ev: 'GOAL' }),
  countColumn('numberOfSaves', 'Nº Saves', { label: 'Saves', ev: 'SAVE', invert: false }),
  countColumn('numberOfPostOuts', 'Nº Post / Out', { label: 'Post / Outs', ev: 'POST_OUT' }, extra),
  countColumn(
    'numberOfActionsPlayedWith7Meters',
    'Nº 7 Meters',
    { label: 'Actions 7m', scoutingFilters: { executionPosition: ['7_METERS'] } },
    extra,
  ),
  countColumn('numberOfFault', 'Nº Fault', { label: 'Fault Receive', ev: 'FOUL_RECEIVE' }, extra),
  countColumn(
    'numberOfSuspension',
    'Nº Suspension',
    { label: 'Suspenssions', ev: ['2MIN_PROVOKE', '7M_PROVOKE_SUSPENSION', '2_MIN'] },
    extra,
  ),
  countColumn('numberOfLostBall', 'Nº Lost Balls', { label: 'Lost Balls', ev: LOST_BALLS }, extra),
  countColumn('percentageGoals', 'Goals %', undefined, {
    ...extra,
    text: ({ percentageGoals }) => toWholePercent(percentageGoals, ' '),
  }),
  countColumn('percentageNoGoals', 'No Goals %', undefined, {
    ...extra,
    text: ({ percentageNoGoals }) => toWholePercent(percentageNoGoals, ' '),
  }),
];

/** A team's tactical actions and how each of them ended. */
@Component({
  selector: 'app-game-system-ta',
  imports: [CountTableComponent],
  template: `
    <app-count-table
      [areAllColumnsShown]="allColumnsShown"
      [columns]="columns"
      [opensNone]="true"
      [rows]="dataToDisplay"
      [searchOf]="searchOf"
      [targetSelection]="targetSelection"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GameSystemTaComponent {
  @Input({ required: true }) targetSelection?: TargetSelection | null;
  /**
   * With OnPush, a changed row shows up only when the parent passes a new array; adding to the old
   * one goes unnoticed.
   */
  @Input({ required: true }) dataToDisplay: readonly Row[] = [];
  @Input() allColumnsShown = false;

  protected readonly columns = columns;
  protected readonly searchOf = withAction;
}
