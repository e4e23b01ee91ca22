/*
 * Turns one team's counters into the figures that views show. The table methods go through the
 * defence systems, then the phases, and compute one row per cell; the summaries add up the whole
 * team. All of them rest on a few private readers that sum counters over chosen cells and
 * situations and take a missing one as 0. Nothing is stored and no counter is changed, so the
 * figures are those of the moment of the call and have to be asked for again after new events. The
 * opponent is needed only for the aggregated figures.
 */
import { PossessionCounterWithFouls } from '../counter.model';
import { duelFigures } from '../duels';
import { joinKey, joinName } from '../join-key';
import { percentage } from '../percentage';
import {
  defenseSystems,
  phaseSlots,
  type DefenseSystem,
  type OffenseSystem,
  type PhaseSlot,
  type PlayerPosition,
} from '../vocabulary';
import {
  baseSituations,
  phaseKey,
  phaseKeys,
  situationalKeys,
  type ActionPrefix,
  type BaseSituation,
  type DoubleEventKey,
  type PhaseKey,
} from './overview-counter-keys';
import { OverviewCounters } from './overview-counters';
import type {
  AdditionalOverviewDoubleEvent,
  ConnectionModel,
  OverviewStatsAggregatedViewModel,
  OverviewStatsByPhaseModel,
  OverviewStatsExtendedOffenseSystemByPhaseModel,
  OverviewStatsOffenseSystemPerPhaseModel,
  OverviewStatsViewModel,
  PossessionsAndGoalsPerPhaseAndOffenseSystem,
  QuickStatsViewModel,
} from './overview-views.model';

export { PossessionCounterWithFouls as Counter };

/** A column of the overview tables. */
type DefenseKey = `AGAINST_${DefenseSystem}`;

/** One team's overview statistics. A phase key names a cell of its tables: "FAST_BREAK-AGAINST_5:1". */
export class OverviewStatsModel extends OverviewCounters {
  constructor(readonly teamName: string) {
    super();
  }

  /**
   * The opponent goes into the aggregated part alone; the three tables describe this team's attack
   * by itself.
   */
  calcModel(opponent: OverviewStatsModel): OverviewStatsViewModel {
    return {
      overviewAggregated: this.calcOverviewStatsAggregatedViewModel(opponent),
      overStatsByPhaseModelListPerDefenseSystem: this.calcOverStatsByPhaseModelListPerDefenseSystem(),
      overviewStatsOffenseSystemByPhaseModelListPerDefenseSystem: this.calcOverStatsOffenseSystemListPerDefenseSystem(),
      overviewStatsExtendedOffenseSystemByPhaseModelListPerDefenseSystem:
        this.calcOverviewStatsExtendedOffenseSystemByPhaseModelListPerDefenseSystem(),
    };
  }

  calcOverviewStatsAggregatedViewModel(opponent: OverviewStatsModel): OverviewStatsAggregatedViewModel {
    // Without further arguments total covers 20 cells by 3 base situations, that is 60 counters.
    const goals = this.total('GOAX');
    const saves = this.total('SAV');
    const gkSaves = this.total('GKSAX');
    const postOuts = this.total('PST');
    const lostBalls = this.total('XLOST_BALL');
    const possessions = this.totalPossessions();
    // A shot ends as a goal, a save or a post or out; lost balls are not shots. With 30 goals, 10
    // saves and 10 posts and outs this is 30 out of 50.
    const shootingEfficiency = percentage(goals, goals + saves + postOuts);
    // The shots this team's goalkeeper faced are his saves and the opponent's goals; posts and
    // outs of the opponent are left aside. With 12 saves and 28 goals against it is 12 out of 40.
    const savingEfficiency = percentage(gkSaves, gkSaves + opponent.total('GOAX'));
    // The last figure weighs both ends of the court: with shooting at 60, saving at 30 and 8 lost
    // balls against the opponent's 5, percent is 60 + 30 - 3 = 87. Fewer lost balls than the
    // opponent raise it, so it can go beyond the sum of the two efficiencies.
    return {
      teamName: this.teamName,
      goals,
      saves,
      gkSaves,
      postOuts,
      lostBalls,
      possessions,
      efficiency: percentage(goals, possessions),
      shootingEfficiency,
      lostBallEfficiency: percentage(lostBalls, possessions),
      equalityEfficiency: this.efficiencyIn('EQUALITY'),
      inferiorityEfficiency: this.efficiencyIn('INFERIORITY'),
      superiorityEfficiency: this.efficiencyIn('SUPERIORITY'),
      percent: shootingEfficiency + savingEfficiency - (lostBalls - opponent.total('XLOST_BALL')),
    };
  }

