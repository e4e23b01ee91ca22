import { createStore, del, delMany, get, set, setMany } from 'idb-keyval';

/** The device's key-value store. It takes calls at once and serves them as soon as its database is open. */
export class KeyValueStore {
  private readonly database = createStore('velmora', 'key-value');

  /** The value under a key, null when there is none. */
  async get<T>(key: string): Promise<T | null> {
    return (await get<T>(key, this.database)) ?? null;
  }

  set(key: string, value: unknown): Promise<void> {
    return set(key, value, this.database);
  }

  /** Writes all entries or none. */
  setMany(entries: [string, unknown][]): Promise<void> {
    return setMany(entries, this.database);
  }

  remove(key: string): Promise<void> {
    return del(key, this.database);
  }

  /** Removes all keys or none. */
  removeMany(keys: string[]): Promise<void> {
    return delMany(keys, this.database);
  }
}
