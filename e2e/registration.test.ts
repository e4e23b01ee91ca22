/*
 * A club's account is followed from the sign-up form to its first sign-in, with the same address
 * and password throughout. The sign-in is tried twice: refused before the mailed link is opened,
 * accepted after it.
 */
import { expect } from 'vitest';
import { RegistrationPage } from './pages/registration-page';
import { test } from './velmora';

const email = 'noa@costaverde.example';

test('a new club registers and signs in once its address is validated', async ({ user, backEnd }) => {
  await user.opens('/');
  await user.page.getByRole('link', { name: 'Sign up' }).click();
  await new RegistrationPage(user.page).register('Noa', email, 'handball8', 'Costa Verde');
  await user.isAt('/auth/register-success');
  await user.page.getByRole('button', { name: 'Back to Login' }).click();
  await user.signInPage.signIn(email, 'handball8');
  await user.sees('You need to validate your account before login!');

  const link = await backEnd.mailedLink(email);
  await user.opens(link);
  await user.sees('Account validated');
  await user.isAt('/auth/login');
  // The link was opened like a page, yet it must be gone from the history once the app has moved
  // on.
  expect(await user.history()).not.toContain(link);
  await user.signInPage.signIn(email, 'handball8');
  await user.isAt('/organization/select');
  await user.sees('Costa Verde');
});
