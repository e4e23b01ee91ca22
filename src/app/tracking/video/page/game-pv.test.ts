/*
 * Drives the page class without its template, against fakes of the services, the player and the
 * score board. The fakes share their state: a pause moves the player, the page hands that second
 * to the tracker, and the dispatcher keeps the open event with its timestamp. Calls that matter
 * leave a word in one list, so the tests can compare their order too.
 */
import { TestBed } from '@angular/core/testing';
import { BehaviorSubject } from 'rxjs';
import { fakeCore } from '../../../core/core.fixture';
import { CoreService } from '../../../core/core.service';
import { Logger } from '../../../core/logger';
import { startOfHalf } from '../../../game-engine/clock/timer.model';
import type { SelectionUiEvent, UiEventState } from '../../../game-engine/ui-event.model';
import type { HalfTime, Phase } from '../../../stats-library';
import type { VideoPlayByPlayEvent, VideoTimerModel } from '../video-tracker.model';
import { GamePvComponent } from './game-pv.component';

/** The page without its screen, with a video that stands wherever it is told to. Notes in `steps` what happens. */
function openPage(edited?: object) {
  const steps: string[] = [];
  const gameCounter$ = new BehaviorSubject<VideoTimerModel>({ ...startOfHalf('T1'), currentClockMode: 'START' });
  const currentVideoTime$ = new BehaviorSubject(0);
  const dispatcher = {
    prepareGoalPopover: () => undefined,
    playerSelectEvent: undefined as SelectionUiEvent | undefined,
    phasesSelectEvent: undefined as { payload: { phaseSelected: Phase } } | undefined,
    eventSlots: [],
    uiEventState$: new BehaviorSubject<UiEventState>('INITIAL'),
    // Opens an event without a note, while pushEventSlot notes the type and closes whatever was
    // open.
    pushEventSlot0: (event: SelectionUiEvent) => void (dispatcher.playerSelectEvent = event),
    pushEventSlot: ({ eventType }: { eventType: string }) => {
      steps.push(eventType);
      dispatcher.playerSelectEvent = undefined;
    },
    pushExtraTimeoutEventSlot: ({ eventType }: { eventType: string }) => void steps.push(eventType),
    // Replaces the timestamp as a whole, so an earlier eventDuration doesn't survive a pause that
    // brings none. With no event open it throws, and the test fails.
    updatePlayerEventWithVideoTime: (timestamp: SelectionUiEvent['timestamp']) =>
      void Object.assign(dispatcher.playerSelectEvent!, { timestamp }),
  };
  const core = fakeCore({
    actionService: {},
    gameDataService: {
      gameSystems$: new BehaviorSubject([]),
      gameSystemEnabled$: new BehaviorSubject(false),
      videoUpload$: new BehaviorSubject({ uploads: new Map(), progress: 100 }),
    },
    gameService: {
      gameMode$: new BehaviorSubject('COMPLETE_MODE'),
      applyTimeOut: () => void steps.push('box taken'),
    },
    popoverCtrl: { dropPrepared: () => undefined },
    modalCtrl: {
      // The dialog closes at once with the given data; undefined stands for one that was left
      // without saving.
      create: async () => ({ present: async () => undefined, onDidDismiss: async () => ({ data: edited }) }),
    },
    gameSystemService: { gameSystemSelected: [] as unknown[], clearSelections: () => undefined },
    uiEventDispatcherService: dispatcher,
    userService: { checkSwapFieldHalftime: () => false },
    videoTrackerService: {
      currentVideoTime$,
      gameCounter$,
      gameEnded$: new BehaviorSubject(false),
      gameRunning$: new BehaviorSubject(true),
      homeOverviewStatsModel$: new BehaviorSubject([]),
      visitorOverviewStatsModel$: new BehaviorSubject([]),
      // Keeps the second only. The half doesn't follow from it, so a test changes halves through
      // gameCounter$.
      onVideoProgress: (time: number) => currentVideoTime$.next(time),
      lookBack: () => undefined,
      calculateClockContainerFromVideoSignal: () => ({}),
      updatePlayByPlayEvent: () => void steps.push('corrected'),
      deletePlayByPlayEvent: async ({ event }: VideoPlayByPlayEvent) => void steps.push(`${event} deleted`),
    },
  });
  TestBed.configureTestingModule({
    providers: [
      { provide: CoreService, useValue: core },
      { provide: Logger, useValue: { debug: () => undefined } },
    ],
  });
  // takeUntilDestroyed in the constructor needs an injection context. Made with new, the page gets
  // no lifecycle calls, so ngOnInit doesn't run.
  const page = TestBed.runInInjectionContext(() => new GamePvComponent());
  const player = {
    currentTime: 0,
    eventStart: undefined as number | undefined,
    removeEventStart: () => void (player.eventStart = undefined),
    playVideo: async () => void steps.push('play'),
    pauseVideo: () => void steps.push('pause'),
    seek: (second: number) => void (player.currentTime = second),
  };
  // Notes the state and the second before it switches, so the text tells where the tracker stood
  // at that moment.
  const onRunningToggle = () => {
    const isRunning = gameCounter$.value.currentClockMode === 'START';
    steps.push(`clock ${isRunning ? 'stopped' : 'started'} at ${Math.round(currentVideoTime$.value)}`);
    gameCounter$.next({ ...gameCounter$.value, currentClockMode: isRunning ? 'STOP' : 'START' });
  };
  // There is no view to search, and a required viewChild throws when it is read without a result.
  // Plain functions take the place of both queries.
  Object.assign(page, { player: () => player, scoreBoard: () => ({ onRunningToggle }) });
  // Tells the page of a pause directly, without the player's pauseVideo, so no 'pause' is noted.
  const pauseAt = (second: number) => {
    player.currentTime = second;
    page.onVideoEventReceived(false);
  };
  const select = () => page.onFieldPlayerSelected({ player: { id: 7 } as never, teamMarker: 'HOME' });
  return { page, player, dispatcher, steps, gameCounter$, pauseAt, select };
}

