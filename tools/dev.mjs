// npm run dev: the app with live reload beside the local back end. Both restart when their sources change.
import { spawn } from 'node:child_process';
import { installPackages } from './install.mjs';

installPackages();

const children = [
  ['node_modules/tsx/dist/cli.mjs', 'watch', 'local-backend/main.ts'],
  ['node_modules/@angular/cli/bin/ng.js', 'serve', '--proxy-config', 'tools/dev-proxy.mjs'],
].map((command) => spawn(process.execPath, command, { stdio: 'inherit' }));

for (const child of children) child.on('exit', (code) => stop(code ?? 0));
for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, () => stop(0));

function stop(code) {
  for (const child of children) child.kill();
  process.exit(code);
}
