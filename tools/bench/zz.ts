/*
 * Times how AllCores handles one demo game of 1200 records: fully fed, with events only fired,
 * with one register method at a time, and when merely constructed.
 */
import { playDemoGame } from '/work/main/src/app/stats-library/demo-game';
import { AllCores } from '/work/main/tools/bench/all-cores';
const { game, playByPlay } = playDemoGame({ records: 1200 });
const t=(f:()=>void)=>{const s=performance.now();f();return performance.now()-s};
/**
 * Only the function that make returns is timed, so setup inside make stays out of the 300 samples.
 */
function bench(name:string, make:()=>()=>void){const v:number[]=[];for(let i=0;i<300;i++){const f=make();v.push(t(f));}v.sort((a,b)=>a-b);console.log(name.padEnd(30),'min',v[0].toFixed(3),'med',v[150].toFixed(3));}
const fire=(c:AllCores)=>{for(const r of playByPlay)c.bus.pbpEventProcessor.fireEvent(r)};
bench('all', ()=>{const c=new AllCores(game);return()=>c.feed(playByPlay)});
bench('fire only', ()=>{const c=new AllCores(game);return()=>fire(c)});
for (const part of ['registerShots','registerLostBalls','registerFoulsAndDuels','registerPossessions','registerSanctions']) {
  // The new processor must be in place before the part registers, since fire looks it up on the
  // bus.
  bench(part, ()=>{const c=new AllCores(game);(c.bus as any).pbpEventProcessor=new (c.bus.pbpEventProcessor.constructor as any)();(c as any)[part]();return()=>fire(c)});
}
bench('construct', ()=>()=>{new AllCores(game)});
