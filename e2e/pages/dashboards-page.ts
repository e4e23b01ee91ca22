import type { Locator, Page } from 'playwright-core';

/** Choices under their labels, in the whole page or in a part of it. */
class Choices {
  constructor(
    protected readonly page: Page,
    private readonly scope: Page | Locator = page,
  ) {}

  /** What a field says. */
  async chosen(label: string): Promise<string> {
    const field = this.field(label);
    const text = await field.locator('.ng-value-container, .field-box').innerText();
    return text.trim();
  }

  async choose(label: string, option: string): Promise<void> {
    await this.field(label).locator('ng-select').click();
    await this.page.getByRole('option', { name: option }).first().click();
  }

  async clear(label: string): Promise<void> {
    await this.field(label).locator('.ng-clear-wrapper').click();
  }

  /** "Select nothing", then these games. */
  async chooseGames(...indexes: number[]): Promise<void> {
    const list = await this.openList('GAMES');
    await list.getByText('Select nothing').click();
    for (const index of indexes) await list.getByRole('option').nth(index).click();
    await this.confirm(list);
  }

  /** "Select all", in any language. */
  async chooseAll(label: string): Promise<void> {
    const list = await this.openList(label);
    await list.locator('.select-buttons ion-button').first().click();
    await this.confirm(list);
  }

  /** Where only one can be chosen, the list closes by itself. */
  async chooseFromList(label: string, ...options: string[]): Promise<void> {
    const list = await this.openList(label);
    for (const option of options) await list.getByRole('option', { name: option, exact: true }).click();
    if (options.length > 1) await this.confirm(list);
    else await list.waitFor({ state: 'detached' });
  }

  private async openList(label: string): Promise<Locator> {
    await this.field(label).locator('button').click();
    return this.page.locator('ion-modal');
  }

  protected async confirm(list: Locator): Promise<void> {
    await list.getByText('OK', { exact: true }).click();
    await list.waitFor({ state: 'detached' });
  }

  private field(label: string): Locator {
    return this.scope.locator('label.field').filter({ has: this.page.getByText(label, { exact: true }) });
  }
}

/** "My Dashboards": the choices, and the figures below them. */
export class DashboardsPage extends Choices {
  readonly sections: Locator;
  readonly openSections: Locator;

  constructor(page: Page) {
    super(page);
    this.sections = page.locator('app-dashboard-accordion');
    this.openSections = this.sections.filter({ has: page.locator(':scope > button[aria-expanded=true]') });
  }

  async openTab(name: string): Promise<void> {
    await this.page.getByRole('tab', { name, exact: true }).click();
    await this.page.getByRole('tab', { name, exact: true, selected: true }).waitFor();
  }

  /** A phone has a selector in place of the tabs. */
  async openTabOnPhone(name: string): Promise<void> {
    await this.tabSelector.click();
    await this.page.getByRole('option', { name }).click();
  }

  async tabOnPhone(): Promise<string> {
    return (await this.tabSelector.locator('.ng-value').innerText()).trim();
  }

  /** The choices of one of two compared teams. */
  side(name: string): Choices {
    return new Choices(this.page, this.page.getByRole('group', { name }));
  }

  /** Resolves once no line runs round the choices any more: all that they ask for is there. */
  async isLoaded(): Promise<void> {
    await this.page.locator('.card:not(.loading-card)', { has: this.page.locator('app-choice-field') }).waitFor();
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

  /** False while something that a report tells is on its way. */
  canPrint(): Promise<boolean> {
    return this.page.getByRole('button', { name: 'PRINT REPORT', exact: true }).isEnabled();
  }

  /** A report of all that is chosen. */
  async print(report: 'PRINT REPORT' | 'GK REPORT'): Promise<void> {
    await this.isLoaded();
    await this.press(report);
  }

  /** Among "Personalize Columns". */
  async hideColumn(name: string): Promise<void> {
    await this.press('Personalize Columns');
    const list = this.page.locator('ion-modal');
    await list.getByRole('option', { name, exact: true }).click();
    await this.confirm(list);
  }

  async sortBy(table: Locator, heading: string): Promise<void> {
    await table.getByRole('button', { name: heading, exact: true }).click();
    await table.locator('th[aria-sort]', { hasText: heading }).waitFor();
  }

  private get tabSelector(): Locator {
    return this.page.locator('ng-select', { has: this.page.getByRole('combobox', { name: 'My Dashboards' }) });
  }

  section(title: string): Locator {
    return this.sections.filter({ has: this.page.getByText(title, { exact: true }) });
  }

  /** Resolves once all are open. */
  async expandAll(): Promise<void> {
    await this.press('Expand All');
    const closed = this.sections.filter({ has: this.page.locator(':scope > button[aria-expanded=false]') });
    await closed.first().waitFor({ state: 'detached' });
  }

  /** Resolves once it is open, or closed. */
  async toggle(title: string): Promise<void> {
    const head = this.section(title).locator('> button');
    const wasOpen = (await head.getAttribute('aria-expanded')) === 'true';
    await head.click();
    await head.and(this.page.locator(`[aria-expanded=${!wasOpen}]`)).waitFor();
  }
}
