// npm run bench: what it costs to turn a long game into statistics.
import { installPackages } from './install.mjs';
import { run } from './run.mjs';

installPackages();
run('node --import tsx tools/bench/stats.bench.ts');
