/*
 * Plays the lite rules through a real engine on small rosters of letters and checks slots,
 * tappable spares and suspension markers. Each test loads its own game, calls the home operations
 * as the screens would, and reads the same player entries afterwards, since the rules change them
 * in place. The table cases compare a drawing of the court such as "G1 H2 A3", sorted by slot
 * because the rules reorder the list.
 */
import { createGame, draw } from './team.fixture';
import { LiteGameEngine } from './lite-game-engine';
import type { TeamOperations } from './team-operations';

function startGame(roster: string) {
  const engine = new LiteGameEngine();
  engine.initGame(createGame(roster));
  const team = engine.gameModel.home;
  const player = (letter: string) => team.players.find(({ name }) => name === letter)!;
  return { team, player, home: engine.operations.HOME };
}

type Player = ReturnType<typeof startGame>['player'];

/**
 * Sorts a copy, because sort works in place and would reorder the team's own court list.
 */
const bySlot = (players: ReturnType<typeof startGame>['team']['currentField']) =>
  draw([...players].sort((a, b) => a.slotId! - b.slotId!));

/**
 * The goalkeepers stand in the middle of this roster on purpose: the line-up must still give them
 * slots 1 and 2, and A the third.
 */
const twoGoalkeepers = 'A G B C D H E F';
const threeGoalkeepers = 'G H K A B C D E F';

test.each<[name: string, roster: string, steps: (home: TeamOperations, player: Player) => void, expected: string]>([
  ['line-up', twoGoalkeepers, () => undefined, 'G1 H2 A3 B4 C5 D6 E7 F8'],
  [
    'the goalkeeper leaves the goal and comes back',
    twoGoalkeepers,
    (home, p) => {
      // G and C trade slots 1 and 5, so a field player now stands in the goal.
      home.swapFieldPlayer(p('G'), p('C'));
      expect(home.emptyGoal()).toBe(true);
      home.swapGoalAdditionalPlayerWithGoalkeeperOnBench();
      expect(home.emptyGoal()).toBe(false);
    },
    'G1 H2 A3 B4 C5 D6 E7 F8',
  ],
  [
    'with three goalkeepers the one who left comes back, not a spare',
    threeGoalkeepers,
    (home, p) => {
      // G now holds slot 6, beyond the three goalkeeper slots, which tells him from the spares H
      // and K in 2 and 3.
      home.swapFieldPlayer(p('G'), p('C'));
      home.swapGoalAdditionalPlayerWithGoalkeeperOnBench();
    },
    'G1 H2 K3 A4 B5 C6 D7 E8 F9',
  ],
  [
    'a suspended goalkeeper',
    twoGoalkeepers,
    (home, p) => expect(home.putPos1PlayerOnBench(p('G'), '2_MIN')).toBe(p('H')),
    'H1 G2 A3 B4 C5 D6 E7 F8',
  ],
  [
    'the third goalkeeper comes in when the second is suspended too, each in a slot of his own',
    threeGoalkeepers,
    (home, p) => {
      // H takes slot 1 and G slot 2. When H is suspended as well, G is passed over because of his
      // marker, so K comes from slot 3 and H goes there.
      home.putPos1PlayerOnBench(p('G'), '2_MIN');
      home.toggleField(false);
      home.putPos1PlayerOnBench(p('H'), '2_MIN');
    },
    'K1 G2 H3 A4 B5 C6 D7 E8 F9',
  ],
  [
    'undo exchanges the goalkeepers back',
    threeGoalkeepers,
    (home, p) => {
      // K moves into the goal and G to slot 3. H is then the first unsuspended goalkeeper in the
      // list, so he replaces K, and the undo has to trade exactly those two back.
      home.swapGoalkeeper(p('G'), p('K'));
      const cameOn = home.putPos1PlayerOnBench(p('K'), '2_MIN')!;
      home.undoPos1PlayerSuspensionLite(p('K'), cameOn, '2_MIN');
    },
    'K1 H2 G3 A4 B5 C6 D7 E8 F9',
  ],
  [
    'the extra player is suspended in the empty goal',
    twoGoalkeepers,
    (home, p) => {
      // C is no goalkeeper, so the one who comes on is G, found outside the goalkeeper slots, and
      // C gets his old slot 5 back.
      home.swapFieldPlayer(p('G'), p('C'));
      expect(home.putPos1PlayerOnBench(p('C'), '2_MIN')).toBe(p('G'));
    },
    'G1 H2 A3 B4 C5 D6 E7 F8',
  ],
  [
    'and that is undone',
    twoGoalkeepers,
    (home, p) => {
      home.swapFieldPlayer(p('G'), p('C'));
      home.putPos1PlayerOnBench(p('C'), '2_MIN');
      home.undoPos1PlayerSuspensionLite(p('C'), p('G'), '2_MIN');
    },
    'C1 H2 A3 B4 G5 D6 E7 F8',
  ],
  ['a free slot', twoGoalkeepers, (home, p) => home.swapPlayerForFreeSlotId(p('E'), 10), 'G1 H2 A3 B4 C5 D6 F8 E10'],
])('%s', (_name, roster, steps, expected) => {
  const { home, player, team } = startGame(roster);
  steps(home, player);
  expect(bySlot(team.currentField)).toBe(expected);
});

