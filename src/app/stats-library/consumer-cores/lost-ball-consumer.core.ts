/*
 * Counts lost balls for teams and players under the same keys, with all the counting done by
 * KeyedCounterCore.
 */
import { lostBallCounterTypes, type LostBallCounterType } from '../event-counter-keys';
import { KeyedCounterCore, type PlayerWithId } from './keyed-counter.core';

export class LostBallConsumerCore extends KeyedCounterCore<LostBallCounterType> {
  constructor(home: readonly PlayerWithId[], visitor: readonly PlayerWithId[]) {
    super(home, visitor, lostBallCounterTypes, lostBallCounterTypes);
  }
}