  calcOverviewStatsByPhaseModel(phase: PhaseSlot, cell: PhaseKey): OverviewStatsByPhaseModel {
    const goals = this.total('GOAX', [cell]);
    const saves = this.total('SAV', [cell]);
    const postOuts = this.total('PST', [cell]);
    const lostBalls = this.total('XLOST_BALL', [cell]);
    // The two parts are shown separately in the row, and together they are the base of its
    // efficiencies: 8 without and 2 with a foul make 10 possessions.
    const { posWithout, posWithFouls } = this.playedIn([cell], baseSituations);
    const possessions = posWithout + posWithFouls;
    return {
      phase,
      goals,
      saves,
      gkSaves: this.total('GKSAX', [cell]),
      postOuts,
      lostBalls,
      possessions,
      efficiency: percentage(goals, possessions),
      shootingEfficiency: percentage(goals, saves + postOuts + goals),
      lostBallEfficiency: percentage(lostBalls, possessions),
      possessionsWithFoul: posWithFouls,
      possessionsWithoutFoul: posWithout,
    };
  }

  calcOverviewStatsOffenseSystemPerPhaseModel(
    phase: PhaseSlot,
    cell: PhaseKey,
  ): OverviewStatsOffenseSystemPerPhaseModel {
    // Starts from the same raw counts as the table of goals and possessions, so the two tables
    // can't disagree about a cell.
    const row = this.calcPossessionsAndGoalsPerPhaseAndOffenseSystem(cell);
    return {
      phase,
      equalityEfficiency: percentage(row.equalityGoals, row.equalityPos),
      inferiorityEfficiency: percentage(row.inferiorityGoals, row.inferiorityPos),
      superiorityEfficiency: percentage(row.superiorityGoals, row.superiorityPos),
    };
  }

  calcOverviewStatsExtendedOffenseSystemByPhaseModel(
    phase: PhaseSlot,
    cell: PhaseKey,
  ): OverviewStatsExtendedOffenseSystemByPhaseModel {
    // A situation without a counter reads as 0, the same as one in which nothing happened. Failed
    // shots and lost balls are therefore asked for below only in the four situations that are
    // tracked.
    const count = (prefix: ActionPrefix, system: OffenseSystem) =>
      this._counterExtendedEffMap.get(situationalKeys[prefix][cell][system])?.counter ?? 0;
    const possessions = (system: OffenseSystem) =>
      this._possessionsExtendedEffMap.get(situationalKeys.POSSES[cell][system])?.counter ?? 0;
    // Goals and possessions are taken for the same full situation, never against the possessions
    // of the base situation.
    const efficiency = (system: OffenseSystem) => percentage(count('GOAX', system), possessions(system));
    // Here 'EQUALITY' means six against six and nothing else, so equalityEfficiency leaves out the
    // 5+1 situations. In the plain offence-system table the field of the same name covers them,
    // because there the situation has been reduced to its base.
    return {
      phase,
      equalityEfficiency: efficiency('EQUALITY'),
      equalityFivePlusOneVsSixEfficiency: efficiency('EQUALITY-5+1vs6'),
      equalitySixVsFivePlusOneEfficiency: efficiency('EQUALITY-6vs5+1'),
      superioritySixVsFiveEfficiency: efficiency('SUPERIORITY-6vs5'),
      superioritySevenVsSixEfficiency: efficiency('SUPERIORITY-7vs6'),
      superiorityOtherEfficiency: efficiency('SUPERIORITY-OTHER'),
      inferiorityFiveVsSixEfficiency: efficiency('INFERIORITY-5vs6'),
      inferioritySixVsSevenEfficiency: efficiency('INFERIORITY-6vs7'),
      inferiorityOtherEfficiency: efficiency('INFERIORITY-OTHER'),
      goalsEquality5p1vs6: count('GOAX', 'EQUALITY-5+1vs6'),
      goalsEquality6vs6: count('GOAX', 'EQUALITY'),
      goalsSuperiority6vs5: count('GOAX', 'SUPERIORITY-6vs5'),
      goalsSuperiority7vs6: count('GOAX', 'SUPERIORITY-7vs6'),
      possessionsEquality6vs6: possessions('EQUALITY'),
      possessionsEquality5p1vs6: possessions('EQUALITY-5+1vs6'),
      possessionsSuperiority6vs5: possessions('SUPERIORITY-6vs5'),
      possessionsSuperiority7vs6: possessions('SUPERIORITY-7vs6'),
      savesEquality6vs6: count('SAV', 'EQUALITY'),
      savesEquality5p1vs6: count('SAV', 'EQUALITY-5+1vs6'),
      savesSuperiority6vs5: count('SAV', 'SUPERIORITY-6vs5'),
      savesSuperiority7vs6: count('SAV', 'SUPERIORITY-7vs6'),
      lostBallsEquality6vs6: count('XLOST_BALL', 'EQUALITY'),
      lostBallsEquality5p1vs6: count('XLOST_BALL', 'EQUALITY-5+1vs6'),
      lostBallsSuperiority6vs5: count('XLOST_BALL', 'SUPERIORITY-6vs5'),
      lostBallsSuperiority7vs6: count('XLOST_BALL', 'SUPERIORITY-7vs6'),
      postOutsEquality6vs6: count('PST', 'EQUALITY'),
      postOutsEquality5p1vs6: count('PST', 'EQUALITY-5+1vs6'),
      postOutsSuperiority6vs5: count('PST', 'SUPERIORITY-6vs5'),
      postOutsSuperiority7vs6: count('PST', 'SUPERIORITY-7vs6'),
    };
  }

