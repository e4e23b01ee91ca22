/*
 * Follows a game event by event and keeps one timeline model for each team. register ties event
 * types to counting methods, which change the models of the acting team and often of its opponent,
 * and after each count publish sends fresh views of both models to the streams. init must run for
 * each new game: it replaces the models and empties the streams. In the streams home comes before
 * visitor.
 */
import { Injectable } from '@angular/core';
import {
  type AccumulatedCounter,
  type EventType,
  getOpponentTeamMarker,
  type GoalPossessionOverview,
  type GoalsOfFirstHalf,
  type GoalsOfSecondHalf,
  GoalsXgTimelineModel,
  type PlayByPlayHandler,
  type PlayByPlayRecord,
  possessionsSubscriptionModel,
  type SemaphorModel,
  type TeamMarker,
  type XGoalTimeSeries,
} from '../stats-library';
import { minuteOf, StatsConsumer } from './stats-consumer';
import { once } from './stats-stream';

/** Both teams along the minutes of the game, home first. */
@Injectable({ providedIn: 'root' })
export class TimelineConsumerService extends StatsConsumer {
  readonly timeLineStatsGoalsFirstHalf$ = this.stream<GoalsOfFirstHalf[]>([]);
  readonly timeLineStatsGoalsSecondHalf$ = this.stream<GoalsOfSecondHalf[]>([]);
  readonly timeLineStatsGoalPossessionOverview$ = this.stream<GoalPossessionOverview[]>([]);
  readonly timeLineStatsXGoalGraph$ = this.stream<XGoalTimeSeries[]>([]);
  /** Goals, saves, possessions and lost balls, each of home and of visitor. */
  readonly accumulatedCounterList$ = this.stream<AccumulatedCounter[][]>([]);
  readonly timeLineSemaphor$ = this.stream<SemaphorModel[]>([]);

  /**
   * Stand in until init knows the names of the teams, so the field is never undefined.
   */
  private models: Record<TeamMarker, GoalsXgTimelineModel> = {
    HOME: new GoalsXgTimelineModel(''),
    VISITOR: new GoalsXgTimelineModel(''),
  };

  /**
   * Needs this.game to be set already. New models drop the counts of the game before, and the
   * empty lists keep its figures from showing until the first event arrives.
   */
  init(): void {
    this.debug('TimelineConsumerService.init: ', this.game);
    this.models = {
      HOME: new GoalsXgTimelineModel(this.game.home.name),
      VISITOR: new GoalsXgTimelineModel(this.game.visitor.name),
    };
    this.timeLineStatsGoalsFirstHalf$.next([]);
    this.timeLineStatsGoalsSecondHalf$.next([]);
    this.timeLineStatsGoalPossessionOverview$.next([]);
    this.timeLineStatsXGoalGraph$.next([]);
    this.accumulatedCounterList$.next([]);
    this.timeLineSemaphor$.next([]);
  }

  protected register(): void {
    this.onCounting(['GOAL'], (record) => this.countGoal(record), 'goalEventSubscription');
    this.onCounting(['SAVE', 'POST_OUT'], (record) => this.countFailedShot(record), 'savePostOutEventSubscription');
    this.onCounting(
      ['ATTACK_FAULT_COMMIT', 'LOST_BALL', 'PASSIVE', 'TECHNICAL_MISTAKE_COMMIT'],
      (record) => this.countLostBall(record),
      'subscribeToLostBallsEvent',
    );
    // A goal is among these types too, so two handlers run for it and the streams are published
    // twice.
    this.onCounting(
      possessionsSubscriptionModel,
      (record) => this.models[record.teamMarker].addPossessions(record.possessions, minuteOf(record)),
      'subscribeToAllPossessionEvents',
    );
  }

  /**
   * Puts publish behind each counting method. The count has to come first, or the streams would
   * lag one event behind the models.
   */
  private onCounting(types: readonly EventType[], count: PlayByPlayHandler, label: string): void {
    const handle = (record: PlayByPlayRecord): void => {
      count(record);
      this.publish();
    };
    this.on(types, handle, `TimelineConsumerService.${label}: `);
  }

  /**
   * A goal counts for the team that shot and, as one received, for the goalkeeper of the other
   * team.
   */
  private countGoal(record: PlayByPlayRecord): void {
    const { teamMarker, phase, executionPosition, eventTime, possessions } = record;
    this.models[teamMarker].addGoal(phase, executionPosition, eventTime.halftime, minuteOf(record), possessions);
    this.opponentOf(record).addGoalsOfGk();
  }

  private countFailedShot(record: PlayByPlayRecord): void {
    const { event, teamMarker, phase, executionPosition, possessions } = record;
    this.models[teamMarker].addSavePostOut(phase, executionPosition, minuteOf(record), possessions);
    // A post out missed the goal, so it fails for the shooter without counting as a save for the
    // goalkeeper.
    if (event === 'SAVE') this.opponentOf(record).addSavesOfGk(minuteOf(record));
  }

  /**
   * Both sides change: the acting team loses the ball at that minute, and its opponent counts a
   * ball lost by the other.
   */
  private countLostBall(record: PlayByPlayRecord): void {
    this.models[record.teamMarker].addLostBall(minuteOf(record));
    this.opponentOf(record).addLostBallOpponent();
  }

  private opponentOf({ teamMarker }: PlayByPlayRecord): GoalsXgTimelineModel {
    return this.models[getOpponentTeamMarker(teamMarker)];
  }

  private publish(): void {
    const { HOME, VISITOR } = this.models;
    // Made anew for each publication and shared by the six streams below, so they all show the
    // same state of the models.
    const stats = once(() => [HOME.timeLineStatsModel, VISITOR.timeLineStatsModel]);
    this.timeLineStatsGoalPossessionOverview$.publish(() => stats().map((team) => team.goalPossessionOverview));
    this.timeLineStatsGoalsFirstHalf$.publish(() => stats().map((team) => team.firstHalfGoals));
    this.timeLineStatsGoalsSecondHalf$.publish(() => stats().map((team) => team.secondHalfGoals));
    this.timeLineStatsXGoalGraph$.publish(() => stats().map((team) => team.xGoalItems));
    // Eight lists in pairs, which readers find by place: twice the kind, plus 1 for the visitor.
    // The visitor's saves are at 2 * 1 + 1 = 3.
    this.accumulatedCounterList$.publish(() => [
      ...stats().map((team) => team.accumulatedGoals),
      ...stats().map((team) => team.accumulatedSaves),
      ...stats().map((team) => team.accumulatedPosessions),
      ...stats().map((team) => team.accumulatedLostBalls),
    ]);
    this.timeLineSemaphor$.publish(() => stats().map((team) => team.semaphor));
  }
}
