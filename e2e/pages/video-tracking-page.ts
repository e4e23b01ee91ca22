import type { Locator, Page } from 'playwright-core';
import { expect } from 'vitest';
import { makeVideo } from '../../local-backend/video.fixture';
import { TeamOnCourt, TrackingPage } from './tracking-page';

/** The screen on which a game is tracked from its video. */
export class VideoTrackingPage extends TrackingPage {
  override readonly home: TeamOnCourt;
  override readonly visitor: TeamOnCourt;
  override readonly clock: Locator;
  /** The latest of the video comes first. */
  readonly events: Locator;
  readonly upload: Locator;
  private readonly videoClock: Locator;

  constructor(page: Page) {
    super(page);
    const teams = page.locator('main > .team');
    this.home = new TeamOnCourt(teams.first());
    this.visitor = new TeamOnCourt(teams.last());
    this.clock = page.locator('app-video-score-board dd').first();
    this.videoClock = page.locator('app-video-score-board dd').last();
    this.events = page.locator('app-video-events-table tbody tr');
    this.upload = page.locator('ion-progress-bar');
  }

  /** From the device: ten minutes, unless it holds something else. */
  async chooseFile(content?: string): Promise<void> {
    const buffer = Buffer.from(content ?? (await makeVideo(600)));
    const file = { name: 'game.mp4', mimeType: 'video/mp4', buffer };
    await this.page.locator('#fileInput').setInputFiles(file);
  }

  async chooseLink(address: string): Promise<void> {
    await this.page.getByRole('textbox').fill(address);
    await this.page.getByRole('button', { name: 'Use this link' }).click();
  }

  async press(...keys: string[]): Promise<void> {
    for (const key of keys) await this.page.keyboard.press(key);
  }

  /** At the first second of the test video. */
  override async startGame(startingTeam: string): Promise<void> {
    await this.chooseFile();
    await this.startBoth();
    await this.answer(startingTeam);
  }

  /** "START" below the video. */
  async startBoth(): Promise<void> {
    await this.page.getByRole('button', { name: 'START', exact: true }).click();
  }

  /** Lets the video run, eight times as fast. */
  async watchUntil(second: number): Promise<void> {
    await this.page.getByRole('button', { name: 'x 8' }).click();
    await expect.poll(() => this.videoSecond(), { timeout: 20_000 }).toBeGreaterThanOrEqual(second);
  }

  /** By a key, or by itself where the first half is over. Then its clock shows where it stands. */
  async waitForPause(): Promise<void> {
    await this.page.waitForFunction(() => document.querySelector('video')!.paused);
    const second = await this.page.evaluate(() => Math.round(document.querySelector('video')!.currentTime));
    await expect.poll(() => this.videoSecond()).toBe(second);
  }

  async videoSecond(): Promise<number> {
    return toSeconds(await this.videoClock.innerText());
  }

  async gameSecond(): Promise<number> {
    return toSeconds(await this.clock.innerText());
  }

  /** While the video runs: it is paused where the event is over. */
  override async record(player: Locator, action: string): Promise<void> {
    await player.click();
    await this.press(' ');
    await this.tell(action);
  }

  /** An event in the table. */
  event(text: string): Locator {
    return this.events.filter({ hasText: text });
  }

  /** It comes every minute, on the clock of the test. */
  async waitForSave(): Promise<void> {
    const saved = this.page.waitForResponse((response) => response.url().endsWith('/result') && response.ok());
    await this.page.clock.fastForward(60_000);
    await saved;
  }

  override async endGame(): Promise<void> {
    await this.page.getByRole('button', { name: 'End game' }).click();
  }
}

function toSeconds(clock: string): number {
  const [minutes, seconds] = clock.split(':').map(Number);
  return 60 * minutes + seconds;
}
