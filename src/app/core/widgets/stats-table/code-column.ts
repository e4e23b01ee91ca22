import { SHORT_TOOLTIPS } from '../../short-tooltips';
import { toWholePercent } from '../../../stats-library/figure-text';
import type { StatsColumn } from './stats-column.model';

/** A column as wide as its short code, with a help icon that tells what the code stands for. */
export function codeColumn<Row>(
  prop: keyof Row & string,
  code: string,
  text?: (row: Row) => string | number,
): StatsColumn<Row> {
  return { prop, code, help: SHORT_TOOLTIPS[code], width: Math.max(60, 20 + code.length * 8), text };
}

/** The same for a share, "67%". */
export function percentColumn<Row>(prop: keyof Row & string, code: string): StatsColumn<Row> {
  return codeColumn<Row>(prop, code, (row) => toWholePercent(Number(row[prop])));
}
