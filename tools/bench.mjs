// npm run bench: what it costs to turn a long game into statistics.
import { run } from './run.mjs';

run('node --expose-gc --import tsx tools/bench/stats.bench.ts');
