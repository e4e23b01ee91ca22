/*
 * Supplies event icons, their legend and the minute-by-minute score table as pdfmake content.
 * Icons are loaded once as PNG data and keyed by file path; pages refer to them by that same path,
 * so the loaded record has to be in the `images` of the document that uses them. Both legend rows
 * go through one column arrangement, which keeps labels in line with their icons.
 */
import type { Content, ContentColumns, ContentImage, ContentTable, TableCell } from 'pdfmake/interfaces';
import { INK } from './panels';
import { loadPicture } from './pdf-image-helpers';
import {
  EVENT_ICON_FOLDER,
  eventIconLegend,
  goalkeeperEventIcons,
  type GoalByGoalEntry,
  playerEventIcons,
} from '../stats-views/table-definitions';

export * from '../stats-views/table-definitions';

/**
 * Minutes 0 to 61 exist. A range that ends later is cut off there.
 */
const MINUTES = 62;

/** All event icons, for the `images` of a document. Its pages refer to them by `eventPicture`. */
export async function loadEventPictures(): Promise<Record<string, string>> {
  // The set keeps an icon that occurs in both lists from loading twice. A single failed icon
  // rejects the whole record, as no placeholder steps in here.
  const files = new Set([...playerEventIcons, ...goalkeeperEventIcons].map(({ img }) => EVENT_ICON_FOLDER + img));
  return Object.fromEntries(await Promise.all([...files].map(async (file) => [file, await loadPicture(file)])));
}

export const eventPicture = (img: string, size: number): ContentImage => ({
  image: EVENT_ICON_FOLDER + img,
  fit: [size, size],
  alignment: 'center',
});

/** The icons of the legend, each over its label of `eventIconLegendLabels`. */
export const eventIconLegendImages = (): ContentColumns =>
  legendRow(eventIconLegend.map(({ img }) => eventPicture(img, 12)));

export const eventIconLegendLabels = (): ContentColumns =>
  legendRow(eventIconLegend.map(({ name }) => ({ text: name, fontSize: 8, color: INK, alignment: 'center' })));

/** The score of both sides minute by minute, for the minutes from `start` to the one before `end`. */
export async function goalByGoalPdfTable(
  entries: readonly GoalByGoalEntry[],
  homeLabel: string,
  visitorLabel: string,
  [start, end]: readonly [start: number, end: number],
): Promise<ContentTable> {
  // The range [0, 31] gives the minutes 0 to 30, so 31 columns behind the label.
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

/**
 * The highest running score among the goals of that minute, not the score carried over from
 * earlier ones: totals of 8 and 9 in minute 14 give 9, and a minute without a goal gives 0.
 */
function scoreAfter(goals: readonly GoalByGoalEntry[], minute: number): number {
  const scores = goals.filter(({ time }) => parseInt(String(time), 10) === minute).map((goal) => goal.accumulated);
  return Math.max(0, ...scores);
}

/**
 * A 0 prints as an empty cell without a fill, so white cells mark the minutes in which the side
 * scored.
 */
function scoreCell(value: number | string, alignment: 'left' | 'center'): TableCell {
  return {
    text: value ? String(value) : '',
    fillColor: typeof value === 'number' && value ? '#FFF' : undefined,
    style: 'body__cell_b9',
    color: INK,
    margin: [0, 8, 0, 8],
    alignment,
  };
}
