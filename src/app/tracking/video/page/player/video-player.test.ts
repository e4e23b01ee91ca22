/*
 * Drives the video player component through its keys, methods and inputs and checks what it does
 * to a video element that never really plays. openPlayer replaces the element's time, pause and
 * loading state by plain properties that the tests assign, so media events have to be dispatched
 * by hand where a test needs them. press sends keys through the document body and reports which
 * ones the player took, and playUpTo builds on it to mark a stretch as played. A recurring rule is
 * that a running half limits seeking to the furthest second reached. A table at the end checks
 * neatTime.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { Logger } from '../../../../core/logger';
import { neatTime } from './neat-time';
import { VideoPlayerComponent } from './video-player.component';

/** A player with a video that stands wherever it is told to. */
function openPlayer(inputs: Partial<VideoPlayerComponent> = {}) {
  TestBed.configureTestingModule({
    providers: [provideTranslateService({}), { provide: Logger, useValue: { debug: () => undefined } }],
  });
  const fixture = TestBed.createComponent(VideoPlayerComponent);
  for (const [name, value] of Object.entries({ src: 'game.mp4', ...inputs }))
    fixture.componentRef.setInput(name, value);
  const element: HTMLElement = fixture.nativeElement;
  // Own properties shadow the accessors of the media element. They are in place before the first
  // change detection, and play and pause merely flip paused: neither fires an event.
  const video = Object.defineProperties(element.querySelector('video')!, {
    currentTime: { value: 0, writable: true },
    paused: { value: true, writable: true },
    readyState: { value: 4, writable: true },
    videoWidth: { value: 64, writable: true },
    play: { value: async () => void Object.assign(video, { paused: false }) },
    pause: { value: () => void Object.assign(video, { paused: true }) },
    load: { value: vi.fn() },
  });
  document.body.append(element);
  fixture.detectChanges();
  const press = (...keys: string[]) =>
    keys.map((key) => {
      // The player shows that it took a key by preventing its default, which works on a cancelable
      // event only.
      const event = new KeyboardEvent('keydown', { key, bubbles: true, cancelable: true });
      document.body.dispatchEvent(event);
      fixture.detectChanges();
      return event.defaultPrevented;
    });
  const playUpTo = (second: number) => {
    // Expects a paused video, since the space key toggles. The time is set while it plays, so that
    // the second key pauses at the end of a played stretch.
    press(' ');
    video.currentTime = second;
    press(' ');
  };
  return { fixture, player: fixture.componentInstance, element, video, press, playUpTo };
}

// The steps grow by 1, 3, 10 and 30 seconds and then stay at 30: 0, 1, 4, 14, 44, 74. The "s" in
// between does not reset them, but the other arrow does: 74, 73, 70, and back with 1 to 71.
test('an arrow that is pressed again leads further, until the other one is', () => {
  const { video, press } = openPlayer();
  const times = ['Right', 'Right', 'Right', 's', 'Right', 'Right', 'Left', 'Left', 'Right'].map((key) => {
    press(key === 's' ? key : `Arrow${key}`);
    return video.currentTime;
  });
  expect(times).toEqual([1, 4, 14, 14, 44, 74, 73, 70, 71]);
});

// The speeds form a ladder of 1, 1.5, 2 and 4 whose ends hold. A speed of 8 lies above it and
// counts like the top: up gives 4, down gives 2.
test.each([
  [1, 1.5, 1],
  [1.5, 2, 1],
  [2, 4, 1.5],
  [4, 4, 2],
  [8, 4, 2],
])('from speed %d the keys lead to %d and %d', (speed, faster, slower) => {
  const { player, video, press } = openPlayer();
  const reached = ['ArrowUp', 'ArrowDown'].map((key) => {
    // Set anew for each key, or the second would start where the first led: from 2 up to 4, then
    // down to 2 instead of 1.5.
    player.onPlaybackSpeedChanged(speed);
    press(key);
    return video.playbackRate;
  });
  expect(reached).toEqual([faster, slower]);
});

