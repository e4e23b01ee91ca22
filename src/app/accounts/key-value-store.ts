import { createStore, delMany, get, setMany, type UseStore } from 'idb-keyval';
import { commitAtOnce } from '../core/commit-at-once';

interface Entries {
  get(key: string): Promise<unknown>;
  /** All entries or none, like the removal. */
  set(entries: [string, unknown][]): Promise<void>;
  remove(keys: string[]): Promise<void>;
}

/**
 * The device's key-value store. It takes calls at once and serves them as soon as its database is open. What the device
 * has no room for serves until the app is closed.
 */
export class KeyValueStore {
  private readonly entries: Promise<Entries>;
  /** Newer than what the database holds. */
  private readonly unstored = new Map<string, unknown>();

  constructor(private readonly onFailure: (message: string, error: unknown) => void) {
    this.entries = openDatabase().catch((error: unknown) => {
      onFailure('Error opening the storage', error);
      return openMemory();
    });
  }

  /** The value under a key, null when there is none. */
  async get<T>(key: string): Promise<T | null> {
    const { get } = await this.entries;
    const value = this.unstored.has(key) ? structuredClone(this.unstored.get(key)) : await get(key);
    return (value as T | undefined) ?? null;
  }

  set(key: string, value: unknown): Promise<void> {
    return this.setMany([[key, value]]);
  }

  async setMany(entries: [string, unknown][]): Promise<void> {
    const { set } = await this.entries;
    const sent = structuredClone(entries);
    for (const [key, value] of sent) this.unstored.set(key, value);
    try {
      await set(sent);
      for (const [key, value] of sent) if (this.unstored.get(key) === value) this.unstored.delete(key);
    } catch (error) {
      this.onFailure('The device has no room for new values', error);
    }
  }

  remove(key: string): Promise<void> {
    return this.removeMany([key]);
  }

  /** Removes all keys or none. */
  async removeMany(keys: string[]): Promise<void> {
    const { remove } = await this.entries;
    for (const key of keys) this.unstored.delete(key);
    await remove(keys);
  }
}

async function openDatabase(): Promise<Entries> {
  const store = createStore('velmora', 'key-value');
  const database: UseStore = (mode, addRequests) =>
    store(mode, (entries) => commitAtOnce(entries.transaction, addRequests(entries)));
  await database('readonly', () => undefined);
  const read = (key: string) => get<unknown>(key, database);
  return {
    // A browser that has lost the database needs a moment to tell so. Then it opens it again.
    get: (key) => read(key).catch(() => new Promise((resolve) => setTimeout(resolve, 100)).then(() => read(key))),
    set: (entries) => setMany(entries, database),
    remove: (keys) => delMany(keys, database),
  };
}

/** Browsers deny a database to a frame on somebody else's page. Until it is closed, the app does without. */
function openMemory(): Entries {
  const values = new Map<string, unknown>();
  return {
    get: async (key) => structuredClone(values.get(key)),
    set: async (entries) => entries.forEach(([key, value]) => values.set(key, structuredClone(value))),
    remove: async (keys) => keys.forEach((key) => values.delete(key)),
  };
}