  /**
   * Gives counts and no percentages, so that rows can be added up before dividing, as the averages
   * by phase and by defence system do.
   */
  calcPossessionsAndGoalsPerPhaseAndOffenseSystem(cell: PhaseKey): PossessionsAndGoalsPerPhaseAndOffenseSystem {
    return {
      superiorityGoals: this.goalsIn('SUPERIORITY', [cell]),
      inferiorityGoals: this.goalsIn('INFERIORITY', [cell]),
      equalityGoals: this.goalsIn('EQUALITY', [cell]),
      superiorityPos: this.possessionsIn('SUPERIORITY', [cell]),
      inferiorityPos: this.possessionsIn('INFERIORITY', [cell]),
      equalityPos: this.possessionsIn('EQUALITY', [cell]),
    };
  }

  /**
   * The outer list follows the defence systems and the inner one the phases; the average helpers
   * address the rows by these positions.
   */
  calcOverStatsByPhaseModelListPerDefenseSystem(): OverviewStatsByPhaseModel[][] {
    return perDefenseSystem((defense) => this.calcOverviewStatsByPhaseModelList(defense));
  }

  /**
   * One column of the table, for a caller that shows a single defence system.
   */
  calcOverviewStatsByPhaseModelList(defenseKey: DefenseKey): OverviewStatsByPhaseModel[] {
    return perPhase(defenseKey, (phase, cell) => this.calcOverviewStatsByPhaseModel(phase, cell));
  }

  calcOverStatsOffenseSystemListPerDefenseSystem(): OverviewStatsOffenseSystemPerPhaseModel[][] {
    return perDefenseSystem((defense) => this.calcOverviewStatsOffenseSystemList(defense));
  }

  calcOverviewStatsOffenseSystemList(defenseKey: DefenseKey): OverviewStatsOffenseSystemPerPhaseModel[] {
    return perPhase(defenseKey, (phase, cell) => this.calcOverviewStatsOffenseSystemPerPhaseModel(phase, cell));
  }

  calcOverviewStatsExtendedOffenseSystemByPhaseModelListPerDefenseSystem(): OverviewStatsExtendedOffenseSystemByPhaseModel[][] {
    return perDefenseSystem((defense) => this.calcOverviewStatsExtendedOffenseSystemByPhaseModelList(defense));
  }

  calcOverviewStatsExtendedOffenseSystemByPhaseModelList(
    defenseKey: DefenseKey,
  ): OverviewStatsExtendedOffenseSystemByPhaseModel[] {
    return perPhase(defenseKey, (phase, cell) => this.calcOverviewStatsExtendedOffenseSystemByPhaseModel(phase, cell));
  }

