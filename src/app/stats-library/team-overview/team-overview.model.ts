import { percentage } from '../percentage';
import type { PlayerTimeSeriesField } from '../player-time-series.model';
import { sumOf } from '../sum-of';
import { calculate7MeterGoalKeeperSaves, createSimplifiedPlayerEventCountersModel } from '../time-series-helpers';
import type { Phase } from '../vocabulary';
import type { PlayerCounterKey } from './team-overview-counter-keys';
import { TeamOverviewCounters } from './team-overview-counters';
import type {
  IndividualStatsDiscipline,
  IndividualStatsEventList,
  IndividualStatsEventRow,
  IndividualStatsGoalList,
  IndividualStatsKpiList,
  SimplifiedPlayerStatsViewModel,
  TeamEventCounters,
  TeamOverviewViewModel,
} from './team-overview-views.model';

/** Counterparts in defence and attack, each with the name views translate. */
const eventPairs: readonly (readonly [string, PlayerCounterKey, PlayerCounterKey, string])[] = [
  ['Attack Fault Provoke', 'ATTACK_FAULT_PROVOKE', 'ATTACK_FAULT_COMMIT', 'Attack Fault Commit'],
  ['Technical Mistake Provoke', 'TECHNICAL_MISTAKE_PROVOKE', 'TECHNICAL_MISTAKE_COMMIT', 'Technical Mistake Commit'],
  ['Lost Ball Provoke', 'LOST_BALL_PROVOKE', 'LOST_BALL', 'Lost Ball'],
  ['2 Minute Commit', '2MIN_COMMIT', '2MIN_PROVOKE', '2 Minute Provoke'],
  ['7 Meters Commit', '7M_COMMIT', '7M_PROVOKE', '7 Meters Provoke'],
  ['7 Meters Commit + Suspension', '7M_SUSPENSION_COMMIT', '7M_PROVOKE_SUSPENSION', '7 Meters Provoke + Suspension'],
  ['1&1 Lost', '1-1_LOST', '1-1_WON', '1&1 Won'],
  ['Foul Commit', 'FOUL_COMMIT', 'FOUL_RECEIVE', 'Foul Receive'],
  ['Block', 'BLOCK', 'SHOT_BLOCKED', 'Shot Blocked'],
];

const goalRows: readonly (readonly [string, Phase | undefined])[] = [
  ['Offense Positional', 'OFFENSE_POSITIONAL'],
  ['Fast-Break', 'FAST_BREAK'],
  ['Counter-Goal', 'COUNTER_GOAL'],
  ['Total', undefined],
];

/** What each counter of a team sums over its players. */
const teamEventKeys: Record<keyof TeamEventCounters, PlayerCounterKey> = {
  totalAttackFaultProvoke: 'ATTACK_FAULT_PROVOKE',
  totalTechnicalMistakeProvoke: 'TECHNICAL_MISTAKE_PROVOKE',
  totalLostBallProvoke: 'LOST_BALL_PROVOKE',
  totalTwoMinCommit: '2MIN_COMMIT',
  totalSevenMetersCommit: '7M_COMMIT',
  totalSevenMSuspCommit: '7M_SUSPENSION_COMMIT',
  totalOneAndOneLost: '1-1_LOST',
  totalFoulCommit: 'FOUL_COMMIT',
  totalShotBlock: 'BLOCK',
  totalAttackFaultCommit: 'ATTACK_FAULT_COMMIT',
  totalTechnicalMistakeCommit: 'TECHNICAL_MISTAKE_COMMIT',
  totalLostBall: 'LOST_BALL',
  totalTwoMinProvoke: '2MIN_PROVOKE',
  totalSevenMetersProvoke: '7M_PROVOKE',
  totalSevenMSuspProvoke: '7M_PROVOKE_SUSPENSION',
  totalOneAndOneWon: '1-1_WON',
  totalFoulReceive: 'FOUL_RECEIVE',
  totalShotBlocked: 'SHOT_BLOCKED',
};

