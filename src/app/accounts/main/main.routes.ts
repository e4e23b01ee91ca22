import { inject } from '@angular/core';
import { type CanActivateFn, Router, type Routes } from '@angular/router';
import { CoreService } from '../../core/core.service';
import { StorageService } from '../storage.service';
import { MainComponent } from './main.component';

/** For pages that track games or show any: the services of a game load beside them. */
const withGames = (load: () => Promise<Routes>) => async (): Promise<Routes> => {
  const [routes] = await Promise.all([load(), inject(CoreService).loadGameServices()]);
  return routes;
};

/** Else "Back" after the sign-out shows what the last user saw: his members' addresses, for instance. */
const signedIn: CanActivateFn = async () => {
  const signIn = inject(Router).parseUrl('/auth/login');
  return (await inject(StorageService).accessToken) ? true : signIn;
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
      {
        path: 'user',
        canActivate: [signedIn],
        loadChildren: async () => (await import('../user/user.routes')).UserModulePageModule,
      },
      {
        path: 'organization',
        canActivate: [signedIn],
        loadChildren: async () => (await import('../organization/organization.routes')).AccountModulePageModule,
      },
      {
        path: 'super-admin',
        canActivate: [signedIn],
        loadChildren: withGames(async () => (await import('../../super-admin/super-admin.routes')).SuperAdminModule),
      },
      {
        path: 'account/:aid',
        canActivate: [signedIn],
        loadChildren: withGames(async () => (await import('../ae-handler/ae-handler.routes')).AeHandlerModule),
      },
      {
        path: 'my-team',
        canActivate: [signedIn],
        loadChildren: async () => (await import('../../my-team/page/players.routes')).PlayersModule,
      },
      { path: '**', redirectTo: 'auth' },
    ],
  },
];
