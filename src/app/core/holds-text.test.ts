/*
 * Checks that a search ignores case, accents, apostrophe style and a trailing blank, and that an
 * empty search matches.
 */
import { holdsText } from './holds-text';

it.each([
  ['gijon', 'Gijón vs Šiauliai', true],
  ['ŠIAU', 'Gijón vs Šiauliai', true],
  ["l'hosp", 'Club L’Hospitalet', true],
  ['L’Hosp', "Club L'Hospitalet", true],
  ['Gijón ', 'Atlético Gijón', true],
  ['', 'Gijón', true],
  ['gijona', 'Gijón', false],
])('looks for "%s" in "%s"', (search, name, isFound) => {
  expect(holdsText(name, search)).toBe(isFound);
});