/** One player's game as the views and uploads show it. Percentages are not rounded. */
export class TeamOverviewViewCounterModel extends TeamOverviewCounters {
  transformToViewModel(opponentGoals: number): TeamOverviewViewModel {
    const { teamName, teamId, id, position } = this.player;
    const { score, scorePos, scoreNeg, scoreAttack, scoreDef } = this.playerScoreViewModel;
    const hpi2 = this.hpi2OverviewModel.hpi2Plus + this.hpi2OverviewModel.hpi2Minus;
    return {
      teamName,
      teamId,
      playerId: id,
      playerName: this.displayName(),
      playerPosition: position,
      lostBalls: this.counted('LOST_BALLS'),
      goals: this.counted('GOALS'),
      saves: this.counted('SAVES'),
      failedShots: this.counted('FAILED_SHOTS'),
      postOuts: this.counted('POST_OUT'),
      totalMinutes: this.overallPlayTimeSec,
      percentageLostBalls: this.calculatePercentageLostBalls(),
      percentageLostBallsPossEvents: this.calculatePossEventsLostBalls(),
      playedPossessions: this.counted('POSSESSIONS'),
      possessionEvents: this.calculatePossEvents(),
      percentageShotEfficiency: this.calculatePercentageShotEfficiency(opponentGoals),
      percentageEfficiency: this.calculatePercentageEfficiency(),
      percentageEfficiencyPossEvent: this.calculatePossEventsPercentageEfficiency(),
      scoreIndex: 100 + hpi2,
      plusMinusHpi2: String(hpi2),
      goalsOpponent: opponentGoals,
      goalsReceived: this.counted('RECEIVED_GOALS'),
      playerScore: score,
      scorePos,
      scoreNeg,
      scoreAttack,
      scoreDef,
    };
  }

  transformToViewModelSimplifiedPlayerStats(opponentGoals: number): SimplifiedPlayerStatsViewModel {
    const { teamName, teamId, id, position } = this.player;
    const shotEfficiency = this.calculatePercentageShotEfficiency(opponentGoals);
    const sevenMeterSaves = this.playerTimeSeriesModel.get('7METERS_GK_SAVES');
    const bucket = (field: PlayerTimeSeriesField) =>
      createSimplifiedPlayerEventCountersModel(field, this.playerTimeSeriesModel);
    return {
      teamName,
      teamId,
      playerId: id,
      playerName: this.displayName(),
      playerPosition: position,
      percentageLostBalls: this.calculatePercentageLostBalls(),
      percentageShotEfficiency: shotEfficiency,
      percentageEfficiency: this.calculatePossEventsPercentageEfficiency(),
      suspensions2Minutes: this.counted('2_MIN'),
      assists: this.counted('ASSIST'),
      percentageSaves: shotEfficiency,
      percentageNoGoal: this.calculatePercentageNoGoals(),
      saves7Meter: sevenMeterSaves ? calculate7MeterGoalKeeperSaves(sevenMeterSaves) : 0,
      minutes10Bucket: bucket('min10Counter'),
      minutes20Bucket: bucket('min20Counter'),
      minutes25Bucket: bucket('min25Counter'),
      minutes30Bucket: bucket('min30Counter'),
      extra1Bucket: bucket('extraFHCounter'),
      minutes40Bucket: bucket('min40Counter'),
      minutes50Bucket: bucket('min50Counter'),
      minutes55Bucket: bucket('min55Counter'),
      minutes60Bucket: bucket('min60Counter'),
      extra2Bucket: bucket('extraSHCounter'),
    };
  }

  transformToIndividualStatsModel1(): IndividualStatsDiscipline {
    return {
      playerId: this.player.id,
      min2: this.counted('2_MIN'),
      yellowCard: this.counted('YELLOW_CARD'),
      redCard: this.counted('RED_CARD'),
      blueCard: this.counted('BLUE_CARD'),
    };
  }

  transformToIndividualStatsKpiModelList(): IndividualStatsKpiList {
    return {
      playerId: this.player.id,
      kpiModel: [
        { kpiName: 'Time Played', kpi: this.overallPlayTimeSec },
        { kpiName: 'Possessions', kpi: this.counted('POSSESSIONS') },
        { kpiName: 'Possession Events', kpi: this.calculatePossEvents() },
        { kpiName: 'Player Score', kpi: this.playerScoreViewModel.score },
      ],
    };
  }