  /**
   * Not part of calcModel: a caller that wants the raw counts has to ask for them here.
   */
  calcPossessionsAndGoalsPerPhaseAndOffenseListPerDefenseSystem(): PossessionsAndGoalsPerPhaseAndOffenseSystem[][] {
    return perDefenseSystem((defense) => this.calcPossessionsAndGoalsPerPhaseAndOffenseSystemList(defense));
  }

  calcPossessionsAndGoalsPerPhaseAndOffenseSystemList(
    defenseKey: DefenseKey,
  ): PossessionsAndGoalsPerPhaseAndOffenseSystem[] {
    // The row doesn't name its phase, so only its position in the list tells which one it is.
    return perPhase(defenseKey, (_phase, cell) => this.calcPossessionsAndGoalsPerPhaseAndOffenseSystem(cell));
  }

  calcAdditionalOverviewDoubleEvent(): AdditionalOverviewDoubleEvent {
    // Duels and defence systems are in the same main map, which is why one reader serves both.
    const count = (key: DoubleEventKey | `DEF_${DefenseSystem}`) => this._counterMap.get(key)?.counter ?? 0;
    // Lost balls have no counter by phase, unlike goals and possessions, so a phase is summed from
    // its cells: 5 defence systems by 3 situations, 15 counters.
    const lostBalls = (phase: PhaseSlot) =>
      this.total(
        'XLOST_BALL',
        defenseSystems.map((system) => phaseKey(phase, system)),
      );
    // The defence figures tell how this team defended, while the lost balls and possessions beside
    // them tell how it attacked.
    return {
      ...duelFigures(count),
      pace: this._reboundCounter.counter,
      lostBallsCounterGoal: lostBalls('COUNTER_GOAL'),
      lostBallsFastBreak: lostBalls('FAST_BREAK'),
      lostBallsOffensePositional: lostBalls('OFFENSE_POSITIONAL'),
      def6To0: count('DEF_6:0'),
      def5To1: count('DEF_5:1'),
      def3to2to1: count('DEF_3:2:1'),
      def4to2: count('DEF_4:2'),
      defOther: count('DEF_OTHER'),
      possessionsOffensePositional: this.possessionsOf('OFFENSE_POSITIONAL'),
      possessionsCounterGoal: this.possessionsOf('COUNTER_GOAL'),
      possessionsFastBreak: this.possessionsOf('FAST_BREAK'),
    };
  }

  /**
   * The saves shown are those of this team's own goalkeeper. The shots of this team that were
   * saved are 'SAV' and belong to the failed shots, together with posts and outs.
   */
  calcQuickStatsColumnModel(): QuickStatsViewModel {
    return {
      teamName: this.teamName,
      totalGoals: this.total('GOAX'),
      totalSaves: this.total('GKSAX'),
      totalFailedShots: this.total('SAV') + this.total('PST'),
      totalLostBalls: this.total('XLOST_BALL'),
      totalPossessions: this.totalPossessions(),
      offensePositionalGoals: this.goalsOf('OFFENSE_POSITIONAL'),
      fastBreakGoals: this.goalsOf('FAST_BREAK'),
      counterGoalGoals: this.goalsOf('COUNTER_GOAL'),
      offensePositionalPossession: this.possessionsOf('OFFENSE_POSITIONAL'),
      fastBreakPossession: this.possessionsOf('FAST_BREAK'),
      counterGoalPossession: this.possessionsOf('COUNTER_GOAL'),
      superiorityGoals: this.goalsIn('SUPERIORITY'),
      equalityGoals: this.goalsIn('EQUALITY'),
      inferiorityGoals: this.goalsIn('INFERIORITY'),
      superiorityPossessions: this.possessionsIn('SUPERIORITY'),
      equalityPossessions: this.possessionsIn('EQUALITY'),
      inferiorityPossessions: this.possessionsIn('INFERIORITY'),
    };
  }

