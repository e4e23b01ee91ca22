/*
 * Shows the number of records and lets the user ask for another page or page size. It keeps no
 * state of its own: a click only emits the wish, and the footer changes when the parent passes new
 * inputs. Each step works out its target from the present page and the last one, and its button is
 * disabled where that target is the page already shown.
 */
import { Component, EventEmitter, Input, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** How many rows there are, how many make a page, and the way to the other pages. */
@Component({
  selector: 'app-table-footer',
  imports: [TranslatePipe],
  template: `
    <span>
      <span class="label">{{ 'Records' | translate }} : </span>{{ count.toLocaleString() }}
    </span>
    @if (pageSizeChange.observed) {
      <label>
        <span class="label">{{ 'Page Size' | translate }}: </span>
        <select [attr.aria-label]="'Page Size' | translate" (change)="pageSizeChange.emit(+$any($event.target).value)">
          @for (size of sizes; track size) {
            <option [selected]="size === pageSize" [value]="size">{{ size }}</option>
          }
        </select>
      </label>
    }
    @if (pages > 1 || isPagerKept) {
      <nav [attr.aria-label]="'Page' | translate">
        @for (step of steps; track step.label) {
          @if (step.label === 'Next page') {
            <span>{{ pageNumber + 1 }} / {{ pages }}</span>
          }
          @let target = step.target(pageNumber, pages - 1);
          <button
            class="icon-button"
            type="button"
            [attr.aria-label]="step.label | translate"
            [disabled]="target === pageNumber"
            (click)="page.emit({ offset: target })"
          >
            {{ step.arrow }}
          </button>
        }
      </nav>
    }
  `,
  styleUrl: './table-footer.component.scss',
})
export class TableFooterComponent {
  @Input({ required: true }) count = 0;
  /** Counted from 0. */
  @Input({ required: true }) pageNumber = 0;
  /**
   * Must be above 0, as the count is divided by it.
   */
  @Input({ required: true }) pageSize = 10;
  /** Shows the pager for a single page too. */
  @Input() isPagerKept = false;

  /**
   * The offset is the index of a page, counted from 0, not that of a row.
   */
  @Output() readonly page = new EventEmitter<{ offset: number }>();
  /** The choice of a size is only there while somebody listens. */
  @Output() readonly pageSizeChange = new EventEmitter<number>();

  /**
   * A page size that isn't among these marks no option as selected.
   */
  protected readonly sizes = [10, 20, 50, 100];
  /**
   * The order is that of the buttons. The template puts the page number before the step labelled
   * "Next page", so a change of that label has to be made there too.
   */
  protected readonly steps = [
    { label: 'First page', arrow: '«', target: () => 0 },
    { label: 'Previous page', arrow: '‹', target: (page: number) => Math.max(0, page - 1) },
    { label: 'Next page', arrow: '›', target: (page: number, last: number) => Math.min(last, page + 1) },
    { label: 'Last page', arrow: '»', target: (_page: number, last: number) => last },
  ];

  /** An empty list has one page too. */
  protected get pages(): number {
    // 41 records at 10 a page give 4.1, hence 5 pages. For 0 records the 1 keeps the last index at
    // 0 instead of -1.
    return Math.max(1, Math.ceil(this.count / this.pageSize));
  }
}
