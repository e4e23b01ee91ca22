// Runs the project's commands. Needs nothing but Node.js, so that it works before anything is installed.
import { spawn, spawnSync } from 'node:child_process';
import { delimiter, resolve } from 'node:path';
import { fileURLToPath } from 'node:url';

process.chdir(fileURLToPath(new URL('..', import.meta.url)));
process.env.PATH = [resolve('node_modules/.bin'), process.env.PATH].join(delimiter);
// `ng build` joins the many small files of the first download: together they compress to a tenth less.
process.env.NG_BUILD_OPTIMIZE_CHUNKS ??= '1';

/** Runs a command in the foreground and gives up with it. */
export function run(command) {
  const { status } = spawnSync(command, { shell: true, stdio: 'inherit' });
  if (status !== 0) process.exit(status ?? 1);
}

/** Runs a command in the background and resolves with its exit code and all that it printed. */
export function collect(command) {
  return new Promise((done) => {
    const child = spawn(command, { shell: true, stdio: ['ignore', 'pipe', 'pipe'] });
    let output = '';
    for (const stream of [child.stdout, child.stderr])
      stream.setEncoding('utf8').on('data', (text) => (output += text));
    child.on('close', (code) => done({ command, code, output }));
  });
}

/** What the command line names of these, or all of them. */
export function chooseFrom(all) {
  const chosen = process.argv.slice(2);
  const unknown = chosen.filter((name) => !all.includes(name));
  if (!unknown.length) return chosen.length ? chosen : all;
  console.error(`There is no "${unknown.join(', ')}". There are: ${all.join(', ')}.`);
  process.exit(1);
}
