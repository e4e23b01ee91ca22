import { readdirSync, statSync } from 'node:fs';
import { run } from './run.mjs';

const timesOf = (path) => statSync(path, { throwIfNoEntry: false });

/** Builds the app when a source has come to this machine, or was changed, after what stands in `dist` was built. */
export function buildApp() {
  const sources = [
    'angular.json',
    'ngsw-config.json',
    'package-lock.json',
    'src',
    ...readdirSync('src', { recursive: true }).map((path) => `src/${path}`),
  ];
  const built = timesOf('dist/index.html');
  // A source from an archive keeps its author's `mtime`. But a copy or a new owner also gives an old build a new `ctime`.
  if (built && !sources.some((path) => timesOf(path)?.ctimeMs > built.mtimeMs)) return;
  console.log('Building the app.');
  run('ng build');
}
