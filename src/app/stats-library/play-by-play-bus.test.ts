/*
 * Runs records of the demo game through the bus and logs the handler calls, to pin down their
 * order, the moment a record joins the list and what a failure leaves behind.
 */
import { playDemoGame } from './demo-game';
import { PlayByPlayProducerCore } from './play-by-play-bus';

const { playByPlay } = playDemoGame();
const goals = playByPlay.filter(({ event }) => event === 'GOAL');

test('handlers run in order and before the record joins the list', () => {
  const bus = new PlayByPlayProducerCore();
  const calls: string[] = [];
  bus.on(['GOAL'], () => {
    calls.push(`A${bus.pbpRecords.length}`);
    // Registers during the first dispatch, so `late` is first heard with the second goal.
    if (calls.length === 1) bus.on(['GOAL'], () => calls.push('late'));
  });
  bus.on(['GOAL', 'SAVE'], () => calls.push('B'));

  bus.addPbpRecord(goals[0]);
  const before = bus.pbpRecords;
  bus.addPbpRecord(goals[1]);
  expect(calls).toEqual(['A0', 'B', 'A1', 'B', 'late']);
  expect([before.length, bus.pbpRecords.at(-1)]).toEqual([1, goals[1]]);

  bus.init();
  bus.addPbpRecord(playByPlay[0]);
  bus.addPbpRecord(goals[0]);
  expect(bus.pbpRecords).toEqual([playByPlay[0], goals[0]]);
  // The registrations outlived `init`, and A1 shows that the new list already held one record.
  expect(calls.slice(5)).toEqual(['A1', 'B', 'late']);
});

test('a failing handler reaches the caller and the record is not kept', () => {
  const bus = new PlayByPlayProducerCore();
  bus.on(['GOAL'], () => {
    throw new Error('broken');
  });
  expect(() => bus.addPbpRecord(goals[0])).toThrow('broken');
  expect(bus.pbpRecords).toEqual([]);
});
