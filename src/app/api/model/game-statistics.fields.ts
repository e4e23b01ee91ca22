/*
 * Builds the ordered field names of team and player results, and maps the shot figures among them
 * to counter keys. Small helpers pair a field name with its key; the two maps collect these pairs,
 * and the two field lists start with the maps' keys, so reordering a map also reorders the fields.
 * The same name can stand for different counters: the saves by phase use 'GK-SAVE' for a team but
 * 'SAVE' for a player. Literal types are kept throughout, so that the compiler can check the
 * composed names against the figure types.
 */
import type { GoalCell, GoalCounterType, Phase, ShootingPosition } from '../../stats-library';
import { capitalized, joinKey, joinName } from '../../stats-library/join-key';
import {
  executionPositionsAsStringList,
  missCells,
  netCells,
  playerPositions,
  shotLocationAsStringList,
  zoneNames,
} from '../../stats-library/vocabulary';
import type { PhaseName, PlayerFigure, PlayerStatsDto, TeamFigure, TeamStatsDto } from './game-statistics.model';

/*
 * The fields of a game's result, in the order in which they are sent. Most names follow a rule: a word for what is
 * counted, then phase, situation, shooting position or goal cell.
 */

const phaseNames = {
  OFFENSE_POSITIONAL: 'OffensePositional',
  FAST_BREAK: 'FastBreak',
  COUNTER_GOAL: 'CounterGoal',
} as const satisfies Record<Phase, PhaseName>;

/**
 * The usual order of phases, which also sets `phaseNameOrder`.
 */
const phases = ['OFFENSE_POSITIONAL', 'FAST_BREAK', 'COUNTER_GOAL'] as const;
/**
 * Holds the same phases with the last two swapped, because position decides the field order:
 * gkSaveCounterGoal comes before gkSaveFastBreak, whereas savesFastBreak comes before
 * savesCounterGoal.
 */
const goalkeeperPhases = ['OFFENSE_POSITIONAL', 'COUNTER_GOAL', 'FAST_BREAK'] as const;
/**
 * Replaces the default position order for the postOut figures alone. `satisfies` rejects a name
 * that is no shooting position and still keeps the exact literals for the composed names.
 */
const missPositions = [
  'CENTER_6M',
  'CENTER_9M',
  'LEFT_6M',
  'LEFT_9M',
  'LEFT_WING',
  'OPPOSITE_FIELD',
  'RIGHT_6M',
  'RIGHT_9M',
  'RIGHT_WING',
  '7_METERS',
] as const satisfies readonly ShootingPosition[];

/** Every name that two lists give together; the second list runs faster. */
export function cross<First, Second, Name>(
  first: readonly First[],
  second: readonly Second[],
  name: (first: First, second: Second) => Name,
): Name[] {
  // The callback may put the parts in another order than the lists. In `playedTimeFigures`, '' and
  // 'Inferiority' with 'Offense' and 'Defense' give playedTimeOffense, playedTimeDefense,
  // playedTimeOffenseInferiority, playedTimeDefenseInferiority. An empty list on either side gives
  // no names.
  return first.flatMap((one) => second.map((other) => name(one, other)));
}

// Each shot figure comes with the goal consumer's counter that holds it.

function byPhase<Word extends string, Event extends string>(word: Word, event: Event, order: readonly Phase[]) {
  // The field takes the phase's readable name, the counter key its raw one: 'goals' and 'GOAL'
  // with FAST_BREAK give 'goalsFastBreak' beside joinKey('GOAL', 'FAST_BREAK'). `as const` makes
  // each pair a tuple, the form in which the maps take their entries.
  return order.map((phase) => [`${word}${phaseNames[phase]}`, joinKey(event, phase)] as const);
}

function byPosition<Word extends string, Event extends string>(
  word: Word,
  event: Event,
  order: readonly ShootingPosition[] = executionPositionsAsStringList,
) {
  // Position names differ on the two sides: the field uses the entry in `zoneNames`, the counter
  // key the position itself. A position added to the order therefore needs a zone name too.
  return order.map((position) => [`${word}${zoneNames[position]}`, joinKey(event, position)] as const);
}

function byCell<Word extends string, Event extends string, Cell extends GoalCell>(
  word: Word,
  event: Event,
  cells: readonly Cell[],
) {
  // Cells are spelt alike in field and counter key, so no lookup is needed. The `Cell` parameter
  // keeps net cells and miss cells apart in the resulting name types.
  return cells.map((cell) => [`${word}${cell}`, joinKey(event, cell)] as const);
}

function byConnection<Word extends string, Prefix extends string>(word: Word, prefix: Prefix) {
  // Joins position and cell first and puts the prefix before the result, with `joinName` both
  // times, not the `joinKey` of the other helpers. All cells of one position come before the next
  // position.
  return cross(
    executionPositionsAsStringList,
    shotLocationAsStringList,
    (position, cell) => [`${word}${zoneNames[position]}${cell}`, joinName(prefix, joinName(position, cell))] as const,
  );
}

