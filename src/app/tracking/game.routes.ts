import type { Routes } from '@angular/router';
import { comingSoon } from '../core/coming-soon/coming-soon.routes';
import { MatchReportGuard } from './manage/match-report.guard';

const loadManage = async () => (await import('./manage/manage.routes')).ManageModulePageModule;

/** All about the games of a team account. */
export const GameModulePageModule: Routes = [
  { path: 'track', children: comingSoon('Track Games') },
  { path: 'schedule', children: comingSoon('Schedule Game') },
  { path: 'start', children: comingSoon('New Game') },
  { path: 'manage', loadChildren: loadManage },
  { path: 'search', children: comingSoon('Past Games') },
  { path: ':id/stats', children: comingSoon('Statistics') },
  { path: ':id/match-report', canActivate: [MatchReportGuard], children: comingSoon('Match Report') },
  { path: '', pathMatch: 'full', redirectTo: 'search' },
];
