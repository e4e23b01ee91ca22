/*
 * Shows each side's actions grouped by player. The base class sorts the rows and tracks the column
 * switches; this class adds the columns and the function that names a row's group.
 */
import { Component, inject } from '@angular/core';
import { Logger } from '../../core/logger';
import type { GameSystemStatsViewRow } from '../../stats-library';
import { ActionTableComponent } from './action-table.component';
import { gameSystemColumns } from './game-system-columns';
import { GameSystemTables } from './game-system-tables';

/**
 * With 2 leading columns, a phone starts with the action and the times played; the other nine are
 * marked as extra.
 */
const COLUMNS = gameSystemColumns({ code: 'ACTION', width: 177, frozenLeft: false }, 2);

/** The tactical actions of each team again, under the players who finished them. */
@Component({
  selector: 'app-game-system-player-stats',
  imports: [ActionTableComponent],
  templateUrl: './game-system-tables.html',
  styleUrl: './game-system-tables.scss',
})
export class GameSystemPlayerStatsComponent extends GameSystemTables {
  private readonly logger = inject(Logger);

  protected readonly wideColumns = COLUMNS;
  protected readonly phoneColumns = COLUMNS;
  /**
   * An arrow function, because it is handed on as a plain value and still needs this component as
   * "this".
   */
  protected override readonly groupName = (row: GameSystemStatsViewRow) => this.createGroupName([row]);

  /** Who isn't in the game's rosters has no description. */
  createGroupName(group: readonly GameSystemStatsViewRow[]): string {
    this.logger.debug('GameSystemPlayerStatsComponent.creatGroupName', group);
    // The first row speaks for the whole group, so the group must not be empty.
    return group[0].playerDescription ?? '–';
  }
}
