/*
 * Passes every address on to the main routes, loaded on first use.
 */
import type { Routes } from '@angular/router';

export const appRoutes: Routes = [
  { path: '', loadChildren: async () => (await import('../accounts/main/main.routes')).MainModule },
];
