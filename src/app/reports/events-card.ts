/*
 * Builds a card with a table of events, one row for each kind, under a line of headings.
 */
import type { Content, Margins } from 'pdfmake/interfaces';
import type { StatsTemplateRow } from '../stats-data/counter-list-mapper';
import { card, middle, rowHeight, tableOf } from './panels';
import { toTitleCase } from './report-texts';

/**
 * Shared by the headings and the rows, so that their columns line up.
 */
const WIDTHS = ['33%', '34%', '33%'];

/** How often each kind of event happened, in all and in a game. */
export function eventsCard(
  width: number,
  body: number,
  events: readonly StatsTemplateRow[],
  translate: (key: string) => string,
  fontSize = 8,
): Content {
  const labels = ['All Events', ...['Total', 'Average'].map((key) => toTitleCase(translate(key)))];
  // An event without an average gets an empty cell. The first column is left-aligned in the size
  // of its style, while the two number columns take fontSize instead.
  const rows = events.map(({ template, total, average = '' }) =>
    [template, total, average].map((value, column) =>
      middle({
        text: String(value),
        style: 'table__cell__individual_b',
        ...(column ? { fontSize } : { alignment: 'left' as const, margin: [5, 0, 0, 0] as Margins }),
      }),
    ),
  );
  const table = tableOf('greyGridLayout', WIDTHS, rows, { heights: rowHeight(body + 15, rows.length) });
  return card(width, { labels, widths: WIDTHS, style: 'header__cell__individual_b' }, table, { body });
}
