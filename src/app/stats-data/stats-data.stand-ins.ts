import { Injectable } from '@angular/core';
import type { CoreService } from '../core/core.service';

/* Stand-in for the statistics over many games, until the dashboards are built. */

@Injectable({ providedIn: 'root' })
export class DashboardsService {
  initCore(_core: CoreService): void {}
}
