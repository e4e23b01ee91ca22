/** Every event of a game, in the order in which the whole list is subscribed. */
export const PlayerEventModelOptions = [
  'FIRST_HALF_START',
  'FIRST_HALF_END',
  'SECOND_HALF_START',
  'SECOND_HALF_END',
  'ATTACK_FAULT_COMMIT',
  'TECHNICAL_MISTAKE_COMMIT',
  'LOST_BALL',
  'SHOT_BLOCKED',
  'PASSIVE',
  '2MIN_PROVOKE',
  '7M_PROVOKE',
  '1-1_WON',
  '7M_PROVOKE_SUSPENSION',
  '2_MIN',
  'YELLOW_CARD',
  'GOAL_ASSIST',
  'FOUL_RECEIVE',
  'ATTACK_FAULT_PROVOKE',
  'FOUL_COMMIT',
  'BLOCK',
  '2MIN_COMMIT',
  '7M_COMMIT',
  '7M_SUSPENSION_COMMIT',
  'LOST_BALL_PROVOKE',
  'TECHNICAL_MISTAKE_PROVOKE',
  '1-1_LOST',
  'RED_CARD',
  'BLUE_CARD',
  'GOAL',
  'SAVE',
  'POST_OUT',
  'PLAY_TIME_START',
  'PLAY_TIME_END',
  'GK_SAVE',
  'GK_GOAL',
  'SUSPENSION_TO_BENCH_YELLOW_CARD',
  'SUSPENSION_TO_BENCH_2_MIN',
  'SUSPENSION_TO_BENCH_RED_CARD',
  'SUSPENSION_TO_BENCH_BLUE_CARD',
  'TIME_OUT',
] as const;
export type EventType = (typeof PlayerEventModelOptions)[number];

export const executionPositionsAsStringList = [
  'LEFT_WING',
  'LEFT_6M',
  'CENTER_6M',
  'RIGHT_6M',
  'RIGHT_WING',
  'LEFT_9M',
  'CENTER_9M',
  'RIGHT_9M',
  '7_METERS',
  'OPPOSITE_FIELD',
] as const;
export type ShootingPosition = (typeof executionPositionsAsStringList)[number];

/** What figures and drawings call the zones from which players shoot. */
export const zoneNames = {
  LEFT_WING: 'LeftWing',
  LEFT_6M: 'Left6m',
  CENTER_6M: 'Center6m',
  RIGHT_6M: 'Right6m',
  RIGHT_WING: 'RightWing',
  LEFT_9M: 'Left9m',
  CENTER_9M: 'Center9m',
  RIGHT_9M: 'Right9m',
  '7_METERS': '7Meters',
  OPPOSITE_FIELD: 'OppositeField',
} as const satisfies Record<ShootingPosition, string>;
export type ZoneName = (typeof zoneNames)[ShootingPosition];

/** What users read, once it is translated. */
export const zoneLabels = {
  LEFT_WING: 'Left Wing',
  LEFT_6M: 'Left 6M',
  CENTER_6M: 'Center 6M',
  RIGHT_6M: 'Right 6M',
  RIGHT_WING: 'Right Wing',
  LEFT_9M: 'Left 9M',
  CENTER_9M: 'Center 9M',
  RIGHT_9M: 'Right 9M',
  '7_METERS': '7 Meters',
  OPPOSITE_FIELD: 'Opposite Field',
} as const satisfies Record<ShootingPosition, string>;

/** Cells 1 to 9 are the goal mouth; 0, 10 and 11 lie beside and above it, where shots miss. */
export const shotLocationAsStringList = ['0', '1', '2', '3', '4', '5', '6', '7', '8', '9', '10', '11'] as const;
export type GoalCell = (typeof shotLocationAsStringList)[number];
export const netCells = ['1', '2', '3', '4', '5', '6', '7', '8', '9'] as const satisfies readonly GoalCell[];
export type NetCell = (typeof netCells)[number];
export const missCells = ['0', '10', '11'] as const satisfies readonly GoalCell[];
export type MissCell = (typeof missCells)[number];

export const teamMarkers = ['HOME', 'VISITOR'] as const;
export type TeamMarker = (typeof teamMarkers)[number];

export type HalfTime = 'T1' | 'T2';

export type Phase = 'OFFENSE_POSITIONAL' | 'COUNTER_GOAL' | 'FAST_BREAK';

/** The phases as counters list them; no tracked event carries the last one. */
export const phaseSlots = ['OFFENSE_POSITIONAL', 'COUNTER_GOAL', 'FAST_BREAK', 'PHASE_UNDEFINED'] as const;
export type PhaseSlot = (typeof phaseSlots)[number];

/** Numerical situations of the team with the ball. */
export const offenseSystems = [
  'EQUALITY',
  'EQUALITY-5+1vs6',
  'EQUALITY-6vs5+1',
  'SUPERIORITY-6vs5',
  'SUPERIORITY-7vs6',
  'SUPERIORITY-OTHER',
  'INFERIORITY-5vs6',
  'INFERIORITY-6vs7',
  'INFERIORITY-OTHER',
] as const;
export type OffenseSystem = (typeof offenseSystems)[number];

export const defenseSystems = ['6:0', '5:1', '3:2:1', '4:2', 'OTHER'] as const;
export type DefenseSystem = (typeof defenseSystems)[number];

export const playerPositions = ['gk', 'lw', 'rw', 'lb', 'rb', 'cb', 'lp'] as const;
export type PlayerPosition = (typeof playerPositions)[number];
