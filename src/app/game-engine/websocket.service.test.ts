/*
 * Checks against a started back end that play-by-play and play-time records arrive once and leave
 * their queues. One back end serves the whole suite, while the app starts anew for each test and
 * closes its socket afterwards. The tests start a game, add goals and drive the sync ticks by hand
 * until nothing waits, then compare the order ids that were stored.
 */
import { PATIENCE, startApp, startBackend } from '../my-team/my-team.fixture';
import type { StoredGameDto } from '../api/model/game.model';
import type { CoreService } from '../core/core.service';
import type { EventTime, GameModel, GameTeamModel, PlayByPlayRecord, PlayTimeEvent } from '../stats-library';

type Backend = Awaited<ReturnType<typeof startBackend>> & { restart(): Promise<void> };

const eventTime: EventTime = {
  halftime: 'T1',
  secondsSinceStartOfGame: 0,
  minutesSinceHalftime: 0,
  secondsSinceHalftime: 0,
  timestamp: new Date(),
};
const goal = (orderId: number) =>
  ({ orderId, event: 'GOAL', teamMarker: 'HOME', eventTime, offense: [], defense: [] }) as unknown as PlayByPlayRecord;
/**
 * `seq` doubles as the player's id, so each start belongs to another player. It comes back from
 * the back end as `orderId`.
 */
const start = (seq: number): PlayTimeEvent => ({ seq, eventType: 'PLAY_TIME_START', playerId: seq, eventTime });
const teamModel = (id: number, name: string) => ({ id, name, players: [] }) as unknown as GameTeamModel;

describe('game push', () => {
  let backend: Backend;
  let core: CoreService;
  beforeAll(async () => {
    backend = (await startBackend()) as Backend;
  }, PATIENCE);
  beforeEach(async () => ({ core } = await startApp(backend, 'coach@albanord.example')), PATIENCE);
  afterEach(() => core.websocketService.disconnect());
  afterAll(() => backend.stop());

  async function startGame(playTime: PlayTimeEvent[] = []): Promise<StoredGameDto> {
    const [home, visitor] = [teamModel(1, 'Alba Nord'), teamModel(2, 'Costa Verde')];
    const model: GameModel = { home, visitor, scoreHome: 0, scoreVisitor: 0, startDate: new Date() };
    const { gameDataService } = core;
    const game = await gameDataService.saveEmptyGame(new Date(), model, [], 'LITE_MODE', 'LIVE_MODE', 'started');
    await gameDataService.startNewGame(game, playTime);
    return game;
  }

  // Gives two lists of order ids, the play-by-play ones first and the play-time ones second.
  const stored = async ({ id }: StoredGameDto) => {
    const { playByPlayDto, playTimeDto } = await core.gameDataService.readGame(id, null, false);
    return [playByPlayDto, playTimeDto].map((records) => records.map(({ orderId }) => orderId));
  };
  // The queue's keys are the order ids, and an acknowledgement removes its own.
  const queued = () => [...core.gameDataService.playByPlayUploadQueue.keys()];
  const add = (game: StoredGameDto, ...orderIds: number[]) =>
    core.gameDataService.addPlayPlayByPlayToGame(game.id, orderIds.map(goal));

  /** Each tick takes along all that wait; one of them finds the connection open. */
  const sent = () =>
    vi.waitFor(() => {
      // A tick before the socket is open only logs an error, and acknowledgements come later than
      // the tick that asked for them. So the tick is repeated, and records may go out more than
      // once.
      core.websocketService.gamePushSyncTick();
      expect(core.gameDataService.isQueueEmpty()).toBe(true);
    }, PATIENCE);

  it('brings every record to the back end once, through a lost connection and an expired token', async () => {
    const game = await startGame([start(1), start(2)]);
    await add(game, 1);
    await sent();

    const { storageService } = core;
    // Only the access token is spoilt; the refresher token stays good, so that a request can renew
    // it. This comes before the restart because the socket reads the token again as soon as it is
    // cut off.
    const [accessToken, refresherToken] = [await storageService.accessToken, await storageService.refresherToken];
    await storageService.saveToken({ accessToken: `${accessToken}expired`, refresherToken: refresherToken! });
    await backend.restart();
    await add(game, 2, 3);
    // Goal 1 was acknowledged before the restart, so only the new ones wait.
    expect(queued()).toEqual([2, 3]);
    await sent();
    expect(await stored(game)).toEqual([
      [1, 2, 3],
      [1, 2],
    ]);
  }, 30_000);

  it('gives each game queues of its own, and keeps the former ones on the device', async () => {
    const first = await startGame();
    core.websocketService.disconnect();
    // With the socket closed the goal can't leave the device. The same order id given twice must
    // end as one row.
    await add(first, 1, 1);
    const second = await startGame();
    expect(queued()).toEqual([]);
    const { localGames } = core.gameDataService;
    const { playByPlay } = await localGames.readRecords(first.id);
    expect(playByPlay).toMatchObject([{ srvId: false, gameSrvId: first.id, orderId: 1 }]);
    // Other games may be pending on the device, so only the last two rows count.
    const rows = (await localGames.findPendingGames()).slice(-2);
    expect(rows).toMatchObject([first, second].map(({ id }) => ({ srvId: id, isUploadPending: 1 })));
    // The key of a row would pass for the record's id at the back end.
    for (const row of [...playByPlay, ...rows]) expect(row).not.toHaveProperty('id');
  });
});
