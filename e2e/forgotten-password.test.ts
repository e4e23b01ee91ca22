/*
 * Walks through a password reset from the sign-in page over the mailed link to a new sign-in. The
 * old password is tried before the new one, because a successful sign-in would leave the form.
 */
import { expect } from 'vitest';
import { test } from './velmora';

const coach = 'coach@albanord.example';

test('a forgotten password is replaced through the mailed link', async ({ user, backEnd }) => {
  const { page } = user;
  // Serves both forms, the one that asks for the mail and the one that sets the password, as their
  // buttons share this name.
  const submit = () => page.getByRole('button', { name: 'Submit Reset' }).click();
  await user.opens('/');
  await page.getByRole('link', { name: 'Forgot your Password' }).click();
  await page.locator('app-forgot-form').getByLabel('Email').fill(coach);
  await submit();
  await user.sees('Reset link sent');

  const link = await backEnd.mailedLink(coach);
  await user.opens(link);
  await page.getByLabel('Password').fill('handball8');
  await submit();
  await user.sees('Password has been changed, you can now login with your new password');
  await user.isAt('/auth/login');
  // The address of the link must not stay in the history, where "Back" would lead to it again.
  expect(await user.history()).not.toContain(link);

  await user.signInPage.signIn(coach, 'handball7');
  await user.sees('Wrong User or Password!');
  await user.signInPage.signIn(coach, 'handball8');
  await user.isAt('/account/1/team/select');
});
