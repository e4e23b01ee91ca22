import { Injectable } from '@angular/core';
import type { CoreService } from '../core.service';

@Injectable({ providedIn: 'root' })
export class VersionService {
  init(_core: CoreService): void {}
}
