import { formatNumber } from '@angular/common';

/** "1,204", "66.7": at most one decimal, halves away from zero. Nothing for what is missing. */
export function formatFigure(value: number | null | undefined): string {
  return Number.isFinite(value) ? formatNumber(value!, 'en-US', '1.0-1') : '';
}

/** Not rounded; 0 when either is missing or 0. */
export function calculatePercentageItem(part: number | undefined, whole: number | undefined): number {
  return part && whole ? (part / whole) * 100 : 0;
}
