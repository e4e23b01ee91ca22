/*
 * Checks how GameHandlerService starts, continues and schedules games, with all its neighbours
 * faked. setUp lets them note their calls in one shared list, which shows the order of the steps,
 * and collects separately what is sent to the back end and what is started on the device. The
 * tests feed it games from storedGame and then compare these lists. As the exit guard listens on
 * the shared window, it is removed after each test.
 */
import { TestBed } from '@angular/core/testing';
import { BehaviorSubject } from 'rxjs';
import type { Player, Team } from '../accounts/team.model';
import type { PlayByPlayDto, PlayTimeDto, StoredGameDto, UpdateGameResultDto } from '../api/model/game.model';
import { fakeCore } from '../core/core.fixture';
import { Logger } from '../core/logger';
import type { GameModel, PlayTimeEvent } from '../stats-library';
import type { RunningGameDto, UploadState } from './data/running-game.service';
import { createGameModel, createGameTeamModel } from './engines/create-game-model';
import { removeExitGuard } from './exit-guard';
import type { GameDataService } from './game-data.service';
import { GameHandlerService } from './game-handler.service';
import { fakeConsumers } from './reset-statistics.fixture';

/**
 * The id is the character code of the name's first letter, 65 for "A", so names used in one team
 * need different first letters.
 */
const member = (name: string, fields: Partial<Player> = {}): Player => ({
  id: name.charCodeAt(0),
  name,
  deleted: false,
  position: 'cb',
  backNumber: 1,
  status: 'playing',
  ...fields,
});

/**
 * Covers the cases a line-up has to tell apart: A and G play, B is on the bench, C is out, D is
 * deleted and T is a coach.
 */
const team = (_id: number): Team => ({
  _id,
  internalTeamId: _id,
  teamname: `Team ${_id}`,
  gender: '',
  division: '',
  country: '',
  deleted: false,
  primaryColor: 'primary',
  secondaryColor: 'secondary',
  players: [
    member('A'),
    member('G', { position: 'gk' }),
    member('B', { status: 'bench' }),
    member('C', { status: 'out' }),
    member('D', { deleted: true }),
    member('T', { position: 'head_coach', status: 'active' }),
  ],
});

const names = (players: { name: string }[]) => players.map(({ name }) => name).join('');

// B makes the difference: on the bench in complete mode, on court in lite mode, which has no
// bench.
test.each([
  ['COMPLETE_MODE', 'AG', 'B'],
  ['LITE_MODE', 'AGB', ''],
] as const)('in %s %s stand on court, the bench is "%s", and nobody coaches from there', (gameType, court, bench) => {
  const model = createGameTeamModel(team(1), gameType);
  expect([names(model.currentField), names(model.currentBench)]).toEqual([court, bench]);
  // C, D and T are left out in both modes.
  expect(names(model.players)).toBe('AGB');
  // Disabled are just those on the bench: B in complete mode, nobody in lite mode.
  expect(names(model.players.filter(({ disabled }) => disabled))).toBe(bench);
});

