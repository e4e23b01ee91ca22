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
