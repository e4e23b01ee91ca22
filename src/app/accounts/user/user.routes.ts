import type { Routes } from '@angular/router';
import { comingSoon } from '../../core/coming-soon/coming-soon.routes';

export const UserModulePageModule: Routes = [
  { path: 'profile', children: comingSoon('Profile') },
  { path: '', pathMatch: 'full', redirectTo: 'profile' },
];
