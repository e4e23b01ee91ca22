import { miscEventCounterTypes } from '../event-counter-keys';
import { KeyedCounterCore, type PlayerWithId } from './keyed-counter.core';

/** Provoked fouls, duels and blocks. */
export class MiscEventConsumerCore extends KeyedCounterCore {
  constructor(home: readonly PlayerWithId[], visitor: readonly PlayerWithId[]) {
    super(home, visitor, miscEventCounterTypes);
  }
}
