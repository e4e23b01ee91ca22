/*
 * Collects one team's goals, shots, saves, lost balls and possessions and turns them into a view
 * on each read. A goal goes into a five-minute bucket, or a separate counter after the regular end
 * of its half, and also into a running list and an overall count. Shots with a position are
 * gathered per possession and become one expected-goals value when a shot of a higher possession
 * arrives. Records should therefore come in game order. Reading the view works out the possession
 * in progress without closing it, so it can be read at any time between records.
 */
import { CounterModel } from '../counter.model';
import { incrementCounter } from '../increment-counter';
import { percentage } from '../percentage';
import { sumOf } from '../sum-of';
import type { HalfTime, Phase, ShootingPosition } from '../vocabulary';
import type {
  AccumulatedCounter,
  GoalsOfFirstHalf,
  GoalsOfSecondHalf,
  SemaphorModel,
  TimeLineStatsModel,
  XgItem,
  XGoalTimeSeries,
} from './timeline-views.model';

/** How often a shot from there scores. */
const _weightingFactors: Record<ShootingPosition, number> = {
  LEFT_WING: 0.617378049,
  LEFT_6M: 0.73012933,
  CENTER_6M: 0.734848472,
  RIGHT_6M: 0.705792155,
  RIGHT_WING: 0.619565217,
  LEFT_9M: 0.423076923,
  CENTER_9M: 0.394849785,
  RIGHT_9M: 0.4048,
  '7_METERS': 0.76880985,
  OPPOSITE_FIELD: 0.768472906,
};
/**
 * Used for every fast break in place of the position's weight, wherever the shot came from.
 */
const _weightingFactorFastBreak = 0.768257059;

/**
 * The keys 5, 10 up to 60, each the last minute of its bucket; the first six belong to the first
 * half.
 */
const goalBuckets = Array.from({ length: 12 }, (_, index) => 5 * (index + 1));
const lastBucketOfHalf: Record<HalfTime, number> = { T1: 30, T2: 60 };

/** One team's goals, expected goals and running totals along the minutes of the game. */
export class GoalsXgTimelineModel {
  private readonly _goalCounterMap = new Map(
    goalBuckets.map((minute) => [minute, new CounterModel(`GOAL_${minute}_MIN`)]),
  );
  /** Goals after the regular end of a half: in no bucket and no total. */
  private readonly _extraTimeGoals = new Map<HalfTime, CounterModel>([
    ['T1', new CounterModel('GOAL_EXTRATIME_FIRST_HALF')],
    ['T2', new CounterModel('GOAL_EXTRATIME_SECOND_HALF')],
  ]);
  /**
   * These four lists hold points in the order of the calls, not sorted by minute. The view gets
   * copies of the lists, so adding to a copy leaves the timeline unchanged.
   */
  private readonly _accumulatedGoalCounterList: AccumulatedCounter[] = [];
  private readonly _accumulatedSavesCounterList: AccumulatedCounter[] = [];
  private readonly _accumulatedPosessionsCounterList: AccumulatedCounter[] = [];
  private readonly _accumulatedLostBallsCounterList: AccumulatedCounter[] = [];

  /**
   * The highest possession number that had a weighted shot, not a count of such possessions. Shots
   * in possessions 2 and 4 leave 4 here, which the view shows as possessions.
   */
  private _possessionCounter = 0;
  /** Shots of the possession in progress, each with its chance to fail. */
  private xgItemsInSamePossession: XgItem[] = [];
  /** Expected goals of each possession before it. */
  private readonly _xgItems: XgItem[] = [];

  /**
   * Includes goals after the regular end of a half, unlike the totals of the two halves, so the
   * percentage can rest on more goals than the overview shows.
   */
  private _allGoals = new CounterModel('ALL_GOALS');
  private _allSavePostOuts = new CounterModel('ALL_SAVES_POST_OUTS');
  private _allGoalsOfGk = new CounterModel('ALL_GOALS_OF_GK');
  private _allSavesOfGk = new CounterModel('ALL_SAVES_OF_GK');
  private _lostBallCounter = new CounterModel('LOST_BALL_COUNTER');
  private _opponentLostBallCounter = new CounterModel('LOST_BALL_COUNTER_OPPONENT');

