/*
 * Makes a column head a button that asks for a new sort order and shows the present one. The order
 * belongs to the parent and is shared by the heads of a table, so a tap on one takes the arrow
 * from the others once the parent has passed the new order back.
 */
import { Component, EventEmitter, Input, Output } from '@angular/core';
import type { RowOrder } from './sorted-rows.pipe';

/** The head cell of a column that can be sorted: `<th appSortBy="email" [(order)]="order">`. */
@Component({
  selector: 'th[appSortBy]',
  template: `
    <button type="button" (click)="sort()">
      <ng-content />
      @if (direction) {
        <span class="sort-btn" [class]="direction === 'descending' ? 'sort-desc' : 'sort-asc'"></span>
      }
    </button>
  `,
  styles: `
    :host {
      position: relative;
    }

    button {
      position: relative;
      padding: 0;
      border: 0;
      background: none;
      text-align: inherit;
      cursor: pointer;

      // The whole head cell can be tapped, not just its words.
      &::before {
        position: absolute;
        inset: -12px;
        content: '';
      }
    }

    .sort-btn {
      right: -11px;
    }
  `,
  host: { scope: 'col', '[attr.aria-sort]': 'direction' },
})
export class SortHeadingComponent {
  @Input({ required: true }) appSortBy = '';
  @Input({ required: true }) order?: RowOrder;
  @Output() readonly orderChange = new EventEmitter<RowOrder>();

  /**
   * Null for a column that isn't sorted removes both the arrow and the aria-sort attribute.
   */
  protected get direction(): 'ascending' | 'descending' | null {
    if (this.order?.by !== this.appSortBy) return null;
    return this.order.isDescending ? 'descending' : 'ascending';
  }

  protected sort(): void {
    // Only an ascending column turns to descending. An unsorted or descending one becomes
    // ascending, so taps never lead back to the unsorted rows.
    this.orderChange.emit({ by: this.appSortBy, isDescending: this.direction === 'ascending' });
  }
}
