import {
  aggregateCounterByTypeAndOffenseSystem,
  aggregateLostBallsByPhase,
  aggregateOverallCounter,
  aggregateOverallPossessionCounterByTypeAndOffenseSystem,
} from '../counter-helpers';
import { joinKey, joinName } from '../join-key';
import { percentage } from '../percentage';
import { sumOf } from '../sum-of';
import { defenseSystems, phaseSlots, type OffenseSystem, type PhaseSlot, type PlayerPosition } from '../vocabulary';
import { baseSituations, situationalKey, type BaseSituation, type DoubleEventKey } from './overview-counter-keys';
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

export { PossessionCounterWithFouls as Counter } from '../counter.model';

type ActionPrefix = 'GOAX' | 'SAV' | 'PST' | 'XLOST_BALL' | 'GKSAX';

/** One team's overview statistics. A phase key names a cell of its tables: "FAST_BREAK-AGAINST_5:1". */
export class OverviewStatsModel extends OverviewCounters {
  constructor(readonly teamName: string) {
    super();
  }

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
    const goals = this.total('GOAX');
    const saves = this.total('SAV');
    const gkSaves = this.total('GKSAX');
    const postOuts = this.total('PST');
    const lostBalls = this.total('XLOST_BALL');
    const possessions = this.totalPossessions();
    const shootingEfficiency = percentage(goals, goals + saves + postOuts);
    const savingEfficiency = percentage(gkSaves, gkSaves + opponent.total('GOAX'));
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

  calcOverviewStatsByPhaseModel(phase: PhaseSlot, phaseKey: string): OverviewStatsByPhaseModel {
    const sum = (prefix: ActionPrefix) =>
      sumOf(baseSituations, (situation) => this.inCell(prefix, phaseKey, situation));
    const goals = sum('GOAX');
    const saves = sum('SAV');
    const postOuts = sum('PST');
    const lostBalls = sum('XLOST_BALL');
    const played = baseSituations.map((situation) =>
      this._possessionsMap.get(situationalKey('POSSES', phaseKey, situation)),
    );
    const possessionsWithFoul = sumOf(played, (counter) => counter?.counterWithFoul ?? 0);
    const possessionsWithoutFoul = sumOf(played, (counter) => counter?.counter ?? 0);
    const possessions = possessionsWithFoul + possessionsWithoutFoul;
    return {
      phase,
      goals,
      saves,
      gkSaves: sum('GKSAX'),
      postOuts,
      lostBalls,
      possessions,
      efficiency: percentage(goals, possessions),
      shootingEfficiency: percentage(goals, saves + postOuts + goals),
      lostBallEfficiency: percentage(lostBalls, possessions),
      possessionsWithFoul,
      possessionsWithoutFoul,
    };
  }

  calcOverviewStatsOffenseSystemPerPhaseModel(
    phase: PhaseSlot,
    phaseKey: string,
  ): OverviewStatsOffenseSystemPerPhaseModel {
    const row = this.calcPossessionsAndGoalsPerPhaseAndOffenseSystem(phaseKey);
    return {
      phase,
      equalityEfficiency: percentage(row.equalityGoals, row.equalityPos),
      inferiorityEfficiency: percentage(row.inferiorityGoals, row.inferiorityPos),
      superiorityEfficiency: percentage(row.superiorityGoals, row.superiorityPos),
    };
  }

