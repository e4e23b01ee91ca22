/*
 * Checks which clip the dialog plays once videos are deleted, once a clip ends and at the end of
 * the list, and which details a phone shows. Most of it goes through `open()`, which draws the
 * dialog with five videos and returns handles to tap, to end the running clip and to read what
 * plays. Those handles move the fake clock that `beforeEach` installs, so the tests await them in
 * turn. Deletion reaches a mocked service, and its confirmation is answered with yes at once.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { provideTranslateService } from '@ngx-translate/core';
import type { MyTeamFileDto } from '../../api/model/my-team.model';
import { ConfirmPopoverComponent } from '../../core/confirm-popover/confirm-popover.component';
import { fakeCore } from '../../core/core.fixture';
import { CoreService } from '../../core/core.service';
import { PlayersService } from '../players.service';
import { VideosPlayModalComponent } from './videos-play-modal.component';

const videoOf = (id: number): MyTeamFileDto => ({
  id,
  name: `v${id}`,
  folderId: 9,
  s3Url: `/files/${id}`,
  type: 'Video',
});

describe('VideosPlayModalComponent', () => {
  const deleteFiles = vi.fn(async () => undefined);

  beforeEach(() => {
    vi.useFakeTimers();
    // Stands in for the confirmation popover: the callback gets `{ data: true }` right away, so
    // one tap on the delete button goes straight through to `deleteFiles`.
    vi.spyOn(ConfirmPopoverComponent, 'Open').mockImplementation(async (_controller, _inputs, answer) =>
      answer({ data: true }),
    );
    TestBed.configureTestingModule({
      providers: [
        provideRouter([]),
        provideTranslateService({}),
        { provide: CoreService, useValue: fakeCore({ isMobileDevice: false, popoverCtrl: {} }) },
        { provide: PlayersService, useValue: { deleteFiles } },
      ],
    });
  });
  afterEach(() => vi.useRealTimers());

  function open() {
    const fixture = TestBed.createComponent(VideosPlayModalComponent);
    fixture.componentRef.setInput('selectedVideos', [1, 2, 3, 4, 5].map(videoOf));
    fixture.componentRef.setInput('selectedFolderId', 9);
    const element: HTMLElement = fixture.nativeElement;
    // Marking comes first because `detectChanges` alone passes over a view that is checked only
    // when marked.
    const draw = () => {
      fixture.changeDetectorRef.markForCheck();
      fixture.detectChanges();
    };
    draw();
    return {
      // Draws before it reads, so an expectation sees the state after the last tap. It is
      // undefined when there is no video element.
      get playing() {
        draw();
        return element.querySelector('video')?.getAttribute('aria-label');
      },
      async tap(selector: string, index = 0) {
        element.querySelectorAll<HTMLElement>(selector)[index].click();
        await vi.advanceTimersByTimeAsync(100);
      },
      async end() {
        element.querySelector('video')!.dispatchEvent(new Event('ended'));
        await vi.advanceTimersByTimeAsync(100);
      },
    };
  }

  // Video 4 plays in each case. Without 3 and 1 it stays and 5 follows; without 2 and 4 play
  // restarts at 1, and 3 follows because 2 is gone; without all five nothing is left to play.
  it.each([
    { deleted: [3, 1], ids: '3,1', then: 'v4', next: 'v5' },
    { deleted: [2, 4], ids: '2,4', then: 'v1', next: 'v3' },
    { deleted: [1, 2, 3, 4, 5], ids: '1,2,3,4,5', then: undefined, next: undefined },
  ])('plays on after the videos $ids are gone', async ({ deleted, ids, then, next }) => {
    const modal = open();
    await modal.tap('li > button', 3);
    expect(modal.playing).toBe('v4');
    // Ids start at 1 and positions at 0, hence `id - 1`. The order of the taps is the order of the
    // ids sent: 3 then 1 gives '3,1'.
    for (const id of deleted) await modal.tap('input', id - 1);
    expect(modal.playing).toBe('v4');

    await modal.tap('ion-button[color=danger]');
    expect(deleteFiles).toHaveBeenLastCalledWith(9, ids);
    expect(modal.playing).toBe(then);
    // With the list empty there is no video element that could end, and `end()` would throw.
    if (next) await modal.end();
    expect(modal.playing).toBe(next);
  });

  it('tells on a phone too when a clip happened and what it shows', () => {
    // The override has to come before `createComponent`, which instantiates the test module and
    // fixes its providers.
    TestBed.overrideProvider(CoreService, { useValue: fakeCore({ isMobileDevice: true, popoverCtrl: {} }) });
    const fixture = TestBed.createComponent(VideosPlayModalComponent);
    const clip = { ...videoOf(1), name: 'ALBA NORD VS COSTA VERDE', videoDateTime: 'T1 05:07', eventPosition: 'GOAL' };
    fixture.componentRef.setInput('selectedVideos', [clip]);
    fixture.detectChanges();
    const details = [...(fixture.nativeElement as HTMLElement).querySelectorAll('li small')];
    expect(details.map(({ textContent }) => textContent)).toEqual(['T1 05:07', 'GOAL']);
  });

  it('stops after the last video', async () => {
    const modal = open();
    await modal.tap('li > button', 3);
    await modal.end();
    expect(modal.playing).toBe('v5');
    // The second end finds no sixth video, so the label stays at v5 and doesn't wrap round to v1.
    await modal.end();
    expect(modal.playing).toBe('v5');
  });
});
