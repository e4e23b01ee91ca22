/*
 * Checks which countries `startsWord` finds for a typed text.
 */
import { startsWord } from './selects';

describe('startsWord', () => {
  // "bis" finds Guinea-Bissau because the hyphen turns into a blank. An empty search is trimmed to
  // an empty text, which every name includes.
  it.each([
    ['ger', ['Germany']],
    ['bis', ['Guinea-Bissau']],
    ['COTE D', ["Côte d'Ivoire"]],
    ['united ', ['United Kingdom', 'United States']],
    ['', ['Algeria', 'Germany', 'Guinea-Bissau', "Côte d'Ivoire", 'United Kingdom', 'United States']],
  ])('"%s" finds %j', (search, expected) => {
    const countries = ['Algeria', 'Germany', 'Guinea-Bissau', "Côte d'Ivoire", 'United Kingdom', 'United States'];
    expect(countries.filter((name) => startsWord(search, { name }))).toEqual(expected);
  });
});
