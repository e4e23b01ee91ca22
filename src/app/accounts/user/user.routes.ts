/*
 * Loads the profile routes on demand and redirects the bare address there.
 */
import type { Routes } from '@angular/router';

export const UserModulePageModule: Routes = [
  { path: 'profile', loadChildren: async () => (await import('./profile/profile.routes')).ProfilePageModule },
  { path: '', pathMatch: 'full', redirectTo: 'profile' },
];
