/**
 * Where a cell of a downloaded table would begin with a formula. Texts go into some files without quotes, so that a cell
 * may also begin after a separator inside them. Signed figures such as "-50.0 %" stay as they are.
 */
const FORMULA = /(^|[,;\t\r\n])[\s"]*(?=[=@]|[+-](?![\d.,: ]*%?$))/g;

/** The value of a cell, for every table that a spreadsheet may open: it runs no name that somebody has typed. */
export function withoutFormula<Value>(value: Value): Value | string {
  return typeof value === 'string' ? value.replace(FORMULA, "$&'") : value;
}
