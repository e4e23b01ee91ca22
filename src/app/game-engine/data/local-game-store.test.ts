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
    await Dexie.delete('velmora-games');
    await step(store);
    TestBed.resetTestingModule(); // the app is opened anew
    const pending = () => TestBed.inject(LocalGameStore).findPendingGames();
    await vi.waitFor(async () => expect(await pending()).toEqual([{ srvId: 9, isUploadPending: 1, goalsHome }]));
  },
);

it('a game begins on a device without space too; its row follows with the first record that finds some', async () => {
  vi.spyOn(Logger.prototype, 'error').mockReturnValue();
  const store = TestBed.inject(LocalGameStore);
  const full = vi.spyOn(IDBObjectStore.prototype, 'add').mockImplementation(() => {
    throw new Error('no space');
  });
  await store.saveGame({ srvId: 9, isUploadPending: 1 } as LocalGameRow);
  full.mockRestore();
  await store.addPlayByPlay(9, { orderId: 1 } as PlayByPlayDto);
  await vi.waitFor(async () => expect(await store.findPendingGames()).toHaveLength(1));
});

it('a tracked game leaves no transaction open, since a page that Safari keeps for "Back" never ends it', async () => {
  const [begun, ended] = [vi.spyOn(IDBDatabase.prototype, 'transaction'), vi.spyOn(IDBTransaction.prototype, 'commit')];
  const store = TestBed.inject(LocalGameStore);
  await store.open();
  begun.mockClear();
  await store.saveGame({ srvId: 9, isUploadPending: 1 } as LocalGameRow);
  await store.addPlayByPlay(9, { orderId: 1 } as PlayByPlayDto);
  await store.updateGame(9, { goalsHome: 1 });
  expect((await store.readRecords(9)).playByPlay).toHaveLength(1);
  expect(await store.findPendingGames()).toMatchObject([{ goalsHome: 1 }]);
  expect(ended.mock.calls.length).toBe(begun.mock.calls.length);
});