  calcConnectionModel(): ConnectionModel {
    // Both lists are read back out of the counters' names. "GOALPOS-LW" is split at the hyphen and
    // lowered to "lw", which is the role as the vocabulary writes it. Roles without a goal stay in
    // the list, since their counters exist from the start.
    return {
      connections: Array.from(this.assistRelationShipCounter.playerRelationMap.values(), ({ counterType, counter }) => {
        // Relies on the two roles being joined by one underscore; a role with an underscore in its
        // own name would be cut in the wrong place.
        const [startPos, endPos] = counterType.split('_') as [PlayerPosition, PlayerPosition];
        return { startPos, endPos, weight: counter };
      }),
      goals: Array.from(this._playerPossitionsMap.values(), ({ counterType, counter }) => ({
        position: counterType.split('-')[1].toLowerCase() as PlayerPosition,
        weight: counter,
        label: String(counter),
      })),
    };
  }

  /**
   * Sums the main map over cells and base situations. A cell or situation given twice counts
   * twice, and an empty list gives 0.
   */
  private total(
    prefix: ActionPrefix,
    cells = phaseKeys,
    situations: readonly BaseSituation[] = baseSituations,
  ): number {
    let sum = 0;
    for (const cell of cells) {
      // The keys are taken ready-made from the lookup, because a full set of tables passes here
      // very often.
      const keys = situationalKeys[prefix][cell];
      for (const situation of situations) sum += this._counterMap.get(keys[situation])?.counter ?? 0;
    }
    return sum;
  }

  private playedIn(cells: readonly PhaseKey[], situations: readonly BaseSituation[]): PossessionCounterWithFouls {
    // A fresh sum for each call, so adding to it leaves the team's own counters as they are.
    const sum = new PossessionCounterWithFouls();
    for (const cell of cells) {
      for (const situation of situations) {
        const played = this._possessionsMap.get(situationalKeys.POSSES[cell][situation]);
        // Possessions without and with a foul are added on separate sides, so a caller can show
        // either or put them together.
        sum.addCounter(played?.counter ?? 0);
        sum.addCounterWith(played?.counterWithFoul ?? 0);
      }
    }
    return sum;
  }

  private totalPossessions(): number {
    // Read from the total's own counter and not summed over the cells, so it needn't equal the sum
    // of the rows.
    return this._possessionsMap.get('ALL_POSSX')?.combinedCounter ?? 0;
  }

  private goalsOf(phase: PhaseSlot): number {
    // Raised by addGoal together with the cells, hence the goals of a phase without going through
    // the defence systems.
    return this._goalsPerPhaseMap.get(phase)?.counter ?? 0;
  }

  private possessionsOf(phase: PhaseSlot): number {
    // Comes from the phase's own possession counter, so it may differ from the sum of the phase's
    // cells.
    return this._possessionsPerPhaseMap.get(phase)?.counter ?? 0;
  }

  private goalsIn(situation: BaseSituation, cells = phaseKeys): number {
    // For the whole team this reads 20 counters, one per cell; for a single cell it reads just
    // one.
    return this.total('GOAX', cells, [situation]);
  }

  private possessionsIn(situation: BaseSituation, cells = phaseKeys): number {
    const { posWithout, posWithFouls } = this.playedIn(cells, [situation]);
    // A possession that ended with an attack foul was played as well and counts in the base of the
    // efficiencies.
    return posWithout + posWithFouls;
  }

  private efficiencyIn(situation: BaseSituation): number {
    // The possessions are summed from the cells of this situation, whereas the overall efficiency
    // divides by the team's total counter.
    return percentage(this.goalsIn(situation), this.possessionsIn(situation));
  }
}

function perDefenseSystem<Row>(rowsOf: (defenseKey: DefenseKey) => Row[]): Row[][] {
  // The order of the vocabulary becomes the order of the lists; changing it there moves the
  // columns here and for everyone who reads them by position.
  return defenseSystems.map((system) => rowsOf(joinName('AGAINST', system)));
}

function perPhase<Row>(defenseKey: DefenseKey, rowOf: (phase: PhaseSlot, cell: PhaseKey) => Row): Row[] {
  // Joining 'FAST_BREAK' and 'AGAINST_5:1' gives the same text as phaseKey does, so the cell can
  // be used directly in the key lookup. Each list has a row for all four phases, the undefined one
  // last, even if nothing was counted.
  return phaseSlots.map((phase) => rowOf(phase, joinKey(phase, defenseKey)));
}
