/*
 * Builds one table for teams and one for players by crossing short word lists into figure names.
 * `satisfies` checks these names against the figures of a single game, so a misspelt one doesn't
 * compile. The lists are grouped by whether they get a total, an average or both, and
 * `aggregateFields` turns each group into entries. The aggregate types in statistics.model.ts take
 * their keys from the two tables, so a change to a list changes those types too.
 */
import { capitalized } from '../../stats-library/join-key';
import { missCells, netCells, shotLocationAsStringList, zoneNames } from '../../stats-library/vocabulary';
import {
  assists,
  bucketMinutes,
  cross,
  detailedSituations,
  mistakeFigures,
  phaseNameOrder,
} from './game-statistics.fields';
import type { PlayerFigure, TeamFigure } from './game-statistics.model';

/*
 * The figures of a team or a player over many games, and from which figure of each game they come. "total" is the sum,
 * "avg" the mean of a game.
 */

export interface AggregateField<Name extends string, Figure extends string> {
  /**
   * Prefix and figure joined: "total" and `totalShots` make totalTotalShots.
   */
  name: Name;
  figure: Figure;
  isAverage: boolean;
}

/** Figures whose name over many games isn't simply "total" or "avg" and their name in one game. */
const totalNames = {
  possessionsPlayed: 'Possessions',
  timePlayed: 'Time',
  block: 'ShotBlock',
  goalsCounterGoal: 'GoalsCounterGoals',
  savesCounterGoal: 'SavesCounterGoals',
  lostBallsCounterGoal: 'LostBallsCounterGoals',
  def6To0: 'DefenseSixToZero',
  def5To1: 'DefenseFiveToOne',
  def3to2to1: 'DefenseThreeToTwoToOne',
  def4to2: 'DefenseFourToTwo',
  defOther: 'DefenseOther',
  gkSaves7Meters: 'GkSaves7m',
  gkReceivedGoals7Meters: 'GkReceived7m',
} as const;
/**
 * Only the average of `lostBalls` is renamed, to avgTotalBalls; its total stays totalLostBalls.
 */
const averageNames = { ...totalNames, lostBalls: 'TotalBalls' } as const;
/**
 * Used for teams only: `possessionsFastBreak` becomes totalPossFastBreak there, but
 * totalPossessionsFastBreak for a player.
 */
const teamPossessionNames = {
  possessionsOffensePositional: 'PossOffensePositional',
  possessionsFastBreak: 'PossFastBreak',
  possessionsCounterGoal: 'PossCounterGoal',
} as const;

/**
 * Repeats at type level the choice that `aggregateFields` makes at run time. The two must agree,
 * since the cast there hides any difference from the compiler.
 */
type NameOf<Figure extends string, Names> = Figure extends keyof Names ? Names[Figure] & string : Capitalize<Figure>;

/**
 * Looks each figure up in `names` and capitalizes it if it isn't there. With "avg" and
 * `averageNames`, `block` gives avgShotBlock and `goals` gives avgGoals.
 */
function aggregateFields<Prefix extends 'total' | 'avg', Figure extends string, Names extends Record<string, string>>(
  prefix: Prefix,
  figures: readonly Figure[],
  names: Names,
): AggregateField<`${Prefix}${NameOf<Figure, Names>}`, Figure>[] {
  return figures.map((figure) => ({
    name: `${prefix}${(names[figure] ?? capitalized(figure)) as NameOf<Figure, Names>}` as const,
    figure,
    isAverage: prefix === 'avg',
  }));
}

/**
 * Keeps the literal type of the joined word; as a plain string it would fail the `satisfies`
 * checks below.
 */
const join = <First extends string | number, Second extends string | number>(first: First, second: Second) =>
  `${first}${second}` as const;
const zones = Object.values(zoneNames);
/**
 * Kept apart from the shared figures because teams get only totals of these, players averages as
 * well.
 */
const lostBallsByPhase = cross(['lostBalls'] as const, phaseNameOrder, join);

/** Figures of teams and players that have both a total and an average. */
const sharedFigures = [
  ...(['possessionsPlayed', 'goals', 'saves', 'lostBalls', 'totalShots', 'shots7Meters', 'goals7Meters'] as const),
  ...mistakeFigures,
  ...(['lostBallProvoke', 'lostBall', 'twoMinProvoke', 'twoMinCommit', 'sevenMetersProvoke'] as const),
  ...(['sevenMetersCommit', 'sevenMSuspProvoke', 'sevenMSuspCommit', 'foulReceive', 'foulCommit'] as const),
  ...(['oneAndOneWon', 'oneAndOneLost', 'block', 'shotBlocked'] as const),
  ...cross(['goals', 'postOut', 'failedShots', 'possessions'] as const, phaseNameOrder, join),
  ...cross(['goals', 'possessions'] as const, ['Equality', 'Superiority'] as const, join),
] satisfies (TeamFigure & PlayerFigure)[];

