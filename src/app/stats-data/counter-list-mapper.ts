import { missCells, netCells, zoneNames } from '../api/model/game-statistics.fields';
import { CounterModel, executionPositionsAsStringList, joinKey, type TeamEventCounters } from '../stats-library';
import { sumOf } from '../stats-library/sum-of';
import { type Aggregate, type AggregateField, figureOf } from './aggregate-figures';
import type { Translate } from './translated-columns';

/** One kind of event in a table of events. */
export interface StatsTemplateRow {
  template: string;
  total: string | number;
  /** A single game has none. */
  average?: string | number;
}

type EventTotal = keyof TeamEventCounters;

const phases = ['OFFENSE_POSITIONAL', 'COUNTER_GOAL', 'FAST_BREAK'] as const;
const shotOutcomes = [
  {
    event: 'GOAL',
    word: 'totalGoals',
    byPhase: ['totalGoalsOffensePositional', 'totalGoalsCounterGoals', 'totalGoalsFastBreak'],
    cells: netCells,
  },
  {
    event: 'SAVE',
    word: 'totalSaves',
    byPhase: ['totalSavesOffensePositional', 'totalSavesCounterGoals', 'totalSavesFastBreak'],
    cells: netCells,
  },
  {
    event: 'POST_OUT',
    word: 'totalPostOut',
    byPhase: ['totalPostOutOffensePositional', 'totalPostOutCounterGoal', 'totalPostOutFastBreak'],
    cells: missCells,
  },
] as const;

// Row by row, both tables tell of the same event from its two sides.
const defenseEvents = {
  'Attack Fault Provoke': 'totalAttackFaultProvoke',
  'Technical Mistake Provoke': 'totalTechnicalMistakeProvoke',
  'Lost Ball Provoke': 'totalLostBallProvoke',
  '2 Minute Commit': 'totalTwoMinCommit',
  '7 Meters Commit': 'totalSevenMetersCommit',
  '7 Meters Commit + Suspension': 'totalSevenMSuspCommit',
  '1&1 Lost': 'totalOneAndOneLost',
  'Foul Commit': 'totalFoulCommit',
  Block: 'totalShotBlock',
} as const satisfies Record<string, EventTotal>;
const offenseEvents = {
  'Attack Fault Commit': 'totalAttackFaultCommit',
  'Technical Mistake Commit': 'totalTechnicalMistakeCommit',
  'Lost Ball Commit': 'totalLostBall',
  '2 Minute Provoke': 'totalTwoMinProvoke',
  '7 Meters Provoke': 'totalSevenMetersProvoke',
  '7 Meters Provoke + Suspension': 'totalSevenMSuspProvoke',
  '1&1 Won': 'totalOneAndOneWon',
  'Foul Receive': 'totalFoulReceive',
  'Shot Blocked': 'totalShotBlocked',
} as const satisfies Record<string, EventTotal>;

/** How shots ended: in all, then by phase, by cell of the goal and by place on the court. */
export function toShotCounterList(aggregate?: Aggregate | null): CounterModel[] {
  if (!aggregate) return [];
  const figure = (field: string) => figureOf(aggregate, field as AggregateField);
  return shotOutcomes.flatMap(({ event, word, byPhase, cells }) => [
    // A team's record has no total of its misses.
    new CounterModel(event, event === 'POST_OUT' ? sumOf(byPhase, figure) : figure(word)),
    ...phases.map((phase, index) => new CounterModel(joinKey(event, phase), figure(byPhase[index]))),
    ...cells.map((cell) => new CounterModel(joinKey(event, cell), figure(`${word}${cell}`))),
    ...executionPositionsAsStringList.map(
      (position) => new CounterModel(joinKey(event, position), figure(`${word}${zoneNames[position]}`)),
    ),
  ]);
}

/** What a team or player provoked and committed in defence. */
export function toDefenseEventRows(
  figures: Aggregate | TeamEventCounters | null | undefined,
  translate: Translate,
): Promise<StatsTemplateRow[]> {
  return toEventRows(figures, defenseEvents, translate);
}

/** The same in attack. */
export function toOffenseEventRows(
  figures: Aggregate | TeamEventCounters | null | undefined,
  translate: Translate,
): Promise<StatsTemplateRow[]> {
  return toEventRows(figures, offenseEvents, translate);
}

async function toEventRows(
  figures: Aggregate | TeamEventCounters | null | undefined,
  events: Record<string, EventTotal>,
  translate: Translate,
): Promise<StatsTemplateRow[]> {
  const rows: StatsTemplateRow[] = [];
  if (!figures) return rows;
  for (const [label, field] of Object.entries(events)) {
    const average = (figures as Partial<Aggregate>)[field.replace('total', 'avg') as AverageOf<typeof field>];
    rows.push({ template: await translate(label), total: figures[field], ...(average && { average }) });
  }
  return rows;
}

type AverageOf<Total extends string> = Total extends `total${infer Figure}` ? `avg${Figure}` : never;
