/** Games whose stored statistics are known not to fit their records. Whatever the replay counts is right for them. */
export const GamesKeepConflictingProperties: readonly number[] = [];

/** May differ in every game: a team can have got another name since. */
export const KeptStatisticProperties: readonly string[] = ['teamName'];

/** Never compared: older versions counted them in another way, or not at all. */
export const IgnoredStatisticProperties: ReadonlySet<string> = new Set([
  'lostBallPerc',
  'defenseReceivedGoals',
  ...[
    'FastBreak',
    'CounterGoal',
    'OffensePositional',
    'Superiority7vs6',
    'Superiority6vs5',
    'SuperiorityOthers',
    'Equality',
    'Inferiority',
    'Defense',
    'Offense',
  ].map((name) => `events${name}`),
  ...['', 'Inferiority', 'Superiority', 'Equality'].flatMap((name) => [
    `playedTimeOffense${name}`,
    `playedTimeDefense${name}`,
  ]),
  'efficiencyDefense',
  'noGoals',
  ...[
    'Offense',
    'Defense',
    'Goals',
    'Possessions',
    'Efficiency',
    'NoGoal',
    'PossessionsDefense',
    'EfficiencyDefense',
  ].flatMap((name) => [`bestLineup${name}`, `worseLineup${name}`]),
  'playerScore',
  'scorePos',
  'scoreNeg',
  'scoreAttack',
  'score',
  'score5',
  'scoreDef',
  'plusMinus',
  'assist',
]);

export interface Difference {
  property: string;
  stored: unknown;
  counted: unknown;
}

/** Where the figures that a replay has counted aren't those stored with the game. */
export function findDifferences(counted: object, storedEntry: object): Difference[] {
  const stored = storedEntry as Record<string, unknown>;
  return Object.entries(counted)
    .filter(([property, value]) => !IgnoredStatisticProperties.has(property) && differs(value, stored[property]))
    .map(([property, value]) => ({ property, stored: stored[property], counted: value }));
}

function differs(counted: unknown, stored: unknown): boolean {
  if (typeof counted === 'string') return counted != stored; // "5" is 5
  if (typeof counted !== 'number') return false;
  // Versions have rounded figures in different ways.
  const figure = stored === undefined ? NaN : Number(stored);
  return Math.round(counted) !== Math.round(figure) && Math.trunc(counted) !== Math.trunc(figure);
}
