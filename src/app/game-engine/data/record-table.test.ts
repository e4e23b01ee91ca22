/*
 * Checks through the store that a record is neither lost nor read twice when the database refuses
 * it, gives no answer, or the page is left too early. A refused row waits in memory and is tried
 * again with the next one or before a reading. Leaving the page puts waiting rows into
 * localStorage, where the next store finds them. Nothing deletes the database between the tests,
 * so each has game numbers of its own.
 */
import 'fake-indexeddb/auto';
import { TestBed } from '@angular/core/testing';
import { Dexie } from 'dexie';
import { forceCloseDatabase } from 'fake-indexeddb';
import type { PlayByPlayDto, PlayTimeDto } from '../../api/model/game.model';
import { Logger } from '../../core/logger';
import { LocalGameStore, type LocalPlayTimeRow } from './local-game-store.service';

it('keeps the records that the database refuses, and stores each once as soon as it can', async () => {
  vi.spyOn(Logger.prototype, 'error').mockReturnValue();
  const add = (gameId: number, orderId: number) =>
    TestBed.inject(LocalGameStore).addPlayByPlay(gameId, { orderId } as PlayByPlayDto);
  const read = async (gameId: number) =>
    (await TestBed.inject(LocalGameStore).readRecords(gameId)).playByPlay.map(({ orderId }) => orderId);

  const key = await add(9, 1);
  const full = vi.spyOn(IDBObjectStore.prototype, 'add').mockImplementation(() => {
    throw new Error('no space');
  });
  expect([typeof key, await add(9, 2), await add(8, 1)]).toEqual(['number', undefined, undefined]);
  // Row 1 of game 9 comes from the database and row 2 from memory. The row of game 8 waits in the
  // same memory, but is read with its own game only.
  expect([await read(9), await read(8)]).toEqual([[1, 2], [1]]);

  full.mockRestore();
  void add(9, 3); // what is still on its way is read, too
  expect(await read(9)).toEqual([1, 2, 3]);
  TestBed.resetTestingModule();
  // The new store has an empty memory, so this shows that the refused rows were stored, and once
  // each.
  expect([await read(9), await read(8)]).toEqual([[1, 2, 3], [1]]);
});

it.each([
  [7, 'breaks off on a full device', (transaction: IDBTransaction) => transaction.abort()],
  [6, 'clears its storage', ({ db }: IDBTransaction) => forceCloseDatabase(db as never)],
])('keeps a record of game %d that a browser neither takes nor refuses when it %s', async (gameId, _, end) => {
  vi.spyOn(Logger.prototype, 'error').mockReturnValue();
  const store = TestBed.inject(LocalGameStore);
  // This request never reports success or failure. Only the end of its transaction can tell the
  // table that the row wasn't taken.
  vi.spyOn(IDBObjectStore.prototype, 'add').mockReturnValueOnce({} as IDBRequest<IDBValidKey>);
  vi.spyOn(IDBTransaction.prototype, 'commit').mockImplementationOnce(function (this: IDBTransaction) {
    end(this);
  });
  expect(await store.addPlayTime(gameId, { orderId: 1 } as PlayTimeDto)).toBeUndefined();
  // Both mocks worked once only, so the row kept in memory can be stored now.
  expect((await store.readRecords(gameId)).playTime).toMatchObject([{ orderId: 1 }]);
});

it('reads a record once that was stored twice, because only the answer to the first time was lost', async () => {
  const store = TestBed.inject(LocalGameStore);
  await store.addPlayTime(4, { orderId: 1 } as PlayTimeDto);
  const table = (await new Dexie('velmora-games').open()).table('playTime');
  // The copy gets a key of its own but has the same content, by which reading tells doubles.
  await table.add(await table.where({ gameSrvId: 4 }).first());
  expect((await store.readRecords(4)).playTime).toMatchObject([{ orderId: 1 }]);
});

it('finds each record once that the last page had not seen stored when it was left', async () => {
  vi.spyOn(Logger.prototype, 'error').mockReturnValue();
  const store = TestBed.inject(LocalGameStore);
  await store.open();
  const adding = store.addPlayTime(3, { orderId: 1 } as PlayTimeDto);
  // The row is still on its way, so it is left in localStorage although the database takes it as
  // well.
  dispatchEvent(new Event('pagehide'));
  await adding;
  vi.spyOn(IDBObjectStore.prototype, 'add').mockImplementationOnce(() => {
    throw new Error('too late');
  });
  await store.addPlayTime(3, { orderId: 2 } as PlayTimeDto);
  dispatchEvent(new Event('pagehide'));
  // The first page stores what was left, perhaps a second time. The second page shows that this
  // doubles nothing.
  for (let page = 0; page < 2; page++) {
    TestBed.resetTestingModule();
    const { playTime } = await TestBed.inject(LocalGameStore).readRecords(3);
    expect(playTime.map(({ orderId }) => orderId)).toEqual([1, 2]);
  }
});

it('keeps what was left until the database takes it, though the next page is closed without a word', async () => {
  vi.spyOn(Logger.prototype, 'error').mockReturnValue();
  const readAnew = async (gameId: number) => {
    TestBed.resetTestingModule();
    return (await TestBed.inject(LocalGameStore).readRecords(gameId)).playTime.map(({ orderId }) => orderId);
  };
  const left = () => JSON.parse(localStorage.getItem('velmora-left-playTime') ?? '[]') as LocalPlayTimeRow[];
  const full = vi.spyOn(IDBObjectStore.prototype, 'add').mockImplementation(() => {
    throw new Error('no space');
  });
  await TestBed.inject(LocalGameStore).addPlayTime(2, { orderId: 1 } as PlayTimeDto);
  for (const leaving of ['visibilitychange', 'pagehide']) {
    dispatchEvent(new Event(leaving));
    // Stores of earlier tests still listen and may leave rows of other games. The second event
    // must not leave the same row twice.
    expect(left().filter(({ gameSrvId }) => gameSrvId === 2)).toHaveLength(1);
  }
  expect(await readAnew(2)).toEqual([1]);
  // No event came between these two pages. The row is still there because reading forgets only
  // what the database has taken.
  expect(await readAnew(2)).toEqual([1]);
  full.mockRestore();
  // Asking for game 1 also stores the row left by game 2, since left rows of all games are tried
  // before each reading.
  expect(await readAnew(1)).toEqual([]);
  expect(left()).toEqual([]);
  expect(await readAnew(2)).toEqual([1]);
});

it('keeps the former records, and leaves no transaction open, when the page is left while they are replaced', async () => {
  const store = TestBed.inject(LocalGameStore);
  await store.addPlayTime(5, { orderId: 1 } as PlayTimeDto);
  const { add } = IDBObjectStore.prototype;
  // The page is left after the former row was deleted and while the new one is being added.
  // Aborting the transaction must undo both.
  vi.spyOn(IDBObjectStore.prototype, 'add').mockImplementationOnce(function (this: IDBObjectStore, ...row) {
    const request = add.apply(this, row);
    dispatchEvent(new Event('pagehide'));
    return request;
  });
  await expect(store.replacePlayTime(5, [{ orderId: 2 }] as PlayTimeDto[])).rejects.toThrow();
  expect((await store.readRecords(5)).playTime).toMatchObject([{ orderId: 1 }]);
});
