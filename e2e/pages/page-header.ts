import type { Page } from 'playwright-core';

export class PageHeader {
  constructor(private readonly page: Page) {}

  async chooseTeamAccount(name: string): Promise<void> {
    await this.page.getByRole('combobox', { name: 'Select account' }).click();
    await this.page.getByRole('option', { name }).click();
  }
}
