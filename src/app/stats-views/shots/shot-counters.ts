import {
  executionPositionsAsStringList,
  type GoalCell,
  type NetCell,
  netCells,
  type ShootingPosition,
  shotLocationAsStringList,
  type ZoneName,
  zoneNames,
} from '../../stats-library/vocabulary';

/** What is read of a counter whose key `shotTransform` has marked: "X" ends a goal's key, "Y" a shot's. */
export interface MarkedCounter {
  readonly counterType: string;
  readonly counter: number;
}

/** Names a zone by both of its prefixes. */
export type ZonePairKey = `CONNECT_G_${ShootingPosition}:CONNECT_S_${ShootingPosition}`;

export interface ShotZone {
  readonly position: ShootingPosition;
  readonly pairKey: ZonePairKey;
  readonly goalPrefix: string;
  readonly shotPrefix: string;
  readonly goalsProp: `goals${ZoneName}`;
  readonly shotsProp: `shoots${ZoneName}`;
}

export const shotZones: readonly ShotZone[] = executionPositionsAsStringList.map((position) => ({
  position,
  pairKey: `CONNECT_G_${position}:CONNECT_S_${position}` as ZonePairKey,
  goalPrefix: `CONNECT_G_${position}`,
  shotPrefix: `CONNECT_S_${position}`,
  goalsProp: `goals${zoneNames[position]}`,
  shotsProp: `shoots${zoneNames[position]}`,
}));

export type CellField = `goals${NetCell}` | `shoots${GoalCell}`;

/** Goals only have a field where a ball can go in. */
const cellFields: ReadonlyMap<string, CellField> = new Map<string, CellField>([
  ...netCells.map((cell) => [`${cell}X`, `goals${cell}`] as const),
  ...shotLocationAsStringList.map((cell) => [`${cell}Y`, `shoots${cell}`] as const),
]);

export type ZoneTotals = Record<ShotZone['goalsProp' | 'shotsProp'], number>;
export type CellTotals = Record<CellField, number>;

export interface ShotSummary {
  executionPositions: ZoneTotals;
  shotLocations: CellTotals;
}

/** Goals and shots of each zone of the court, and of each cell of the goal. */
export function summarizeShotCounters(counters: readonly MarkedCounter[]): ShotSummary {
  const sumOf = (matches: (key: string) => boolean) =>
    counters.reduce((sum, { counterType, counter }) => (matches(counterType) ? sum + counter : sum), 0);
  const zones = shotZones.flatMap(({ goalPrefix, shotPrefix, goalsProp, shotsProp }) => [
    [goalsProp, sumOf((key) => key.includes(goalPrefix))],
    [shotsProp, sumOf((key) => key.includes(shotPrefix))],
  ]);
  const cells = [...cellFields].map(([cellKey, field]) => {
    // The cell stands behind a non-digit, so that cell 1 isn't found in "11".
    const pattern = new RegExp(`(?:^|\\D)${cellKey.slice(0, -1)}(?:${cellKey.slice(-1)}|$)`);
    return [field, sumOf((key) => pattern.test(key))];
  });
  return {
    executionPositions: Object.fromEntries(zones) as ZoneTotals,
    shotLocations: Object.fromEntries(cells) as CellTotals,
  };
}

/** The cells of one zone's shots. It only has the fields that the list counts for the zone. */
export function summarizeZoneShotLocations(
  counters: readonly MarkedCounter[],
  goalPrefix: string,
  shotPrefix: string,
): Partial<CellTotals> {
  const cells: Partial<CellTotals> = {};
  for (const [prefix, mark] of [
    [`${goalPrefix}_`, 'X'],
    [`${shotPrefix}_`, 'Y'],
  ]) {
    for (const { counterType, counter } of counters) {
      const start = counterType.indexOf(prefix);
      const cellKey = counterType.slice(start + prefix.length);
      const field = cellFields.get(cellKey);
      if (start >= 0 && field && cellKey.endsWith(mark)) cells[field] = counter;
    }
  }
  return cells;
}
