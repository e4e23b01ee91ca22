/*
 * Gives templates one object per view from which they fetch consumer streams by a string name. For
 * each helper a plain function maps names to streams, and the type of its result becomes the
 * helper's type parameter, so names and value types follow from the map. The constructor builds
 * that map once and passes it to the base class, which does the lookup. The helper for individual
 * players also forwards selection to the consumers, and the results come back through the same
 * streams.
 */
import type { Observable } from 'rxjs';
import type { PlayTimeService } from '../game-engine/play-time.service';
import type { GoalConsumerService } from './goal-consumer.service';
import type { GoalkeeperEfficiencyConsumerService } from './goalkeeper-efficiency-consumer.service';
import type { LostBallConsumerService } from './lost-ball-consumer.service';
import type { MiscEventConsumerService } from './misc-event-consumer.service';
import type { OverviewConsumerService } from './overview-consumer.service';
import type { PlayerEventListConsumerService } from './player-event-list-consumer.service';
import type { PossessionsConsumerService } from './possessions-consumer.service';
import type { SuspensionConsumerService } from './suspension-consumer.service';
import type { TeamOverviewSubConsumerService } from './team-overview-sub-consumer.service';
import type { TimelineConsumerService } from './timeline-consumer.service';

/** The consumers' streams by name, for templates. They follow one game after the other. */
export abstract class StatsStateHelper<Streams extends Record<string, Observable<unknown>>> {
  /**
   * The stream objects are picked up once, at construction. A consumer therefore has to publish
   * later games through the same stream objects; a stream put in their place wouldn't reach the
   * templates.
   */
  constructor(private readonly streams: Streams) {}

  /**
   * With a name known at compile time the caller gets the exact stream type.
   */
  getObservableByName<Name extends keyof Streams>(name: Name): Streams[Name];
  /**
   * For a name that is just a string, the caller has to reckon with `undefined`.
   */
  getObservableByName(name: string): Observable<unknown> | undefined;
  getObservableByName(name: string): Observable<unknown> | undefined {
    return this.streams[name];
  }
}

/**
 * A function outside the class, because the map is needed as the argument of `super`, before
 * `this` may be used, and because its return type serves as the class's type argument. Renaming a
 * key changes the name that callers must ask for.
 */
const individualStreams = (
  goals: GoalConsumerService,
  lostBalls: LostBallConsumerService,
  miscEvents: MiscEventConsumerService,
  playerEvents: PlayerEventListConsumerService,
  possessions: PossessionsConsumerService,
  suspensions: SuspensionConsumerService,
  playTime: PlayTimeService,
) => ({
  goalCounter: goals.selectedPlayerCounters$,
  lostBallCounter: lostBalls.selectedPlayerCounters$,
  miscEventCounter: miscEvents.selectedPlayerCounters$,
  playerEventList: playerEvents.selectedPlayerEventList$,
  possessionCounter: possessions.selectedPlayerPossessionCounter$,
  suspensionCounter: suspensions.selectedPlayerCounters$,
  playTimeEventList: playTime.playerPlayTimeInfo$,
  goalConnectionCounter: goals.selectedPlayerGoalConnectionCounters$,
});

/** One player's figures. Who selects him selects him everywhere. */
export class IndividualStatsStateHelper extends StatsStateHelper<ReturnType<typeof individualStreams>> {
  /**
   * The consumers are kept as fields here, unlike in the other helpers, because selecting and
   * deselecting call them again later.
   */
  constructor(
    private readonly goals: GoalConsumerService,
    private readonly lostBalls: LostBallConsumerService,
    private readonly miscEvents: MiscEventConsumerService,
    private readonly playerEvents: PlayerEventListConsumerService,
    private readonly possessions: PossessionsConsumerService,
    private readonly suspensions: SuspensionConsumerService,
    private readonly playTime: PlayTimeService,
  ) {
    // Passes the parameters rather than the fields, which are assigned only after `super` has
    // returned.
    super(individualStreams(goals, lostBalls, miscEvents, playerEvents, possessions, suspensions, playTime));
  }

  /**
   * Each consumer behind the streams of this helper has to be told, otherwise its stream would go
   * on showing the previous player or nothing. A consumer added to `individualStreams` that keeps
   * its own selection needs a call here and one in `deSelectPlayer`.
   */
  selectPlayer(playerId: number): void {
    this.goals.selectPlayer(playerId);
    this.lostBalls.selectPlayer(playerId);
    this.miscEvents.selectPlayer(playerId);
    this.playerEvents.selectPlayer(playerId);
    // Possessions and play time take the same id under other method names.
    this.possessions.selectPlayerPossessions(playerId);
    this.suspensions.selectPlayer(playerId);
    this.playTime.selectEventsForPlayer(playerId);
  }

