import { Injectable } from '@angular/core';
import { BehaviorSubject } from 'rxjs';
import type { CoreService } from '../core/core.service';

/** Stands in until this service is built. */
@Injectable({ providedIn: 'root' })
export class HandballTimerService {
  readonly gameEnded$ = new BehaviorSubject(true);

  initCore(_core: CoreService): void {}
}
