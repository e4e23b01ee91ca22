import { Injectable } from '@angular/core';
import { BehaviorSubject } from 'rxjs';
import type { CoreService } from '../core/core.service';

/** Stands in until this service is built. */
@Injectable({ providedIn: 'root' })
export class HouseKeepingService {
  readonly hasPendingUploads$ = new BehaviorSubject(false);

  checkForPendingUploads(): void {}

  async processPendingGame(): Promise<void> {}

  initCore(_core: CoreService): void {}
}
