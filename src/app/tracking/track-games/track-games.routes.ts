/*
 * Maps the empty path to the page listing the scheduled games.
 */
import type { Routes } from '@angular/router';
import { TrackGamePage } from './track-game.page';

export const TrackGamePageModule: Routes = [{ path: '', component: TrackGamePage }];
