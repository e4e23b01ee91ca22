/*
 * Builds the lists of counter keys from the vocabulary's phases, net cells and shooting positions.
 * Small helpers join an event type with its qualifiers, and the lists spread their results between
 * keys written out in full. The key types are derived from the lists, so a key is added in one
 * place and its type follows. The order of the vocabulary lists carries over into the keys, so
 * reordering them moves counters here too.
 */
import { joinKey, joinName } from './join-key';
import {
  executionPositionsAsStringList,
  missCells,
  netCells,
  phaseSlots,
  shotLocationAsStringList,
  zoneLabels,
  zoneNames,
  type EventType,
  type ShootingPosition,
} from './vocabulary';

/*
 * The counters of a game, by key. Order and spelling are fixed: views, uploads and stored games pick counters
 * by their exact text.
 */

function each<Type extends string, Qualifier extends string>(type: Type, qualifiers: readonly Qualifier[]) {
  return qualifiers.map((qualifier) => joinKey(type, qualifier));
}

/**
 * Keeps the phases of one type together: all slots of the first type come before those of the
 * second. With 4 phase slots, two types give 8 keys. The type parameter holds on to the literal
 * texts, which the key types below are made from.
 */
function eachWithPhases<Type extends string>(...types: Type[]) {
  return types.flatMap((type) => each(type, phaseSlots));
}

/**
 * Crosses the positions with the cells, cells running fastest: `CONNECT_G_LEFT_WING_0` is followed
 * by the other cells of the left wing before the next position starts. 10 positions and 12 cells
 * make 120 keys. These parts are joined by underscores, unlike the hyphen before a phase or cell
 * elsewhere.
 */
function connections<Prefix extends string>(prefix: Prefix) {
  return executionPositionsAsStringList.flatMap((position) =>
    shotLocationAsStringList.map((cell) => joinName(prefix, joinName(position, cell))),
  );
}

export const easyStatsCounterTypes = [
  'GOAL',
  'SAVE_POST_OUT',
  'RED_ACTIONS',
  'GK_GOAL',
  'GK_SAVE_POST_OUT',
  ...eachWithPhases('OFFENSE_GOAL', 'DEFENSE_GOAL'),
] as const;
export type EasyStatsCounterType = (typeof easyStatsCounterTypes)[number];

/**
 * 323 keys in all. Goals and saves take the net cells, `POST_OUT` the miss cells, so there is a
 * `POST_OUT-0` but no `GOAL-0`. `GKSAVE` and `GK-SAVE` are different keys, and merging them would
 * lose four counters and shift the ones behind.
 */
export const goalCounterTypes = [
  'GOAL',
  ...eachWithPhases('GOAL'),
  ...each('GOAL', netCells),
  ...each('GOAL', executionPositionsAsStringList),
  'SAVE',
  ...eachWithPhases('GKSAVE', 'GKRECEIVED', 'SAVE'),
  ...each('SAVE', netCells),
  ...each('SAVE', executionPositionsAsStringList),
  'POST_OUT',
  ...eachWithPhases('POST_OUT'),
  ...each('POST_OUT', missCells),
  ...each('POST_OUT', executionPositionsAsStringList),
  ...eachWithPhases('GK-SAVE'),
  '7-M_FAILED_SHOT',
  'FAILED_SHOT',
  'GK-RECEIVED_7_METERS',
  'GK-SAVE_7_METERS',
  ...connections('CONNECT_G'),
  ...connections('CONNECT_S'),
  'OPPONENT_FAILED_SHOTX',
] as const;
export type GoalCounterType = (typeof goalCounterTypes)[number];

export interface GoalGraphPlace {
  readonly goalGraphPosition: string;
  readonly goalGraphLabel: string;
}

/** Where the goal graph shows the goals of a shooting position. */
export const goalLocationMap: ReadonlyMap<`GOAL-${ShootingPosition}`, GoalGraphPlace> = new Map(
  executionPositionsAsStringList.map((position) => {
    // These two places take their label from `zoneLabels`; the others use the same text as label
    // and position.
    const isBesideTheGraph = position === '7_METERS' || position === 'OPPOSITE_FIELD';
    const goalGraphLabel = (isBesideTheGraph ? zoneLabels : zoneNames)[position];
    return [joinKey('GOAL', position), { goalGraphPosition: zoneNames[position], goalGraphLabel }];
  }),
);

/**
 * The first four types are counted by phase and have no plain key here; the rest are plain only.
 * That makes 4 times 4 plus 5, or 21 keys.
 */
export const lostBallCounterTypes = [
  ...eachWithPhases('PASSIVE', 'ATTACK_FAULT_COMMIT', 'TECHNICAL_MISTAKE_COMMIT', 'LOST_BALL'),
  'FOUL_RECEIVE',
  'TECHNICAL_MISTAKE_PROVOKE',
  'ATTACK_FAULT_PROVOKE',
  'LOST_BALL_PROVOKE',
  'ALL_LOST_BALL',
] as const;
export type LostBallCounterType = (typeof lostBallCounterTypes)[number];

/**
 * `FOUL_RECEIVE` is split by phase here, whereas the lost-ball list holds it as one plain key.
 */
export const miscEventCounterTypes = [
  ...eachWithPhases('2MIN_PROVOKE', '7M_PROVOKE', '1-1_WON', '7M_PROVOKE_SUSPENSION', 'FOUL_RECEIVE', 'SHOT_BLOCKED'),
  'FOUL_COMMIT',
  '2MIN_COMMIT',
  '7M_COMMIT',
  '7M_SUSPENSION_COMMIT',
  'BLOCK',
  '1-1_LOST',
] as const;
export type MiscEventCounterType = (typeof miscEventCounterTypes)[number];

export const suspensionCounterTypes = eachWithPhases('2_MIN', 'YELLOW_CARD', 'RED_CARD', 'BLUE_CARD');
export type SuspensionCounterType = (typeof suspensionCounterTypes)[number];

/** The events on which possessions are counted. */
export const possessionsSubscriptionModel = [
  'ATTACK_FAULT_COMMIT',
  'TECHNICAL_MISTAKE_COMMIT',
  'LOST_BALL',
  'SHOT_BLOCKED',
  'PASSIVE',
  '2MIN_PROVOKE',
  '7M_PROVOKE',
  '1-1_WON',
  '7M_PROVOKE_SUSPENSION',
  'FOUL_RECEIVE',
  'GOAL',
  'SAVE',
  'POST_OUT',
] as const satisfies readonly EventType[];
