import { Component } from '@angular/core';
import { ActionTableComponent } from './action-table.component';
import { gameSystemColumns } from './game-system-columns';
import { GameSystemTables } from './game-system-tables';

const COLUMNS = gameSystemColumns({ name: 'ACTION', width: 177 }, 3);
/** Narrow enough for the first three to fit on a small phone. */
const PHONE_COLUMNS = gameSystemColumns({ name: 'ACTION', width: 120 }, 3, 100);

/** Which tactical actions each team played, and what became of them. */
@Component({
  selector: 'app-game-system-stats',
  imports: [ActionTableComponent],
  templateUrl: './game-system-tables.html',
  styleUrl: './game-system-tables.scss',
})
export class GameSystemStatsComponent extends GameSystemTables {
  protected readonly wideColumns = COLUMNS;
  protected readonly phoneColumns = PHONE_COLUMNS;
}
