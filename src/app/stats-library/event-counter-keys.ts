import { joinKey, joinName } from './join-key';
import { executionPositionsAsStringList, phaseSlots, shotLocationAsStringList, type EventType } from './vocabulary';

/*
 * The counters of a game, by key. Order and spelling are fixed: views, uploads and stored games pick counters
 * by their exact text.
 */

const goalMouthCells = ['1', '2', '3', '4', '5', '6', '7', '8', '9'];
const missedCells = ['0', '10', '11'];

function each(type: string, qualifiers: readonly string[]): string[] {
  return qualifiers.map((qualifier) => joinKey(type, qualifier));
}

function eachWithPhases(...types: string[]): string[] {
  return types.flatMap((type) => each(type, phaseSlots));
}

function connections(prefix: string): string[] {
  return executionPositionsAsStringList.flatMap((position) =>
    shotLocationAsStringList.map((cell) => joinName(prefix, joinName(position, cell))),
  );
}

export const easyStatsCounterTypes: readonly string[] = [
  'GOAL',
  'SAVE_POST_OUT',
  'RED_ACTIONS',
  'GK_GOAL',
  'GK_SAVE_POST_OUT',
  ...eachWithPhases('OFFENSE_GOAL', 'DEFENSE_GOAL'),
];

export const goalCounterTypes: readonly string[] = [
  'GOAL',
  ...eachWithPhases('GOAL'),
  ...each('GOAL', goalMouthCells),
  ...each('GOAL', executionPositionsAsStringList),
  'SAVE',
  ...eachWithPhases('GKSAVE', 'GKRECEIVED', 'SAVE'),
  ...each('SAVE', goalMouthCells),
  ...each('SAVE', executionPositionsAsStringList),
  'POST_OUT',
  ...eachWithPhases('POST_OUT'),
  ...each('POST_OUT', missedCells),
  ...each('POST_OUT', executionPositionsAsStringList),
  ...eachWithPhases('GK-SAVE'),
  '7-M_FAILED_SHOT',
  'FAILED_SHOT',
  'GK-RECEIVED_7_METERS',
  'GK-SAVE_7_METERS',
  ...connections('CONNECT_G'),
  ...connections('CONNECT_S'),
  'OPPONENT_FAILED_SHOTX',
];

export interface GoalGraphPlace {
  readonly goalGraphPosition: string;
  readonly goalGraphLabel: string;
}

/** Where the goal graph shows the goals of a shooting position. */
export const goalLocationMap: ReadonlyMap<string, GoalGraphPlace> = new Map([
  ['GOAL-LEFT_WING', { goalGraphPosition: 'LeftWing', goalGraphLabel: 'LeftWing' }],
  ['GOAL-LEFT_6M', { goalGraphPosition: 'Left6m', goalGraphLabel: 'Left6m' }],
  ['GOAL-CENTER_6M', { goalGraphPosition: 'Center6m', goalGraphLabel: 'Center6m' }],
  ['GOAL-RIGHT_6M', { goalGraphPosition: 'Right6m', goalGraphLabel: 'Right6m' }],
  ['GOAL-RIGHT_WING', { goalGraphPosition: 'RightWing', goalGraphLabel: 'RightWing' }],
  ['GOAL-LEFT_9M', { goalGraphPosition: 'Left9m', goalGraphLabel: 'Left9m' }],
  ['GOAL-CENTER_9M', { goalGraphPosition: 'Center9m', goalGraphLabel: 'Center9m' }],
  ['GOAL-RIGHT_9M', { goalGraphPosition: 'Right9m', goalGraphLabel: 'Right9m' }],
  ['GOAL-7_METERS', { goalGraphPosition: '7Meters', goalGraphLabel: '7 Meters' }],
  ['GOAL-OPPOSITE_FIELD', { goalGraphPosition: 'OppositeField', goalGraphLabel: 'Opposite Field' }],
]);

export const lostBallCounterTypes: readonly string[] = [
  ...eachWithPhases('PASSIVE', 'ATTACK_FAULT_COMMIT', 'TECHNICAL_MISTAKE_COMMIT', 'LOST_BALL'),
  'FOUL_RECEIVE',
  'TECHNICAL_MISTAKE_PROVOKE',
  'ATTACK_FAULT_PROVOKE',
  'LOST_BALL_PROVOKE',
  'ALL_LOST_BALL',
];

export const miscEventCounterTypes: readonly string[] = [
  ...eachWithPhases('2MIN_PROVOKE', '7M_PROVOKE', '1-1_WON', '7M_PROVOKE_SUSPENSION', 'FOUL_RECEIVE', 'SHOT_BLOCKED'),
  'FOUL_COMMIT',
  '2MIN_COMMIT',
  '7M_COMMIT',
  '7M_SUSPENSION_COMMIT',
  'BLOCK',
  '1-1_LOST',
];

export const suspensionCounterTypes: readonly string[] = eachWithPhases(
  '2_MIN',
  'YELLOW_CARD',
  'RED_CARD',
  'BLUE_CARD',
);

/** The events on which possessions are counted. */
export const possessionsSubscriptionModel: readonly EventType[] = [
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
];
