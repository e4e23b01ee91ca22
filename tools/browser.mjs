import { spawnSync } from 'node:child_process';
import { accessSync, constants, existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';

const NAMES = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable', 'chrome', 'chrome.exe'];

function isProgram(path) {
  try {
    accessSync(path, constants.X_OK);
    return true;
  } catch {
    return false;
  }
}

function onPath() {
  const folders = process.env.PATH.split(delimiter);
  return NAMES.flatMap((name) => folders.map((folder) => join(folder, name))).find(isProgram);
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

/** The browser that runs the journeys: the one of the setting or on the PATH; root on Debian gets one installed. */
export function findBrowser() {
  const chosen = process.env.VELMORA_BROWSER;
  if (chosen)
    return isProgram(chosen) ? chosen : giveUp(`VELMORA_BROWSER is "${chosen}", but there is no such program.`);
  const found = onPath() ?? (installOnDebian(), onPath());
  return found ?? giveUp('Chromium or Chrome is missing: install one, or set VELMORA_BROWSER to its program file.');
}
