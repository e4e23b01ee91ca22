import type { CounterModel } from './counter.model';

/** Counts one under the key; a key the map doesn't hold counts nothing. */
export function incrementCounter<Key>(map: Map<Key, CounterModel>, key: Key): void {
  const counter = map.get(key);
  if (counter) map.set(key, counter.increment());
}
