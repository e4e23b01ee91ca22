/*
 * Tests the games tab and the trackers tab as bare classes, without templates. setUp provides
 * fakes for the core, the admin service and the API, and returns them so that a test can queue
 * dialog answers, push games or make a call fail. The tests then call protected methods and look
 * at the requests made and at the subjects the tabs fill. Several of them are about answers that
 * come late or not at all.
 */
import { TestBed } from '@angular/core/testing';
import { DateTime } from 'luxon';
import { BehaviorSubject, type Observable, of, throwError } from 'rxjs';
import { AdminUserService } from '../../accounts/admin-user.service';
import { ExternalAccountEquipoService } from '../../api/external-account-equipo.service';
import type { AccountEquipo } from '../../api/model/account.model';
import type { User } from '../../api/model/registration.model';
import { fakeCore } from '../../core/core.fixture';
import { CoreService } from '../../core/core.service';
import { Logger } from '../../core/logger';
import { SuperAdminTrackersComponent } from '../trackers/super-admin-trackers.component';
import { SuperAdminGamesComponent } from './super-admin-games.component';

/**
 * Team account 2 is the default because accountEquipo below has that id; another number makes it a
 * game of a different team.
 */
const gameOf = (id: number, gameStatus: string, accountEquipoId = 2) => ({
  id,
  gameStatus,
  accountEquipoId,
  home: 'Alba Nord',
  visitor: 'Costa Verde',
  goalsHome: 0,
  goalsVisitor: 0,
  date: '2026-01-31T17:30:00.000Z',
  trackers: [],
});
const user = { id: 1 } as User;
const accountEquipo = { id: 2, name: 'Juniors', account: { id: 1, name: 'Alba Nord' } } as AccountEquipo;

function setUp(seasons: object[] = []) {
  // Answers of the coming dialogs: modals and popovers both take from the front. An entry of
  // undefined, or an empty queue, stands for a dialog closed without a choice.
  const picked: (DateTime | undefined)[] = [];
  const openDialog = async () => ({
    present: async () => undefined,
    onDidDismiss: async () => ({ data: picked.shift() }),
  });
  const core = fakeCore({
    accountService: { getAccountEquiposByEquiposIds: async () => [{ ...accountEquipo, users: [user] }] },
    gameDataService: {
      changeDateToGame: vi.fn(async (..._change: unknown[]) => undefined),
    },
    loadingService: { present: async () => undefined, dismiss: async () => undefined },
    modalCtrl: { create: vi.fn(openDialog) },
    popoverCtrl: { create: openDialog },
    teamService: { getTeamTrackers: async () => true, trackers$: new BehaviorSubject([{ id: 9, name: 'Ana' }]) },
    trans: { instant: String },
  });
  // games$ starts with one record, so that an empty list later proves that the tab cleared it.
  const admin = {
    allGames$: new BehaviorSubject<object[]>([]),
    allGamesCount$: new BehaviorSubject(0),
    games$: new BehaviorSubject<object[]>([{}]),
    fetchGames: vi.fn(),
    getAllGames: vi.fn(),
  };
  const api = {
    accountEquipoHandlerControllerReadSeasons: () => of(seasons),
    // Returns the very ids it was asked with, so a test can compare user, team account and season
    // in one go.
    accountEquipoHandlerControllerReadGames: (uid: number, aid: number, sid: number): Observable<object[]> =>
      of([{ uid, aid, sid }]),
    accountEquipoHandlerControllerGetTrackers: () => of([{ id: 1, name: 'Teresa' }]),
  };
  TestBed.configureTestingModule({
    providers: [
      { provide: CoreService, useValue: core },
      { provide: AdminUserService, useValue: admin },
      { provide: ExternalAccountEquipoService, useValue: api },
      { provide: Logger, useValue: { error() {} } },
    ],
  });
  return { admin, api, core, picked };
}

/**
 * Runs only field initializers and constructor, no lifecycle hooks. The DestroyRef injected this
 * way is that of the test module, so resetting the module counts as leaving the tab.
 */
const create = <Tab>(Tab: new () => Tab): Tab => TestBed.runInInjectionContext(() => new Tab());

it('opens no dialog of a tab that was left while its answers were on their way', async () => {
  const { core } = setUp();
  const game = gameOf(5, 'scheduled') as never;
  // Neither call is awaited yet, so the reset below comes before their answers are handled.
  const work = [
    create(SuperAdminGamesComponent)['onViewUserAccounts'](game),
    create(SuperAdminTrackersComponent)['onEditTrackers'](game),
  ];
  TestBed.resetTestingModule();
  await Promise.all(work);
  expect(core.modalCtrl.create).not.toHaveBeenCalled();
});

