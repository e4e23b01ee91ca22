import { readFileSync } from 'node:fs';

const read = (path) => readFileSync(new URL(`../src/${path}`, import.meta.url), 'utf8');

/** A page that differs from the file it compares itself with would offer, or even demand, an update for ever. */
export function versionFaults() {
  const running = read('index.html').match(/<meta name="version" content="([^"]*)"/)?.[1];
  const { version, platform } = JSON.parse(read('assets/version.json'));
  return [version, platform.pwa_version]
    .filter((latest) => latest !== running)
    .map((latest) => `src/index.html is version ${running}, src/assets/version.json names ${latest}`);
}
