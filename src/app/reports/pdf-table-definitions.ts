import type { Content, ContentColumns, ContentTable, TableCell } from 'pdfmake/interfaces';
import { loadPicture } from './pdf-image-helpers';
import { EVENT_ICON_FOLDER, eventIconLegend, type GoalByGoalEntry } from '../stats-views/table-definitions';

export * from '../stats-views/table-definitions';

const MINUTES = 62;
const TEXT_COLOUR = '#1A375C';

/** The icons of the legend, each over its label of `eventIconLegendLabels`. */
export async function eventIconLegendImages(): Promise<ContentColumns> {
  const pictures = await Promise.all(eventIconLegend.map(({ img }) => loadPicture(EVENT_ICON_FOLDER + img)));
  return legendRow(pictures.map((image) => ({ image, fit: [12, 12], alignment: 'center' })));
}

export async function eventIconLegendLabels(): Promise<ContentColumns> {
  return legendRow(eventIconLegend.map(({ name }) => ({ text: name, fontSize: 8, alignment: 'center' })));
}

/** The score of both sides minute by minute, for the minutes from `start` to the one before `end`. */
export async function goalByGoalPdfTable(
  entries: readonly GoalByGoalEntry[],
  homeLabel: string,
  visitorLabel: string,
  [start, end]: readonly [start: number, end: number],
): Promise<ContentTable> {
  const minutes = Array.from({ length: MINUTES }, (_, minute) => minute).slice(start, end);
  const rowOf = (label: string, isVisitor: boolean): TableCell[] => {
    const goals = entries.filter(({ visitorTeam }) => visitorTeam === isVisitor);
    return [scoreCell(label, 'left'), ...minutes.map((minute) => scoreCell(scoreAfter(goals, minute), 'center'))];
  };
  return { table: { body: [rowOf(homeLabel, false), rowOf(visitorLabel, true)] } };
}

function legendRow(cells: Content[]): ContentColumns {
  return { columns: cells.map((cell) => ({ width: '*', stack: [cell] })), alignment: 'center' };
}

function scoreAfter(goals: readonly GoalByGoalEntry[], minute: number): number {
  const scores = goals.filter(({ time }) => parseInt(String(time), 10) === minute).map((goal) => goal.accumulated);
  return Math.max(0, ...scores);
}

function scoreCell(value: number | string, alignment: 'left' | 'center'): TableCell {
  return {
    text: value ? String(value) : '',
    fillColor: typeof value === 'number' && value ? '#FFF' : undefined,
    style: 'body__cell_b9',
    color: TEXT_COLOUR,
    margin: [0, 8, 0, 8],
    alignment,
  };
}
