/*
 * Prints the mean milliseconds that feed takes over 1500 fresh AllCores, their construction left
 * untimed.
 */
import { playDemoGame } from '../../src/app/stats-library/demo-game';
import { AllCores } from './all-cores';
const { game, playByPlay } = playDemoGame({ records: 1200 });
let t=0;for(let i=0;i<1500;i++){const c=new AllCores(game);const s=performance.now();c.feed(playByPlay);t+=performance.now()-s}
console.log(t/1500);
