import { percentage } from '../stats-library/percentage';

/** 2.25 is 2.3 and nothing is 0.0, but 0.15 is held as a little less, and so 0.1. */
export const toOneDecimal = (value: unknown): string => Number(value).toFixed(1);

/** Averages are shown with one decimal everywhere, so they get it on arrival. */
export function roundAverages<Figures extends object>(figures: Figures): Figures {
  for (const [name, value] of Object.entries(figures ?? {})) {
    if (name.startsWith('avg')) Object.assign(figures, { [name]: toOneDecimal(value) });
  }
  return figures;
}

export const roundAllAverages = <Figures extends object>(rows: Figures[]): Figures[] => rows?.map(roundAverages);

/** "12.5 %"; of nothing it is 0. */
export const toPercentText = (part: number, whole: number): string => `${toOneDecimal(percentage(part, whole))} %`;
