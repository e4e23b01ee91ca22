/*
 * Follows game events from a tap through the buffer to the device's store and to the consumers of
 * the records. The services are real and joined by a fake core; only the requests, the store, the
 * websocket and the video tracker are replaced. Events gather in a transaction that can be undone
 * for a while after it is closed, so the tests move a fake clock or open, close and undo
 * transactions by hand, then read the rows that reached the store.
 */
import { TestBed } from '@angular/core/testing';
import type { PlayByPlayDto, PlayTimeDto } from '../api/model/game.model';
import type { CoreService } from '../core/core.service';
import { fakeCore } from '../core/core.fixture';
import type { EventTime, TeamMarker } from '../stats-library';
import { GameRequests } from './data/game-requests.service';
import { LocalGameStore } from './data/local-game-store.service';
import { RunningGame } from './data/running-game.service';
import { createGame, createTeam } from './engines/team.fixture';
import { closeFirstHalf } from './end-of-half';
import { EventBufferService } from './event-buffer.service';
import { EventFeedService } from './event-feed.service';
import { GameService } from './game.service';
import { HandballTimerService } from './handball-timer.service';
import { PlayByPlayProducerService } from './play-by-play-producer.service';
import { PlayTimeService } from './play-time.service';
import { TimerWrapperService } from './timer-wrapper.service';

/**
 * The half is fixed to the first, so the time in the half equals the time in the game: 300 gives
 * minute 5, second 0.
 */
const at = (second: number): EventTime => ({
  halftime: 'T1',
  secondsSinceStartOfGame: second,
  minutesSinceHalftime: Math.floor(second / 60),
  secondsSinceHalftime: second % 60,
  timestamp: new Date(),
});

/** The device's database, which takes its time to answer. */
class FakeStore {
  /**
   * One line per call, in the order of the calls. It is written before the answer settles, so it
   * shows what was handed over even if the store never replies.
   */
  readonly rows: string[] = [];
  answer = Promise.resolve();

  addPlayTime(gameId: number, { orderId, event, playerId }: PlayTimeDto) {
    // Play-time rows end with the player's id, which play-by-play rows lack; in both the third
    // word is the event.
    this.rows.push(`${gameId} ${orderId} ${event} ${playerId}`);
    return this.answer;
  }

  addPlayByPlay(gameId: number, { orderId, event }: PlayByPlayDto) {
    this.rows.push(`${gameId} ${orderId} ${event}`);
    return this.answer;
  }
}