/** A back end that fails on demand, and neighbours that note what they are asked for. */
function setUp({ isRefused = false, row = {}, device = {} } = {}) {
  const steps: string[] = [];
  // Gives back a function that notes the name when it is called, not now.
  const step = (name: string) => () => void steps.push(name);
  const playtimeEvents = [{ seq: 1 }] as PlayTimeEvent[];
  const posted: { id?: number; game: UpdateGameResultDto | unknown[] }[] = [];
  // Notes the step before it fails, so a refused request appears in steps but not in posted.
  const answer = async (name: string) => {
    steps.push(name);
    if (isRefused) throw new Error('refused');
  };
  const gameService = { initGame: step('game'), gameId: 0, gameHash: '' as string | null };
  const started: [RunningGameDto, PlayTimeEvent[], UploadState?][] = [];
  vi.spyOn(TestBed.inject(Logger), 'info').mockReturnValue();
  const service = TestBed.inject(GameHandlerService);
  service.initCore(
    fakeCore({
      uiEventDispatcherService: { clearAllSlots: step('selection'), resetEventStateToInitial: step('taps') },
      actionService: { disableAllButtons: step('buttons') },
      handballTimerService: {
        resetGame: step('clock'),
        leaveGame: step('left'),
        gameEnded$: new BehaviorSubject(false),
      },
      timerWrapperService: { initTimeWrapperService: step('seconds') },
      teamService: {
        getSelectedTeamById: team,
        saveTeamForGame: async (key: string, id: number) => void steps.push(`${key} ${id}`),
      },
      gameService,
      gameSeedService: { init: step('players') },
      playTimeService: {
        initFromInternalModel: step('play time'),
        playtimeEvents,
        convertPtmDtoToPtmModel: (row: object) => row,
      },
      eventBufferService: { init: step('buffer') },
      eventFeedService: { init: step('feed') },
      ...fakeConsumers(step('consumer')),
      gameStatsHandlerService: {
        createGamePlayerMap: step('player map'),
        // Leaves out the duration on purpose: the eventDuration of 4 expected in the restored
        // record has to be added by the service.
        convertPbpDtoToPbpModel: (record: object) => ({ ...record, eventTime: { secondsSinceStartOfGame: 5 } }),
      },
      videoTrackerService: {
        init: step('video'),
        // Turned into text at once, so that later changes to the lists can't alter what was noted.
        // The tests parse it back.
        restoreGameTrackState: (...lists: unknown[]) => steps.push(`restored ${JSON.stringify(lists)}`),
      },
      gameDataService: {
        localGames: {
          open: step('local games'),
          forgetRecords: async (id: number) => void steps.push(`forgotten ${id}`),
          // By default an empty row, which stands for a device with no unsent records of this
          // game.
          findGame: async () => row,
          readRecords: async () => device,
        },
        readGameSystems: step('game systems'),
        getGameSystemEnabledFlag: step('game systems'),
        // Notes the bare list of arguments, while updateGame below notes an id and one object.
        // That is why the game in posted has two possible types.
        saveEmptyGame: async (...game: unknown[]) => {
          await answer('posted');
          posted.push({ game });
          return { id: 7, accessHash: 'hash' };
        },
        updateGame: async (id: number, game: UpdateGameResultDto) => {
          await answer('posted');
          posted.push({ id, game });
        },
        transformToServerModel: (...args: Parameters<GameDataService['transformToServerModel']>) => {
          // The arguments go by position: the date is second, firstHalfEnded sixth, the game type
          // eighth and the status tenth. A changed signature has to be followed here.
          const [accountEquipoId, date, , , , firstHalfEnded, , gameType, , gameStatus] = args;
          const record = { accountEquipoId, date: date.toISOString(), firstHalfEnded, gameType, gameStatus };
          // Folder and goals come back blank, so a test that finds folder 4 or 12 goals proves
          // that the service filled them in from the stored game.
          return { ...record, folderId: null, goalsHome: 0 };
        },
        startNewGame: async (...game: (typeof started)[0]) => void started.push(game),
      },
    }),
  );
  return { service, steps, posted, started, gameService, playtimeEvents };
}

/** True when leaving the page now asks the user. */
const asksBeforeLeaving = () => !window.dispatchEvent(new Event('beforeunload', { cancelable: true }));

// Without this, a game started in one test would still ask before leaving in the next, where the
// answer may have to be no.
afterEach(removeExitGuard);

