/*
 * Puts a player's report together from the request's figures and pictures that were drawn
 * beforehand. `goalkeeperReport` decides first: it prints nothing but the shots behind the cover.
 * Otherwise the position code picks one of two overview layouts, and the games and game systems
 * follow where there are any. Column widths are fixed numbers of points, and the gaps are whatever
 * they leave of `PAGE_WIDTH`, so a wider column narrows the gaps.
 */
import type { Content, ContentColumns, StyleDictionary } from 'pdfmake/interfaces';
import { chartBox, consolidatedReport, consolidatedStyles } from '../consolidated-report';
import { eventsCard } from '../events-card';
import { gameSystemPage } from '../game-system-page';
import { card } from '../panels';
import { PdfColors } from '../pdf-colors';
import { PAGE_WIDTH, type PdfDocument } from '../pdf-document.model';
import { textStyle } from '../pdf-page';
import { quickStatsRows, quickStatsTable, quickStatsWidths } from '../quick-stats-table';
import { toTitleCase } from '../report-texts';
import { shootingPages } from '../shooting-pages';
import { shootingPictures } from '../shooting-pictures';
import { lastGamesPages } from './list-pages';
import type { PlayerReportPictures, PlayerReportRequest } from './player-report.model';

/**
 * The number of rows for which the full height of the quick statistics card is meant.
 */
const ALL_QUICK_STATS = 16;

/**
 * The view paints its rings with these colours too, and the legends below name them in this order.
 * A changed order has to suit both.
 */
export const RING_COLORS = [
  PdfColors.bgRectTableBlue,
  PdfColors.bgRectTableDarktBlue,
  PdfColors.bgRectTableLightBlue,
] as const;
const [BLUE, DARK, LIGHT] = RING_COLORS;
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
export function createPlayerReportDocument(
  request: PlayerReportRequest,
  pictures: PlayerReportPictures,
): Promise<PdfDocument> {
  // An empty position is filtered out, so no comma trails: "rb" gives "Noa Rius, RB", an empty
  // code just "Noa Rius".
  const { options, extraData, firstName, lastName, position } = request;
  return consolidatedReport({
    picture: extraData.playerImageURL,
    games: options.selectedGames.length,
    about: [[`${firstName} ${lastName}`, position.toUpperCase()].filter(Boolean).join(', '), extraData.teamName],
    name: [firstName, lastName],
    title: [extraData.pageTitle, firstName, lastName],
    info: extraData.individualPlayerPdfInfo,
    styles,
    pages: options.goalkeeperReport ? shootingPages(pictures.shots) : figurePages(request, pictures),
  });
}

/**
 * Leaves out pages that would have nothing to show. Without total quick statistics the whole
 * overview goes, with its shots and events.
 */
function figurePages(request: PlayerReportRequest, pictures: PlayerReportPictures): Content[][] {
  const { quickStats, gameSystemTbl } = request.options;
  const isGoalkeeper = request.position === 'gk';
  const overview = isGoalkeeper ? goalkeeperOverview : fieldPlayerOverview;
  return [
    ...(quickStats.totalQuickStats ? [overview(request, pictures)] : []),
    ...lastGamesPages(request, isGoalkeeper),
    ...(gameSystemTbl.length ? [gameSystemPage(gameSystemTbl, request.translate)] : []),
  ];
}

function fieldPlayerOverview({ options, translate }: PlayerReportRequest, pictures: PlayerReportPictures): Content[] {
  const [panel, box, shots, events] = [410, 155, 175, 405];
  // The number of rows sets the height of the card's body: 16 rows keep it at 246, while 14 give
  // 246 - 13.3 * 2 = 219.4.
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
  // The three columns take 410 + 155 + 175 = 740 of 821.89 points, so two gaps of 40.945 fill the
  // row exactly. The row of events has one gap, 821.89 - 810 = 11.89.
  const between = (PAGE_WIDTH - panel - box - shots) / 2;
  return [
    row(between, [
      { width: panel, stack: [quickStats] },
      { width: box, stack: charts },
      { width: shots, stack: [shootingPictures(pictures.shots, shots, [0, 10, 0, 0])] },
    ]),
    row(PAGE_WIDTH - 2 * events, [
      { width: events, stack: [eventsCard(events, 125, options.individualAggregatedTbl3, translate)] },
      { width: events, stack: [eventsCard(events, 125, options.individualAggregatedTbl4, translate)] },
    ]),
  ];
}

/**
 * Has neither quick statistics nor rings. Both event cards stand one above the other at the left,
 * the shots at the right, with a gap of 821.89 - 483 - 295 = 43.89 points.
 */
function goalkeeperOverview({ options, translate }: PlayerReportRequest, pictures: PlayerReportPictures): Content[] {
  const [panel, shots] = [483, 295];
  const events = [options.individualAggregatedTbl3, options.individualAggregatedTbl4];
  return [
    row(PAGE_WIDTH - panel - shots, [
      { width: panel, stack: events.map((list) => eventsCard(panel, 180, list, translate, 10)) },
      { width: shots, stack: [shootingPictures(pictures.shots, shots, [0, 10, 0, 0])] },
    ]),
  ];
}

/**
 * Makes new entries, because the legends are constants that later documents use again.
 */
const inTitleCase = <Entry extends { label: string }>(legend: readonly Entry[]): Entry[] =>
  legend.map((entry) => ({ ...entry, label: toTitleCase(entry.label) }));

const row = (columnGap: number, columns: ContentColumns['columns']): Content => ({ columns, columnGap });

/**
 * Entries written here win over those of the same name in `consolidatedStyles`, so the spread has
 * to stay first.
 */
const styles: StyleDictionary = {
  ...consolidatedStyles,
  header__cell__individual_c: textStyle(6, { alignment: 'left', bold: true }),
  header__cell__individual_f: textStyle(7, { alignment: 'left', bold: true }),
  table__cell__individual_c: textStyle(8),
  table__cell__individual_f: textStyle(8),
};
