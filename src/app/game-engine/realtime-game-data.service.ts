import { Injectable } from '@angular/core';
import type { CoreService } from '../core/core.service';

/** Holds its place in the facade: records are pushed as they come, so nothing else follows a game in real time. */
@Injectable({ providedIn: 'root' })
export class RealtimeGameDataService {
  initCore(_core: CoreService): void {}
}
