import { Injectable } from '@angular/core';
import type { CoreService } from '../core.service';

/** The overlay of a game being created or saved. It outlives the change of page, so whoever arrives removes it. */
@Injectable({ providedIn: 'root' })
export class GameLoadingService {
  private core!: CoreService;
  private overlay?: Promise<HTMLIonLoadingElement>;

  initCore(core: CoreService): void {
    this.core = core;
  }

  /** From the call that shows it until the one that removes it. */
  get isShown(): boolean {
    return this.overlay !== undefined;
  }

  present(): Promise<void> {
    return this.show('Creating Game...');
  }

  presentVideoSaveSpinner(): Promise<void> {
    return this.show('Your Game is processed...');
  }

  async dismiss(): Promise<void> {
    const closing = this.overlay;
    this.overlay = undefined;
    await (await closing)?.dismiss();
  }

  private async show(text: string): Promise<void> {
    const former = this.dismiss();
    this.overlay = former.then(() => this.open(text));
    await this.overlay;
  }

  private async open(text: string): Promise<HTMLIonLoadingElement> {
    const message = this.core.trans.instant(text);
    const overlay = await this.core.loadingCtrl.create({ message, backdropDismiss: false });
    await overlay.present();
    return overlay;
  }
}
