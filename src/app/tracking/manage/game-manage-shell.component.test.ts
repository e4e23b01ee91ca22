/*
 * Checks in three cases that the shell may be left once either of the two end flags is true, and
 * that its constructor opens the share popover only while both are false.
 */
import { TestBed } from '@angular/core/testing';
import { BehaviorSubject } from 'rxjs';
import { fakeCore } from '../../core/core.fixture';
import { CoreService } from '../../core/core.service';
import { SharelinkPopoverComponent } from '../popovers/share-link/share-link-popover.component';
import { GameManageShellComponent } from './game-manage-shell.component';

test.each([
  ['a running game', false, false, false],
  ['the end of a live game', true, false, true],
  ['the end of a game tracked from a video', false, true, true],
])('%s: its pages may be left or not', (_, isLiveGameEnded, isVideoGameEnded, isFree) => {
  // Replaced so that no popover is built, and reset so that the count below belongs to one case.
  const open = vi.spyOn(SharelinkPopoverComponent, 'Open').mockReset().mockResolvedValue();
  const core = fakeCore({
    popoverCtrl: {},
    gameService: { liveMode: 'LIVE_MODE' },
    handballTimerService: { gameEnded$: new BehaviorSubject(isLiveGameEnded) },
    videoTrackerService: { gameEnded$: new BehaviorSubject(isVideoGameEnded) },
  });
  TestBed.configureTestingModule({ providers: [{ provide: CoreService, useValue: core }] });
  // The class calls inject(), so it is built inside an injection context, without its template
  // being rendered.
  const shell = TestBed.runInInjectionContext(() => new GameManageShellComponent());
  expect(shell.canDeactivate()).toBe(isFree);
  expect(open).toHaveBeenCalledTimes(isFree ? 0 : 1);
});
