/*
 * Runs both overlay services against a simulated screen and checks which messages remain on it.
 * The screen function supplies a fake facade together with the list of overlays showing, which the
 * tests compare once all calls have ended.
 */
import { fakeCore } from '../core.fixture';
import { GameLoadingService } from './game-loading.service';
import { LoadingService } from './loading.service';

/** Overlays that, like the real ones, take a moment to appear and to go. */
function screen() {
  const shown: string[] = [];
  // Waits for a timer rather than a mere promise, so that calls made without awaiting overlap
  // while an overlay is still on its way.
  const moment = () => new Promise((resolve) => setTimeout(resolve));
  const create = async ({ message }: { message: string }) => {
    await moment();
    return {
      present: () => moment().then(() => shown.push(message)),
      dismiss: () => moment().then(() => shown.splice(shown.indexOf(message), 1)),
    };
  };
  const core = fakeCore({ loadingCtrl: { create }, trans: { instant: (key: string) => key } });
  return { shown, core };
}

describe('LoadingService', () => {
  // A dismiss without a present must not push the counter below zero: after dismiss and present it
  // stands at 1, and one overlay shows.
  it.each([
    { calls: ['present', 'present', 'dismiss'], shown: 1 },
    { calls: ['present', 'present', 'dismiss', 'dismiss'], shown: 0 },
    { calls: ['dismiss', 'dismiss'], shown: 0 },
    { calls: ['dismiss', 'present'], shown: 1 },
    { calls: ['present', 'dismiss', 'present'], shown: 1 },
    { calls: ['present', 'dismiss', 'present', 'dismiss'], shown: 0 },
    { calls: ['present', 'present', 'dismissAll'], shown: 0 },
  ] as const)('shows $shown after $calls, awaited or not', async ({ calls, shown }) => {
    for (const isAwaited of [true, false]) {
      const { core, shown: overlays } = screen();
      const service = new LoadingService();
      service.initCore(core);
      const running: Promise<void>[] = [];
      for (const call of calls) {
        running.push(service[call]());
        // Without this wait all calls start in the same turn, for example a dismiss before its
        // overlay exists.
        if (isAwaited) await running.at(-1);
      }
      await Promise.all(running);
      expect(overlays).toEqual(Array(shown).fill('Please wait...'));
    }
  });
});

describe('GameLoadingService', () => {
  it('shows one overlay at a time, and one dismiss clears the screen', async () => {
    const { core, shown } = screen();
    const service = new GameLoadingService();
    service.initCore(core);
    // The second call first removes what the first is still opening, so only its own message
    // stays.
    await Promise.all([service.present(), service.presentVideoSaveSpinner()]);
    expect(shown).toEqual(['Your Game is processed...']);
    await service.dismiss();
    // With nothing left to close, a further dismiss does nothing.
    await service.dismiss();
    expect(shown).toEqual([]);
  });
});
