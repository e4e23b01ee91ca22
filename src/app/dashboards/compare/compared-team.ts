/*
 * Turns the answers about one team into all that its side of the comparison shows. toComparedTeam
 * hands the aggregate, the players, the last games and the records to the mapper for each part,
 * and leaves the name to its caller. The radars get their labels from EFFICIENCY_AXES and
 * PHASE_AXES and their values from efficiencyOf and phaseEfficiencyOf, which are matched by
 * position alone. NO_TEAM fills the same fields until figures are there, so its zeros have to be
 * as many as the axes.
 */
import type { GameType, PlayByPlayDto } from '../../api/model/game.model';
import type { PlayerStatsAggregate, TeamEssentialGame, TeamStatsAggregate } from '../../api/model/statistics.model';
import type { StatsColumn } from '../../core/widgets/stats-table/stats-column.model';
import type { DashboardQuickStats } from '../../reports/quick-stats-table';
import { type AggregateField, figureOf } from '../../stats-data/aggregate-figures';
import {
  type StatsTemplateRow,
  toDefenseEventRows,
  toOffenseEventRows,
  toShotCounterList,
} from '../../stats-data/counter-list-mapper';
import { buildGameSystemStatsFromPlayByPlay } from '../../stats-data/game-system-rows';
import {
  individualTableColumns,
  type IndividualTableRow,
  toIndividualTableRows,
} from '../../stats-data/player-stats-table-mapper';
import { toShotConnectionCounters } from '../../stats-data/shot-connection-counter-mapper';
import type { Translate } from '../../stats-data/translated-columns';
import type { CounterModel, GameSystemStatsViewRow } from '../../stats-library';
import { percentage } from '../../stats-library/percentage';
import { goalkeeperRings } from '../../stats-views/goalkeeper-rings';
import type { Ring } from '../rings.component';
import { type PaceAndPhases, toPaceAndPhases } from '../team/last-games-table';
import { goalkeeperFigures, teamQuickStats } from '../team/team-figures';

/** What the back end knows of a team over the chosen games. */
export interface TeamAnswers {
  team: TeamStatsAggregate;
  players: readonly PlayerStatsAggregate[];
  /**
   * Empty when they could not be read: that costs the side its pace and phases, but not its other
   * figures.
   */
  lastGames: readonly TeamEssentialGame[];
  gameSystem: readonly PlayByPlayDto[];
}

/** One side of the comparison, all of it about the same team and games. */
export interface ComparedTeam {
  /** "TEAM 1" or "TEAM 2" where the team has none. */
  name: string;
  /**
   * Partial because NO_TEAM has none of them, so a reader has to expect each figure to be absent.
   */
  quickStats: Partial<DashboardQuickStats>;
  rings: readonly Ring[];
  shots: CounterModel[];
  goalConnection: CounterModel[];
  /** A value for each axis of the two radars. */
  efficiency: readonly number[];
  phases: readonly number[];
  defense: readonly StatsTemplateRow[];
  offense: readonly StatsTemplateRow[];
  paceAndPhases: PaceAndPhases;
  /**
   * These depend on the type of game and on the language, so they travel with the rows that they
   * belong to.
   */
  playerColumns: readonly StatsColumn<IndividualTableRow>[];
  players: readonly IndividualTableRow[];
  gameSystem: readonly GameSystemStatsViewRow[];
}

/** A side for which no team is chosen yet. */
export const NO_TEAM: Omit<ComparedTeam, 'name'> = {
  quickStats: {},
  rings: goalkeeperRings([1, 1], [1, 1]),
  ...{ shots: [], goalConnection: [] },
  ...{ efficiency: [0, 0, 0, 0], phases: [0, 0, 0, 0, 0] },
  ...{ defense: [], offense: [], players: [], playerColumns: [], gameSystem: [] },
  paceAndPhases: { columns: [], rows: [] },
};

