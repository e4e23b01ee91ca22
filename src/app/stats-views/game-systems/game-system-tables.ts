/*
 * Holds what both views of tactical actions share: the sorted rows of the two sides and, for each
 * side, whether all columns are shown. Subclasses supply the column sets and, if wanted, a
 * grouping function. The templates read the columns and sides from getters, so a change of input
 * or switch shows at the next change detection.
 */
import { Directive, inject, Input } from '@angular/core';
import { CoreService } from '../../core/core.service';
import type { StatsColumn } from '../../core/widgets/stats-table/stats-column.model';
import { type GameSystemStatsViewRow, sortGameSystemStatsView } from '../../stats-library';

interface Side {
  teamName: string;
  rows: readonly GameSystemStatsViewRow[];
  areAllColumnsShown: boolean;
  toggleColumns: () => void;
}

/** What the tables of the teams and those of the players have in common: a table for each side of the game. */
@Directive()
export abstract class GameSystemTables {
  private readonly core = inject(CoreService);

  @Input() homeTeamName = '';
  @Input() visitorTeamName = '';
  /**
   * Sorts once when the input is set, not at every read of the sides. The getter therefore returns
   * the sorted rows, not the list as it was given.
   */
  @Input() set homeGameSystemStatsView(rows: readonly GameSystemStatsViewRow[]) {
    this.homeRows = sortGameSystemStatsView(rows);
  }
  get homeGameSystemStatsView(): readonly GameSystemStatsViewRow[] {
    return this.homeRows;
  }
  @Input() set visitorGameSystemStatsView(rows: readonly GameSystemStatsViewRow[]) {
    this.visitorRows = sortGameSystemStatsView(rows);
  }
  get visitorGameSystemStatsView(): readonly GameSystemStatsViewRow[] {
    return this.visitorRows;
  }

  /**
   * Home and visitor tables expand independently of each other.
   */
  tablesAllColsShown = false;
  tableVisitorAllColsShown = false;

  /**
   * Subclasses assign these after this class has been constructed, so don't read them in a
   * constructor or field initializer here.
   */
  protected abstract readonly wideColumns: readonly StatsColumn<GameSystemStatsViewRow>[];
  protected abstract readonly phoneColumns: readonly StatsColumn<GameSystemStatsViewRow>[];
  /** Gathers the rows, where the view wants that. */
  protected readonly groupName?: (row: GameSystemStatsViewRow) => string;

  private homeRows: readonly GameSystemStatsViewRow[] = [];
  private visitorRows: readonly GameSystemStatsViewRow[] = [];

  protected get columns(): readonly StatsColumn<GameSystemStatsViewRow>[] {
    return this.core.isMobileDevice ? this.phoneColumns : this.wideColumns;
  }

  /**
   * Home first, then visitors; callers that pick a table by index depend on this order. Every read
   * creates new objects, so their identity says nothing about whether a side has changed.
   */
  protected get sides(): Side[] {
    return [
      {
        teamName: this.homeTeamName,
        rows: this.homeRows,
        areAllColumnsShown: this.tablesAllColsShown,
        // Wrapped in an arrow function so that "this" remains the component when the template
        // calls it.
        toggleColumns: () => this.onExpandTableColumnsClick(),
      },
      {
        teamName: this.visitorTeamName,
        rows: this.visitorRows,
        areAllColumnsShown: this.tableVisitorAllColsShown,
        toggleColumns: () => this.onExpandVisitorTableColumnsClick(),
      },
    ];
  }

  onExpandTableColumnsClick(): void {
    this.tablesAllColsShown = !this.tablesAllColsShown;
  }

  onExpandVisitorTableColumnsClick(): void {
    this.tableVisitorAllColsShown = !this.tableVisitorAllColsShown;
  }
}
