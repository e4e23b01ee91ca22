import type { Content } from 'pdfmake/interfaces';
import { calculatePercentageItem } from '../stats-library/percentage';
import { emptyCell } from './panels';

/** The share of a part in whole percent, "0" as long as there is none. */
export function pdfPercent(part: number | null | undefined, whole: number | null | undefined): string {
  return String(Math.round(calculatePercentageItem(part, whole)));
}

/** Pushes the next element down. */
export function addBlankLines(document: Content[], count: number): void {
  for (let line = 0; line < count; line++) document.push({ text: ' ' });
}

/** A rule across the page. */
export function addPdfHeaderLine(document: Content[]): void {
  const table = { headerRows: 1, widths: ['*'], body: [[emptyCell()], [emptyCell()]] };
  document.push({ table, layout: 'headerLineOnly', margin: [0, 4, 0, 0] });
}
