/*
 * Passes a selection and the parts of a map entry to openClips, in the order it takes them.
 * Without a target nothing opens; callers can't await the opening.
 */
import type { EventPropMapEntry, TargetSelection } from '../../core/clip-search.model';
import type { CoreService } from '../../core/core.service';
import { openClips } from '../../core/openers';

/** Opens the clips that a count stands for. */
export function searchClips(
  core: CoreService,
  target: TargetSelection | null | undefined,
  { ev, invert, targetAssist, label, scoutingFilters }: EventPropMapEntry,
): void {
  if (target) void openClips(core, target, ev, invert, targetAssist, label, scoutingFilters);
}