  constructor(readonly teamName: string) {}

  get timeLineStatsModel(): TimeLineStatsModel {
    const firstHalfGoals = this.getFirstHalfOfGoals();
    const secondHalfGoals = this.getSecondHalfOfGoals();
    return {
      firstHalfGoals,
      secondHalfGoals,
      goalPossessionOverview: {
        teamName: this.teamName,
        goals: firstHalfGoals.total + secondHalfGoals.total,
        possessions: this._possessionCounter,
      },
      xGoalItems: this.createXGoalTimeSeries(),
      accumulatedGoals: [...this._accumulatedGoalCounterList],
      accumulatedSaves: [...this._accumulatedSavesCounterList],
      accumulatedPosessions: [...this._accumulatedPosessionsCounterList],
      accumulatedLostBalls: [...this._accumulatedLostBallsCounterList],
      semaphor: this.calcSemaphor(),
    };
  }

  addGoal(
    phase: Phase,
    position: ShootingPosition | undefined,
    half: HalfTime,
    minute: number,
    possession: number,
  ): void {
    // The minute picks the bucket; the half only sets the last one allowed. Minute 30.01 rounds up
    // to 35, which is beyond 30 in T1 and so extra time, but a normal bucket in T2. Minute 0
    // rounds to 0, which has no bucket, so the lower limit of 5 puts it in the first.
    const border = this.roundToNextBorder(minute);
    if (border > lastBucketOfHalf[half]) incrementCounter(this._extraTimeGoals, half);
    else incrementCounter(this._goalCounterMap, Math.max(border, 5));
    // A goal without a position has no weight and leaves the expected goals alone, but still
    // counts below.
    if (position) this.handleXg(phase, position, minute, possession);
    appendCount(this._accumulatedGoalCounterList, minute);
    this._allGoals = this._allGoals.increment();
  }

  addSavePostOut(phase: Phase, position: ShootingPosition | undefined, minute: number, possession: number): void {
    // A shot without a position still lowers the scoring percentage, as the count below does not
    // depend on it.
    if (position) this.handleXg(phase, position, minute, possession);
    this._allSavePostOuts = this._allSavePostOuts.increment();
  }

  addGoalsOfGk(): void {
    this._allGoalsOfGk = this._allGoalsOfGk.increment();
  }

  addSavesOfGk(minute: number): void {
    this._allSavesOfGk = this._allSavesOfGk.increment();
    appendCount(this._accumulatedSavesCounterList, minute);
  }

  addLostBall(minute: number): void {
    this._lostBallCounter = this._lostBallCounter.increment();
    appendCount(this._accumulatedLostBallsCounterList, minute);
  }

  addLostBallOpponent(): void {
    this._opponentLostBallCounter = this._opponentLostBallCounter.increment();
  }

  /** Adds a point for each new possession, at the minute of its first record. */
  addPossessions(possession: number, minute: number): void {
    const last = this._accumulatedPosessionsCounterList.at(-1);
    // Numbers must rise to be taken: after a point at 5, possession 4 adds nothing.
    if (last && possession <= last.accumulatedCounter) return;
    this._accumulatedPosessionsCounterList.push({ minuteOfGame: minute, accumulatedCounter: last ? possession : 1 });
  }

  /**
   * A minute on the border stays there: 5 gives 5, 5.02 gives 10.
   */
  roundToNextBorder(minute: number): number {
    return 5 * Math.ceil(minute / 5);
  }

  private handleXg(phase: Phase, position: ShootingPosition, minute: number, possession: number): void {
    const shot = this.calculateXgItem(phase, position, minute);
    if (!shot) return;
    // A number equal to or below the current one joins the possession in progress, so a late
    // record of an earlier possession counts with the current shots.
    if (possession <= this._possessionCounter) {
      this.xgItemsInSamePossession.push(shot);
      return;
    }
    this._possessionCounter = possession;
    // The finished possession must be summed up before the next line replaces its shots, or they
    // would be lost. On the very first shot the list is empty and nothing is added.
    this._xgItems.push(...this.aggregateXgInSamePossession());
    this.xgItemsInSamePossession = [shot];
  }

