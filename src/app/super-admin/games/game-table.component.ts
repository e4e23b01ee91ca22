import { DatePipe } from '@angular/common';
import { Component, EventEmitter, Input, type OnChanges, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { chevronDownOutline } from 'ionicons/icons';
import type { GameHeadDto, GameStatus, TrackerDto } from '../../api/model/game.model';
import { IconButtonComponent } from '../../core/widgets/icon-button/icon-button.component';
import { TooltipDirective } from '../../core/widgets/tooltip/tooltip.directive';
import { SortHeadingComponent } from '../table/sort-heading.component';
import { type RowOrder, SortedRowsPipe } from '../table/sorted-rows.pipe';
import { TableFooterComponent } from '../../core/widgets/table-footer/table-footer.component';

addIcons({ chevronDownOutline });

/** What the lists of games have in common. */
export interface ListedGame extends GameHeadDto {
  gameStatus: GameStatus;
  trackedBy?: number;
}

/** The button at the end of each row. */
export interface RowAction {
  heading: string;
  text: string;
  icon: string;
}

interface GameColumn {
  field: keyof ListedGame & string;
  heading: string;
  /** Of the width: how much of a common column's. */
  share?: number;
}

const COLUMNS: readonly GameColumn[] = [
  { field: 'home', heading: 'Home Team' },
  { field: 'visitor', heading: 'Away Team' },
  { field: 'goalsHome', heading: 'Goals Home', share: 0.55 },
  { field: 'goalsVisitor', heading: 'Goals Visitor', share: 0.55 },
  { field: 'date', heading: 'Date' },
  { field: 'gameStatus', heading: 'Game Status' },
  { field: 'gameType', heading: 'Game Type' },
  { field: 'gameMode', heading: 'Game Mode' },
];
const ACTION_SHARE = 0.75;
const TRACKERS: GameColumn = { field: 'trackedBy', heading: 'Trackers' };

/** Games of any team account. What the page puts into it stands below the rows. */
@Component({
  selector: 'app-admin-game-table',
  imports: [
    DatePipe,
    IconButtonComponent,
    SortedRowsPipe,
    SortHeadingComponent,
    TableFooterComponent,
    TooltipDirective,
    TranslatePipe,
  ],
  templateUrl: './game-table.component.html',
  styleUrl: './game-table.component.scss',
})
export class AdminGameTableComponent<Game extends ListedGame> implements OnChanges {
  @Input({ required: true }) games: readonly Game[] | null = [];
  /** Names the table for screen readers. */
  @Input({ required: true }) label = '';
  /** With them a column tells who tracks each game. */
  @Input() trackers?: readonly TrackerDto[] | null;
  @Input() action?: RowAction;
  /** The table turns its pages itself. */
  @Input() pageSize?: number;

  @Output() readonly acted = new EventEmitter<Game>();
  /** Dates have a button for as long as somebody listens. */
  @Output() readonly dateTapped = new EventEmitter<Game>();

  protected readonly actionShare = ACTION_SHARE;
  protected order?: RowOrder;
  protected pageNumber = 0;
  protected valueOf = this.createValueOf();

  ngOnChanges({ games, trackers }: { games?: unknown; trackers?: unknown }): void {
    if (games) this.pageNumber = 0;
    if (trackers) this.valueOf = this.createValueOf();
  }

  protected get columns(): readonly GameColumn[] {
    return this.trackers === undefined ? COLUMNS : [TRACKERS, ...COLUMNS];
  }

  /** In percent, as far as the words of each column leave room. */
  protected widthOf(share = 1): number {
    const shares = this.columns.reduce((sum, column) => sum + (column.share ?? 1), this.action ? ACTION_SHARE : 0);
    return (share / shares) * 100;
  }

  protected pageOf(games: readonly Game[]): readonly Game[] {
    const { pageNumber, pageSize } = this;
    return pageSize ? games.slice(pageNumber * pageSize, (pageNumber + 1) * pageSize) : games;
  }

  protected trackerNames({ trackedBy }: Game): string {
    const own = this.trackers?.filter(({ id }) => id === trackedBy) ?? [];
    return own.map(({ name }) => name).join(',');
  }

  /** A new function sorts the rows anew. */
  private createValueOf() {
    return (game: Game, field: string): unknown =>
      field === TRACKERS.field ? this.trackerNames(game) : game[field as keyof Game];
  }
}
