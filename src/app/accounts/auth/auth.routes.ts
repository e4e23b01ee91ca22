/*
 * Maps the pages for signing in, registering and resetting a password to route files that are
 * loaded when first visited. The bare path leads to the login page, and a new page needs its own
 * entry here.
 */
import type { Routes } from '@angular/router';

export const AuthModulePageModule: Routes = [
  { path: 'login', loadChildren: async () => (await import('./login/login.routes')).LoginPageModule },
  { path: 'register', loadChildren: async () => (await import('./register/register.routes')).RegisterPageModule },
  { path: 'forgot', loadChildren: async () => (await import('./forgot/forgot.routes')).ForgotPageModule },
  { path: 'recover', loadChildren: async () => (await import('./recover/recover.routes')).RecoverPageModule },
  {
    path: 'register-success',
    loadChildren: async () => (await import('./register-success/register-success.routes')).RegisterSuccessPageModule,
  },
  { path: '', pathMatch: 'full', redirectTo: 'login' },
];
