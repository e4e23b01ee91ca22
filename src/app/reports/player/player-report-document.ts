import type { Content, ContentColumns, Margins, StyleDictionary } from 'pdfmake/interfaces';
import type { StatsTemplateRow } from '../../stats-data/counter-list-mapper';
import { addConsolidatedCover, addConsolidatedHead, chartBox, consolidatedStyles } from '../consolidated-report';
import { card, middle, rowHeight, tableOf } from '../panels';
import { PdfColors } from '../pdf-colors';
import { PAGE_WIDTH, type PdfDocument } from '../pdf-document.model';
import { formatShortDate, resolveImageOrPlaceholder } from '../pdf-image-helpers';
import { textStyle } from '../pdf-page';
import { quickStatsRows, quickStatsTable, quickStatsWidths } from '../quick-stats-table';
import { toTitleCase } from '../report-texts';
import { shootingPictures } from '../shooting-pictures';
import { gameSystemPage, lastGamesPages } from './list-pages';
import type { DashboardPictures, PlayerReportRequest } from './player-report.model';

const PICTURES_ON_PAGE = 8;
const PRINTED_PICTURES = 3 * PICTURES_ON_PAGE;
const ALL_QUICK_STATS = 16;
const THIRDS = ['33%', '34%', '33%'];

const [BLUE, DARK, LIGHT] = [
  PdfColors.bgRectTableBlue,
  PdfColors.bgRectTableDarktBlue,
  PdfColors.bgRectTableLightBlue,
] as const;
const shotLegend = [
  { color: BLUE, label: 'Goals scored', width: 52 },
  { color: DARK, label: 'Failed Shots', width: 48 },
];
const phaseLegend = [
  { color: BLUE, label: 'offense positional', width: 40 },
  { color: DARK, label: 'fast\n break', width: 28 },
  { color: LIGHT, label: 'counter\n goal', width: 34 },
];

/** A player over the chosen games: cover, overview, game by game, tactical actions; or the shots at a goalkeeper. */
export async function createPlayerReportDocument(
  request: PlayerReportRequest,
  pictures: DashboardPictures,
): Promise<PdfDocument> {
  const { options, extraData, firstName, lastName, position } = request;
  const portrait = await resolveImageOrPlaceholder(extraData.playerImageURL, 'center', 100);
  const date = formatShortDate(Date.now());
  const name = [firstName, lastName];
  const cover: Content[] = [];
  const info = [
    `Consolidated report of: ${options.selectedGames.length} Games`,
    [name.join(' '), position.toUpperCase()].filter(Boolean).join(', '),
    extraData.teamName,
  ];
  addConsolidatedCover(cover, { ...portrait }, info, date);
  const withHead = (content: Content[]): Content[] => {
    const pdf: Content[] = [];
    const picture = { ...portrait, fit: [50, 50] as [number, number] };
    addConsolidatedHead(pdf, { picture, name, title: [extraData.pageTitle, ...name], date });
    return [...pdf, ...content];
  };
  const pages = options.goalkeeperReport ? shootingPages(pictures) : figurePages(request, pictures);
  return {
    fileName: name.join(' '),
    info: extraData.individualPlayerPdfInfo,
    styles,
    pages: [cover, ...pages.map(withHead)],
  };
}

function figurePages(request: PlayerReportRequest, pictures: DashboardPictures): Content[][] {
  const { quickStats, gameSystemTbl } = request.options;
  const isGoalkeeper = request.position === 'gk';
  const overview = isGoalkeeper ? goalkeeperOverview : fieldPlayerOverview;
  return [
    ...(quickStats.totalQuickStats ? [overview(request, pictures)] : []),
    ...lastGamesPages(request, isGoalkeeper),
    ...(gameSystemTbl.length ? [gameSystemPage(request)] : []),
  ];
}

