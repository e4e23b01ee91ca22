/*
 * Gives the shared game system tables their columns for the view by action; the rest comes from
 * the base class. Both lists are built once, when the module loads, and all instances share them.
 */
import { Component } from '@angular/core';
import { ColumnsSwitchComponent } from '../../../core/widgets/stats-table/columns-switch.component';
import { StatsCellDirective } from '../../../core/widgets/stats-table/stats-cell.directive';
import { StatsTableComponent } from '../../../core/widgets/stats-table/stats-table.component';
import { gameSystemColumns } from './game-system-columns';
import { GameSystemTables } from './game-system-tables';

/**
 * Three columns lead: the action, times played and goals.
 */
const columnsWith = (width: number) => gameSystemColumns({ name: 'ACTION', width }, 3, 120);
/**
 * The lists differ only in the action column, 200 wide here and 120 on a phone.
 */
const COLUMNS = columnsWith(200);
const PHONE_COLUMNS = columnsWith(120);

/** Which tactical actions each team played, and what became of them. */
@Component({
  selector: 'app-game-system-stats',
  imports: [ColumnsSwitchComponent, StatsCellDirective, StatsTableComponent],
  templateUrl: './game-system-tables.html',
  styleUrl: './game-system-tables.scss',
})
export class GameSystemStatsComponent extends GameSystemTables {
  protected readonly wideColumns = COLUMNS;
  protected readonly phoneColumns = PHONE_COLUMNS;
}
