import type { Phase } from './vocabulary';

/** Seconds of video that belong to an event which brings no length of its own. */
export const PhaseDefaultCutDuration: Readonly<Record<Phase, number>> = {
  OFFENSE_POSITIONAL: 13,
  COUNTER_GOAL: 10,
  FAST_BREAK: 8,
};
