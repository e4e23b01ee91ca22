/*
 * Plays three random games against a running back end while restarts and lost connections come in
 * between, then checks that the device and the back end hold the same gapless records. The
 * troubles run in a promise chain beside the tapping and are awaited before the game is ended or
 * reloaded. A game that didn't end in time has to be finished by the processing of pending games.
 */
import { TestBed } from '@angular/core/testing';
import log from 'loglevel';
import type { Socket } from 'socket.io-client';
import type { PlayByPlayDto, PlayTimeDto } from '../api/model/game.model';
import type { CoreService } from '../core/core.service';
import { PATIENCE, startApp, startBackend } from '../my-team/my-team.fixture';
import { RandomGame } from './random-game.fixture';

type Backend = Awaited<ReturnType<typeof startBackend>> & { restart(): Promise<void> };

const TAPS = 500;
const TROUBLES = ['restart the back end', 'kill the socket', 'cut the connection'] as const;
const PERIODS = ['FIRST_HALF_START', 'FIRST_HALF_END', 'SECOND_HALF_START', 'SECOND_HALF_END'];

const upTo = (count: number) => Array.from({ length: count }, (_, index) => index + 1);
const wait = (milliseconds: number) => new Promise((resolve) => setTimeout(resolve, milliseconds));

/** A record without what only the device or the back end adds. */
function bare<Dto extends object>(record: Dto): Dto {
  const added = ['id', 'srvId', 'gameSrvId', 'videoUrl'];
  return Object.fromEntries(Object.entries(record).filter(([field]) => !added.includes(field))) as Dto;
}

describe('whatever happens to the network', () => {
  let backend: Backend;
  let core: CoreService;
  beforeAll(async () => {
    log.setLevel('silent', false);
    backend = (await startBackend()) as Backend;
  }, PATIENCE);
  afterAll(() => backend.stop());

  // Replaces the shared `core`, so the helpers here work with the new app after a reload. A
  // RandomGame keeps the core it was built with.
  const openApp = async () => void ({ core } = await startApp(backend, 'coach@albanord.example'));

  /** What is held in memory is gone. */
  async function reload(): Promise<void> {
    // These are stopped before the module is reset, because a timer or a socket doesn't end just
    // because its injector is gone.
    core.websocketService.disconnect();
    core.handballTimerService.stopGameTimer();
    core.eventBufferService.stopGame();
    TestBed.resetTestingModule();
    await openApp();
  }

  async function makeTrouble(trouble: (typeof TROUBLES)[number]): Promise<void> {
    const socket = core.websocketService['connection'] as Socket | undefined;
    // These games are over within seconds.
    socket?.io.reconnectionDelay(20);
    if (trouble === 'restart the back end') return backend.restart();
    const isCut = trouble === 'cut the connection';
    // A cut switches automatic reconnection off first, else the client would dial again within the
    // 300 ms. Nothing reconnects by itself then, so the last line does it by hand.
    socket?.io.reconnection(!isCut);
    socket?.io.engine.close();
    if (isCut) await wait(300);
    socket?.io.reconnection(true).connect();
  }

  /** 500 taps; meanwhile the troubles come one after the other. */
  async function play(game: RandomGame): Promise<void> {
    let troubles = Promise.resolve();
    await game.start();
    for (let tap = 1; tap <= TAPS; tap++) {
      if (game.random() < 0.02) {
        // Drawn here and not inside the chain, so that the order of the random draws doesn't
        // depend on how long earlier troubles take. At 2 % a tap, about ten come up in a game.
        const trouble = game.pick(TROUBLES);
        troubles = troubles.then(() => makeTrouble(trouble));
      }
      await game.tap();
      if (game.random() < 0.2) await wait(20);
      if (tap === TAPS / 2) await game.endFirstHalf();
    }
    // A restart still under way would otherwise overlap with the end of the game.
    await troubles;
  }

  function expectWhole(playByPlay: PlayByPlayDto[], playTime: PlayTimeDto[]): void {
    // A lost record would leave a gap in 1, 2, 3 and so on, a doubled one would repeat a number.
    expect(playByPlay.map(({ orderId }) => orderId)).toEqual(upTo(playByPlay.length));
    expect(playTime.map(({ orderId }) => orderId)).toEqual(upTo(playTime.length));
    const isOnCourt = new Map<number, boolean>();
    for (const { playerId, event } of playTime) {
      // A player's first event must be a start, and from then on ends and starts alternate. The id
      // stands in both arrays so that a failure names the player.
      expect([playerId, isOnCourt.get(playerId) ?? false]).toEqual([playerId, event === 'PLAY_TIME_END']);
      isOnCourt.set(playerId, event === 'PLAY_TIME_START');
    }
  }

  it.each([
    [1, 'in time'],
    [2, 'with a failed upload'],
    [3, 'with a reload'],
  ])(
    'game %d, which ends %s, has every record once, on the device and at the back end',
    async (seed, end) => {
      await openApp();
      const game = new RandomGame(core, seed);
      await play(game);
      const { gameId } = game;
      if (end === 'with a reload') await reload();
      else if (end === 'in time') await game.endGame();
      else {
        await backend.call('POST', '/test/next', { path: '/result', status: 500 });
        await expect(game.endGame()).rejects.toMatchObject({ status: 500 });
      }
      if (end !== 'in time') await core.houseKeepingService.processPendingGame();

      const { playByPlay, playTime } = await core.gameDataService.localGames.readRecords(gameId);
      expectWhole(playByPlay, playTime);
      const events = playByPlay.map(({ event }) => event);
      // A reload loses what could still be undone, and the end of the half.
      const [isCutOff, count] = [end === 'with a reload', game.expected.length];
      expect(events.filter((event) => PERIODS.includes(event))).toEqual(PERIODS.slice(0, isCutOff ? 3 : 4));
      const tapped = events.filter((event) => !PERIODS.includes(event));
      // With 300 expected events, a reload may leave 299 or 300. With 298 the slice still holds
      // 299 and the comparison fails, so no more than the last event may be missing.
      expect(tapped).toEqual(game.expected.slice(0, isCutOff ? Math.max(tapped.length, count - 1) : count));

      const stored = await core.gameDataService.readGame(gameId, null, false);
      expect(stored.playByPlayDto.map(bare)).toEqual(playByPlay.map(bare));
      expect(stored.playTimeDto.map(bare)).toEqual(playTime.map(bare));
      const goals = ['HOME', 'VISITOR'].map(
        (team) => playByPlay.filter(({ event, teamMarker }) => event === 'GOAL' && teamMarker === team).length,
      );
      expect([stored.gameStatus, stored.goalsHome, stored.goalsVisitor]).toEqual(['ended', ...goals]);
      expect(await core.gameDataService.localGames.findPendingGames()).toEqual([]);
    },
    60_000,
  );
});