  /**
   * The counterpart of `selectPlayer`: it tells the same seven consumers, so that none keeps a
   * player whom the others have dropped.
   */
  deSelectPlayer(): void {
    this.goals.deSelectPlayer();
    this.lostBalls.deSelectPlayer();
    this.miscEvents.deSelectPlayer();
    this.playerEvents.deSelectPlayer();
    this.possessions.deSelectPlayerPossessions();
    this.suspensions.deSelectPlayer();
    this.playTime.deSelectPlayer();
  }
}

/**
 * The keys are shorter than the consumer's property names and don't always match them, so look a
 * name up here before searching for it in the consumer.
 */
const overviewStreams = (overview: OverviewConsumerService) => ({
  overviewAggregatedModel: overview.overviewStatsAggregatedViewModel$,
  homeOverStatsByPhaseModelListPerDefenseSystem: overview.homeOverStatsByPhaseModelListPerDefenseSystem$,
  visitorOverStatsByPhaseModelListPerDefenseSystem: overview.visitorOverStatsByPhaseModelListPerDefenseSystem$,
  homeOverStatsOffenseSystemModelListPerDefenseSystem:
    overview.homeOverviewStatsExtendedOffenseSystemByPhaseModelListPerDefenseSystem$,
  visitorOverStatsOffenseSystemModelListPerDefenseSystem:
    overview.visitorOverviewStatsExtendedOffenseSystemByPhaseModelListPerDefenseSystem$,
});

/**
 * Adds nothing but its map: the consumer isn't kept, since only its streams are needed after
 * construction.
 */
export class OverviewStatsStateHelper extends StatsStateHelper<ReturnType<typeof overviewStreams>> {
  constructor(overview: OverviewConsumerService) {
    super(overviewStreams(overview));
  }
}

/**
 * Joins two consumers under one set of names, so a template needn't know which of them counts
 * goals and which goalkeepers' efficiency.
 */
const shotStreams = (goals: GoalConsumerService, goalkeepers: GoalkeeperEfficiencyConsumerService) => ({
  homeGoalCounter: goals.homeTeamCounters$,
  visitorGoalCounter: goals.visitorTeamCounters$,
  homeGoalkeeperEfficiency: goalkeepers.homeGoalkeeperEfficiencyCounters$,
  visitorGoalkeeperEfficiency: goalkeepers.visitorGoalkeeperEfficiencyCounters$,
  homeGoalConnectionCounter: goals.homeGoalConnectionsCounters$,
  visitorGoalConnectionCounter: goals.visitorGoalConnectionsCounters$,
});

export class ShotsStatsStateHelper extends StatsStateHelper<ReturnType<typeof shotStreams>> {
  constructor(goals: GoalConsumerService, goalkeepers: GoalkeeperEfficiencyConsumerService) {
    super(shotStreams(goals, goalkeepers));
  }
}

/**
 * The last two keys end in `$` and the others don't. The sign is part of the name, so a lookup
 * without it gives `undefined`.
 */
const teamOverviewStreams = (players: TeamOverviewSubConsumerService) => ({
  homeTeamOverview: players.homeTeamOverviewModel$,
  visitorTeamOverview: players.visitorTeamOverviewModel$,
  homeIndividualSimplifiedStatsTeamOverview: players.homeIndividualSimplifiedStatsModel$,
  visitorIndividualSimplifiedStatsTeamOverview: players.visitorIndividualSimplifiedStatsModel$,
  homeTeamEventCounters: players.homeTeamEventCounters$,
  visitorTeamEventCounters: players.visitorTeamEventCounters$,
  individualStatsModel1: players.individualStatsModel1$,
  individualStatsKpiModelList: players.individualStatsKpiModelList$,
  individualStatsEventsModelList: players.individualStatsEventsModelList$,
  individualStatsGoalsModelList: players.individualStatsGoalsModelList$,
  homePlayerEventsTbl$: players.homeIndividualStatsEventModelList$,
  visitorPlayerEventsTbl$: players.visitorIndividualStatsEventModelList$,
});

export class TeamOverviewStatsStateHelper extends StatsStateHelper<ReturnType<typeof teamOverviewStreams>> {
  constructor(players: TeamOverviewSubConsumerService) {
    super(teamOverviewStreams(players));
  }
}

/**
 * `semaphor` stands for `timeLineSemaphor$`; the property name itself isn't a key and finds
 * nothing.
 */
const timelineStreams = (timeline: TimelineConsumerService) => ({
  goalsFirstHalf: timeline.timeLineStatsGoalsFirstHalf$,
  goalsSecondHalf: timeline.timeLineStatsGoalsSecondHalf$,
  goalPossessionOverview: timeline.timeLineStatsGoalPossessionOverview$,
  xGoalGraph: timeline.timeLineStatsXGoalGraph$,
  accumulatedCounterList: timeline.accumulatedCounterList$,
  semaphor: timeline.timeLineSemaphor$,
});

export class TimelineStatsStateHelper extends StatsStateHelper<ReturnType<typeof timelineStreams>> {
  constructor(timeline: TimelineConsumerService) {
    super(timelineStreams(timeline));
  }
}
