/*
 * Condenses one team's overview tables into flat records of figures by phase, by defence system,
 * or by both with the numerical situation. The tables are read by position, first the list of a
 * defence system and then the row of a phase, so the results hold only while the tables keep that
 * order. Where rows carry goals and possessions, the counts are summed before one division; where
 * they carry finished efficiencies, those are averaged. The functions share no state and can be
 * called in any order.
 */
import { percentage } from '../percentage';
import { sumOf } from '../sum-of';
import type {
  OverviewStatsByPhaseModel,
  OverviewStatsOffenseSystemPerPhaseModel,
  PossessionsAndGoalsPerPhaseAndOffenseSystem,
} from './overview-views.model';

/*
 * Averages over one team's overview tables: five lists, one per defence system (6:0, 5:1, 3:2:1, 4:2, other), each
 * with a row per phase (positional attack, counter-goal, fast break, undefined).
 */

const offensePositional = 0;
/**
 * These are row positions, not ids: they must follow the order in which the phases were put into
 * the rows, or figures land under another phase's name.
 */
const counterGoal = 1;
const fastBreak = 2;

type Situation = 'superiority' | 'inferiority' | 'equality';

/** Efficiency over all the rows together, not the mean of their efficiencies. */
function efficiency(rows: readonly PossessionsAndGoalsPerPhaseAndOffenseSystem[], situation: Situation): number {
  // The situation picks the columns by name: 'superiority' reads superiorityGoals here and
  // superiorityPos below, so the words of Situation must stay the prefixes of the row's fields.
  const goals = sumOf(rows, (row) => row[`${situation}Goals`]);
  const possessions = sumOf(rows, (row) => row[`${situation}Pos`]);
  // With 1 goal from 2 possessions in one row and 3 from 10 in another this is 4 out of 12, a
  // third; the mean of the two efficiencies would be 40 in a hundred and overrate the short row.
  return percentage(goals, possessions);
}

export function averageEffPerPhaseHelper(table: readonly PossessionsAndGoalsPerPhaseAndOffenseSystem[][]) {
  const of = (phase: number, situation: Situation) => {
    // Takes the same phase out of the lists of all defence systems. Each list must reach that far,
    // as a missing row would enter the sum as undefined.
    const rowsOfPhase = table.map((rows) => rows[phase]);
    return efficiency(rowsOfPhase, situation);
  };
  return {
    offensePositionalSuperiorityEfficiency: of(offensePositional, 'superiority'),
    offensePositionalInferiorityEfficiency: of(offensePositional, 'inferiority'),
    offensePositionalEqualityEfficiency: of(offensePositional, 'equality'),
    counterGoalSuperiorityEfficiency: of(counterGoal, 'superiority'),
    counterGoalInferiorityEfficiency: of(counterGoal, 'inferiority'),
    counterGoalEqualityEfficiency: of(counterGoal, 'equality'),
    fastBreakSuperiorityEfficiency: of(fastBreak, 'superiority'),
    fastBreakInferiorityEfficiency: of(fastBreak, 'inferiority'),
    fastBreakEqualityEfficiency: of(fastBreak, 'equality'),
  };
}

export function averagePostOurPerPhaseHelper(table: readonly OverviewStatsByPhaseModel[][]) {
  // Adds up instead of averaging: fast-break rows with 2, 0, 1, 0 and 0 give 3.
  const of = (phase: number) => sumOf(table, (rows) => rows[phase].postOuts);
  return {
    offensePositionalPostOut: of(offensePositional),
    counterGoalPostOut: of(counterGoal),
    fastBreakPostOut: of(fastBreak),
  };
}

/** Shots saved; posts and outs are not in it. */
export function averageFailedShotsPerPhaseHelper(table: readonly OverviewStatsByPhaseModel[][]) {
  // Again a total over the defence systems, taken from the saves column alone.
  const of = (phase: number) => sumOf(table, (rows) => rows[phase].saves);
  return {
    offensePositionalFailedShots: of(offensePositional),
    counterGoalFailedShots: of(counterGoal),
    fastBreakFailedShots: of(fastBreak),
  };
}

/** A situation or phase without possessions enters the mean as 0. */
export function averageEffPerDefenseSystemHelper(table: readonly OverviewStatsOffenseSystemPerPhaseModel[][]) {
  // The names are bound by position, so the lists must come in the order 6:0, 5:1, 3:2:1, 4:2,
  // other.
  const [effAgainst60, effAgainst51, effAgainst321, effAgainst42, effAgainstOther] = table.map(
    (rows) =>
      sumOf(rows, (row) => (row.equalityEfficiency + row.inferiorityEfficiency + row.superiorityEfficiency) / 3) / 3,
  );
  return { effAgainst60, effAgainst51, effAgainst321, effAgainst42, effAgainstOther };
}

export function averageEffOffenseDefenseSystem(table: readonly PossessionsAndGoalsPerPhaseAndOffenseSystem[][]) {
  // All five lists are needed: a missing one would leave its name undefined, and building the
  // result below would throw.
  const [sixZero, fiveOne, threeTwoOne, fourTwo, other] = table.map((rows) => {
    // Keeps positional attack, counter-goal and fast break; the fourth row, the undefined phase,
    // stays out of both goals and possessions.
    const phases = rows.slice(0, 3);
    return {
      superiority: efficiency(phases, 'superiority'),
      inferiority: efficiency(phases, 'inferiority'),
      equality: efficiency(phases, 'equality'),
    };
  });
  return {
    sixZeroSuperiorityEfficiency: sixZero.superiority,
    fiveOneSuperiorityEfficiency: fiveOne.superiority,
    threeTwoOneSuperiorityEfficiency: threeTwoOne.superiority,
    fourTwoSuperiorityEfficiency: fourTwo.superiority,
    otherSuperiorityEfficiency: other.superiority,
    sixZeroInferiorityEfficiency: sixZero.inferiority,
    fiveOneInferiorityEfficiency: fiveOne.inferiority,
    threeTwoOneInferiorityEfficiency: threeTwoOne.inferiority,
    fourTwoInferiorityEfficiency: fourTwo.inferiority,
    otherInferiorityEfficiency: other.inferiority,
    sixZeroEqualityEfficiency: sixZero.equality,
    fiveOneEqualityEfficiency: fiveOne.equality,
    threeTwoOneEqualityEfficiency: threeTwoOne.equality,
    fourTwoEqualityEfficiency: fourTwo.equality,
    otherEqualityEfficiency: other.equality,
  };
}
