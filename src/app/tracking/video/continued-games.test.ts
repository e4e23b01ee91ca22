/*
 * Plays random games against a test backend and compares a game tracked in one go with the same
 * game broken off and continued after each session. The seed ties both runs together, and
 * `game.kept` tells independently of the app which records have to be there. `core` belongs to the
 * app opened last: `openApp` replaces it, and `goOn` hands the new one to the game before any
 * further tap. A second test covers a game that was changed elsewhere while it is being tracked.
 */
import { TestBed } from '@angular/core/testing';
import log from 'loglevel';
import type { PlayTimeDto, StoredGameDto } from '../../api/model/game.model';
import type { CoreService } from '../../core/core.service';
import { PATIENCE, startApp, startBackend } from '../../my-team/my-team.fixture';
import { RandomVideoGame } from './random-video-game.fixture';

type ClockTime = Pick<PlayTimeDto, 'halftime' | 'secondsSinceStartOfGame'>;

const SESSIONS = 8;
const TAPS = 25;

describe('a game tracked from a video', () => {
  let backend: Awaited<ReturnType<typeof startBackend>>;
  let core: CoreService;
  beforeAll(async () => {
    // The second argument keeps loglevel from storing the level beyond this run.
    log.setLevel('silent', false);
    backend = await startBackend();
  }, PATIENCE);
  afterAll(() => backend.stop());

  async function openApp(): Promise<CoreService> {
    // The first call finds no app yet, hence the optional chaining. Later the old connection has
    // to go before its app is replaced.
    core?.websocketService?.disconnect();
    // Drops the service instances of the earlier app, so a continued game can't live on what they
    // held in memory.
    TestBed.resetTestingModule();
    ({ core } = await startApp(backend, 'coach@albanord.example'));
    await core.loadGameServices();
    return core;
  }

  async function goOn(game: RandomVideoGame, gameId: number): Promise<void> {
    // Without this the next taps would go to the services of the app that was just closed.
    game.core = await openApp();
    await core.gameHandlerService.continueGame(await core.gameDataService.readGame(gameId, null, false));
    core.videoTrackerService.onVideoProgress(core.videoTrackerService.videoTimeOnLoad!);
  }

  /** Each session ends with a save. Every third fails, and so does the last upload of a game that broke off. */
  async function play(seed: number, breaksOff: boolean): Promise<{ stored: StoredGameDto; kept: string[] }> {
    const failNext = () => backend.call('POST', '/test/next', { path: '/result', status: 500 });
    const game = new RandomVideoGame(await openApp(), seed);
    const gameId = await game.start();
    for (let session = 1; session <= SESSIONS; session++) {
      for (let tap = 0; tap < TAPS; tap++) await game.tap();
      // Comes after the taps of session 4, so both halves get 100 taps. An odd number of sessions
      // would never meet this condition, and the half would not change.
      if (session === SESSIONS / 2) await game.changeHalf();
      await game.scoreLast();
      // Hits sessions 3 and 6, in both runs. When the game breaks off, it is reopened right after
      // the failed upload, and its records must turn up in the end nevertheless.
      if (session % 3 === 0) await failNext();
      await core.videoTrackerService.saveGame();
      if (breaksOff) await goOn(game, gameId);
    }
    if (breaksOff) await failNext();
    await core.videoTrackerService.endGame();
    // The upload at the end of the game was made to fail, so the pending game has to be sent
    // before it is read back.
    if (breaksOff) await core.houseKeepingService.processPendingGame();
    return { stored: await core.gameDataService.readGame(gameId, null, false), kept: game.kept };
  }

  // The ids are sorted as text, "7:3:12" becomes "12 3 7". That is enough, as both sides are
  // treated alike.
  const sortedIds = (ids: string) => ids.split(':').sort().join(' ');
  // Leaves out the game time, which may differ by a second and is compared on its own.
  const describeRecords = ({ playByPlayDto }: StoredGameDto) =>
    playByPlayDto.map(({ event, videoTimestamp, teamMarker, offensePlayer, offense, defense }) =>
      [event, videoTimestamp, teamMarker, offensePlayer, sortedIds(offense), sortedIds(defense)].join(' '),
    );
  /** Who comes on court and leaves it, in an order that doesn't depend on the slots. */
  const inOrder = ({ playTimeDto }: StoredGameDto) =>
    [...playTimeDto].sort((a, b) => a.playerId - b.playerId || a.orderId - b.orderId);
  // Pairs the entries by index and doesn't notice surplus ones in `times`. The exact comparison
  // before each call makes sure that both lists match in length and order.
  const expectSameTimes = (times: ClockTime[], others: ClockTime[]) =>
    others.forEach(({ secondsSinceStartOfGame: second, halftime }, index) => {
      expect(times[index].halftime).toBe(halftime);
      // The last record has the same tolerance as the first, so small shifts must not add up over
      // the sessions.
      expect(Math.abs(times[index].secondsSinceStartOfGame - second)).toBeLessThanOrEqual(1);
    });

  it.each([1, 2, 3])(
    'has the same records in the end when it is continued several times (seed %d)',
    async (seed) => {
      const inOneGo = await play(seed, false);
      const continued = await play(seed, true);
      for (const { stored, kept } of [inOneGo, continued]) {
        const events = stored.playByPlayDto.map(({ event, videoTimestamp }) => `${event} ${videoTimestamp}`);
        // The game's own list has no entries for the start and end of a half, so these are taken
        // out. Order doesn't matter here, it is compared between the two runs below.
        expect(events.filter((event) => !event.includes('HALF')).sort()).toEqual([...kept].sort());
        const goals = kept.filter((event) => event.startsWith('GOAL')).length;
        expect([stored.gameStatus, stored.goalsHome + stored.goalsVisitor]).toEqual(['ended', goals]);
      }
      expect(describeRecords(continued.stored)).toEqual(describeRecords(inOneGo.stored));
      expectSameTimes(continued.stored.playByPlayDto, inOneGo.stored.playByPlayDto);
      const [playTime, others] = [inOrder(continued.stored), inOrder(inOneGo.stored)];
      const changes = (events: PlayTimeDto[]) => events.map(({ playerId, event }) => `${playerId} ${event}`);
      expect(changes(playTime)).toEqual(changes(others));
      expectSameTimes(playTime, others);
    },
    60_000,
  );

  it('never replaces what was saved elsewhere before the user has chosen', async () => {
    const game = new RandomVideoGame(await openApp(), 1);
    const gameId = await game.start();
    const readRecords = async () => (await core.gameDataService.readStoredGame(gameId)).playByPlayDto;
    const scoreAndSave = async () => {
      await game.scoreLast();
      await core.videoTrackerService.saveGame();
      return readRecords();
    };
    // The first record is the start of the half, the second the goal.
    const [, goal] = await scoreAndSave();
    const cut = { ...goal, videoTimestamp: goal.videoTimestamp! + 90, removeVideoCut: true };
    await core.gameDataService.updatePlayByPlayToGame(gameId, [cut]);
    const records = await scoreAndSave();
    // Changing a single record elsewhere doesn't hold up the tracker: the start and both goals are
    // stored.
    expect(records).toHaveLength(3);

    // Without the start and with other timestamps, these two goals no longer match what the
    // tracker holds.
    const playByPlayDto = records.slice(1).map((record) => ({ ...record, timestamp: '2026-01-31T12:00:00Z' }));
    const statistics = { playerStatsDto: [], teamStatsDto: [], lineupStatsDto: [] };
    const score = { gameEnded: false, goalsHome: 2, goalsVisitor: 0, gameDateTime: '' };
    await core.gameDataService.updateGame(gameId, { ...score, ...statistics, playByPlayDto, playTimeDto: [] });
    // Nobody answers here, nor after the page was opened again.
    expect(await scoreAndSave()).toHaveLength(2);
    await goOn(game, gameId);
    // Reopening the game doesn't count as a choice either, so one more goal still leaves the two
    // stored records alone.
    expect(await scoreAndSave()).toHaveLength(2);
  });
});