test('a new game begins with fresh services, then at the back end, then on the device', async () => {
  const { service, steps, posted, started, gameService, playtimeEvents } = setUp();
  await service.startGame(1, 2, 'COMPLETE_MODE', 'LIVE_MODE');
  // The consumers are filtered out, since their number and order don't matter here. "forgotten 7"
  // has to follow "posted", because the id comes from the back end's answer.
  expect(steps.filter((name) => name !== 'consumer').join(', ')).toBe(
    'selection, buttons, taps, clock, seconds, local games, game, VEL_HOME_TEAM 1, VEL_VISITOR_TEAM 2, players, ' +
      'game systems, game systems, play time, buffer, feed, posted, video, forgotten 7',
  );
  // The keys are positions in the argument list of saveEmptyGame: 2 is the third argument, the
  // play time events.
  expect(posted[0].game).toMatchObject({ 2: playtimeEvents, 3: 'COMPLETE_MODE', 4: 'LIVE_MODE', 5: 'started' });
  expect(started).toEqual([[{ id: 7, accessHash: 'hash' }, playtimeEvents, undefined]]);
  expect(gameService).toMatchObject({ gameId: 7, gameHash: 'hash' });
  expect(asksBeforeLeaving()).toBe(true);
});

test('who cannot start or continue a game is free again', async () => {
  // The first call fails when the game is created, the second when it is updated. Both must leave
  // the clock again, hence two entries, and neither may reach the device or keep the exit guard.
  const { service, steps, started } = setUp({ isRefused: true });
  await expect(service.startGame(1, 2, 'LITE_MODE', 'LIVE_MODE')).rejects.toThrow('refused');
  await expect(service.continueGame(storedGame())).rejects.toThrow('refused');
  expect(steps.filter((name) => name === 'left')).toHaveLength(2);
  expect(started).toEqual([]);
  expect(asksBeforeLeaving()).toBe(false);
});

test('a scheduled game keeps its id, address and folder', async () => {
  const { service, posted, started, playtimeEvents } = setUp();
  // The stored game as fifth argument makes this an update of game 8. Creating one would have
  // given id 7 and the address "hash".
  await service.startGame(
    1,
    2,
    'LITE_MODE',
    'LIVE_MODE',
    storedGame({ gameStatus: 'scheduled', gameMode: 'LIVE_MODE' }),
  );
  // Account and folder are those of the stored game, while the status moves on from "scheduled" to
  // "started".
  const kept = { accountEquipoId: 3, folderId: 4, gameStatus: 'started', gameType: 'LITE_MODE' };
  expect(posted).toMatchObject([{ id: 8, game: { ...kept, playerStatsDto: [] } }]);
  expect(started[0].slice(0, 2)).toMatchObject([{ ...kept, id: 8, accessHash: 'address' }, playtimeEvents]);
});

/**
 * The video second is what the tests vary to make one list of records newer than another.
 */
const record = (event: string, videoTimestamp: number, orderId = 1) =>
  ({ event, orderId, videoTimestamp, eventDuration: 4, offense: '1', defense: '2' }) as PlayByPlayDto;
const playTime = (playerId: number, event: string, orderId: number) => ({ playerId, event, orderId }) as PlayTimeDto;

test('a continued video game keeps its goals and gives its records back to the video tracker', async () => {
  const { service, steps, posted, started } = setUp();
  await service.continueGame(
    storedGame({ goalsHome: 12, firstHalfEnded: true, playByPlayDto: [record('GOAL', 90)], playTimeDto: [] }),
  );
  const { game } = posted[0] as { game: UpdateGameResultDto };
  expect(game).toMatchObject({ goalsHome: 12, folderId: 4, firstHalfEnded: true, gameStatus: 'saved' });
  // Compared as points in time, because the same moment may be written with "+00:00" or with "Z".
  expect(new Date(game.gameDateTime)).toEqual(new Date('2026-03-01T18:00:00Z'));
  // Its players have started to play long ago.
  expect(started[0].slice(1)).toEqual([[], { isUploadPending: 0, hasUnsentRecords: false }]);
  const eventTime = { secondsSinceStartOfGame: 5, eventDuration: 4 };
  // The player map is expected before the records are restored.
  expect(steps.slice(-2)).toEqual(['player map', expect.stringContaining('restored')]);
  expect(JSON.parse(steps.at(-1)!.slice('restored '.length))).toEqual([
    [{ ...record('GOAL', 90), tempOrderId: 1, eventTime }],
    [],
    true,
  ]);
});