// The pause at 280 finds no event open. At 300 the length is 300 - 288 = 12, and the page then
// removes the start. So 305 has no length, and its replay begins 13 seconds before, the default
// for positional offense.
test('each pause gives the open event its time, and the first one its recorded length', () => {
  const { page, player, dispatcher, pauseAt, select } = openPage();
  pauseAt(280);
  select();
  player.eventStart = 288;
  const stamps = [300, 305].map((second) => {
    pauseAt(second);
    const { secondsSinceStartOfGame, eventDuration } = dispatcher.playerSelectEvent!.timestamp;
    return [secondsSinceStartOfGame, eventDuration, page.generateVideoPopupStartTime()];
  });
  expect(stamps).toEqual([
    [300, 12, 288],
    [305, undefined, 292],
  ]);
});

test('a replay of a fast break begins 8 seconds before, but not before the video', () => {
  const { page, player, dispatcher } = openPage();
  dispatcher.phasesSelectEvent = { payload: { phaseSelected: 'FAST_BREAK' } };
  const starts = [5, 20].map((second) => {
    player.currentTime = second;
    return page.generateVideoPopupStartTime();
  });
  // 5 - 8 would be -3 and is held at 0, while 20 - 8 gives 12.
  expect(starts).toEqual([0, 12]);
});

// The first reset comes while the video is in view, and the last when the event view is closed
// already. Only the one after the pause may start the video.
test('the video goes on when the event is over', () => {
  const { steps, dispatcher, pauseAt, select } = openPage();
  dispatcher.uiEventState$.next('EVENT_RESET');
  select();
  pauseAt(300);
  dispatcher.uiEventState$.next('EVENT_RESET');
  dispatcher.uiEventState$.next('EVENT_RESET');
  expect(steps).toEqual(['play']);
});

test('the clock stops for a suspension where the event was, whatever was looked at since, and for no yellow card', () => {
  const { page, player, steps, pauseAt, select } = openPage();
  for (const suspension of ['YELLOW_CARD', 'RED_CARD'] as const) {
    select();
    pauseAt(300);
    player.currentTime = 290;
    page.onSuspensionSelected(suspension);
  }
  // The player stands at 290, but stopClock takes the tracker back to the second kept at the pause
  // before it toggles the clock.
  expect(steps).toEqual(['SUSPENSION_EVENT_SELECTED', 'SUSPENSION_EVENT_SELECTED', 'clock stopped at 300']);
});

