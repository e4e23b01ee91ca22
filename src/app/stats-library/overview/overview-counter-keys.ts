/*
 * Builds the text keys under which the overview counters are filed and found again. A key grows
 * from phase and defence system, which make a cell, then gets an action in front and a situation
 * behind. The lists serve to set up the counter maps, while the nested lookup gives the same keys
 * to code that reads many of them. Both are composed by the same function, so writing and reading
 * can't drift apart.
 */
import { joinKey, joinName } from '../join-key';
import {
  defenseSystems,
  offenseSystems,
  phaseSlots,
  playerPositions,
  type DefenseSystem,
  type OffenseSystem,
  type PhaseSlot,
  type PlayerPosition,
} from '../vocabulary';

/**
 * The order carries over into the key lists, where the equality keys come first and the
 * inferiority keys last.
 */
export const baseSituations = ['EQUALITY', 'SUPERIORITY', 'INFERIORITY'] as const;
export type BaseSituation = (typeof baseSituations)[number];

/** Situations in which failed shots and lost balls are counted apart, too. */
const trackedSituations = [
  'EQUALITY-5+1vs6',
  'EQUALITY',
  'SUPERIORITY-6vs5',
  'SUPERIORITY-7vs6',
] as const satisfies readonly OffenseSystem[];

/** Goals, saved shots, posts and outs, lost balls, saves of the goalkeeper. */
export type ActionPrefix = 'GOAX' | 'SAV' | 'PST' | 'XLOST_BALL' | 'GKSAX';
/**
 * Possessions stand apart from the actions, as they are held in counters of their own that take a
 * possession id.
 */
export type CellPrefix = ActionPrefix | 'POSSES';

/** A cell of the overview tables, "FAST_BREAK-AGAINST_5:1". */
export type PhaseKey = `${PhaseSlot}-AGAINST_${DefenseSystem}`;

/** "GOAX-FAST_BREAK-AGAINST_5:1-SUPERIORITY" */
export type SituationalKey<
  Prefix extends CellPrefix,
  Situation extends BaseSituation | OffenseSystem,
> = `${Prefix}-${PhaseKey}-${Situation}`;

export function phaseKey(phase: PhaseSlot, defenseSystem: DefenseSystem): PhaseKey {
  // The underscore joins words within a part and the hyphen joins the parts; code that splits keys
  // relies on this.
  return joinKey(phase, joinName('AGAINST', defenseSystem));
}

/** "GOALPOS-LW" */
export function scorerKey(role: PlayerPosition): `GOALPOS-${Uppercase<PlayerPosition>}` {
  // Roles are lower case in the vocabulary and upper case in the key, so whoever reads a role back
  // out of a key has to lower it again.
  return joinKey('GOALPOS', role.toUpperCase() as Uppercase<PlayerPosition>);
}

/** Phases change fastest. */
export const phaseKeys: readonly PhaseKey[] = defenseSystems.flatMap((system) =>
  phaseSlots.map((phase) => phaseKey(phase, system)),
);

export function situationalKey<Prefix extends CellPrefix, Situation extends BaseSituation | OffenseSystem>(
  prefix: Prefix,
  cell: PhaseKey,
  situation: Situation,
): SituationalKey<Prefix, Situation> {
  // For 'GOAX' in the cell "FAST_BREAK-AGAINST_5:1" the inner call gives
  // "GOAX-FAST_BREAK-AGAINST_5:1", and the outer one appends "-SUPERIORITY". The intermediate text
  // is reused for the other situations of the cell.
  return joinKey(joinKey(prefix, cell), situation);
}

type KeysOfCell<Prefix extends CellPrefix> = {
  readonly [Situation in BaseSituation | OffenseSystem]: SituationalKey<Prefix, Situation>;
};

function keysByCell<Prefix extends CellPrefix>(prefix: Prefix): Readonly<Record<PhaseKey, KeysOfCell<Prefix>>> {
  // 'EQUALITY' is in both lists. The later entry replaces the earlier one with the same key, so
  // nothing is lost.
  const situations = [...baseSituations, ...offenseSystems];
  const keysOf = (cell: PhaseKey) =>
    Object.fromEntries(situations.map((situation) => [situation, situationalKey(prefix, cell, situation)]));
  // Object.fromEntries forgets which names it was given; the cast restores them and is true
  // because phaseKeys runs over every phase and defence system.
  return Object.fromEntries(phaseKeys.map((cell) => [cell, keysOf(cell)])) as Record<PhaseKey, KeysOfCell<Prefix>>;
}

/** The keys of each cell, composed once: showing the tables takes thousands of them. */
export const situationalKeys = {
  GOAX: keysByCell('GOAX'),
  SAV: keysByCell('SAV'),
  PST: keysByCell('PST'),
  XLOST_BALL: keysByCell('XLOST_BALL'),
  GKSAX: keysByCell('GKSAX'),
  POSSES: keysByCell('POSSES'),
} satisfies Record<CellPrefix, unknown>;

/** Cells change fastest, then situations. */
function keyList<Prefix extends CellPrefix, Situation extends BaseSituation | OffenseSystem>(
  prefixes: readonly Prefix[],
  situations: readonly Situation[],
): readonly SituationalKey<Prefix, Situation>[] {
  // With 20 cells, a step to the next situation moves 20 places and a step to the next prefix 20
  // times the number of situations.
  return prefixes.flatMap((prefix) =>
    situations.flatMap((situation) => phaseKeys.map((cell) => situationalKey(prefix, cell, situation))),
  );
}

export const overviewStatsSubscriptionModel = keyList(['GOAX', 'SAV', 'PST', 'XLOST_BALL'], baseSituations);

export const goalKeeperOverviewCounterModel = keyList(['GKSAX'], baseSituations);

/**
 * 'ALL_POSSX' is the team's total and belongs to no cell, so it stands before the 60 keys that do.
 */
export const overviewStatsPossessionCounterSubscriptionModel = [
  'ALL_POSSX',
  ...keyList(['POSSES'], baseSituations),
] as const;

/**
 * Goals get a key in all nine offence systems, failed shots and lost balls only in the four
 * tracked ones. An efficiency can therefore be given for any system, a count of failures cannot.
 */
export const overviewSubscriptionModelGoalsExtendedEff = [
  ...keyList(['GOAX'], offenseSystems),
  ...keyList(['SAV', 'XLOST_BALL', 'PST'], trackedSituations),
];

export const overviewSubscriptionModelPossessionsExtendedEff = keyList(['POSSES'], offenseSystems);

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

/**
 * These have no phase or situation: "DEF_6:0" counts how often this team itself defended that way.
 */
export const overviewDefenseSystemCounterSubscriptionModel = defenseSystems.map((system) => joinName('DEF', system));

export const overviewPlayerPossitionsGoals = playerPositions.map(scorerKey);
