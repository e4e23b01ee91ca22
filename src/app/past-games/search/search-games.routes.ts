/*
 * A single route: the empty path shows the past games.
 */
import type { Routes } from '@angular/router';
import { SearchGameTableComponent } from './search-game-table.component';

export const SearchGamesPageModule: Routes = [{ path: '', component: SearchGameTableComponent }];
