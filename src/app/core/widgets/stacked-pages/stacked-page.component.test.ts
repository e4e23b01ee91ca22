/*
 * Draws the card with real rows and writes its events into one list, so that their order is
 * checked along with their number. One test goes through the whole course: a choice by key, clicks
 * and Enter on a row and on a control in it, and a list that is read again.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { StackedPageComponent } from './stacked-page.component';

interface Folder {
  id: number;
  name: string;
  deleted?: boolean;
}

describe('StackedPageComponent', () => {
  it('selects by key or by a click on a row, but not by a click on a control in it', () => {
    TestBed.configureTestingModule({ providers: [provideTranslateService({})] });
    const fixture = TestBed.createComponent(StackedPageComponent<Folder>);
    const page = fixture.componentInstance;
    const element: HTMLElement = fixture.nativeElement;
    const events: string[] = [];
    page.selectedItemChange.subscribe((item) => events.push(`selected ${item?.name}`));
    page.itemClick.subscribe((item) => events.push(`click ${item.name}`));
    page.selectedItemClick.subscribe((item) => events.push(`again ${item.name}`));

    fixture.componentRef.setInput('keyProp', 'id');
    fixture.componentRef.setInput('deletedFilterProp', 'deleted');
    // A text, while the ids are numbers: keys are compared as strings, so "2" finds B.
    fixture.componentRef.setInput('selectedItemKey', '2');
    fixture.componentRef.setInput('items', [
      { id: 1, name: 'A' },
      { id: 2, name: 'B' },
      { id: 3, name: 'C', deleted: true },
    ]);
    fixture.detectChanges();
    expect(element.querySelectorAll('li')).toHaveLength(2);
    expect(element.querySelector('li.selected')?.textContent).toContain('B');

    const row = element.querySelector('li')!;
    // This button lacks the class `clickAllowedSource`, so its click and its Enter bubble up to
    // the row and are ignored there.
    const control = row.appendChild(document.createElement('button'));
    const enter = () => new KeyboardEvent('keydown', { key: 'Enter', bubbles: true });
    control.click();
    control.dispatchEvent(enter());
    // The click selects A; the Enter after it finds A selected already and only gives "again A".
    row.click();
    row.dispatchEvent(enter());
    // A new object with the same id still counts as selected, since `isSelected` compares the
    // keys. The event then carries the new record, not the one chosen before.
    fixture.componentRef.setInput('items', [{ id: 1, name: 'A, read again' }]);
    fixture.detectChanges();
    element.querySelector('li')!.click();
    expect(events).toEqual(['selected B', 'selected A', 'click A', 'again A', 'again A, read again']);
  });
});
