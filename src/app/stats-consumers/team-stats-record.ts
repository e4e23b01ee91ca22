/*
 * Turns the overview models of a team and of its opponent into one flat record of numbers for that
 * team. The aggregated views give most plain figures, and the opponent's view, taken the other way
 * round, gives the defence. Helper functions add whole groups of figures by phase, defence system,
 * minute, pair of positions and detailed situation, and the record spreads them in. The names in
 * these groups are put together at run time from literal lists, so a name in a list decides both
 * the field read from the model and the key in the record.
 */
import { bucketMinutes, detailedSituations } from '../api/model/game-statistics.fields';
import type { PhaseName, ShotFigure, TeamFigure } from '../api/model/game-statistics.model';
import {
  averageEffOffenseDefenseSystem,
  averageEffPerDefenseSystemHelper,
  averageEffPerPhaseHelper,
  averageFailedShotsPerPhaseHelper,
  averagePostOurPerPhaseHelper,
  type OverviewStatsModel,
  type TimeBucketField,
  type PlayerPosition,
  playerPositions,
} from '../stats-library';
import { capitalized } from '../stats-library/join-key';
import { sumOf } from '../stats-library/sum-of';

/** What the goal consumer itself knows of a team. */
type GoalConsumerFigure =
  | Exclude<ShotFigure, 'totalShots'>
  | `${'goals' | 'saves' | 'gkSave' | 'gkReceived'}${PhaseName}`
  | `${'events' | 'playedTime'}${string}`
  | 'opponentFailedShots'
  | 'noGoals'
  | 'efficiencyDefense'
  | 'timeOuts'
  | 'gkReceivedInferiority';

/** Sent with a game, yet always 0. */
type UnusedFigure = 'effSuperiority' | 'eff7vs6';

/**
 * Names that start with "events" or "playedTime" drop out whatever follows. A figure added to
 * TeamFigure and not excluded above becomes required here, so createTeamStatsRecord stops
 * compiling until it supplies it.
 */
type TeamRecordFigure = Exclude<TeamFigure, GoalConsumerFigure | UnusedFigure>;

/** What the overview knows of a team: its share of the team's figures in a game's result. */
export type TeamStatsRecord = { teamId: number; teamName: string } & Record<TeamRecordFigure, number>;

/**
 * The literal types of both lists matter: keys built from them, such as
 * counterGoalEqualityEfficiency, are checked against the helpers' results.
 */
const phases = ['offensePositional', 'counterGoal', 'fastBreak'] as const;
const situations = ['Equality', 'Superiority', 'Inferiority'] as const;

/** A team's record, from what it did and what its opponent did. */
export function createTeamStatsRecord(
  teamId: number,
  team: OverviewStatsModel,
  opponent: OverviewStatsModel,
): TeamStatsRecord {
  const own = team.calcOverviewStatsAggregatedViewModel(opponent);
  // The same view with the roles swapped. 20 goals in 50 possessions of the opponent make
  // effDefense 100 * (1 - 20 / 50) = 60. An opponent without possessions gives 0, as 0 / 0 would
  // be NaN.
  const other = opponent.calcOverviewStatsAggregatedViewModel(team);
  // Has a pace of its own, which the spread puts into the record first. The pace written after it
  // replaces that value, so the spread has to stay above.
  const events = team.calcAdditionalOverviewDoubleEvent();
  const bySituation = team.calcQuickStatsColumnModel();
  return {
    teamId,
    teamName: own.teamName,
    possessionsPlayed: own.possessions,
    goals: own.goals,
    saves: own.gkSaves,
    lostBalls: own.lostBalls,
    ...events,
    // The library's pace is the number of rebounds: balls kept, so attacks that go on.
    pace: own.goals + own.gkSaves + own.postOuts + own.lostBalls - events.pace,
    efficiency: own.efficiency,
    shotEfficiency: own.shootingEfficiency,
    lostBallPerc: own.lostBallEfficiency,
    effDefense: other.possessions === 0 ? 0 : 100 * (1 - other.goals / other.possessions),
    ...tableFigures(team),
    ...minuteFigures('lostBall', team.lostBallTimeBucket),
    ...minuteFigures('goal', team.goalTimeBucket),
    ...minuteFigures('saves', team.savesTimeBucket),
    ...minuteFigures('poss', team.possessionTimeBucket),
    ...assistFigures(team),
    superiorityEfficiency: own.superiorityEfficiency,
    equalityEfficiency: own.equalityEfficiency,
    inferiorityEfficiency: own.inferiorityEfficiency,
    possessionsEquality: bySituation.equalityPossessions,
    goalsInferiority: bySituation.inferiorityGoals,
    goalsEquality: bySituation.equalityGoals,
    goalsSuperiority: bySituation.superiorityGoals,
    possessionsSuperiority: bySituation.superiorityPossessions,
    totalShots: own.goals + own.saves + own.postOuts,
    defensePossessions: other.possessions,
    defenseReceivedGoals: other.goals,
    ...detailedSituationFigures(team),
  };
}

