import type { Locator, Page } from 'playwright-core';

/** The table of a game's events: in the statistics of a stored game, or wherever else it stands. */
export class PlayByPlayView {
  readonly rows: Locator;
  readonly downloadCsv: Locator;
  private readonly view: Locator;

  constructor(
    private readonly page: Page,
    place = 'app-historic-play-by-play',
  ) {
    this.view = page.locator(place);
    this.rows = this.view.locator('tbody tr');
    this.downloadCsv = this.view.getByRole('button', { name: 'Download CSV' });
  }

  async openPage(number: number): Promise<void> {
    const button = this.view.getByRole('button', { name: `Page ${number}`, exact: true });
    await button.click();
    await button.and(this.view.locator('[aria-current=page]')).waitFor();
  }

  /** What the rows show under a heading. */
  async column(heading: string): Promise<string[]> {
    const headings = await this.view.getByRole('columnheader').allInnerTexts();
    const texts = await this.rows.getByRole('cell').allInnerTexts();
    return texts
      .filter((_, index) => headings[index % headings.length].trim() === heading)
      .map((text) => text.replaceAll('\u200b', '')); // where a long code may break
  }

  async edit(row: number): Promise<void> {
    await this.rows.nth(row).getByRole('button', { name: 'Edit' }).click();
  }

  /** In the form of an event. */
  async choose(field: string, option: string): Promise<void> {
    const box = this.page.getByRole('combobox', { name: field });
    await this.page.locator('ng-select').filter({ has: box }).click();
    await this.page.getByRole('option', { name: option, exact: true }).click();
  }

  async close(button: 'Save' | 'Cancel'): Promise<void> {
    const form = this.page.locator('app-play-by-play-edit');
    await form.getByRole('button', { name: button }).click();
    await form.waitFor({ state: 'detached' });
  }
}
