/*
 * Turns the summed figures of two teams into everything that the report prints about one of them.
 * `fillTeamData` leads: it reads single figures through `figureOf`, mostly under field names put
 * together from the lists of phases, defense systems, zones and minutes, and hands the rest to
 * small row builders. The phase rows come first, since the possession summary and the quick table
 * are derived from them. Received goals, and the saves that stopped this side's shots, are taken
 * from the opponent. No input is changed, and the order of the lists is the order in print.
 */
import type { PlayerStatsAggregate, TeamStatsAggregate } from '../../api/model/statistics.model';
import { figureOf } from '../../stats-data/aggregate-figures';
import { toShotConnectionCounters } from '../../stats-data/shot-connection-counter-mapper';
import { type DuelFigure, duelParts, formatMinutesSeconds, playerPositions } from '../../stats-library';
import { toOneDecimal, toWholePercent } from '../../stats-library/figure-text';
import { capitalized } from '../../stats-library/join-key';
import { percentage, wholePercentage } from '../../stats-library/percentage';
import { sumOf } from '../../stats-library/sum-of';
import { toTitleCase } from '../report-texts';
import {
  type DefenseSystemRow,
  type GoalkeeperRow,
  type GoalkeeperShooting,
  type PdfReportTeamData,
  type PdfReportTeamInput,
  type PerformanceRow,
  type PhaseRow,
  type QuickTableEntry,
  type ReportPlayer,
} from './game-report.model';

type Translate = (key: string) => string;

/** In the order of the rows. Goals and lost balls of counter goals are named in the plural. */
const phases = [
  ['OffensePositional', 'OffensePositional'],
  ['CounterGoal', 'CounterGoals'],
  ['FastBreak', 'FastBreak'],
] as const;
/**
 * The first text is printed as it stands, the second is the middle of the field names: 'SixZero'
 * leads to `avgSixZeroEqualityEfficiency`.
 */
const defenseSystems = [
  ['6:0', 'SixZero'],
  ['5:1', 'FiveOne'],
  ['3:2-1', 'ThreeTwoOne'],
  ['4:2', 'FourTwo'],
  ['others', 'Other'],
] as const;
/**
 * Each entry serves twice, as the end of a field name such as `totalGoalsLeftWing` and as the
 * position handed to the shooting field, so its spelling has to suit both.
 */
const zones = [
  'LeftWing',
  'Left9m',
  'Left6m',
  'Center6m',
  'Center9m',
  'RightWing',
  'Right9m',
  'Right6m',
  '7Meters',
  'OppositeField',
] as const;
/**
 * Ends of field names, from `totalGoalMin5` to `totalGoalMin60`. Each series of the timeline
 * therefore has twelve numbers, in this order.
 */
const periods = [5, 10, 15, 20, 25, 30, 35, 40, 45, 50, 55, 60] as const;
/**
 * The shooting page lays out exactly two columns, so a higher number here would not show more
 * goalkeepers by itself.
 */
const GOALKEEPERS_SHOWN = 2;