  transformToIndividualStatsEventModelTable(): IndividualStatsEventRow {
    return {
      playerId: this.player.id,
      playerName: this.player.name,
      totalMinutes: this.overallPlayTimeSec,
      attackFaultProvoke: this.counted('ATTACK_FAULT_PROVOKE'),
      attackFaultCommit: this.counted('ATTACK_FAULT_COMMIT'),
      technicalMistakeProvoke: this.counted('TECHNICAL_MISTAKE_PROVOKE'),
      technicalMistakeCommit: this.counted('TECHNICAL_MISTAKE_COMMIT'),
      lostBallProvoke: this.counted('LOST_BALL_PROVOKE'),
      lostBallCommit: this.counted('LOST_BALL'),
      twoMinProvoke: this.counted('2MIN_PROVOKE'),
      twoMinCommit: this.counted('2MIN_COMMIT'),
      sevenMetersProvoke: this.counted('7M_PROVOKE'),
      sevenMetersCommit: this.counted('7M_COMMIT'),
      sevenMSuspProvoke: this.counted('7M_PROVOKE_SUSPENSION'),
      sevenMSuspCommit: this.counted('7M_SUSPENSION_COMMIT'),
      oneAndOneLost: this.counted('1-1_LOST'),
      oneAndOneWon: this.counted('1-1_WON'),
      foulCommit: this.counted('FOUL_COMMIT'),
      foulReceive: this.counted('FOUL_RECEIVE'),
      shotBlock: this.counted('BLOCK'),
      shotBlocked: this.counted('SHOT_BLOCKED'),
    };
  }

  transformToIndividualStatsEventModelList(): IndividualStatsEventList {
    return {
      playerId: this.player.id,
      eventModel: eventPairs.map(([defenseEventsName, defenseKey, offenseKey, offenseEventsName]) => ({
        defenseEventsName,
        defenseEvents: this.counted(defenseKey),
        offenseEvents: this.counted(offenseKey),
        offenseEventsName,
      })),
    };
  }

  transformToIndividualStatsGoalModelList(): IndividualStatsGoalList {
    const counted = (family: 'GOALS' | 'SAVES' | 'FAILED_SHOTS', phase?: Phase) =>
      this.counted(phase ? this.createCounterWithPhaseKey(family, phase) : family);
    return {
      playerId: this.player.id,
      goalModel: goalRows.map(([name, phase]) => ({
        phase: name,
        goal: counted('GOALS', phase),
        saves: counted('SAVES', phase),
        failedShots: counted('FAILED_SHOTS', phase),
      })),
    };
  }

  transformEventsCounters(): TeamEventCounters {
    return sumEventCounters([this]);
  }

  /** How many possessions ended with this player. */
  calculatePossEvents(): number {
    return this.counted('GOALS') + this.counted('FAILED_SHOTS') + this.counted('POST_OUT') + this.counted('LOST_BALLS');
  }

  calculatePossEventsLostBalls(): number {
    return percentage(this.counted('LOST_BALLS'), this.calculatePossEvents());
  }

  calculatePercentageLostBalls(): number {
    return this.calculatePossEventsLostBalls();
  }

  calculatePercentageShotEfficiency(_opponentGoals: number): number {
    const goals = this.counted('GOALS');
    const saves = this.counted('SAVES');
    return this.isGoalkeeper
      ? percentage(saves, this.counted('RECEIVED_GOALS') + saves)
      : percentage(goals, goals + this.counted('FAILED_SHOTS') + this.counted('POST_OUT'));
  }

  /** Goals by possession; a goalkeeper who played shows -100. */
  calculatePercentageEfficiency(): number {
    return this.goalsPer(this.counted('POSSESSIONS'));
  }

  calculatePossEventsPercentageEfficiency(): number {
    return this.goalsPer(this.calculatePossEvents());
  }

  calculatePercentageNoGoals(): number {
    const noGoals = this.counted('SAVES') + this.counted('RECEIVED_PO');
    return percentage(noGoals, noGoals + this.counted('RECEIVED_GOALS'));
  }

  private get isGoalkeeper(): boolean {
    return this.player.position === 'gk';
  }

  private goalsPer(possessions: number): number {
    if (possessions === 0) return 0;
    return this.isGoalkeeper ? -100 : percentage(this.counted('GOALS'), possessions);
  }

  private counted(key: PlayerCounterKey): number {
    return this.counterMap.get(key)?.counter ?? 0;
  }

  private displayName(): string {
    const { backNumber, name, position } = this.player;
    return `${backNumber ?? ''} - ${name} - ${position}`;
  }
}

export function sumEventCounters(players: readonly TeamOverviewCounters[]): TeamEventCounters {
  const sums = Object.entries(teamEventKeys).map(([name, key]) => [
    name,
    sumOf(players, ({ counterMap }) => counterMap.get(key)?.counter ?? 0),
  ]);
  return Object.fromEntries(sums) as TeamEventCounters;
}
