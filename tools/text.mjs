// Adds texts to the dictionaries, in every language at once and in alphabetical order:
//   node tools/text.mjs "Season" "Temporada" "Saison" "Saison"      in the order of `allLanguages`
//   node tools/text.mjs < texts.json       with [{ "en": "Season", "es": "…", "fr": "…", "de": "…" }, …]
// `value` in an entry gives the English text where it differs from its key.
import { mkdirSync, readFileSync, rmdirSync, writeFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import { allLanguages, languages } from './dictionaries.mjs';

const folder = fileURLToPath(new URL('../src/assets/i18n/', import.meta.url));
const texts = process.argv.slice(2);
const entries = texts.length
  ? [Object.fromEntries(allLanguages.map((language, index) => [language, texts[index]]))]
  : JSON.parse(readFileSync(0, 'utf8'));
const incomplete = entries.filter((entry) => languages.some((language) => !entry[language]));
if (incomplete.length) {
  console.error(`Give ${languages.join(', ')} for:`, incomplete.map((entry) => entry.en).join(', '));
  process.exit(1);
}

// Two writers at once would lose each other's texts.
const lock = `${folder}.lock`;
for (let tries = 0; ; tries++) {
  try {
    mkdirSync(lock);
    break;
  } catch {
    if (tries > 200) throw new Error(`${lock} is held; remove it if nobody writes`);
    Atomics.wait(new Int32Array(new SharedArrayBuffer(4)), 0, 0, 50);
  }
}
try {
  for (const language of allLanguages) {
    const file = `${folder}${language}.json`;
    const dictionary = JSON.parse(readFileSync(file, 'utf8'));
    for (const entry of entries) {
      const text = language === 'en' ? (entry.value ?? entry.en) : entry[language];
      // In French a blank stands beside these signs, but no line may break there.
      if (text) dictionary[entry.en] = language === 'fr' ? text.replace(/ (?=[!?:;»])|(?<=«) /g, '\u00a0') : text;
    }
    const sorted = Object.fromEntries(Object.entries(dictionary).sort(([a], [b]) => (a < b ? -1 : a > b ? 1 : 0)));
    writeFileSync(file, `${JSON.stringify(sorted, null, 2)}\n`);
  }
} finally {
  rmdirSync(lock);
}
