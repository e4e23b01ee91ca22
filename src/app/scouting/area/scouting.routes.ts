/*
 * Maps the addresses of the scouting area to their pages. The frame with the tabs is imported
 * directly and shows its children in its own outlet, while the reports, watchlist and playlist
 * pages stand beside it and appear without the tabs. Apart from the frame, the pages are fetched
 * by dynamic import when their route is first opened.
 */
import type { Routes } from '@angular/router';
import { ScoutingPageComponent } from './scouting.page';

/**
 * Serves the plain route and the one with parameters, so both open the same component.
 */
const loadPlayer = async () =>
  (await import('../analysis/player/scouting-individual-performance.component')).ScoutingIndividualPerformanceComponent;
const loadTeam = async () => (await import('../analysis/team/team-analysis.component')).TeamAnalysisComponent;

/** The scouting area: tabs that analyse teams and players, and the user's collections. */
export const ScoutingModulePageModule: Routes = [
  {
    path: '',
    component: ScoutingPageComponent,
    children: [
      { path: 'individual', loadComponent: loadPlayer },
      { path: 'individual/:idTeam/:idPlayer/:games', loadComponent: loadPlayer },
      { path: 'team', loadComponent: loadTeam },
      { path: 'team/:idTeam/:games', loadComponent: loadTeam },
      {
        path: 'compare_players',
        loadComponent: async () =>
          (await import('../analysis/player/compare-players.component')).ComparePlayersComponent,
      },
      {
        path: 'compare_teams',
        loadComponent: async () => (await import('../analysis/team/compare-teams.component')).CompareTeamsComponent,
      },
      {
        path: 'your_search',
        // Also the target of the redirect below, which needs the full match because an empty path
        // is a prefix of any address.
        loadComponent: async () => (await import('../your-search/your-search.component')).YourSearchComponent,
      },
      { path: '', pathMatch: 'full', redirectTo: 'your_search' },
    ],
  },
  {
    path: 'reports',
    // The empty path above is tried first, but none of its children fits 'reports', so the router
    // goes on to this sibling.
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