test('while a half runs the video leads no further than it has been played', () => {
  const { fixture, player, video, playUpTo } = openPlayer();
  const step = (direction: 'FORWARD' | 'BACKWARD') => {
    player.onStepSizeChanged({ stepSize: '30_SEC', direction });
    return video.currentTime;
  };
  playUpTo(40);
  expect(step('FORWARD')).toBe(70);
  // A half takes the position at its start as reached, so beginning it at 70 would raise the limit
  // from 40 to 70.
  player.seek(40);
  fixture.componentRef.setInput('isHalfRunning', true);
  // From 40 forward is refused, back leads to 10, then to 0 instead of -20, forward to 30, and
  // then to 40 instead of 60.
  expect([step('FORWARD'), step('BACKWARD'), step('BACKWARD'), step('FORWARD'), step('FORWARD')]).toEqual([
    40, 10, 0, 30, 40,
  ]);
  // By the browser's own means.
  video.currentTime = 90;
  video.dispatchEvent(new Event('seeking'));
  expect(video.currentTime).toBe(40);
});

test('a half may begin where the video was not played yet', () => {
  const { fixture, player, video } = openPlayer();
  player.seek(700);
  fixture.componentRef.setInput('isHalfRunning', true);
  // Going back to 690 does not lower the limit: 710 still ends at 700, where the half began.
  const times = [690, 710].map((second) => {
    player.seek(second);
    return video.currentTime;
  });
  expect(times).toEqual([690, 700]);
});

test('a pause is told where it was, also when the video is moved at once', () => {
  const { player, video } = openPlayer();
  const told: [boolean, number][] = [];
  player.playing$.subscribe((isPlaying) => told.push([isPlaying, video.currentTime]));
  player.togglePlay();
  video.dispatchEvent(new Event('play'));
  video.currentTime = 40;
  player.togglePlay();
  player.seek(10);
  // A browser fires this event only after the call to pause has returned, when the video may
  // already stand at 10. The pause must have been told before, at 40, and the late event must not
  // tell it twice.
  video.dispatchEvent(new Event('pause'));
  expect(told).toEqual([
    [true, 0],
    [false, 40],
  ]);
});

test('nobody plays or moves the video behind the event buttons', () => {
  const { video, press } = openPlayer({ isCovered: () => true });
  video.currentTime = 40;
  press(' ', 'ArrowLeft');
  expect([video.paused, video.currentTime]).toEqual([true, 40]);
});

test.each([
  ['stays at its end while a half runs', true, false],
  ['gives an open event its time there', false, true],
  ['begins anew while nothing is tracked', false, false],
])('a video that is over %s', (_name, isHalfRunning, isEventOpen) => {
  const told: boolean[] = [];
  // Stands for an event that opens as soon as a pause is told, so the player has to ask again
  // after telling it.
  const isCovered = () => isEventOpen && told.includes(false);
  const { player, video, press } = openPlayer({ isHalfRunning, isCovered });
  player.playing$.subscribe((isPlaying) => told.push(isPlaying));
  Object.defineProperty(video, 'ended', { value: true });
  void player.playVideo(); // as after each event
  expect([video.paused, told]).toEqual([true, [false]]);
  // Emptied in place, because the subscription and isCovered share this array. With it empty
  // nothing is covered, and the space key gets through to the player again.
  told.length = 0;
  press(' ');
  expect([video.paused, told]).toEqual([isHalfRunning || isEventOpen, [false]]);
});

test('a continued game goes on at its last event', () => {
  const { fixture, video } = openPlayer({ videoTimeOnLoad: 500, isHalfRunning: true });
  const times: number[] = [];
  fixture.componentInstance.progress$.subscribe(() => times.push(video.currentTime));
  video.dispatchEvent(new Event('loadeddata'));
  // The time on load also counts as reached, so 510 is cut back to 500.
  fixture.componentInstance.seek(510);
  expect([times[0], video.currentTime]).toEqual([500, 500]);
});

