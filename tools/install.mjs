import { changedAt, run } from './run.mjs';

/** Installs the packages when they are missing or older than the lock file. */
export function installPackages() {
  if (changedAt('node_modules/.package-lock.json') >= changedAt('package-lock.json')) return;
  console.log('Installing packages. The first time takes a minute or two.');
  run('npm ci --include=dev');
}
