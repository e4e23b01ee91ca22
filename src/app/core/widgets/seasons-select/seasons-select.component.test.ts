/*
 * Runs the component on a fake core whose list of seasons each test pushes by hand. `createSelect`
 * builds it and gathers in `emitted` all that `seasonsChange` sends; `updateSeason` is a mock, so
 * the order of the requests can be read from its calls.
 */
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular';
import { provideTranslateService } from '@ngx-translate/core';
import { BehaviorSubject } from 'rxjs';
import type { Season } from '../../../api/model/account.model';
import { fakeCore } from '../../core.fixture';
import { CoreService } from '../../core.service';
import { SeasonsSelectComponent } from './seasons-select.component';

const season = (id: number, isCurrent = false): Season => ({
  id,
  isCurrent,
  seasonName: `Season ${id}`,
  accountEquipoId: 7,
  deleted: false,
});

function createSelect(multiple: boolean) {
  // Null stands for seasons that aren't there yet, from which nothing is chosen.
  const seasons$ = new BehaviorSubject<Season[] | null>(null);
  const updateSeason = vi.fn<(season: Season) => Promise<void>>().mockResolvedValue();
  const selectedAccountEquipo$ = new BehaviorSubject(null);
  const core = fakeCore({
    seasonService: { seasons$, updateSeason },
    accountEquipoService: { selectedAccountEquipo$ },
  });
  TestBed.configureTestingModule({
    providers: [provideIonicAngular(), provideTranslateService({}), { provide: CoreService, useValue: core }],
  });
  const fixture = TestBed.createComponent(SeasonsSelectComponent<Season | Season[] | null>);
  const select = fixture.componentInstance;
  const emitted: unknown[] = [];
  // Set before `detectChanges`, which runs `ngOnInit` and so starts the automatic choice.
  select.multiple = multiple;
  select.seasonsChange.subscribe((value) => emitted.push(value));
  fixture.detectChanges();
  return { select, seasons$, updateSeason, emitted };
}

describe('SeasonsSelectComponent', () => {
  it.each([true, false])('takes the only season by itself (several choices: %s)', async (multiple) => {
    const { seasons$, emitted } = createSelect(multiple);
    const only = season(1);
    // Neither the empty list nor the two seasons lead to a choice, only the last list does.
    for (const seasons of [[], [only, season(2)], [only]]) {
      seasons$.next(seasons);
      // The component takes each list in a microtask, through `asapScheduler`; this lets it finish
      // before the next list comes.
      await Promise.resolve();
    }
    expect(emitted).toEqual([multiple ? [only] : only]);
  });

  it('says nothing when it is given the same value again', () => {
    const { select, emitted } = createSelect(false);
    const chosen = season(1);
    select.seasons = chosen;
    select.seasons = chosen;
    expect(emitted).toEqual([chosen]);
  });

  it('clears every current season, in list order, before it sets the new one', async () => {
    const { select, seasons$, updateSeason } = createSelect(true);
    seasons$.next([season(1, true), season(2), season(3, true)]);
    // The second call comes while the first still waits for a request, so `isSaving` turns it away
    // and season 1 is never set as current.
    await Promise.all([select.changeCurrentSeason(season(2)), select.changeCurrentSeason(season(1))]);
    expect(updateSeason.mock.calls.map(([{ id, isCurrent }]) => [id, isCurrent])).toEqual([
      [1, false],
      [3, false],
      [2, true],
    ]);

    // Only the next request fails, the one that clears season 1, which is still current in the
    // list because the mock changes nothing there.
    updateSeason.mockClear().mockRejectedValueOnce(new Error('no network'));
    await expect(select.changeCurrentSeason(season(2))).rejects.toThrow('no network');
    // The run stops at the failed request. That it was sent at all shows that `isSaving` was
    // released after the first change.
    expect(updateSeason).toHaveBeenCalledTimes(1);
  });
});
