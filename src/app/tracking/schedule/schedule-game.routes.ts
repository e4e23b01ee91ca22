/*
 * Maps the empty child path to the page that schedules games.
 */
import type { Routes } from '@angular/router';
import { ScheduleGamePage } from './schedule-game.page';

export const ScheduleGamePageModule: Routes = [{ path: '', component: ScheduleGamePage }];
