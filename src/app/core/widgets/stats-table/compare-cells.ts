/** What a cell says where it has nothing to say. */
const NOTHING = ['', 'n/a', '–'];
/** "9.5 %" and "12/30 (40.0%)" begin with one. Times and dates don't: they go by all their numbers, one after another. */
const FIGURE = /^[-+]?\d+(\.\d+)?(?![\d.:-])/;
/** The day of "Dec 5, 2026 - A vs B". By its text, April would come before January. */
const DAY = /^([A-Z][a-z]{2} \d+, |\d\d\/\d\d\/)\d{4}(?= - )/;
/** "05/12/26 - A vs B", as a phone shows it. */
const SHORT_DAY = /^(\d\d)\/(\d\d)\/(\d\d)(?= - )/;
const collator = new Intl.Collator(undefined, { numeric: true });

/** The order of two cells by what they say. Those that say nothing come last, also from the greatest to the least. */
export function compareCells(first: unknown, second: unknown, isDescending = false): number {
  const [a, b] = [textOf(first), textOf(second)];
  const [isNothing, isNothingToo] = [NOTHING.includes(a), NOTHING.includes(b)];
  if (isNothing || isNothingToo) return Number(isNothing) - Number(isNothingToo);
  const difference = figureOf(a) - figureOf(b) || collator.compare(a, b);
  return isDescending ? -difference : difference;
}

function textOf(cell: unknown): string {
  const value = cell instanceof Date ? cell.getTime() : cell;
  return Number.isNaN(value) ? '' : String(value ?? '').trim();
}

function figureOf(text: string): number {
  const day = DAY.exec(text.replace(SHORT_DAY, '$2/$1/20$3'));
  return day ? Date.parse(day[0]) : Number(FIGURE.exec(text)?.[0] ?? NaN);
}
