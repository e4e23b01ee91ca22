/*
 * Pins down when a stream builds its value and when listeners hear of it: lazily without
 * listeners, at once when live, and in one delivery after a replay's loop. The replay case sets
 * the second constructor argument to a function that returns true.
 */
import { take } from 'rxjs';
import { StatsStream } from './stats-stream';

test('a value is built when somebody reads, once', () => {
  const stream = new StatsStream(0);
  const build = vi.fn(() => 7);
  // Replaced before anybody reads, so this function never runs.
  stream.publish(() => 6);
  stream.publish(build);
  expect(build).not.toHaveBeenCalled();
  expect([stream.value, stream.value]).toEqual([7, 7]);
  expect(build).toHaveBeenCalledOnce();
});

test('live, a listener gets the current value and every publication', () => {
  const stream = new StatsStream(0);
  const heard: number[] = [];
  const first = vi.fn();
  const listener = stream.subscribe((value) => heard.push(value));
  // Takes the value sent on subscribing and is then finished, so the later publications must not
  // reach it.
  stream.pipe(take(1)).subscribe(first);
  stream.publish(() => 1);
  stream.next(2);
  listener.unsubscribe();
  stream.publish(() => 3);
  expect(heard).toEqual([0, 1, 2]);
  expect(first).toHaveBeenCalledExactlyOnceWith(0);
});

test('in a replay, a listener gets the last value once, and a reader the right one at any time', async () => {
  const stream = new StatsStream(0, () => true);
  const heard: number[] = [];
  stream.subscribe((value) => heard.push(value));
  // Reading within the loop builds each value but delivers nothing; the listener still has just
  // the 0 from subscribing.
  for (const goals of [1, 2, 3]) {
    stream.publish(() => goals);
    expect(stream.value).toBe(goals);
  }
  expect(heard).toEqual([0]);
  await Promise.resolve();
  expect(heard).toEqual([0, 3]);

  // Both publications fall before the next microtask, so they share one delivery and the 0 is
  // never heard.
  stream.next(0);
  stream.publish(() => 5);
  await Promise.resolve();
  expect(heard).toEqual([0, 3, 5]);
});
