import type { Routes } from '@angular/router';
import { comingSoon } from '../../core/coming-soon/coming-soon.routes';

export const AuthModulePageModule: Routes = [
  { path: 'login', loadChildren: async () => (await import('./login/login.routes')).LoginPageModule },
  { path: 'register', children: comingSoon('Sign up') },
  { path: 'forgot', children: comingSoon('Forgot your Password') },
  { path: 'recover', children: comingSoon('Forgot your Password') },
  { path: 'register-success', children: comingSoon('Sign up') },
  { path: '', pathMatch: 'full', redirectTo: 'login' },
];
