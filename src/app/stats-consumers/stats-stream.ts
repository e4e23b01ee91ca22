import { Observable, Subject, type Subscriber, type Subscription } from 'rxjs';

/**
 * A current-value stream that builds its value only when somebody listens or reads. Live, listeners get every
 * publication. While a stored game is replayed they get the last one, once the replay's loop is through.
 */
export class StatsStream<T> extends Observable<T> {
  private readonly listeners = new Subject<T>();
  private build?: () => T;
  private isDeliveryDue = false;

  constructor(
    private current: T,
    private readonly isReplaying: () => boolean = () => false,
  ) {
    super(function (this: Observable<T>, subscriber) {
      return (this as StatsStream<T>).listen(subscriber);
    });
  }

  get value(): T {
    if (this.build) {
      this.current = this.build();
      this.build = undefined;
    }
    return this.current;
  }

  /** Publishes a finished value, such as the snapshot of a selected player. */
  next(value: T): void {
    this.build = undefined;
    this.current = value;
    this.tellListeners();
  }

  /** Publishes what `build` returns. It may run much later, so it reads the counters of the game at hand only. */
  publish(build: () => T): void {
    this.build = build;
    this.tellListeners();
  }

  private listen(subscriber: Subscriber<T>): Subscription {
    const subscription = this.listeners.subscribe(subscriber);
    subscriber.next(this.value);
    return subscription;
  }

  private tellListeners(): void {
    if (!this.listeners.observed) return;
    if (this.isReplaying()) this.deliverAfterReplay();
    else this.deliver();
  }

  private deliver(): void {
    this.isDeliveryDue = false;
    this.listeners.next(this.value);
  }

  // A replay is one plain loop, so the next microtask comes after its last record.
  private deliverAfterReplay(): void {
    if (this.isDeliveryDue) return;
    this.isDeliveryDue = true;
    queueMicrotask(() => {
      if (this.isDeliveryDue) this.deliver();
    });
  }
}

/** Runs `build` at the first call and keeps its result: for streams that show parts of one computation. */
export function once<T>(build: () => T): () => T {
  let result: { value: T } | undefined;
  return () => (result ??= { value: build() }).value;
}