describe('SuperAdminGamesComponent', () => {
  it('asks for what the text and the range of dates leave over', async () => {
    const { admin, picked } = setUp();
    const tab = create(SuperAdminGamesComponent);
    expect(admin.fetchGames).toHaveBeenLastCalledWith(0, 20, undefined, undefined, undefined);
    tab['searchValue'] = 'ALBA';
    // The from date, a picker closed without a choice, then the to date. Midnight at +01:00 is
    // 23:00 of the day before in UTC, which is why the expected from falls on January 31.
    picked.push(DateTime.fromISO('2026-02-01T00:00:00+01:00'), undefined, DateTime.fromISO('2026-01-01T00:00:00Z'));
    await tab['openDatePicker']('from');
    await tab['openDatePicker']('to');
    // One end of the range starts no search: the single call is that of the constructor.
    expect(admin.fetchGames).toHaveBeenCalledTimes(1);
    tab['onPageChange']({ offset: 3 });
    const from = '2026-01-31T23:00:00.000Z';
    expect(admin.fetchGames).toHaveBeenLastCalledWith(3, 20, 'alba', from, undefined);
    await tab['openDatePicker']('to');
    // The second end starts the search, which also goes back from page 3 to page 0.
    expect(admin.fetchGames).toHaveBeenLastCalledWith(0, 20, 'alba', from, '2026-01-01T00:00:00.000Z');
    tab['onPageChange']({ offset: 2 });
    tab['clear']();
    expect(admin.fetchGames).toHaveBeenLastCalledWith(2, 20, undefined, undefined, undefined);
  });

  it('shows a new date only once it is stored, in the own team account of the game', async () => {
    const { core, picked } = setUp();
    const tab = create(SuperAdminGamesComponent);
    const game = gameOf(5, 'ended') as never as Parameters<(typeof tab)['onOpenEditGameStatusPopup']>[0];
    const date = DateTime.fromISO('2026-02-07T17:30:00.000Z');
    picked.push(date, date);
    // The first attempt fails and the second succeeds, both with the same date, so only the
    // outcome of storing it can make the difference.
    core.gameDataService.changeDateToGame.mockRejectedValueOnce(undefined);
    await tab['onOpenEditGameStatusPopup'](game);
    expect(game.date).toBe('2026-01-31T17:30:00.000Z');
    await tab['onOpenEditGameStatusPopup'](game);
    expect(core.gameDataService.changeDateToGame).toHaveBeenLastCalledWith(5, date.toJSDate(), 2);
    expect(game.date).toBe('2026-02-07T17:30:00.000Z');
  });

  // A season marked as current wins over the higher id 5. Without a mark the highest id wins
  // wherever it stands in the list, and without seasons no games are read.
  it.each([
    { seasons: [{ id: 3 }, { id: 4, isCurrent: true }, { id: 5 }], sid: 4 },
    { seasons: [{ id: 3 }, { id: 5 }, { id: 4 }], sid: 5 },
    { seasons: [], sid: undefined },
  ])('reads the games of season $sid of a team account', async ({ seasons, sid }) => {
    const { admin } = setUp(seasons);
    await create(SuperAdminGamesComponent)['accountEquipoChange']({ user, accountEquipo });
    expect(admin.games$.value).toEqual(sid ? [{ uid: 1, aid: 2, sid }] : []);
  });

  it('shows no games of the former team account when those of the next one cannot be read', async () => {
    const { admin, api } = setUp([{ id: 3 }]);
    const tab = create(SuperAdminGamesComponent);
    await tab['accountEquipoChange']({ user, accountEquipo });
    expect(admin.games$.value).toHaveLength(1);
    // The tab looks the method up at each call, so exchanging it on the shared object takes effect
    // for the second choice.
    api.accountEquipoHandlerControllerReadGames = () => throwError(() => new Error('offline'));
    await tab['accountEquipoChange']({ user, accountEquipo });
    expect(admin.games$.value).toEqual([]);
  });
});

describe('SuperAdminTrackersComponent', () => {
  it('lists scheduled games, and exports those of the chosen team account', async () => {
    const { admin, core } = setUp();
    const tab = create(SuperAdminTrackersComponent);
    // Game 1 has ended and drops out. Game 3 stays in the list but belongs to team account 7, so
    // choosing team account 2 leaves game 2 alone.
    admin.allGames$.next([gameOf(1, 'ended'), gameOf(2, 'scheduled'), gameOf(3, 'scheduled', 7)]);
    expect(tab['gamesPage'].map(({ id }) => id)).toEqual([2, 3]);
    tab['onTeamAccountDropped']();
    expect([core.teamService.trackers$.value, tab['trackers']]).toEqual([[], []]);
    await tab['accountEquipoChange']({ user, accountEquipo });
    expect(tab['gamesForSelectedAccount'].map(({ id }) => id)).toEqual([2]);
    expect(tab['trackers']).toEqual([{ id: 1, name: 'Teresa' }]);
    // Started without awaiting it and cleared straight after: the answer to the first choice must
    // not bring its trackers back once nothing is chosen any more.
    const choice = tab['accountEquipoChange']({ user, accountEquipo });
    await tab['accountEquipoChange']({ user, accountEquipo: null });
    await choice;
    expect(tab['trackers']).toEqual([]);

    const files: Blob[] = [];
    vi.spyOn(URL, 'createObjectURL').mockImplementation((file) => (files.push(file as Blob), 'blob:'));
    vi.spyOn(HTMLAnchorElement.prototype, 'click').mockReturnValue();
    tab['exportToCsv']();
    // The last row ends without a line break, the score joins both goal counts, and a game without
    // trackers gets an empty text.
    expect(await files[0].text()).toBe(
      'home,visitor,score,date,trackers,organization,accountEquipo\r\n' +
        '"Alba Nord","Costa Verde","0 : 0","2026-01-31T17:30:00.000Z","","Alba Nord","Juniors"',
    );
  });
});
