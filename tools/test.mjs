// npm test: every check, one step after the other; the first that fails ends the run.
// One or more steps alone: npm test -- lint unit
import { stripVTControlCharacters } from 'node:util';
import { findBrowser } from './browser.mjs';
import { installPackages } from './install.mjs';
import { chooseFrom, collect } from './run.mjs';

/** The commands of a step run side by side. */
const steps = {
  types: ['ngc -p tsconfig.app.json --noEmit', 'ngc -p tsconfig.test.json --noEmit', 'tsc -p tsconfig.node.json'],
  lint: ['node tools/lint.mjs'],
  unit: ['ng test --watch=false --reporters=dot', 'vitest run --reporter=dot'],
  build: ['ng build'],
  journeys: ['vitest run --config e2e/vitest.config.mts --reporter=verbose'],
};

const names = chooseFrom(Object.keys(steps));
if (names.includes('journeys')) process.env.VELMORA_BROWSER = findBrowser();
installPackages();

let passed = 0;
for (const name of names) {
  const start = Date.now();
  process.stdout.write(name.padEnd(8));
  const results = await Promise.all(steps[name].map(collect));
  const failed = results.filter(({ code }) => code !== 0);
  for (const { command, output } of failed) console.error(`\n$ ${command}\n${output}`);
  if (failed.length) {
    console.error(`Failed: ${name}`);
    process.exit(1);
  }
  passed += results.reduce((sum, { output }) => sum + countPassed(output), 0);
  console.log(` ok  ${Math.round((Date.now() - start) / 1000)} s`);
  for (const { output } of results) for (const line of output.match(/^.*\(retry x\d.*$/gm) ?? []) console.log(line);
}
if (passed) console.log(`\n${passed} passed, 0 failed`);

function countPassed(output) {
  return Number(stripVTControlCharacters(output).match(/^\s*Tests\s.*?(\d+) passed/m)?.[1] ?? 0);
}
