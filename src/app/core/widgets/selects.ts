import { type Injector, NgZone } from '@angular/core';
import { NgSelectConfig } from '@ng-select/ng-select';
import { TranslateService } from '@ngx-translate/core';
import { plain } from '../holds-text';

/** Gives every select its own words in the language in use, and its own Escape key. */
export function setUpSelects(injector: Injector): void {
  const config = injector.get(NgSelectConfig);
  injector
    .get(TranslateService)
    .stream(['No items found', 'Clear', 'Options'])
    .subscribe((texts) => {
      config.notFoundText = texts['No items found'];
      config.clearAllText = texts['Clear'];
      config.ariaLabelDropdown = texts['Options'];
    });
  injector
    .get(NgZone)
    .runOutsideAngular(() => document.addEventListener('keydown', keepEscapeInList, { capture: true }));
}

/** Escape closes an open list, and not the dialog around it too, which listens on the whole document. */
function keepEscapeInList({ key, target }: KeyboardEvent): void {
  if (key !== 'Escape' || !(target instanceof Element)) return;
  const select = target.closest('ng-select:has([aria-expanded=true])'); // its class comes a moment after the list
  select?.addEventListener('keydown', (event) => event.stopPropagation(), { once: true });
}

/** For a list of countries: "ger" finds Germany, and not Algeria before it. */
export function startsWord(search: string, { name }: { name: string }): boolean {
  return words(name).includes(words(search).trimEnd());
}

/** Plain letters, with a blank before every word. */
function words(text: string): string {
  const letters = plain(text).replace(/[^\p{L}\p{N}]+/gu, ' ');
  return ` ${letters.trimStart()}`;
}
