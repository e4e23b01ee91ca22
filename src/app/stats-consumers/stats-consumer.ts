import log from 'loglevel';
import type { CoreService } from '../core/core.service';
import {
  type CounterMap,
  CounterModel,
  type EventType,
  type GameModel,
  type PlayByPlayHandler,
  type PlayByPlayRecord,
  type PlayerRef,
} from '../stats-library';
import { StatsStream } from './stats-stream';

/**
 * Keeps one family of statistics of the game at hand, live or replayed. Consumers take all they need from the facade,
 * so that tests and measurements create them without a page; that is why they don't inject the logger.
 */
export abstract class StatsConsumer {
  protected core!: CoreService;

  /** Once per run. The registered handlers serve every later game. */
  initCore(core: CoreService): void {
    this.core = core;
    this.register();
  }

  /** Once per game, before its first record. */
  abstract init(): void;

  /** Registers the record handlers, in the order in which they shall run. */
  protected abstract register(): void;

  /** The game whose statistics are kept; it stands before `init`. */
  protected get game(): GameModel {
    return this.core.gameService.gameModel;
  }

  /** With a label, every record is written to the debug log before it is handled. */
  protected on(types: readonly EventType[], handler: PlayByPlayHandler, label?: string): void {
    this.core.playByPlayProducerService.on(types, (record) => {
      if (label) log.debug(label, record);
      handler(record);
    });
  }

  protected stream<T>(initial: T): StatsStream<T> {
    return new StatsStream(initial, () => !this.core.timerWrapperService.isRealtime);
  }

  protected debug(message: string, ...details: unknown[]): void {
    log.debug(message, ...details);
  }

  /**
   * The acting player. A replay leaves out a player whom the stored game doesn't know: then the team's share still
   * counts, and the player's is left out.
   */
  protected actorOf(record: PlayByPlayRecord): PlayerRef | undefined {
    if (!record.offensePlayer)
      log.warn('StatsConsumer.actorOf: no player in the record ', record.event, record.orderId);
    return record.offensePlayer;
  }

  /** Adds to a player's list of events, where the record names him. */
  protected listEvent(
    { eventTime, phase }: Pick<PlayByPlayRecord, 'eventTime' | 'phase'>,
    eventType: string,
    playerId: number | undefined,
  ): void {
    if (playerId === undefined) return;
    this.core.playerEventListConsumerService.addPlayerEvent({ eventTime, phase, eventType, playerId });
  }
}

/** The game minute of a record, with its fraction; the second half goes on where the first ended. */
export function minuteOf({ eventTime }: PlayByPlayRecord): number {
  return eventTime.secondsSinceStartOfGame / 60;
}

/** The counters as they stand, in key order. Copies, for a counter changes once more when it is incremented. */
export function snapshotOf(counters: CounterMap = new Map()): CounterModel[] {
  return Array.from(counters.values(), ({ counterType, counter }) => new CounterModel(counterType, counter));
}