test('a time-out stops a running clock first', () => {
  const { page, player, steps } = openPage();
  player.currentTime = 70.4;
  page.onTimeOutSelected({ teamMarker: 'HOME', index: 0 });
  page.onTimeOutSelected({ teamMarker: 'HOME', index: 1 });
  const taken = ['box taken', 'TIMEOUT_EVENT'];
  // 70.4 is rounded to 70. The second time-out finds the clock at STOP; another toggle would start
  // it again.
  expect(steps).toEqual(['clock stopped at 70', ...taken, ...taken]);
});

test.each<[HalfTime, 'START' | 'STOP', number, string[]]>([
  ['T2', 'STOP', 0, ['pause']],
  ['T2', 'START', 300, ['pause']],
  // The second half was begun before the picture of its start was reached.
  ['T2', 'START', 1, []],
])('in the other half (%s, %s, %d) the video stops', (halfTime, currentClockMode, counterSecSinceStart, expected) => {
  const { steps, gameCounter$ } = openPage();
  // The page skips the counter's first value, so this is the first change of half that it acts on.
  gameCounter$.next({ ...gameCounter$.value, halfTime, currentClockMode, counterSecSinceStart });
  expect(steps).toEqual(expected);
  // The exception for a half that has just begun holds for T2 alone, so the way back pauses the
  // video in each case.
  gameCounter$.next({ ...startOfHalf('T1'), currentClockMode: 'START' });
  expect(steps).toEqual([...expected, 'pause']);
});

test('an event that is open when the first half ends belongs to it, though the video stops behind it', () => {
  const { player, dispatcher, gameCounter$, pauseAt, select } = openPage();
  pauseAt(1795);
  select();
  // The pause is reported at once, when the counter is already in T2, and stamps the event anew.
  // The page must have read the event's half before it pauses, else T1 would be lost.
  player.pauseVideo = () => void pauseAt(1801);
  gameCounter$.next({ ...startOfHalf('T2'), currentClockMode: 'STOP' });
  expect(dispatcher.playerSelectEvent!.timestamp.halftime).toBe('T1');
});

test.each([
  [{ phase: 'OFFENSE_POSITIONAL' }, 5, undefined, 0],
  [{ phase: 'OFFENSE_POSITIONAL' }, 5, 3, 2],
  [{ phase: 'COUNTER_GOAL' }, 50, undefined, 40],
])('shows an event (%o) of second %d with length %s from %d on', (event, second, eventDuration, expected) => {
  const { page, player } = openPage();
  // Holds at 0 as the real player does, since the page passes on 5 - 13 = -8. The other rows give
  // 5 - 3 = 2 and 50 - 10 = 40.
  player.seek = (time) => void (player.currentTime = Math.max(0, time));
  const eventTime = { secondsSinceStartOfGame: second, eventDuration };
  page.onNavigateEvent({ ...event, eventTime } as VideoPlayByPlayEvent);
  expect(player.currentTime).toBe(expected);
});

test.each([
  ['plays on when nothing is', undefined, ['pause', 'play']],
  ['shows the event when it is', {}, ['pause', 'pause', 'corrected']],
])('the video stands while an event is corrected, and %s', async (_name, edited, expected) => {
  const { page, steps } = openPage(edited);
  // Without this the page would take the video for paused and not play it again after a cancelled
  // edit.
  page.onVideoEventReceived(true);
  await page.onEditEvent({ phase: 'COUNTER_GOAL', eventTime: { secondsSinceStartOfGame: 50 } } as VideoPlayByPlayEvent);
  expect(steps).toEqual(expected);
});

// The second call is refused although the first has been awaited. It brings no 'pause' either,
// because the jump to the event lies under the same guard as the deletion.
test('a double tap deletes one event', async () => {
  const { page, steps } = openPage();
  const eventTime = { secondsSinceStartOfGame: 50 };
  const [row, next] = ['GOAL', 'SAVE'].map((event) => ({ event, eventTime }) as VideoPlayByPlayEvent);
  await page.onDeleteEvent(row);
  await page.onDeleteEvent(next);
  expect(steps).toEqual(['pause', 'GOAL deleted']);
});
