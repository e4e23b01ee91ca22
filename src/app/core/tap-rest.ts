import { signal } from '@angular/core';

/** For controls whose work can't be taken back: the second tap of a double tap would do more than was wanted. */
export class TapRest {
  private readonly resting = signal(false);
  readonly isResting = this.resting.asReadonly();

  /** A second is enough to see what has come up under the finger. */
  constructor(private readonly length = 1_000) {}

  /** Takes no other tap until some time after the work is done. */
  async during(work: () => unknown): Promise<void> {
    if (this.resting()) return;
    this.resting.set(true);
    try {
      await work();
    } finally {
      setTimeout(() => this.resting.set(false), this.length);
    }
  }
}
