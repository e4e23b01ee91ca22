import { Component, EventEmitter, Input, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** How many pages have a button with their number, the one on display in the middle. */
const NUMBERED_PAGES = 5;

interface PageButton {
  label: string;
  text: string | number;
  target: number;
}

/** How many rows there are, how many make a page, and the way to the other pages. */
@Component({
  selector: 'app-table-footer',
  imports: [TranslatePipe],
  template: `
    @if (countText) {
      <span>{{ countText }}</span>
    } @else {
      <span>
        <span class="label">{{ 'Records' | translate }} : </span>{{ count.toLocaleString() }}
      </span>
    }
    @if (pageSizeChange.observed && sizes.length) {
      <label>
        <span class="label">{{ 'Page Size' | translate }}: </span>
        <select [attr.aria-label]="'Page Size' | translate" (change)="pageSizeChange.emit(+$any($event.target).value)">
          @for (size of sizes; track size) {
            <option [selected]="size === pageSize" [value]="size">{{ size }}</option>
          }
        </select>
      </label>
    }
    @if (lastPage > 0 || isPagerKept) {
      <nav [attr.aria-label]="'Page' | translate">
        @for (button of buttons; track $index) {
          @let isOnDisplay = button.target === pageNumber;
          @let isNumber = button.text === button.target + 1;
          <button
            class="icon-button"
            type="button"
            [attr.aria-current]="isNumber && isOnDisplay ? 'page' : null"
            [attr.aria-label]="(button.label | translate) + (isNumber ? ' ' + button.text : '')"
            [class.far]="isNumber && (button.target < pageNumber - 1 || button.target > pageNumber + 1)"
            [class.selected]="isNumber && isOnDisplay"
            [disabled]="!isNumber && isOnDisplay"
            (click)="page.emit({ offset: button.target })"
          >
            {{ button.text }}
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
  @Input({ required: true }) pageSize = 10;
  /** Tells the count in other words than "Records : 8". */
  @Input() countText?: string;
  /** Shows the pager for a single page too. */
  @Input() isPagerKept = false;

  /** What the user can choose from. */
  @Input() sizes: readonly number[] = [10, 20, 50, 100];

  @Output() readonly page = new EventEmitter<{ offset: number }>();
  /** The choice of a size is only there while somebody listens. */
  @Output() readonly pageSizeChange = new EventEmitter<number>();

  /** An empty list has one page too. */
  protected get lastPage(): number {
    return Math.max(0, Math.ceil(this.count / this.pageSize) - 1);
  }

  protected get buttons(): PageButton[] {
    const { lastPage, pageNumber } = this;
    const firstNumbered = Math.max(0, Math.min(pageNumber - 2, lastPage + 1 - NUMBERED_PAGES));
    const numbered = Array.from({ length: Math.min(NUMBERED_PAGES, lastPage + 1) }, (_, index) => ({
      label: 'Page',
      text: firstNumbered + index + 1,
      target: firstNumbered + index,
    }));
    return [
      { label: 'First page', text: '«', target: 0 },
      { label: 'Previous page', text: '‹', target: Math.max(0, pageNumber - 1) },
      ...numbered,
      { label: 'Next page', text: '›', target: Math.min(lastPage, pageNumber + 1) },
      { label: 'Last page', text: '»', target: lastPage },
    ];
  }
}
