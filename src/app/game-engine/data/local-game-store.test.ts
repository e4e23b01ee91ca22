/*
 * Checks, on an IndexedDB that lives in memory, that a game stays offered for upload when the
 * browser's storage is cleared, full or shared with another window. Resetting the test module
 * makes the next inject build a new store, as a reload or a second window would, while the
 * database stays. Where a test resets therefore decides what may still come from memory. All tests
 * use game 9, so the database is deleted before each.
 */
import 'fake-indexeddb/auto';
import { TestBed } from '@angular/core/testing';
import { Dexie } from 'dexie';
import type { PlayByPlayDto } from '../../api/model/game.model';
import { Logger } from '../../core/logger';
import { type LocalGameRow, LocalGameStore } from './local-game-store.service';

beforeEach(() => Dexie.delete('velmora-games'));

it.each([
  [
    'goes on',
    (store: LocalGameStore) =>
      Promise.all([1, 2, 3].map((orderId) => store.addPlayByPlay(9, { orderId } as PlayByPlayDto))),
    0,
  ],
  ['ends', (store: LocalGameStore) => store.updateGame(9, { goalsHome: 6 }), 6],
])(
  'a game that %s in a browser that has cleared its storage is still offered for upload',
  async (_, step, goalsHome) => {
    vi.spyOn(console, 'warn').mockReturnValue(); // the database tells that it is deleted
    const store = TestBed.inject(LocalGameStore);
    await store.saveGame({ srvId: 9, isUploadPending: 1, goalsHome: 0 } as LocalGameRow);
    // The row saved above goes too. The step brings only a record or a goal, yet the whole row is
    // expected again.
    await Dexie.delete('velmora-games');
    await step(store);
    TestBed.resetTestingModule(); // the app is opened anew
    const pending = () => TestBed.inject(LocalGameStore).findPendingGames();
    // Asked repeatedly, as the row may be written after the step has resolved. Three records at
    // once must still bring back one row.
    await vi.waitFor(async () => expect(await pending()).toEqual([{ srvId: 9, isUploadPending: 1, goalsHome }]));
  },
);

it('a game that another window has uploaded is offered again once it goes on', async () => {
  const store = TestBed.inject(LocalGameStore);
  await store.saveGame({ srvId: 9, isUploadPending: 1 } as LocalGameRow);
  TestBed.resetTestingModule();
  const otherWindow = TestBed.inject(LocalGameStore);
  await otherWindow.updateGame(9, { isUploadPending: 0 });
  // The other window has just set the flag to 0, so only this record can make the game pending
  // again.
  await store.addPlayByPlay(9, { orderId: 1 } as PlayByPlayDto);
  await vi.waitFor(async () => expect(await otherWindow.findPendingGames()).toHaveLength(1));
});

/** Returns what makes space again. */
function fillDevice(): () => void {
  vi.spyOn(Logger.prototype, 'error').mockReturnValue();
  // Only writing fails. Reading goes on, so the tests can look at what the database still holds.
  const refusals = (['add', 'put'] as const).map((way) =>
    vi.spyOn(IDBObjectStore.prototype, way).mockImplementation(() => {
      throw new Error('no space');
    }),
  );
  return () => refusals.forEach((refusal) => refusal.mockRestore());
}

it('a game begins on a device without space too; its row follows with the first record that finds some', async () => {
  const store = TestBed.inject(LocalGameStore);
  const makeSpace = fillDevice();
  await store.saveGame({ srvId: 9, isUploadPending: 1 } as LocalGameRow);
  makeSpace();
  await store.addPlayByPlay(9, { orderId: 1 } as PlayByPlayDto);
  await vi.waitFor(async () => expect(await store.findPendingGames()).toHaveLength(1));
});

it.each([
  ['begins', []],
  ['goes on', [{ srvId: 9, isUploadPending: 1, goalsHome: 0 }]],
])('a live game that %s on a full device is offered by the next page, with space or without', async (_, rows) => {
  const row = { srvId: 9, isUploadPending: 1, gameMode: 'LIVE_MODE', goalsHome: 6 } as LocalGameRow;
  // Each step gets a store of its own, so nothing passes from one to the next in memory.
  const openApp = () => {
    TestBed.resetTestingModule();
    return TestBed.inject(LocalGameStore);
  };
  for (const stored of rows) await openApp().saveGame(stored as LocalGameRow);
  const makeSpace = fillDevice();
  await openApp().saveGame(row);
  await openApp().updateGame(9, { goalsVisitor: 5 });
  // The database has refused both writes, so 6 and 5 must have been kept outside it. A stored row
  // with 0 goals must not win over them.
  expect(await openApp().findPendingGames()).toEqual([{ ...row, goalsVisitor: 5 }]);
  makeSpace();
  expect(await openApp().findPendingGames()).toEqual([{ ...row, goalsVisitor: 5 }]);
  await openApp().updateGame(9, { isUploadPending: 0 });
  expect(await openApp().findPendingGames()).toEqual([]);
  expect(await openApp().findGame(9)).toMatchObject({ goalsHome: 6, goalsVisitor: 5 });
});

it('a game that has reached the back end from a full device is not offered any more', async () => {
  const row = { srvId: 9, isUploadPending: 1, gameMode: 'POST_LIVE_VIDEO_MODE' } as LocalGameRow;
  await TestBed.inject(LocalGameStore).saveGame(row);
  TestBed.resetTestingModule();
  const makeSpace = fillDevice();
  // The database refuses this, so its row still says 1 when there is space again. The next store
  // must not believe it.
  await TestBed.inject(LocalGameStore).updateGame(9, { isUploadPending: 0 });
  makeSpace();
  expect(await TestBed.inject(LocalGameStore).findPendingGames()).toEqual([]);
});

it('a tracked game leaves no transaction open, since a page that Safari keeps for "Back" never ends it', async () => {
  const [begun, ended] = [vi.spyOn(IDBDatabase.prototype, 'transaction'), vi.spyOn(IDBTransaction.prototype, 'commit')];
  const store = TestBed.inject(LocalGameStore);
  await store.open();
  // Opening may begin transactions of its own, which don't count as begun here.
  begun.mockClear();
  await store.saveGame({ srvId: 9, isUploadPending: 1 } as LocalGameRow);
  await store.addPlayByPlay(9, { orderId: 1 } as PlayByPlayDto);
  await store.updateGame(9, { goalsHome: 1 });
  expect((await store.readRecords(9)).playByPlay).toHaveLength(1);
  expect(await store.findPendingGames()).toMatchObject([{ goalsHome: 1 }]);
  // A transaction left to end by itself would be begun without a commit, and the numbers would
  // differ.
  expect(ended.mock.calls.length).toBe(begun.mock.calls.length);
});
