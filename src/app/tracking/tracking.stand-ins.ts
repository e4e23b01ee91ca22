import { Injectable } from '@angular/core';
import type { CoreService } from '../core/core.service';

/* Stand-ins for the services of the tracking pages, until those pages are built. */

@Injectable({ providedIn: 'root' })
export class ActionService {
  initCore(_core: CoreService): void {}
}

@Injectable({ providedIn: 'root' })
export class GameSystemService {}

@Injectable({ providedIn: 'root' })
export class VideoTrackerService {
  initCore(_core: CoreService): void {}
}
