import type { Locator, Page } from 'playwright-core';

/** The tabs with the users and organizations of the whole installation. */
export class SuperAdminPage {
  /** The organizations of the chosen user. */
  readonly accounts: Locator;

  constructor(private readonly page: Page) {
    this.accounts = page.locator('app-account-table tbody tr');
  }

  async openTab(name: 'Users' | 'Accounts' | 'Games' | 'Trackers'): Promise<void> {
    await this.page.locator('app-super-admin-menu').getByText(name).click();
    await this.page.locator(`app-super-admin-${name.toLowerCase()}`).waitFor();
  }

  /** What can be done with a user stands in his row. */
  async chooseAction(userEmail: string, action: string): Promise<void> {
    await this.page.getByRole('row', { name: userEmail }).getByRole('button', { name: action }).click();
  }

  async search(text: string): Promise<void> {
    const field = this.page.getByRole('searchbox', { name: 'Search' });
    await field.fill(text);
    await field.press('Enter');
  }

  async chooseUser(email: string): Promise<void> {
    await this.page.getByRole('button', { name: 'Select a User*' }).click();
    await this.page.getByRole('option', { name: email }).click();
  }

  async fill(fields: Record<string, string>): Promise<void> {
    for (const [label, text] of Object.entries(fields)) await this.page.getByLabel(label).fill(text);
  }

  async press(button: string): Promise<void> {
    await this.page.getByRole('button', { name: button, exact: true }).click();
  }
}
