import type { HttpClient } from '@angular/common/http';
import type { TranslateLoader, TranslationObject } from '@ngx-translate/core';
import { map, type Observable } from 'rxjs';

/** Fetches a language's dictionary: one flat object from English text to the text to show. */
export class TranslationHttpLoader implements TranslateLoader {
  constructor(
    private readonly http: HttpClient,
    private readonly prefix = '/assets/i18n/',
    private readonly suffix = '.json',
  ) {}

  getTranslation(lang: string): Observable<TranslationObject> {
    return this.http.get<Record<string, string>>(this.prefix + lang + this.suffix).pipe(map(dropEmptyTexts));
  }
}

// A text that nobody has translated yet shows in English, not as a blank label.
function dropEmptyTexts(dictionary: Record<string, string>): TranslationObject {
  return Object.fromEntries(Object.entries(dictionary).filter(([, text]) => text));
}
