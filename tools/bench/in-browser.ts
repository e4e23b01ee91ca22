import { chromium } from 'playwright-core';
import { createViteServer } from 'vitest/node';

/**
 * Runs an operation of a module on an empty page, where the local database is a real one. The module is built as the
 * app is, and what the operation answers comes back. `slowdown` makes a phone of this machine.
 */
export async function runInBrowser<Answer>(path: string, operation: string, slowdown = 1): Promise<Answer> {
  const server = await createViteServer({
    configFile: false,
    appType: 'custom',
    logLevel: 'warn',
    optimizeDeps: { entries: [path], force: true }, // another module's packages don't do
    esbuild: { supported: { 'async-await': false } },
    server: { host: '127.0.0.1', port: 0, hmr: false, watch: null },
  });
  await server.listen();
  const address = server.resolvedUrls!.local[0];
  const browser = await chromium.launch({ executablePath: process.env.VELMORA_BROWSER });
  try {
    const page = await browser.newPage();
    await page.route(address, (route) => route.fulfill({ contentType: 'text/html', body: '<!doctype html>' }));
    await page.goto(address);
    const devTools = await page.context().newCDPSession(page);
    await devTools.send('Emulation.setCPUThrottlingRate', { rate: slowdown });
    return await page.evaluate(async ([module, name]) => (await import(module))[name](), [`/${path}`, operation]);
  } finally {
    await browser.close();
    await server.close();
  }
}
