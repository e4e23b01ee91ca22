import { IDBDatabase, IDBFactory, IDBTransaction } from 'fake-indexeddb';
import { KeyValueStore } from './key-value-store';

it('starts empty and keeps its values in memory where the browser denies a database', async () => {
  const deny = () => {
    throw new DOMException('denied in this context', 'SecurityError');
  };
  vi.stubGlobal('indexedDB', { open: deny });
  const onFailure = vi.fn();
  const store = new KeyValueStore(onFailure);
  expect(await store.get('token')).toBeNull();
  expect(onFailure).toHaveBeenCalledOnce();
  await store.setMany([
    ['token', { sub: 1 }],
    ['user', 2],
  ]);
  await store.remove('user');
  expect([await store.get('token'), await store.get('user')]).toEqual([{ sub: 1 }, null]);
});

it('leaves no transaction open that would lock the database while a page that was left is frozen', async () => {
  vi.stubGlobal('indexedDB', new IDBFactory());
  const begun = vi.spyOn(IDBDatabase.prototype, 'transaction');
  const ended = vi.spyOn(IDBTransaction.prototype, 'commit');
  const store = new KeyValueStore(vi.fn());
  await store.set('token', 1);
  expect(await store.get('token')).toBe(1);
  await store.remove('token');
  expect(await store.get('token')).toBeNull();
  expect(begun).toHaveBeenCalledTimes(5);
  expect(ended).toHaveBeenCalledTimes(5);
});

it('reads again when the browser has just lost the database', async () => {
  vi.stubGlobal('indexedDB', new IDBFactory());
  const store = new KeyValueStore(vi.fn());
  await store.set('token', 1);
  vi.spyOn(IDBDatabase.prototype, 'transaction').mockImplementationOnce(() => {
    throw new DOMException('The database connection is closing', 'InvalidStateError');
  });
  expect(await store.get('token')).toBe(1);
});
