/*
 * Checks the small helpers that turn figures, dates, colours, scores and pictures into what a
 * report prints, with an eye on missing and odd input. The score test sends merged entries through
 * the table builder and reads the cells back; the picture test replaces the browser's `Image`, so
 * that each way of failing can be played through.
 */
import { PdfIcons } from './pdf-icons';
import { formatShortDate, gameSystemColorCode, resolveImageOrPlaceholder, roundToDecimals } from './pdf-image-helpers';
import { pdfPercent } from './pdf-page';
import { goalByGoalPdfTable, mergeGoalByGoal } from './pdf-table-definitions';

describe('values of the reports', () => {
  // A whole of 0 gives 0 instead of a division by it, and halves go up: 1 of 8 is 12.5, printed as
  // 13.
  it.each([
    [0, 5, '0'],
    [3, 0, '0'],
    [undefined, 5, '0'],
    [1, 8, '13'],
    [2, 3, '67'],
  ])('%s of %s is %s percent', (part, whole, text) => expect(pdfPercent(part, whole)).toBe(text));

  it('rounds numbers and leaves everything else', () => {
    expect([7, 12.25, 33.333, '5'].map((value) => roundToDecimals(value))).toEqual([7, 12.3, 33.3, '5']);
  });

  it.each([
    ['red', '#eb445a'],
    ['green', '#2EB67D'],
    ['', '#2EB67D'],
    [undefined, '#2EB67D'],
  ])('prints the category colour %s as %s', (name, colour) => expect(gameSystemColorCode(name)).toBe(colour));

  // Both texts mean the same day in local time, so the test holds in any time zone; comparing two
  // results also makes it independent of the device's language.
  it('writes a date in the words of the device, and an invalid one too', () => {
    expect(formatShortDate('Sat Dec 19 2026')).toBe(formatShortDate('2026-12-19T12:00'));
    expect(formatShortDate('soon')).toBe('Invalid Date');
  });
});

describe('score minute by minute', () => {
  // `x` is the time in minutes, `y` the score. 12.7 and 12.9 share minute 12, where the later
  // score, 3, has to win; 61 lies beyond both ranges.
  const entries = mergeGoalByGoal(
    [
      { x: 0.9, y: 1 },
      { x: 12.7, y: 2 },
      { x: 12.9, y: 3 },
    ],
    [
      { x: 12.5, y: 1 },
      { x: 30, y: 2 },
      { x: 61, y: 3 },
    ],
  );

  // Scores are keyed by column, not by minute: minute 30 is column 30 in the first range and
  // column 0 in the second.
  it.each([
    [[0, 31], { 0: '1', 12: '3' }, { 12: '1', 30: '2' }],
    [[30, 61], {}, { 0: '2' }],
  ] as const)('in %j', async (range, ...expected) => {
    const { table } = await goalByGoalPdfTable(entries, 'Alba', 'Costa', range);
    const scores = table.body.map((row) => {
      const cells = row.slice(1) as { text: string; fillColor?: string }[];
      expect(cells).toHaveLength(31);
      // A cell is coloured exactly when it holds a score.
      expect(cells.every(({ text, fillColor }) => !!text === !!fillColor)).toBe(true);
      return Object.fromEntries(cells.flatMap(({ text }, minute) => (text ? [[minute, text]] : [])));
    });
    expect(scores).toEqual(expected);
  });
});

describe('resolveImageOrPlaceholder', () => {
  afterEach(() => {
    vi.useRealTimers();
    vi.unstubAllGlobals();
  });

  it('draws the placeholder for a picture that is missing, fails, has no size, or never comes', async () => {
    class BrokenImage {
      onload?: () => void;
      onerror?: () => void;
      naturalWidth = 0;
      /**
       * Handlers are called while `src` is being set, so they must be in place before. The held
       * address calls neither, and only a time limit can end that wait.
       */
      set src(address: string) {
        if (address === '/gone.png') this.onerror?.();
        else if (address !== '/held.png') this.onload?.();
      }
    }
    vi.stubGlobal('Image', BrokenImage);
    const addresses = ['', '/gone.png', '/sizeless.svg', '/held.png'];
    // Has to come before the pictures are asked for, or their time limit would run on the real
    // clock.
    vi.useFakeTimers();
    const pictures = Promise.all(addresses.map((it) => resolveImageOrPlaceholder(it, 'center', 100)));
    await vi.advanceTimersByTimeAsync(5_000);
    const placeholder = { svg: PdfIcons.imagePlaceholder, alignment: 'center', fit: [100, 100] };
    expect(await pictures).toEqual([placeholder, placeholder, placeholder, placeholder]);
  });
});
