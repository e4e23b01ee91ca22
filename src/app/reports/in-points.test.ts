/*
 * Checks on small tables and columns that `inPoints` replaces their widths, in place, by the
 * points that are really free.
 */
import type { ContentTable } from 'pdfmake/interfaces';
import { inPoints } from './in-points';
import { tableOf } from './panels';

describe('inPoints', () => {
  it('shares what margins, paddings and rules leave free', () => {
    const row = () => [{ text: 'Goals' }, { text: '5' }, { text: '7' }];
    const table = tableOf('greyGridLayout', ['50%', 20, '*'], [row()]);
    const inner = tableOf('bare', ['*', '25%'], [[{ text: '' }, { text: '' }]]);
    table.table.body[0][0] = inner;
    inPoints([{ stack: [{ ...table, margin: [10, 0] }] }], 148);
    // 128 without the margins, less 3 x 8 for paddings and 2 x 2 for rules.
    expect(table.table.widths).toEqual([50, 20, 30]);
    // The inner table has the 50 points of its cell: a quarter is 12.5, and the star takes the
    // rest.
    expect(inner.table.widths).toEqual([37.5, 12.5]);
  });

  it('shares columns and the gaps between them', () => {
    const [left, right]: ContentTable[] = [1, 2].map(() => tableOf('bare', ['100%'], [[{ text: '' }]]));
    const columns = [
      { width: 60, stack: [left] },
      { width: '*', stack: [right] },
    ];
    // The gap goes first, 200 - 10 = 190, then the fixed 60, which leaves 130.
    inPoints([{ columnGap: 10, columns }], 200);
    expect([left, right].map(({ table }) => table.widths)).toEqual([[60], [130]]);
  });
});
