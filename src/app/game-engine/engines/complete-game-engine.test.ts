/*
 * Checks the complete mode's team operations by playing them on a small drawn team and comparing
 * where everybody ends up. `startGame` sets up the engine, a case's steps run on the home team,
 * and `places` draws the four lists as one string, a player on court with his slot. Further tests
 * cover who can be tapped, which lists are published, the counting of play time and the return of
 * a stored court. G and K are the goalkeepers.
 */
import type { GameModel, GameTeamModel } from '../../stats-library';
import { CompleteGameEngine } from './complete-game-engine';
import type { TeamOperations } from './team-operations';
import { createGame, draw } from './team.fixture';

/**
 * The default game is created anew for each call, because the operations change the players
 * themselves.
 */
function startGame(game: GameModel = createGame('G A B C D E F', 'K X Y')) {
  const engine = new CompleteGameEngine();
  engine.initGame(game);
  const team = engine.gameModel.home;
  const player = (letter: string) => team.players.find(({ name }) => name === letter)!;
  return { engine, team, player, home: engine.operations.HOME };
}

/** Court, bench, two minutes, cards. */
const places = ({ currentField, currentBench, currentPenaltyTime, currentGameSuspensions }: GameTeamModel) =>
  [currentField, currentBench, currentPenaltyTime, currentGameSuspensions].map(draw).join(' | ');

type Player = ReturnType<typeof startGame>['player'];

