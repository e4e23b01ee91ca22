/*
 * Gives teams and players the same keys, so any event counted here can be counted for both,
 * through KeyedCounterCore.
 */
import { miscEventCounterTypes, type MiscEventCounterType } from '../event-counter-keys';
import { KeyedCounterCore, type PlayerWithId } from './keyed-counter.core';

/** Provoked fouls, duels and blocks. */
export class MiscEventConsumerCore extends KeyedCounterCore<MiscEventCounterType> {
  constructor(home: readonly PlayerWithId[], visitor: readonly PlayerWithId[]) {
    super(home, visitor, miscEventCounterTypes, miscEventCounterTypes);
  }
}
