import { Injectable } from '@angular/core';
import type { CoreService } from '../core/core.service';

/** Stands in until this service is built. */
@Injectable({ providedIn: 'root' })
export class PlayByPlayProducerService {
  initCore(_core: CoreService): void {}
}