  calcOverviewStatsExtendedOffenseSystemByPhaseModel(
    phase: PhaseSlot,
    phaseKey: string,
  ): OverviewStatsExtendedOffenseSystemByPhaseModel {
    const count = (prefix: ActionPrefix, system: OffenseSystem) =>
      this._counterExtendedEffMap.get(situationalKey(prefix, phaseKey, system))?.counter ?? 0;
    const possessions = (system: OffenseSystem) =>
      this._possessionsExtendedEffMap.get(situationalKey('POSSES', phaseKey, system))?.counter ?? 0;
    const efficiency = (system: OffenseSystem) => percentage(count('GOAX', system), possessions(system));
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

  calcPossessionsAndGoalsPerPhaseAndOffenseSystem(phaseKey: string): PossessionsAndGoalsPerPhaseAndOffenseSystem {
    const possessions = (situation: BaseSituation) =>
      this._possessionsMap.get(situationalKey('POSSES', phaseKey, situation))?.combinedCounter ?? 0;
    return {
      superiorityGoals: this.inCell('GOAX', phaseKey, 'SUPERIORITY'),
      inferiorityGoals: this.inCell('GOAX', phaseKey, 'INFERIORITY'),
      equalityGoals: this.inCell('GOAX', phaseKey, 'EQUALITY'),
      superiorityPos: possessions('SUPERIORITY'),
      inferiorityPos: possessions('INFERIORITY'),
      equalityPos: possessions('EQUALITY'),
    };
  }

  calcOverStatsByPhaseModelListPerDefenseSystem(): OverviewStatsByPhaseModel[][] {
    return perDefenseSystem((defense) => this.calcOverviewStatsByPhaseModelList(defense));
  }

  calcOverviewStatsByPhaseModelList(defenseKey: string): OverviewStatsByPhaseModel[] {
    return perPhase(defenseKey, (phase, phaseKey) => this.calcOverviewStatsByPhaseModel(phase, phaseKey));
  }

  calcOverStatsOffenseSystemListPerDefenseSystem(): OverviewStatsOffenseSystemPerPhaseModel[][] {
    return perDefenseSystem((defense) => this.calcOverviewStatsOffenseSystemList(defense));
  }

  calcOverviewStatsOffenseSystemList(defenseKey: string): OverviewStatsOffenseSystemPerPhaseModel[] {
    return perPhase(defenseKey, (phase, phaseKey) => this.calcOverviewStatsOffenseSystemPerPhaseModel(phase, phaseKey));
  }

  calcOverviewStatsExtendedOffenseSystemByPhaseModelListPerDefenseSystem(): OverviewStatsExtendedOffenseSystemByPhaseModel[][] {
    return perDefenseSystem((defense) => this.calcOverviewStatsExtendedOffenseSystemByPhaseModelList(defense));
  }

  calcOverviewStatsExtendedOffenseSystemByPhaseModelList(
    defenseKey: string,
  ): OverviewStatsExtendedOffenseSystemByPhaseModel[] {
    return perPhase(defenseKey, (phase, phaseKey) =>
      this.calcOverviewStatsExtendedOffenseSystemByPhaseModel(phase, phaseKey),
    );
  }

  calcPossessionsAndGoalsPerPhaseAndOffenseListPerDefenseSystem(): PossessionsAndGoalsPerPhaseAndOffenseSystem[][] {
    return perDefenseSystem((defense) => this.calcPossessionsAndGoalsPerPhaseAndOffenseSystemList(defense));
  }

  calcPossessionsAndGoalsPerPhaseAndOffenseSystemList(
    defenseKey: string,
  ): PossessionsAndGoalsPerPhaseAndOffenseSystem[] {
    return perPhase(defenseKey, (_phase, phaseKey) => this.calcPossessionsAndGoalsPerPhaseAndOffenseSystem(phaseKey));
  }

  calcAdditionalOverviewDoubleEvent(): AdditionalOverviewDoubleEvent {
    const count = (key: DoubleEventKey | `DEF_${string}`) => this._counterMap.get(key)?.counter ?? 0;
    const lostBalls = (phase: PhaseSlot) => aggregateLostBallsByPhase(phase, this._counterMap);
    return {
      attackFaultProvoke: count('ATTACK_FAULT_PROVOKE'),
      attackFaultCommit: count('ATTACK_FAULT_COMMIT'),
      technicalMistakeProvoke: count('TECHNICAL_MISTAKE_PROVOKE'),
      technicalMistakeCommit: count('TECHNICAL_MISTAKE_COMMIT'),
      pace: this._reboundCounter.counter,
      lostBallProvoke: count('LOST_BALL_PROVOKE'),
      lostBall: count('LOST_BALL'),
      twoMinCommit: count('2MIN_COMMIT'),
      twoMinProvoke: count('2MIN_PROVOKE'),
      sevenMetersCommit: count('7M_COMMIT'),
      sevenMetersProvoke: count('7M_PROVOKE'),
      sevenMSuspCommit: count('7M_SUSPENSION_COMMIT'),
      sevenMSuspProvoke: count('7M_PROVOKE_SUSPENSION'),
      foulCommit: count('FOUL_COMMIT'),
      foulReceive: count('FOUL_RECEIVE'),
      oneAndOneLost: count('1-1_LOST'),
      oneAndOneWon: count('1-1_WON'),
      block: count('BLOCK'),
      shotBlocked: count('SHOT_BLOCKED'),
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
    return {
      connections: Array.from(this.assistRelationShipCounter.playerRelationMap.values(), ({ counterType, counter }) => {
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

  private total(prefix: ActionPrefix): number {
    return aggregateOverallCounter(prefix, this._counterMap);
  }

  private totalPossessions(): number {
    return this._possessionsMap.get('ALL_POSSX')?.combinedCounter ?? 0;
  }

  private goalsOf(phase: PhaseSlot): number {
    return this._goalsPerPhaseMap.get(phase)?.counter ?? 0;
  }

  private possessionsOf(phase: PhaseSlot): number {
    return this._possessionsPerPhaseMap.get(phase)?.counter ?? 0;
  }

  private goalsIn(situation: BaseSituation): number {
    return aggregateCounterByTypeAndOffenseSystem('GOAX', situation, this._counterMap);
  }

  private possessionsIn(situation: BaseSituation): number {
    const { posWithout, posWithFouls } = aggregateOverallPossessionCounterByTypeAndOffenseSystem(
      situation,
      this._possessionsMap,
    );
    return posWithout + posWithFouls;
  }

  private efficiencyIn(situation: BaseSituation): number {
    return percentage(this.goalsIn(situation), this.possessionsIn(situation));
  }

  private inCell(prefix: ActionPrefix, phaseKey: string, situation: BaseSituation): number {
    return this._counterMap.get(situationalKey(prefix, phaseKey, situation))?.counter ?? 0;
  }
}

function perDefenseSystem<Row>(rowsOf: (defenseKey: string) => Row[]): Row[][] {
  return defenseSystems.map((system) => rowsOf(joinName('AGAINST', system)));
}

function perPhase<Row>(defenseKey: string, rowOf: (phase: PhaseSlot, phaseKey: string) => Row): Row[] {
  return phaseSlots.map((phase) => rowOf(phase, joinKey(phase, defenseKey)));
}
