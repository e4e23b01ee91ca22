/*
 * Runs the popover against a fake core whose upload rejects once, and checks which taps count
 * during and after the failed run. The first start must block both closing and a second start; its
 * failure must show one toast and then let the popover be closed.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { fakeCore } from '../core.fixture';
import { CoreService } from '../core.service';
import { SyncPopoverComponent } from './sync-popover.component';

it('stays open after a failed run, and can be closed then', async () => {
  const dismiss = vi.fn();
  const present = vi.fn();
  const processPendingGame = vi.fn().mockRejectedValueOnce(new Error('the games cannot be read'));
  const core = fakeCore({
    loadGameServices: async () => undefined,
    houseKeepingService: { processPendingGame },
    popoverCtrl: { dismiss, getTop: async () => ({}) },
    toastCtrl: { create: async () => ({ present }) },
  });
  TestBed.configureTestingModule({
    providers: [provideTranslateService({}), { provide: CoreService, useValue: core }],
  });
  const popover = TestBed.createComponent(SyncPopoverComponent).componentInstance;

  // Not awaited yet, so that the close and the second start fall into the running first one.
  const run = popover.onStartSync();
  popover.dismiss();
  await popover.onStartSync();
  await run;
  expect(processPendingGame).toHaveBeenCalledOnce();
  expect(dismiss).not.toHaveBeenCalled();
  expect(present).toHaveBeenCalledOnce();
  popover.dismiss();
  expect(dismiss).toHaveBeenCalledOnce();
});
