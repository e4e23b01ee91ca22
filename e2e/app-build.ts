import { createHash } from 'node:crypto';
import { cp, mkdtemp, readFile, rm, writeFile } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { Page } from 'playwright-core';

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

/** Resolves once the browser holds every file that the app needs without a network. */
export async function isInstalled(page: Page): Promise<void> {
  await page.waitForFunction(async () => {
    const { assetGroups } = await (await fetch('/ngsw.json')).json();
    const files: (Response | undefined)[] = await Promise.all(
      assetGroups[0].urls.map((url: string) => caches.match(url)),
    );
    return files.every(Boolean);
  });
}
