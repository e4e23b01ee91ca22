/*
 * Sends requests through the real `HttpClient` with `AuthInterceptor` in place, and plays the back
 * end by hand. A typical test sends a request, answers it with a 401, answers the renewal of the
 * tokens that follows, and then looks at the outcome, the stored pair and the navigation.
 * `MemoryStorage` holds the tokens for both the storage and the session service. The order
 * matters: a renewal or a repeated request can be expected only after the promises before it have
 * settled.
 */
import {
  HTTP_INTERCEPTORS,
  HttpClient,
  HttpEventType,
  provideHttpClient,
  withInterceptorsFromDi,
} from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { firstValueFrom, of } from 'rxjs';
import { AccountEquipoService } from '../../accounts/account-equipo.service';
import { SessionService } from '../../accounts/session.service';
import { StorageService } from '../../accounts/storage.service';
import { ExternalAccountEquipoService } from '../../api/external-account-equipo.service';
import type { TokenPair } from '../../api/model/registration.model';
import { HandballTimerService } from '../../game-engine/handball-timer.service';
import { VersionService } from '../version/version.service';
import { AuthInterceptor } from './auth.interceptor';

const newPair: TokenPair = { accessToken: 'new', refresherToken: 'new refresher' };
const renewalPath = '/api/v1/registration/loginwithrefresher';
const unauthorized = { status: 401, statusText: 'Unauthorized' };

/**
 * One instance stands for two services, so tokens wiped through one are gone for the other as
 * well.
 */
class MemoryStorage {
  /**
   * Rises with each wipe. The pair alone couldn't show that a session has ended, because the next
   * user may have stored another one by then.
   */
  session = 0;
  pair: TokenPair | null = { accessToken: 'old', refresherToken: 'refresher' };
  /**
   * Emits synchronously, which is why the tests can expect a request right after `send`.
   */
  getAccessTokenAsObservable = () => of(this.pair?.accessToken ?? null);

  get refresherToken() {
    return Promise.resolve(this.pair?.refresherToken ?? null);
  }

  async saveToken(pair: TokenPair) {
    this.pair = pair;
  }

  async wipeOutTokens() {
    this.session++;
    this.pair = null;
  }
}

