/*
 * Fills the two fields of the login form and taps its button, without waiting for what the sign-in
 * leads to.
 */
import type { Page } from 'playwright-core';

export class SignInPage {
  constructor(private readonly page: Page) {}

  async signIn(email: string, password = 'handball7'): Promise<void> {
    const form = this.page.locator('app-login-form');
    await form.locator('[type=email] input').fill(email);
    await form.locator('[type=password] input').fill(password);
    await form.locator('ion-button').click();
  }
}
