import type { Locator, Page } from 'playwright-core';

/** Where a team's shots came from and where they went. */
export class ShotPicture {
  private readonly view: Locator;

  /** The home team's picture stands first. */
  constructor(page: Page, index = 0) {
    this.view = page.locator('app-shooter-position').nth(index);
  }

  async tap(zone: string): Promise<void> {
    await this.zone(zone).click();
  }

  /** "4/8" for four goals of eight shots. */
  async shotsFrom(zone: string): Promise<string> {
    const name = await this.zone(zone).getAttribute('aria-label');
    return name!.replace(`${zone} `, '');
  }

  /** The goal's numbers added up, in the same form. */
  async shotsInGoal(): Promise<string> {
    const sumOf = async (name: string) => {
      const numbers = await this.view.locator(`.goal .${name}`).allTextContents();
      return numbers.reduce((sum, number) => sum + Number(number), 0);
    };
    return `${await sumOf('goals')}/${await sumOf('shots')}`;
  }

  /** The places that are drawn in grey. */
  async greyZones(): Promise<string[]> {
    return this.view
      .locator('.court [role=button]')
      .evaluateAll((zones) =>
        zones
          .filter((zone) => getComputedStyle(zone).fill === 'rgb(227, 223, 223)')
          .map((zone) => zone.getAttribute('aria-label')!.replace(/ \S+$/, '')),
      );
  }

  private zone(name: string): Locator {
    return this.view.getByRole('button', { name });
  }
}