describe('AuthInterceptor', () => {
  const router = { navigateByUrl: vi.fn() };
  const teams = { fireAccountEquipoChange: vi.fn() };
  // A factory instead of a plain value, so that a test can run code while the service is being
  // built.
  const createTeams = vi.fn(() => teams);
  let storage: MemoryStorage;
  let backEnd: HttpTestingController;
  // Waits for one timer, by which time the pending promise callbacks have run.
  const settled = () => new Promise((resolve) => setTimeout(resolve));

  /** The outcome of a request as text, so that several can run at once. */
  const send = (url: string, headers = {}) =>
    firstValueFrom(TestBed.inject(HttpClient).get<string>(url, { headers })).catch((error) => `error ${error.status}`);
  const renewal = async () => {
    // The refresher token comes from a promise, so the renewal isn't sent in the same turn as the
    // 401.
    await settled();
    return backEnd.expectOne((request) => request.url.endsWith(renewalPath));
  };

  beforeEach(() => {
    vi.clearAllMocks();
    // The page is set through the browser's address, because the fake router offers nothing but
    // `navigateByUrl`.
    history.replaceState(null, '', '/account/5/team');
    storage = new MemoryStorage();
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(withInterceptorsFromDi()),
        provideHttpClientTesting(),
        { provide: HTTP_INTERCEPTORS, useClass: AuthInterceptor, multi: true },
        { provide: StorageService, useValue: storage },
        { provide: SessionService, useValue: storage },
        { provide: AccountEquipoService, useFactory: createTeams },
        { provide: VersionService, useValue: { getVersion: () => '1.5.14' } },
        { provide: Router, useValue: router },
      ],
    });
    backEnd = TestBed.inject(HttpTestingController);
  });

  // Fails a test that leaves a request unexpected, such as a second renewal or a needless repeat.
  afterEach(() => backEnd.verify());

  it('signs requests of a signed-in user, except where the caller wants none of it', () => {
    void send('/signed');
    void send('/bare', { 'prevent-auth': 'true' });
    const { headers } = backEnd.expectOne('/signed').request;
    expect(headers.get('Authorization')).toBe('Bearer old');
    expect(headers.get('X-Vel-App-Version')).toBe('1.5.14');
    // The comparison covers all headers: neither the token nor the version was added.
    expect(backEnd.expectOne('/bare').request.headers.keys()).toEqual(['prevent-auth']);

    storage.pair = null;
    void send('/signed-out');
    expect(backEnd.expectOne('/signed-out').request.headers.keys()).toEqual([]);
  });

  it('signs a request that comes while the team accounts are being built', () => {
    // The request goes out while the factory is still running. If handling it needed
    // `AccountEquipoService` at this point, Angular would report a circular dependency.
    createTeams.mockImplementationOnce(() => {
      void send('/dictionary');
      return teams;
    });
    TestBed.inject(AccountEquipoService);
    expect(backEnd.expectOne('/dictionary').request.headers.get('Authorization')).toBe('Bearer old');
  });

  it('renews once for all requests that fail together, and repeats each once', async () => {
    const urls = ['/a', '/b', '/c'];
    const answers = urls.map((url) => send(url));
    // All three fail before the renewal is answered, and `expectOne` in `renewal` rejects more
    // than one.
    urls.forEach((url) => backEnd.expectOne(url).flush(null, unauthorized));
    (await renewal()).flush(newPair);
    // Storing the new pair is asynchronous too, and the repeats come after it.
    await settled();
    for (const url of urls) {
      const repeated = backEnd.expectOne(url);
      expect(repeated.request.headers.get('Authorization')).toBe('Bearer new');
      expect(repeated.request.headers.has('X-Vel-App-Version')).toBe(false);
      // A second 401 ends the request with that error; another renewal would be reported by
      // `verify`.
      if (url === '/c') repeated.flush(null, unauthorized);
      else repeated.flush(url);
    }
    expect(await Promise.all(answers)).toEqual(['/a', '/b', 'error 401']);
    expect(storage.pair).toEqual(newPair);
  });

  it.each([
    { name: 'refused: signs out', status: 401, page: '/account/5/team', signsOut: true, to: ['/auth/login'] },
    { name: 'refused on a sign-in page: stays there', status: 400, page: '/auth/login', signsOut: true, to: [] },
    { name: 'met by a back end in trouble: stays signed in', status: 503, page: '/user', signsOut: false, to: [] },
    { name: 'without an answer: stays signed in', status: 0, page: '/account/5/team', signsOut: false, to: [] },
  ])('ends all waiting requests when the renewal is $name', async ({ status, page, signsOut, to }) => {
    history.replaceState(null, '', page);
    const answers = ['/a', '/b', '/c'].map((url) => send(url));
    ['/a', '/b', '/c'].forEach((url) => backEnd.expectOne(url).flush(null, unauthorized));
    const request = await renewal();
    // Status 0 stands for no answer at all, which is how Angular reports a network error.
    if (status) request.flush(null, { status, statusText: 'refused' });
    else request.error(new ProgressEvent('error'));
    // The waiting requests end with the status of the renewal, not with their own 401: a 503 there
    // gives "error 503" three times.
    expect(await Promise.all(answers)).toEqual(Array(3).fill(`error ${status}`));
    expect(storage.pair === null).toBe(signsOut);
    expect(router.navigateByUrl.mock.calls.flat()).toEqual(to);
    expect(teams.fireAccountEquipoChange).toHaveBeenCalledTimes(signsOut ? 1 : 0);
  });

  it('gives up a read without an answer, but no long answer and nothing that may have been stored', async () => {
    vi.useFakeTimers();
    // Real timers come back even if an expectation fails; `settled` would hang without them in
    // later tests.
    onTestFinished(() => void vi.useRealTimers());
    const api = TestBed.inject(ExternalAccountEquipoService);
    // A transfer changes data, so giving it up would leave open whether it was stored.
    const transfer = firstValueFrom(api.accountEquipoHandlerControllerChangePlayerTeam(7, 5, 12, 3));
    const answers = [send('/lost'), send('/long'), transfer];
    backEnd.expectOne('/lost');
    const long = backEnd.expectOne('/long');
    const move = backEnd.expectOne(({ url }) => url.includes('player-transfer'));
    // Two steps of 20 seconds: "/lost" stays silent for all 40 and is given up, while "/long"
    // shows progress halfway and is never silent for longer than 20. The transfer is silent for 40
    // as well, but still gets its answer.
    await vi.advanceTimersByTimeAsync(20_000);
    long.event({ type: HttpEventType.DownloadProgress, loaded: 1 });
    await vi.advanceTimersByTimeAsync(20_000);
    [long, move].forEach((request) => request.flush('all'));
    expect(await Promise.all(answers)).toEqual(['error 0', 'all', 'all']);
  });

  it('stays signed in when the renewal is never answered', async () => {
    vi.useFakeTimers();
    onTestFinished(() => void vi.useRealTimers());
    const answer = send('/a');
    backEnd.expectOne('/a').flush(null, unauthorized);
    await vi.advanceTimersByTimeAsync(30_000);
    // Also takes the renewal out of the queue, where `verify` would otherwise find it.
    backEnd.expectOne((request) => request.url.endsWith(renewalPath));
    expect(await answer).toBe('error 0');
    expect(storage.pair).not.toBeNull();
  });

  it('leaves the team account selected while a live game runs', async () => {
    // Signing out still wipes the tokens, but the change of team account is held back during the
    // game.
    TestBed.inject(HandballTimerService).gameEnded$.next(false);
    const answer = send('/a');
    backEnd.expectOne('/a').flush(null, unauthorized);
    (await renewal()).flush(null, unauthorized);
    await answer;
    expect(storage.pair).toBeNull();
    expect(teams.fireAccountEquipoChange).not.toHaveBeenCalled();
  });

  it.each([newPair, null])('drops a renewal that ends after the sign-out (answer: %o)', async (pair) => {
    const answer = send('/a');
    backEnd.expectOne('/a').flush(null, unauthorized);
    const request = await renewal();
    await storage.wipeOutTokens();
    // The next user is signed in before the old renewal ends. Neither a new pair nor a refusal may
    // touch these tokens, and the waiting request fails with 401 in both cases.
    storage.pair = { accessToken: 'next user', refresherToken: 'next' };
    if (pair) request.flush(pair);
    else request.flush(null, unauthorized);
    expect(await answer).toBe('error 401');
    expect(storage.pair.accessToken).toBe('next user');
    expect(router.navigateByUrl).not.toHaveBeenCalled();
  });

  // Only the 403 on an account page navigates. On a public page a 401 is passed on without a
  // renewal, or the request would be left waiting for one.
  it.each([
    { status: 403, page: '/account/5/team', to: ['/', { info: 'refused' }] },
    { status: 403, page: '/auth/login', to: [] },
    { status: 403, page: '/public/realtime-stats/1/hash', to: [] },
    { status: 401, page: '/public/realtime-stats/1/hash', to: [] },
    { status: 500, page: '/account/5/team', to: [] },
  ])('passes a $status on $page on', async ({ status, page, to }) => {
    history.replaceState(null, '', page);
    const answer = send('/a');
    backEnd.expectOne('/a').flush(null, { status, statusText: 'no' });
    expect(await answer).toBe(`error ${status}`);
    // `flat` joins the arguments of the calls into one list, so an empty list means that there was
    // no navigation.
    expect(router.navigateByUrl.mock.calls.flat()).toEqual(to);
  });
});
