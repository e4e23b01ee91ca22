// npm run build: the app as it is served, in the folder `dist`. Takes the options of `ng build`.
import { run } from './run.mjs';

run(['ng build', ...process.argv.slice(2)].join(' '));
