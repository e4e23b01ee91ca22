/*
 * Drives the game clock with fake timers and checks what it publishes and which period records it
 * writes. The fake core's event buffer turns each record into a line in `records` and a timestamp
 * in `times`. The dialog for the starting team stays open until a test calls `answerStartingTeam`.
 * Advancing the timers moves ticks and `Date.now()` together, whereas `vi.setSystemTime` moves the
 * date alone, which imitates a sleeping device.
 */
import { TestBed } from '@angular/core/testing';
import { fakeCore } from '../core/core.fixture';
import { dialogs } from '../core/openers';
import type { PlayByPlayRecord, TeamMarker } from '../stats-library';
import type { PlayByPlayEventArguments } from './buffer/buffered-event.model';
import { createGame } from './engines/team.fixture';
import { HandballTimerService } from './handball-timer.service';

const MINUTE = 60_000;

describe('HandballTimerService', () => {
  let clock: HandballTimerService;
  /** "FIRST_HALF_START HOME T1 0" */
  let records: string[];
  /** When it was, by the device's clock. */
  let times: number[];
  let answerStartingTeam: (team?: TeamMarker) => void;
  const pbpRecords: Pick<PlayByPlayRecord, 'teamMarker'>[] = [];
  const gameService = { gameModel: createGame('G A', ''), enableAllowedTimeOuts: vi.fn(), resetTimeOut: vi.fn() };
  const popoverCtrl = {
    create: vi.fn(async () => ({
      present: async () => undefined,
      // Set only once the service waits for the dismissal. Called with nothing, it closes the
      // dialog without a choice.
      onDidDismiss: () => new Promise((resolve) => (answerStartingTeam = (data) => resolve({ data }))),
    })),
  };

  const shown = () => {
    const { halfTime, gameCounter, counterSecSinceStart } = clock.gameCounter$.value;
    return `${halfTime} ${gameCounter} ${counterSecSinceStart}`;
  };
  // `resumeGame` doesn't wait for the dialog. The first advance of 0 ms lets pending promises run
  // until `answerStartingTeam` is set, the second until FIRST_HALF_START is recorded. No game time
  // passes.
  const start = async (team?: TeamMarker) => {
    await clock.resumeGame();
    await vi.advanceTimersByTimeAsync(0);
    answerStartingTeam(team);
    await vi.advanceTimersByTimeAsync(0);
  };

  beforeEach(() => {
    vi.useFakeTimers();
    popoverCtrl.create.mockClear();
    dialogs.startingTeam = async () => class {};
    records = [];
    times = [];
    pbpRecords.length = 0;
    clock = TestBed.inject(HandballTimerService);
    clock.initCore(
      fakeCore({
        popoverCtrl,
        gameService,
        playByPlayProducerService: { pbpRecords },
        eventBufferService: {
          closeTransactionNow: async () => undefined,
          addPlayByPlayEvent: (...[team, { eventType, eventTime }]: PlayByPlayEventArguments) => {
            records.push(`${eventType} ${team} ${eventTime.halftime} ${eventTime.secondsSinceStartOfGame}`);
            times.push(Number(eventTime.timestamp));
          },
        },
      }),
    );
    clock.resetGame();
  });

  afterEach(() => {
    clock.stopGameTimer();
    delete dialogs.startingTeam;
    vi.useRealTimers();
  });

  it('counts both halves and records when they begin and end', async () => {
    expect(clock.gameEnded$.value).toBe(false);
    await clock.resumeGame();
    await vi.advanceTimersByTimeAsync(59_000);
    expect(shown()).toBe('T1 00:59 59');
    // The answer comes after 59 s, yet the record says 0, because its time is taken before the
    // dialog opens.
    answerStartingTeam('VISITOR');
    await vi.advanceTimersByTimeAsync(1000);
    expect(shown()).toBe('T1 01:00 60');

    clock.interruptGame();
    const paused = clock.gameCounter$.value;
    await vi.advanceTimersByTimeAsync(MINUTE);
    expect(shown()).toBe('T1 01:00 60');
    expect(clock.gameCounter$.value.wallClock.getTime() - paused.wallClock.getTime()).toBe(MINUTE);
    await clock.resumeGame();
    // A second tap finds the interval in place, so it neither starts another nor asks for the team
    // again.
    await clock.resumeGame();
    await vi.advanceTimersByTimeAsync(99 * MINUTE);
    expect(shown()).toBe('T1 100:00 6000');

    // A half's end goes to the team of the last record, here VISITOR. The second half's start goes
    // to the opponent of the starting team, hence HOME.
    pbpRecords.push({ teamMarker: 'VISITOR' });
    await clock.endFirstHalf();
    await vi.advanceTimersByTimeAsync(MINUTE);
    expect(shown()).toBe('T2 00:00 6000');
    expect(gameService.enableAllowedTimeOuts).toHaveBeenCalledOnce();

    await clock.resumeGame();
    await vi.advanceTimersByTimeAsync(1000);
    await clock.endGame();
    expect([shown(), clock.isGameRunning, clock.gameEnded$.value]).toEqual(['T2 00:01 6001', false, true]);
    expect(records).toEqual([
      'FIRST_HALF_START VISITOR T1 0',
      'FIRST_HALF_END VISITOR T1 6000',
      'SECOND_HALF_START HOME T2 6000',
      'SECOND_HALF_END VISITOR T2 6001',
    ]);
    expect(popoverCtrl.create).toHaveBeenCalledOnce();

    clock.resetGame();
    expect([shown(), clock.gameEnded$.value, clock.isFirstHalftimeNotStarted]).toEqual(['T1 00:00 0', false, true]);
  });

  it('a half starts when the clock does, however long the game was open before', async () => {
    const starts: number[] = [];
    clock.gameRunning$.subscribe((isRunning) => isRunning && starts.push(Date.now()));
    await vi.advanceTimersByTimeAsync(10 * MINUTE);
    await start('HOME');
    await clock.endFirstHalf();
    await vi.advanceTimersByTimeAsync(15 * MINUTE);
    await clock.resumeGame();
    // The first half ends at the very moment it began, hence `starts[0]` twice. The second start
    // must not carry the time when the break began.
    expect(times).toEqual([starts[0], starts[0], starts[1]]);
  });

  it('publishes each second that a sleeping device has missed', async () => {
    await start('HOME');
    const seconds: number[] = [];
    clock.gameCounter$.subscribe(({ counterSecSinceStart }) => seconds.push(counterSecSinceStart));
    // No tick fires for these 3 s. The next one finds 4 s passed and publishes 1 to 4, the one
    // after it 5.
    vi.setSystemTime(Date.now() + 3000);
    await vi.advanceTimersByTimeAsync(2000);
    expect(seconds).toEqual([0, 1, 2, 3, 4, 5]);
    // A jump back, or forward by more than 30 minutes, counts as a changed clock: `countedUntil`
    // moves to one second ago, so each tick adds just 1.
    for (const change of [-MINUTE, 180 * MINUTE]) {
      vi.setSystemTime(Date.now() + change); // by hand
      await vi.advanceTimersByTimeAsync(1000);
    }
    expect(seconds.slice(6)).toEqual([6, 7]);
  });

  // After a time-out, `resumeGame` passes over the 600 s, so 5 stays. During play, the last tick
  // in `endFirstHalf` adds them: 5 + 600 = 605.
  it.each([
    ['a time-out', () => clock.interruptGame(), 5],
    ['play', () => undefined, 605],
  ])('a tablet that wakes from %s has the right time at once', async (_name, sleep, seconds) => {
    await start('HOME');
    await vi.advanceTimersByTimeAsync(5000);
    sleep();
    vi.setSystemTime(Date.now() + 10 * MINUTE);
    await clock.resumeGame();
    await clock.endFirstHalf();
    expect(records.at(-1)).toBe(`FIRST_HALF_END HOME T1 ${seconds}`);
  });

  it('stands at half time, also when "play" is tapped while the last events are stored', async () => {
    await start('HOME');
    // Not awaited: the clock has halted, but the record waits for the transaction to close. The
    // tap starts a new interval meanwhile, which the second halt must stop.
    const end = clock.endFirstHalf();
    await clock.resumeGame();
    await end;
    await vi.advanceTimersByTimeAsync(MINUTE);
    expect([shown(), clock.isGameRunning]).toEqual(['T2 00:00 0', false]);
  });

  it('takes the home team where nobody tells another', async () => {
    await start();
    await clock.endFirstHalf();
    expect(records).toEqual(['FIRST_HALF_START HOME T1 0', 'FIRST_HALF_END HOME T1 0']);
  });

  it('lets go of a game without recording its end', async () => {
    await start('HOME');
    clock.leaveGame();
    expect([clock.gameEnded$.value, clock.isGameRunning, records.length]).toEqual([true, false, 1]);
  });
});
