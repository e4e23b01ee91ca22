/*
 * Translates the fixed texts of a data table and hands them out as a signal that follows the
 * language. The English texts serve both as translation keys and as what is shown until
 * translations arrive.
 */
import { inject, type Signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslateService } from '@ngx-translate/core';
import type { NgxDatatableMessages } from '@swimlane/ngx-datatable';
import { map } from 'rxjs';

const MESSAGES = {
  emptyMessage: 'No data to display',
  totalMessage: 'total',
  ariaFirstPageMessage: 'First page',
  ariaPreviousPageMessage: 'Previous page',
  ariaPageNMessage: 'Page',
  ariaNextPageMessage: 'Next page',
  ariaLastPageMessage: 'Last page',
};

/** What a data table says itself, in the language in use. For the constructor of its component. */
export function injectTableMessages(): Signal<Partial<NgxDatatableMessages>> {
  // Unlike a single lookup, stream() emits again after each change of language.
  const texts$ = inject(TranslateService).stream(Object.values(MESSAGES));
  const inLanguage = (texts: Record<string, string>) =>
    Object.fromEntries(Object.entries(MESSAGES).map(([name, text]) => [name, texts[text]]));
  // Needs an injection context, and ends the subscription when that context is destroyed.
  return toSignal(texts$.pipe(map(inLanguage)), { initialValue: MESSAGES });
}