/** A side of the report. What its goalkeepers let in is known from the opponent. */
export function fillTeamData(
  { name, teamStatsAggregate: team, ...input }: PdfReportTeamInput,
  { teamStatsAggregate: opponent }: PdfReportTeamInput,
  logo: string,
  tg: Translate,
): PdfReportTeamData {
  const players = input.getPlayerStatisticsAggregatedByTeamAndGame;
  // Worked out ahead of the result because the possession summary and the quick table need the
  // finished rows as well.
  const overviewTable = phases.map(([phase, plural]) => toPhaseRow(team, phase, plural));
  const summaryPossessions = formatPossessionsSummary(
    figureOf(team, 'totalPossessions'),
    sumOf(overviewTable, ({ posessions }) => posessions),
  );
  return {
    name,
    logo,
    overview: {
      overviewTable,
      summaryPossessions,
      efficiencySummaryTable: phases.map(([phase]) => ({
        equalityEfficiencySummary: rounded(team, `avgEff${phase}Equality`),
        superiorityEfficiencySummary: rounded(team, `avgEff${phase}Superiority`),
        inferiorityEfficiencySummary: rounded(team, `avgEff${phase}Inferiority`),
      })),
      efficiencyDetailTable: defenseSystems.map(([label, system]) => toDefenseSystemRow(team, label, system)),
      quickTable: toQuickTable(team, overviewTable, summaryPossessions, tg),
      goalkeeperSummary: { goals: figureOf(opponent, 'totalGoals'), saves: figureOf(team, 'totalSaves') },
      goalkeepersDetailTable: toGoalkeeperRows(players, figureOf(opponent, 'totalGoals'), tg('Without GK')),
      shootingLocation: zones.map((position) => {
        // A zone without goals stays in the list with weight 0 and label "0", unlike the
        // connections below, which leave out empty pairs.
        const weight = figureOf(team, `totalGoals${position}`);
        return { position, label: String(weight), weight };
      }),
      connectionGoals: { connections: toAssists(team), goals: toGoalsByRole(players) },
    },
    individualPerformanceTable: byTimeWithGoalkeepersFirst(players).map(toPerformanceRow),
    timeline: {
      goals: periods.map((minute) => figureOf(team, `totalGoalMin${minute}`)),
      possesions: periods.map((minute) => figureOf(team, `totalPossMin${minute}`)),
      lostBalls: periods.map((minute) => figureOf(team, `totalLostBallMin${minute}`)),
      saves: periods.map((minute) => figureOf(opponent, `totalSavesMin${minute}`)),
    },
    goalkeepersShooting: toGoalkeeperShooting(players),
    gameSystemTable: input.teamGameSystemModel,
  };
}

/** Possessions that went through several phases count in each: "50 + 3". */
export function formatPossessionsSummary(total: number, inPhases: number): string {
  // A total of 50 with 53 in the phases gives "50 + 3". If the phases add up to no more than the
  // total, their sum stands alone.
  return inPhases > total ? `${total} + ${inPhases - total}` : String(inPhases);
}

/**
 * Averages may have decimals while the report promises whole percentages: 54.5 becomes 55.
 */
const rounded = (team: TeamStatsAggregate, field: keyof TeamStatsAggregate): number =>
  Math.round(figureOf(team, field));

/**
 * Both spellings of the phase are needed because the field names differ: counter goals are read
 * from `totalGoalsCounterGoals`, but their failed shots from `totalFailedShotsCounterGoal`.
 */
function toPhaseRow(
  team: TeamStatsAggregate,
  phase: (typeof phases)[number][0],
  plural: (typeof phases)[number][1],
): PhaseRow {
  const goals = figureOf(team, `totalGoals${plural}`);
  const failedShots = figureOf(team, `totalFailedShots${phase}`);
  const postOut = figureOf(team, `totalPostOut${phase}`);
  const lostBalls = figureOf(team, `totalLostBalls${plural}`);
  const posessions = figureOf(team, `totalPoss${phase}`);
  // The three percentages have different bases. With 10 goals, 6 failed shots, 4 on the post or
  // out, 5 lost balls and 25 possessions, efficiency is 10 of 25 or 40, shooting efficiency 10 of
  // 20 or 50, and lost balls 5 of 25 or 20.
  return {
    goals,
    failedShots,
    saves: figureOf(team, `totalGkSave${phase}`),
    postOut,
    lostBalls,
    posessions,
    efficiency: wholePercentage(goals, posessions),
    shootingEfficiency: wholePercentage(goals, goals + failedShots + postOut),
    lostBallsEfficiency: wholePercentage(lostBalls, posessions),
  };
}

/**
 * These efficiencies are averages read ready-made and only rounded here, whereas a phase row
 * calculates its own from counts.
 */