/**
 * `goals7Meters` is filtered out because `sharedFigures` already has it and both lists go into the
 * totals, where totalGoals7Meters would then occur twice.
 */
const sharedTotals = [
  ...cross(['saves'] as const, phaseNameOrder, join),
  ...cross(['goals', 'saves'] as const, netCells, join),
  ...cross(['postOut'] as const, missCells, join),
  ...cross(['goals', 'saves', 'postOut'] as const, zones, join).filter((figure) => figure !== 'goals7Meters'),
  ...cross(cross(['goals', 'shoots'] as const, zones, join), shotLocationAsStringList, join),
] satisfies (TeamFigure & PlayerFigure)[];

/**
 * Rates go into the "avg" lists only, so no field holds their sum.
 */
const sharedRates = ['efficiency', 'shotEfficiency', 'lostBallPerc'] as const;

const teamFigures = [...sharedFigures, ...assists] satisfies TeamFigure[];
const teamTotals = [
  ...sharedTotals,
  ...lostBallsByPhase,
  ...cross(['gkSave', 'gkReceived'] as const, phaseNameOrder, join),
  ...cross(
    ['possessions', 'goals', 'saves', 'lostBalls', 'postOut', 'shots'] as const,
    detailedSituations,
    (word, situation) => join(word, situation),
  ),
  ...cross(['possMin', 'lostBallMin', 'goalMin', 'savesMin'] as const, bucketMinutes, join),
  ...(['def6To0', 'def5To1', 'def3to2to1', 'def4to2', 'defOther'] as const),
  ...(['defenseReceivedGoals', 'defensePossessions', 'opponentFailedShots'] as const),
] satisfies TeamFigure[];
const situations = ['Equality', 'Superiority', 'Inferiority'] as const;
/**
 * The crossed names put the situation in different places: effFastBreakEquality, but
 * sixZeroSuperiorityEfficiency.
 */
const teamRates = [
  ...sharedRates,
  'pace',
  ...cross(phaseNameOrder, situations, (phase, situation) => `eff${phase}${situation}` as const),
  ...(['effAgainst60', 'effAgainst51', 'effAgainst321', 'effAgainst42', 'effAgainstOther'] as const),
  ...(['effSuperiority', 'eff7vs6', 'effDefense'] as const),
  ...cross(
    ['sixZero', 'fiveOne', 'threeTwoOne', 'fourTwo', 'other'] as const,
    situations,
    (defense, situation) => `${defense}${situation}Efficiency` as const,
  ),
  ...(['superiorityEfficiency', 'equalityEfficiency', 'inferiorityEfficiency'] as const),
] satisfies TeamFigure[];

const playerFigures = [
  ...sharedFigures,
  ...lostBallsByPhase,
  ...(['timePlayed', 'postOut', 'receivedGoals', 'assist', 'gkPostOut'] as const),
  ...cross(['lostBalls', 'postOut', 'failedShots'] as const, ['Equality', 'Superiority'] as const, join),
  ...(['playerScore', 'score5', 'scorePos', 'scoreNeg', 'scoreAttack', 'scoreDef'] as const),
] satisfies PlayerFigure[];
const playerTotals = [
  ...sharedTotals,
  ...(['gkSaves7Meters', 'gkReceivedGoals7Meters'] as const),
  ...cross(['defensePoss', 'defenseReceivedGoals'] as const, phaseNameOrder, join),
] satisfies PlayerFigure[];
const playerRates = [...sharedRates, 'score', 'plusMinus'] as const satisfies PlayerFigure[];

/**
 * The possession names are spread last, so they would win over an equal key.
 */
export const teamAggregateFields = [
  ...aggregateFields('total', [...teamFigures, ...teamTotals], { ...totalNames, ...teamPossessionNames }),
  ...aggregateFields('avg', [...teamFigures, ...teamRates], { ...averageNames, ...teamPossessionNames }),
];

/**
 * `playerScore` feeds totalPlayerScore, avgPlayerScore and totalScore, while avgScore comes from
 * `score`.
 */
export const playerAggregateFields = [
  ...aggregateFields('total', [...playerFigures, ...playerTotals], totalNames),
  // The average of the same name comes from another figure.
  ...aggregateFields('total', ['playerScore'], { playerScore: 'Score' } as const),
  ...aggregateFields('avg', [...playerFigures, ...playerRates], averageNames),
];
