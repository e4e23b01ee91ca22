/*
 * Puts the pages of the running game below one shell. Moving between them keeps the shell, so its
 * guard is asked only when the whole area is left, while each page checks on entry that a game
 * exists.
 */
import type { Routes } from '@angular/router';
import { CanDeactivateGuard } from '../../core/guards/can-deactivate.guard';
import { Game3PageModule } from '../page/game3-page.routes';
import { GameManageShellComponent } from './game-manage-shell.component';
import { runningGameGuard } from './running-game.guard';

/** The running game. */
export const ManageModulePageModule: Routes = [
  {
    path: '',
    component: GameManageShellComponent,
    canDeactivate: [CanDeactivateGuard],
    children: [
      { path: 'arena', canActivate: [runningGameGuard], children: Game3PageModule },
      {
        path: 'advanced-stats',
        canActivate: [runningGameGuard],
        // The shell's constructor imports the same module ahead, which lets this page open later
        // without a network.
        loadComponent: async () =>
          (await import('./advanced-stats-container.component')).AdvancedStatsContainerComponent,
      },
      {
        path: 'play-by-play',
        canActivate: [runningGameGuard],
        loadComponent: async () => (await import('./play-by-play-container.component')).PlayByPlayContainerComponent,
      },
      { path: '', pathMatch: 'full', redirectTo: 'arena' },
    ],
  },
];
