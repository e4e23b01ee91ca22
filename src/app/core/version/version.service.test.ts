/*
 * Starts the version service with a fake core and looks at what it concludes from its first check.
 * A table crosses devices with answers of the version file to test the two flags, and a second one
 * tests which installer the desktop shell is told to fetch. Both go through start(), which returns
 * only after that first check is over.
 */
import { TestBed } from '@angular/core/testing';
import { NEVER, of, throwError } from 'rxjs';
import { fakeCore } from '../core.fixture';
import type { Device } from '../core.service';
import { Logger } from '../logger';
import { NativeDeviceService } from '../native/native-device.service';
import { VersionService } from './version.service';

describe('VersionService', () => {
  // Shared by all cases, hence the look at the last call only.
  const send = vi.fn();

  /** Version 1.5.14 in a shell of version 1.0.2, after its first look at the latest versions. */
  const start = async (device: Device, latest?: object): Promise<VersionService> => {
    TestBed.configureTestingModule({
      providers: [
        { provide: NativeDeviceService, useValue: { appVersion: async () => '1.5.14' } },
        { provide: Logger, useValue: { info: vi.fn(), error: vi.fn() } },
      ],
    });
    const service = TestBed.inject(VersionService);
    // NEVER keeps the repeated check from starting, so no timer outlives a case.
    service.init(
      fakeCore({
        device,
        appIsStable: NEVER,
        http: { get: () => (latest ? of(latest) : throwError(() => new Error('offline'))) },
        desktopShell: { runtimeVersion: '1.0.2', architecture: 'arm64', shellChannel: { send } },
      }),
    );
    // init() returns nothing to wait for. A timeout runs after the settled promises of reading the
    // version and comparing it, so both are done by then.
    await new Promise((resolve) => setTimeout(resolve));
    return service;
  };

  // Offline, no latest version is known and nothing is mandatory. 1.6.0 against 1.5.14 compares
  // "1.6" with "1.5", so it is mandatory, yet a pwa is not ready before its cache worker says so.
  // On android and ios a version that differs is enough to be ready. The null for ios falls back
  // to the general 2.5.14.
  it.each<[device: Device, latest: object | undefined, isMandatory: boolean, isReady: boolean]>([
    ['pwa', undefined, false, false],
    ['pwa', { version: '1.5.15' }, false, false],
    ['pwa', { version: '1.5.14', platform: { pwa_version: '1.6.0' } }, true, false],
    ['android', { version: '2.5.14', platform: { android_version: '1.5.13' } }, false, true],
    ['ios', { version: '2.5.14', platform: { ios_version: null } }, true, true],
    ['mac', { version: '1.5.14', platform: {} }, false, false],
  ])('on %s and %o: update mandatory %s, ready %s', async (device, latest, isMandatory, isReady) => {
    expect(await start(device, latest)).toMatchObject({ isMandatoryUpgrade: isMandatory, updateable: isReady });
  });

  it.each<[device: Device, file: string]>([
    ['mac', 'Velmora-1.0.3-arm64.dmg'],
    ['windows', 'Velmora-Setup-1.0.3.exe'],
  ])('replaces the shell on %s with %s', async (device, file) => {
    // The app's own version is current, so only the runtime, 1.0.3 against 1.0.2, lets update()
    // act without force. The fake shell is arm64 in both cases, but only the mac file name carries
    // it.
    const service = await start(device, { version: '1.5.14', platform: { desktop_runtime_version: '1.0.3' } });
    service.update();
    expect(send).toHaveBeenLastCalledWith('new-version', expect.stringMatching(`/${file}$`));
  });
});
