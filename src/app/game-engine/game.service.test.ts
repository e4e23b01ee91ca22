import { TestBed } from '@angular/core/testing';
import { BehaviorSubject } from 'rxjs';
import { fakeCore } from '../core/core.fixture';
import type { GameModel } from '../stats-library';
import { createGame, draw } from './engines/team.fixture';
import { GameService } from './game.service';
import { startOfHalf } from './clock/timer.model';

function setUp() {
  // A BehaviorSubject hands its current value to each new subscriber, so loading a complete game
  // also delivers this first second.
  const gameCounter$ = new BehaviorSubject(startOfHalf('T1'));
  const service = TestBed.inject(GameService);
  service.initCore(fakeCore({ handballTimerService: { gameCounter$ } }));
  const load = (gameType: 'COMPLETE_MODE' | 'LITE_MODE' = 'COMPLETE_MODE') =>
    service.initGame(createGame('G A B C D E F', 'K X'), gameType, 'LIVE_MODE');
  return { service, gameCounter$, load };
}

test('each game has streams of its own, and one subscription to the clock', () => {
  const { service, gameCounter$, load } = setUp();
  load();
  service.gameId = 7;
  service.gameHash = 'hash';
  // Must be kept before the second load, which puts another stream in the field.
  const former$ = service.homeField$;
  load();
  expect([service.gameId, service.gameHash$.value]).toEqual([undefined, null]);
  service.toggleFieldHome(true);
  expect(former$.value.some(({ disabled }) => disabled)).toBe(false);

  // A subscription left over from the first load would send this second to the current engine
  // twice.
  gameCounter$.next({ ...startOfHalf('T1'), counterSecSinceStart: 1 });
  expect(service.visitorField$.value[0].playTime).toBe(1);
  load('LITE_MODE');
  // A lite game doesn't listen to the clock, and the one of the complete game before it has been
  // dropped.
  expect(gameCounter$.observed).toBe(false);
  expect(service.gameMode$.value).toBe('LITE_MODE');
});

test('a game without both teams is not loaded', () => {
  const { service, load } = setUp();
  load();
  // Without a visitor, initGame returns before it touches anything, so mode and line-up of the
  // loaded game stay.
  service.initGame({ home: createGame('G').home } as GameModel, 'LITE_MODE', 'LIVE_MODE');
  expect(service.gameMode$.value).toBe('COMPLETE_MODE');
  expect(draw(service.homeField$.value)).toBe('G1 A2 B3 C4 D5 E6 F7');
});

test('team operations, scores and defences reach only their team', () => {
  const { service, load } = setUp();
  load();
  service.putPlayerOnBenchVisitor(service.visitorField$.value[1]);
  expect([draw(service.homeSuspended$.value), draw(service.visitorSuspended$.value)]).toEqual(['', 'A']);
  service.incrementVisitorScore();
  service.incrementHomeScore();
  service.decrementHomeScore();
  // Home goes from 0 to 1 and back to 0. One score is read from the stream and the other from the
  // model, which have to agree.
  expect([service.homeScore$.value, service.gameModel.scoreVisitor]).toEqual([0, 1]);
  service.changeDefenseSystem({ teamMarker: 'VISITOR', defenseSystem: '5:1' });
  expect([service.gameModel.home.defenseSystem, service.visitorDefenseSystem$.value]).toEqual(['6:0', '5:1']);
});

test('two time-outs in a half, three in a game', () => {
  const { service, load } = setUp();
  load();
  const boxes = () => service.homeTimeOuts$.value.join(' ');
  // The third box comes first here: with no other time-out taken it ends up disabled again.
  service.applyTimeOut({ teamMarker: 'HOME', index: 2 });
  service.enableAllowedTimeOuts();
  expect(boxes()).toBe('open open disabled');
  service.applyTimeOut({ teamMarker: 'HOME', index: 0 });
  service.applyTimeOut({ teamMarker: 'HOME', index: 1 });
  service.undoTimeOut({ teamMarker: 'HOME', index: 1 });
  service.enableAllowedTimeOuts();
  // The second time-out was taken back, so one stands, and with it both other boxes are open.
  expect(boxes()).toBe('taken open open');
  expect(service.visitorTimeOuts$.value.join(' ')).toBe('open open disabled');
  service.resetTimeOut();
  expect(boxes()).toBe('open open disabled');
});