function fieldPlayerOverview({ options, translate }: PlayerReportRequest, pictures: DashboardPictures): Content[] {
  const [panel, box, shots, events] = [410, 155, 175, 405];
  const rows = quickStatsRows(options.quickStats);
  const labels = ['Totals', ...['PLAYER TOTALS', 'PLAYER AVERAGE'].map((key) => toTitleCase(translate(key)))];
  // Basic games have two rows less.
  const body = 246 - 13.3 * (ALL_QUICK_STATS - rows.length);
  const quickStats = card(
    panel,
    { labels, widths: quickStatsWidths, style: 'header__cell__individual_a' },
    quickStatsTable(rows, 11.2, translate),
    { body },
  );
  const charts = [
    chartBox({
      width: box,
      title: toTitleCase('GOALS / FAILED SHOTS %'),
      chart: pictures.goalsAndFailedShots,
      legend: inTitleCase(shotLegend),
    }),
    chartBox({
      width: box,
      title: toTitleCase('GOALS PER PHASE %'),
      chart: pictures.goalsPerPhase,
      legend: inTitleCase(phaseLegend),
    }),
  ];
  const between = (PAGE_WIDTH - panel - box - shots) / 2;
  return [
    row(between, [
      { width: panel, stack: [quickStats] },
      { width: box, stack: charts },
      { width: shots, stack: [shootingPictures(pictures.shooting, shots, [0, 10, 0, 0])] },
    ]),
    row(PAGE_WIDTH - 2 * events, [
      { width: events, stack: [eventsCard(events, 125, options.individualAggregatedTbl3, translate)] },
      { width: events, stack: [eventsCard(events, 125, options.individualAggregatedTbl4, translate)] },
    ]),
  ];
}

function goalkeeperOverview({ options, translate }: PlayerReportRequest, pictures: DashboardPictures): Content[] {
  const [panel, shots] = [483, 295];
  const events = [options.individualAggregatedTbl3, options.individualAggregatedTbl4];
  return [
    row(PAGE_WIDTH - panel - shots, [
      { width: panel, stack: events.map((list) => eventsCard(panel, 180, list, translate, 10)) },
      { width: shots, stack: [shootingPictures(pictures.shooting, shots, [0, 10, 0, 0])] },
    ]),
  ];
}

function eventsCard(
  width: number,
  body: number,
  events: readonly StatsTemplateRow[],
  translate: (key: string) => string,
  fontSize = 8,
): Content {
  const labels = ['All Events', ...['Total', 'Average'].map((key) => toTitleCase(translate(key)))];
  const rows = events.map(({ template, total, average = '' }) =>
    [template, total, average].map((value, column) =>
      middle({
        text: String(value),
        style: 'table__cell__individual_b',
        ...(column ? { fontSize } : { alignment: 'left' as const, margin: [5, 0, 0, 0] as Margins }),
      }),
    ),
  );
  const table = tableOf('greyGridLayout', THIRDS, rows, { heights: rowHeight(body + 15, rows.length) });
  return card(width, { labels, widths: THIRDS, style: 'header__cell__individual_b' }, table, { body });
}

/** Goal and court from each place that had shots, up to four on a page. */
function shootingPages({ goalkeeperShooting }: DashboardPictures): Content[][] {
  const printed = goalkeeperShooting.slice(0, PRINTED_PICTURES);
  return inParts(printed, PICTURES_ON_PAGE).map((pictures) => {
    const pairs = inParts(pictures, 2);
    const columns = pairs.map((pair) => ({ width: '*', stack: pair.map((svg): Content => ({ svg, width: 200 })) }));
    return [{ columns, columnGap: 0, margin: [pairs.length < 3 ? 140 : 0, 80, 0, 0] }];
  });
}

const inParts = <Item>(items: readonly Item[], size: number): Item[][] =>
  Array.from({ length: Math.ceil(items.length / size) }, (_, part) => items.slice(part * size, (part + 1) * size));

const inTitleCase = <Entry extends { label: string }>(legend: readonly Entry[]): Entry[] =>
  legend.map((entry) => ({ ...entry, label: toTitleCase(entry.label) }));

const row = (columnGap: number, columns: ContentColumns['columns']): Content => ({ columns, columnGap });

const styles: StyleDictionary = {
  ...consolidatedStyles,
  header__cell__individual_c: textStyle(6, { alignment: 'left', bold: true }),
  header__cell__individual_f: textStyle(7, { alignment: 'left', bold: true }),
  table__cell__individual_c: textStyle(8),
  table__cell__individual_f: textStyle(8),
};
