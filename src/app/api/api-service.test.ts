/*
 * Checks how the REST services turn method calls into HTTP requests, and how their configuration
 * picks the server address, credential and accepted type. Angular's testing backend catches the
 * requests, so nothing reaches a network. Each test calls `setUp` before it injects a service,
 * because the providers can't change once the injector exists. Tests of a single request then go
 * through `sent`, while those that need an answer flush one by hand.
 */
import { HttpClient, HttpParams, provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { createEnvironmentInjector, EnvironmentInjector, type Provider } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { firstValueFrom, type Observable } from 'rxjs';
import { AdminService } from './admin.service';
import { provideApi } from './api.module';
import { ApiConfiguration, type ApiConfigurationParameters, BASE_PATH } from './configuration';
import { ExternalAccountEquipoService } from './external-account-equipo.service';
import { ExternalAccountService } from './external-account.service';
import { ExternalGameService } from './external-game.service';
import { ExternalStatsService } from './external-stats.service';

/**
 * Without a configuration `provideApi` is left out altogether, which differs from passing an empty
 * one. The extra providers come last, so they win over the earlier ones for the same token.
 */
function setUp(configuration?: ApiConfigurationParameters, providers: Provider[] = []) {
  const api = configuration ? [provideApi(() => new ApiConfiguration(configuration))] : [];
  TestBed.configureTestingModule({
    providers: [provideHttpClient(), provideHttpClientTesting(), ...api, ...providers],
  });
}

function sent(call: Observable<unknown>) {
  // An HTTP call sends nothing until somebody subscribes. `expectOne` accepts whatever address was
  // used, but throws unless exactly one request is open.
  call.subscribe();
  return TestBed.inject(HttpTestingController).expectOne(() => true).request;
}

/**
 * `never` fits every parameter type, so the tests can leave out required arguments without a
 * compiler error.
 */
const missing = null as never;

describe('REST requests', () => {
  // Functions, because the tables below are built before a test has run `setUp`.
  const stats = () => TestBed.inject(ExternalStatsService);
  const admin = () => TestBed.inject(AdminService);
  const teamAccounts = () => TestBed.inject(ExternalAccountEquipoService);

  // Falsy values count as given: `false` and 0 reach the query, while null and undefined leave no
  // trace, not even a question mark. The query has its own order: '7' is passed last in the first
  // row, yet `playerIds` leads.
  it.each<[string, () => Observable<unknown>, string]>([
    [
      'required keys only, in sending order',
      () => stats().statsHandlerControllerGetPlayerStatsByGames('3', 5, '12,15', false, '7'),
      '/api/v1/stats/user/3/account-equipo/5/playerstats?playerIds=7&gameIds=12%2C15&isScouting=false',
    ],
    [
      'zero, empty text and a whole timestamp',
      () => admin().adminControllerFindGames(0, 20, '', '2026-01-31T10:00:00.000Z'),
      '/api/v1/admin/games?skip=0&take=20&filter=&dateFrom=2026-01-31T10%3A00%3A00.000Z',
    ],
    [
      'no query without values',
      () => teamAccounts().accountEquipoHandlerControllerReadGames(3, 5, 8, null, undefined),
      '/api/v1/account-equipos/user/3/account-equipo/5/season/8/games',
    ],
    [
      'names and dates inside the path',
      () => TestBed.inject(ExternalAccountService).accountHandlerControllerUpdateAccountName(12, 'A/B & ñ'),
      '/api/v1/accounts/12/A%2FB%20%26%20%C3%B1',
    ],
  ])('%s', (_, call, url) => {
    setUp({ basePath: '' });
    expect(sent(call()).urlWithParams).toBe(url);
  });

  it.each<[string, () => unknown]>([
    [
      'skip was null or undefined when calling adminControllerFindUsers',
      () => admin().adminControllerFindUsers(missing, missing),
    ],
    [
      'sid was null or undefined when calling accountEquipoHandlerControllerReadGameFolders',
      () => teamAccounts().accountEquipoHandlerControllerReadGameFolders(3, missing, missing),
    ],
    [
      'hash was null or undefined when calling gameHandlerControllerGetGameByHash',
      () => TestBed.inject(ExternalGameService).gameHandlerControllerGetGameByHash(3, missing),
    ],
    [
      'gameTrackersDto was null or undefined when calling accountEquipoHandlerControllerPatchGameTrackers',
      () => teamAccounts().accountEquipoHandlerControllerPatchGameTrackers(3, 5, 7, missing),
    ],
  ])('refuses at once: %s', (message, call) => {
    setUp({});
    // The error comes from the call itself, before anybody subscribes. When several arguments are
    // missing, as in the first row, the message names the first one. Passing an `Error` compares
    // the whole message, where a string would match a part of it.
    expect(call).toThrow(new Error(`Required parameter ${message}.`));
    TestBed.inject(HttpTestingController).verify();
  });

  it('gives the whole response, and failures unchanged', async () => {
    setUp({});
    const http = TestBed.inject(HttpTestingController);
    // `firstValueFrom` subscribes at once, so the request is already open for `expectOne`.
    // Awaiting it before the flush would wait for ever.
    const page = firstValueFrom(admin().adminControllerFindUsers(0, 50, null, 'response'));
    http.expectOne(() => true).flush([], { headers: { 'Total-Count': '7' } });
    expect((await page).headers.get('Total-Count')).toBe('7');

    const failure = firstValueFrom(admin().adminControllerFindUsers(0, 50));
    http.expectOne(() => true).flush({ message: 'no' }, { status: 403, statusText: 'Forbidden' });
    await expect(failure).rejects.toMatchObject({ status: 403, error: { message: 'no' } });
  });

  it('lets the caller choose what to accept', () => {
    setUp({});
    const options = { httpHeaderAccept: 'text/csv' };
    // The response type matters as much as the header: CSV read as JSON would fail to parse.
    const request = sent(teamAccounts().accountEquipoHandlerControllerRequestGameCsv(3, 5, 7, 'body', false, options));
    expect([request.headers.get('Accept'), request.responseType]).toEqual(['text/csv', 'text']);
  });

  // Nested keys are joined with a dot, lists repeat their key and null is dropped. A date is
  // written as its UTC day: 00:30 at +01:00 is 23:30 UTC on the day before, hence 2026-01-31.
  it.each<[unknown, string]>([
    [{ a: { b: 1 }, c: [2, 3], d: null }, 'a.b=1&c=2&c=3'],
    [new Date('2026-02-01T00:30:00+01:00'), 'key=2026-01-31'],
    ['EQUALITY-5+1vs6', 'key=EQUALITY-5%2B1vs6'],
    [[], ''],
  ])('writes %o as query text', (value, text) => {
    setUp({});
    const { encoder } = admin();
    expect(admin().addToHttpParams(new HttpParams({ encoder }), value, 'key').toString()).toBe(text);
  });

  // A list directly under the key is refused as soon as it holds an item, whereas the same kind of
  // list inside an object is written, as `c` shows above.
  it.each([
    [[new Date()], 'key may not be null if value is Date'],
    [['1'], 'key may not be null if value is not object or array'],
  ])('refuses the list %o as a query value', (value, message) => {
    setUp({});
    expect(() => admin().addToHttpParams(new HttpParams(), value, 'key')).toThrow(message);
  });
});

describe('REST configuration', () => {
  const basePath = { provide: BASE_PATH, useValue: 'https://value' };

  // The configured address wins over `BASE_PATH`, which wins over the localhost default. The third
  // row shows that the token also counts without `provideApi`.
  it.each<[string, ApiConfigurationParameters | undefined, Provider[]]>([
    ['https://configured', { basePath: 'https://configured' }, [basePath]],
    ['https://value', {}, [basePath]],
    ['https://value', undefined, [basePath]],
    ['http://localhost', {}, []],
  ])('sends to %s', (address, configuration, providers) => {
    setUp(configuration, providers);
    expect(sent(TestBed.inject(AdminService).adminControllerFindUsers(0, 1)).url).toBe(`${address}/api/v1/admin/users`);
  });

  it('reads the credential anew for each request', () => {
    const configuration = new ApiConfiguration({ accessToken: 'old' });
    expect(configuration.lookupCredential('bearer')).toBe('old');
    // A function is called at lookup, so a renewed token needs no new configuration object.
    configuration.accessToken = () => 'new';
    expect(configuration.lookupCredential('bearer')).toBe('new');
    // An entry in `credentials` takes precedence over `accessToken` for the same name.
    expect(new ApiConfiguration({ accessToken: 'a', credentials: { bearer: 'b' } }).lookupCredential('bearer')).toBe(
      'b',
    );
    expect(configuration.lookupCredential('other')).toBeUndefined();
  });

  // JSON is preferred wherever it stands in the list, whatever its letter case or parameters, and
  // so are `+json` types. `application/jsonp` only begins alike and doesn't count. Without JSON
  // the first type is taken.
  it.each([
    [[], undefined],
    [['text/csv', 'text/plain'], 'text/csv'],
    [['text/csv', 'Application/JSON ; charset=utf-8'], 'Application/JSON ; charset=utf-8'],
    [['text/csv', 'application/problem+json'], 'application/problem+json'],
    [['text/csv', 'application/jsonp'], 'text/csv'],
  ])('prefers JSON among %o', (types, chosen) => {
    expect(new ApiConfiguration().selectHeaderAccept(types)).toBe(chosen);
  });

  it('is set up only once', () => {
    setUp({});
    // The new injector is a child of the one from `setUp`, so the second setup can find the first
    // through its parent.
    const again = () =>
      createEnvironmentInjector([provideApi(() => new ApiConfiguration())], TestBed.inject(EnvironmentInjector));
    expect(again).toThrow('ApiModule is already loaded. Import in your base AppModule only.');
  });

  it('needs the HTTP client', () => {
    // Overrides the client that `setUp` provides, so the service finds null in its place.
    setUp({}, [{ provide: HttpClient, useValue: null }]);
    expect(() => TestBed.inject(AdminService)).toThrow('provideHttpClient()');
  });
});
