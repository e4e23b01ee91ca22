/*
 * Each pair is a value and its cell: an apostrophe goes before a formula at the start or after a
 * separator, while figures, phone numbers and values that aren't texts stay.
 */
import { withoutFormula } from './without-formula';

it.each([
  ['=HYPERLINK(A1)', "'=HYPERLINK(A1)"],
  ['@SUM(A1)', "'@SUM(A1)"],
  ["-2+3+cmd|' /C calc'!A0", "'-2+3+cmd|' /C calc'!A0"],
  ['"=1+1"', `"'=1+1"`],
  ['Ana, =1+1;+A1', "Ana, '=1+1;'+A1"],
  ['Ana\n=1+1', "Ana\n'=1+1"],
  ['Vila-real 1+1 = @home', 'Vila-real 1+1 = @home'],
  ['-50.0 %', '-50.0 %'],
  ['+34 600 123 456', '+34 600 123 456'],
  ['-', '-'],
  [-5, -5],
  [undefined, undefined],
])('writes %j as %j', (value, cell) => {
  expect(withoutFormula(value)).toBe(cell);
});
