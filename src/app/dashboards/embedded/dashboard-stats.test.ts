/*
 * Checks which requests an embedded address leads to, and in which order. `open` builds the page
 * from a made-up route and a fake core whose service methods write down their calls instead of
 * answering with figures. The table of cases then compares that record with the expected one,
 * which is empty for each address that the page refuses.
 */
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap, type Params } from '@angular/router';
import { BehaviorSubject } from 'rxjs';
import type { AccountEquipo, Season } from '../../api/model/account.model';
import { fakeCore } from '../../core/core.fixture';
import { CoreService } from '../../core/core.service';
import { Logger } from '../../core/logger';
import { DashboardStatsPage } from './dashboard-stats.page';

const TEAM = { tid: '5', aid: '3' };
const PLAYER = { ...TEAM, pid: '9' };

/** Opens an address, as somebody who has season 8 of a team account selected. Returns what is asked for. */
async function open(type: string, mode: string, query: Params, selectedId?: number): Promise<unknown[]> {
  // One entry for each call: its name and its truthy arguments, joined by spaces. So
  // `generateSeason(5, false, '', 'LITE_MODE', false, 3, 'token')` is recorded as "games 5
  // LITE_MODE 3 token", and a skipped season or filter leaves no trace.
  const asked: unknown[] = [];
  const ask =
    (name: string) =>
    async (...request: unknown[]) =>
      (asked.push([name, ...request.filter((it) => it)].join(' ')), []) as never;
  const core = fakeCore({
    accountEquipoService: {
      selectedAccountEquipo$: new BehaviorSubject(selectedId ? ({ id: selectedId } as AccountEquipo) : null),
    },
    dashboardsService: {
      generateSeason: ask('games'),
      getIndividualStats: ask('player'),
      getPlayByPlayForGamesSystemByPlayer: ask('actions'),
      getTeamStats: ask('team'),
      getPlayByPlayForGameSystem: ask('actions'),
    },
    seasonService: { selectedSeason$: new BehaviorSubject(selectedId ? ({ id: 8 } as Season) : null) },
  });
  const snapshot = {
    paramMap: convertToParamMap({ iframeToken: 'token', type, mode }),
    queryParamMap: convertToParamMap(query),
  };
  TestBed.configureTestingModule({
    providers: [
      { provide: CoreService, useValue: core },
      { provide: ActivatedRoute, useValue: { snapshot } },
      { provide: Logger, useValue: {} },
    ],
  });
  // Created without a fixture, so neither the template nor the child dashboards run. The injection
  // context is needed because the class calls `inject`.
  const page = TestBed.runInInjectionContext(() => new DashboardStatsPage());
  // A valid address records its first request while the constructor runs, so this waits until
  // `confData` is filled, which happens after the last request. For a refused address both stay
  // empty and the check passes at once.
  await vi.waitFor(() => expect(!!page.confData.value).toBe(asked.length > 0));
  return asked;
}

it.each<[string, Parameters<typeof open>, string[]]>([
  [
    'a player, to a stranger',
    ['player', 'LITE_MODE', PLAYER],
    ['games 5 LITE_MODE 3 token', 'player 9 3 token', 'actions 9 3 token'],
  ],
  [
    'two games of a team, to a member',
    ['team', 'COMPLETE_MODE', { ...PLAYER, season: '101,102' }, 3],
    ['games 5 8 COMPLETE_MODE 3 token', 'team 5 101,102 COMPLETE_MODE 3 token', 'actions 5 101,102 3 token'],
  ],
  [
    "a team, to somebody of another team account: his season isn't one of this",
    ['team', 'COMPLETE_MODE', TEAM, 4],
    ['games 5 COMPLETE_MODE 3 token', 'team 5 COMPLETE_MODE 3 token', 'actions 5 3 token'],
  ],
  ['nothing: a player without his id', ['player', 'COMPLETE_MODE', TEAM], []],
  ['nothing: another type', ['club', 'COMPLETE_MODE', PLAYER], []],
  ['nothing: another mode', ['team', 'ALL', TEAM], []],
  ['nothing: no number', ['team', 'COMPLETE_MODE', { ...TEAM, tid: 'abc' }], []],
  ['nothing: 0', ['team', 'COMPLETE_MODE', { ...TEAM, tid: '0' }], []],
  ['nothing: no team account', ['team', 'COMPLETE_MODE', { tid: '5' }], []],
])('an embedded dashboard shows %s', async (_, address, asked) => {
  expect(await open(...address)).toEqual(asked);
});
