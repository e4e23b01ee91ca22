/*
 * Puts the areas of a team account below one parent component, whose outlet shows them once the
 * account is selected. The code of each area is loaded when its path is first opened. An address
 * that ends at the account leads to the team pages; that redirect matches the full rest of the
 * path, as an empty path would otherwise be a prefix of every address.
 */
import type { Routes } from '@angular/router';
import { AeHandlerComponent } from './ae-handler.component';

/** The pages of one team account. */
export const AeHandlerModule: Routes = [
  {
    path: '',
    component: AeHandlerComponent,
    children: [
      {
        path: 'team',
        loadChildren: async () => (await import('../../teams/teams.routes')).TeamsModulePageModule,
      },
      {
        path: 'my-dashboards',
        loadChildren: async () => (await import('../../dashboards/page/dashboard.routes')).DashboardModulePageModule,
      },
      {
        path: 'scouting',
        loadChildren: async () => (await import('../../scouting/area/scouting.routes')).ScoutingModulePageModule,
      },
      {
        path: 'game',
        loadChildren: async () => (await import('../../tracking/game.routes')).GameModulePageModule,
      },
      {
        path: 'game-system',
        loadChildren: async () =>
          (await import('../../teams/game-system/game-system.routes')).GameSystemModulePageModule,
      },
      { path: '', pathMatch: 'full', redirectTo: 'team' },
    ],
  },
];