/**
 * Both maps spread this list, so a change of order here moves the fields of teams and players
 * alike.
 */
const shotsByPlace = [
  ...byPosition('goals', 'GOAL'),
  ...byPosition('saves', 'SAVE'),
  ...byCell('goals', 'GOAL', netCells),
  ...byCell('saves', 'SAVE', netCells),
];
/**
 * Misses have their own cell list, since a ball that misses has no net cell.
 */
const misses = [...byPosition('postOut', 'POST_OUT', missPositions), ...byCell('postOut', 'POST_OUT', missCells)];
/**
 * All 'goals' pairs come before the first 'shoots' pair. Each half holds one entry for every
 * position and cell together.
 */
export const connections = [...byConnection('goals', 'CONNECT_G'), ...byConnection('shoots', 'CONNECT_S')];

/** A team's figures that are counters of the goal consumer. To the failed 7-metre throws the goals are added. */
export const teamShotCounters: ReadonlyMap<TeamFigure, GoalCounterType> = new Map([
  ...byPhase('goals', 'GOAL', phases),
  ...byPhase('saves', 'GK-SAVE', phases),
  ...shotsByPlace,
  ...byPhase('gkSave', 'GK-SAVE', goalkeeperPhases),
  ...misses,
  ...connections,
  ['shots7Meters', '7-M_FAILED_SHOT'],
  ...byPhase('gkReceived', 'GKRECEIVED', goalkeeperPhases),
  ['opponentFailedShots', 'OPPONENT_FAILED_SHOTX'],
]);

/** A player's. For a goalkeeper they tell what he faced. */
export const playerShotCounters: ReadonlyMap<PlayerFigure, GoalCounterType> = new Map([
  ...byPhase('saves', 'SAVE', phases),
  ...shotsByPlace,
  ...misses,
  ...connections,
  ['gkReceivedGoals7Meters', 'GK-RECEIVED_7_METERS'],
  ['gkSaves7Meters', 'GK-SAVE_7_METERS'],
]);

/** Events while a team, or a player on court, attacked, and all of them by side. */
export const situationEventFigures = [
  'eventsFastBreak',
  'eventsCounterGoal',
  'eventsOffensePositional',
  'eventsSuperiority7vs6',
  'eventsSuperiority6vs5',
  'eventsSuperiorityOthers',
  'eventsEquality',
  'eventsInferiority',
  'eventsDefense',
  'eventsOffense',
] as const satisfies readonly (TeamFigure & PlayerFigure)[];

/** Seconds on court. */
export const playedTimeFigures = cross(
  ['', 'Inferiority', 'Superiority', 'Equality'] as const,
  ['Offense', 'Defense'] as const,
  (situation, side) => `playedTime${side}${situation}` as const,
);

/**
 * Only the player list spreads these, at its very end. They are the figures that a player's record
 * may lack.
 */
export const cardFigures = ['yellowCard', 'blueCard', 'redCard'] as const;

/** Sent as 0: nobody fills them. */
export const unusedTeamFigures = {
  effAgainst60: 0,
  effAgainst51: 0,
  effAgainst321: 0,
  effAgainst42: 0,
  effAgainstOther: 0,
  effSuperiority: 0,
  eff7vs6: 0,
} as const satisfies Partial<Record<TeamFigure, 0>>;

/**
 * Spread into both field lists as one block, so a name added here must exist among the team
 * figures and the player figures.
 */
const duelsAndRates = [
  'sevenMetersCommit',
  'sevenMetersProvoke',
  'sevenMSuspCommit',
  'sevenMSuspProvoke',
  'foulCommit',
  'foulReceive',
  'oneAndOneLost',
  'oneAndOneWon',
  'block',
  'shotBlocked',
  'efficiency',
  'shotEfficiency',
  'lostBallPerc',
] as const;
/**
 * Kept apart from the other duel figures because both lists place these right after
 * lostBallsCounterGoal, well before that block.
 */
export const mistakeFigures = [
  'attackFaultProvoke',
  'attackFaultCommit',
  'technicalMistakeProvoke',
  'technicalMistakeCommit',
] as const;
/** Figures by time count five minutes each, and are named by the last one. */
export const bucketMinutes = [5, 10, 15, 20, 25, 30, 35, 40, 45, 50, 55, 60] as const;
/** The numerical situations whose shots and lost balls are sent apart. */
export const detailedSituations = ['Equality6vs6', 'Equality5p1vs6', 'Superiority6vs5', 'Superiority7vs6'] as const;
/**
 * Gives OffensePositional, FastBreak, CounterGoal: the order inside each group of phase fields
 * that the lists below compose.
 */
export const phaseNameOrder = phases.map((phase) => phaseNames[phase]);
/**
 * The order of `playerPositions` carries over to the assist fields, by giver and then by receiver.
 * Three roles would give six names, since nobody assists himself.
 */
