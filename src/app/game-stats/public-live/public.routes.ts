import type { Routes } from '@angular/router';
import { RealtimeStatsPage } from './realtime-stats.page';

/** What anybody may open who has the link, signed in or not. */
export const PublicModulePageModule: Routes = [
  { path: 'realtime-stats/:gid/:hash', component: RealtimeStatsPage },
  {
    path: 'dashboards-stats/:iframeToken/:type/:mode',
    loadComponent: async () => (await import('../../dashboards/embedded/dashboard-stats.page')).DashboardStatsPage,
  },
  { path: '', pathMatch: 'full', redirectTo: '/auth' },
];