test.each<[name: string, steps: (home: TeamOperations, player: Player) => void, expected: string]>([
  ['line-up', () => undefined, 'G1 A2 B3 C4 D5 E6 F7 | K X Y |  | '],
  ['substitution', (home, p) => home.exchangePlayer(p('X'), p('C')), 'G1 A2 B3 D5 E6 F7 X4 | K Y C |  | '],
  ['change of positions', (home, p) => home.swapFieldPlayer(p('A'), p('D')), 'G1 D2 B3 C4 A5 E6 F7 | K X Y |  | '],
  [
    'two suspensions free two slots, the lower one is filled first',
    (home, p) => {
      // D frees slot 5 and B slot 3. X comes on for D but gets 3, the lowest free slot, and B then
      // returns to 5.
      home.putPlayerOnGameSuspension(p('D'));
      home.putPlayerOnBench(p('B'));
      home.bringBackSubstituteForGameSuspendedPlayer(p('X'), p('D'));
      home.substitutePlayerFromBench(p('B'), '2_MIN');
      home.bringBackPlayerAfterSuspension(p('B'));
    },
    'G1 A2 C4 E6 F7 X3 B5 | K Y |  | ',
  ],
  [
    'the second goalkeeper comes in for a suspended one, a field player leaves',
    (home, p) => {
      // K takes over slot 1 from G, so the team is still one too many until C leaves as well.
      expect(home.putPos1PlayerOnBench(p('G'), '2_MIN')).toBe(p('K'));
      home.putPlayerOnBenchWithoutPenalty(p('C'));
    },
    'A2 B3 D5 E6 F7 K1 | X Y C | G | ',
  ],
  [
    'and back again',
    (home, p) => {
      home.putPos1PlayerOnBench(p('G'), 'RED_CARD');
      home.putPlayerOnBenchWithoutPenalty(p('C'));
      // The undo runs backwards: C comes back to his free slot 4 first, then G and K change
      // places.
      home.undoPos1SuspensionSubstitute(p('C'));
      home.undoPos1AfterSuspension(p('G'), 'RED_CARD');
    },
    'A2 B3 D5 E6 F7 C4 G1 | X Y K |  | ',
  ],
  [
    'without a goalkeeper on the bench the goal stays free',
    (home, p) => {
      home.putPlayerOnBench(p('A'));
      // G still stands in the goal, so K takes B's slot 3 like a field player and is no longer on
      // the bench when G is sent off.
      home.exchangePlayer(p('K'), p('B'));
      expect(home.putPos1PlayerOnBench(p('G'), 'BLUE_CARD')).toBeUndefined();
    },
    'C4 D5 E6 F7 K3 | X Y B | A | G',
  ],
  [
    'and its player returns to it',
    (home, p) => {
      home.exchangePlayer(p('K'), p('B'));
      home.putPos1PlayerOnBench(p('G'), '2_MIN');
      home.undoPlayerAfterSuspension(p('G'), '2_MIN');
    },
    'A2 C4 D5 E6 F7 K3 G1 | X Y B |  | ',
  ],
  [
    'after seven against six the goalkeeper is back in the goal, whoever leaves for her',
    (home, p) => {
      // X gets slot 1 from G. When G comes on for C, she would get slot 4, but she goes into the
      // goal and X moves to 4.
      home.exchangePlayer(p('X'), p('G'));
      home.exchangePlayer(p('G'), p('C'));
    },
    'A2 B3 D5 E6 F7 X4 G1 | K Y C |  | ',
  ],
  [
    'also when a suspended player has freed a slot',
    (home, p) => {
      home.exchangePlayer(p('X'), p('G'));
      home.putPlayerOnBench(p('A'));
      // The lowest free slot is A's 2. G takes 1 from X, and X moves to 2.
      home.bringBackPlayerAfterSuspension(p('G'));
    },
    'B3 C4 D5 E6 F7 X2 G1 | K Y | A | ',
  ],
  [
    'a return that is cancelled',
    (home, p) => {
      home.putPlayerOnBench(p('A'));
      home.putPlayerOnGameSuspension(p('B'));
      home.substitutePlayerFromBench(p('A'), '2_MIN');
      // A card's player doesn't go to the bench here, unlike A with his two minutes, so cancelling
      // has nothing to move for B.
      home.substitutePlayerFromBench(p('B'), 'RED_CARD');
      home.cancelPlayerSubstitutionPopup(p('A'), '2_MIN');
      home.cancelPlayerSubstitutionPopup(p('B'), 'RED_CARD');
    },
    'G1 C4 D5 E6 F7 | K X Y | A | B',
  ],
  [
    'undo of his own return',
    (home, p) => {
      home.putPlayerOnBench(p('A'));
      home.substitutePlayerFromBench(p('A'), '2_MIN');
      home.bringBackPlayerAfterSuspension(p('A'));
      // The suspended player is also the one who came on, so he must not be put on the bench a
      // second time.
      home.undoPlayerInGameAfterPenalty(p('A'), p('A'), '2_MIN');
    },
    'G1 B3 C4 D5 E6 F7 | K X Y | A | ',
  ],
  [
    'undo of a return by others',
    (home, p) => {
      home.putPlayerOnBench(p('A'));
      home.substitutePlayerFromBench(p('A'), '2_MIN');
      home.bringBackPlayerAfterSuspension(p('X'));
      home.undoPlayerInGameAfterPenalty(p('A'), p('X'), '2_MIN');
      home.putPlayerOnGameSuspension(p('B'));
      home.bringBackSubstituteForGameSuspendedPlayer(p('Y'), p('B'));
      home.undoPlayerInGameAfterPenalty(p('B'), p('Y'), 'RED_CARD');
    },
    'G1 C4 D5 E6 F7 | K X Y | A | B',
  ],
  [
    'a deleted two-minute suspension',
    (home, p) => {
      home.putPlayerOnBench(p('A'));
      // True means that X has come on, into A's slot 2, while A sits on the bench.
      expect(home.deleteVideoSuspensionEvent(p('X').id, '2_MIN', p('A').id)).toBe(true);
    },
    'G1 B3 C4 D5 E6 F7 X2 | K Y A |  | ',
  ],
  [
    'a deleted red card after the substitute has come on: the free slot is that of another suspended player',
    (home, p) => {
      home.putPlayerOnGameSuspension(p('A'));
      home.bringBackSubstituteForGameSuspendedPlayer(p('X'), p('A'));
      home.putPlayerOnBench(p('B'));
      // X already fills A's slot 2, and the free slot 3 is B's. Y therefore stays on the bench,
      // although A's card is gone.
      expect(home.deleteVideoSuspensionEvent(p('Y').id, 'RED_CARD', p('A').id)).toBe(false);
    },
    'G1 C4 D5 E6 F7 X2 | K Y A | B | ',
  ],
])('%s', (_name, steps, expected) => {
  const { home, player, team } = startGame();
  steps(home, player);
  expect(places(team)).toBe(expected);
});

