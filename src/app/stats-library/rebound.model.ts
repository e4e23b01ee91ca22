/** Counts how often the attack keeps the ball after a save. */
export class ReboundCounterModel {
  constructor(
    readonly counterType: string,
    private value = 0,
    private readonly afterSave = false,
    private readonly possessionId = 0,
  ) {}

  get counter(): number {
    return this.value;
  }

  addPossession(possessionId: number, isSave = false): ReboundCounterModel {
    if (this.afterSave && possessionId === this.possessionId) this.value++;
    return new ReboundCounterModel(this.counterType, this.value, isSave, possessionId);
  }
}
