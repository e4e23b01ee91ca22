import type { Locator, Page } from 'playwright-core';

/** "My Dashboards": the choices, and the figures below them. */
export class DashboardsPage {
  readonly sections: Locator;
  readonly openSections: Locator;

  constructor(private readonly page: Page) {
    this.sections = page.locator('app-dashboard-accordion');
    this.openSections = this.sections.filter({ has: page.locator(':scope > button[aria-expanded=true]') });
  }

  async openTab(name: string): Promise<void> {
    await this.page.getByRole('tab', { name }).click();
  }

  /** A phone has a selector in place of the tabs. */
  async openTabOnPhone(name: string): Promise<void> {
    const selector = this.page.getByRole('combobox', { name: 'My Dashboards' });
    await this.page.locator('ng-select', { has: selector }).click();
    await this.page.getByRole('option', { name }).click();
  }

  /** What a field of the bar says. */
  async chosen(label: string): Promise<string> {
    const field = this.field(label);
    const text = await field.locator('.ng-value-container, .field-box').innerText();
    return text.trim();
  }

  async choose(label: string, option: string): Promise<void> {
    await this.field(label).locator('ng-select').click();
    await this.page.getByRole('option', { name: option }).click();
  }

  /** "Select nothing", then these games. */
  async chooseGames(...indexes: number[]): Promise<void> {
    await this.field('GAMES').locator('button').click();
    const list = this.page.locator('ion-modal');
    await list.getByText('Select nothing').click();
    for (const index of indexes) await list.getByRole('option').nth(index).click();
    await list.getByText('OK', { exact: true }).click();
    await list.waitFor({ state: 'detached' });
  }

  /** The total of a row under "OVERVIEW". */
  async total(row: string): Promise<string> {
    const rows = this.page.locator('app-quick-stats-table tr');
    const cells = rows.filter({ has: this.page.getByRole('rowheader', { name: row, exact: true }) }).locator('td');
    return (await cells.count()) ? (await cells.first().innerText()).trim() : '';
  }

  async press(name: string): Promise<void> {
    await this.page.getByRole('button', { name, exact: true }).click();
  }

  section(title: string): Locator {
    return this.sections.filter({ has: this.page.getByText(title, { exact: true }) });
  }

  async toggle(title: string): Promise<void> {
    await this.section(title).locator('> button').click();
  }

  private field(label: string): Locator {
    return this.page.locator('label.field').filter({ has: this.page.getByText(label, { exact: true }) });
  }
}
