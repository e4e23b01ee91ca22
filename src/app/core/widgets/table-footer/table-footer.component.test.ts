/*
 * Clicks every button of the footer in turn and compares the pages that they ask for, and the
 * numbers on them, with the expected ones.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { TableFooterComponent } from './table-footer.component';

it.each([
  { count: 0, pageNumber: 0, numbers: [1], targets: [0] },
  { count: 41, pageNumber: 1, numbers: [1, 2, 3, 4, 5], targets: [0, 0, 0, 1, 2, 3, 4, 2, 4] },
  { count: 100, pageNumber: 8, numbers: [6, 7, 8, 9, 10], targets: [0, 7, 5, 6, 7, 8, 9, 9, 9] },
])('leads from page $pageNumber of $count records to $targets', ({ count, pageNumber, numbers, targets }) => {
  TestBed.configureTestingModule({ providers: [provideTranslateService({})] });
  const fixture = TestBed.createComponent(TableFooterComponent);
  const footer = fixture.componentInstance;
  // The page size stays at its default of 10, so 41 records make five pages. Without `isPagerKept`
  // an empty list would have no buttons; with it, the four arrows are disabled and only number 1
  // answers.
  Object.assign(footer, { count, pageNumber, isPagerKept: true });
  const reached: number[] = [];
  footer.page.subscribe(({ offset }) => reached.push(offset));
  fixture.detectChanges();
  const buttons = [...(fixture.nativeElement as HTMLElement).querySelectorAll('button')];
  buttons.forEach((button) => button.click());
  expect(reached).toEqual(targets);
  expect(buttons.map(({ textContent }) => parseInt(textContent)).filter(Boolean)).toEqual(numbers);
});
