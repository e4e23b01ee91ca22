/*
 * Counts shots and goals, for a player by position, goal cell and phase, and for a team by
 * position alone. Both counters begin with a map full of zeros and afterwards only raise existing
 * entries through countShot, so a key that is not in the map counts nothing.
 */
import {
  executionPositionsAsStringList,
  phaseSlots,
  shotLocationAsStringList,
  type EventType,
  type ShootingPosition,
} from '../vocabulary';
import type { PlayerEvent, TeamEvent } from './player-event.model';

export interface ShotCount {
  goals: number;
  shots: number;
}

const teamPositions: readonly ShootingPosition[] = [
  'LEFT_6M',
  'CENTER_6M',
  'RIGHT_6M',
  'RIGHT_WING',
  'LEFT_9M',
  'CENTER_9M',
  'RIGHT_9M',
  '7_METERS',
  'LEFT_WING',
  'OPPOSITE_FIELD',
];

export const positionMapInitializer: readonly (readonly [ShootingPosition, Readonly<ShotCount>])[] = teamPositions.map(
  (position) => [position, { goals: 0, shots: 0 }],
);

export const positionShooterMap: ReadonlyMap<ShootingPosition, Readonly<ShotCount>> = new Map(positionMapInitializer);

export function deepCopyExecutionPositionMap<K, V extends object>(map: ReadonlyMap<K, Readonly<V>>): Map<K, V> {
  // Spreading each value gives every counter its own numbers; sharing them would let one team's
  // goal show up in another's count. The copy is one level deep.
  return new Map([...map].map(([key, value]) => [key, { ...value }]));
}

/** An empty count for every shooting position, goal cell and phase. */
export function populatePlayerGoalMap(): Map<string, ShotCount> {
  const map = new Map<string, ShotCount>();
  for (const position of executionPositionsAsStringList) {
    for (const cell of shotLocationAsStringList) {
      for (const phase of phaseSlots) map.set(`${position}:${cell}:${phase}`, { goals: 0, shots: 0 });
    }
  }
  return map;
}

function countShot(count: ShotCount | undefined, eventType: EventType): void {
  // A goal raises both numbers, a save or post-out only the shots: one GOAL and one SAVE give 1
  // goal from 2 shots.
  if (!count || !['GOAL', 'SAVE', 'POST_OUT'].includes(eventType)) return;
  count.shots++;
  if (eventType === 'GOAL') count.goals++;
}

export class PlayerGoalCounter {
  readonly goalMap: ReadonlyMap<string, ShotCount> = populatePlayerGoalMap();

  incrementGoalPositionCounter({ eventType, executionPosition, shotLocation, phase }: PlayerEvent): void {
    // The key must keep the order used in populatePlayerGoalMap. A missing position or cell
    // becomes the text "undefined" and finds no entry.
    countShot(this.goalMap.get(`${executionPosition}:${shotLocation}:${phase}`), eventType);
  }
}

export class TeamGoalPositionCounter {
  readonly positionShotMap: ReadonlyMap<ShootingPosition, ShotCount> = deepCopyExecutionPositionMap(positionShooterMap);

  incrementGoalPositionCounter({ eventType, executionPosition }: TeamEvent): void {
    if (executionPosition) countShot(this.positionShotMap.get(executionPosition), eventType);
  }
}
