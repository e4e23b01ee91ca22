/*
 * Shared handling of events that involve two players. For each record the handler credits the
 * attacker, hands the record to the team overview and then credits the defender. A subclass
 * supplies the counters and calls `onDuel` for an event.
 */
import {
  type AttackerEvent,
  type CounterMap,
  type CounterModel,
  counterpartOf,
  type CounterpartOf,
  joinKey,
  type Phase,
  type PlayByPlayHandler,
  type PlayByPlayRecord,
} from '../stats-library';
import { snapshotOf, StatsConsumer } from './stats-consumer';

interface PlayerCounters<Key extends string> {
  readonly playerCounterMap: ReadonlyMap<number, CounterMap>;
  incrementPlayerCounter(playerId: number, key: Key): void;
}

/** Counts what an attacker does, and its counterpart of the defender whom the record may name. */
export abstract class DuelConsumer<Event extends AttackerEvent> extends StatsConsumer {
  readonly selectedPlayerCounters$ = this.stream<CounterModel[]>([]);

  /**
   * The handlers read this property when a record arrives, so a subclass may replace the object
   * between games.
   */
  protected abstract counters: PlayerCounters<`${Event}-${Phase}` | CounterpartOf<Event>>;

  selectPlayer(playerId: number): void {
    // The counters are read at this moment; later records show after another call.
    this.selectedPlayerCounters$.next(snapshotOf(this.counters.playerCounterMap.get(playerId)));
  }

  deSelectPlayer(): void {
    this.selectedPlayerCounters$.next([]);
  }

  protected onDuel(event: Event, addToTeamOverview: PlayByPlayHandler, label: string): void {
    const counterpart = counterpartOf(event);
    const handle = (record: PlayByPlayRecord): void => {
      const attacker = this.actorOf(record);
      const defender = record.defensePlayer;
      if (attacker) {
        this.counters.incrementPlayerCounter(attacker.id, joinKey(event, record.phase));
        this.listEvent(record, event, attacker.id);
      }
      // Runs even if neither player is known, so the team's figures don't depend on the names.
      addToTeamOverview(record);
      if (defender) {
        this.counters.incrementPlayerCounter(defender.id, counterpart);
        this.listEvent(record, counterpart, defender.id);
      }
    };
    this.on([event], handle, label);
  }
}