describe('from a tap to its record', () => {
  let store: FakeStore;
  let core: CoreService;
  let buffer: EventBufferService;
  let feed: EventFeedService;
  let game: GameService;
  const video = { addPlayByPlayEvent: vi.fn(), addPlayTimeEvent: vi.fn() };
  // Only the scores, the start date and the visitor's name are used from this game. The teams are
  // built anew for each test, because playing changes their lists and entries.
  const { visitor, ...rest } = createGame('G A B', 'C');
  const tap = (event: 'GOAL' | 'LOST_BALL' | 'FIRST_HALF_START', team: TeamMarker = 'HOME') =>
    buffer.addPlayByPlayEvent(team, { eventType: event, eventTime: at(60), phase: 'FAST_BREAK' }, 'EQUALITY');

  beforeEach(() => {
    // The fake clock goes in before any service is created, so that whatever timers they start can
    // be advanced by the tests.
    vi.useFakeTimers();
    store = new FakeStore();
    TestBed.configureTestingModule({
      providers: [
        { provide: GameRequests, useValue: {} },
        { provide: LocalGameStore, useValue: store },
      ],
    });
    const gameDataService = TestBed.inject(RunningGame);
    const gameService = (game = TestBed.inject(GameService));
    const handballTimerService = TestBed.inject(HandballTimerService);
    const timerWrapperService = TestBed.inject(TimerWrapperService);
    const playTimeService = TestBed.inject(PlayTimeService);
    const playByPlayProducerService = TestBed.inject(PlayByPlayProducerService);
    const eventFeedService = (feed = TestBed.inject(EventFeedService));
    buffer = TestBed.inject(EventBufferService);
    core = fakeCore({
      gameService,
      handballTimerService,
      timerWrapperService,
      playTimeService,
      playByPlayProducerService,
      eventFeedService,
      eventBufferService: buffer,
      gameDataService,
      websocketService: { gamePushSyncTick() {} },
      videoTrackerService: video,
    });
    // The core needs the finished services and they need the core, so it is handed to them in a
    // second pass.
    for (const service of [
      gameService,
      gameDataService,
      handballTimerService,
      timerWrapperService,
      playTimeService,
      eventFeedService,
      buffer,
    ]) {
      service.initCore(core);
    }
    // Five players are on court, G A B against H X. Ids are character codes, so A is 65, B 66 and
    // C, on the home bench, 67.
    const teams = { home: createTeam('G A B', 'C'), visitor: { ...createTeam('H X', 'Y'), id: 2, name: visitor.name } };
    game.initGame({ ...rest, ...teams }, 'COMPLETE_MODE', 'LIVE_MODE');
    game.gameId = 9;
    playTimeService.initFromInternalModel();
    buffer.init('LIVE_MODE');
    feed.init();
  });

  afterEach(() => {
    buffer.stopGame();
    vi.useRealTimers();
  });

  it('hands an action on when its undo window ends, play time first', async () => {
    tap('GOAL');
    buffer.addPlayTimeEvent(65, 'PLAY_TIME_END', at(60));
    buffer.addPlayTimeEvent(67, 'PLAY_TIME_START', at(60));
    buffer.closeTransaction();
    await vi.advanceTimersByTimeAsync(10_000);
    // Closing again after 10 seconds starts the full 15 seconds anew: nothing is stored at 24,999
    // ms in all, everything at 25,000.
    buffer.closeTransaction();
    await vi.advanceTimersByTimeAsync(14_999);
    expect([store.rows, buffer.isUndoEnabled$.value]).toEqual([[], true]);
    await vi.advanceTimersByTimeAsync(1);
    // The goal was tapped first but is written last. The two kinds of event are numbered
    // separately, hence 6 and 7 beside 1.
    expect(store.rows).toEqual(['9 6 PLAY_TIME_END 65', '9 7 PLAY_TIME_START 67', '9 1 GOAL']);
    expect(buffer.isUndoEnabled$.value).toBe(false);
    const [record] = TestBed.inject(PlayByPlayProducerService).pbpRecords;
    expect(record).toMatchObject({
      teamName: 'Home',
      possessions: 1,
      possessionId: 1,
      offense: [{ name: 'G' }, { name: 'A' }, { name: 'B' }],
      defense: [{ name: 'H' }, { name: 'X' }],
      important: false,
    });
  });

  it('stores a complete action at once when the app is out of sight, since it may never come back', async () => {
    const hide = () => document.dispatchEvent(new Event('visibilitychange'));
    vi.spyOn(document, 'hidden', 'get').mockReturnValue(true);
    tap('GOAL');
    hide();
    // Advancing by zero lets waiting promises run without using up any of the undo window.
    await vi.advanceTimersByTimeAsync(0);
    // The transaction is still open here, so hiding the app must not store half an action. Once it
    // is closed, the next hide writes it and ends the undo.
    expect(store.rows).toEqual([]);
    buffer.closeTransaction();
    hide();
    await vi.advanceTimersByTimeAsync(0);
    expect([store.rows, buffer.isUndoEnabled$.value]).toEqual([['9 1 GOAL'], false]);
  });

  it.each(['beforeunload', 'pagehide'])(
    'stores the whole action at the %s of a page, which hears no answer',
    (leaving) => {
      // This promise never settles, so a buffer that waited for one row before sending the next
      // would get no further than the first.
      store.answer = new Promise(() => undefined);
      tap('GOAL');
      tap('LOST_BALL');
      buffer.addPlayTimeEvent(65, 'PLAY_TIME_END', at(60));
      buffer.closeTransaction();
      window.dispatchEvent(new Event(leaving));
      // Checked without any await: all the rows have to be handed over while the page event is
      // being dispatched.
      expect(store.rows).toEqual(['9 6 PLAY_TIME_END 65', '9 1 GOAL', '9 2 LOST_BALL']);
    },
  );

  it('ends a half for those on court at that moment, however slow the device is', async () => {
    store.answer = new Promise(() => undefined);
    // Not awaited, since with a store that never answers the test could hang here.
    void closeFirstHalf(core);
    await vi.advanceTimersByTimeAsync(0);
    const everybody = (event: string) => Array<string>(5).fill(event);
    const events = store.rows.map((row) => row.split(' ')[2]);
    // The end of the half comes first, then an end of play time for each of the five on court,
    // then a new start for each.
    expect(events).toEqual(['FIRST_HALF_END', ...everybody('PLAY_TIME_END'), ...everybody('PLAY_TIME_START')]);
  });

  it('undoes an action without a trace, but keeps the start of the half', async () => {
    const [, a] = game.gameModel.home.currentField;
    const [c] = game.gameModel.home.currentBench;
    game.incrementHomeScore();
    // The buffer does not work out the reverse of a change by itself here: the test changes the
    // game and registers the matching undo event beside it.
    buffer.addUndoEvent({ eventType: 'GAME_GOAL_UNDO', payload: { teamMarker: 'HOME' } });
    tap('GOAL');
    game.exchangePlayerHome(c, a);
    buffer.addUndoEvent({
      eventType: 'PLAYER_EXCHANGE_UNDO',
      payload: { teamMarker: 'HOME', playerBeforeInGame: a, playerBeforeOnBench: c },
    });
    buffer.addPlayTimeEvent(a.id, 'PLAY_TIME_END', at(60));
    // The goal and the exchange are now one closed action, and the start of the half falls into
    // the next one.
    buffer.closeTransaction();
    tap('FIRST_HALF_START');
    expect(game.gameModel.home.currentBench).toEqual([a]);
    buffer.undoPendingChanges();
    buffer.undoPendingChanges();
    // Both reverse events have run: the score is back at 0 and C sits on the bench again instead
    // of A.
    expect([game.gameModel.scoreHome, game.gameModel.home.currentBench]).toEqual([0, [c]]);
    await vi.advanceTimersByTimeAsync(20_000);
    expect(store.rows).toEqual([]);
    await buffer.openTransaction();
    await buffer.openTransaction();
    // The start of the half survives both undos and gets number 1, so the undone goal has used up
    // no number.
    expect(store.rows).toEqual(['9 1 FIRST_HALF_START']);
  });

  it('numbers events in the order in which they came, also while others are being written', async () => {
    tap('GOAL');
    tap('LOST_BALL');
    // Left unawaited, so that the next tap arrives while the first two events are still being
    // written.
    const first = buffer.openTransaction();
    tap('FIRST_HALF_START');
    const second = buffer.closeTransactionNow();
    // This goal comes after the close and belongs to a later action, which is why no fourth row is
    // expected.
    tap('GOAL');
    await Promise.all([first, second]);
    expect(store.rows).toEqual(['9 1 GOAL', '9 2 LOST_BALL', '9 3 FIRST_HALF_START']);
  });

  it('counts at once who is on court, however slow the device is', async () => {
    const [, a] = game.gameModel.home.currentField;
    const [c] = game.gameModel.home.currentBench;
    tap('GOAL');
    void buffer.openTransaction();
    tap('LOST_BALL');
    const stored = buffer.openTransaction();
    // The exchange happens after the transaction is opened but before the store has answered. Both
    // records must still list A, so the line-up has to be taken before the wait.
    game.exchangePlayerHome(c, a);
    await stored;
    const { pbpRecords } = TestBed.inject(PlayByPlayProducerService);
    expect(pbpRecords.map(({ offense }) => offense.map(({ name }) => name).join(''))).toEqual(['GAB', 'GAB']);
  });

  it('counts a record although one of its consumers fails', async () => {
    const counted = vi.fn();
    const fail = () => {
      throw new Error('consumer');
    };
    const bus = TestBed.inject(PlayByPlayProducerService);
    // Registered ahead of the counting consumer, so an error that escaped would keep that one from
    // its call. The same failure is set up for play time, and both rows must be stored all the
    // same.
    bus.on(['GOAL'], fail);
    bus.on(['GOAL', 'LOST_BALL'], counted);
    TestBed.inject(PlayTimeService).registerForPlayTimeEvents(fail);
    tap('GOAL');
    buffer.addPlayTimeEvent(65, 'PLAY_TIME_END', at(60));
    await buffer.openTransaction();
    expect([counted.mock.calls.length, store.rows.length]).toEqual([1, 2]);
  });

  it('takes in replayed records as they are', async () => {
    tap('GOAL');
    await buffer.openTransaction();
    const [record] = TestBed.inject(PlayByPlayProducerService).pbpRecords;
    const wrapper = TestBed.inject(TimerWrapperService);
    wrapper.initTimeWrapperService(false);
    feed.addExternalPlayByPlayPEvent({ ...record, orderId: 50, teamMarker: 'VISITOR', eventTime: at(300) });
    // A replayed event moves the game clock to its own time, here from a record at 300 seconds.
    expect(wrapper.currentGameSeconds).toBe(300);
    tap('GOAL');
    await buffer.openTransaction();
    // The replayed number 50 leaves the buffer's own count alone: after 1 comes 2.
    expect(store.rows.at(-1)).toBe('9 2 GOAL');
  });

  it('gives the events of a video game to its tracker at once', () => {
    // Replaces the live mode set up before each test.
    buffer.init('POST_LIVE_VIDEO_MODE');
    tap('GOAL');
    buffer.addPlayTimeEvent(65, 'PLAY_TIME_END', at(60));
    buffer.closeTransaction();
    expect(video.addPlayTimeEvent).toHaveBeenCalledWith(expect.objectContaining({ playerId: 65 }));
    expect(video.addPlayByPlayEvent).toHaveBeenCalledWith(
      expect.objectContaining({ event: 'GOAL', orderId: -1, possessionId: -1, teamName: 'Home' }),
    );
    expect(buffer.isUndoEnabled$.value).toBe(false);
  });
});
