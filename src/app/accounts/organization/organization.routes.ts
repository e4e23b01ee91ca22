/*
 * Routes the organization area: the list of organizations comes with these routes, the page for
 * one organization is loaded when first visited, and the bare path leads to the list.
 */
import type { Routes } from '@angular/router';
import { AccountManagerPage } from './select/account-manager.page';

export const AccountModulePageModule: Routes = [
  { path: 'select', component: AccountManagerPage },
  {
    path: ':id/manage',
    loadComponent: async () => (await import('./manage/account-detail.page')).AccountDetailPage,
  },
  { path: '', pathMatch: 'full', redirectTo: 'select' },
];
