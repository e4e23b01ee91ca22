/*
 * Works the modal through its drawn elements, with a stub as the modal controller, and checks the
 * list that reaches `dismiss`.
 */
import { TestBed } from '@angular/core/testing';
import { ModalController } from '@ionic/angular';
import { provideTranslateService } from '@ngx-translate/core';
import { ListPickerModalComponent } from './list-picker-modal.component';

it('"Select all" means the whole list, also while a search hides some of it', () => {
  const dismiss = vi.fn(async () => true);
  TestBed.configureTestingModule({
    providers: [provideTranslateService({}), { provide: ModalController, useValue: { dismiss } }],
  });
  const fixture = TestBed.createComponent<ListPickerModalComponent<string>>(ListPickerModalComponent);
  const list: HTMLElement = fixture.nativeElement;
  const names = () => [...list.querySelectorAll('[role=option]')].map((option) => option.textContent?.trim());
  const tap = (text: string) =>
    [...list.querySelectorAll('ion-button')].find((button) => button.textContent === text)!.click();
  const items = ['Ana', 'Bea'];
  // Has to come before the first `detectChanges`, which runs `ngOnInit`: the marks are worked out
  // from `items` and `chosen` there.
  Object.assign(fixture.componentInstance, { items, multiple: true, hasSearch: true, hasSelectButtons: true });
  fixture.detectChanges();
  const search = new CustomEvent('ionInput', { detail: { value: 'an' } });
  list.querySelector('ion-searchbar')!.dispatchEvent(search);
  fixture.detectChanges();
  expect(names()).toEqual(['Ana']);
  tap('Select all');
  tap('OK');
  // Bea is hidden by the search and still part of the result, since `markAll` takes `items` and
  // not `shownItems`. The comparison is by content, as `confirm` hands over a copy.
  expect(dismiss).toHaveBeenCalledExactlyOnceWith(items);
});
