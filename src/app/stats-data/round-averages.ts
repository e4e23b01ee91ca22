import { toOneDecimal } from '../stats-library/figure-text';

/** Averages are shown with one decimal everywhere, so they get it on arrival. */
export function roundAverages<Figures extends object>(figures: Figures): Figures {
  for (const [name, value] of Object.entries(figures ?? {})) {
    if (name.startsWith('avg')) Object.assign(figures, { [name]: toOneDecimal(value) });
  }
  return figures;
}

export const roundAllAverages = <Figures extends object>(rows: Figures[]): Figures[] => rows?.map(roundAverages);
