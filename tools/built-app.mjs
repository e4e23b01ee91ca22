import { readdirSync } from 'node:fs';
import { changedAt, run } from './run.mjs';

/** Builds the app when a source is newer than what stands in `dist`. */
export function buildApp() {
  const sources = [
    'angular.json',
    'ngsw-config.json',
    'package-lock.json',
    'src',
    ...readdirSync('src', { recursive: true }).map((path) => `src/${path}`),
  ];
  if (sources.every((path) => changedAt(path) <= changedAt('dist/index.html'))) return;
  console.log('Building the app.');
  run('ng build');
}
