import { POSITION_MAP } from '../../../core/shooting-field';
import { netCells, zoneLabels, zoneNames } from '../../../stats-library/vocabulary';
import { shotZones, type ShotZone } from '../shot-counters';

const COURT_WIDTH = 775;
const COURT_HEIGHT = 755;

/** The coordinate of an anchor such as "8%". */
export function calcPos(percent: string, size: number, offset = 0): number {
  return (parseFloat(percent) * size) / 100 + offset;
}

export interface CourtZone extends ShotZone {
  label: string;
  x: number;
  y: number;
  width: number;
}

/** The boxes on the court, in the order in which they are drawn. */
export const courtZones: readonly CourtZone[] = (
  [
    ['LEFT_WING', 60],
    ['RIGHT_WING', -60],
    ['CENTER_6M'],
    ['LEFT_6M'],
    ['RIGHT_6M'],
    ['CENTER_9M'],
    ['LEFT_9M'],
    ['RIGHT_9M'],
    ['7_METERS', 0, 195],
    ['OPPOSITE_FIELD', 0, 195],
  ] as const
).map(([position, offset = 0, width = 180]) => ({
  ...shotZones.find((zone) => zone.position === position)!,
  label: zoneLabels[position],
  x: calcPos(POSITION_MAP[zoneNames[position]].x, COURT_WIDTH, offset),
  y: calcPos(POSITION_MAP[zoneNames[position]].y, COURT_HEIGHT),
  width,
}));

export const CELL_WIDTH = 559 / 3;
export const CELL_HEIGHT = 319 / 3;

/** Inside the frame, row by row. */
export const goalCells = netCells.map((cell, index) => ({
  cell,
  x: 110.5 + (index % 3) * CELL_WIDTH,
  y: 116 + Math.floor(index / 3) * CELL_HEIGHT,
}));

/** Middles of the numbers of shots that went over or beside the goal. */
export const missedCells = [
  { cell: '0', x: 390.5, y: 49 },
  { cell: '10', x: 46, y: 260 },
  { cell: '11', x: 735, y: 260 },
] as const;
