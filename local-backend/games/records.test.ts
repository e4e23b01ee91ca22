/*
 * Checks how sent records meet stored ones, without a database. Live records are added under free
 * order numbers, while a replaced video list has to give returning records their old ids, which
 * playlists rely on. The small builders fill in just the fields that the matching reads.
 */
import type { PlayByPlayDto } from '../../src/app/api/model/game.model';
import { recordsToAdd, replaceRecords, type StoredRecord } from './records';

test('live records are stored once by order number', () => {
  // `sent` is the position in the list and shows which twin survived: the two 3s stand at 1 and 2,
  // and the one at 1 stays.
  const numbers = (...orderIds: number[]) => orderIds.map((orderId, sent) => ({ orderId, sent }));
  expect(recordsToAdd(numbers(1, 2), numbers(2, 3, 3, 1, 4))).toEqual([
    { orderId: 3, sent: 1 },
    { orderId: 4, sent: 4 },
  ]);
});

/** Video second, event, then what else matters. */
const goal = (videoTimestamp: number | undefined, more: Partial<StoredRecord> = {}) =>
  ({ videoTimestamp, event: 'GOAL', teamMarker: 'HOME', orderId: 1, ...more }) as StoredRecord;

// The last column holds the resulting ids in order; undefined marks a record to be inserted as
// new.
test.each<[string, StoredRecord[], PlayByPlayDto[], (number | undefined)[]]>([
  ['renumbered after a deletion', [goal(5, { id: 1 }), goal(9, { id: 2 })], [goal(9, { orderId: 1 })], [2]],
  ['moved in the video', [goal(5, { id: 1 })], [goal(7, { id: 1 })], [1]],
  ['another event at the same second', [goal(5, { id: 1 })], [goal(5, { event: 'SAVE' })], [undefined]],
  [
    'twins',
    [goal(5, { id: 1 }), goal(5, { id: 2 })],
    [1, 2, 3].map((orderId) => goal(5, { orderId })),
    [1, 2, undefined],
  ],
  ['an id goes before the moment', [goal(5, { id: 1 })], [goal(5), goal(8, { id: 1, orderId: 2 })], [undefined, 1]],
  ['an id of another game', [goal(5, { id: 1 })], [goal(8, { id: 99 })], [undefined]],
  ['no video second', [goal(undefined, { id: 1 })], [goal(undefined)], [undefined]],
  ['one number twice', [goal(5, { id: 1 })], [goal(8), goal(5)], [undefined]],
])('a replaced video record keeps its id: %s', (_case, stored, sent, ids) => {
  expect(replaceRecords(stored, sent).map(({ id }) => id)).toEqual(ids);
});

test('a clip stays with its record until that moves', () => {
  const stored = [goal(5, { id: 1, videoUrl: '/files/a', isCutByHand: true })];
  expect(replaceRecords(stored, [goal(5)])).toMatchObject([{ videoUrl: '/files/a', isCutByHand: true }]);
  // Found by its id, but second 5 has become 6, so the old clip no longer fits.
  expect(replaceRecords(stored, [goal(6, { id: 1 })])[0].videoUrl).toBeUndefined();
});
