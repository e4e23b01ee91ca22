/*
 * Runs sign-in, team account switches and sign-out through the real chain of services on canned
 * answers, and checks what is left in the subjects, the storage, the toasts and the navigation.
 * Answers are keyed by method and path; a number makes the request fail with that status, and a
 * function is asked anew for each request. Tests about order hold an answer back with `later`, let
 * the rest run with `settled`, and release it with `give`. Changing `app.answers` affects the
 * requests that follow, so a test can sign in normally first and go wrong afterwards.
 */
import { later, pairOf, settled, startAccounts, team, userOf } from './accounts.fixture';

const LOGIN = 'POST registration/login/tenant/velmora';
const RENEWAL = 'POST registration/loginwithrefresher';
const loginDto = { email: 'jose@club.example', password: 'handball7' };

async function signedIn(more = {}) {
  const app = startAccounts(more);
  await app.users.loginByToken(pairOf());
  // Drops what the sign-in itself recorded, so that a test can compare whole lists with its own
  // steps. Setting the length empties the arrays in place; new arrays would miss what the app
  // records into the old ones.
  app.requests.length = app.navigated.length = app.toasts.length = 0;
  return app;
}

describe('UserService', () => {
  it.each([
    { name: 'right', answer: pairOf(), toast: 'Successfully loaded teams from server!', to: 'first allowed page' },
    { name: 'wrong', answer: 400, toast: 'Wrong User or Password!' },
    { name: 'unanswered', answer: 0, toast: undefined },
    {
      name: 'not validated yet',
      answer: pairOf({ roles: ['restricted'] }),
      toast: 'You need to validate your account before login!',
    },
  ])('signs in with a password: $name', async ({ answer, toast, to }) => {
    const { users, storage, toasts, navigated, core } = startAccounts({ [LOGIN]: answer });
    await users.login(loginDto);
    await settled();
    expect(toasts).toEqual(toast ? [toast] : []);
    expect(navigated).toEqual(to ? [to] : []);
    expect(users.loginSuccess$.value).toBe(Boolean(to));
    // Separates a request without an answer from a refusal: the rows with 400 and with the
    // restricted role leave this false and tell the user by toast instead.
    expect(users.loginFailed$.value).toBe(answer === 0);
    expect(Boolean(await storage.accessToken)).toBe(Boolean(to));
    // Surplus dismissals are allowed, but one too few would leave the overlay up after the sign-in
    // has ended.
    expect(core.loadingService.dismiss.mock.calls.length).toBeGreaterThanOrEqual(
      core.loadingService.present.mock.calls.length,
    );
  });

  it('keeps the overlay until the app is ready, however slow the network is', async () => {
    const slow = later<unknown>();
    const { users, core } = startAccounts({ [LOGIN]: pairOf(), 'GET account-equipos/user/7': slow.answer });
    const { present, dismiss } = core.loadingService;
    // Claims on the overlay that are still open: presented minus dismissed.
    const claims = () => present.mock.calls.length - dismiss.mock.calls.length;
    await users.login(loginDto);
    await settled();
    // `login` has already resolved here, though the list of team accounts is still held back; the
    // one open claim covers that rest of the start.
    expect(claims()).toBe(1);
    slow.give([{ id: 5 }]);
    await settled();
    expect(claims()).toBe(0);
  });

  it('gets the app ready for the signed-in user', async () => {
    const { users, accountEquipos, seasons, teams, storage, navigated, core } = startAccounts();
    // Stored before the sign-in, as if left by an earlier one: 9 must win over 5, which comes
    // first in the list.
    await storage.saveSelectedAccountEquipoId(9);
    await users.loginByToken(pairOf());
    expect(users.user$.value?.firstName).toBe('José');
    expect(accountEquipos.selectedAccountEquipo$.value).toMatchObject({ id: 9, grants: ['scouting'] });
    // A team account without grants stays in the list with an empty array, so the positions still
    // match.
    expect(accountEquipos.accountEquipos$.value?.map(({ grants }) => grants)).toEqual([
      ['create_game', 'view_game'],
      ['scouting'],
      [],
    ]);
    expect(seasons.selectedSeason$.value?.id).toBe(91);
    expect(teams.teams$.value.map(({ _id }) => _id)).toEqual([99]);
    expect(core.houseKeepingService.checkForPendingUploads).toHaveBeenCalledOnce();
    // `loginByToken` only prepares the app; going to the first allowed page belongs to the sign-in
    // with a password.
    expect(navigated).toEqual([]);
  });

  it('selects a team account though an answer with the list is lost, and fails when the next one is too', async () => {
    // A sign-in asks for the list at most twice. The first one uses up two 502 and rejects; the
    // second meets the third 502, asks again and gets team account 5.
    const answers = [502, 502, 502, [{ id: 5 }]];
    const { users, accountEquipos } = startAccounts({ 'GET account-equipos/user/7': () => answers.shift() });
    await expect(users.loginByToken(pairOf())).rejects.toThrow();
    await users.loginByToken(pairOf());
    expect(accountEquipos.selectedAccountEquipo$.value?.id).toBe(5);
  });

  it('opens a team account that the user was given after his sign-in', async () => {
    const users = [{ userEmail: 'Jose@club.example', grants: ['scouting'] }];
    const app = startAccounts({
      'GET account-equipos/user/7': () => [{ id: 5 }, { id: 9, users }],
      [RENEWAL]: pairOf(),
    });
    // These claims name team account 5 alone, while the list from the back end already has 9 too.
    // Asking for 9 must not fall back to 5 because of the older token.
    await app.storage.saveToken(pairOf({ accountEquipos: ['5:view_game'] }));
    await app.users.userInitialization(await app.storage.getAccessTokenAsObject(), 9);
    expect(app.accountEquipos.selectedAccountEquipo$.value).toMatchObject({ id: 9, grants: ['scouting'] });
  });

  it('opens another team account when the selected one has been deleted on another device', async () => {
    // The deleted team account is still in the answer, marked by its flag, so finding the stored
    // id 9 in the list isn't enough to select it.
    const app = startAccounts({ 'GET account-equipos/user/7': () => [{ id: 5 }, { id: 9, deleted: true }] });
    await app.storage.saveSelectedAccountEquipoId(9);
    await app.users.loginByToken(pairOf());
    expect(app.accountEquipos.selectedAccountEquipo$.value?.id).toBe(5);
  });

  it('sends a user without team accounts to the organizations, unless the page must stay', async () => {
    const { users, storage, navigated, router } = startAccounts();
    await storage.saveToken(pairOf({ accountEquipos: [] }));
    const claims = await storage.getAccessTokenAsObject();
    await users.userInitialization(claims, null, false, true);
    router.url = '/super-admin/regenerate-stats?gids=4';
    await users.userInitialization({ ...claims!, superAdmin: true });
    // Covers both calls above: the first keeps the page by its fourth argument, the second because
    // a super-admin is on a super-admin page.
    expect(navigated).toEqual([]);
    // The address is still the super-admin one, but these claims lack `superAdmin`, so the user is
    // sent away.
    await users.userInitialization(claims);
    expect(navigated).toEqual(['/organization']);
  });

  // Where the address names another team account, only the navigation is expected and 5 stays
  // selected; where it already names the wanted one, or none, the selection changes at once. An id
  // that isn't a number and a running game leave everything as it was.
  it.each([
    { url: '/account/5/game/search?x=1', to: 9, navigated: ['/account/9/game/search?x=1'], selected: 5 },
    { url: '/account/9/game/search', to: '9', navigated: [], selected: 9 },
    { url: '/organization/select', to: 9, navigated: [], selected: 9 },
    { url: '/account/12/team', to: 12, navigated: ['first allowed page'], selected: 5 }, // no longer his
    { url: '/account/abc/team', to: 'abc', navigated: [], selected: 5 },
    { url: '/account/5/game/manage/live', to: 9, isGameRunning: true, navigated: [], selected: 5 },
  ])('switches to $to at $url', async ({ url, to, isGameRunning = false, navigated, selected }) => {
    const app = await signedIn();
    app.router.url = url;
    app.core.handballTimerService.gameEnded$.next(!isGameRunning);
    await app.users.setAccountEquipo(to);
    await settled();
    expect(app.navigated).toEqual(navigated);
    expect(app.accountEquipos.selectedAccountEquipo$.value?.id).toBe(selected);
  });

  it.each([
    { name: 'answers late', answer: [team(99, 9)] },
    { name: 'fails', answer: 500 },
  ])('ends at the team account of the last switch when the one before $name', async ({ answer }) => {
    const slow = later<unknown>();
    const app = await signedIn();
    app.answers['GET account-equipos/user/7/account-equipo/9/teams'] = slow.answer;
    await app.users.setAccountEquipo(9);
    // Lets the switch to 9 get as far as its team request, which then hangs while the switch to 5
    // overtakes it.
    await settled();
    await app.users.setAccountEquipo(5);
    await settled();
    // By now 5 is selected, so `readTeams` discards the list with team 99, and a late 500 must not
    // disturb team 55 either.
    slow.give(answer);
    await settled();
    expect(app.accountEquipos.selectedAccountEquipo$.value?.id).toBe(5);
    expect(app.teams.teams$.value.map(({ _id }) => _id)).toEqual([55]);
  });

  it.each([
    { name: 'renewal', path: RENEWAL, answer: pairOf() },
    { name: 'user read', path: 'GET registration/user/7', answer: userOf() },
    { name: 'team load', path: 'GET account-equipos/user/7/account-equipo/5/teams', answer: [] },
  ])('leaves no trace of a $name that is answered after the sign-out', async ({ path, answer }) => {
    const slow = later<unknown>();
    const app = await signedIn({ [RENEWAL]: pairOf() });
    app.answers[path] = slow.answer;
    // The handler is attached at once, so that the expected rejection is already caught when the
    // test gets round to awaiting it.
    const refresh = app.users.refreshToken().catch(() => 'failed');
    // The held request must be under way before the sign-out, or nothing would be answered late.
    await settled();
    await app.users.logout();
    slow.give(answer);
    expect(await refresh).toBe('failed');
    await settled();
    expect([await app.storage.accessToken, await app.storage.getUserAsPromise(), app.users.user$.value]).toEqual([
      null,
      null,
      null,
    ]);
    // The sign-out leaves the cached teams alone. In the team load row the late answer is an empty
    // list, which would make this 0 if it were still applied.
    expect(app.teams.teams$.value).toHaveLength(1);
    expect(app.navigated).toEqual([]);
  });

  it('keeps the next user when a renewal for the former one is answered late', async () => {
    const slow = later<unknown>();
    const app = await signedIn({ [RENEWAL]: slow.answer, 'GET registration/user/8': userOf({ id: 8 }) });
    const refresh = app.users.refreshToken().catch(() => 'failed');
    await settled();
    const next = pairOf({ sub: 8, accountEquipos: [] });
    await app.users.loginByToken(next);
    // This pair belongs to user 7, whereas user 8 is signed in by now: storing it would put him
    // into the former user's session.
    slow.give(pairOf());
    expect(await refresh).toBe('failed');
    expect(await app.storage.accessToken).toBe(next.accessToken);
    // A token that can't be decoded has to be refused before it replaces the stored one, as the
    // next line checks.
    await expect(app.users.loginByToken({ ...next, accessToken: 'damaged' })).rejects.toThrow('JWT must have 3 parts');
    expect(await app.storage.accessToken).toBe(next.accessToken);
  });

  it('leads back to the sign-in page whoever opens a page of a team account after the sign-out', async () => {
    const app = await signedIn();
    await app.users.logout();
    await app.users.setAccountEquipo(5);
    expect(app.navigated).toEqual(['/auth/login']);
  });

  it('signs the next user in without waiting for the former one', async () => {
    const app = await signedIn();
    // Never answered: the switch to 9 below hangs for good, which is why its promise isn't
    // awaited.
    app.answers['GET registration/user/7'] = later().answer;
    void app.users.setAccountEquipo(9);
    await settled();
    await app.users.logout();
    app.answers['GET registration/user/8'] = userOf({ id: 8 });
    await app.users.loginByToken(pairOf({ sub: 8, accountEquipos: [] }));
    expect(app.users.user$.value?.id).toBe(8);
    expect(app.accountEquipos.selectedAccountEquipo$.value).toBeNull();
    expect(app.seasons.seasons$.value).toBeNull();
    expect(app.teams.hasTeams()).toBe(false);
    // The sign-out keeps the stored choice, the unfinished switch hasn't replaced it with 9, and
    // the next user's empty list doesn't clear it.
    expect(await app.storage.getSelectedAccountEquipoIdAsPromise()).toBe(5);
  });

  it.each([true, false])('keeps the tokens after a failed start only with a refresher token: %s', async (isStored) => {
    const { users, storage, toasts } = startAccounts({ 'GET registration/user/7': 500 });
    await storage.saveToken({ ...pairOf(), refresherToken: isStored ? pairOf().refresherToken : '' });
    await expect(users.userInitialization(await storage.getAccessTokenAsObject())).rejects.toThrow('Error Code: 500');
    await settled();
    expect(Boolean(await storage.accessToken)).toBe(isStored);
    expect(toasts).toEqual([]);
  });

  it('checks grants of the selected team account', async () => {
    const { users, toasts, navigated } = await signedIn();
    expect(users.checkForGrant('view_game')).toBe(true);
    // Asked this way a refusal is just a return value; the plain call further down also shows a
    // toast and leaves the page. The quiet call comes first because the recorded lists only grow.
    expect(users.checkForGrant('scouting', true, false)).toBe(false);
    expect(toasts).toEqual([]);
    expect(users.checkForGrant('scouting')).toBe(false);
    await settled();
    expect(toasts).toHaveLength(1);
    expect(navigated).toEqual(['first allowed page']);
  });

  it('keeps the published user when an update fails, and takes the stored record when it succeeds', async () => {
    const { users, answers } = await signedIn({ 'PUT registration/user/7': 500 });
    const edited = { ...users.user$.value!, firstName: 'Pepe' };
    await users.updateUser(edited);
    expect(users.user$.value?.firstName).toBe('José');
    // The last name differs from what is sent, which proves that the reply gets published and not
    // the edited record. The extra field must be cut off by `toUser`.
    answers['PUT registration/user/7'] = { ...edited, lastName: 'Stored', passwordHash: 'x' };
    await users.updateUser(edited);
    expect(users.user$.value).toMatchObject({ firstName: 'Pepe', lastName: 'Stored' });
    expect(users.user$.value).not.toHaveProperty('passwordHash');
  });

  it('tells how a registration ended', async () => {
    const path = 'POST registration/register/tenant/velmora';
    const { users, storage, toasts, answers } = startAccounts({ [path]: 409 });
    await users.registerUser({ email: 'new@club.example' } as never);
    // Two toasts for one failure: one from the error handling of the request, one from
    // `registerUser` itself once `attempt` has resolved with false.
    expect(toasts.map((toast) => toast.includes('User could not be registered!'))).toEqual([true, true]);
    expect(users.loginSuccess$.value).toBe(false);
    answers[path] = pairOf({ roles: ['restricted'] });
    await users.registerUser({ email: 'new@club.example' } as never);
    expect(users.loginSuccess$.value).toBe(true);
    // The restricted role doesn't matter here: a registration stores its tokens, while a sign-in
    // with the same role keeps none.
    expect(await storage.accessToken).toBeTruthy();
  });
});
