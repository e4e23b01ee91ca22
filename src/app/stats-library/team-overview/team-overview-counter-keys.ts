/*
 * Builds the list of counter names a player can have, together with the types that describe the
 * same strings. Each family yields its plain name and one name for each phase slot, and the
 * families by situation add two more for equality and superiority. The single keys join the list
 * as they are.
 */
import { joinKey } from '../join-key';
import { overviewDoubleEventsCounterSubscriptionModel } from '../overview/overview-counter-keys';
import { phaseSlots, type PhaseSlot } from '../vocabulary';

const familiesBySituation = ['GOALS', 'FAILED_SHOTS', 'POST_OUT', 'POSSESSIONS', 'DEF_POSS', 'LOST_BALLS'] as const;
const plainFamilies = ['SAVES', 'RECEIVED_GOALS'] as const;
const singleKeys = [
  'RECEIVED_PO',
  ...overviewDoubleEventsCounterSubscriptionModel,
  '7METERS_FAILED_SHOT',
  '7METERS_POST_OUT',
  'ASSIST',
] as const;

/** Counted in all and by phase. */
export type CounterFamily = (typeof familiesBySituation)[number] | (typeof plainFamilies)[number];
/** Counted by numerical situation, too. */
export type SituationCounterFamily = (typeof familiesBySituation)[number];
/**
 * Has to stay in step with what joinKey builds, for example 'GOALS-FAST_BREAK' or
 * 'GOALS-EQUALITY'. 'SAVES-EQUALITY' is no valid key, because the plain families have no
 * situation.
 */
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
