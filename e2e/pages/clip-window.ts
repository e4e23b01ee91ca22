import type { Locator, Page } from 'playwright-core';

/** Plays the clips behind a count, beside their list. */
export class ClipWindow {
  readonly clips: Locator;
  readonly video: Locator;
  private readonly window: Locator;

  constructor(page: Page) {
    this.window = page.locator('app-video-modal');
    this.clips = this.window.locator('li');
    this.video = this.window.locator('video');
  }

  async play(clip: Locator): Promise<void> {
    await clip.getByRole('button').click();
  }

  /** Whether a picture of the clip has come and moves on. */
  isPlaying(): Promise<boolean> {
    return this.video.evaluate(({ currentTime, videoWidth }: HTMLVideoElement) => currentTime > 0 && videoWidth > 0);
  }

  async close(): Promise<void> {
    await this.window.getByRole('button', { name: 'Back' }).click();
    await this.window.waitFor({ state: 'detached' });
  }
}
