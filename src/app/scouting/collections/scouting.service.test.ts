/*
 * Tests how ScoutingService keeps its published playlists in step with a back end that other
 * windows change too. The back end is the array `stored`, which the faked API reads and replaces;
 * the tests also overwrite it directly to play another window. Each test reads the lists first,
 * then alters `stored`, the connection or the account, and compares what is stored, published and
 * told to the user.
 */
import { TestBed } from '@angular/core/testing';
import { BehaviorSubject, defer, of } from 'rxjs';
import type { AccountEquipo } from '../../api/model/account.model';
import type { PlaylistVideoDto, ScoutingPlaylistDto } from '../../api/model/scouting.model';
import { fakeCore } from '../../core/core.fixture';
import { CoreService } from '../../core/core.service';
import { Logger } from '../../core/logger';
import { addToPlaylist } from './collection-dialogs';
import { ScoutingService } from './scouting.service';

describe('ScoutingService', () => {
  const playlist = (id: number, name: string): ScoutingPlaylistDto => ({ id, name, deleted: false, videos: [] });
  const video = (pbpId: number): PlaylistVideoDto => ({ pbpId, info: `clip ${pbpId}`, deleted: false });
  let stored: ScoutingPlaylistDto[];
  let isOffline: boolean;
  // Messages in the order they were shown. They are untranslated, as the faked `instant` returns
  // its argument.
  let toasts: string[];
  let selectedAccountEquipo$: BehaviorSubject<AccountEquipo | null>;
  /** What the user chooses in a dialog. */
  let choose: () => unknown;
  let service: ScoutingService;

  beforeEach(() => {
    // Stored with 2 before 1 on purpose: the published order Talk, Cup shows that the service
    // sorts by `id`.
    [stored, isOffline, toasts] = [[playlist(2, 'Cup'), playlist(1, 'Talk')], false, []];
    selectedAccountEquipo$ = new BehaviorSubject<AccountEquipo | null>({ id: 5 } as AccountEquipo);
    // `defer` puts off the work until someone subscribes, so each request sees `isOffline` and
    // `stored` as they are then. The thrown error reaches the subscriber as a failed request.
    const answer = <Answer>(work: () => Answer) =>
      defer(() => {
        if (isOffline) throw new Error('offline');
        return of(work());
      });
    const core = fakeCore({
      accountEquipoService: { selectedAccountEquipo$ },
      externalScoutingService: {
        scoutingControllerGetScoutingPlaylist: () => answer(() => stored),
        // Replaces the playlist with this `id` in its place; an unknown `id` changes nothing.
        scoutingControllerPutScoutingPlaylist: (_uid: unknown, _aid: unknown, id: number, sent: ScoutingPlaylistDto) =>
          answer(() => (stored = stored.map((one) => (one.id === id ? sent : one)))),
      },
      loadingService: { dismiss: async () => undefined, present: async () => undefined },
      popoverCtrl: {
        // `choose` runs only when the result of the popover is awaited, so a test can change
        // `stored` while the dialog counts as open.
        create: async () => ({ onDidDismiss: async () => ({ data: choose() }), present: async () => undefined }),
      },
      sessionService: { isSelected: () => true, requestOwner: async () => [1, 5], session: 1 },
      toastCtrl: {
        create: async ({ message }: { message: string }) => ({ present: async () => void toasts.push(message) }),
      },
      trans: { instant: (text: string) => text },
      userService: { user$: new BehaviorSubject({ id: 1 }) },
    });
    TestBed.configureTestingModule({
      providers: [
        { provide: CoreService, useValue: core },
        { provide: Logger, useValue: { error() {} } },
      ],
    });
    service = TestBed.inject(ScoutingService);
  });

  const names = () => service.playListFolders$.value.map(({ name }) => name);
  // Spreads the playlist it is given, so everything but the name comes from the copy the service
  // has just read.
  const rename = (id: number, name: string) => service.changePlayList(id, (one) => ({ ...one, name }));

  it('changes a playlist as another window has left it, and goes on with the chosen one', async () => {
    await service.getPlayListData();
    // The first published playlist is 1, Talk, although it is second in `stored`.
    service.selectedPlaylist$.next(service.playListFolders$.value[0]);
    const videos = [video(7)];
    // The other window adds clip 7, which the published list doesn't have yet. Saving the
    // published copy would lose it.
    stored = [playlist(2, 'Cup'), { ...playlist(1, 'Talk'), videos }];
    expect(await rename(1, 'Team talk')).toBe(true);
    expect(stored[1]).toMatchObject({ name: 'Team talk', videos });
    expect([names(), service.selectedPlaylist$.value?.name, toasts]).toEqual([
      ['Team talk', 'Cup'],
      'Team talk',
      ['Successfully!'],
    ]);

    // Now playlist 1 is gone from the back end. Nothing is sent, and the chosen one keeps its last
    // value because the new list has no successor for it.
    stored = [playlist(2, 'Cup')];
    expect(await rename(1, 'Back again')).toBe(false);
    expect([stored.length, service.selectedPlaylist$.value?.name]).toEqual([1, 'Team talk']);
    expect(toasts.at(-1)).toBe('This playlist no longer exists.');
  });

  it('adds clips to those that came from another window while the user chose a playlist', async () => {
    await service.getPlayListData();
    choose = () => {
      // While the dialog is open, clip 7 is added and Cup disappears. The result must hold 7
      // before 8 and no Cup, so neither change is undone by an older list.
      stored = [{ ...playlist(1, 'Talk'), videos: [video(7)] }];
      return 1;
    };
    await addToPlaylist(TestBed.inject(CoreService), service, [video(8)]);
    expect(stored).toEqual([{ ...playlist(1, 'Talk'), videos: [video(7), video(8)] }]);
  });

  it('shows nothing that could not be saved, and says so', async () => {
    await service.getPlayListData();
    // Set after the first read, so it is the read before the change that fails. The saving is
    // never tried, which is why there is just one message.
    isOffline = true;
    expect(await rename(1, 'Team talk')).toBe(false);
    expect([names(), toasts]).toEqual([['Talk', 'Cup'], ['A technical problem occurred, please try it later!']]);
  });

  it("keeps no other team account's lists, also when the new ones can't be read", async () => {
    await service.getPlayListData();
    service.selectedPlaylist$.next(service.playListFolders$.value[0]);
    isOffline = true;
    // The change of account empties lists and choice at once. The read that follows fails, so only
    // this emptying can explain the expected result.
    selectedAccountEquipo$.next({ id: 6 } as AccountEquipo);
    await service.getPlayListData();
    expect([names(), service.selectedPlaylist$.value]).toEqual([[], undefined]);
  });
});