const roleNames = playerPositions.map(capitalized);
/** One for each pair of two roles: who passes, then who scores. */
export const assists = roleNames.flatMap((giver) =>
  roleNames
    .filter((receiver) => receiver !== giver)
    .map((receiver) => `assist${giver}${receiver}` as Extract<TeamFigure, `assist${string}`>),
);

/**
 * The type rejects a misspelt name but accepts a list that leaves one out, so a new team figure
 * has to be added here by hand or through one of the spread lists. The time figures run through
 * all minutes before the next word: possMin5 to possMin60, then lostBallMin5, which makes 4 × 12 =
 * 48 names.
 */
export const teamStatsFields: readonly (keyof TeamStatsDto)[] = [
  ...teamShotCounters.keys(),
  'teamId',
  'teamName',
  'possessionsPlayed',
  'goals',
  'saves',
  'lostBalls',
  'lostBallsOffensePositional',
  'lostBallsFastBreak',
  'lostBallsCounterGoal',
  ...mistakeFigures,
  'pace',
  'lostBallProvoke',
  'lostBall',
  'twoMinCommit',
  'twoMinProvoke',
  ...duelsAndRates,
  'def6To0',
  'def5To1',
  'def3to2to1',
  'def4to2',
  'defOther',
  'possessionsOffensePositional',
  'possessionsCounterGoal',
  'possessionsFastBreak',
  ...cross(
    ['Equality', 'Superiority', 'Inferiority'] as const,
    phaseNameOrder,
    (situation, phase) => `eff${phase}${situation}` as const,
  ),
  'effAgainst60',
  'effAgainst51',
  'effAgainst321',
  'effAgainst42',
  'effAgainstOther',
  ...cross(['postOut', 'failedShots'] as const, phaseNameOrder, (word, phase) => `${word}${phase}` as const),
  ...cross(
    ['Superiority', 'Inferiority', 'Equality'] as const,
    ['sixZero', 'fiveOne', 'threeTwoOne', 'fourTwo', 'other'] as const,
    (situation, defense) => `${defense}${situation}Efficiency` as const,
  ),
  'effSuperiority',
  'eff7vs6',
  'effDefense',
  ...cross(
    ['poss', 'lostBall', 'goal', 'saves'] as const,
    bucketMinutes,
    (word, minute) => `${word}Min${minute}` as const,
  ),
  ...assists,
  'superiorityEfficiency',
  'equalityEfficiency',
  'inferiorityEfficiency',
  'totalShots',
  'possessionsEquality',
  'goalsEquality',
  'goalsInferiority',
  'goalsSuperiority',
  'possessionsSuperiority',
  'defensePossessions',
  'defenseReceivedGoals',
  ...cross(
    detailedSituations,
    ['possessions', 'goals', 'saves', 'lostBalls', 'postOut', 'shots'] as const,
    (situation, word) => `${word}${situation}` as const,
  ),
  ...situationEventFigures,
  ...playedTimeFigures,
  'noGoals',
  'efficiencyDefense',
  'timeOuts',
  'gkReceivedInferiority',
];

/**
 * Follows its own order, not the team's: teamName, for instance, comes before teamId here. Names
 * that both lists hold must therefore be moved in each of them, unless they come from a shared
 * block.
 */
export const playerStatsFields: readonly (keyof PlayerStatsDto)[] = [
  ...playerShotCounters.keys(),
  'playerId',
  'playerName',
  'playerPosition',
  'playerBackNumber',
  'teamName',
  'teamId',
  'timePlayed',
  'possessionsPlayed',
  'goals',
  'saves',
  'lostBalls',
  'lostBallsOffensePositional',
  'lostBallsFastBreak',
  'lostBallsEquality',
  'lostBallsSuperiority',
  'lostBallsCounterGoal',
  ...mistakeFigures,
  'lostBallProvoke',
  'lostBall',
  'twoMinCommit',
  'twoMinProvoke',
  'suspTwoMin',
  ...duelsAndRates,
  'score',
  'plusMinus',
  'failedShotsOffensePositional',
  'failedShotsFastBreak',
  'failedShotsCounterGoal',
  'postOut',
  'receivedGoals',
  'totalShots',
  'possessionsOffensePositional',
  'possessionsCounterGoal',
  'possessionsFastBreak',
  'goalsSuperiority',
  'goalsEquality',
  'possessionsSuperiority',
  'possessionsEquality',
  'shots7Meters',
  'assist',
  'gkPostOut',
  ...cross(
    ['defensePoss', 'defenseReceivedGoals'] as const,
    phaseNameOrder,
    (word, phase) => `${word}${phase}` as const,
  ),
  'playerScore',
  'score5',
  'scorePos',
  'scoreNeg',
  'scoreAttack',
  'scoreDef',
  'postOutOffensePositional',
  'postOutFastBreak',
  'postOutCounterGoal',
  'postOutEquality',
  'postOutSuperiority',
  'failedShotsEquality',
  'failedShotsSuperiority',
  'goalsOffensePositional',
  'goalsCounterGoal',
  'goalsFastBreak',
  ...situationEventFigures,
  ...playedTimeFigures,
  ...cardFigures,
];