test('after "Back" the video, which Safari loads anew, stands where it was left', () => {
  const { fixture, player, video, playUpTo } = openPlayer();
  const isPlaying: boolean[] = [];
  player.playing$.subscribe((it) => isPlaying.push(it));
  const load = () => {
    Object.assign(video, { readyState: 4 });
    video.dispatchEvent(new Event('loadeddata'));
  };
  const goBack = () => {
    Object.assign(video, { currentTime: 0, paused: true, readyState: 0 });
    // The emptied video reports second 0 here. The player must keep the time it knew, which is
    // read before the new data arrives.
    video.dispatchEvent(new Event('timeupdate'));
    const before = player.currentTime;
    load();
    return [before, player.currentTime];
  };
  Object.defineProperty(video, 'duration', { value: 600 });
  load();
  fixture.componentRef.setInput('isHalfRunning', true);
  playUpTo(530);
  player.seek(500);
  expect(goBack()).toEqual([500, 500]);
  // The limit outlives the loading: 600 is within the duration, but only 530 had been played.
  player.seek(600);
  expect(player.currentTime).toBe(530);
  player.togglePlay();
  video.dispatchEvent(new Event('play'));
  expect([goBack(), isPlaying.at(-1)]).toEqual([[530, 530], false]);
});

test('a file without a video is told, but not a video that breaks off', () => {
  const { fixture, video } = openPlayer();
  const told: string[] = [];
  fixture.componentInstance.unplayable$.subscribe(() => told.push('unplayable'));
  video.dispatchEvent(new Event('error'));
  Object.defineProperty(video, 'duration', { value: 600 });
  Object.assign(video, { videoWidth: 0 });
  video.dispatchEvent(new Event('loadeddata')); // of the sound alone
  expect(told).toEqual(['unplayable', 'unplayable']);
  Object.assign(video, { videoWidth: 64 });
  video.dispatchEvent(new Event('loadeddata'));
  // Once a picture has loaded, an error no longer counts as unplayable, so the two earlier reports
  // remain the only ones.
  video.dispatchEvent(new Event('error'));
  expect(told).toHaveLength(2);
});

test('a shortcut presses no button, and a dialog has its keys for itself', async () => {
  const { video, press } = openPlayer();
  expect(press(' ', 'Enter')).toEqual([true, false]);
  const dialog = document.body.appendChild(document.createElement('ion-popover'));
  await new Promise((resolve) => setTimeout(resolve));
  // The keys are pressed only once the popover stands without this class; then the player leaves
  // both of them alone.
  dialog.classList.remove('overlay-hidden');
  expect(press(' ', 's')).toEqual([false, false]);
  // The body is shared with the following tests, where a dialog left behind would keep the keys
  // from the player.
  dialog.remove();
  expect(video.paused).toBe(false);
});

test('the sound is off at first, and comes back as loud as it was', () => {
  const { fixture, element, video } = openPlayer();
  const slider = element.querySelector<HTMLInputElement>('.volume-slider')!;
  const tap = () => element.querySelector<HTMLElement>('.volume-btn')!.click();
  const move = (volume: number) => {
    slider.valueAsNumber = volume;
    slider.dispatchEvent(new Event('input'));
  };
  // A volume of 0.05 is taken as silence and not remembered, so the last tap brings back 0.4.
  const volumes = [() => undefined, tap, () => move(0.4), () => move(0.05), tap].map((act) => {
    act();
    fixture.detectChanges();
    return video.volume;
  });
  expect(volumes).toEqual([0, 1, 0.4, 0, 0.4]);
});

test.each([
  [0, '00:00'],
  [307.9, '05:07'],
  [3725, '01:02:05'],
  [NaN, '00:00'],
])('%d seconds read %s', (seconds, text) => {
  // Fractions are cut off, not rounded: 307.9 is 5 minutes and 7 seconds. Hours appear only when
  // there are some, as in 3725 = 3600 + 2 * 60 + 5.
  expect(neatTime(seconds)).toBe(text);
});
