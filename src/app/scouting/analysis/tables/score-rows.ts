/*
 * Describes the score table as data: which lines it has, and which clips stand behind a figure. A
 * row names a field and, for a share, a second field as the whole; scoreSearches is looked up by
 * such field names. Its entries for phases and for superiority or equality are generated from one
 * list of parts, the others are written out. A renamed field therefore has to change in the rows
 * and in the searches alike.
 */
import type { EventPropMapEntry } from '../../../core/clip-search.model';
import type { OffenseSystem, Phase } from '../../../stats-library';
import { offenseSystemGroups } from '../../event-map';
import { LOST_BALLS, SHOTS } from '../event-groups';
import type { TotalField } from '../mappers/general-stats';

export interface ScoreRow {
  /**
   * Unique among the rows, unlike field: totalGoals stands in three of them, once as a count and
   * twice as part of a share.
   */
  label: string;
  /**
   * Written in its "total" form. The score table swaps that word for "avg" to find the average, so
   * a field needs a counterpart of that name.
   */
  field: TotalField;
  /** Makes a share of it. */
  whole?: TotalField;
  /** A line follows. */
  isLast?: boolean;
}

/**
 * The order here is the order of the list that the table gets. A row without whole is a plain
 * count, one with whole is a share of field in whole.
 */
export const scoreRows: readonly ScoreRow[] = [
  { label: 'Possessions', field: 'totalPossessions' },
  { label: 'Goals', field: 'totalGoals' },
  { label: 'Saves', field: 'totalSaves' },
  { label: 'Failed Shots', field: 'totalFailedShots' },
  { label: 'Post / Outs', field: 'totalPostOuts' },
  { label: 'Assists', field: 'totalAssist', isLast: true },
  { label: 'EFF %', field: 'totalGoals', whole: 'totalPossessionsEvents' },
  { label: 'Shooting EFF %', field: 'totalGoals', whole: 'totalShots' },
  { label: 'Lost Balls %', field: 'totalLostBalls', whole: 'totalPossessionsEvents' },
  {
    label: 'Offense Positional %',
    field: 'totalGoalsOffensePositional',
    whole: 'totalPossessionsEventsOffensePositional',
  },
  { label: 'Fastbreak %', field: 'totalGoalsFastBreak', whole: 'totalPossessionsEventsFastBreak' },
  {
    label: 'Countergoal',
    field: 'totalGoalsCounterGoals',
    whole: 'totalPossessionsEventsCounterGoal',
    isLast: true,
  },
  { label: 'Superiority', field: 'totalGoalsSuperiority', whole: 'totalPossessionsEventsSuperiority' },
  { label: 'Equality', field: 'totalGoalsEquality', whole: 'totalPossessionsEventsEquality' },
  { label: '7 Meters Goals', field: 'totalGoals7Meters', whole: 'totalShots7Meters' },
];

const inPhase = (phase: Phase) => ({ scoutingFilters: { phase: [phase] } });
/**
 * Copies the group, because it is readonly and the filter should hold an array of its own.
 */
const inSituation = (group: readonly OffenseSystem[]) => ({ scoutingFilters: { offenseSystem: [...group] } });
/**
 * Spread into the goals and the shots from seven meters, so both searches point to the same filter
 * object. Changing it in place would change both.
 */
const fromSeven: Pick<EventPropMapEntry, 'scoutingFilters'> = { scoutingFilters: { executionPosition: ['7_METERS'] } };
/**
 * Both groups feed the parts below, whose keys become endings of field names. FastBreak yields
 * totalGoalsFastBreak and totalPossessionsEventsFastBreak. CounterGoal is the exception: its goals
 * field ends in CounterGoals, its possessions field in CounterGoal, and the rows above use exactly
 * these spellings.
 */
const { equality, superiority } = offenseSystemGroups;

/** The parts of a game that have a share of their own: what a title calls them, and their clips. */
const parts: Readonly<Record<string, [title: string, filter: Pick<EventPropMapEntry, 'scoutingFilters'>]>> = {
  OffensePositional: ['Offense Positional', inPhase('OFFENSE_POSITIONAL')],
  FastBreak: ['Fast Break', inPhase('FAST_BREAK')],
  CounterGoal: ['Counter Goal', inPhase('COUNTER_GOAL')],
  Superiority: ['Superiority', inSituation(superiority)],
  Equality: ['Equality', inSituation(equality)],
};

/** The clips behind each field. */
export const scoreSearches: Readonly<Record<string, EventPropMapEntry>> = {
  totalPossessions: { label: 'Possessions' },
  totalPossessionsEvents: { label: 'Possessions' },
  totalGoals: { label: 'Goals', ev: 'GOAL' },
  totalSaves: { label: 'Saves', ev: 'SAVE', invert: true },
  totalFailedShots: { label: 'Failed Shots', ev: 'SAVE' },
  totalPostOuts: { label: 'Post / Outs', ev: 'POST_OUT' },
  totalAssist: { label: 'Assists', ev: 'GOAL', targetAssist: true },
  totalShots: { label: 'Total shots (+failedshots)', ev: SHOTS },
  totalLostBalls: { label: 'Lost Balls', ev: LOST_BALLS },
  totalGoals7Meters: { label: 'Goals 7Meters', ev: 'GOAL', ...fromSeven },
  totalShots7Meters: { label: 'Shots 7Meters', ev: SHOTS, ...fromSeven },
  ...Object.fromEntries(
    Object.entries(parts).flatMap(([part, [title, filter]]) => [
      [
        `totalGoals${part === 'CounterGoal' ? 'CounterGoals' : part}`,
        { label: `Goals ${title}`, ev: 'GOAL', ...filter },
      ],
      [`totalPossessionsEvents${part}`, { label: `Possessions ${title}`, ...filter }],
    ]),
  ),
};
