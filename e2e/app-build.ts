import { createHash } from 'node:crypto';
import { cp, mkdtemp, readFile, rm, writeFile } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { Page } from 'playwright-core';
import { expect } from 'vitest';

/** A copy of the built app, so that a journey can put a newer one in its place. */
export class AppBuild {
  private constructor(readonly folder: string) {}

  static async copy(): Promise<AppBuild> {
    const folder = await mkdtemp(join(tmpdir(), 'velmora-app-'));
    await cp('dist', folder, { recursive: true });
    return new AppBuild(folder);
  }

  /** The next build differs by the title of its page. */
  async replace(title: string): Promise<void> {
    const page = join(this.folder, 'index.html');
    const list = join(this.folder, 'ngsw.json');
    const html = (await readFile(page, 'utf8')).replace('<title>Velmora</title>', `<title>${title}</title>`);
    const files = JSON.parse(await readFile(list, 'utf8'));
    files.hashTable['/index.html'] = createHash('sha1').update(html).digest('hex');
    await writeFile(page, html);
    await writeFile(list, JSON.stringify(files));
  }

  async remove(): Promise<void> {
    await rm(this.folder, { recursive: true });
  }
}

/** Resolves once the browser's cache serves the page: by then it holds every file that the app needs without a network. */
export async function isInstalled(page: Page): Promise<void> {
  const isServed = () => page.evaluate(() => !!navigator.serviceWorker.controller);
  await expect.poll(isServed, { timeout: 60_000 }).toBe(true);
  const missing = await page.evaluate(async () => {
    const { assetGroups } = await (await fetch('/ngsw.json')).json();
    const urls: string[] = assetGroups[0].urls;
    const files = await Promise.all(urls.map((url) => caches.match(url)));
    return urls.filter((_, index) => !files[index]);
  });
  expect(missing).toEqual([]);
}
