/*
 * Runs the stats consumers in tests by handing them a Consumers object as their CoreService. A
 * test calls start with a game and then feed with its records, and reads the results from the
 * consumers' own fields. For each record the clock is set first, then the record goes to the
 * producer. Play time is held per player in playTimes, which start fills and feedPlayTime carries
 * on.
 */
import log from 'loglevel';
import type { CoreService } from '../core/core.service';
import {
  type GameModel,
  PlayByPlayProducerCore,
  type PlayByPlayRecord,
  PlayTimeAggregationModel,
  type PlayTimeEvent,
  type PlayTimeInfo,
} from '../stats-library';
import { EasyStatsService } from './easy-stats.service';
import { GameSystemConsumerService } from './game-system-consumer.service';
import { GoalConsumerService } from './goal-consumer.service';
import { GoalkeeperEfficiencyConsumerService } from './goalkeeper-efficiency-consumer.service';
import { LostBallConsumerService } from './lost-ball-consumer.service';
import { MiscEventConsumerService } from './misc-event-consumer.service';
import { OverviewConsumerService } from './overview-consumer.service';
import { PlayerEventListConsumerService } from './player-event-list-consumer.service';
import { PossessionsConsumerService } from './possessions-consumer.service';
import { StatsConsumer } from './stats-consumer';
import { SuspensionConsumerService } from './suspension-consumer.service';
import { TeamOverviewSubConsumerService } from './team-overview-sub-consumer.service';
import { TimelineConsumerService } from './timeline-consumer.service';

// Tests play odd records on purpose, and each of them would be reported.
log.setLevel('error', false);

/** All consumers on one bus, registered in the app's order, without a page. */
export class Consumers {
  /**
   * The order of these fields matters: Object.values lists them as they were set, and the
   * consumers are set up in that order.
   */
  readonly easyStatsService = new EasyStatsService();
  readonly goalConsumerService = new GoalConsumerService();
  readonly goalkeeperEfficiencyConsumerService = new GoalkeeperEfficiencyConsumerService();
  readonly lostBallConsumerService = new LostBallConsumerService();
  readonly miscEventConsumerService = new MiscEventConsumerService();
  readonly overviewConsumerService = new OverviewConsumerService();
  readonly playerEventListConsumerService = new PlayerEventListConsumerService();
  readonly possessionsConsumerService = new PossessionsConsumerService();
  readonly suspensionConsumerService = new SuspensionConsumerService();
  readonly timelineConsumerService = new TimelineConsumerService();
  readonly teamOverviewSubConsumerService = new TeamOverviewSubConsumerService();
  readonly gameSystemConsumerService = new GameSystemConsumerService();

  readonly playByPlayProducerService = new PlayByPlayProducerCore();
  readonly timerWrapperService = { isRealtime: true, currentGameSeconds: 0 };
  readonly playTimeService = {
    playtimeEvents: [] as readonly PlayTimeEvent[],
    // The listeners' field is set further down, which works because it is read only when the
    // function is called.
    registerForPlayTimeEvents: (listener: () => void) => this.playTimeListeners.push(listener),
    getPlayerPlayTimeInfo: (id: number) => this.playTimeOf(id),
  };
  readonly gameService: { gameModel?: GameModel } = {};

  private readonly playTimeListeners: (() => void)[] = [];
  private readonly playTimes = new Map<number, PlayTimeAggregationModel>();
  /**
   * Must stay below the consumers, as it finds only fields that are already set. The check leaves
   * out the producer and the plain objects.
   */
  private readonly all: StatsConsumer[] = Object.values(this).filter((service) => service instanceof StatsConsumer);

  constructor() {
    // The cast hides gaps from the compiler: a service that a consumer asks for under a name
    // without a field here is undefined at run time.
    for (const consumer of this.all) consumer.initCore(this as unknown as CoreService);
  }

  /** Begins a game, live or as a replay. */
  start(game: GameModel, playTime: readonly PlayTimeEvent[] = [], isRealtime = true): this {
    this.gameService.gameModel = game;
    Object.assign(this.timerWrapperService, { isRealtime, currentGameSeconds: 0 });
    this.loadPlayTime(game, playTime);
    // Comes after the game, the clock and the play times, so that each init finds those of the new
    // game.
    this.playByPlayProducerService.init();
    for (const consumer of this.all) consumer.init();
    return this;
  }

  feed(records: readonly PlayByPlayRecord[]): this {
    for (const record of records) {
      // Set before the record is sent, so that play time asked for while it is handled is reckoned
      // up to that second.
      this.timerWrapperService.currentGameSeconds = record.eventTime.secondsSinceStartOfGame;
      this.playByPlayProducerService.addPbpRecord(record);
    }
    return this;
  }

  /** A player enters or leaves the court. */
  feedPlayTime(event: PlayTimeEvent): void {
    // Comes before the listeners are called, so that they find the new state when they ask for it.
    this.takePlayTime(event);
    for (const listener of this.playTimeListeners) listener();
  }

  private loadPlayTime({ home, visitor }: GameModel, events: readonly PlayTimeEvent[]): void {
    this.playTimeService.playtimeEvents = events;
    this.playTimes.clear();
    for (const { id, name, backNumber, position } of [...home.players, ...visitor.players]) {
      this.playTimes.set(id, new PlayTimeAggregationModel(id, name, backNumber, position));
    }
    for (const event of events) this.takePlayTime(event);
  }

  private takePlayTime(event: PlayTimeEvent): void {
    const model = this.playTimes.get(event.playerId);
    // The model that addPlayTimeEvent returns takes the place of the old one. Events of a player
    // in neither team are passed over.
    if (model) this.playTimes.set(event.playerId, model.addPlayTimeEvent(event));
  }

  private playTimeOf(id: number): PlayTimeInfo | undefined {
    const info = this.playTimes.get(id)?.playTimeInfo;
    if (!info?.isInGame) return info;
    // Adds the time since the player's last event: 300 seconds played, last event at 600 and clock
    // at 650 give 350. After start the clock is at 0 while later events may already be loaded, and
    // Math.max keeps the difference from going below 0.
    const running = Math.max(0, this.timerWrapperService.currentGameSeconds - info.lastTimeSecondsSinceStart);
    return { ...info, playTimeSec: info.playTimeSec + running };
  }
}
