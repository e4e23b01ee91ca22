/*
 * Opens the same page with or without a tab's key in the address.
 */
import type { Routes } from '@angular/router';
import { DashboardPageComponent } from './dashboard.page';

export const DashboardModulePageModule: Routes = [
  { path: '', pathMatch: 'full', component: DashboardPageComponent },
  { path: ':defaultTab', component: DashboardPageComponent },
];