test('spare goalkeepers can be tapped only with an empty goal or a selected goalkeeper', () => {
  const { home, player } = startGame(twoGoalkeepers);
  // A function, so that the flag is read afresh after each operation.
  const isTappable = () => !player('H').disabled;
  expect(isTappable()).toBe(false);
  home.toggleSecondGoalkeeper();
  expect(isTappable()).toBe(true);
  home.toggleField(false);
  expect(isTappable()).toBe(false);
  home.swapFieldPlayer(player('G'), player('C'));
  home.toggleField(false);
  expect(isTappable()).toBe(true);

  // G returns to the goal, so enabling the field locks the spare H again. The undo empties the
  // goal once more and frees him.
  home.putPos1PlayerOnBench(player('C'), '2_MIN');
  home.toggleField(false);
  expect(isTappable()).toBe(false);
  home.undoPos1PlayerSuspensionLite(player('C'), player('G'), '2_MIN');
  expect(isTappable()).toBe(true);
});

test('markers tell how a suspension goes on', () => {
  const { home, player } = startGame(twoGoalkeepers);
  const field = player('A');
  const after = (operation: () => unknown) => {
    operation();
    return field.suspensionType;
  };
  expect(after(() => home.putPlayerOnBenchLite(field, '2_MIN'))).toBe('REGULAR_SUSPENSION');
  expect(after(() => home.bringBackPlayerAfterSuspension(field))).toBeUndefined();
  expect(after(() => home.undoPlayerInGameAfterPenalty(field, field, '2_MIN'))).toBe('REGULAR_SUSPENSION');
  expect(after(() => home.undoPlayerAfterSuspension(field, '2_MIN'))).toBeUndefined();
  expect(after(() => home.putPlayerOnBenchLite(field, 'BLUE_CARD'))).toBe('GAME_SUSPENSION');
  expect(after(() => home.bringBackPlayerAfterSuspension(field))).toBe('GAME_SUSPENSION_CONFIRMED');
  expect(after(() => home.undoPlayerInGameAfterPenalty(field, field, 'RED_CARD'))).toBe('GAME_SUSPENSION');
  // The marker goes whatever suspension is passed, since the lite rule looks only at the player's
  // id.
  expect(after(() => home.deleteVideoSuspensionEvent(field.id, 'RED_CARD', field.id))).toBeUndefined();

  home.putPos1PlayerOnBench(player('G'), '2_MIN');
  expect(home.deleteVideoSuspensionEvent(player('G').id, '2_MIN', player('G').id)).toBe(false);
  // Deleting the suspension does not trade the slots back: H keeps the goal and G stays behind as
  // a spare that can't be tapped.
  expect(player('G')).toMatchObject({ slotId: 2, disabled: true });
});
