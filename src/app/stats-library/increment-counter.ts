import type { CounterModel } from './counter.model';

/** Counts one under the key and tells whether it did: without the map or the key nothing is counted. */
export function incrementCounter<Key>(map: Map<Key, CounterModel> | undefined, key: NoInfer<Key>): boolean {
  const counter = map?.get(key);
  if (!counter) return false;
  map?.set(key, counter.increment());
  return true;
}
