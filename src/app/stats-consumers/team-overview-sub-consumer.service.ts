/*
 * Keeps counters for each player of both teams and offers them as lists for several views. Other
 * consumers call the `add…` operations, which pass their arguments to the counters of the current
 * game; most of them then note the game second and publish. Publishing hands each stream a
 * function, so lists are built only for streams that are listened to or read. Building starts with
 * the players' times, which are brought up to the noted second before the models are turned into
 * rows.
 */
import { Injectable } from '@angular/core';
import {
  type GameTeamModel,
  getOpponentTeamMarker,
  type IndividualStatsDiscipline,
  type IndividualStatsEventList,
  type IndividualStatsEventRow,
  type IndividualStatsGoalList,
  type IndividualStatsKpiList,
  type SimplifiedPlayerStatsViewModel,
  sumEventCounters,
  type TeamEventCounters,
  type TeamMarker,
  TeamOverviewSubConsumerCore,
  type TeamOverviewViewCounterModel,
  type TeamOverviewViewModel,
} from '../stats-library';
import {
  createPlayerScoreRow,
  createPlayerStatsRecord,
  type PlayerScoreStatisticsRow,
  type PlayerStatsRecord,
} from './player-stats-record';
import { StatsConsumer } from './stats-consumer';
import type { StatsStream } from './stats-stream';
import type { SubConsumer } from './sub-consumer';

/** Every player's part in the game, told by the other consumers and by play time. */
@Injectable({ providedIn: 'root' })
export class TeamOverviewSubConsumerService extends StatsConsumer implements SubConsumer {
  /**
   * The streams have to be declared before `publications`, which takes hold of them while the
   * fields are being initialised.
   */
  readonly homeTeamOverviewModel$ = this.stream<TeamOverviewViewModel[]>([]);
  readonly visitorTeamOverviewModel$ = this.stream<TeamOverviewViewModel[]>([]);
  readonly homeIndividualSimplifiedStatsModel$ = this.stream<SimplifiedPlayerStatsViewModel[]>([]);
  readonly visitorIndividualSimplifiedStatsModel$ = this.stream<SimplifiedPlayerStatsViewModel[]>([]);
  readonly individualStatsModel1$ = this.stream<IndividualStatsDiscipline[]>([]);
  readonly individualStatsKpiModelList$ = this.stream<IndividualStatsKpiList[]>([]);
  readonly individualStatsEventsModelList$ = this.stream<IndividualStatsEventList[]>([]);
  readonly individualStatsGoalsModelList$ = this.stream<IndividualStatsGoalList[]>([]);
  readonly homeIndividualStatsEventModelList$ = this.stream<IndividualStatsEventRow[]>([]);
  readonly visitorIndividualStatsEventModelList$ = this.stream<IndividualStatsEventRow[]>([]);
  readonly homeTeamEventCounters$ = this.stream<TeamEventCounters | null>(null);
  readonly visitorTeamEventCounters$ = this.stream<TeamEventCounters | null>(null);

  /**
   * These are fields made by two factories. They look up `this.counters` when called, so the same
   * functions serve each game after `init` has exchanged the counters.
   */
  readonly addGoal = this.counting('addGoal');
  readonly addGoalGk = this.counting('addGoalGk');
  /**
   * Doesn't publish by itself, so its figure reaches listeners when another operation, a play time
   * event or `init` publishes.
   */
  readonly addReceivedGoal = this.onlyCounting('addReceivedGoal');
  readonly addAssist = this.counting('addAssist');
  readonly addSave = this.counting('addSave');
  readonly add7MetersFailedShot = this.onlyCounting('add7MetersFailedShot');
  readonly addSaveGk = this.counting('addSaveGk');
  readonly addPostOut = this.counting('addPostOut');
  readonly add7MetersPostOut = this.onlyCounting('add7MetersPostOut');
  readonly addPostOutGk = this.counting('addPostOutGk');
  readonly addAttackFault = this.counting('addAttackFault');
  readonly addTechnicalMistake = this.counting('addTechnicalMistake');
  readonly addLostBall = this.counting('addLostBall');
  readonly add2MinEvent = this.counting('add2MinEvent');
  readonly add7Meter = this.counting('add7Meter');
  readonly add7MeterSuspension = this.counting('add7MeterSuspension');
  readonly add1And1 = this.counting('add1And1');
  readonly addFoul = this.counting('addFoul');
  readonly addShotBlocked = this.counting('addShotBlocked');
  readonly add2Min = this.counting('add2Min');
  readonly addRedCard = this.counting('addRedCard');
  readonly addBlueCard = this.counting('addBlueCard');
  readonly addYellowCard = this.counting('addYellowCard');
  readonly addPossessions = this.counting('addPossessions');
  readonly addDefPossessions = this.counting('addDefPossessions');

