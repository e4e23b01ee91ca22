import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { BehaviorSubject, firstValueFrom } from 'rxjs';
import { Logger } from '../logger';

export interface LanguageItem {
  code: string;
  label: string;
}

const STORAGE_KEY = 'langCode';

/** The language in use: offered by the sign-in pages, kept over a restart. */
@Injectable({ providedIn: 'root' })
export class I18nService {
  private readonly trans = inject(TranslateService);
  private readonly logger = inject(Logger);

  readonly languageSelectorItems: readonly LanguageItem[] = [
    { code: 'en', label: 'EN' },
    { code: 'es', label: 'ES' },
    { code: 'fr', label: 'FR' },
  ];
  readonly currLang$ = new BehaviorSubject(this.storedItem() ?? this.languageSelectorItems[0]);

  private dictionary = this.use(this.currLang$.value.code);

  /**
   * The item need not be one of the selector items: German is reached by the address alone. A frame of another website
   * may have no storage; there the choice holds until the page is left.
   */
  set curLangCode(item: LanguageItem) {
    try {
      localStorage.setItem(STORAGE_KEY, item.code);
    } catch (error) {
      this.logger.error('I18nService.curLangCode - the choice cannot be stored', error);
    }
    this.dictionary = this.use(item.code);
    this.currLang$.next(item);
  }

  /** The translation of a key, or the key itself in the exempt languages. Waits for a dictionary under way. */
  async tg(key: string, exempt: readonly string[] = []): Promise<string> {
    if (exempt.includes(this.currLang$.value.code)) return key;
    await this.dictionary;
    return this.trans.instant(key);
  }

  private storedItem(): LanguageItem | undefined {
    try {
      const code = localStorage.getItem(STORAGE_KEY);
      return this.languageSelectorItems.find((item) => item.code === code);
    } catch (error) {
      this.logger.error('I18nService - the stored language cannot be read', error);
      return undefined;
    }
  }

  private async use(code: string): Promise<void> {
    document.documentElement.lang = code; // tells screen readers how to pronounce the page
    try {
      await firstValueFrom(this.trans.use(code));
    } catch (error) {
      this.logger.error(`I18nService - no dictionary for ${code}`, error);
      this.trans.resetLang(code); // asked for again the next time
    }
  }
}
