import { readFileSync } from 'node:fs';

/** English, Spanish and French are complete; German may have gaps. */
export const languages = ['en', 'es', 'fr'];
export const allLanguages = [...languages, 'de'];

export const readDictionary = (language) =>
  JSON.parse(readFileSync(new URL(`../src/assets/i18n/${language}.json`, import.meta.url), 'utf8'));

/** What is wrong with the dictionary files themselves. */
export function dictionaryFaults() {
  const dictionaries = Object.fromEntries(allLanguages.map((language) => [language, readDictionary(language)]));
  const keys = new Set(languages.flatMap((language) => Object.keys(dictionaries[language])));
  const gaps = languages.flatMap((language) =>
    [...keys].filter((key) => !dictionaries[language][key]).map((key) => `${language}.json has no text for "${key}"`),
  );
  const unsorted = Object.entries(dictionaries)
    .filter(([, dictionary]) => Object.keys(dictionary).some((key, index, all) => index && key < all[index - 1]))
    .map(([language]) => `${language}.json is not sorted`);
  // Headings of tables may pass through the dictionary twice.
  const ambiguous = Object.entries(dictionaries).flatMap(([language, texts]) =>
    Object.values(texts)
      .filter((text) => (texts[text] ?? text) !== text)
      .map((text) => `${language}.json translates its own text "${text}" again`),
  );
  return [...gaps, ...unsorted, ...ambiguous];
}
