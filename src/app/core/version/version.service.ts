import { inject, Injectable } from '@angular/core';
import type { CoreService } from '../core.service';
import { Logger } from '../logger';
import { NativeDeviceService } from '../native/native-device.service';
import { ErrorReportingService } from '../observability/error-reporting.service';

/** Knows the running version. It does not look for newer ones yet, so no update is ever ready. */
@Injectable({ providedIn: 'root' })
export class VersionService {
  private readonly native = inject(NativeDeviceService);
  private readonly errorReporting = inject(ErrorReportingService);
  private readonly logger = inject(Logger);
  private core!: CoreService;

  number = '';
  readonly updateable: boolean = false;

  init(core: CoreService): void {
    this.core = core;
    void this.readVersion();
  }

  getVersion(): string {
    return this.number;
  }

  getFullVersionString(): string {
    return `${this.core.device}_v${this.number}`;
  }

  update(): void {}

  private async readVersion(): Promise<void> {
    this.number = (await this.native.appVersion()) ?? versionOfPage();
    this.errorReporting.setTag('appVersion', this.number);
    this.logger.debug(`VersionService.readVersion - ${this.number}`);
  }
}

function versionOfPage(): string {
  return document.querySelector<HTMLMetaElement>('meta[name="version"]')?.content ?? '';
}
