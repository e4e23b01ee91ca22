import { joinKey } from '../join-key';
import { phaseSlots, type PhaseSlot } from '../vocabulary';

const familiesBySituation = ['GOALS', 'FAILED_SHOTS', 'POST_OUT', 'POSSESSIONS', 'DEF_POSS', 'LOST_BALLS'] as const;
const plainFamilies = ['SAVES', 'RECEIVED_GOALS'] as const;
const singleKeys = [
  'RECEIVED_PO',
  'ATTACK_FAULT_COMMIT',
  'ATTACK_FAULT_PROVOKE',
  'LOST_BALL',
  'LOST_BALL_PROVOKE',
  'TECHNICAL_MISTAKE_COMMIT',
  'TECHNICAL_MISTAKE_PROVOKE',
  '2MIN_PROVOKE',
  '2MIN_COMMIT',
  '7M_PROVOKE_SUSPENSION',
  '7M_SUSPENSION_COMMIT',
  '7M_PROVOKE',
  '7M_COMMIT',
  'SHOT_BLOCKED',
  'BLOCK',
  '1-1_WON',
  '1-1_LOST',
  'FOUL_RECEIVE',
  'FOUL_COMMIT',
  '2_MIN',
  'YELLOW_CARD',
  'RED_CARD',
  'BLUE_CARD',
  '7METERS_FAILED_SHOT',
  '7METERS_POST_OUT',
  'ASSIST',
] as const;

/** Counted in all and by phase. */
export type CounterFamily = (typeof familiesBySituation)[number] | (typeof plainFamilies)[number];
/** Counted by numerical situation, too. */
export type SituationCounterFamily = (typeof familiesBySituation)[number];
export type PlayerCounterKey =
  | CounterFamily
  | `${CounterFamily}-${PhaseSlot}`
  | `${SituationCounterFamily}-${'EQUALITY' | 'SUPERIORITY'}`
  | (typeof singleKeys)[number];

const withPhases = (family: CounterFamily): PlayerCounterKey[] => [
  family,
  ...phaseSlots.map((phase) => joinKey(family, phase)),
];

/** Every counter of a player in the team overview. */
export const playerCounterKeys: readonly PlayerCounterKey[] = [
  ...familiesBySituation.flatMap((family) => [
    ...withPhases(family),
    joinKey(family, 'EQUALITY'),
    joinKey(family, 'SUPERIORITY'),
  ]),
  ...plainFamilies.flatMap(withPhases),
  ...singleKeys,
];
