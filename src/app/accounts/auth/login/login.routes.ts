/*
 * Shows the login page and, for addresses with a token, loads another page on demand.
 */
import type { Routes } from '@angular/router';
import { LoginPage } from './login.page';

export const LoginPageModule: Routes = [
  { path: '', component: LoginPage },
  {
    path: 'token/:token',
    loadComponent: async () => (await import('../token-login/token-login.page')).TokenLoginPage,
  },
];
