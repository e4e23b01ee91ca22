/*
 * Checks how adminCsvBlock picks its columns, writes missing and null values, and defuses
 * formulas, nested ones included.
 */
import { adminCsvBlock } from './admin-csv';

describe('adminCsvBlock', () => {
  it('writes the columns of the first record, its values as JSON', () => {
    const records = [
      { id: 1, name: 'A "B", C', note: null },
      { id: 2, note: true, extra: 5 },
      { id: 3, name: { city: null }, note: ['x', null] },
    ];
    // The first record sets the columns, so 'extra' is dropped. A missing name leaves the cell
    // blank, while null becomes "".
    expect(adminCsvBlock(records).split('\r\n')).toEqual([
      'id,name,note',
      '1,"A \\"B\\", C",""',
      '2,,true',
      '3,{"city":""},["x",""]',
    ]);
  });

  it.each([
    ['=HYPERLINK("http://x")', `"'=HYPERLINK(\\"http://x\\")"`],
    [{ name: '@SUM(A1)' }, `{"name":"'@SUM(A1)"}`],
  ])('lets no spreadsheet run %j', (value, expected) => {
    expect(adminCsvBlock([{ value }])).toBe(`value\r\n${expected}`);
  });
});
