/*
 * Checks when code that can't be fetched leads to a fresh load of the page, and when the user gets
 * a message instead. The first table calls `loadMissingCode` directly with stubbed `location` and
 * `fetch`; the second runs `loadMissingPage` with a faked router and toast controller.
 */
import { TestBed } from '@angular/core/testing';
import { type NavigationError, Router } from '@angular/router';
import { BehaviorSubject } from 'rxjs';
import { fakeCore } from './core.fixture';
import { CoreService } from './core.service';
import { loadMissingCode, loadMissingPage } from './missing-page';

/**
 * The text has to match `HAS_NO_CODE`; any other error returns false before the network is asked.
 */
const missing = new TypeError('Failed to fetch dynamically imported module: chunk-A.js');

// A row names only what differs from the defaults: online, game over, no upload under way. A
// failed upload doesn't hold the load back, as only `uploading` and `persisting` do.
it.each([
  { when: 'a new build has taken its files away', isLoaded: true },
  { when: 'there is no network', isOnline: false },
  { when: 'a game runs', gameEnded: false },
  { when: 'a video is uploaded', upload: 'uploading' },
  { when: 'an uploaded video is not confirmed yet', upload: 'persisting' },
  { when: 'the upload of a video has failed', upload: 'error', isLoaded: true },
  { when: 'it has failed by itself', error: new TypeError('x is undefined') },
])(
  'a page is loaded anew or not when $when',
  async ({ isLoaded = false, isOnline = true, gameEnded = true, upload = '', error = missing }) => {
    const assign = vi.fn();
    vi.stubGlobal('location', { assign, href: '/account/1/game/start' });
    // Offline, `fetch` rejects instead of answering, which `loadMissingCode` has to turn into
    // false.
    vi.stubGlobal('fetch', async () => (isOnline ? { ok: true } : Promise.reject(new TypeError('Failed to fetch'))));
    const core = fakeCore({
      gameDataService: { videoUpload$: new BehaviorSubject({ uploads: new Map([[1, { status: upload }]]) }) },
      handballTimerService: { gameEnded$: new BehaviorSubject(gameEnded) },
    });
    expect(await loadMissingCode(error, core)).toBe(isLoaded);
    expect(assign.mock.calls).toEqual(isLoaded ? [['/account/1/game/start']] : []);
    vi.unstubAllGlobals();
  },
);

// With null, no fresh load is tried at all; with a last page, `refused` doesn't match the pattern.
// Both end in one toast.
it.each([
  ['first', null],
  ['next', {}],
])('a %s page that can not be opened is no dead tap', async (_, lastPage) => {
  const create = vi.fn(async () => ({ present: async () => undefined }));
  const core = fakeCore({ i18nService: { tg: async (text: string) => text }, toastCtrl: { create } });
  const providers = [
    { provide: CoreService, useValue: core },
    { provide: Router, useValue: { lastSuccessfulNavigation: () => lastPage } },
  ];
  TestBed.configureTestingModule({ providers });
  const failure = { error: new Error('refused'), url: '/my-team' } as NavigationError;
  await TestBed.runInInjectionContext(() => loadMissingPage(failure));
  expect(create).toHaveBeenCalledOnce();
});
