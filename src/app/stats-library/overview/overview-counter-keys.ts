import { joinKey, joinName } from '../join-key';
import {
  defenseSystems,
  offenseSystems,
  phaseSlots,
  playerPositions,
  type OffenseSystem,
  type PlayerPosition,
} from '../vocabulary';

export const baseSituations = ['EQUALITY', 'SUPERIORITY', 'INFERIORITY'] as const;
export type BaseSituation = (typeof baseSituations)[number];

/** Situations in which failed shots and lost balls are counted apart, too. */
const trackedSituations = [
  'EQUALITY-5+1vs6',
  'EQUALITY',
  'SUPERIORITY-6vs5',
  'SUPERIORITY-7vs6',
] as const satisfies readonly OffenseSystem[];

/** A cell of the overview tables, "FAST_BREAK-AGAINST_5:1". */
export function phaseKey(phase: string, defenseSystem: string): string {
  return joinKey(phase, joinName('AGAINST', defenseSystem));
}

/** "GOAX-FAST_BREAK-AGAINST_5:1-SUPERIORITY" */
export function situationalKey(prefix: string, cell: string, situation: string): string {
  return joinKey(joinKey(prefix, cell), situation);
}

/** "GOALPOS-LW" */
export function scorerKey(role: PlayerPosition): string {
  return joinKey('GOALPOS', role.toUpperCase());
}

/** Phases change fastest, then defence systems, then situations. */
function situationalKeys(prefix: string, situations: readonly string[]): string[] {
  return situations.flatMap((situation) =>
    defenseSystems.flatMap((system) =>
      phaseSlots.map((phase) => situationalKey(prefix, phaseKey(phase, system), situation)),
    ),
  );
}

export const overviewStatsSubscriptionModel: readonly string[] = ['GOAX', 'SAV', 'PST', 'XLOST_BALL'].flatMap(
  (prefix) => situationalKeys(prefix, baseSituations),
);

export const goalKeeperOverviewCounterModel: readonly string[] = situationalKeys('GKSAX', baseSituations);

export const overviewStatsPossessionCounterSubscriptionModel: readonly string[] = [
  'ALL_POSSX',
  ...situationalKeys('POSSES', baseSituations),
];

export const overviewSubscriptionModelGoalsExtendedEff: readonly string[] = [
  ...situationalKeys('GOAX', offenseSystems),
  ...['SAV', 'XLOST_BALL', 'PST'].flatMap((prefix) => situationalKeys(prefix, trackedSituations)),
];

export const overviewSubscriptionModelPossessionsExtendedEff: readonly string[] = situationalKeys(
  'POSSES',
  offenseSystems,
);

/** What a player does and its counterpart on the other side, pair by pair; then the sanctions. */
export const overviewDoubleEventsCounterSubscriptionModel = [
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
] as const;
export type DoubleEventKey = (typeof overviewDoubleEventsCounterSubscriptionModel)[number];

export const overviewDefenseSystemCounterSubscriptionModel: readonly string[] = defenseSystems.map((system) =>
  joinName('DEF', system),
);

export const overviewPlayerPossitionsGoals: readonly string[] = playerPositions.map(scorerKey);
