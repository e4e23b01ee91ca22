import type { Locator, Page } from 'playwright-core';

/** All that can be told about a shot. */
interface Shot {
  cell: string;
  position: string;
  assist: string;
}

/** One team's part of the court screen. */
export class TeamOnCourt {
  /** Who plays, the goalkeeper first. */
  readonly field: Locator;
  readonly suspended: Locator;
  /** "EQUALITY" for instance. */
  readonly situation: Locator;

  constructor(private readonly card: Locator) {
    this.field = card.locator('app-field-player > .players button');
    this.suspended = card.locator('button.-suspended');
    this.situation = card.locator('app-offense-system-info');
  }

  player(name: string): Locator {
    return this.card.getByRole('button', { name });
  }

  /** "1/3" above the player: goals of her shots, or what a goalkeeper saved and let in. */
  async shots(name: string): Promise<string> {
    const player = this.card.page().getByRole('button', { name });
    const info = this.card.locator('app-play-info').filter({ has: player });
    return info.locator('p span').last().innerText();
  }

  async changeDefense(system: string): Promise<void> {
    await this.card.getByRole('radio', { name: system, exact: true }).check();
  }
}

/** The court screen of a running game. */
export class TrackingPage {
  readonly shareLink: Locator;
  readonly clock: Locator;
  readonly home: TeamOnCourt;
  readonly visitor: TeamOnCourt;
  readonly undo: Locator;
  /** What has to be told before an event is complete. */
  readonly question: Locator;

  constructor(protected readonly page: Page) {
    this.shareLink = page.locator('app-sharelink-popover');
    this.clock = page.locator('app-score-board .time .digits');
    const teams = page.locator('.teams > section');
    this.home = new TeamOnCourt(teams.first());
    this.visitor = new TeamOnCourt(teams.last());
    this.undo = page.getByRole('button', { name: 'Undo' });
    this.question = page.locator('ion-popover:not(.overlay-hidden)'); // the past games hold a closed menu
  }

  /** Returns the link. */
  async closeShareLink(): Promise<string> {
    const link = await this.shareLink.getByRole('link').innerText();
    await this.shareLink.getByRole('button', { name: 'Close' }).click();
    await this.shareLink.waitFor({ state: 'detached' });
    return link;
  }

  /** Home and visitor, without their benches. */
  async playersOnCourt(): Promise<number[]> {
    return Promise.all([this.home.field.count(), this.visitor.field.count()]);
  }

  /** "1:0" */
  async score(): Promise<string> {
    const digits = await this.page.locator('.score .digits').innerText();
    return digits.replace(/\s/g, '');
  }

  /** A row of the quick table. */
  async figures(name: string): Promise<string[]> {
    const row = this.page
      .locator('app-easy-stats-table tr')
      .filter({ has: this.page.getByText(name, { exact: true }) });
    return row.getByRole('cell').allInnerTexts();
  }

  async startClock(): Promise<void> {
    await this.page.getByRole('button', { name: 'Start the clock' }).click();
  }

  async startGame(startingTeam: string): Promise<void> {
    await this.startClock();
    await this.answer(startingTeam);
    await this.clock.filter({ hasNotText: '00:00' }).waitFor(); // no half ends in its first second
  }

  async endFirstHalf(): Promise<void> {
    await this.page.getByRole('button', { name: 'End 1st Half' }).click();
    await this.page.getByText('Time T2').waitFor();
  }

  async endGame(): Promise<void> {
    await this.page.getByRole('button', { name: 'End game' }).click();
    await this.question.getByRole('button', { name: 'Confirm end game action' }).click();
  }

  /** Selects who did it, then says what he did. */
  async record(player: Locator, action: string): Promise<void> {
    await player.click();
    await this.tell(action);
  }

  /** What the selected player did. */
  async tell(action: string): Promise<void> {
    await this.page.getByRole('button', { name: action, exact: true }).click();
  }

  /** By a double tap of a finger, whose second one meets the question that the first has opened. */
  async tellTwice(action: string): Promise<void> {
    const button = this.page.getByRole('button', { name: action, exact: true });
    await takesTaps(button);
    const place = await button.boundingBox();
    const touchPoints = [{ x: place!.x + place!.width / 2, y: place!.y + place!.height / 2 }];
    const browser = await this.page.context().newCDPSession(this.page);
    const first = Date.now() / 1000;
    for (const timestamp of [first, first + 0.15]) {
      await browser.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints, timestamp });
      await browser.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [], timestamp });
      await this.question.waitFor();
    }
  }

  async scoreGoal(player: Locator, shot?: Shot): Promise<void> {
    await this.record(player, 'Goal');
    if (shot) {
      await this.question.locator('app-goal-cells').getByRole('button', { name: shot.cell, exact: true }).click();
      for (const name of [shot.position, shot.assist]) await this.question.getByRole('button', { name }).click();
    }
    await this.answer('Save');
  }

  /** By the last tap that the popover needs. */
  async answer(button: string): Promise<void> {
    await this.question.getByRole('button', { name: button }).click();
    await this.question.waitFor({ state: 'detached' });
    await this.page.evaluate(() => new Promise(requestAnimationFrame)); // the courts follow with the next frame
  }

  /** He must still save. */
  async provokeTwoMinutes(homePlayer: string, opponent: string): Promise<void> {
    await this.record(this.home.player(homePlayer), '2min Provoke');
    await this.question.getByRole('button', { name: opponent }).click();
  }

  /** So fast that the popover is still fading at the second tap. */
  async saveAndTap(homePlayer: string): Promise<void> {
    const behind = this.page.locator('app-field-player').first();
    const save = this.question.getByRole('button', { name: 'Save' });
    await takesTaps(save);
    const taps = [save, behind.getByRole('button', { name: homePlayer, includeHidden: true })];
    const places = await Promise.all(taps.map((target) => target.boundingBox()));
    for (const place of places) await this.page.mouse.click(place!.x + 9, place!.y + 9);
  }
}

/** A click of playwright's own waits for that by itself. */
async function takesTaps(button: Locator): Promise<void> {
  await button.click({ trial: true });
}
