/*
 * Renders the score board with a fake core and checks what it shows and what it asks of the
 * services. The fakes, the toasts and the board's suspension output write into one list, `steps`,
 * so a test can compare the order of calls across services. The streams, the account and the `let`
 * variables are shared by the tests, which set them before the action that reads them. Time is
 * faked: the saves by the minute, the lock against double taps and the late answer of the popover
 * move on when a test advances it.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { BehaviorSubject, of } from 'rxjs';
import { fakeCore } from '../../../core/core.fixture';
import { CoreService } from '../../../core/core.service';
import { startOfHalf } from '../../../game-engine/clock/timer.model';
import type { HalfTime } from '../../../stats-library';
import type { ClockMode } from '../video-tracker.model';
import { VideoTrackerStreams } from '../video-tracker-streams';
import { VideoScoreBoardComponent } from './video-score-board.component';

const steps: string[] = [];
const streams = new VideoTrackerStreams();
const account = { xpsReminder: false };
let uploadToXPS: boolean;
let transfer: () => Promise<{ status: boolean; message: string }>;
let isFirstHalf: boolean;

beforeEach(() => {
  vi.useFakeTimers();
  streams.resetSubjects();
  streams.isVideoInPlace$.next(true);
  // Emptied in place, because the fakes and the tests hold this same array.
  steps.length = 0;
  isFirstHalf = true;
  transfer = async () => ({ status: true, message: 'ok' });
  const core = fakeCore({
    accountEquipoService: { selectedAccountEquipo$: new BehaviorSubject({ account }) },
    storageService: { storage: { get: async () => undefined } },
    videoTrackerService: {
      ...streams,
      // A getter, because `endFirstHalf` and the tests change the flag after this object was
      // built. A plain property would keep the value from the set-up.
      get isSecondHalfTimeNotStarted() {
        return isFirstHalf;
      },
      addClockEvent: (mode: ClockMode) => void steps.push(mode),
      endFirstHalf: () => {
        steps.push('end of half');
        isFirstHalf = false;
      },
      endGame: async () => {
        steps.push('end of game');
        // Set before the promise of `endGame` settles, so a save asked for right after the call
        // already finds the game ended.
        streams.gameEnded$.next(true);
      },
      // A save behind the end of the game leaves no step, so the minutes that pass afterwards
      // don't show up in the expected lists.
      saveGame: async () => void (streams.gameEnded$.value || steps.push('save')),
    },
    gameDataService: {
      getGameIdRunning: () => 7,
      sendGameToXps: async (id: number) => {
        steps.push(`game ${id} to XPS`);
        return transfer();
      },
    },
    popoverCtrl: {
      create: async () => {
        steps.push('question');
        // The answer comes 90 seconds after the popover was created, longer than the minute
        // between two saves, so a save falls into the wait. `setTimeout` hands its third argument
        // to `resolve`.
        const answer = new Promise((resolve) => setTimeout(resolve, 90_000, { data: { uploadToXPS } }));
        return { present: async () => undefined, onDidDismiss: () => answer };
      },
    },
    toastCtrl: {
      create: async ({ message }: { message: string }) => ({ present: async () => void steps.push(message) }),
    },
    trans: { instant: (text: string) => text },
  });
  TestBed.configureTestingModule({
    providers: [provideTranslateService(), { provide: CoreService, useValue: core }],
  });
});
afterEach(() => vi.useRealTimers());

const clock = (halfTime: HalfTime, gameCounter: string, currentClockMode: ClockMode = 'STOP') => ({
  ...startOfHalf(halfTime),
  gameCounter,
  currentClockMode,
});

function showBoard(inputs: Partial<VideoScoreBoardComponent>) {
  const fixture = TestBed.createComponent(VideoScoreBoardComponent);
  const set = (changes: Partial<VideoScoreBoardComponent>) => {
    // `setInput` also marks the view for checking, which a plain assignment to the instance
    // wouldn't do.
    for (const [name, value] of Object.entries(changes)) fixture.componentRef.setInput(name, value);
    fixture.detectChanges();
  };
  set({ homeTeamName: 'Alba', visitorName: 'Ría', homeScore: 14, visitorScore: 12, ...inputs });
  const view: HTMLElement = fixture.nativeElement;
  const texts = (selector: string) => [...view.querySelectorAll(selector)].map((it) => it.textContent!.trim());
  const find = (selector: string) => view.querySelector<HTMLButtonElement>(selector)!;
  // Looks the element up anew for each tap, since the tap before may have redrawn the board.
  const tap = (selector: string) => {
    find(selector).click();
    fixture.detectChanges();
  };
  return { board: fixture.componentInstance, fixture, set, texts, find, tap };
}

test.each([
  { timerModel: clock('T1', '00:00'), end: [] },
  { timerModel: clock('T1', '00:00'), isRunning: true, end: ['End 1st Half'] },
  { timerModel: clock('T1', '30:00'), isOver: true, end: ['End game'] },
  { timerModel: clock('T2', '00:00'), isOver: true, end: [] },
  { timerModel: clock('T2', '30:00'), isOver: true, isEnded: true, end: [] },
])('$timerModel.halfTime $timerModel.gameCounter: $end', ({ timerModel, isRunning, isOver, isEnded, end }) => {
  // Streams and flag are set before the board is created, so its first rendering already sees
  // them. `!!` turns the flags that a row leaves out into false.
  streams.gameRunning$.next(!!isRunning);
  streams.gameEnded$.next(!!isEnded);
  isFirstHalf = !isOver;
  expect(showBoard({ timerModel }).texts('.end ion-button')).toEqual(end);
});

test('the teams change sides, and a badge belongs to its team', async () => {
  const timerModel = clock('T2', '12:05', 'START');
  // 3599.6 seconds round to 3600, which has to read 60:00 and not 59:60.
  const { board, texts, tap } = showBoard({ timerModel, needToSwapFieldHalftime: true, videoTimestamp: 3599.6 });
  // Goes into the same list as the clock events, which proves that the clock is stopped before the
  // suspension is passed on.
  board.suspensionToBench$.subscribe((team) => steps.push(team));
  expect([texts('b'), texts('.score .digits span'), texts('dl > *')]).toEqual([
    ['Ría', 'Alba'],
    ['12', '14'],
    ['2nd half', 'Game time', '12:05', 'Video time', '60:00'],
  ]);
  streams.gameCounter$.next(timerModel);
  tap('.teams button:last-of-type');
  // A double tap leaves the clock stopped, and asks once.
  tap('.teams button:last-of-type');
  await vi.advanceTimersByTimeAsync(0);
  expect(steps).toEqual(['save', 'STOP', 'HOME']);
});

test('the clock waits for the video, and says when the video has left it behind', () => {
  const { find, set, tap, fixture } = showBoard({ timerModel: clock('T1', '12:05'), videoPlaying$: of(true) });
  expect(find('.clock').disabled).toBe(true);
  set({ isGameClockButtonEnable: true });
  expect(find('.clock').classList).toContain('-left-behind');
  tap('.clock');
  // The tap merely asks for START. The board shows a running clock once the new timer model comes
  // in.
  set({ timerModel: clock('T1', '12:05', 'START') });
  expect(find('.clock').classList).not.toContain('-left-behind');
  streams.isVideoInPlace$.next(false);
  fixture.detectChanges();
  const controls = [...fixture.nativeElement.querySelectorAll('button, ion-button')];
  expect(controls.map((control) => control.disabled)).toEqual([true, true, true, true]);
  expect(steps).toEqual(['save', 'START']);
});

test('a double tap on the end of the first half leaves the game running', async () => {
  const { tap, texts } = showBoard({ timerModel: clock('T1', '30:00') });
  tap('.end ion-button');
  expect(texts('.end')).toEqual(['End game']);
  tap('.end ion-button');
  await vi.advanceTimersByTimeAsync(900);
  tap('.end ion-button');
  // The lock holds at 900 ms and is gone at 1000 ms. The ignored taps at 0 and 900 ms don't
  // prolong it, or the tap at 1000 ms would be lost too.
  expect(steps).toEqual(['save', 'end of half']);
  await vi.advanceTimersByTimeAsync(100);
  tap('.end ion-button');
  expect(steps).toEqual(['save', 'end of half', 'end of game']);
});

test.each([
  { xpsReminder: false, then: ['end of game'] },
  { xpsReminder: true, yes: false, then: ['save', 'question', 'save', 'end of game'] },
  {
    xpsReminder: true,
    yes: true,
    then: ['save', 'question', 'save', 'end of game', 'game 7 to XPS', 'Successfully transferred Game to XPS!'],
  },
  {
    xpsReminder: true,
    yes: true,
    refusal: 'no token',
    then: [
      'save',
      'question',
      'save',
      'end of game',
      'game 7 to XPS',
      'Error while transferring Game to XPS: no token',
    ],
  },
  {
    xpsReminder: true,
    yes: true,
    failure: 'offline',
    then: ['save', 'question', 'save', 'end of game', 'game 7 to XPS', 'Error while transferring Game to XPS: offline'],
  },
])('every minute counts until the end: $then', async ({ xpsReminder, yes = false, refusal, failure, then }) => {
  account.xpsReminder = xpsReminder;
  uploadToXPS = yes;
  // A refused transfer resolves with status false, a failed one rejects. Both have to end in a
  // toast with the message.
  if (refusal) transfer = async () => ({ status: false, message: refusal });
  if (failure) transfer = () => Promise.reject({ status: false, message: failure });
  const { board } = showBoard({ timerModel: clock('T2', '30:00') });
  // The saves fall at 0, 60 and 120 seconds, and the next one is due at 180.
  await vi.advanceTimersByTimeAsync(125_000);
  expect(steps.splice(0)).toEqual(['save', 'save', 'save']); // the first at once: only a saved game can be continued
  // The event itself doesn't tell whether the page was hidden or shown, so the property has to say
  // it.
  vi.spyOn(document, 'hidden', 'get').mockReturnValue(true);
  const hide = () => document.dispatchEvent(new Event('visibilitychange'));
  hide();
  expect(steps.splice(0)).toEqual(['save']);
  // Not awaited: with the reminder on, the answer comes when the faked time moves on further down,
  // and waiting here would block the test.
  void board.onEndGame();
  hide();
  // With a reminder the question is put at second 125 and answered at 215, so the save at 180 lies
  // between them. Those due at 240 and 300 come after the end and leave no step.
  await vi.advanceTimersByTimeAsync(180_000);
  expect(steps).toEqual(then);
});
