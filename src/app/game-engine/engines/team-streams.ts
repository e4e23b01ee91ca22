import { BehaviorSubject } from 'rxjs';
import type { DefenseSystem, GamePlayerModel } from '../../stats-library';
import { timeOutsAtStart, type TimeOutBoxes } from './time-outs';

/** What the screens see of one team. Lives as long as its game is loaded. */
export class TeamStreams {
  readonly field$ = new BehaviorSubject<GamePlayerModel[]>([]);
  readonly bench$ = new BehaviorSubject<GamePlayerModel[]>([]);
  /** The line-up at the start of the game. */
  readonly players$ = new BehaviorSubject<GamePlayerModel[]>([]);
  readonly suspended$ = new BehaviorSubject<GamePlayerModel[]>([]);
  readonly gameSuspended$ = new BehaviorSubject<GamePlayerModel[]>([]);
  readonly name$ = new BehaviorSubject<string | null>(null);
  readonly score$ = new BehaviorSubject<number | null>(null);
  readonly timeOuts$ = new BehaviorSubject<TimeOutBoxes>(timeOutsAtStart);
  readonly defenseSystem$ = new BehaviorSubject<DefenseSystem>('6:0');
}
