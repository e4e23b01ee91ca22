import { spawnSync } from 'node:child_process';
import { existsSync, readFileSync } from 'node:fs';
import { run } from './run.mjs';

// The same as `engines` in package.json. With any other the packages ask for a compiler, or fail later.
const [major, minor] = process.versions.node.split('.').map(Number);
if (major < 24 && !(minor >= { 20: 19, 22: 13 }[major])) {
  console.error(`This is Node.js ${process.versions.node}, but Velmora needs 20.19, 22.13, 24 or later.`);
  console.error('Install the current one from https://nodejs.org, then try again.');
  process.exit(1);
}

/** Installs the packages when one is missing or has another version than in the lock file. */
export function installPackages() {
  if (!hasPackages()) {
    console.log('Installing packages. The first time takes a minute or two.');
    run('npm ci --include=dev');
  } else if (!opensDatabase()) {
    console.log('Installing the database for this version of Node.js.');
    run('npm rebuild better-sqlite3');
  }
}

/** The optional ones are for other systems, too. */
function hasPackages() {
  const [wanted, installed] = ['package-lock.json', 'node_modules/.package-lock.json'].map(packagesIn);
  return Object.entries(wanted).every(
    ([path, { version, optional }]) => !path || optional || installed[path]?.version === version,
  );
}

const packagesIn = (lockFile) => (existsSync(lockFile) ? JSON.parse(readFileSync(lockFile, 'utf8')).packages : {});

/** Its package is machine code for one version of Node.js. */
function opensDatabase() {
  return spawnSync(process.execPath, ['-e', 'new (require("better-sqlite3"))(":memory:")']).status === 0;
}