/**
 * Object.fromEntries forgets the key names, and the cast brings them back. The compiler takes the
 * cast on trust, so callers must pass an entry for every name in Name. Of two entries with the
 * same name the last one stays.
 */
function figures<Name extends string>(entries: readonly (readonly [Name, number])[]) {
  return Object.fromEntries(entries) as Record<Name, number>;
}

/** What is summed or averaged over the tables of phases and defence systems. */
function tableFigures(team: OverviewStatsModel) {
  // Read once and used twice, for the efficiencies by phase and for the averages by system at the
  // end.
  const possessionsAndGoals = team.calcPossessionsAndGoalsPerPhaseAndOffenseListPerDefenseSystem();
  const byPhase = team.calcOverStatsByPhaseModelListPerDefenseSystem();
  const efficiencies = averageEffPerPhaseHelper(possessionsAndGoals);
  const postOuts = averagePostOurPerPhaseHelper(byPhase);
  const failedShots = averageFailedShotsPerPhaseHelper(byPhase);
  // Three situations for a phase, so nine figures in all. For counterGoal and Equality it reads
  // counterGoalEqualityEfficiency and names the result effCounterGoalEquality.
  const efficienciesOf = (phase: (typeof phases)[number]) =>
    situations.map(
      (situation) => [`eff${capitalized(phase)}${situation}`, efficiencies[`${phase}${situation}Efficiency`]] as const,
    );
  return {
    ...figures(phases.flatMap(efficienciesOf)),
    ...averageEffPerDefenseSystemHelper(team.calcOverStatsOffenseSystemListPerDefenseSystem()),
    ...figures(phases.map((phase) => [`postOut${capitalized(phase)}`, postOuts[`${phase}PostOut`]] as const)),
    ...figures(
      phases.map((phase) => [`failedShots${capitalized(phase)}`, failedShots[`${phase}FailedShots`]] as const),
    ),
    ...averageEffOffenseDefenseSystem(possessionsAndGoals),
  };
}

/**
 * The name is only a prefix for the key, and the buckets decide what is counted. With the name
 * goal, a minute of 15 would read min15Counter and give goalMin15.
 */
function minuteFigures<Name extends string>(
  name: Name,
  buckets: Readonly<Record<TimeBucketField, { readonly counter: number }>>,
) {
  return figures(
    bucketMinutes.map((minute) => [`${name}Min${minute}`, buckets[`min${minute}Counter`].counter] as const),
  );
}

function assistFigures({ assistRelationShipCounter }: OverviewStatsModel) {
  // Direction counts: passer_scorer and scorer_passer are two counters and give two figures. A
  // position paired with itself is left out, so n positions give n * (n - 1) figures.
  const assistsOf = (passer: PlayerPosition) =>
    playerPositions
      .filter((scorer) => scorer !== passer)
      .map(
        (scorer) =>
          [
            `assist${capitalized(passer)}${capitalized(scorer)}`,
            assistRelationShipCounter.getCounterValue(`${passer}_${scorer}`),
          ] as const,
      );
  return figures(playerPositions.flatMap(assistsOf));
}

function detailedSituationFigures(team: OverviewStatsModel) {
  // One list for each defence system, joined into a single list so that the sums below run across
  // the systems.
  const cells = team.calcOverviewStatsExtendedOffenseSystemByPhaseModelListPerDefenseSystem().flat();
  const figuresOf = (situation: (typeof detailedSituations)[number]) => {
    // Goals, saves and post outs are kept in variables because they count twice, as figures of
    // their own and as parts of the shots: 5 + 3 + 2 gives 10 shots.
    const goals = sumOf(cells, (cell) => cell[`goals${situation}`]);
    const saves = sumOf(cells, (cell) => cell[`saves${situation}`]);
    const postOuts = sumOf(cells, (cell) => cell[`postOuts${situation}`]);
    return [
      [`possessions${situation}`, sumOf(cells, (cell) => cell[`possessions${situation}`])],
      [`goals${situation}`, goals],
      [`saves${situation}`, saves],
      [`lostBalls${situation}`, sumOf(cells, (cell) => cell[`lostBalls${situation}`])],
      [`postOut${situation}`, postOuts],
      [`shots${situation}`, goals + saves + postOuts],
    ] as const;
  };
  return figures(detailedSituations.flatMap(figuresOf));
}
