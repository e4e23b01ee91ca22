/*
 * Defines which events scouting counts and how each is found among the clips. Each entry joins a
 * counter's name to a label, an event code and the side to search, and the offense and defense
 * tables are merged into one map for lookups by name. The key types and the ordered lists of names
 * are derived from the same tables, so an event added there reaches all of them at once.
 */
import type { EventPropMapEntry } from '../core/clip-search.model';
import type { DuelPart, EventType, OffenseSystem } from '../stats-library';

/**
 * For what the target did itself: the event is searched on its own side.
 */
const own = (label: string, ev: EventType): EventPropMapEntry => ({ label, ev, invert: false });
/**
 * For what the other side did to the target: same event code, but `invert` is set. 'GOAL' serves
 * `totalGoals` through `own` and `totalReceivedGoals` through this one.
 */
const suffered = (label: string, ev: EventType): EventPropMapEntry => ({ label, ev, invert: true });
/** Won by somebody: a ball that nobody provoked to lose doesn't count. */
const provoked = (label: string, ev: EventType): EventPropMapEntry => ({
  ...suffered(label, ev),
  scoutingFilters: { requireDefensePlayer: true },
});

/**
 * `satisfies` checks the entries but keeps the exact keys, from which the prop types below are
 * built; a plain `Record<string, …>` annotation would widen them to string. `totalAssist` shares
 * the code 'GOAL' with `totalGoals` and differs by `targetAssist`, so an event code alone doesn't
 * identify a counter.
 */
const offenseEvents = {
  totalAttackFaultCommit: own('Attack Fault Commit', 'ATTACK_FAULT_COMMIT'),
  totalTechnicalMistakeCommit: own('Technical Mistake Commit', 'TECHNICAL_MISTAKE_COMMIT'),
  totalLostBall: own('Lost Balls Commit', 'LOST_BALL'),
  totalTwoMinProvoke: own('2 Minutes Provoke', '2MIN_PROVOKE'),
  totalSevenMetersProvoke: own('7 Meters Provoke', '7M_PROVOKE'),
  totalSevenMSuspProvoke: own('7 Meters Provoke + Suspensions', '7M_PROVOKE_SUSPENSION'),
  totalOneAndOneWon: own('1 & 1 Won', '1-1_WON'),
  totalFoulReceive: own('Fault Receive', 'FOUL_RECEIVE'),
  totalShotBlocked: own('Shot Blocked', 'SHOT_BLOCKED'),
  totalGoals: own('Goals', 'GOAL'),
  totalPostOut: own('Post/Out Commited', 'POST_OUT'),
  totalFailedShots: own('Failed Shots', 'SAVE'),
  totalAssist: { label: 'Assists', ev: 'GOAL', targetAssist: true },
} as const satisfies Record<string, EventPropMapEntry>;

/** Games record what the attackers do, so a defender's count looks for the same event on the other side. */
const defenseEvents = {
  totalAttackFaultProvoke: provoked('Attack Fault Provoke', 'ATTACK_FAULT_COMMIT'),
  totalTechnicalMistakeProvoke: provoked('Technical Mistake Provoke', 'TECHNICAL_MISTAKE_COMMIT'),
  totalLostBallProvoke: provoked('Lost Balls Provoke', 'LOST_BALL'),
  totalTwoMinCommit: suffered('2 Minutes Commit', '2MIN_PROVOKE'),
  totalSevenMetersCommit: suffered('7 Meters Commit', '7M_PROVOKE'),
  totalSevenMSuspCommit: suffered('7 Meters Commit + Suspensions', '7M_PROVOKE_SUSPENSION'),
  totalOneAndOneLost: suffered('1 & 1 Lost', '1-1_WON'),
  totalFoulCommit: suffered('Fault Commit', 'FOUL_RECEIVE'),
  totalShotBlock: suffered('Block', 'SHOT_BLOCKED'),
  totalReceivedGoals: suffered('Goals Received', 'GOAL'),
  totalPostOutReceived: suffered('Post/Out Received', 'POST_OUT'),
  totalSaves: suffered('Saves', 'SAVE'),
} as const satisfies Record<string, EventPropMapEntry>;

export type OffenseEventProp = keyof typeof offenseEvents;
export type DefenseEventProp = keyof typeof defenseEvents;
/**
 * Both halves go into one flat map, so a name must not occur in both tables: the defense entry
 * would replace the offense one.
 */
export type ScoutingEventProp = OffenseEventProp | DefenseEventProp;

/** The events that scouting counts, in the order of all its lists. */
export const scoutingEventPropMap: Readonly<Record<ScoutingEventProp | DuelPart['total'], EventPropMapEntry>> = {
  ...offenseEvents,
  ...defenseEvents,
};
/**
 * `Object.keys` gives string keys in the order they were written, so moving a line in the table
 * moves the row on the page. The cast is needed because it returns plain strings.
 */
export const scoutingEventOffenseProps = Object.keys(offenseEvents) as OffenseEventProp[];
export const scoutingEventDefenseProps = Object.keys(defenseEvents) as DefenseEventProp[];

/** A count of a numerical situation stands for all its variants. */
export const offenseSystemGroups = {
  equality: ['EQUALITY', 'EQUALITY-5+1vs6', 'EQUALITY-6vs5+1'],
  superiority: ['SUPERIORITY-6vs5', 'SUPERIORITY-7vs6', 'SUPERIORITY-OTHER'],
  inferiority: ['INFERIORITY-5vs6', 'INFERIORITY-6vs7', 'INFERIORITY-OTHER'],
} as const satisfies Record<string, OffenseSystem[]>;
