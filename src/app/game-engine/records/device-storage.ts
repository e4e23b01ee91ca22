/**
 * The way of records into the device's store. What it refuses, for want of space for instance, goes along with the next
 * ones, so that nothing is lost.
 */
export class DeviceStorage<Entry extends { indexedDbId?: number }> {
  private refused: Entry[] = [];

  constructor(private readonly store: (entries: Entry[]) => Promise<void>) {}

  async add(newEntries: readonly Entry[]): Promise<void> {
    const entries = [...this.refused, ...newEntries];
    this.refused = [];
    try {
      await this.store(entries);
    } catch (error) {
      // Those before the failure have got their key.
      this.refused = entries.filter(({ indexedDbId }) => indexedDbId === undefined);
      throw error;
    }
  }

  /** For a new game. */
  reset(): void {
    this.refused = [];
  }
}
