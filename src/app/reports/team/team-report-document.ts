/*
 * Composes a team's report from page builders and hands the pages to consolidatedReport, along
 * with the cover's texts and the styles. The builders take their figures and the translate
 * function from the request; the shots and rings must have been drawn beforehand and come in as
 * pictures. Builders that can fill several pages return a list of pages, which figurePages spreads
 * in printing order. pdfmake looks styles up by name, so a name used in a builder has to be
 * defined in the styles passed along.
 */
import type { Content, StyleDictionary } from 'pdfmake/interfaces';
import type { IndividualTableRow } from '../../stats-data/player-stats-table-mapper';
import { inParts } from '../../stats-library/in-parts';
import { chartBox, consolidatedReport, consolidatedStyles } from '../consolidated-report';
import { eventsCard } from '../events-card';
import { gameSystemPage } from '../game-system-page';
import { listCell, listTable } from '../list-table';
import { card } from '../panels';
import { PdfColors } from '../pdf-colors';
import { PAGE_WIDTH, type PdfDocument } from '../pdf-document.model';
import { textStyle } from '../pdf-page';
import { quickStatsRows, quickStatsTable, quickStatsWidths } from '../quick-stats-table';
import { toTitleCase } from '../report-texts';
import { shootingPages } from '../shooting-pages';
import { shootingPictures } from '../shooting-pictures';
import { pacePages } from './pace-pages';
import type { TeamReportPictures, TeamReportRequest } from './team-report.model';

const PLAYERS_ON_PAGE = 24;

/** Goals received, and the others. */
export const RING_COLORS = [PdfColors.bgRectTableBlue, PdfColors.bgRectTableDarktBlue] as const;

/** As wide as the longest word of their heads in any language. */
const playerColumns: readonly (readonly [header: string, prop: keyof IndividualTableRow, percent: number])[] = [
  ['Player Name', 'playerName', 19],
  ['Played Possessions', 'playedPoses', 6.4],
  ['Possession Events', 'possessionEvents', 6.4],
  ['Time Played', 'timePlayed', 5.2],
  ['Goals', 'goals', 5],
  ['Assists', 'assists', 6.1],
  ['Failed Shots', 'failedShots', 6.8],
  ['Goals Received', 'goalsReceived', 5.4],
  ['Saves', 'saves', 5.2],
  ['Post Outs', 'postOuts', 5.2],
  ['Lost Balls', 'lostBalls', 5.4],
  ['% Lost Balls', 'lostBallsPerc', 5.4],
  ['% Eff', 'eff', 5.8],
  ['% Shoot Eff', 'shootEff', 6.8],
  ['Player Score', 'playerScore', 5.9],
];

/**
 * A team over the chosen games: cover, overview, events, last games, players, tactical actions; or where its shots were
 * taken from.
 */
export function createTeamReportDocument(
  request: TeamReportRequest,
  pictures: TeamReportPictures,
): Promise<PdfDocument> {
  const { options, name, team } = request;
  // Parts that are missing become empty or undefined here and are filtered out before joining, so
  // no stray commas are left: "es", "DIV1" and "FEMALE" give "ES, Div1, Female", and a team
  // without a division gives "ES, Female".
  const about = [team?.country?.toUpperCase(), toTitleCase(team?.division ?? ''), toTitleCase(team?.gender ?? '')];
  // goalkeeperReport replaces the pages but not the cover. The shots must then have been drawn by
  // place, as shootingPages expects a goal and a court in turn.
  return consolidatedReport({
    picture: team?.shieldUrl,
    games: options.selectedGames.length,
    about: [name, about.filter(Boolean).join(', ')],
    name: [name],
    title: [`${toTitleCase('OVERVIEW')} ${name}`],
    info: { title: 'PDF Report', author: 'Velmora', subject: 'Game pdf report' },
    styles,
    pages: options.goalkeeperReport ? shootingPages(pictures.shots) : figurePages(request, pictures),
  });
}

/**
 * The order here is the printed order. Pace pages and the game system page take no room when their
 * data is empty, whereas the overview and the events are printed in any case.
 */
function figurePages(request: TeamReportRequest, pictures: TeamReportPictures): Content[][] {
  const { gameSystemTbl } = request.options;
  return [
    overviewPage(request, pictures),
    eventsPage(request),
    ...pacePages(request),
    ...playersPages(request),
    ...(gameSystemTbl.length ? [gameSystemPage(gameSystemTbl, request.translate, 'team_table_info')] : []),
  ];
}

