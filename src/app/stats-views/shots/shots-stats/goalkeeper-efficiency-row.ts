import type { GoalkeeperEfficiency } from '../../../stats-library';

/** A goalkeeper's share of saved shots in each part of the game, with the means of the first half and of the game. */
export interface GoalkeeperEfficiencyRow extends GoalkeeperEfficiency {
  totalFH: number;
  total: number;
}

export function toGoalkeeperEfficiencyRow(record: GoalkeeperEfficiency): GoalkeeperEfficiencyRow {
  const { goalkeeperLabel, min10eff, min20eff, min30eff, extraFHeff, min40eff, min50eff, min60eff, extraSHeff } =
    record;
  const firstHalf = [min10eff, min20eff, min30eff, extraFHeff];
  const secondHalf = [min40eff, min50eff, min60eff, extraSHeff];
  return {
    goalkeeperLabel,
    ...{ min10eff, min20eff, min30eff, extraFHeff, totalFH: averageAboveZero(firstHalf) },
    ...{ min40eff, min50eff, min60eff, extraSHeff, total: averageAboveZero([...firstHalf, ...secondHalf]) },
  };
}

/** Parts of the game without a save don't count, as nobody may have shot. */
export function averageAboveZero(values: readonly number[]): number {
  const counted = values.filter((value) => value > 0);
  return counted.length ? counted.reduce((sum, value) => sum + value, 0) / counted.length : 0;
}