/** Of how many players' columns a phone shows the first. */
const COLUMNS_OF_PHONE = 3;
/** With these widths all columns fit on a desktop, also in languages with longer words. */
const WIDTHS: Readonly<Record<string, number>> = {
  playerName: 180,
  playedPoses: 84,
  possessionEvents: 78,
  assists: 78,
  failedShots: 92,
  shootEff: 134,
  playerScore: 78,
};

/**
 * Rejects as a whole when one of the awaited steps fails, so that no half-filled side comes out.
 * While it waits, another choice may be made, which is why ComparedSide asks once more whether its
 * own is the newest before it takes the result.
 */
export async function toComparedTeam(
  { team, players, lastGames, gameSystem }: TeamAnswers,
  gameType: GameType,
  teamAccountId: number | undefined,
  translate: Translate,
): Promise<Omit<ComparedTeam, 'name'>> {
  // Goes to the columns and to the rows alike, so that both are made for the same type of game.
  const isLite = gameType === 'LITE_MODE';
  const columns = await individualTableColumns(isLite, translate);
  // Of the players' columns, those at index 0, 1 and 2 are not extra, and from index 3 on they
  // are. A prop that WIDTHS doesn't list gets a width of 68. Both are set on copies of the
  // columns.
  return {
    quickStats: teamQuickStats(team),
    rings: goalkeeperRings(...goalkeeperFigures(team)),
    shots: toShotCounterList(team),
    goalConnection: toShotConnectionCounters(team),
    efficiency: efficiencyOf(team),
    phases: phaseEfficiencyOf(team),
    defense: await toDefenseEventRows(team, translate),
    offense: await toOffenseEventRows(team, translate),
    paceAndPhases: toPaceAndPhases(lastGames, [], teamAccountId),
    playerColumns: columns.map((column, index) => ({
      ...column,
      width: WIDTHS[column.prop] ?? 68,
      isExtra: index >= COLUMNS_OF_PHONE,
    })),
    players: toIndividualTableRows(players, isLite),
    gameSystem: buildGameSystemStatsFromPlayByPlay(gameSystem),
  };
}

/**
 * These are keys for the translation, in the order in which efficiencyOf gives its values. Whoever
 * moves one has to move the other.
 */
export const EFFICIENCY_AXES = ['% EFF', '% SHOOTING EFF', '% LOST BALL EFF', '% 7 METERS EFF'] as const;

/**
 * The first three are percentages already and are only read as numbers, "45.2" as 45.2. The last
 * is worked out from totals: 3 goals from 4 shots give 75.
 */
export function efficiencyOf(team: TeamStatsAggregate): number[] {
  return [
    figureOf(team, 'avgEfficiency'),
    figureOf(team, 'avgShotEfficiency'),
    figureOf(team, 'avgLostBallPerc'),
    percentage(figureOf(team, 'totalGoals7Meters'), figureOf(team, 'totalShots7Meters')),
  ];
}

/**
 * The label stands in one row with the two fields of its value, so that axes and values can't get
 * out of step. A further phase only needs a row here and another 0 in NO_TEAM.
 */
const PHASES: readonly [axis: string, goals: AggregateField, possessions: AggregateField][] = [
  ['% EFF IN OFFENSE POSITIONAL', 'avgGoalsOffensePositional', 'avgPossOffensePositional'],
  ['% EFF IN FAST BREAK', 'avgGoalsFastBreak', 'avgPossFastBreak'],
  ['% EFF IN COUNTER GOAL', 'avgGoalsCounterGoals', 'avgPossCounterGoal'],
  ['% EFF IN SUPERIORITY', 'avgGoalsSuperiority', 'avgPossessionsSuperiority'],
  ['% EFF IN EQUALITY', 'avgGoalsEquality', 'avgPossessionsEquality'],
];

export const PHASE_AXES = PHASES.map(([axis]) => axis);

/**
 * Goals per possession in percent, for each phase: 1.3 goals in 2.6 possessions give 50. A phase
 * without possessions gives 0, so the radar still has a point on that axis.
 */
export function phaseEfficiencyOf(team: TeamStatsAggregate): number[] {
  return PHASES.map(([, goals, possessions]) => percentage(figureOf(team, goals), figureOf(team, possessions)));
}
