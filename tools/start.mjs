// npm start: the whole app on this machine, from a fresh clone to an address to open.
import { spawn } from 'node:child_process';
import { createInterface } from 'node:readline';
import { buildApp } from './built-app.mjs';
import { installPackages } from './install.mjs';

installPackages();
buildApp();

const backEnd = spawn(process.execPath, ['--import', 'tsx', 'local-backend/main.ts'], {
  stdio: ['inherit', 'pipe', 'inherit'],
});
createInterface(backEnd.stdout).on('line', (line) => {
  console.log(line);
  if (!line.includes('ready:')) return;
  const password = process.env.VELMORA_DEMO_PASSWORD || 'handball7';
  console.log(`Sign in as coach@albanord.example. The password is ${password}, unless you have changed it.`);
  console.log('Ctrl+C stops the app.');
});
backEnd.on('exit', (code) => process.exit(code ?? 0));
for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, () => backEnd.kill(signal));
