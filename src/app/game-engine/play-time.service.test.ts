/*
 * Runs the play time service on a fake core, with a clock set by hand and a mocked store. One test
 * adds up the stints of a new game, the other turns events into rows and loads them back. Before
 * each test a game starts with five players on court, whose starts take the numbers 1 to 5.
 */
import { TestBed } from '@angular/core/testing';
import { fakeCore } from '../core/core.fixture';
import type { EventTime, PlayTimeEventType } from '../stats-library';
import { createGame, createTeam } from './engines/team.fixture';
import { PlayTimeService } from './play-time.service';
import { convertPtmModelToPtmDto } from './records/record-dto';

const at = (secondsSinceStartOfGame: number): EventTime => ({
  halftime: 'T1',
  secondsSinceStartOfGame,
  minutesSinceHalftime: 0,
  secondsSinceHalftime: 0,
  timestamp: new Date(),
});

describe('PlayTimeService', () => {
  const A = 65;
  const C = 67;
  const timerWrapperService = { currentGameSeconds: 0, setCurrentSeconds: vi.fn() };
  const gameDataService = { addPlayTimeRecord: vi.fn(async () => undefined) };
  const gameModel = { ...createGame('G A B', 'C'), visitor: createTeam('H X', 'Y') };
  let playTime: PlayTimeService;
  const add = (playerId: number, eventType: PlayTimeEventType, second: number) =>
    playTime.addPlayTimeEvent([{ playerId, eventType, eventTime: at(second) }], false);

  beforeEach(() => {
    vi.clearAllMocks();
    playTime = TestBed.inject(PlayTimeService);
    playTime.initCore(fakeCore({ timerWrapperService, gameDataService, gameService: { gameModel, gameId: 9 } }));
    playTime.initFromInternalModel();
  });

  it('starts everybody on court and adds up the stints, through half time too', async () => {
    const seqs = () => playTime.playtimeEvents.map(({ seq }) => seq);
    expect(seqs()).toEqual([1, 2, 3, 4, 5]);
    const listener = vi.fn();
    playTime.registerForPlayTimeEvents(listener);
    await add(A, 'PLAY_TIME_END', 1800);
    await add(A, 'PLAY_TIME_START', 1800);
    await add(A, 'PLAY_TIME_END', 2000);
    await add(C, 'PLAY_TIME_START', 2000);
    timerWrapperService.currentGameSeconds = 2150;
    // A has left the court after 1800 + 200 seconds, so the clock at 2150 adds nothing.
    expect(playTime.getPlayerPlayTimeInfo(A)).toMatchObject({ playTimeSec: 2000, isInGame: false });
    playTime.selectEventsForPlayer(C);
    // C came on at 2000 and still plays, which gives 2150 - 2000 = 150 seconds.
    expect(playTime.playerPlayTimeInfo$.value).toMatchObject([{ playTimeSec: 150, isInGame: true, playerName: 'C' }]);
    playTime.deSelectPlayer();
    expect(playTime.playerPlayTimeInfo$.value).toEqual([]);
    // Four added events follow the five starts, hence number 9 and four calls of the listener.
    expect([seqs().at(-1), listener.mock.calls.length]).toEqual([9, 4]);
    expect(gameDataService.addPlayTimeRecord).not.toHaveBeenCalled();
  });

  it('loads a stored game in its order', async () => {
    await add(A, 'PLAY_TIME_END', 300);
    const stored = playTime.playtimeEvents;
    const rows = convertPtmModelToPtmDto(stored).reverse();
    // The rows arrive backwards, and a copy of the latest one goes to the unknown player 999 as
    // number 7. Loading sorts by orderId and logs the unknown player without stopping; that event
    // stays last in the list, so the slice leaves it out.
    playTime.initFromExternalModel([...rows, { ...rows[0], playerId: 999, orderId: 7 }]);
    expect(playTime.playtimeEvents.slice(0, -1)).toEqual(stored);
    expect(timerWrapperService.setCurrentSeconds).toHaveBeenCalledExactlyOnceWith(300);
    expect(playTime.getPlayerPlayTimeInfo(A).playTimeSec).toBe(300);

    playTime.initFromExternalModel([]);
    expect(playTime.playtimeEvents).toEqual([]);
    // Without a last event there is no time to set, so the count stays at one.
    expect(timerWrapperService.setCurrentSeconds).toHaveBeenCalledOnce();
  });
});
