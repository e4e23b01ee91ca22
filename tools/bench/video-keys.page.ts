/*
 * Measures how long an arrow key takes to change the painted game time on the page that tracks a
 * game from its video. The game and the tracker are the app's own services, and plain objects
 * stand in for the rest of `CoreService`. `measureKeys` first continues a game with a recorded
 * first half, then creates the page, loads a video and presses the keys one at a time. Each key
 * must change the time shown, else the run ends with an error.
 */
import 'zone.js';
import '@angular/compiler';
import { provideZoneChangeDetection, ViewChild } from '@angular/core';
import { createApplication } from '@angular/platform-browser';
import { provideIonicAngular } from '@ionic/angular/provide';
import { provideTranslateService } from '@ngx-translate/core';
import { BehaviorSubject } from 'rxjs';
import { CoreService } from '../../src/app/core/core.service';
import { Logger } from '../../src/app/core/logger';
import { startOfHalf } from '../../src/app/game-engine/clock/timer.model';
import type { RunningGameDto } from '../../src/app/game-engine/data/running-game.service';
import { GameService } from '../../src/app/game-engine/game.service';
import { playDemoGame } from '../../src/app/stats-library/demo-game';
import { VideoScoreBoardComponent } from '../../src/app/tracking/video/board/video-score-board.component';
import { GamePvComponent } from '../../src/app/tracking/video/page/game-pv.component';
import { VideoPlayerComponent } from '../../src/app/tracking/video/page/player/video-player.component';
import { VideoTrackerService } from '../../src/app/tracking/video/video-tracker.service';
import '../../src/styles/main.scss';
import { loadComponentFiles } from './component-files';

const WARM_UP = 10;
const ROUNDS = 60;

// The app's build tells the compiler of these.
for (const [component, field, child] of [
  [GamePvComponent, 'scoreBoard', VideoScoreBoardComponent],
  [GamePvComponent, 'player', VideoPlayerComponent],
  [VideoPlayerComponent, 'videoElement', 'video'],
] as const) {
  // Calls the decorator as a plain function on the prototype, which registers the field as a
  // signal query. This must happen before Angular compiles the component at its first use, or the
  // query would be missing from it.
  ViewChild(child, { isSignal: true } as object)(component.prototype, field);
}

/** What the page asks for while nobody taps a player. */
const services = {
  accountEquipoService: {},
  actionService: {},
  eventBufferService: { addPlayByPlayEvent() {}, closeTransactionNow: async () => undefined },
  gameDataService: {
    gameSystems$: new BehaviorSubject([]),
    gameSystemEnabled$: new BehaviorSubject(false),
    videoUpload$: new BehaviorSubject({ uploads: new Map() }),
  },
  gameLoadingService: { dismiss: async () => undefined },
  handballTimerService: { gameCounter$: new BehaviorSubject(startOfHalf('T1')) },
  storageService: { storage: { get: async () => undefined } },
  uiEventDispatcherService: { uiEventState$: new BehaviorSubject('INITIAL') },
  userService: { checkSwapFieldHalftime: () => false },
};

/** A full first half, as it is when the game is continued there. */
function continueGame({ gameService, videoTrackerService: tracker }: CoreService): void {
  // The 700 records span the whole game; only those of the first half are restored.
  const { game, playByPlay } = playDemoGame({ records: 700 });
  const firstHalf = playByPlay.filter(({ eventTime }) => eventTime.halftime === 'T1');
  // The game is set up before the tracker, and the tracker before its records are restored into
  // it.
  gameService.initGame(game, 'COMPLETE_MODE', 'POST_LIVE_VIDEO_MODE');
  tracker.init(new Date(), { id: 1 } as RunningGameDto, true);
  tracker.restoreGameTrackState(
    firstHalf.map((record) => ({ ...record, tempOrderId: record.orderId })),
    [],
    true,
  );
}

/** Milliseconds from each press of an arrow key to the frame that shows the game time. */
export async function measureKeys(): Promise<number[]> {
  await loadComponentFiles();
  // The element into which `bootstrap` below renders the page, so it has to exist by then.
  document.body.append(document.createElement('app-game-pv'));
  const app = await createApplication({
    providers: [
      provideZoneChangeDetection(),
      provideIonicAngular(),
      provideTranslateService(),
      { provide: CoreService, useValue: services },
      { provide: Logger, useValue: { debug() {}, error: console.error } },
    ],
  });
  // These two services come from the injector, so they can be added only once the app exists.
  // `Object.assign` changes `services` itself, the very object provided as `CoreService`, so
  // components find them there as well.
  const core = Object.assign(services, {
    gameService: app.injector.get(GameService),
    videoTrackerService: app.injector.get(VideoTrackerService),
  }) as unknown as CoreService;
  core.gameService.initCore(core);
  core.videoTrackerService.initCore(core);
  // Comes before `bootstrap`, so that the page finds the game and its records when it is created.
  continueGame(core);
  const { instance: page } = app.bootstrap(GamePvComponent);
  page.setDirectLink('/local-backend/demo-game.mp4');
  // Draws the page at once, so that the `video` element can be looked up in the next line.
  app.tick();
  const video = document.querySelector('video')!;
  // An error also ends the wait, so the keys are measured even if the browser cannot play the
  // file. Nothing is awaited between the tick and this line, so neither event can fire unnoticed
  // in between.
  await new Promise((resolve) => (video.onloadeddata = video.onerror = resolve));

  const shown = () => document.querySelector('.game-time')!.textContent;
  const press = (key: string) =>
    new Promise<number>((resolve) => {
      const start = performance.now();
      // `dispatchEvent` runs the listeners before it returns, so their work is part of the time.
      // The event bubbles, so listeners on the document and the window get it too.
      document.body.dispatchEvent(new KeyboardEvent('keydown', { key, bubbles: true, cancelable: true }));
      // The next task comes after the frame.
      requestAnimationFrame(() => setTimeout(() => resolve(performance.now() - start)));
    });
  const times: number[] = [];
  for (let round = 0; round < WARM_UP + ROUNDS; round++) {
    const before = shown();
    // Left and right take turns, starting with left, so the video moves to and fro and does not
    // run up against its start or end.
    times.push(await press(round % 2 ? 'ArrowRight' : 'ArrowLeft'));
    if (shown() === before) throw new Error(`The game time stays at ${before}`);
    // A pause outside the measured time, so that work still going on after one key does not slow
    // the next.
    await new Promise((resolve) => setTimeout(resolve, 50));
  }
  // Of 70 times the first 10 are dropped, which leaves 60.
  return times.slice(WARM_UP);
}
