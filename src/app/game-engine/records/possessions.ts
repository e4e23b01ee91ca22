import type { EventType, TeamMarker } from '../../stats-library';

/** Events that say nothing about who has the ball. */
const NEUTRAL_EVENTS: ReadonlySet<EventType> = new Set<EventType>([
  // The possession of the end of the first half runs on.
  'SECOND_HALF_START',
  '2_MIN',
  'YELLOW_CARD',
  'RED_CARD',
  'BLUE_CARD',
  'GOAL_ASSIST',
  'FOUL_COMMIT',
  'BLOCK',
  '2MIN_COMMIT',
  '7M_COMMIT',
  'SUSPENSION_TO_BENCH_YELLOW_CARD',
  'SUSPENSION_TO_BENCH_2_MIN',
  'SUSPENSION_TO_BENCH_RED_CARD',
  'SUSPENSION_TO_BENCH_BLUE_CARD',
  'TIME_OUT',
  '7M_SUSPENSION_COMMIT',
  'LOST_BALL_PROVOKE',
  'TECHNICAL_MISTAKE_PROVOKE',
  'GK_SAVE',
  'GK_GOAL',
]);

export function isPossessionRelevantEvent(eventType: EventType): boolean {
  return !NEUTRAL_EVENTS.has(eventType);
}

export interface PossessionState {
  /** Nobody has had the ball yet while absent. */
  owner?: TeamMarker;
  possessionId: number;
  counts: Readonly<Record<TeamMarker, number>>;
}

export const noPossession: PossessionState = { possessionId: 0, counts: { HOME: 0, VISITOR: 0 } };

/** A possession begins when the other team does something with the ball. */
export function nextPossession(state: PossessionState, team: TeamMarker, eventType: EventType): PossessionState {
  if (state.owner === team || !isPossessionRelevantEvent(eventType)) return state;
  return {
    owner: team,
    possessionId: state.possessionId + 1,
    counts: { ...state.counts, [team]: state.counts[team] + 1 },
  };
}
