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

/** A selection that figures can be read for. */
export interface CompleteSelection extends TargetSelection {
  team: number;
  /** Empty where a page does without games. */
  games: string;
}

/** How a count opens its clips: what was counted, from whose side. */
export interface EventPropMapEntry {
  /** Translated, it names the count and titles its clips. */
  label: string;
  /** Without one every event counts. */
  ev?: EventType | EventType[];
  /** The opponents' events against the target. */
  invert?: boolean;
  /** Goals that the target prepared. */
  targetAssist?: boolean;
  scoutingFilters?: ClipFilters;
  preventClick?: boolean;
}

/** The window that plays the clips behind a count. Nothing opens for a target without a team. */
export interface ClipModal extends Type<unknown> {
  OnSearch(
    core: CoreService,
    targetSelection: TargetSelection,
    eventNames: EventType | EventType[] | undefined,
    invertTarget: boolean | undefined,
    targetAssist: boolean | undefined,
    title?: string,
    scoutingFilters?: ClipFilters,
  ): void;
}
