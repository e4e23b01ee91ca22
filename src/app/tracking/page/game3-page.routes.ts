import type { Routes } from '@angular/router';
import { dialogs } from '../../core/openers';
import { eventPopovers } from './event-popovers.module';
import { Game3Page } from './game3.page';

// Before the first tap can ask for one.
Object.assign(dialogs, eventPopovers);

/** The pages on which a game is tracked. */
export const Game3PageModule: Routes = [
  { path: '', component: Game3Page },
  {
    path: 'post-live-video',
    loadComponent: async () => (await import('../video/page/game-pv.component')).GamePvComponent,
  },
];
