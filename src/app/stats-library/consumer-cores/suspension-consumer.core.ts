/*
 * Counts sanctions per team and per player, under keys that join the event type with the phase,
 * and hands each sanction of a known player on to a sink. The counters are kept by the base class.
 * One call of `addSuspensionEvent` runs from the team count over the player count to the sink.
 */
import { suspensionCounterTypes, type SuspensionCounterType } from '../event-counter-keys';
import { joinKey } from '../join-key';
import type { HalfTime, PhaseSlot, TeamMarker } from '../vocabulary';
import { KeyedCounterCore, type PlayerWithId } from './keyed-counter.core';

export type SuspensionEventType = '2_MIN' | 'YELLOW_CARD' | 'RED_CARD' | 'BLUE_CARD';

/** Hears of each sanction of a known player; minutes are minutes of the game. */
export interface SuspensionSink {
  add2Min(team: TeamMarker, playerId: number, minute: number, half: HalfTime): void;
  addRedCard(team: TeamMarker, playerId: number, minute: number, half: HalfTime): void;
  addBlueCard(team: TeamMarker, playerId: number, minute: number, half: HalfTime): void;
  addYellowCard(team: TeamMarker, playerId: number): void;
}

export class SuspensionConsumerCore extends KeyedCounterCore<SuspensionCounterType> {
  constructor(home: readonly PlayerWithId[], visitor: readonly PlayerWithId[]) {
    super(home, visitor, suspensionCounterTypes, suspensionCounterTypes);
  }

  init(home: readonly PlayerWithId[], visitor: readonly PlayerWithId[]): void {
    this.createCounters(home, visitor);
  }

  addSuspensionEvent(
    team: TeamMarker,
    phase: PhaseSlot,
    eventType: SuspensionEventType,
    player: PlayerWithId | undefined,
    sink: SuspensionSink,
    minute: number,
    half: HalfTime,
  ): void {
    const key = joinKey(eventType, phase);
    this.incrementTeamCounter(team, key);
    // The team's count is already raised here, so a sanction without a player, or with an id that
    // has no counters, still shows in the team's figures but reaches neither a player counter nor
    // the sink.
    if (!player || !this.playerCounterMap.has(player.id)) return;
    this.incrementPlayerCounter(player.id, key);
    // A yellow card is passed on without minute and half, since the sink's method takes neither.
    switch (eventType) {
      case '2_MIN':
        return sink.add2Min(team, player.id, minute, half);
      case 'RED_CARD':
        return sink.addRedCard(team, player.id, minute, half);
      case 'BLUE_CARD':
        return sink.addBlueCard(team, player.id, minute, half);
      case 'YELLOW_CARD':
        return sink.addYellowCard(team, player.id);
    }
  }
}
