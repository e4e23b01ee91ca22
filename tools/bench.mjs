// npm run bench: what it costs to turn a long game into statistics, to store the events of a live one, to save one
// tracked from a video, to answer for many games, to page through the events of one, to open a folder
// full of clips and the window that plays them, a long list of past games, a team's dashboard, rankings and the
// statistics of a game, to tap on a court late in a half, and to search organizations among thousands of users.
import { findBrowser } from './browser.mjs';
import { buildApp } from './built-app.mjs';
import { installPackages } from './install.mjs';
import { run } from './run.mjs';

installPackages();
process.env.VELMORA_BROWSER = findBrowser();
run('node --import tsx tools/bench/stats.bench.ts');
run('node --import tsx tools/bench/live.bench.ts');
run('node --import tsx tools/bench/answer.bench.ts');
run('node --import tsx tools/bench/video.bench.ts');
run('node --import tsx tools/bench/grid.bench.ts');
run('node --import tsx tools/bench/folder.bench.ts');
run('node --import tsx tools/bench/clip-window.bench.ts');
run('node --import tsx tools/bench/past-games.bench.ts');
run('node --import tsx tools/bench/dashboard.bench.ts');
run('node --import tsx tools/bench/totals.bench.ts');
buildApp();
run('node --import tsx tools/bench/game-stats.bench.ts');
run('node --import tsx tools/bench/taps.bench.ts');
run('node --import tsx tools/bench/analysis.bench.ts');
run('node --import tsx tools/bench/super-admin.bench.ts');
