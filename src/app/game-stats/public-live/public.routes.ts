import type { Routes } from '@angular/router';
import { RealtimeStatsPage } from './realtime-stats.page';

/** What anybody may open who has the link, signed in or not. */
export const PublicModulePageModule: Routes = [{ path: 'realtime-stats/:gid/:hash', component: RealtimeStatsPage }];
