import { Injectable } from '@angular/core';
import type { CoreService } from '../core/core.service';

@Injectable({ providedIn: 'root' })
export class StorageService {
  private core!: CoreService;

  initCore(core: CoreService): void {
    this.core = core;
  }
}
