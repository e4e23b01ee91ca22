/** Counts possessions and remembers the last one counted; its holder decides when one is new. */
export class PossessionCounterModel {
  constructor(
    readonly counterType: string,
    readonly possessionId = 0,
    private value = 0,
  ) {}

  get counter(): number {
    return this.value;
  }

  increment(possessionId: number): PossessionCounterModel {
    return new PossessionCounterModel(this.counterType, possessionId, ++this.value);
  }
}

/** Counts the possession unless the counter has it already; tells whether it did. */
export function countPossession<Key>(
  counters: Map<Key, PossessionCounterModel>,
  key: NoInfer<Key>,
  possessionId: number,
): boolean {
  const counter = counters.get(key);
  if (!counter || counter.possessionId === possessionId) return false;
  counters.set(key, counter.increment(possessionId));
  return true;
}

/** Counts each possession once, apart by whether an attacking foul happened in it. */
export class PossessionCounterWithFoulsModel {
  constructor(
    readonly counterType: string,
    private lastId = 0,
    private without = 0,
    private withFoul = 0,
    private hasFoul = false,
  ) {}

  get possessionId(): number {
    return this.lastId;
  }

  get counter(): number {
    return this.without;
  }

  get counterWithFoul(): number {
    return this.withFoul;
  }

  get combinedCounter(): number {
    return this.without + this.withFoul;
  }

  increment(possessionId: number, withFoul = false): PossessionCounterWithFoulsModel {
    if (possessionId > this.lastId) this.countNew(possessionId, withFoul);
    else if (possessionId === this.lastId && withFoul && !this.hasFoul) this.moveToFouls();
    return this.createNewInstance();
  }

  createNewInstance(): PossessionCounterWithFoulsModel {
    return new PossessionCounterWithFoulsModel(
      this.counterType,
      this.lastId,
      this.without,
      this.withFoul,
      this.hasFoul,
    );
  }

  private countNew(possessionId: number, withFoul: boolean): void {
    this.lastId = possessionId;
    this.hasFoul = withFoul;
    if (withFoul) this.withFoul++;
    else this.without++;
  }

  private moveToFouls(): void {
    this.hasFoul = true;
    this.without--;
    this.withFoul++;
  }
}
