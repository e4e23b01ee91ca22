import type { Page } from 'playwright-core';

export class PageHeader {
  constructor(private readonly page: Page) {}

  async chooseTeamAccount(name: string): Promise<void> {
    await this.page.getByRole('combobox', { name: 'Select account' }).click();
    await this.page.getByRole('option', { name }).click();
  }

  /** Uploads the games that wait on this device. Returns once there are none. */
  async syncData(): Promise<void> {
    const sync = this.page.getByRole('button', { name: 'Sync Data' });
    await sync.click();
    await this.page.getByRole('button', { name: 'Start Sync' }).click();
    await sync.waitFor({ state: 'detached' });
  }
}
