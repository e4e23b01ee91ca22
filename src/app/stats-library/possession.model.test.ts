/*
 * Steps two counters through short series of possessions: one splits possessions by whether a foul
 * happened, the other counts rebounds after saves.
 */
import { PossessionCounterWithFoulsModel } from './possession.model';
import { ReboundCounterModel } from './rebound.model';

test('a possession counts once and moves to the fouls when one happens in it', () => {
  // Each row holds the input and both counts expected after it. The last row returns to an older
  // possession, which must change nothing.
  const steps: [id: number, withFoul: boolean, without: number, withFouls: number][] = [
    [1, false, 1, 0],
    [1, true, 0, 1],
    [1, false, 0, 1],
    [2, false, 1, 1],
    [2, true, 0, 2],
    [1, true, 0, 2],
  ];
  let counter = new PossessionCounterWithFoulsModel('POSSES');
  for (const [id, withFoul, without, withFouls] of steps) {
    counter = counter.increment(id, withFoul);
    expect([counter.counter, counter.counterWithFoul]).toEqual([without, withFouls]);
  }
  // Six calls, but two different possessions.
  expect([counter.possessionId, counter.combinedCounter]).toEqual([2, 2]);
});

test.each([
  [
    'the ball stays after a save',
    [
      [4, true],
      [4, false],
    ],
    1,
  ],
  [
    'the ball changes after a save',
    [
      [4, true],
      [5, false],
    ],
    0,
  ],
  [
    'two saves in a row',
    [
      [4, true],
      [4, true],
      [4, false],
    ],
    2,
  ],
] as [string, [number, boolean][], number][])('rebounds: %s', (_case, records, rebounds) => {
  // A second save in the same possession is itself a rebound of the first, hence 2 in the last
  // case.
  const counter = records.reduce((last, [id, isSave]) => last.addPossession(id, isSave), new ReboundCounterModel('R'));
  expect(counter.counter).toBe(rebounds);
});
