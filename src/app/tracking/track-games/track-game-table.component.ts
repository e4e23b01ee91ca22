/*
 * Lists games in a table, sorted by team on demand, and reports the chosen one to its parent by
 * id. The visible rows are derived from the input and the sort state at each read, so nothing has
 * to be updated when either changes.
 */
import { Component, EventEmitter, inject, Input, Output } from '@angular/core';
import { IonButton, IonIcon } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { play } from 'ionicons/icons';
import { CoreService } from '../../core/core.service';
import { compareCells } from '../../core/widgets/stats-table/compare-cells';
import { TooltipDirective } from '../../core/widgets/tooltip/tooltip.directive';
import type { GameListItem } from '../../game-engine/data/game-list';
import { publicGameAddress } from '../public-game-address';
import { UpdateNoticeComponent } from '../start/update-notice.component';

addIcons({ play });

const MAX_ROWS = 25;

type SortField = 'home' | 'visitor';

@Component({
  selector: 'app-track-game-table',
  imports: [IonButton, IonIcon, TooltipDirective, TranslatePipe, UpdateNoticeComponent],
  templateUrl: './track-game-table.component.html',
  styleUrl: './track-game-table.component.scss',
})
export class TrackGameTableComponent {
  protected readonly version = inject(CoreService).version;

  @Input() rows: readonly GameListItem[] = [];
  @Output() readonly selectedGame$ = new EventEmitter<number>();

  protected readonly sortFields: { field: SortField; label: string }[] = [
    { field: 'home', label: 'Home Team' },
    { field: 'visitor', label: 'Visitor Team' },
  ];
  /**
   * While undefined, the rows keep the order in which they came.
   */
  protected sort?: { field: SortField; isDescending: boolean };

  protected readonly shareLink = publicGameAddress;

  protected get shownRows(): readonly GameListItem[] {
    // Cut after sorting: with 30 rows, the sort decides which 25 are seen.
    return this.sorted().slice(0, MAX_ROWS);
  }

  protected directionOf(field: SortField): 'ascending' | 'descending' | null {
    if (this.sort?.field !== field) return null;
    return this.sort.isDescending ? 'descending' : 'ascending';
  }

  protected sortBy(field: SortField): void {
    // The old state is read before it is replaced. A new column thus starts ascending, a second
    // tap makes it descending and a third ascending again.
    this.sort = { field, isDescending: this.directionOf(field) === 'ascending' };
  }

  private sorted(): readonly GameListItem[] {
    if (!this.sort) return this.rows;
    const { field, isDescending } = this.sort;
    // Sorts a copy, because sort works in place and the array belongs to the parent.
    return [...this.rows].sort((a, b) => compareCells(a[field], b[field], isDescending));
  }
}