  /**
   * Stands in until `init`, so that an early read finds empty lists instead of failing.
   */
  private counters = new TeamOverviewSubConsumerCore('', '', 0, 0, [], []);
  /** In this order. Made once, for a single change of possession publishes all streams many times. */
  private readonly publications = [
    showing(this.homeTeamOverviewModel$, () => this.overviewOf('HOME')),
    showing(this.visitorTeamOverviewModel$, () => this.overviewOf('VISITOR')),
    showing(this.homeIndividualSimplifiedStatsModel$, () => this.simplifiedStatsOf('HOME')),
    showing(this.visitorIndividualSimplifiedStatsModel$, () => this.simplifiedStatsOf('VISITOR')),
    showing(this.individualStatsModel1$, () =>
      this.everybody().map((player) => player.transformToIndividualStatsModel1()),
    ),
    showing(this.individualStatsKpiModelList$, () =>
      this.everybody().map((player) => player.transformToIndividualStatsKpiModelList()),
    ),
    showing(this.individualStatsEventsModelList$, () =>
      this.everybody().map((player) => player.transformToIndividualStatsEventModelList()),
    ),
    showing(this.individualStatsGoalsModelList$, () =>
      this.everybody().map((player) => player.transformToIndividualStatsGoalModelList()),
    ),
    showing(this.homeIndividualStatsEventModelList$, () => this.eventTableOf('HOME')),
    showing(this.visitorIndividualStatsEventModelList$, () => this.eventTableOf('VISITOR')),
    showing(this.homeTeamEventCounters$, () => sumEventCounters(this.playersOf('HOME'))),
    showing(this.visitorTeamEventCounters$, () => sumEventCounters(this.playersOf('VISITOR'))),
  ];
  /** Game second up to which everybody's play time still has to be read. */
  private playTimeDue?: number;

  /**
   * The counters are exchanged first, because the publication at the end may build its lists at
   * once when somebody is listening live.
   */
  init(): void {
    const { home, visitor } = this.game;
    this.counters = new TeamOverviewSubConsumerCore(
      home.name,
      visitor.name,
      home.id,
      visitor.id,
      everybodyOf(home),
      everybodyOf(visitor),
    );
    // A second noted in the previous game must not be applied to the players of the new one.
    this.playTimeDue = undefined;
    // Live listeners get an empty list first and then the new game's players.
    this.resetSubjects();
    this.fireSubjects();
  }

  /** Notes the time; the players' seconds are read when somebody wants to see them. */
  addPlayTime(): void {
    this.debug('TeamOverviewSubConsumerService.addPlayTime');
    // A later call overwrites an earlier one that nobody has read, so many events in a row cost a
    // single reading of the play times.
    this.playTimeDue = this.core.timerWrapperService.currentGameSeconds;
  }

  fireSubjects(): void {
    for (const publish of this.publications) publish();
    // Passes the streams, not their values, so that logging doesn't force the lists to be built.
    this.debug(
      'TeamOverviewSubConsumerService.fireSubjects',
      this.homeTeamOverviewModel$,
      this.visitorTeamOverviewModel$,
    );
  }

  /**
   * The streams not named here are renewed by `fireSubjects`, which `init` calls straight
   * afterwards.
   */
  resetSubjects(): void {
    this.homeTeamOverviewModel$.next([]);
    this.visitorTeamOverviewModel$.next([]);
    this.individualStatsModel1$.next([]);
    this.individualStatsKpiModelList$.next([]);
    this.individualStatsEventsModelList$.next([]);
    this.individualStatsGoalsModelList$.next([]);
  }

  /** Home players first. */
  getPlayerStatisticsDto(): Map<number, PlayerStatsRecord> {
    // Going through `everybody` brings the play times up to date before the records are made.
    return new Map(this.everybody().map((player) => [player.player.id, createPlayerStatsRecord(player)]));
  }

  /** Home players first. */
  getPlayerScoreStatistics(): PlayerScoreStatisticsRow[] {
    return this.everybody().map(createPlayerScoreRow);
  }

  protected register(): void {
    // Registered once per run; the time has to be noted before publishing, or listeners would be
    // shown the play times of the event before.
    this.core.playTimeService.registerForPlayTimeEvents(() => {
      this.addPlayTime();
      this.fireSubjects();
    });
  }

