// npm run bench: runs every measurement in `tools/bench`. One or more alone: npm run bench -- taps video
import { readdirSync } from 'node:fs';
import { findBrowser } from './browser.mjs';
import { buildApp } from './built-app.mjs';
import { installPackages } from './install.mjs';
import { chooseFrom, run } from './run.mjs';

const names = chooseFrom(readdirSync('tools/bench').flatMap((file) => /^(.+)\.bench\.ts$/.exec(file)?.[1] ?? []));

process.env.VELMORA_BROWSER = findBrowser();
installPackages();
buildApp();
for (const name of names) run(`node --import tsx tools/bench/${name}.bench.ts`);
