import type { CoreService } from '../../core/core.service';

/** Languages whose users read this report in English. */
const SKIPPED_LANGUAGES = ['de', 'fr'];

/** Translates the game report's texts, once the dictionary is there. */
export async function reportTranslation({
  i18nService,
  trans,
}: Pick<CoreService, 'i18nService' | 'trans'>): Promise<(key: string) => string> {
  if (SKIPPED_LANGUAGES.includes(i18nService.currLang$.value.code)) return (key) => key;
  await i18nService.tg('PDF Report');
  return (key) => trans.instant(key);
}