  /**
   * Wraps an operation in three steps whose order matters: a live listener is served during
   * `fireSubjects`, so the count and the time must be in place by then.
   */
  private counting<Name extends keyof SubConsumer>(operation: Name): SubConsumer[Name] {
    const count = this.onlyCounting(operation) as (...args: unknown[]) => void;
    return ((...args: unknown[]) => {
      count(...args);
      this.addPlayTime();
      this.fireSubjects();
    }) as SubConsumer[Name];
  }

  /** What it counts shows with the next publication. */
  private onlyCounting<Name extends keyof SubConsumer>(operation: Name): SubConsumer[Name] {
    // Put together once per operation, not at each call.
    const label = `TeamOverviewSubConsumerService.${operation}: `;
    return ((...args: unknown[]) => {
      this.debug(label, ...args);
      const counters = this.counters as Record<keyof SubConsumer, (...args: unknown[]) => void>;
      // Called as a member of `counters`, so that the operation runs with the right `this`.
      counters[operation](...args);
    }) as SubConsumer[Name];
  }

  private overviewOf(team: TeamMarker): TeamOverviewViewModel[] {
    // Determined once for the team, as each player's row is given the same number.
    const received = this.goalsAgainst(team);
    return this.playersOf(team).map((player) => player.transformToViewModel(received));
  }

  private simplifiedStatsOf(team: TeamMarker): SimplifiedPlayerStatsViewModel[] {
    const received = this.goalsAgainst(team);
    return this.playersOf(team).map((player) => player.transformToViewModelSimplifiedPlayerStats(received));
  }

  private eventTableOf(team: TeamMarker): IndividualStatsEventRow[] {
    return this.playersOf(team).map((player) => player.transformToIndividualStatsEventModelTable());
  }

  /**
   * Goals are kept under the team that scored them, so those against the home team are found under
   * the visitors. Before the first goal there may be no entry, which counts as 0.
   */
  private goalsAgainst(team: TeamMarker): number {
    return this.counters.overallGoals.get(getOpponentTeamMarker(team))?.counter ?? 0;
  }

  private everybody(): TeamOverviewViewCounterModel[] {
    return [...this.playersOf('HOME'), ...this.playersOf('VISITOR')];
  }

  /**
   * The way to the players for whatever is shown: it settles the play time that is due first.
   * `modelsOf` gives the same players without that step.
   */
  private playersOf(team: TeamMarker): TeamOverviewViewCounterModel[] {
    this.readPlayTimes();
    return this.modelsOf(team);
  }

  private modelsOf(team: TeamMarker): TeamOverviewViewCounterModel[] {
    // Copied into an array, and empty if the team has no entry.
    return [...(this.counters.teamOverviewModelMap.get(team)?.values() ?? [])];
  }

  // The clock may have run on since play time was due: that part of a running stint isn't shown yet.
  private readPlayTimes(): void {
    const due = this.playTimeDue;
    if (due === undefined) return;
    // Cleared before the reading, so that the remaining lists of the same publication find nothing
    // due and don't repeat it.
    this.playTimeDue = undefined;
    const now = this.core.timerWrapperService.currentGameSeconds;
    for (const model of [...this.modelsOf('HOME'), ...this.modelsOf('VISITOR')]) {
      const info = this.core.playTimeService.getPlayerPlayTimeInfo(model.player.id);
      // Seconds of the running stint up to a given second, or 0 if the stint began after it.
      const runningAt = (second: number) => Math.max(0, second - info.lastTimeSecondsSinceStart);
      // For a player on court, the part of the stint after the noted second is taken off. With 300
      // seconds in all, a stint since 600, the clock at 660 and 630 noted, that is 300 - 60 + 30 =
      // 270. If the stint began at 640, it is 300 - 20 + 0 = 280. A player off the court has no
      // running stint, so his sum is taken as it is.
      model.addPlayTime(info.isInGame ? info.playTimeSec - runningAt(now) + runningAt(due) : info.playTimeSec);
    }
  }
}

/**
 * Ties a stream to its builder without running either; the type parameter makes sure that the two
 * fit together.
 */
function showing<T>(stream: StatsStream<T>, build: () => T): () => void {
  return () => stream.publish(build);
}

/**
 * Makes a new array with the players on the field first and the bench after them; each list is
 * taken as it stands when `init` runs.
 */
function everybodyOf({ currentField, currentBench }: GameTeamModel) {
  return [...currentField, ...currentBench];
}
