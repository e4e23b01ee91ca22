import type { Dialogs } from '../../core/openers';
import { LastEventVideoPopupComponent } from '../popovers/last-event-video/last-event-video-popup.component';
import { HomeVisitorSelectPopupComponent } from '../popovers/starting-team/home-visitor-select-popup.component';

/** The popovers of the tracking pages. They load with the pages, because a game goes on without a network. */
export const eventPopovers: Partial<Dialogs> = {
  lastEventVideo: async () => LastEventVideoPopupComponent,
  startingTeam: async () => HomeVisitorSelectPopupComponent,
};
