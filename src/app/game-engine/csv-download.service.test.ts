/*
 * Checks the CSV export and the CSV request with a fake API and a fake loading overlay. The export
 * test replaces the browser's URL functions and the link's click, then reads the captured file
 * back as text. The request test lets one call succeed and one fail, and compares how often the
 * overlay was shown and removed.
 */
import { TestBed } from '@angular/core/testing';
import { of, throwError } from 'rxjs';
import { SessionService } from '../accounts/session.service';
import { ExternalAccountEquipoService } from '../api/external-account-equipo.service';
import { fakeCore } from '../core/core.fixture';
import { CsvDownloadService } from './csv-download.service';

describe('CsvDownloadService', () => {
  // Created once for the whole suite and not reset between tests, so call counts add up across
  // them.
  const api = { accountEquipoHandlerControllerRequestGameCsv: vi.fn(() => of(undefined)) };
  const loadingService = { present: vi.fn(async () => undefined), dismiss: vi.fn(async () => undefined) };
  let service: CsvDownloadService;

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [
        { provide: ExternalAccountEquipoService, useValue: api },
        { provide: SessionService, useValue: { requestOwner: async () => [3, 5] } },
      ],
    });
    service = TestBed.inject(CsvDownloadService);
    service.initCore(fakeCore({ loadingService }));
  });

  it('saves a table under its name', async () => {
    const files: Blob[] = [];
    // `push` returns the new length, so the file is kept for later and its address becomes
    // "blob:1" in one step.
    Object.assign(URL, { createObjectURL: (file: Blob) => `blob:${files.push(file)}`, revokeObjectURL: vi.fn() });
    const click = vi.spyOn(HTMLAnchorElement.prototype, 'click').mockReturnValue();
    service.exportArrayOfObjectsToCSV(
      [
        { name: 'Ana', goals: 7 },
        { name: 'Eva', goals: undefined },
      ],
      'Players',
    );
    expect((click.mock.contexts[0] as HTMLAnchorElement).download).toBe('Players.csv');
    // The undefined goals of the second row become an empty cell, and the comma before it stays.
    expect(await files[0].text()).toBe('name,goals\nAna,7\nEva,');
    // Lets timers that are already due run, while the one of 60 seconds is still pending.
    await new Promise((resolve) => setTimeout(resolve));
    expect(URL.revokeObjectURL).not.toHaveBeenCalled(); // the user may still be asked
  });

  it('takes the overlay away whether or not the back end accepts', async () => {
    expect(await service.csvRequest(9)).toBe(true);
    expect(api.accountEquipoHandlerControllerRequestGameCsv).toHaveBeenCalledWith('3', '5', '9');
    // Applies to the next call alone; later ones would succeed again.
    api.accountEquipoHandlerControllerRequestGameCsv.mockReturnValueOnce(throwError(() => new Error('refused')));
    await expect(service.csvRequest(9)).rejects.toThrow('refused');
    expect([loadingService.present.mock.calls.length, loadingService.dismiss.mock.calls.length]).toEqual([2, 2]);
  });
});
