import type { PlayByPlayRecord } from './play-by-play.model';
import type { EventType } from './vocabulary';

export type PlayByPlayHandler = (record: PlayByPlayRecord) => void;

/** Calls the handlers of a record's event type, in the order in which they registered. */
export class PlayByPlayEventProcessor {
  private readonly handlers = new Map<EventType, readonly PlayByPlayHandler[]>();

  on(types: readonly EventType[], handler: PlayByPlayHandler): void {
    // A new list each time: a dispatch under way keeps to the one it started with.
    for (const type of types) this.handlers.set(type, [...(this.handlers.get(type) ?? []), handler]);
  }

  fireEvent(record: PlayByPlayRecord): void {
    for (const handler of this.handlers.get(record.event) ?? []) handler(record);
  }
}

/** The records of the game in hand. Handlers see a record before it joins the list. */
export class PlayByPlayProducerCore {
  readonly pbpEventProcessor = new PlayByPlayEventProcessor();
  private records: PlayByPlayRecord[] = [];
  private handedOut?: readonly PlayByPlayRecord[];

  /** A new list after every record; one handed out earlier never changes. */
  get pbpRecords(): readonly PlayByPlayRecord[] {
    return (this.handedOut ??= [...this.records]);
  }

  on(types: readonly EventType[], handler: PlayByPlayHandler): void {
    this.pbpEventProcessor.on(types, handler);
  }

  addPbpRecord(record: PlayByPlayRecord): void {
    this.pbpEventProcessor.fireEvent(record);
    this.records.push(record);
    this.handedOut = undefined;
  }

  /** Starts the list of a new game; registrations stay. */
  init(): void {
    this.records = [];
    this.handedOut = undefined;
  }
}
