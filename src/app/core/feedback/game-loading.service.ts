import { Injectable } from '@angular/core';
import type { CoreService } from '../core.service';

@Injectable({ providedIn: 'root' })
export class GameLoadingService {
  private core!: CoreService;

  initCore(core: CoreService): void {
    this.core = core;
  }
}
