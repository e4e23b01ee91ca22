/*
 * Counts the records of a game for both teams and publishes the views derived from them.
 * `register` binds events to operations of the counting core; after each operation `fireSubjects`
 * offers new values to all streams. `init` must run for each game, since it replaces the core,
 * which holds all the counts. Stored results take another path: `generateTeamStatsDto` reads the
 * same core directly and doesn't depend on the streams.
 */
import { Injectable } from '@angular/core';
import {
  type BaseSituation,
  type ConnectionModel,
  type EventType,
  type OffenseSystem,
  OverviewConsumerCore,
  type OverviewStatsAggregatedViewModel,
  type OverviewStatsByPhaseModel,
  type OverviewStatsExtendedOffenseSystemByPhaseModel,
  type PlayByPlayHandler,
  possessionsSubscriptionModel,
  type QuickStatsViewModel,
  type TeamMarker,
} from '../stats-library';
import { StatsConsumer } from './stats-consumer';
import { createTeamStatsRecord, type TeamStatsRecord } from './team-stats-record';

/** Events that count for the acting team and, where the record names a defender, for his team. */
const plainEvents = [
  ['2_MIN', 'addTwoMin', 'subscribeTo2Min'],
  ['7M_PROVOKE_SUSPENSION', 'add7MetersSuspension', 'subscribeTo7MetersSuspension'],
  ['7M_PROVOKE', 'add7Meters', 'subscribeTo7Meters'],
  ['ATTACK_FAULT_COMMIT', 'addAttackFaultCommit', 'subscribeToAttackFault'],
  ['BLUE_CARD', 'addBlueCard', 'subscribeToBlueCard'],
  ['LOST_BALL', 'addLostBallDe', 'subscribeToLostBall'],
  ['1-1_WON', 'addOneAndOne', 'subscribeToOneAndOne'],
  ['RED_CARD', 'addRedCard', 'subscribeToRedCard'],
  ['FOUL_RECEIVE', 'addFoulReceive', 'subscribeToFoul'],
  ['TECHNICAL_MISTAKE_COMMIT', 'addTechnicalMistake', 'subscribeToTechnicalMistake'],
  ['2MIN_PROVOKE', 'add2MinDe', 'subscribeTo2MinProvoke'],
  ['SHOT_BLOCKED', 'addShotBlocked', 'subscribeToShotBlocked'],
  ['YELLOW_CARD', 'addYellowCard', 'subscribeToYellowCard'],
] as const satisfies readonly (readonly [EventType, keyof OverviewConsumerCore, string])[];

/** Both teams by phase, by the defence they met and by numerical situation. */
@Injectable({ providedIn: 'root' })
export class OverviewConsumerService extends StatsConsumer {
  /**
   * Home stands at index 0 and the visitors at index 1. The list is empty from a reset until the
   * next publication, so readers must cope with a missing team.
   */
  readonly overviewStatsAggregatedViewModel$ = this.stream<OverviewStatsAggregatedViewModel[]>([]);
  readonly homeOverStatsByPhaseModelListPerDefenseSystem$ = this.stream<OverviewStatsByPhaseModel[][]>([]);
  readonly visitorOverStatsByPhaseModelListPerDefenseSystem$ = this.stream<OverviewStatsByPhaseModel[][]>([]);
  readonly homeOverviewStatsExtendedOffenseSystemByPhaseModelListPerDefenseSystem$ = this.stream<
    OverviewStatsExtendedOffenseSystemByPhaseModel[][]
  >([]);
  readonly visitorOverviewStatsExtendedOffenseSystemByPhaseModelListPerDefenseSystem$ = this.stream<
    OverviewStatsExtendedOffenseSystemByPhaseModel[][]
  >([]);
  readonly quickStatsViewModelList$ = this.stream<QuickStatsViewModel[]>([]);
  /**
   * Null takes the part that the empty list has in the other streams: nothing has been published
   * since the reset.
   */
  readonly homeConnectionModel$ = this.stream<ConnectionModel | null>(null);
  readonly visitorConnectionModel$ = this.stream<ConnectionModel | null>(null);

  /**
   * Holds the counts of one game. `init` swaps the whole object instead of clearing it, so nothing
   * carries over to the next game.
   */
  private counters = new OverviewConsumerCore('', '');

  /**
   * The new core must be in place before anything is published, or the figures of the previous
   * game would appear again. Resetting before firing lets subscribers see an empty state first and
   * then the zeros of the new game.
   */
  init(): void {
    this.debug('OverviewConsumerService.init: ', this.game);
    this.counters = new OverviewConsumerCore(this.game.home.name, this.game.visitor.name);
    this.resetSubjects();
    this.fireSubjects();
  }

  /**
   * Takes home and visitor from the order in which the map yields them, so that order is part of
   * the contract with the core. The aggregated view of a team also needs its opponent, hence the
   * crossed arguments. Values are handed to `publish` as functions, which leaves the moment of the
   * calculation to the stream.
   */
  fireSubjects(): void {
    const [home, visitor] = this.counters.overviewModelMap.values();
    this.overviewStatsAggregatedViewModel$.publish(() => [
      home.calcOverviewStatsAggregatedViewModel(visitor),
      visitor.calcOverviewStatsAggregatedViewModel(home),
    ]);
    this.homeOverStatsByPhaseModelListPerDefenseSystem$.publish(() =>
      home.calcOverStatsByPhaseModelListPerDefenseSystem(),
    );
    this.visitorOverStatsByPhaseModelListPerDefenseSystem$.publish(() =>
      visitor.calcOverStatsByPhaseModelListPerDefenseSystem(),
    );
    this.homeOverviewStatsExtendedOffenseSystemByPhaseModelListPerDefenseSystem$.publish(() =>
      home.calcOverviewStatsExtendedOffenseSystemByPhaseModelListPerDefenseSystem(),
    );
    this.visitorOverviewStatsExtendedOffenseSystemByPhaseModelListPerDefenseSystem$.publish(() =>
      visitor.calcOverviewStatsExtendedOffenseSystemByPhaseModelListPerDefenseSystem(),
    );
    this.quickStatsViewModelList$.publish(() => [
      home.calcQuickStatsColumnModel(),
      visitor.calcQuickStatsColumnModel(),
    ]);
    this.homeConnectionModel$.publish(() => home.calcConnectionModel());
    this.visitorConnectionModel$.publish(() => visitor.calcConnectionModel());
  }