function toDefenseSystemRow(
  team: TeamStatsAggregate,
  defenseSystem: string,
  system: (typeof defenseSystems)[number][1],
): DefenseSystemRow {
  return {
    defenseSystem,
    equalityEff: rounded(team, `avg${system}EqualityEfficiency`),
    superiorityEff: rounded(team, `avg${system}SuperiorityEfficiency`),
    inferiorityEff: rounded(team, `avg${system}InferiorityEfficiency`),
  };
}

/**
 * The phase rows are told apart by position alone, so they must arrive in the order of `phases`.
 * Another order would still compile, but put the percentages under the wrong labels.
 */
function toQuickTable(
  team: TeamStatsAggregate,
  [positional, counterGoal, fastBreak]: readonly PhaseRow[],
  possessions: string,
  tg: Translate,
): QuickTableEntry[] {
  // The team's own total, not the sum of the phase rows. It is shown as a count and again as a
  // share of all possessions: 8 of 50 are 16 %.
  const lostBalls = figureOf(team, 'totalLostBalls');
  // The table is split after the seventh entry, so one added or moved near the top also changes
  // what stands at the left.
  const entries: [key: string, value: number | string][] = [
    ['OFFENSE POSITIONAL %', toWholePercent(positional.efficiency, ' ')],
    ['COUNTER GOAL %', toWholePercent(counterGoal.efficiency, ' ')],
    ['FAST BREAK %', toWholePercent(fastBreak.efficiency, ' ')],
    ['LOST BALLS', lostBalls],
    ['LOST BALLS %', toWholePercent(percentage(lostBalls, figureOf(team, 'totalPossessions')), ' ')],
    ['7M GOAL', figureOf(team, 'totalGoals7Meters')],
    ['GOALS', figureOf(team, 'totalGoals')],
    ['SAVES', figureOf(team, 'totalSaves')],
    ['TEAM POSSESIONS', possessions],
    ['SUPERIORITY', toWholePercent(rounded(team, 'avgSuperiorityEfficiency'), ' ')],
    ['EQUALITY', toWholePercent(rounded(team, 'avgEqualityEfficiency'), ' ')],
    ['EFF. DEFFENSE %', toWholePercent(rounded(team, 'avgEffDefense'), ' ')],
    ['EFF. OFFENSE %', toWholePercent(rounded(team, 'avgEfficiency'), ' ')],
  ];
  // The texts above are the keys for the translation, so they have to be looked up exactly as
  // spelled; title case is applied to the result.
  return entries.map(([key, value]) => ({ key: toTitleCase(tg(key)), value }));
}

/**
 * A player with any other position, or with none, counts as a field player.
 */
const isGoalkeeper = ({ playerPosition }: PlayerStatsAggregate): boolean => playerPosition === 'gk';

/**
 * `satisfies` checks the shape but keeps the inferred type. Declared as `ReportPlayer`, `rol`
 * would become optional and no longer fit a `PerformanceRow`. A missing back number becomes an
 * empty text instead of "undefined".
 */
const toReportPlayer = ({ playerBackNumber, playerName, playerPosition }: PlayerStatsAggregate) =>
  ({ backNumber: String(playerBackNumber ?? ''), name: playerName, rol: playerPosition }) satisfies ReportPlayer;

function toGoalkeeperRows(
  players: readonly PlayerStatsAggregate[],
  goalsAgainst: number,
  withoutGoalkeeper: string,
): GoalkeeperRow[] {
  const rows = players.filter(isGoalkeeper).map((player) => ({
    ...toReportPlayer(player),
    goals: figureOf(player, 'totalReceivedGoals'),
    saves: figureOf(player, 'totalSaves'),
  }));
  // What the goalkeepers' own figures leave over: if the opponent scored 30 and the goalkeepers
  // received 18 and 10, the last row gets 2. A team without goalkeepers has all 30 there.
  const goals = goalsAgainst - sumOf(rows, (row) => row.goals);
  return [...rows, { backNumber: '', name: withoutGoalkeeper, goals, saves: 0 }];
}

