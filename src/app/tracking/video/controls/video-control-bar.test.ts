/*
 * Renders the real bar and checks it from outside: which buttons are there, disabled or pressed,
 * and what is emitted for jumps and speeds. Both outputs write into one list, which set and tap
 * hand over and empty, so each result holds only what that one step caused.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { VideoControlBarComponent } from './video-control-bar.component';

beforeEach(() => void TestBed.configureTestingModule({ providers: [provideTranslateService()] }));

function showBar(inputs: Partial<VideoControlBarComponent>) {
  const fixture = TestBed.createComponent(VideoControlBarComponent);
  const bar = fixture.componentInstance;
  const told: unknown[] = [];
  // Subscribed before any input is set, else the speed that is emitted on the first change would
  // be lost.
  bar.videoControlStepSize$.subscribe(({ stepSize, direction }) => told.push(`${stepSize} ${direction}`));
  bar.videoControlPlaybackSpeed$.subscribe((speed) => told.push(speed));
  const set = (changes: Partial<VideoControlBarComponent>) => {
    // A plain assignment would neither call ngOnChanges nor mark the OnPush component for a new
    // check.
    for (const [name, value] of Object.entries(changes)) fixture.componentRef.setInput(name, value);
    fixture.detectChanges();
    return told.splice(0);
  };
  const toldAtFirst = set(inputs);
  // Looked up once, so later checks rely on Angular keeping the same elements.
  const buttons = [...(fixture.nativeElement as HTMLElement).querySelectorAll('button')];
  const tap = (label: string) => {
    buttons.find(({ textContent }) => textContent.trim() === label)!.click();
    fixture.detectChanges();
    return told.splice(0);
  };
  const marked = () => buttons.filter((it) => it.ariaPressed === 'true').map((it) => it.textContent.trim());
  return { toldAtFirst, buttons, set, tap, marked };
}

test('jumps, with START where a game is tracked', () => {
  const { buttons, tap, set } = showBar({});
  expect([buttons.length, buttons[0].disabled]).toEqual([9, true]);
  expect([...tap('<< 30s'), ...tap('1s >>'), ...tap('1s >>')]).toEqual([
    '30_SEC BACKWARD',
    '1_SEC FORWARD',
    '1_SEC FORWARD',
  ]);
  set({ isAllStartButtonEnabled: true });
  expect(buttons[0].disabled).toBe(false);
  expect(showBar({ shownInMatchReport: true, isAllStartButtonEnabled: true }).buttons).toHaveLength(8);
});

test('speeds, chosen here or by a key', () => {
  const { toldAtFirst, buttons, tap, set, marked } = showBar({
    isSpeedBar: true,
    changePlaybackRate: 1,
    eventStart: 0,
  });
  expect([toldAtFirst, marked()]).toEqual([[1], []]);
  expect([tap('x 4'), marked()]).toEqual([[4], ['x 4']]);
  expect([set({ changePlaybackRate: 2 }), marked()]).toEqual([[2], ['x 2']]);
  // 0 is ignored. 3 is emitted although no button offers it, so the mark leaves x 2.
  expect([set({ changePlaybackRate: 0 }), set({ changePlaybackRate: 3 }), marked()]).toEqual([[], [3], []]);
  expect(buttons[1].disabled).toBe(true);
  set({ eventStart: 12 });
  expect(buttons[1].disabled).toBe(false);
});
