import type { Routes } from '@angular/router';
import { TeamManagerPage } from './select/team-manager.page';

/** The Coaching Zone of a team account. Nothing in the app leads to the pages of a single team, only their address. */
export const TeamsModulePageModule: Routes = [
  { path: 'select', component: TeamManagerPage },
  {
    path: ':id/manage',
    loadComponent: async () => (await import('./detail/team-detail-page.component')).TeamDetailPageComponent,
  },
  {
    path: ':id/manage/players',
    loadComponent: async () => (await import('./roster/player-detail-page.component')).PlayerDetailPageComponent,
  },
  { path: '', pathMatch: 'full', redirectTo: 'select' },
];
