import type { EventType, PhaseSlot } from '../vocabulary';

class PhaseCounter {
  private readonly counts = new Map<PhaseSlot, number>([
    ['COUNTER_GOAL', 0],
    ['FAST_BREAK', 0],
    ['OFFENSE_POSITIONAL', 0],
    ['PHASE_UNDEFINED', 0],
  ]);

  get counterMap(): ReadonlyMap<PhaseSlot, number> {
    return this.counts;
  }

  incrementCounter(phase: PhaseSlot): void {
    const count = this.counts.get(phase);
    if (count !== undefined) this.counts.set(phase, count + 1);
  }
}

/** How often a player did one thing, by phase. */
export class PlayerStatsCounterWithPhase extends PhaseCounter {
  constructor(readonly eventTypes: EventType) {
    super();
  }
}

/** How often a team did one thing, by phase. */
export class TeamsStatsCounterWithPhase extends PhaseCounter {
  constructor(readonly eventType: EventType) {
    super();
  }
}

export type PhaseCounts = [positional: number, counterGoal: number, fastBreak: number, other: number];

const phaseColumns: readonly PhaseSlot[] = ['OFFENSE_POSITIONAL', 'COUNTER_GOAL', 'FAST_BREAK'];

/** Adds the counts to the given four numbers, which it changes and returns. */
export function convertTeamsStatsCounterWithPhaseToArray(
  counter: Pick<TeamsStatsCounterWithPhase, 'counterMap'> | undefined,
  counts: PhaseCounts,
): PhaseCounts {
  if (!counter) return [0, 0, 0, 0];
  for (const [phase, count] of counter.counterMap) {
    const column = phaseColumns.indexOf(phase);
    counts[column < 0 ? 3 : column] += count;
  }
  return counts;
}
