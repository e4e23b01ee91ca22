import { spawnSync } from 'node:child_process';
import { changedAt, run } from './run.mjs';

// The same as `engines` in package.json. With any other the packages ask for a compiler, or fail later.
const [major, minor] = process.versions.node.split('.').map(Number);
if (major < 24 && !(minor >= { 20: 19, 22: 13 }[major])) {
  console.error(`This is Node.js ${process.versions.node}, but Velmora needs 20.19, 22.13, 24 or later.`);
  console.error('Install the current one from https://nodejs.org, then try again.');
  process.exit(1);
}

/** Installs the packages when they are missing or older than the lock file. */
export function installPackages() {
  if (changedAt('node_modules/.package-lock.json') < changedAt('package-lock.json')) {
    console.log('Installing packages. The first time takes a minute or two.');
    run('npm ci --include=dev');
  } else if (!opensDatabase()) {
    console.log('Installing the database for this version of Node.js.');
    run('npm rebuild better-sqlite3');
  }
}

/** Its package is machine code for one version of Node.js. */
function opensDatabase() {
  return spawnSync(process.execPath, ['-e', 'new (require("better-sqlite3"))(":memory:")']).status === 0;
}