// The device wins in the first row: it has unsent records, the same address as the stored game,
// and a newest second of 90 that equals the server's. A server at 95 is newer, the address
// "former" belongs to another game, and an empty row has nothing unsent.
test.each([
  ['on the device, whose last uploads failed', { hasUnsentRecords: true, accessHash: 'address' }, 90, 'device'],
  ['on another device meanwhile', { hasUnsentRecords: true, accessHash: 'address' }, 95, 'server'],
  ['at a back end set up anew', { hasUnsentRecords: true, accessHash: 'former' }, 90, 'server'],
  ['everywhere the same', {}, 90, 'server'],
])('goes on with the newest records: %s. They no longer end the game', async (_name, row, videoSecond, expected) => {
  // The end of the second half is the newest record, at second 90. It counts when the two sides
  // are compared but is gone afterwards, which leaves the goal.
  const ended = [record('SECOND_HALF_END', 90, 2), record('GOAL', 80)];
  // Player 1's end, with order 3, is dropped so that play can go on. Player 3's earlier one, with
  // order 2, stays.
  const ends = [playTime(1, 'PLAY_TIME_START', 1), playTime(1, 'PLAY_TIME_END', 3), playTime(3, 'PLAY_TIME_END', 2)];
  const { service, steps, started } = setUp({ row, device: { playByPlay: ended, playTime: ends } });
  await service.continueGame(storedGame({ playByPlayDto: [record('SAVE', videoSecond)], playTimeDto: [] }));
  const restored = JSON.parse(steps.at(-1)!.slice('restored '.length)) as [{ event: string }[], object[], boolean];
  const [records, events, isSaved] = restored;
  expect(records.map(({ event }) => event)).toEqual(expected === 'device' ? ['GOAL'] : ['SAVE']);
  expect(events).toMatchObject(
    expected === 'device' ? [{ playerId: 1, event: 'PLAY_TIME_START' }, { playerId: 3 }] : [],
  );
  // Records taken from the device remain marked as unsent, and the video tracker is told in the
  // same case that they are not saved.
  expect(started[0][2]).toEqual({ isUploadPending: 0, hasUnsentRecords: expected === 'device' });
  expect(isSaved).toBe(expected === 'server');
});

test('scheduling touches nothing of the running game', async () => {
  const { service, steps, posted } = setUp();
  const date = new Date('2026-05-01T18:00:00Z');
  await service.scheduleGame(1, 2, 'COMPLETE_MODE', 'LIVE_MODE', date, [5]);
  // Date and model are taken off the front, so rest begins with the third argument: no play time
  // events yet, and the list [5] passed on unchanged at the end.
  const [sentDate, model, ...rest] = posted[0].game as [Date, GameModel, ...unknown[]];
  expect([sentDate, model.startDate]).toEqual([date, date]);
  expect(rest).toEqual([[], 'COMPLETE_MODE', 'LIVE_MODE', 'scheduled', [5]]);
  // An exact match: a reset clock, a cleared selection or a team saved for the game would add a
  // step and fail here.
  expect(steps).toEqual(['posted']);
});

/**
 * Its id 8 and address "address" differ from the 7 and "hash" of a newly created game, so a test
 * can tell which of them was used. The given fields come last and override the defaults.
 */
function storedGame(fields: Partial<StoredGameDto> = {}): StoredGameDto {
  return {
    id: 8,
    accessHash: 'address',
    accountEquipoId: 3,
    folderId: 4,
    date: '2026-03-01T18:00:00.000+00:00',
    homeId: 1,
    visitorId: 2,
    goalsHome: 0,
    goalsVisitor: 0,
    gameType: 'LITE_MODE',
    gameMode: 'POST_LIVE_VIDEO_MODE',
    gameModelSnapshot: JSON.stringify(createGameModel(team(1), team(2), 'LITE_MODE')),
    firstHalfEnded: false,
    secondHalfEnded: false,
    playByPlayDto: [],
    playTimeDto: [],
    ...fields,
  } as StoredGameDto;
}
