import { Injectable } from '@angular/core';
import type { CoreService } from '../core.service';

/** The one shared "Please wait..." overlay, up while at least one operation wants it. */
@Injectable({ providedIn: 'root' })
export class LoadingService {
  private core!: CoreService;
  private loadingCounter = 0;
  private loading?: Promise<HTMLIonLoadingElement>;

  initCore(core: CoreService): void {
    this.core = core;
  }

  async present(): Promise<void> {
    this.loadingCounter++;
    if (this.loadingCounter > 1) return;
    this.loading = this.open();
    await this.loading;
  }

  async dismiss(): Promise<void> {
    this.loadingCounter = Math.max(0, this.loadingCounter - 1);
    if (this.loadingCounter > 0) return;
    // Taken out at once: a `present` during the removal opens an overlay of its own.
    const closing = this.loading;
    this.loading = undefined;
    await (await closing)?.dismiss();
  }

  /** For who signs out: he waits for none of them any more. */
  dismissAll(): Promise<void> {
    this.loadingCounter = 0;
    return this.dismiss();
  }

  private async open(): Promise<HTMLIonLoadingElement> {
    const overlay = await this.core.loadingCtrl.create({ message: this.core.trans.instant('Please wait...') });
    await overlay.present();
    return overlay;
  }
}
