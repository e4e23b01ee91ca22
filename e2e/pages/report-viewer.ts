import type { Locator, Page } from 'playwright-core';

/** A finished report on the whole screen. */
export class ReportViewer {
  readonly pages: Locator;
  private readonly viewer: Locator;

  constructor(private readonly page: Page) {
    this.viewer = page.locator('page-pdf-viewer');
    this.pages = this.viewer.locator('.pdfViewer .page');
  }

  /** What stands on a page, once it is painted. */
  async read(number: number): Promise<string> {
    await this.pages.first().waitFor({ timeout: 60_000 }); // on a busy machine a report takes as long
    const page = this.pages.nth(number - 1);
    await page.scrollIntoViewIfNeeded();
    await page.locator('.textLayer .endOfContent').waitFor({ state: 'attached' });
    const texts = await page.locator('.textLayer span').allInnerTexts();
    return texts.join(' ').replace(/\s+/g, ' ');
  }

  /** To look at it later. */
  async keep(name: string): Promise<void> {
    const download = this.page.waitForEvent('download');
    await this.viewer.locator('#downloadButton, #primaryDownload').first().click();
    await (await download).saveAs(`test-results/${name}.pdf`);
  }

  async upload(): Promise<void> {
    await this.viewer.getByRole('button', { name: 'Upload to the folder' }).click();
  }

  async close(): Promise<void> {
    await this.viewer.getByRole('button', { name: 'Back' }).click();
    await this.viewer.waitFor({ state: 'detached' });
  }
}
