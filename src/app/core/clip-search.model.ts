import type { Type } from '@angular/core';
import type { ClipFilters } from '../game-engine/data/clip-requests.service';
import type { EventType, PlayerPosition } from '../stats-library';
import type { CoreService } from './core.service';

/** Whose games, figures and clips the scouting pages show. */
export interface TargetSelection {
  type?: 'COMPLETE_MODE' | 'LITE_MODE';
  team?: number | number[];
  player?: number;
  /** Ids of the chosen games, joined by ",". */
  games?: string;
  playerPosition?: PlayerPosition;
  playerName?: string;
  playerBackNumber?: string;
}

/** The window that plays the clips behind a count. Nothing opens for a target without a team. */
export interface ClipModal extends Type<unknown> {
  OnSearch(
    core: CoreService,
    targetSelection: TargetSelection,
    eventNames: EventType | EventType[] | undefined,
    invertTarget: boolean,
    targetAssist: boolean,
    title?: string,
    scoutingFilters?: ClipFilters,
  ): void;
}
