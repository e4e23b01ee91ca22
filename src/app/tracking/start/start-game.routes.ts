/*
 * Maps the empty path, relative to where these routes are mounted, to the start page.
 */
import type { Routes } from '@angular/router';
import { StartGamePage } from './start-game.page';

export const StartGamePageModule: Routes = [{ path: '', component: StartGamePage }];
