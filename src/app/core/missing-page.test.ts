import { BehaviorSubject } from 'rxjs';
import { fakeCore } from './core.fixture';
import { loadMissingCode } from './missing-page';

const missing = new TypeError('Failed to fetch dynamically imported module: chunk-A.js');

it.each([
  { when: 'a new build has taken its files away', isLoaded: true },
  { when: 'there is no network', isOnline: false },
  { when: 'a game runs', gameEnded: false },
  { when: 'a video is uploaded', progress: 0.4 },
  { when: 'it has failed by itself', error: new TypeError('x is undefined') },
])(
  'a page is loaded anew or not when $when',
  async ({ isLoaded = false, isOnline = true, gameEnded = true, progress = 100, error = missing }) => {
    const assign = vi.fn();
    vi.stubGlobal('location', { assign, href: '/account/1/game/start' });
    vi.stubGlobal('fetch', async () => (isOnline ? { ok: true } : Promise.reject(new TypeError('Failed to fetch'))));
    const core = fakeCore({
      gameDataService: { videoUpload$: new BehaviorSubject({ uploads: new Map(), progress }) },
      handballTimerService: { gameEnded$: new BehaviorSubject(gameEnded) },
    });
    await loadMissingCode(error, core);
    expect(assign.mock.calls).toEqual(isLoaded ? [['/account/1/game/start']] : []);
    vi.unstubAllGlobals();
  },
);