  private calculateXgItem(phase: Phase, position: ShootingPosition, minute: number): XgItem | undefined {
    const weight = phase === 'FAST_BREAK' ? _weightingFactorFastBreak : _weightingFactors[position];
    // Here xg holds the chance to fail, 1 - weight, so that shots can be multiplied later; in
    // _xgItems the same field holds the chance to score. A position that has no weight gives
    // undefined and the shot is left out.
    return weight === undefined ? undefined : { minutesSinceStartOfGame: minute, xg: 1 - weight };
  }

  /** The chance that at least one shot of the possession scores; nothing without a shot. */
  private aggregateXgInSamePossession(): XgItem[] {
    const last = this.xgItemsInSamePossession.at(-1);
    if (!last) return [];
    // For a shot from RIGHT_WING and one from LEFT_6M the chances to fail are about 0.380 and
    // 0.270, together 0.103, so the possession is worth about 0.897. Adding the weights instead
    // would exceed 1.
    const allFail = this.xgItemsInSamePossession.reduce((chance, { xg }) => chance * xg, 1);
    return [{ minutesSinceStartOfGame: last.minutesSinceStartOfGame, xg: 1 - allFail }];
  }

  private createXGoalTimeSeries(): XGoalTimeSeries {
    let sum = 0;
    // The possession in progress is appended to a new array, so nothing is stored and a later shot
    // can still change its value. The map must run in order, because each item takes the sum of
    // all before it: 0.897 followed by a fast break of 0.768 gives 1.666.
    const xGoalItems = [...this._xgItems, ...this.aggregateXgInSamePossession()].map(
      ({ minutesSinceStartOfGame, xg }) => ({ minutesSinceStartOfGame, xg: (sum += xg) }),
    );
    return { teamName: this.teamName, xGoalItems, minutes: [] };
  }

  private getFirstHalfOfGoals(): GoalsOfFirstHalf {
    return {
      teamName: this.teamName,
      min5GoalCounter: this.goalsOfBucket(5),
      min10GoalCounter: this.goalsOfBucket(10),
      min15GoalCounter: this.goalsOfBucket(15),
      min20GoalCounter: this.goalsOfBucket(20),
      min25GoalCounter: this.goalsOfBucket(25),
      min30GoalCounter: this.goalsOfBucket(30),
      total: sumOf(goalBuckets.slice(0, 6), (bucket) => this.goalsOfBucket(bucket)),
    };
  }

  /**
   * The total covers the buckets from 35 to 60 and leaves out goals counted as extra time.
   */
  private getSecondHalfOfGoals(): GoalsOfSecondHalf {
    return {
      teamName: this.teamName,
      min35GoalCounter: this.goalsOfBucket(35),
      min40GoalCounter: this.goalsOfBucket(40),
      min45GoalCounter: this.goalsOfBucket(45),
      min50GoalCounter: this.goalsOfBucket(50),
      min55GoalCounter: this.goalsOfBucket(55),
      min60GoalCounter: this.goalsOfBucket(60),
      total: sumOf(goalBuckets.slice(6), (bucket) => this.goalsOfBucket(bucket)),
    };
  }

  private goalsOfBucket(lastMinute: number): number {
    return this._goalCounterMap.get(lastMinute)?.counter ?? 0;
  }

  /**
   * The result is not limited to 0 to 100: 50 for scoring, 75 for saving and two more balls lost
   * than the opponent give 123. Before any shot only the lost balls count, so 3 against 1 gives
   * -2.
   */
  private calcSemaphor(): SemaphorModel {
    const scoring = percentage(this._allGoals.counter, this._allGoals.counter + this._allSavePostOuts.counter);
    const saving = percentage(this._allSavesOfGk.counter, this._allSavesOfGk.counter + this._allGoalsOfGk.counter);
    const moreBallsLost = this._lostBallCounter.counter - this._opponentLostBallCounter.counter;
    return { teamName: this.teamName, percent: scoring + saving - moreBallsLost };
  }
}

/**
 * Continues from the last point, or from 0 in an empty list, so each call raises the total by
 * exactly 1 and several points may share a minute.
 */
function appendCount(list: AccumulatedCounter[], minute: number): void {
  list.push({ minuteOfGame: minute, accumulatedCounter: (list.at(-1)?.accumulatedCounter ?? 0) + 1 });
}
