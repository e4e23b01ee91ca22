import type { Routes } from '@angular/router';
import { PlayerDetailPageComponent } from './roster/player-detail-page.component';
import { TeamManagerPage } from './select/team-manager.page';
import { TeamDetailPageComponent } from './detail/team-detail-page.component';

/** The Coaching Zone of a team account. The addresses of a single team are for links from outside. */
export const TeamsModulePageModule: Routes = [
  { path: 'select', component: TeamManagerPage },
  { path: ':id/manage', component: TeamDetailPageComponent },
  { path: ':id/manage/players', component: PlayerDetailPageComponent },
  { path: '', pathMatch: 'full', redirectTo: 'select' },
];
