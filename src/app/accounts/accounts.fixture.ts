/*
 * Runs the account services in tests against an in-memory IndexedDB and a back end made of a plain
 * table of answers. An HTTP interceptor notes each request as "METHOD path", looks that text up in
 * the table and replies with a body or an error status. startAccounts wires the services to a fake
 * core and returns them with the live table and the recorded requests, toasts and navigation, so
 * that a test can change answers midway and inspect what happened.
 */
import 'fake-indexeddb/auto';
import { HttpErrorResponse, HttpResponse, provideHttpClient, withInterceptors } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular';
import { IDBFactory } from 'fake-indexeddb';
import { BehaviorSubject, from, map } from 'rxjs';
import type { AccountEquipo, Season } from '../api/model/account.model';
import type { AccessTokenClaims, TokenPair, User } from '../api/model/registration.model';
import type { TeamDto } from '../api/model/team.model';
import { fakeCore } from '../core/core.fixture';
import { Logger } from '../core/logger';
import { AccountEquipoService } from './account-equipo.service';
import { AccountService } from './account.service';
import { SeasonService } from './season.service';
import { StorageService } from './storage.service';
import { TeamService } from './team.service';
import { UserService } from './user.service';

/** What the back end answers to "GET /path": a body, a status for a refusal, or a promise of either. */
export type Answers = Record<string, unknown>;

/**
 * The user id 7 recurs in userOf and in the request paths, so a test that changes sub has to
 * supply answers for the other paths.
 */
export const claimsOf = (claims: Partial<AccessTokenClaims> = {}): AccessTokenClaims => ({
  sub: 7,
  username: 'José',
  roles: [],
  accountEquipos: ['5:create_game,view_game', '9:scouting'],
  superAdmin: false,
  ...claims,
});

export function pairOf(claims: Partial<AccessTokenClaims> = {}): TokenPair {
  // btoa accepts only characters up to code 255, so the text is first turned into UTF-8 bytes, one
  // character each. The accented letter in the username thereby puts the decoding of UTF-8 to the
  // test.
  const bytes = new TextEncoder().encode(JSON.stringify(claimsOf(claims)));
  const payload = btoa(String.fromCharCode(...bytes))
    .replace(/=+$/, '')
    .replace(/\+/g, '-')
    .replace(/\//g, '_');
  // Only the payload has content. These tokens serve code that reads claims without checking the
  // signature.
  return { accessToken: `a.${payload}.s`, refresherToken: `r.${payload}.s` };
}

export const userOf = (user: Partial<User> = {}) => ({ id: 7, email: 'jose@club.example', firstName: 'José', ...user });

const teamAccount = (id: number): Partial<AccountEquipo> => ({ id, name: `Team account ${id}`, deleted: false });
export const season = (id: number, isCurrent = true, accountEquipoId = 5): Season => ({
  id,
  accountEquipoId,
  seasonName: `Season ${id}`,
  deleted: false,
  isCurrent,
});
export const team = (id: number, accountEquipoId: number, other: Partial<TeamDto> = {}): TeamDto => ({
  id,
  internalTeamId: 77_321,
  accountEquipoId,
  name: `Team ${id}`,
  country: 'ES',
  division: 'first',
  gender: 'female',
  primaryColor: 'primary',
  secondaryColor: 'secondary',
  deleted: false,
  players: [],
  ...other,
});

/** The services of this folder on a fresh device, with a back end that knows user 7 and his team accounts 5 and 9. */
export function startAccounts(more: Answers = {}) {
  // A new factory holds no databases, so tokens stored by an earlier test are gone. It is set
  // before the services are created.
  globalThis.indexedDB = new IDBFactory();
  // Entries in more replace defaults with the same key. Team account 12 is listed although the
  // default claims hold no grants for it, so it ends up with an empty list of grants.
  const answers: Answers = {
    'GET registration/user/7': userOf(),
    'GET account-equipos/user/7': [5, 9, 12].map(teamAccount),
    'GET account-equipos/user/7/account-equipo/5/seasons': [season(51)],
    'GET account-equipos/user/7/account-equipo/9/seasons': [season(91, true, 9)],
    'GET account-equipos/user/7/account-equipo/5/teams': [team(55, 5)],
    'GET account-equipos/user/7/account-equipo/9/teams': [team(99, 9)],
    ...more,
  };
  const requests: string[] = [];
  const router = { url: '/organization/select' };
  const toasts: string[] = [];
  const navigated: string[] = [];
  const navigate = async (url: string) => void navigated.push(url);
  const core = fakeCore({
    loadingService: { present: vi.fn(async () => {}), dismiss: vi.fn(async () => {}) },
    toastCtrl: {
      // Recorded when the toast is presented, not when it is created.
      create: async ({ message }: { message: string }) => ({ present: async () => void toasts.push(message) }),
    },
    trans: { instant: (text: string) => text },
    navCtrl: { navigateRoot: vi.fn(navigate), navigateForward: vi.fn(navigate) },
    navigateToUserAllowedPlace: () => void navigated.push('first allowed page'),
    handballTimerService: { gameEnded$: new BehaviorSubject(true) },
    houseKeepingService: { checkForPendingUploads: vi.fn() },
    teamValidationService: { applyRules: vi.fn(() => []) },
  });

  TestBed.configureTestingModule({
    providers: [
      { provide: Router, useValue: router },
      { provide: NavController, useValue: core.navCtrl },
      { provide: Logger, useValue: { debug() {}, info() {}, warn() {}, error() {} } },
      provideHttpClient(
        withInterceptors([
          ({ method, url, body }) => {
            // Cuts off all up to "/api/v1/", so that keys read like "GET accounts/user/7".
            const request = `${method} ${url.replace(/^.*\/api\/v1\//, '')}`;
            requests.push(request);
            // Looked up at each request, so a test may replace an answer between two reads.
            const answer = answers[request];
            const reply = typeof answer === 'function' ? (answer as (body: unknown) => unknown)(body) : answer;
            // A request without an entry gets a 404. Promise.resolve also waits for an answer that
            // is itself a promise, as later provides.
            return from(Promise.resolve(reply ?? 404)).pipe(
              map((result) => {
                // A number always means a status, so a body cannot be a bare number.
                if (typeof result === 'number') throw new HttpErrorResponse({ status: result, url });
                return new HttpResponse({ body: result });
              }),
            );
          },
        ]),
      ),
    ],
  });
  const services = {
    storage: TestBed.inject(StorageService),
    accountEquipos: TestBed.inject(AccountEquipoService),
    accounts: TestBed.inject(AccountService),
    seasons: TestBed.inject(SeasonService),
    teams: TestBed.inject(TeamService),
    users: TestBed.inject(UserService),
  };
  // The core gets the real services before initCore hands it round, since AccountService renews
  // the token through core.userService.
  Object.assign(core, { accountService: services.accounts, userService: services.users });
  Object.values(services).forEach((service) => service.initCore(core));
  return { ...services, answers, core, navigated, requests, router, toasts };
}

/** Hands its answer out when the test says so. */
export function later<T>(): { answer: Promise<T>; give: (value: T) => void } {
  // The promise runs its callback at once, so give is set before it is returned.
  let give!: (value: T) => void;
  const answer = new Promise<T>((resolve) => (give = resolve));
  return { answer, give };
}

/** Lets everything under way come to its end, however busy the machine is. */
export async function settled(): Promise<void> {
  // Each timer lets the waiting promise callbacks run first. Many turns are needed because one
  // step, such as a request, may start the next.
  for (let turn = 0; turn < 60; turn++) await new Promise((resolve) => setTimeout(resolve));
}
