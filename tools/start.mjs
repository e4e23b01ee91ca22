// npm start: the whole app on this machine, from a fresh clone to an address to open.
import { spawn } from 'node:child_process';
import { readdirSync } from 'node:fs';
import { createInterface } from 'node:readline';
import { installPackages } from './install.mjs';
import { changedAt, run } from './run.mjs';

installPackages();

const sources = [
  'angular.json',
  'package-lock.json',
  'src',
  ...readdirSync('src', { recursive: true }).map((path) => `src/${path}`),
];
if (sources.some((path) => changedAt(path) > changedAt('dist/index.html'))) {
  console.log('Building the app.');
  run('ng build');
}

const backEnd = spawn(process.execPath, ['--import', 'tsx', 'local-backend/main.ts'], {
  stdio: ['inherit', 'pipe', 'inherit'],
});
createInterface(backEnd.stdout).on('line', (line) => {
  console.log(line);
  if (!line.includes('ready:')) return;
  const password = process.env.VELMORA_DEMO_PASSWORD || 'handball7';
  console.log(`Sign in as coach@albanord.example with the password ${password}. Ctrl+C stops it.`);
});
backEnd.on('exit', (code) => process.exit(code ?? 0));
for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, () => backEnd.kill(signal));
