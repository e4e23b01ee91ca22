import { inject, Injectable } from '@angular/core';
import { environment } from '../../../environments/environment';
import { Logger } from '../logger';

/** What only a phone or tablet app has. In the browser and in the desktop shell nothing of it is loaded. */
@Injectable({ providedIn: 'root' })
export class NativeDeviceService {
  private readonly logger = inject(Logger);

  /** Gives the screen to the app: the status bar in its default style, the splash screen gone. */
  async revealApp(): Promise<void> {
    if (!environment.nativeApp) return;
    try {
      const { StatusBar, Style } = await import('@capacitor/status-bar');
      await StatusBar.setStyle({ style: Style.Default });
      const { SplashScreen } = await import('@capacitor/splash-screen');
      await SplashScreen.hide();
    } catch (error) {
      this.logger.error('NativeDeviceService.revealApp', error);
    }
  }

  /** The version of the installed app, none where the page itself tells it. */
  async appVersion(): Promise<string | undefined> {
    if (!environment.nativeApp) return undefined;
    try {
      const { App } = await import('@capacitor/app');
      return (await App.getInfo()).version;
    } catch (error) {
      this.logger.error('NativeDeviceService.appVersion', error);
      return undefined;
    }
  }
}
