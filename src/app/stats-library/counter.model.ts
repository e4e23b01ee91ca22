import { playerPositions, type PlayerPosition } from './vocabulary';

/** One named count. Holders store what `increment` returns in place of the counter they called. */
export class CounterModel {
  constructor(
    readonly counterType: string,
    private value = 0,
  ) {}

  get counter(): number {
    return this.value;
  }

  increment(): CounterModel {
    return new CounterModel(this.counterType, ++this.value);
  }

  decrement(): CounterModel {
    return new CounterModel(this.counterType, --this.value);
  }
}

export class ExtendedGoalCounterMode {
  constructor(
    readonly counterType: string,
    private value = 0,
    readonly isPlaying = false,
  ) {}

  get counter(): number {
    return this.value;
  }

  increment(): ExtendedGoalCounterMode {
    return new ExtendedGoalCounterMode(this.counterType, ++this.value, true);
  }

  decrement(): ExtendedGoalCounterMode {
    return new ExtendedGoalCounterMode(this.counterType, --this.value, false);
  }
}

/** Possessions without and with an attacking foul. */
export class PossessionCounterWithFouls {
  constructor(
    public posWithout = 0,
    public posWithFouls = 0,
  ) {}

  addCounter(n: number): void {
    this.posWithout += n;
  }

  addCounterWith(n: number): void {
    this.posWithFouls += n;
  }
}

/** Ordered pairs of different roles, passer first: "gk_lw", "gk_rw" ... "lp_cb". */
export const assistantRelationshipTypes: readonly string[] = playerPositions.flatMap((passer) =>
  playerPositions.filter((scorer) => scorer !== passer).map((scorer) => `${passer}_${scorer}`),
);

/** Who sets up whose goals, by role. */
export class AssistCounterModel {
  private readonly pairs = new Map(assistantRelationshipTypes.map((pair) => [pair, new CounterModel(pair)]));
  readonly playerRelationMap: ReadonlyMap<string, CounterModel> = this.pairs;

  incrementCounter(passer?: PlayerPosition, scorer?: PlayerPosition): void {
    const pair = `${passer}_${scorer}`;
    const counter = this.pairs.get(pair);
    if (counter) this.pairs.set(pair, counter.increment());
  }

  getCounterValue(pair: string): number {
    return this.pairs.get(pair)?.counter ?? 0;
  }
}
