/*
 * Pins down which pair of situations two courts give. Complete games are written as strings of
 * player letters that court turns into fixture players, lite games as whole rosters with slots and
 * suspensions.
 */
import { createPlayer } from '../../game-engine/engines/team.fixture';
import type { GamePlayerModel } from '../../stats-library';
import { offenseSystems } from './offense-systems';

const court = (players: string) => [...players].map((letter) => createPlayer(letter));

test.each([
  ['GABCDEF', 'GABCDEF', 'EQUALITY', 'EQUALITY'],
  ['GABCDEF', 'GABCDE', 'SUPERIORITY-6vs5', 'INFERIORITY-5vs6'],
  ['GABCDE', 'GABCDEF', 'INFERIORITY-5vs6', 'SUPERIORITY-6vs5'],
  ['ABCDEFI', 'GABCDEF', 'SUPERIORITY-7vs6', 'INFERIORITY-6vs7'],
  ['GABCDEF', 'ABCDEFI', 'INFERIORITY-6vs7', 'SUPERIORITY-7vs6'],
  ['ABCDEF', 'GABCDEF', 'EQUALITY-5+1vs6', 'EQUALITY-6vs5+1'],
  ['GABCDEF', 'ABCDEF', 'EQUALITY-6vs5+1', 'EQUALITY-5+1vs6'],
  ['ABCDE', 'GABCDE', 'EQUALITY', 'EQUALITY'],
  ['GABCDEF', 'GABCD', 'SUPERIORITY-OTHER', 'INFERIORITY-OTHER'],
  ['GABCDE', 'ABCDEF', 'INFERIORITY-OTHER', 'SUPERIORITY-OTHER'],
])('%s against %s: %s, %s', (home, visitor, ...systems) => {
  expect(offenseSystems(court(home), court(visitor), 'COMPLETE_MODE')).toEqual(systems);
});

test('in a lite game the place in goal and the marks of the suspended count', () => {
  // The first letter takes slot 1, the place in goal. Because of index - 2, the first suspension
  // falls on the player in slot 3, so it never touches the goal.
  const roster = (first: string, ...suspensions: NonNullable<GamePlayerModel['suspensionType']>[]) =>
    court(`${first}HABCDEFIJL`).map((player, index) => ({
      ...player,
      slotId: index + 1,
      suspensionType: suspensions[index - 2],
    }));
  const systems = (home: GamePlayerModel[], visitor: GamePlayerModel[]) => offenseSystems(home, visitor, 'LITE_MODE');
  expect(systems(roster('G'), roster('G', 'GAME_SUSPENSION'))[0]).toBe('SUPERIORITY-6vs5');
  expect(systems(roster('M'), roster('G'))[0]).toBe('SUPERIORITY-7vs6');
  // No goalkeeper leaves 7 court players, less 1 suspended makes 6-0 against 6-1.
  expect(systems(roster('M', 'REGULAR_SUSPENSION'), roster('G'))[0]).toBe('EQUALITY-5+1vs6');
  // A confirmed suspension takes nobody off, so both teams stay at 6-1.
  expect(systems(roster('G', 'GAME_SUSPENSION_CONFIRMED'), roster('G'))[0]).toBe('EQUALITY');
});
