/*
 * Maps the empty path to the tabbed page and regenerate-stats to the recount of stored games.
 */
import type { Routes } from '@angular/router';
import { RegenerateStatsComponent } from './regenerate/regenerate-stats.component';
import { SuperAdminPage } from './super-admin.page';

export const SuperAdminModule: Routes = [
  { path: '', component: SuperAdminPage },
  { path: 'regenerate-stats', component: RegenerateStatsComponent },
];
