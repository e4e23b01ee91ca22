import type { Content, Style } from 'pdfmake/interfaces';
import { calculatePercentageItem } from '../stats-library/percentage';
import { emptyCell, INK } from './panels';
import { PdfIcons } from './pdf-icons';

/** The share of a part in whole percent, "0" as long as there is none. */
export function pdfPercent(part: number | null | undefined, whole: number | null | undefined): string {
  return String(Math.round(calculatePercentageItem(part, whole)));
}

/** Most texts of the reports are dark and centred. */
export const textStyle = (fontSize: number, more: Style = {}): Style => ({
  fontSize,
  color: INK,
  alignment: 'center',
  ...more,
});

/** Logo and drawing of a cover. Its texts stand above the drawing, the date upon it. */
export function addCoverPictures(document: Content[]): void {
  document.push(
    { svg: PdfIcons.coverLogo, alignment: 'right', width: 300 },
    { svg: PdfIcons.coverArt, width: 270, alignment: 'center', absolutePosition: { x: 10, y: 250 } },
  );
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
