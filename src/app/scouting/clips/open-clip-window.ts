import type { ScoutingClipDto } from '../../api/model/scouting.model';
import type { CoreService } from '../../core/core.service';
import { openDialog } from '../../core/openers';
import type { ClipSearchFilter } from './clip-search';

/** What the clip window shows: the answer to a search, or clips that its opener has. The first event plays by itself. */
export interface ClipWindowInputs {
  modalTitle?: string;
  filter?: ClipSearchFilter;
  allClips?: ScoutingClipDto[];
  allEvents?: ScoutingClipDto[];
}

export function openClipWindow({ popoverCtrl }: CoreService, componentProps: ClipWindowInputs): Promise<void> {
  const load = async () => (await import('./video-modal.component')).VideoModalComponent;
  return openDialog(popoverCtrl, load, { cssClass: 'scouting-video-popover wide', componentProps });
}
