import { inject } from '@angular/core';
import type { Routes } from '@angular/router';
import { CoreService } from '../../core/core.service';
import { MainComponent } from './main.component';

/** For pages that track games or show any: the services of a game load beside them. */
const withGames = (load: () => Promise<Routes>) => async (): Promise<Routes> => {
  const [routes] = await Promise.all([load(), inject(CoreService).loadGameServices()]);
  return routes;
};

/** The top of the route tree, below the root page. */
export const MainModule: Routes = [
  {
    path: '',
    component: MainComponent,
    children: [
      {
        path: 'public',
        loadChildren: withGames(
          async () => (await import('../../game-stats/public-live/public.routes')).PublicModulePageModule,
        ),
      },
      { path: 'auth', loadChildren: async () => (await import('../auth/auth.routes')).AuthModulePageModule },
      { path: 'user', loadChildren: async () => (await import('../user/user.routes')).UserModulePageModule },
      {
        path: 'organization',
        loadChildren: async () => (await import('../organization/organization.routes')).AccountModulePageModule,
      },
      {
        path: 'super-admin',
        loadChildren: withGames(async () => (await import('../../super-admin/super-admin.routes')).SuperAdminModule),
      },
      {
        path: 'account/:aid',
        loadChildren: withGames(async () => (await import('../ae-handler/ae-handler.routes')).AeHandlerModule),
      },
      { path: 'my-team', loadChildren: async () => (await import('../../my-team/page/players.routes')).PlayersModule },
      { path: '**', redirectTo: 'auth' },
    ],
  },
];