function toAssists(team: TeamStatsAggregate) {
  // Direction matters, so two positions form two pairs, one each way. A position is not paired
  // with itself.
  const pairs = playerPositions.flatMap((startPos) =>
    playerPositions.filter((endPos) => endPos !== startPos).map((endPos) => ({ startPos, endPos })),
  );
  return pairs
    .map(({ startPos, endPos }) => {
      // The cast is needed because the name is put together at run time, where the compiler can't
      // check it. A new position code therefore needs matching fields in the aggregate.
      const field = `totalAssist${capitalized(startPos)}${capitalized(endPos)}` as keyof TeamStatsAggregate;
      return { startPos, endPos, weight: figureOf(team, field) };
    })
    .filter(({ weight }) => weight);
}

function toGoalsByRole(players: readonly PlayerStatsAggregate[]) {
  // Each position gets an entry, with weight 0 if nobody there scored. Goals of a player whose
  // position is not in the list are not counted here.
  return playerPositions.map((position) => {
    const ofRole = players.filter(({ playerPosition }) => playerPosition === position);
    const weight = sumOf(ofRole, (player) => figureOf(player, 'totalGoals'));
    return { position, weight, label: String(weight) };
  });
}

/**
 * Longest time first. The copy is needed because `sort` works in place and would reorder the
 * caller's list; players with equal times keep their given order.
 */
const byTime = (players: readonly PlayerStatsAggregate[]): PlayerStatsAggregate[] =>
  [...players].sort((first, second) => figureOf(second, 'totalTime') - figureOf(first, 'totalTime'));

/**
 * The two filters are exact opposites, so each player appears once. A goalkeeper with 5 minutes
 * still stands before a field player with 60.
 */
function byTimeWithGoalkeepersFirst(players: readonly PlayerStatsAggregate[]): PlayerStatsAggregate[] {
  return [...byTime(players.filter(isGoalkeeper)), ...byTime(players.filter((player) => !isGoalkeeper(player)))];
}

function toPerformanceRow(player: PlayerStatsAggregate): PerformanceRow {
  // `duelParts` pairs each duel figure of the row with the field holding its total, so a figure
  // added there reaches the row without a change here.
  const events = duelParts.map(({ figure, total }) => [figure, figureOf(player, total)] as const);
  // Failed shots have to be added up over the three phases: 2, 1 and 0 give 3. The other counts
  // are read from one field each.
  return {
    ...(Object.fromEntries(events) as Record<DuelFigure, number>),
    ...toReportPlayer(player),
    playerId: String(player.playerId),
    time: formatMinutesSeconds(figureOf(player, 'totalTime')),
    goals: figureOf(player, 'totalGoals'),
    possesionsPlayed: figureOf(player, 'totalPossessions'),
    failedShots: sumOf(phases, ([phase]) => figureOf(player, `totalFailedShots${phase}`)),
    saves: figureOf(player, 'totalSaves'),
    outs: figureOf(player, 'totalPostOut'),
    losts: figureOf(player, 'totalLostBalls'),
    performance: toOneDecimal(player.avgPlayerScore),
  };
}

function toGoalkeeperShooting(players: readonly PlayerStatsAggregate[]): GoalkeeperShooting[] {
  const goalkeepers = players.filter(isGoalkeeper);
  // Only a third goalkeeper brings the sorting by time into play; one or two keep the order in
  // which they came.
  const shown = goalkeepers.length > GOALKEEPERS_SHOWN ? byTime(goalkeepers).slice(0, GOALKEEPERS_SHOWN) : goalkeepers;
  // The document matches pictures to these entries by index, so the pictures must be made from
  // this list in this order.
  return shown.map((player) => ({
    name: player.playerName,
    backNumber: String(player.playerBackNumber ?? ''),
    counters: toShotConnectionCounters(player),
  }));
}
