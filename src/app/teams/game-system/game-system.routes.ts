/*
 * Opens the setup page under setup and sends the empty path there.
 */
import type { Routes } from '@angular/router';
import { GameSystemSetupPage } from './game-system-setup.page';

export const GameSystemModulePageModule: Routes = [
  { path: 'setup', component: GameSystemSetupPage },
  { path: '', pathMatch: 'full', redirectTo: 'setup' },
];
