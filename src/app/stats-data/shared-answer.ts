import { BehaviorSubject } from 'rxjs';

/**
 * What pages of statistics read together: one answer of the back end. Calls are numbered, and the latest one that asks
 * for this answer decides what is held.
 */
export class SharedAnswer<T> extends BehaviorSubject<T> {
  /** Asked for a team account that the caller named: an embedded dashboard shows it, whoever is signed in. */
  isEmbedded = false;
  /** The team or player whose figures these are. */
  private owner?: string;
  private latestCall = 0;

  constructor(private readonly initial: T) {
    super(initial);
  }

  claim(call: number, isEmbedded = false): void {
    if (!this.isWantedBy(call)) return;
    this.latestCall = call;
    this.isEmbedded = isEmbedded;
  }

  isWantedBy(call: number): boolean {
    return call >= this.latestCall;
  }

  show(answer: T, owner?: string): void {
    this.owner = owner;
    this.next(answer);
  }

  /** Whoever owns the figures keeps them: older ones are better than none, but not under another name. */
  clearUnlessOwnedBy(owner: string): void {
    if (this.owner !== owner) this.clear();
  }

  clear(): void {
    this.show(this.initial);
  }
}
