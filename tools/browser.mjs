import { spawnSync } from 'node:child_process';
import { accessSync, constants, existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';

const NAMES = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable', 'chrome', 'chrome.exe'];
/** Where macOS and Windows install Chrome, without a word on the PATH. */
const USUAL_PLACES = [
  '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome',
  'C:/Program Files/Google/Chrome/Application/chrome.exe',
];

function isProgram(path) {
  try {
    accessSync(path, constants.X_OK);
    return true;
  } catch {
    return false;
  }
}

function findInstalled() {
  const folders = process.env.PATH.split(delimiter);
  const onPath = NAMES.flatMap((name) => folders.map((folder) => join(folder, name)));
  return [...onPath, ...USUAL_PLACES].find(isProgram);
}

function installOnDebian() {
  if (process.getuid?.() !== 0 || !existsSync('/etc/debian_version')) return;
  const install = 'apt-get install --yes --no-install-recommends chromium';
  spawnSync(`apt-get update && DEBIAN_FRONTEND=noninteractive ${install}`, { shell: true, stdio: 'inherit' });
}

function giveUp(reason) {
  console.error(`${reason}\nEvery check that needs no browser: npm test -- types lint unit build`);
  process.exit(1);
}

/** The browser that runs the journeys: the one of the setting, or one that is installed. Root on Debian gets it. */
export function findBrowser() {
  const chosen = process.env.VELMORA_BROWSER;
  if (chosen)
    return isProgram(chosen) ? chosen : giveUp(`VELMORA_BROWSER is "${chosen}", but there is no such program.`);
  const found = findInstalled() ?? (installOnDebian(), findInstalled());
  return found ?? giveUp('Chromium or Chrome is missing: install one, or set VELMORA_BROWSER to its program file.');
}
