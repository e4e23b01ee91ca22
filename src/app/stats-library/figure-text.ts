import { percentage } from './percentage';

const atMostOneDecimal = new Intl.NumberFormat('en-US', { maximumFractionDigits: 1 });

/** "1,204", "66.7", "50": at most one decimal, halves away from zero. Nothing for what is missing. */
export function formatFigure(value: number | null | undefined): string {
  return Number.isFinite(value) ? atMostOneDecimal.format(value!).replace(/^-0$/, '0') : '';
}

/** 2.25 is "2.3" and nothing is "0.0", but 0.15 is held as a little less, and so "0.1". */
export const toOneDecimal = (value: unknown): string =>
  Number(value)
    .toFixed(1)
    .replace(/^-0\.0$/, '0.0');

/** A long code, such as "OFFENSE_POSITIONAL", may go on in a second line behind an underscore. */
export const breakable = (code: string | null | undefined): string => code?.replaceAll('_', '_\u200b') ?? '';

/** Some tables leave one before the sign. */
type Gap = '' | ' ';

/** "66.7%" */
export const toPercent = (percent: unknown, gap: Gap = ''): string => `${toOneDecimal(percent)}${gap}%`;

/** "12.5 %" for 1 of 8; of nothing it is 0. */
export const toPercentText = (part: number, whole: number): string => toPercent(percentage(part, whole), ' ');

/** "67%" for 66.7. */
export const toWholePercent = (percent: number, gap: Gap = ''): string => `${Math.round(percent)}${gap}%`;
