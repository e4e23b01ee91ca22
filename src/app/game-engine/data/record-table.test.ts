import 'fake-indexeddb/auto';
import { TestBed } from '@angular/core/testing';
import type { PlayByPlayDto, PlayTimeDto } from '../../api/model/game.model';
import { Logger } from '../../core/logger';
import { LocalGameStore } from './local-game-store.service';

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
  expect([await read(9), await read(8)]).toEqual([[1, 2], [1]]);

  full.mockRestore();
  await add(9, 3);
  expect(await read(9)).toEqual([1, 2, 3]);
  TestBed.resetTestingModule();
  expect([await read(9), await read(8)]).toEqual([[1, 2, 3], [1]]);
});

it('keeps a record that a full device neither takes nor refuses', async () => {
  vi.spyOn(Logger.prototype, 'error').mockReturnValue();
  const store = TestBed.inject(LocalGameStore);
  vi.spyOn(IDBObjectStore.prototype, 'add').mockReturnValueOnce({} as IDBRequest<IDBValidKey>);
  vi.spyOn(IDBTransaction.prototype, 'commit').mockImplementationOnce(function (this: IDBTransaction) {
    this.abort();
  });
  expect(await store.addPlayTime(7, { orderId: 1 } as PlayTimeDto)).toBeUndefined();
  expect((await store.readRecords(7)).playTime).toMatchObject([{ orderId: 1 }]);
});
