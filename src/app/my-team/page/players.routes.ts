/*
 * Puts the page at 'players' and sends the empty path there.
 */
import type { Routes } from '@angular/router';
import { PlayersComponent } from './players.component';

export const PlayersModule: Routes = [
  { path: 'players', component: PlayersComponent },
  { path: '', pathMatch: 'full', redirectTo: 'players' },
];
