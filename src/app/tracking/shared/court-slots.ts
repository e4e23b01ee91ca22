import type { GamePlayerModel, TeamMarker } from '../../stats-library';

/** One place on a team's court. */
export interface CourtSlot {
  slotId: number;
  isEmpty: boolean;
  player?: GamePlayerModel;
}

export interface CourtPlayerEvent {
  player: GamePlayerModel;
  teamMarker: TeamMarker;
}

export interface SuspendedPlayerEvent extends CourtPlayerEvent {
  suspensionAction: '2_MIN' | 'RED_CARD';
}

export interface FreeSlotEvent {
  slotId: number;
  teamMarker: TeamMarker;
}

/** The places of a complete game. The first is the goal. */
export function emptyCourtSlots(): Map<number, CourtSlot> {
  return new Map([1, 2, 3, 4, 5, 6, 7].map((slotId) => [slotId, { slotId, isEmpty: true }]));
}