  /**
   * Uses `next` with plain values, as there is nothing to calculate. A stream added to this class
   * needs a line here and one in `fireSubjects`, or it keeps showing the previous game.
   */
  resetSubjects(): void {
    this.overviewStatsAggregatedViewModel$.next([]);
    this.homeOverStatsByPhaseModelListPerDefenseSystem$.next([]);
    this.visitorOverStatsByPhaseModelListPerDefenseSystem$.next([]);
    this.homeOverviewStatsExtendedOffenseSystemByPhaseModelListPerDefenseSystem$.next([]);
    this.visitorOverviewStatsExtendedOffenseSystemByPhaseModelListPerDefenseSystem$.next([]);
    this.quickStatsViewModelList$.next([]);
    this.homeConnectionModel$.next(null);
    this.visitorConnectionModel$.next(null);
  }

  /** Home first. Its `goals` are the score wherever a result is rebuilt from stored records. */
  generateTeamStatsDto(): Map<TeamMarker, TeamStatsRecord> {
    // Depends on the same map order as `fireSubjects`. If it changed, each record would carry the
    // id of the other team.
    const [home, visitor] = this.counters.overviewModelMap.values();
    return new Map([
      ['HOME', createTeamStatsRecord(this.game.home.id, home, visitor)],
      ['VISITOR', createTeamStatsRecord(this.game.visitor.id, visitor, home)],
    ]);
  }

  calculateOffenseSituation(offenseSystem: OffenseSystem): BaseSituation {
    return this.counters.calculateOffenseSituation(offenseSystem);
  }

  /**
   * One event may pass through several handlers. A lost ball is counted by `addLostBall`, by
   * `addPossessions` and by `addLostBallDe`, and a publication follows each of them. Subscribers
   * can therefore briefly see the lost ball without its possession.
   */
  protected register(): void {
    // A goal whose record lacks the scorer still counts for the team; what is lost is the link
    // between the scorer and the assistant.
    this.onCounting(['GOAL'], 'subscribeToGoalEvent', (record) => {
      const { teamMarker, phase, defenseSystem, offenseSystem, eventTime, assistantPlayer } = record;
      const scorer = this.actorOf(record);
      this.counters.addGoal(teamMarker, phase, defenseSystem, offenseSystem, eventTime, scorer, assistantPlayer);
    });
    // `teamMarker` names the team that threw, `defensePlayer` the goalkeeper. Without him the
    // throw still counts as failed, but the other team gets no save.
    this.onCounting(
      ['SAVE'],
      'subscribeToSaveEvent',
      ({ teamMarker, phase, defenseSystem, offenseSystem, eventTime, defensePlayer }) =>
        this.counters.addSave(teamMarker, phase, defenseSystem, offenseSystem, eventTime, defensePlayer),
    );
    this.onCounting(['POST_OUT'], 'subscribeToPostOutEvent', ({ teamMarker, phase, defenseSystem, offenseSystem }) =>
      this.counters.addPostOut(teamMarker, phase, defenseSystem, offenseSystem),
    );
    // Four ways to lose the ball share this count. Three of them are also in `plainEvents`, which
    // keeps a count for each kind; `PASSIVE` is not, so this handler is its only one besides the
    // possessions.
    this.onCounting(
      ['ATTACK_FAULT_COMMIT', 'LOST_BALL', 'PASSIVE', 'TECHNICAL_MISTAKE_COMMIT'],
      'subscribeToLostBallEvent',
      ({ teamMarker, phase, defenseSystem, offenseSystem, eventTime }) =>
        this.counters.addLostBall(teamMarker, phase, defenseSystem, offenseSystem, eventTime),
    );
    // The possession id lets the core recognise further records of the same attack: a foul and a
    // goal with one id make one possession of the team.
    this.onCounting(
      possessionsSubscriptionModel,
      'subscribeToAllPossessions',
      ({ teamMarker, phase, defenseSystem, offenseSystem, eventTime, possessionId, event }) =>
        this.counters.addPossessions(teamMarker, phase, defenseSystem, offenseSystem, eventTime, possessionId, event),
    );
    // The literal types of `plainEvents` make `operation` a union of method names that accept
    // these two arguments. A method with other parameters would fail to compile here.
    for (const [event, operation, label] of plainEvents) {
      this.onCounting([event], label, ({ teamMarker, defensePlayer }) =>
        this.counters[operation](teamMarker, defensePlayer),
      );
    }
  }

  /**
   * Counts first and publishes afterwards, so that the views include the record just handled.
   * Handlers bound through here can't forget to publish.
   */
  private onCounting(types: readonly EventType[], label: string, count: PlayByPlayHandler): void {
    const handle: PlayByPlayHandler = (record) => {
      count(record);
      this.fireSubjects();
    };
    this.on(types, handle, `OverviewConsumerService.${label}: `);
  }
}
