/*
 * Checks when GameVideoComponent shows its alert, by sending media events to one fixture with a
 * faked picture width. The steps share that fixture, so their order matters: each expectation
 * starts from the state the one before left.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { GameVideoComponent } from './game-video.component';

test('a video without a picture is told until the picture comes', () => {
  TestBed.configureTestingModule({ providers: [provideTranslateService()] });
  const fixture = TestBed.createComponent(GameVideoComponent);
  fixture.componentRef.setInput('source', 'game.mp4');
  fixture.detectChanges();
  const view: HTMLElement = fixture.nativeElement;
  const isTold = (place: 'video' | 'source', event: string, videoWidth = 0) => {
    // A video element's videoWidth is read-only, so it is covered by a property of its own;
    // configurable lets the next call define it again.
    Object.defineProperty(view.querySelector('video'), 'videoWidth', { value: videoWidth, configurable: true });
    view.querySelector(place)!.dispatchEvent(new Event(event));
    fixture.detectChanges();
    return !!view.querySelector('[role=alert]');
  };
  expect(isTold('video', 'loadeddata', 64)).toBe(false);
  expect(isTold('video', 'loadeddata')).toBe(true); // the sound alone
  expect(isTold('video', 'resize', 64)).toBe(false); // a busy Safari knows its size late
  expect(isTold('source', 'error')).toBe(true);
});
