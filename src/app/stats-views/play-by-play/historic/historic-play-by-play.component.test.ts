/*
 * Checks the CSV button around the event grid through one component that gets new records step by
 * step. The steps build on each other: records, then nothing, then an empty list, then a phone.
 */
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular';
import { provideTranslateService } from '@ngx-translate/core';
import { fakeCore } from '../../../core/core.fixture';
import { CoreService } from '../../../core/core.service';
import { Logger } from '../../../core/logger';
import { playDemoGame } from '../../../stats-library/demo-game';
import { HistoricPlayByPlayComponent } from './historic-play-by-play.component';

// An observer that reports nothing takes the place of the browser's, so the rendered table can
// create one without reacting to sizes.
vi.stubGlobal(
  'ResizeObserver',
  class {
    observe() {}
    disconnect() {}
  },
);

it('saves the events that it shows as a file, except on a phone', async () => {
  const { game, playByPlay } = playDemoGame({ records: 5 });
  const downloadFileAsCsv = vi.fn();
  const core = { csvDownloadService: { downloadFileAsCsv }, gameService: { gameModel: game }, isMobileDevice: false };
  TestBed.configureTestingModule({
    providers: [
      provideIonicAngular(),
      provideTranslateService({}),
      { provide: CoreService, useValue: fakeCore(core) },
      { provide: Logger, useValue: { debug: () => undefined } },
    ],
  });
  const fixture = TestBed.createComponent(HistoricPlayByPlayComponent);
  const button = () => (fixture.nativeElement as HTMLElement).querySelector('ion-button');
  const give = (records: typeof playByPlay | undefined) => {
    fixture.componentRef.setInput('playByPlayRecords', records);
    fixture.detectChanges();
  };

  give(playByPlay);
  // Undefined must not clear the records given before; the download below still gets them.
  give(undefined);
  button()!.click();
  // Leaves out the first argument, the start time, because no `startTimeOfGame` is set here.
  expect(downloadFileAsCsv.mock.lastCall!.slice(1)).toEqual([playByPlay, 'Albanord vs Rivamar']);
  give([]);
  expect(button()!.disabled).toBe(true);
  // Changes the flag on the object handed to `fakeCore`; the next `give` renders again and the
  // button has to go.
  core.isMobileDevice = true;
  give(playByPlay);
  expect(button()).toBeNull();
});
