/*
 * Renders the real selector with its template and works it as a user would: typing, submitting,
 * scrolling and clicking. open returns helpers that act on the page, let Angular update it and
 * count the rows, so the tests compare row counts step by step. The modal controller is a fake
 * whose dismiss call shows which record was picked.
 */
import { TestBed } from '@angular/core/testing';
import { ModalController, provideIonicAngular } from '@ionic/angular';
import { provideTranslateService } from '@ngx-translate/core';
import { CustomItemSelectorComponent, type SelectorItem } from './custom-item-selector.component';

/**
 * 70 records share a last name, which is more than one page, and the numbered addresses keep the
 * labels distinct.
 */
const users = Array.from({ length: 120 }, (_, index) => ({
  lastName: index < 70 ? 'Campo' : 'Lind',
  email: `player${index + 1}@club.example`,
}));

async function open(items?: readonly SelectorItem[]) {
  const dismiss = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      provideIonicAngular(),
      provideTranslateService({}),
      { provide: ModalController, useValue: { dismiss } },
    ],
  });
  const fixture = TestBed.createComponent(CustomItemSelectorComponent);
  // Set before the first detectChanges, which runs ngOnInit and builds the first rows from it.
  fixture.componentRef.setInput('items', items);
  fixture.detectChanges();
  await fixture.whenStable();
  const element: HTMLElement = fixture.nativeElement;
  const rows = () => [...element.querySelectorAll<HTMLElement>('[role=option]')];
  const loader = () => element.querySelector('ion-infinite-scroll');
  // Returns the row count after the change, so several steps can stand in one array, which is
  // evaluated from left to right.
  const act = (work: () => void) => {
    work();
    fixture.detectChanges();
    return rows().length;
  };
  const scroll = () => act(() => loader()!.dispatchEvent(new CustomEvent('ionInfinite')));
  const search = (text: string) =>
    act(() => {
      const input = element.querySelector('input')!;
      input.value = text;
      input.dispatchEvent(new Event('input'));
      element.querySelector('form')!.dispatchEvent(new Event('submit'));
    });
  return { dismiss, loader, rows, scroll, search };
}

describe('CustomItemSelectorComponent', () => {
  it('lists more of the items the further the user scrolls', async () => {
    const { rows, scroll } = await open(users);
    // 50 rows, twice 30 more, then the last 10; a further scroll adds nothing.
    expect([rows().length, scroll(), scroll(), scroll(), scroll()]).toEqual([50, 80, 110, 120, 120]);
  });

  it('lists more of the matches, each once, and returns the very record', async () => {
    const { dismiss, rows, scroll, search } = await open(users);
    expect([search('CAMP'), scroll()]).toEqual([50, 70]);
    expect(new Set(rows().map(({ textContent }) => textContent)).size).toBe(70);
    expect(search('player120@')).toBe(1);
    rows()[0].click();
    // toBe compares by identity, so a copy with the same fields would fail.
    expect(dismiss.mock.calls[0][0]).toBe(users[119]);
  });

  // A nameless record gets no row but counts towards the full page of 50: 49 rows and still a
  // loader.
  it.each([
    ['nothing', undefined, 0, false],
    ['49 items', users.slice(0, 49), 49, false],
    ['50 items, one without a name', [{}, ...users.slice(0, 49)], 49, true],
  ])('with %s offers more only behind a full page', async (_, items, count, hasLoader) => {
    const { loader, rows } = await open(items);
    expect([rows().length, !!loader()]).toEqual([count, hasLoader]);
  });
});
