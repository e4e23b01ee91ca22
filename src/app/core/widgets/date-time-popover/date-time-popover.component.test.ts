/*
 * Opens the date popover with different start values, clicks its controls by their text and checks
 * what it hands to the popover controller. The cases fix the rule that the result has the kind of
 * the start value, and that clearing gives the empty text.
 */
import { TestBed } from '@angular/core/testing';
import { PopoverController } from '@ionic/angular';
import { provideTranslateService } from '@ngx-translate/core';
import { DateTime } from 'luxon';
import { DateTimePopoverComponent, type PickedDateTime } from './date-time-popover.component';

describe('DateTimePopoverComponent', () => {
  const start = DateTime.local(2026, 2, 3, 18, 30);

  it.each<[string, PickedDateTime, string[], unknown]>([
    ['a day keeps the time', start, ['15', 'Confirm'], start.set({ day: 15 }).toISO()],
    ['text in, text out', '2026-02-03 18:30', ['15', 'Confirm'], '2026-02-15 18:30'],
    ['nothing picked', undefined, ['Confirm'], undefined],
    ['removed', start, ['Clear'], ''],
  ])('%s', (_case, dateTime, clicks, expected) => {
    const dismiss = vi.fn();
    TestBed.configureTestingModule({
      providers: [provideTranslateService({}), { provide: PopoverController, useValue: { dismiss } }],
    });
    const fixture = TestBed.createComponent(DateTimePopoverComponent);
    // Set before the first detectChanges, because ngOnInit picks the month to show from the date.
    Object.assign(fixture.componentInstance, { dateTime, clearButton: true });
    fixture.detectChanges();
    const element: HTMLElement = fixture.nativeElement;
    for (const text of clicks) {
      // Looked up anew for each click. The first match counts; "15" can't be a neighbour's day, as
      // at most six of them stand on either side.
      const controls = [...element.querySelectorAll<HTMLElement>('button, ion-button')];
      controls.find((control) => control.textContent?.trim() === text)!.click();
    }
    const [data] = dismiss.mock.calls[0];
    // Two equal date-times are still different objects, so their ISO texts are compared.
    expect(data instanceof DateTime ? data.toISO() : data).toBe(expected);
  });
});
