/** 0 to 100 at full precision; 0 of nothing is 0. */
export function percentage(part: number, whole: number): number {
  return whole === 0 ? 0 : (part / whole) * 100;
}

/** In whole percent, halves upward. */
export const wholePercentage = (part: number, whole: number): number => Math.round(percentage(part, whole));

/** 0 when either is missing. */
export function calculatePercentageItem(part: number | null | undefined, whole: number | null | undefined): number {
  return part && whole ? percentage(part, whole) : 0;
}
