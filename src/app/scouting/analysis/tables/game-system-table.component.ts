/*
 * Lists a team's tactical actions with a short, fixed set of counts, and supplies the helpers that
 * the wider table shares: nameOfAction for the first column and withAction for the searches. Each
 * count here has a search, so even the number of actions played leads to clips.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import type { EventPropMapEntry, TargetSelection } from '../../../core/clip-search.model';
import type { GameSystemStatsViewRow } from '../../../stats-library';
import { LOST_BALLS } from '../event-groups';
import { type CountColumn, countColumn, CountTableComponent } from './count-table.component';

type Row = GameSystemStatsViewRow;

/**
 * nameOfAction is used here above its declaration, which works because function declarations are
 * hoisted. As a const arrow it would throw when the module loads.
 */
const columns: CountColumn<Row>[] = [
  { prop: 'actionDisplayName', name: 'Game System', width: 120, text: nameOfAction },
  countColumn('numberOfActionsPlayed', 'Played', { label: 'All events' }),
  countColumn('numberOfGoals', 'Goals', { label: 'Goals', ev: 'GOAL' }),
  countColumn('numberOfSaves', 'Saves', { label: 'Saves', ev: 'SAVE' }),
  countColumn('numberOfLostBall', 'LB', { label: 'Lost Balls', ev: LOST_BALLS }),
  countColumn('numberOfActionsPlayedWith7Meters', '7M', {
    label: 'Actions 7M',
    scoutingFilters: { executionPosition: ['7_METERS'] },
  }),
];

export function nameOfAction({ categoryName, actionDisplayName }: Row): string {
  return `${categoryName} - ${actionDisplayName}`;
}

/** Only clips of the row's own action. */
export const withAction = ({ actionName }: Row, search: EventPropMapEntry): EventPropMapEntry => ({
  ...search,
  scoutingFilters: { ...search.scoutingFilters, gameSystemAction: actionName },
});

/** A team's tactical actions, in short. */
@Component({
  selector: 'app-game-system-table',
  imports: [CountTableComponent],
  template: `
    <app-count-table
      [columns]="columns"
      [rows]="dataToDisplay"
      [searchOf]="searchOf"
      [targetSelection]="targetSelection"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GameSystemTableComponent {
  @Input({ required: true }) targetSelection?: TargetSelection | null;
  @Input({ required: true }) dataToDisplay: readonly Row[] = [];

  protected readonly columns = columns;
  /**
   * withAction adds to the filters of a search and doesn't replace them: 7M keeps
   * executionPosition ['7_METERS'] and gains gameSystemAction. Goals has no filters, so it gets
   * the action alone.
   */
  protected readonly searchOf = withAction;
}
