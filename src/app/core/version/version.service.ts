import { inject, Injectable, NgZone } from '@angular/core';
import { SwUpdate } from '@angular/service-worker';
import { filter, firstValueFrom, type Subscription } from 'rxjs';
import { environment } from '../../../environments/environment';
import type { CoreService, Device } from '../core.service';
import { Logger } from '../logger';
import { NativeDeviceService } from '../native/native-device.service';
import { ErrorReportingService } from '../observability/error-reporting.service';

/** The file that names the current version of each kind of device. */
interface LatestVersions {
  version?: string;
  platform?: {
    pwa_version?: string | null;
    ios_version?: string | null;
    android_version?: string | null;
    desktop_runtime_version?: string | null;
  };
}

const VERSION_KEYS = {
  pwa: 'pwa_version',
  mac: 'pwa_version',
  windows: 'pwa_version',
  ios: 'ios_version',
  android: 'android_version',
} as const satisfies Record<Device, string>;

/** Knows the running version, learns of newer ones and updates the app in the way of its device. */
@Injectable({ providedIn: 'root' })
export class VersionService {
  private readonly native = inject(NativeDeviceService);
  private readonly errorReporting = inject(ErrorReportingService);
  private readonly logger = inject(Logger);
  private readonly zone = inject(NgZone);
  private readonly cacheWorker = inject(SwUpdate, { optional: true });
  private core!: CoreService;
  private stability?: Subscription;
  private timer?: ReturnType<typeof setInterval>;

  number = '';
  desktopNumber = '';
  lastVersionNumber = '';
  lastDesktopVersionNumber = '';
  /** The desktop shell itself must be replaced. */
  isDesktopUpgrade = false;
  updateable = false;
  /** Milliseconds; 0 switches the repeated check off. */
  updateIntervalDelay = 60_000;

  /** Another major or minor version is out: too old to track a game with. */
  get isMandatoryUpgrade(): boolean {
    const release = (version: string) => version.split('.', 2).join('.');
    return this.lastVersionNumber !== '' && release(this.number) !== release(this.lastVersionNumber);
  }

  init(core: CoreService): void {
    this.core = core;
    this.desktopNumber = core.desktopShell.runtimeVersion;
    if (this.desktopNumber) this.logger.info(`VersionService.init - desktop runtime ${this.desktopNumber}`);
    this.followCacheWorker();
    void this.readVersion().then(() => this.checkForUpdates(true));
  }

  getVersion(): string {
    return this.number;
  }

  getFullVersionString(): string {
    return `${this.core.device}_v${this.number}`;
  }

  async checkForUpdates(isFirst = false): Promise<void> {
    if (isFirst) this.core.appIsStable.subscribe(() => this.startUpdateInterval());
    if (this.cacheWorker?.isEnabled) {
      this.cacheWorker
        .checkForUpdate()
        .catch((error: unknown) => this.logger.error('VersionService.checkForUpdates - cache worker', error));
    }
    try {
      this.compare(await this.readLatestVersions());
    } catch (error) {
      this.logger.error('VersionService.checkForUpdates', error);
    }
  }

  /** The timer starts anew whenever the app gets busy or comes to rest, so that checks fall into quiet times. */
  startUpdateInterval(): void {
    this.stability?.unsubscribe();
    this.stability = this.core.appRef.isStable.subscribe(() => {
      clearInterval(this.timer);
      if (this.updateIntervalDelay) this.timer = this.startTimer();
    });
  }

  update(isForced = false): void {
    if (isForced || this.updateable) this.runUpdate();
  }

  runUpdate(): void {
    const { device, desktopShell } = this.core;
    if (this.isDesktopUpgrade) desktopShell.shellChannel?.send('new-version', this.installerAddress());
    else if (device === 'pwa') location.reload();
    else if (device === 'ios' || device === 'android') window.open(environment.links.stores[device], '_blank')?.focus();
    else desktopShell.shellChannel?.send('reload');
  }

  private async readVersion(): Promise<void> {
    this.number = (await this.native.appVersion()) ?? versionOfPage();
    this.errorReporting.setTag('appVersion', this.number);
    this.logger.info(`VersionService.readVersion - ${this.number}`);
  }

  // The running page keeps its own files until it is loaded again: with the new ones it couldn't open another page.
  private followCacheWorker(): void {
    this.cacheWorker?.versionUpdates.pipe(filter(({ type }) => type === 'VERSION_READY')).subscribe(() => {
      this.logger.info('VersionService - a new version is ready');
      this.updateable = true;
    });
  }

  private readLatestVersions(): Promise<LatestVersions> {
    const headers = { 'prevent-auth': 'true', 'ngsw-bypass': 'true' };
    return firstValueFrom(
      this.core.http.get<LatestVersions>(`${environment.appPath}/assets/version.json`, { headers }),
    );
  }

  private compare({ version, platform = {} }: LatestVersions): void {
    const { device } = this.core;
    const latest = platform[VERSION_KEYS[device]] ?? version;
    if (latest) {
      this.lastVersionNumber = latest;
      // In a browser the cache worker tells when the new version is there.
      const isFromStore = device === 'ios' || device === 'android';
      if (isFromStore && latest !== this.number) this.updateable = true;
    }

    const runtime = platform.desktop_runtime_version;
    if ((device === 'mac' || device === 'windows') && runtime) {
      this.lastDesktopVersionNumber = runtime;
      if (runtime !== this.desktopNumber) this.isDesktopUpgrade = this.updateable = true;
    }
  }

  // Outside the zone, or the app would never come to rest.
  private startTimer(): ReturnType<typeof setInterval> {
    return this.zone.runOutsideAngular(() =>
      setInterval(() => this.zone.run(() => void this.checkForUpdates()), this.updateIntervalDelay),
    );
  }

  private installerAddress(): string {
    const { device, desktopShell } = this.core;
    const version = this.lastDesktopVersionNumber;
    const architecture = desktopShell.architecture === 'arm64' ? '-arm64' : '';
    const file = device === 'mac' ? `Velmora-${version}${architecture}.dmg` : `Velmora-Setup-${version}.exe`;
    return `${environment.links.installers}/${file}`;
  }
}

function versionOfPage(): string {
  return document.querySelector<HTMLMetaElement>('meta[name="version"]')?.content ?? '';
}
