/*
 * Supplies the summary of a team: the buttons with their clip searches, and the counts to show on
 * them. The counts come from three places, the team's aggregate, its general stats and a request
 * for superiority clips. That request has to finish first, as fillEventsSummary takes its result
 * and merges all three into one record. Buttons and counts meet only by name, so a new button
 * needs a count under the same prop.
 */
import type { CoreService } from '../../../core/core.service';
import type { CompleteSelection } from '../../../core/clip-search.model';
import { figureOf } from '../../../stats-data/aggregate-figures';
import { offenseSystemGroups } from '../../event-map';
import { LOST_BALLS, SHOTS } from '../event-groups';
import { UNCOUNTED } from '../mappers/body-counts';
import type { EventButton } from '../panels/panel-events';
import type { TeamFigures } from './team-figures';

/** The counts of the summary, by the name that its buttons know. */
export type EventsSummary = Readonly<Record<string, string>>;

/**
 * Spread beside a label; with no ev given, the search asks for a phase and not for a kind of
 * event.
 */
const inPhase = (phase: 'FAST_BREAK' | 'OFFENSE_POSITIONAL' | 'COUNTER_GOAL') => ({
  scoutingFilters: { phase: [phase] },
});
/**
 * The name is both the text of the button and the label of its search. The type admits only
 * systems from the superiority group, the same group that the clip request asks for.
 */
const superiority = (prop: string, name: string, offenseSystem: (typeof offenseSystemGroups.superiority)[number]) => ({
  prop,
  name,
  search: { label: name, scoutingFilters: { offenseSystem: [offenseSystem] } },
});

/**
 * The two suspension buttons speak of what the team committed but search for the PROVOKE events,
 * with invert set. Without invert they would ask for the same events from the other side.
 */
export const summaryButtons: readonly EventButton[] = [
  { prop: 'totalGoals', name: 'Total Goals', search: { label: 'Goals', ev: 'GOAL' } },
  { prop: 'totalSaves', name: 'Total Saves', search: { label: 'Saves', ev: 'SAVE', invert: true } },
  { prop: 'totalLostBalls', name: 'Lost Balls', search: { label: 'Lost Balls Commit', ev: LOST_BALLS } },
  { prop: 'totalPostOuts', name: 'Total Post / Outs', search: { label: 'Post/Out Commited', ev: 'POST_OUT' } },
  {
    prop: 'totalPossFastBreak',
    name: 'Events in Fastbreak',
    search: { label: 'Total Events Fastbreak', ...inPhase('FAST_BREAK') },
  },
  {
    prop: 'totalPossOffensePositional',
    name: 'Events in Offense Positional',
    search: { label: 'Total Events Offense Positional', ...inPhase('OFFENSE_POSITIONAL') },
  },
  {
    prop: 'totalPossCounterGoal',
    name: 'Events in Countergoal',
    search: { label: 'Total Events CounterGoal', ...inPhase('COUNTER_GOAL') },
  },
  superiority('superiority6vs5', 'Superiority (6 vs 5)', 'SUPERIORITY-6vs5'),
  superiority('superiorityOthers', 'Superiority (Others)', 'SUPERIORITY-OTHER'),
  superiority('superiority7vs6', 'Superiority (7 vs 6)', 'SUPERIORITY-7vs6'),
  {
    prop: 'totalPossessionsEquality',
    name: 'Posessions Equality',
    search: {
      label: 'Total Events Equality',
      scoutingFilters: { offenseSystem: [...offenseSystemGroups.equality] },
    },
  },
  {
    prop: 'totalShots7Meters',
    name: '7M Shots',
    search: { label: 'Shots 7Meters', ev: SHOTS, scoutingFilters: { executionPosition: ['7_METERS'] } },
  },
  {
    prop: 'totalTwoMinCommit',
    name: '2 min suspension',
    search: { label: '2 Minutes Commit', ev: '2MIN_PROVOKE', invert: true },
  },
  {
    prop: 'totalSevenMSuspCommit',
    name: '2 min suspension + 7 meters',
    search: { label: '7 Meters Commit + Suspensions', ev: '7M_PROVOKE_SUSPENSION', invert: true },
  },
];

/**
 * Fields whose name in the aggregate equals the prop of their button. The const assertion keeps
 * them as literal names, not plain strings. totalPostOuts is left out because it comes from the
 * general stats.
 */
const copied = [
  'totalGoals',
  'totalSaves',
  'totalLostBalls',
  'totalPossFastBreak',
  'totalPossOffensePositional',
  'totalPossCounterGoal',
  'totalPossessionsEquality',
  'totalShots7Meters',
  'totalTwoMinCommit',
  'totalSevenMSuspCommit',
] as const;

/**
 * Later spreads win, so a superiority count would replace a copied one of the same name. Figures
 * become text on the way: 7 turns into "7".
 */
export function fillEventsSummary(
  { team, generalStats }: Pick<TeamFigures, 'team' | 'generalStats'>,
  superiorityClips: EventsSummary,
): EventsSummary {
  return {
    ...Object.fromEntries(copied.map((field) => [field, String(figureOf(team, field))])),
    totalPostOuts: generalStats.totalPostOuts,
    ...superiorityClips,
  };
}

/** Aggregates don't know one superiority from another, the clips do. */
export async function countSuperiorityClips(
  { gameDataService }: CoreService,
  { team, games }: CompleteSelection,
): Promise<EventsSummary> {
  const query = {
    tid: team,
    gameList: games,
    scoutingFilters: { offenseSystem: [...offenseSystemGroups.superiority] },
  };
  // A failed request ends as undefined instead of a rejection. The team page waits for this
  // together with the main figures, and a rejection here would cost it all of them.
  const clips = await gameDataService.getScoutingClipsForSelection(query).catch(() => undefined);
  // Keeps "none" apart from "not known": an empty list counts as "0", a failed request as
  // UNCOUNTED. With two clips of SUPERIORITY-6vs5 and one of SUPERIORITY-7vs6 the results are "2",
  // "0" for the others, and "1".
  const count = (system: string) =>
    clips ? String(clips.filter(({ offenseSystem }) => offenseSystem === system).length) : UNCOUNTED;
  return {
    superiority6vs5: count('SUPERIORITY-6vs5'),
    superiorityOthers: count('SUPERIORITY-OTHER'),
    superiority7vs6: count('SUPERIORITY-7vs6'),
  };
}
