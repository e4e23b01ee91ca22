import type { Routes } from '@angular/router';
import { ScoutingPageComponent } from './scouting.page';

const loadComingTab = async () => (await import('./coming-tab.component')).ComingTabComponent;

/** The scouting area: tabs that analyse teams and players, and the user's collections. */
export const ScoutingModulePageModule: Routes = [
  {
    path: '',
    component: ScoutingPageComponent,
    children: [
      { path: 'individual', loadComponent: loadComingTab },
      { path: 'individual/:idTeam/:idPlayer/:games', loadComponent: loadComingTab },
      { path: 'team', loadComponent: loadComingTab },
      { path: 'team/:idTeam/:games', loadComponent: loadComingTab },
      { path: 'compare_players', loadComponent: loadComingTab },
      { path: 'compare_teams', loadComponent: loadComingTab },
      {
        path: 'your_search',
        loadComponent: async () => (await import('../your-search/your-search.component')).YourSearchComponent,
      },
      { path: '', pathMatch: 'full', redirectTo: 'your_search' },
    ],
  },
  {
    path: 'reports',
    loadComponent: async () => (await import('./scouting-reports.component')).ScoutingReportsComponent,
  },
  {
    path: 'watchlist',
    loadComponent: async () =>
      (await import('../collections/scouting-watch-list.component')).ScoutingWatchListComponent,
  },
  {
    path: 'playlist',
    loadComponent: async () => (await import('../collections/scouting-play-list.component')).ScoutingPlayListComponent,
  },
];
