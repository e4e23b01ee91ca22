import { createStore, delMany, get, setMany } from 'idb-keyval';

interface Entries {
  get(key: string): Promise<unknown>;
  /** All entries or none, like the removal. */
  set(entries: [string, unknown][]): Promise<void>;
  remove(keys: string[]): Promise<void>;
}

/** The device's key-value store. It takes calls at once and serves them as soon as its database is open. */
export class KeyValueStore {
  private readonly entries: Promise<Entries>;

  constructor(onFailure: (error: unknown) => void) {
    this.entries = openDatabase().catch((error: unknown) => {
      onFailure(error);
      return openMemory();
    });
  }

  /** The value under a key, null when there is none. */
  async get<T>(key: string): Promise<T | null> {
    return ((await (await this.entries).get(key)) as T | undefined) ?? null;
  }

  set(key: string, value: unknown): Promise<void> {
    return this.setMany([[key, value]]);
  }

  /** Writes all entries or none. */
  async setMany(entries: [string, unknown][]): Promise<void> {
    await (await this.entries).set(entries);
  }

  remove(key: string): Promise<void> {
    return this.removeMany([key]);
  }

  /** Removes all keys or none. */
  async removeMany(keys: string[]): Promise<void> {
    await (await this.entries).remove(keys);
  }
}

async function openDatabase(): Promise<Entries> {
  const database = createStore('velmora', 'key-value');
  await database('readonly', () => undefined);
  return {
    get: (key) => get(key, database),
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