test('after an undo the goalkeeper who came on cannot be tapped, the suspended one can', () => {
  const { home, player } = startGame();
  home.toggleField(false);
  home.putPos1PlayerOnBench(player('G'), '2_MIN');
  home.undoPos1AfterSuspension(player('G'), '2_MIN');
  expect([player('K').disabled, player('G').disabled]).toEqual([true, false]);
});

test('publishes the lists that an operation touches, and no other', () => {
  const { engine, home, player } = startGame();
  const { field$, bench$, suspended$, gameSuspended$ } = engine.streams.HOME;
  const published: string[] = [];
  field$.subscribe(() => published.push('court'));
  bench$.subscribe(() => published.push('bench'));
  suspended$.subscribe(() => published.push('two minutes'));
  gameSuspended$.subscribe(() => published.push('cards'));
  const publishedBy = (operation: () => unknown) => {
    // Drops what subscribing or an earlier operation has recorded.
    published.length = 0;
    operation();
    return published.join();
  };

  expect(publishedBy(() => home.toggleBench(false))).toBe('bench');
  expect(publishedBy(() => home.toggleFieldWithPlayer(player('A')))).toBe('court');
  expect(publishedBy(() => home.putPlayerOnBench(player('A')))).toBe('court,two minutes');
  expect(publishedBy(() => home.substitutePlayerFromBench(player('A'), 'RED_CARD'))).toBe('');
  // The rules replace the suspension lists before the bench, and the court twice. Yet each list is
  // published once and in a fixed order, after the operation has finished.
  expect(publishedBy(() => home.putPos1PlayerOnBench(player('G'), 'RED_CARD'))).toBe('court,bench,two minutes,cards');
  expect(publishedBy(() => home.cancelPlayerSubstitutionPopup(player('G'), 'RED_CARD'))).toBe(
    'bench,two minutes,cards',
  );
  // This operation does nothing in the complete mode, so no list changes.
  expect(publishedBy(() => home.swapGoalkeeper(player('B'), player('C')))).toBe('');
});

test('each game second counts once, for the players then on court', () => {
  const { engine, home, player } = startGame();
  const tick = (...seconds: number[]) =>
    seconds.forEach((counterSecSinceStart) => engine.performClockTickEvent({ counterSecSinceStart }));
  // Second 0 and the repeated 1 don't count. A and B have 1 now; after the exchange second 2 gives
  // B his second one and X his first.
  tick(0, 1, 1);
  home.exchangePlayer(player('X'), player('A'));
  tick(2, 2);
  expect(['A', 'B', 'X', 'Y'].map((letter) => player(letter).playTime)).toEqual([1, 2, 1, 0]);
  expect(engine.gameModel.visitor.currentField[0].playTime).toBe(2);
});

test.each([
  ['K A B C D X Y', 'K1 A2 B3 C4 D5 X6 Y7 | G E F |  | '],
  ['A B C D E F X', 'A1 B2 C3 D4 E5 F6 X7 | G K Y |  | '],
])('puts back the court %s of a stored game', (court, expected) => {
  // The copy by way of JSON shares no objects with the fixture, as with a game read from storage.
  const { engine, team, player } = startGame(JSON.parse(JSON.stringify(createGame('G A B C D E F', 'K X Y'))));
  engine.replaceFieldPlayers(
    court.split(' ').map((letter) => player(letter).id),
    engine.gameModel.visitor.currentField.map(({ id }) => id),
  );
  expect(places(team)).toBe(expected);
  // X is on court and G on the bench in both cases: the court can be tapped, the bench can't.
  expect([player('X').disabled, player('G').disabled]).toEqual([false, true]);
  expect(draw(engine.gameModel.visitor.currentField)).toBe('G1 A2 B3 C4 D5 E6 F7');
});
