/*
 * Maps the paths of a team account's game area to pages that load on demand. Entering track or
 * start also begins to load the manage routes, so a later opening of manage finds the same import
 * done or under way.
 */
import type { Routes } from '@angular/router';
import { MatchReportGuard } from './manage/match-report.guard';

/**
 * Shared by three routes: a module that has been imported once is kept, so repeated calls cost no
 * second download.
 */
const loadManage = async () => (await import('./manage/manage.routes')).ManageModulePageModule;

/** All about the games of a team account. */
export const GameModulePageModule: Routes = [
  {
    path: 'track',
    loadChildren: async () => {
      // Not awaited, and a failed load is swallowed here, so it neither delays this page nor
      // surfaces as an unhandled rejection.
      void loadManage().catch(() => undefined); // a game that has just started doesn't wait for it
      return (await import('./track-games/track-games.routes')).TrackGamePageModule;
    },
  },
  {
    path: 'schedule',
    loadChildren: async () => (await import('./schedule/schedule-game.routes')).ScheduleGamePageModule,
  },
  {
    path: 'start',
    loadChildren: async () => {
      void loadManage().catch(() => undefined);
      return (await import('./start/start-game.routes')).StartGamePageModule;
    },
  },
  { path: 'manage', loadChildren: loadManage },
  {
    path: 'search',
    loadChildren: async () => (await import('../past-games/search/search-games.routes')).SearchGamesPageModule,
  },
  {
    path: ':id/stats',
    loadComponent: async () => (await import('../past-games/historic/historic-stats.component')).HistoricStatsComponent,
  },
  {
    path: ':id/match-report',
    canActivate: [MatchReportGuard],
    loadComponent: async () => (await import('../match-report/match-report.component')).MatchReportComponent,
  },
  { path: '', pathMatch: 'full', redirectTo: 'search' },
];
