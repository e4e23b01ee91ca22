import { accessSync, constants, existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';
import { run } from './run.mjs';

const NAMES = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable', 'chrome', 'chrome.exe'];

function onPath() {
  const folders = process.env.PATH.split(delimiter);
  return NAMES.flatMap((name) => folders.map((folder) => join(folder, name))).find((path) => {
    try {
      accessSync(path, constants.X_OK);
      return true;
    } catch {
      return false;
    }
  });
}

/** The browser that runs the journeys: the one of the setting or on the PATH; root on Debian gets one installed. */
export function findBrowser() {
  const found = process.env.VELMORA_BROWSER || onPath();
  if (found) return found;
  if (process.getuid?.() === 0 && existsSync('/etc/debian_version')) {
    run('apt-get update && DEBIAN_FRONTEND=noninteractive apt-get install --yes --no-install-recommends chromium');
    return onPath();
  }
  console.error(
    'The browser journeys need Chromium or Chrome: install one, or set VELMORA_BROWSER to its program file.',
  );
  process.exit(1);
}
