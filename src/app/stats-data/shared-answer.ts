import { BehaviorSubject } from 'rxjs';

/** Figures belong to a team or player, and to the games that they cover. */
export const ownerOf = (id: number | string | null, gameIds: string): string => `${id} in ${gameIds}`;

/**
 * What pages of statistics read together: one answer of the back end. Calls are numbered, and the latest one that asks
 * for this answer decides what is held.
 */
export class SharedAnswer<T> extends BehaviorSubject<T> {
  /** Asked for a team account that the caller named: an embedded dashboard shows it, whoever is signed in. */
  isEmbedded = false;
  /** False from the latest call until its answer is held, and for good when that fails: a report doesn't print it. */
  isAnswered = false;
  private owner?: string;
  private latestCall = 0;

  constructor(private readonly initial: T) {
    super(initial);
  }

  claim(call: number, isEmbedded = false): void {
    if (!this.isWantedBy(call)) return;
    this.latestCall = call;
    this.isEmbedded = isEmbedded;
    this.isAnswered = false;
  }

  isWantedBy(call: number): boolean {
    return call >= this.latestCall;
  }

  show(answer: T, owner?: string): void {
    this.isAnswered = true;
    this.hold(answer, owner);
  }

  /** Whoever owns the figures keeps them: older ones are better than none, but not under another name or other games. */
  clearUnlessOwnedBy(owner?: string): void {
    if (this.owner !== owner) this.clear();
  }

  clear(): void {
    this.isAnswered = false;
    this.hold(this.initial);
  }

  private hold(answer: T, owner?: string): void {
    this.owner = owner;
    this.next(answer);
  }
}
