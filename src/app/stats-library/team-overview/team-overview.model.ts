/*
 * Turns one player's counters into the rows, lists and percentages that are shown or uploaded. The
 * transform methods only read: they take counts, play time, HPI2 points and score as they stand,
 * so a result is a snapshot and has to be made again after further events. The ratios rest on two
 * different bases, played possessions and possession events, and some of them work differently for
 * goalkeepers. The event totals of one player and of several come from the same summing function.
 */
import { duelFigures, duelParts, duels } from '../duels';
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

/**
 * The rows in the order they are shown. A row without a phase reads the family's plain counter.
 */
const goalRows: readonly (readonly [string, Phase | undefined])[] = [
  ['Offense Positional', 'OFFENSE_POSITIONAL'],
  ['Fast-Break', 'FAST_BREAK'],
  ['Counter-Goal', 'COUNTER_GOAL'],
  ['Total', undefined],
];

/** One player's game as the views and uploads show it. Percentages are not rounded. */
export class TeamOverviewViewCounterModel extends TeamOverviewCounters {
  transformToViewModel(opponentGoals: number): TeamOverviewViewModel {
    const { teamName, teamId, id, position } = this.player;
    const { score, scorePos, scoreNeg, scoreAttack, scoreDef } = this.playerScoreViewModel;
    // The minus part is added, not subtracted, so it has to carry its own sign. A sum of 5 appears
    // as '5' and gives a score index of 105.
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
    // Worked out once because two fields below take it, percentageShotEfficiency and
    // percentageSaves.
    const shotEfficiency = this.calculatePercentageShotEfficiency(opponentGoals);
    const sevenMeterSaves = this.playerTimeSeriesModel.get('7METERS_GK_SAVES');
    // Reads the same time slot out of each of the player's series and gathers the results in one
    // object.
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
    // Takes out the two figures that have another name in the event row; the rest is spread in
    // unchanged. A figure added to the duels therefore appears in the row without a change here.
    const { lostBall: lostBallCommit, block: shotBlock, ...events } = duelFigures((event) => this.counted(event));
    return {
      playerId: this.player.id,
      playerName: this.player.name,
      totalMinutes: this.overallPlayTimeSec,
      ...events,
      lostBallCommit,
      shotBlock,
    };
  }

  transformToIndividualStatsEventModelList(): IndividualStatsEventList {
    // One pair for each duel, in the order of the duels. The attacker's name is replaced for a
    // lost ball alone.
    return {
      playerId: this.player.id,
      eventModel: duels.map(({ attacker, defender }) => ({
        defenseEventsName: defender.name,
        defenseEvents: this.counted(defender.event),
        offenseEvents: this.counted(attacker.event),
        offenseEventsName: attacker.event === 'LOST_BALL' ? 'Lost Ball' : attacker.name,
      })),
    };
  }

  transformToIndividualStatsGoalModelList(): IndividualStatsGoalList {
    // Without a phase the plain family counter is read, so the total row doesn't depend on the
    // phase rows adding up to it.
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
    // Passes itself as a list of one, which keeps a player's totals and a team's under the same
    // rules.
    return sumEventCounters([this]);
  }

  /** How many possessions ended with this player. */
  calculatePossEvents(): number {
    // With 5 goals, 2 saved shots, 1 miss and 2 lost balls this is 10. Shots counted only as
    // blocked are not in it.
    return this.counted('GOALS') + this.counted('FAILED_SHOTS') + this.counted('POST_OUT') + this.counted('LOST_BALLS');
  }

  calculatePossEventsLostBalls(): number {
    // In the example of 10 possession events with 2 lost balls, this is the share of 2 in 10.
    return percentage(this.counted('LOST_BALLS'), this.calculatePossEvents());
  }

  calculatePercentageLostBalls(): number {
    return this.calculatePossEventsLostBalls();
  }

  calculatePercentageShotEfficiency(_opponentGoals: number): number {
    const goals = this.counted('GOALS');
    const saves = this.counted('SAVES');
    // A goalkeeper with 12 saves and 28 goals against gets 12 of 40; shots past or against the
    // post don't count. A court player with 6 goals, 2 saved shots and 2 misses gets 6 of 10. The
    // opponent's goals passed in are not read.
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
    // With 12 saves, 3 shots off target and 25 goals against this is 15 of 40, where the save
    // percentage would be 12 of 37.
    const noGoals = this.counted('SAVES') + this.counted('RECEIVED_PO');
    return percentage(noGoals, noGoals + this.counted('RECEIVED_GOALS'));
  }

  private get isGoalkeeper(): boolean {
    return this.player.position === 'gk';
  }

  private goalsPer(possessions: number): number {
    // Comes before the goalkeeper's fixed value, so a goalkeeper shows 0 as long as the base is 0.
    // By possession events that lasts until he has a shot or a lost ball of his own.
    if (possessions === 0) return 0;
    return this.isGoalkeeper ? -100 : percentage(this.counted('GOALS'), possessions);
  }

  private counted(key: PlayerCounterKey): number {
    // A key without a counter reads as 0, so the sums above never meet an undefined value.
    return this.counterMap.get(key)?.counter ?? 0;
  }

  private displayName(): string {
    const { backNumber, name, position } = this.player;
    // Only a missing back number becomes empty, giving ' - N - lw'; the number 0 is kept.
    return `${backNumber ?? ''} - ${name} - ${position}`;
  }
}

/**
 * Adds up each duel part over the given players and files it under the part's total name. The cast
 * is needed because Object.fromEntries doesn't keep the key names in its type; it holds as long as
 * duelParts covers every total.
 */
export function sumEventCounters(players: readonly TeamOverviewCounters[]): TeamEventCounters {
  const sums = duelParts.map(({ total, event }) => [
    total,
    sumOf(players, ({ counterMap }) => counterMap.get(event)?.counter ?? 0),
  ]);
  return Object.fromEntries(sums) as TeamEventCounters;
}
