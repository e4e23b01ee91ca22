/*
 * Lays out a team's figures game by game as table panels. pacePages splits the games into panels
 * and the panels into pages, and pacePanel draws one table with the figures as rows and its games
 * as columns. The row labels are repeated in each panel, and the title on each page.
 */
import type { Content } from 'pdfmake/interfaces';
import { inParts } from '../../stats-library/in-parts';
import { card, middle, rowHeight, tableOf } from '../panels';
import { PAGE_WIDTH } from '../pdf-document.model';
import { toTitleCase } from '../report-texts';
import type { TeamReportRequest } from './team-report.model';

const GAMES_IN_PANEL = 9;
const PANELS_ON_PAGE = 2;
/** The white part of a panel, with its foot. */
const [BODY, FOOT] = [160, 15];

/** The last games side by side, two panels on a page. */
export function pacePages(request: TeamReportRequest): Content[][] {
  const { paceAndPhaseColumns, selectedGames } = request.options;
  // The first column holds the labels and is drawn by pacePanel itself, so only the games are
  // split up.
  const [, ...games] = paceAndPhaseColumns;
  if (!paceAndPhaseColumns.length || !selectedGames.length) return [];
  // Without game columns, one empty part still yields a panel with the labels alone. 19 games give
  // parts of 9, 9 and 1.
  const parts = games.length ? inParts(games, GAMES_IN_PANEL) : [[]];
  const panels = parts.map((part) => pacePanel(request, part));
  const title = toTitleCase(request.translate('PACE & PHASES DEVELOPMENT'));
  return inParts(panels, PANELS_ON_PAGE).map((part) => [
    { text: title, style: 'team_table_info', alignment: 'left', margin: [0, 5, 0, 0] },
    ...part,
  ]);
}

function pacePanel(
  { options: { paceAndPhase }, translate }: TeamReportRequest,
  games: TeamReportRequest['options']['paceAndPhaseColumns'],
): Content {
  // One game or none doesn't fill the page.
  const [width, labelWidth] = games.length > 1 ? [PAGE_WIDTH, '20%'] : [418, '40%'];
  const widths = [labelWidth, ...games.map(() => '*')];
  // The last row is dropped whatever it holds, so the list has to end with the link row. A figure
  // that a game lacks is printed as an empty cell.
  const rows = paceAndPhase.slice(0, -1).map((row) =>
    [toTitleCase(translate(row.template)), ...games.map(({ prop }) => row[prop as `game${number}`])].map(
      (value, column) =>
        middle({
          text: String(value ?? ''),
          style: 'table__cell__individual_d',
          ...(column ? {} : { alignment: 'left' as const }),
        }),
    ),
  );
  return card(
    width,
    {
      labels: ['', ...games.map(({ code = '' }) => code)],
      widths,
      style: 'header__cell__individual_d',
      height: games.length > 5 ? 38 : 28,
    },
    tableOf('greyGridLayout', widths, rows, { heights: rowHeight(BODY + FOOT, rows.length) }),
    { body: BODY, foot: FOOT },
  );
}
