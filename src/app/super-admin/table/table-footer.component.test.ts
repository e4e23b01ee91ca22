/*
 * Clicks through the pager's buttons and checks which pages they ask for.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { TableFooterComponent } from './table-footer.component';

// With the default size of 10, 41 records make 5 pages, so the last offset is 4. Without records
// each target is page 0 itself, so the buttons are disabled and their clicks emit nothing.
it.each([
  { count: 0, pageNumber: 0, targets: [] },
  { count: 41, pageNumber: 1, targets: [0, 0, 2, 4] },
])('leads from page $pageNumber of $count records to $targets', ({ count, pageNumber, targets }) => {
  TestBed.configureTestingModule({ providers: [provideTranslateService({})] });
  const fixture = TestBed.createComponent(TableFooterComponent);
  const footer = fixture.componentInstance;
  Object.assign(footer, { count, pageNumber, isPagerKept: true });
  const reached: number[] = [];
  footer.page.subscribe(({ offset }) => reached.push(offset));
  fixture.detectChanges();
  const page: HTMLElement = fixture.nativeElement;
  page.querySelectorAll<HTMLElement>('button').forEach((button) => button.click());
  expect(reached).toEqual(targets);
});
