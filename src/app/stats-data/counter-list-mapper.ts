import {
  CounterModel,
  duels,
  executionPositionsAsStringList,
  joinKey,
  missCells,
  netCells,
  type TeamEventCounters,
  zoneNames,
} from '../stats-library';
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

type EventFigures = Aggregate | TeamEventCounters | null | undefined;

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
export function toDefenseEventRows(figures: EventFigures, translate: Translate): Promise<StatsTemplateRow[]> {
  return toEventRows(figures, 'defender', translate);
}

/** The same in attack: row by row, both tables tell of the same duel. */
export function toOffenseEventRows(figures: EventFigures, translate: Translate): Promise<StatsTemplateRow[]> {
  return toEventRows(figures, 'attacker', translate);
}

async function toEventRows(
  figures: EventFigures,
  side: 'attacker' | 'defender',
  translate: Translate,
): Promise<StatsTemplateRow[]> {
  const rows: StatsTemplateRow[] = [];
  if (!figures) return rows;
  for (const { [side]: event } of duels) {
    const average = (figures as Partial<Aggregate>)[event.average];
    rows.push({ template: await translate(event.name), total: figures[event.total], ...(average && { average }) });
  }
  return rows;
}
