import type { Locator, Page } from 'playwright-core';
import type { ScoutingClipDto } from '../../src/app/api/model/scouting.model';
import { ClipWindow } from './clip-window';

/** A form of the scouting area with the figures below it: a whole page, or one column of a comparison. */
export class ScoutingPage {
  /** The clips that "Your Search" lists. */
  readonly rows: Locator;

  constructor(
    private readonly page: Page,
    private readonly root: Locator = page.locator('app-scouting-page'),
  ) {
    this.rows = root.locator('app-your-search tbody tr');
  }

  /** Of a comparison, from 0. */
  column(index: number): ScoutingPage {
    return new ScoutingPage(this.page, this.page.locator('app-team, app-player').nth(index));
  }

  async choose(label: 'Select Team' | 'Select Player', name: string): Promise<void> {
    await this.root.getByRole('combobox', { name: label }).fill(name);
    await this.page.getByRole('option', { name, exact: true }).click();
  }

  /** Shows what there is to choose from. */
  async open(label: 'Select Team' | 'Select Player'): Promise<void> {
    await this.root.getByRole('combobox', { name: label }).click();
    await this.page.getByRole('option').first().waitFor();
  }

  /** "Select nothing", then these games. */
  async chooseGames(...names: string[]): Promise<void> {
    await this.root.locator('app-games-picker button').click();
    const list = this.page.locator('ion-modal');
    await list.getByText('Select nothing').click();
    for (const name of names) await list.getByRole('option').filter({ hasText: name }).first().click();
    await list.getByText('OK', { exact: true }).click();
    await list.waitFor({ state: 'detached' });
  }

  async chosenGames(): Promise<string> {
    return (await this.root.locator('app-games-picker').innerText()).trim();
  }

  async openTab(name: string): Promise<void> {
    await this.root.getByRole('tab', { name, exact: true }).click();
    await this.root.getByRole('tab', { name, exact: true, selected: true }).waitFor();
  }

  /** The count in a row of a table, or on a button. */
  count(name: string): Locator {
    const rows = this.root.locator('tr').filter({ has: this.page.locator('th').getByText(name, { exact: true }) });
    const terms = this.root.locator('dl > div').filter({ has: this.page.getByText(name, { exact: true }) });
    return rows.or(terms).locator('td button, dd button').first();
  }

  /** What "Your Search" lists under a heading, as far as its page goes. */
  async listed(heading: string): Promise<string[]> {
    const headings = await this.root.locator('app-your-search th').allInnerTexts();
    const index = headings.findIndex((text) => text.trim() === heading);
    const texts = await this.rows.locator(`td:nth-child(${index + 1})`).allInnerTexts();
    return texts.map((text) => text.replaceAll('\u200b', '').trim());
  }

  /** Above the list of "Your Search". */
  async press(action: string): Promise<void> {
    await this.root.getByRole('toolbar').getByRole('button', { name: action }).click();
  }

  async openClips(count: Locator): Promise<ClipWindow> {
    await count.click();
    return new ClipWindow(this.page);
  }

  button(name: string): Locator {
    return this.root.locator('app-event-play-button').filter({ has: this.page.getByText(name, { exact: true }) });
  }

  panel(title: string): Locator {
    return this.root.locator('app-scouting-accordion').filter({ hasText: title });
  }

  /** Taps a count, and returns the clips that its window was given. The window is closed again. */
  async clipsOf(count: Locator): Promise<ScoutingClipDto[]> {
    const search = this.page.waitForRequest(/pbp-scouting/); // the page's own ones may still be answered
    await count.click();
    const answer = await (await search).response();
    const clips: ScoutingClipDto[] = await answer!.json();
    const window = this.page.locator('app-video-modal');
    if (clips.length)
      await window
        .locator('li')
        .nth(Math.min(clips.length, 30) - 1)
        .waitFor();
    await window.getByRole('button', { name: 'Back' }).click();
    await window.waitFor({ state: 'detached' });
    return clips;
  }
}
