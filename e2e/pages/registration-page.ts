/*
 * Fills in the whole registration form and sends it, without waiting for the outcome.
 */
import type { Page } from 'playwright-core';

export class RegistrationPage {
  constructor(private readonly page: Page) {}

  async register(firstName: string, email: string, password: string, organization: string): Promise<void> {
    const form = this.page.locator('app-register-form');
    await form.getByLabel('First Name').fill(firstName);
    await form.getByLabel('Last Name').fill('Prat');
    // Part of the name is enough to bring up the option.
    await form.getByLabel('Country').fill('spa');
    await form.getByRole('option', { name: 'Spain' }).click();
    await form.getByLabel('Email').fill(email);
    // Labels match by substring, so plain "Password" would fit both fields and fail as ambiguous;
    // the text in brackets separates them.
    await form.getByLabel('Password (8 Chars+)').fill(password);
    await form.getByLabel('Password (Verification)').fill(password);
    await form.getByLabel('Organization name').fill(organization);
    await form.getByText('Accept Terms and Conditions').click();
    await form.getByRole('button', { name: 'Register' }).click();
  }
}
