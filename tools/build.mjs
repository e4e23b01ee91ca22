// npm run build: the app as it is served, in the folder `dist`. Takes the options of `ng build`.
import { installPackages } from './install.mjs';
import { run } from './run.mjs';

installPackages();
run(['ng build', ...process.argv.slice(2)].join(' '));
