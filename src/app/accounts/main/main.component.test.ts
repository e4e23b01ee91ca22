import { TestBed } from '@angular/core/testing';
import { filter, firstValueFrom } from 'rxjs';
import { pairOf, settled, startAccounts, userOf } from '../accounts.fixture';
import { MainComponent } from './main.component';

const failingUserRead = { 'GET registration/user/7': 500 };

it.each([
  { name: 'nobody', at: '/organization', to: '/auth/login' },
  { name: 'nobody', at: '/public/realtime-stats/1/x' },
  { name: 'nobody', at: '/auth/register' },
  { name: 'a damaged token', token: 'damaged', at: '/organization', to: '/auth/login' },
  { name: 'a user', token: pairOf().accessToken, at: '/account/5/game/search' },
  {
    name: 'a user who cannot be read',
    token: pairOf().accessToken,
    at: '/my-team',
    to: '/user',
    more: failingUserRead,
  },
  { name: 'a user who cannot be read', token: pairOf().accessToken, at: '/public/x', more: failingUserRead },
  { name: 'no team account', token: pairOf({ accountEquipos: [] }).accessToken, at: '/my-team', to: '/organization' },
  { name: 'no team account', token: pairOf({ accountEquipos: [] }).accessToken, at: '/auth/recover?code=1' },
  { name: 'no team account', token: pairOf({ accountEquipos: [] }).accessToken, at: '/auth/login/token/x' },
  {
    name: 'an unvalidated user',
    token: pairOf({ roles: ['restricted'] }).accessToken,
    at: '/my-team',
    to: '/auth/login',
  },
])('starts with $name stored at $at', async ({ token, at, to, more }) => {
  history.replaceState(null, '', at);
  const { storage, navigated, toasts } = startAccounts(more);
  if (token) await storage.saveToken({ accessToken: token, refresherToken: pairOf().refresherToken });
  const page = TestBed.runInInjectionContext(() => new MainComponent());
  await firstValueFrom(page.appLoaded$.pipe(filter(Boolean)));
  expect(navigated).toEqual(to ? [to] : []);
  expect(toasts.filter((toast) => !toast.startsWith('Successfully'))).toEqual([]);
  if (token === pairOf({ roles: ['restricted'] }).accessToken) expect(await storage.accessToken).toBeNull();
});

it.each([
  { name: 'the network is back', tell: () => window.dispatchEvent(new Event('online')) },
  { name: 'some time has passed', tell: () => vi.advanceTimersByTime(15_000) },
])('starts the user later, when $name', async ({ tell }) => {
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
  history.replaceState(null, '', '/my-team');
  const { storage, answers, accountEquipos, users, navigated } = startAccounts(failingUserRead);
  await storage.saveToken(pairOf());
  const page = TestBed.runInInjectionContext(() => new MainComponent());
  await firstValueFrom(page.appLoaded$.pipe(filter(Boolean)));
  tell();
  await settled();
  expect(users.user$.value).toBeNull();

  answers['GET registration/user/7'] = userOf();
  tell();
  await settled();
  expect(users.user$.value?.firstName).toBe('José');
  expect(accountEquipos.selectedAccountEquipo$.value?.id).toBe(5);
  expect(navigated).toEqual(['/user']);
  vi.useRealTimers();
});