function overviewPage({ options, translate }: TeamReportRequest, pictures: TeamReportPictures): Content[] {
  // The three widths take 768 points, and the rest of PAGE_WIDTH is split into two equal gaps;
  // widening one column narrows both.
  const [panel, box, shots] = [330, 155, 283];
  const rows = quickStatsRows(options.quickStats);
  const labels = ['Totals', ...['PLAYER TOTALS', 'PLAYER AVERAGE'].map((key) => toTitleCase(translate(key)))];
  // The panel grows with the number of rows, and 18.64 for each has to cover the figures together
  // with a bar. All 16 possible rows make a body of 298.24; without totals or averages there are
  // no rows and the body has no height.
  const quickStats = card(
    panel,
    { labels, widths: quickStatsWidths, style: 'header__cell__individual_a' },
    quickStatsTable(rows, 14.4, translate),
    { body: 18.64 * rows.length },
  );
  // Both rings have goals received as their first value, so the legend has to name RING_COLORS in
  // the same order in which shareRing was given them.
  const ring = (title: string, chart: string, others: string) =>
    chartBox({
      width: box,
      title: toTitleCase(title),
      chart,
      legend: [
        { color: RING_COLORS[0], label: 'Goals\nAgainst', width: 40 },
        { color: RING_COLORS[1], label: others, width: 48 },
      ],
      heights: [32, 140, 45],
    });
  return [
    {
      text: toTitleCase(translate('ACCUMULATED TEAM SHOOTING (All the games)')),
      ...{ style: 'team_table_info', alignment: 'right', margin: [0, 5, 15, 0] },
    },
    {
      columnGap: (PAGE_WIDTH - panel - box - shots) / 2,
      columns: [
        { width: panel, stack: [quickStats] },
        {
          width: box,
          stack: [
            ring('SAVES / GOALS %', pictures.goalkeeperSaves, 'Saves of the\nGoalkeepers'),
            ring('GOALS / NO GOALS %', pictures.goalkeeperNoGoals, 'Saves and\nPost Outs'),
          ],
        },
        { width: shots, stack: [shootingPictures(pictures.shots, shots, [0, 10, 0, 0])] },
      ],
    },
  ];
}

function eventsPage({ options, translate }: TeamReportRequest): Content[] {
  // Together 785 wide; the gap between the columns is whatever PAGE_WIDTH leaves.
  const [connections, events] = [310, 475];
  const title = (key: string, alignment: 'left' | 'right'): Content => ({
    text: toTitleCase(translate(key)),
    style: 'team_table_info',
    alignment,
  });
  return [
    { columns: [title('Connection & Goals', 'left'), title('TEAM EVENTS', 'right')], margin: [0, 5, 10, 0] },
    {
      columnGap: PAGE_WIDTH - connections - events,
      columns: [
        { width: connections, stack: [{ svg: options.connections, width: connections, margin: [0, 10, 0, 0] }] },
        {
          width: events,
          stack: [options.teamEventsTbl3, options.teamEventsTbl4].map((rows) =>
            eventsCard(events, 160, rows, translate, 9),
          ),
        },
      ],
    },
  ];
}

/** The whole squad, also who hasn't played. */
function playersPages({ options, translate }: TeamReportRequest): Content[][] {
  // Heads, cells and widths are all taken from playerColumns by position, so a new column is added
  // there alone. The percentages add up to 100, so its share has to come from the others.
  const labels = playerColumns.map(([header]) => toTitleCase(translate(header)));
  const rows = options.playersTbl.map((player) =>
    playerColumns.map(([, prop], column) => listCell(player[prop] ?? '', 'e', column ? {} : { alignment: 'left' })),
  );
  // Title and heads are made anew for each part: 30 players give a page of 24 and one of 6.
  return inParts(rows, PLAYERS_ON_PAGE).map((part) => [
    {
      text: toTitleCase(translate('PLAYERS')),
      ...{ style: 'team_table_info', alignment: 'left', margin: [10, 5, 0, 0] },
    },
    ...listTable('e', { labels, widths: playerColumns.map(([, , percent]) => `${percent}%`), height: 32 }, part),
  ]);
}

const headStyle = (fontSize: number) => textStyle(fontSize, { alignment: 'left', bold: true });

/**
 * The shared styles come first, so that an entry of the same name here replaces the shared one.
 */
const styles: StyleDictionary = {
  ...consolidatedStyles,
  team_table_info: textStyle(11, { bold: true }),
  header__cell__individual_d: headStyle(7),
  header__cell__individual_e: headStyle(7),
  header__cell__individual_f: headStyle(8),
  table__cell__individual_d: textStyle(8),
  table__cell__individual_e: textStyle(8),
  table__cell__individual_f: textStyle(8),
};
