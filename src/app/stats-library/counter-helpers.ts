/*
 * Fills maps with one fresh counter per key and sums such maps over groups of keys. The sums work
 * on text: a counter belongs to a group when its `counterType` contains the group's words, so keys
 * have to be built from the same words that are asked for here.
 */
import { CounterModel, PossessionCounterWithFouls } from './counter.model';
import { PossessionCounterModel, PossessionCounterWithFoulsModel } from './possession.model';

function populate<Key extends string, T>(
  types: readonly Key[],
  map: Map<Key, T>,
  create: (type: Key) => T,
): Map<Key, T> {
  // Writes into the map it was given. A key that is already there gets a new counter, so its old
  // count is gone, but it keeps its place in the order.
  for (const type of types) map.set(type, create(type));
  return map;
}

export function populateCounterByTypes<Key extends string>(
  types: readonly Key[],
  map = new Map<Key, CounterModel>(),
): Map<Key, CounterModel> {
  return populate(types, map, (type) => new CounterModel(type));
}

export function populatePossessionsCounterWithFoulsByTypes<Key extends string>(
  types: readonly Key[],
  map = new Map<Key, PossessionCounterWithFoulsModel>(),
): Map<Key, PossessionCounterWithFoulsModel> {
  return populate(types, map, (type) => new PossessionCounterWithFoulsModel(type));
}

export function populatePossCounterByTypes<Key extends string>(
  types: readonly Key[],
  map = new Map<Key, PossessionCounterModel>(),
): Map<Key, PossessionCounterModel> {
  return populate(types, map, (type) => new PossessionCounterModel(type));
}

function sumOfKeysWith(words: readonly string[], map: ReadonlyMap<string, CounterModel>): number {
  let sum = 0;
  for (const { counterType, counter } of map.values()) {
    // Words match anywhere and in any order, so "GOAL" would take "GOAL_ASSIST" too.
    if (words.every((word) => counterType.includes(word))) sum += counter;
  }
  return sum;
}

export function aggregateOverallCounter(word: string, map: ReadonlyMap<string, CounterModel>): number {
  return sumOfKeysWith([word], map);
}

export function aggregateCounterByTypeAndOffenseSystem(
  type: string,
  offenseSystem: string,
  map: ReadonlyMap<string, CounterModel>,
): number {
  return sumOfKeysWith([type, offenseSystem], map);
}

export function aggregateLostBallsByPhase(phase: string, map: ReadonlyMap<string, CounterModel>): number {
  // One joined word instead of two, so the phase must directly follow the prefix, as in
  // "XLOST_BALL-FAST_BREAK-EQUALITY".
  return sumOfKeysWith([`XLOST_BALL-${phase}`], map);
}

export function aggregateOverallPossessionCounterByTypeAndOffenseSystem(
  word: string,
  map: ReadonlyMap<string, PossessionCounterWithFoulsModel>,
): PossessionCounterWithFouls {
  const sum = new PossessionCounterWithFouls();
  for (const { counterType, counter, counterWithFoul } of map.values()) {
    // Totals under keys such as "ALL_POSSX" lack "POSSES" and stay out; otherwise their
    // possessions would be added a second time.
    if (!counterType.includes('POSSES') || !counterType.includes(word)) continue;
    sum.addCounter(counter);
    sum.addCounterWith(counterWithFoul);
  }
  return sum;
}

export function aggregateOverallPossessionCounter(map: ReadonlyMap<string, PossessionCounterWithFoulsModel>): {
  posWithout: number;
  posWithFouls: number;
} {
  // The spread copies just the two sums into a plain object, without the add methods.
  return { ...aggregateOverallPossessionCounterByTypeAndOffenseSystem('', map) };
}
