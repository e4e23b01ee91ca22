import type { Routes } from '@angular/router';
import { CanDeactivateGuard } from '../../core/guards/can-deactivate.guard';
import { Game3PageModule } from '../page/game3-page.routes';
import { GameManageShellComponent } from './game-manage-shell.component';
import { RunningGamePageComponent } from './running-game-page.component';

/** The running game. */
export const ManageModulePageModule: Routes = [
  {
    path: '',
    component: GameManageShellComponent,
    canDeactivate: [CanDeactivateGuard],
    children: [
      { path: 'arena', children: Game3PageModule },
      { path: 'advanced-stats', component: RunningGamePageComponent, data: { location: 'AD_STATS' } },
      { path: 'play-by-play', component: RunningGamePageComponent, data: { location: 'PBP' } },
      { path: '', pathMatch: 'full', redirectTo: 'arena' },
    ],
  },
];
