/** What a cell says where it has nothing to say. */
const NOTHING = ['', 'n/a', '–'];
/** "9.5 %" and "12/30 (40.0%)" begin with one. Times and dates don't: they go by all their numbers, one after another. */
const FIGURE = /^[-+]?\d+(\.\d+)?(?![\d.:-])/;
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
  return Number(FIGURE.exec(text)?.[0] ?? NaN);
}
