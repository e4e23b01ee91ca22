import type { Content, StyleDictionary } from 'pdfmake/interfaces';
import type { IndividualTableRow } from '../../stats-data/player-stats-table-mapper';
import { chartBox, consolidatedReport, consolidatedStyles } from '../consolidated-report';
import { eventsCard } from '../events-card';
import { gameSystemPage } from '../game-system-page';
import { listCell, listTable } from '../list-table';
import { loadChartFont } from '../paint-chart';
import { card } from '../panels';
import { PdfColors } from '../pdf-colors';
import { PAGE_WIDTH, type PdfDocument } from '../pdf-document.model';
import { textStyle } from '../pdf-page';
import { quickStatsRows, quickStatsTable, quickStatsWidths } from '../quick-stats-table';
import { toTitleCase } from '../report-texts';
import { shareRing } from '../share-ring';
import { shootingPages } from '../shooting-pages';
import { shootingPictures } from '../shooting-pictures';
import { pacePages } from './pace-pages';
import type { TeamReportRequest } from './team-report.model';

const [BLUE, DARK] = [PdfColors.bgRectTableBlue, PdfColors.bgRectTableDarktBlue] as const;

const playerColumns: readonly (readonly [header: string, prop: keyof IndividualTableRow, percent: number])[] = [
  ['Player Name', 'playerName', 20.5],
  ['Played Possessions', 'playedPoses', 7.7],
  ['Possession Events', 'possessionEvents', 7],
  ['Time Played', 'timePlayed', 5.7],
  ['Goals', 'goals', 4.7],
  ['Assists', 'assists', 5],
  ['Failed Shots', 'failedShots', 5.5],
  ['Goals Received', 'goalsReceived', 5.7],
  ['Saves', 'saves', 4.9],
  ['Post Outs', 'postOuts', 5.5],
  ['Lost Balls', 'lostBalls', 5.7],
  ['% Lost Balls', 'lostBallsPerc', 5.7],
  ['% Eff', 'eff', 4.9],
  ['% Shoot Eff', 'shootEff', 5.7],
  ['Player Score', 'playerScore', 5.5],
];

/**
 * A team over the chosen games: cover, overview, events, last games, players, tactical actions; or where its shots were
 * taken from. `drawings` show the shots, each a goal and then a court.
 */
export async function createTeamReportDocument(
  request: TeamReportRequest,
  drawings: readonly string[],
): Promise<PdfDocument> {
  const { options, name, team } = request;
  await loadChartFont();
  const about = [team?.country?.toUpperCase(), toTitleCase(team?.division ?? ''), toTitleCase(team?.gender ?? '')];
  return consolidatedReport({
    picture: team?.shieldUrl,
    games: options.selectedGames.length,
    about: [name, about.filter(Boolean).join(', ')],
    name: [name],
    title: [`${toTitleCase('OVERVIEW')} ${name}`],
    info: { title: 'PDF Report', author: 'Velmora', subject: 'Game pdf report' },
    styles,
    pages: options.goalkeeperReport ? shootingPages(drawings) : figurePages(request, drawings),
  });
}

function figurePages(request: TeamReportRequest, drawings: readonly string[]): Content[][] {
  const { gameSystemTbl } = request.options;
  return [
    overviewPage(request, drawings),
    eventsPage(request),
    ...pacePages(request),
    playersPage(request),
    ...(gameSystemTbl.length ? [gameSystemPage(gameSystemTbl, request.translate)] : []),
  ];
}

function overviewPage({ options, translate }: TeamReportRequest, drawings: readonly string[]): Content[] {
  const [panel, box, shots] = [330, 155, 283];
  const rows = quickStatsRows(options.quickStats);
  const labels = ['Totals', ...['PLAYER TOTALS', 'PLAYER AVERAGE'].map((key) => toTitleCase(translate(key)))];
  const quickStats = card(
    panel,
    { labels, widths: quickStatsWidths, style: 'header__cell__individual_a' },
    quickStatsTable(rows, 14.4, translate),
    { body: 18.64 * rows.length },
  );
  const ring = (title: string, values: readonly number[], others: string) =>
    chartBox({
      width: box,
      title: toTitleCase(title),
      chart: shareRing(values, [BLUE, DARK]),
      legend: [
        { color: BLUE, label: 'Goals\nAgainst', width: 40 },
        { color: DARK, label: others, width: 48 },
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
            ring('SAVES / GOALS %', options.goalkeeperSaves, 'Saves of the\nGoalkeepers'),
            ring('GOALS / NO GOALS %', options.goalkeeperNoGoals, 'Saves and\nPost Outs'),
          ],
        },
        { width: shots, stack: [shootingPictures(drawings, shots, [0, 10, 0, 0])] },
      ],
    },
  ];
}

function eventsPage({ options, translate }: TeamReportRequest): Content[] {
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

function playersPage({ options, translate }: TeamReportRequest): Content[] {
  const labels = playerColumns.map(([header]) => toTitleCase(translate(header)));
  const rows = options.playersTbl.map((player) =>
    playerColumns.map(([, prop], column) => listCell(player[prop] ?? '', 'e', column ? {} : { alignment: 'left' })),
  );
  return [
    {
      text: toTitleCase(translate('PLAYERS')),
      ...{ style: 'team_table_info', alignment: 'left', margin: [10, 5, 0, 0] },
    },
    ...listTable('e', { labels, widths: playerColumns.map(([, , percent]) => `${percent}%`) }, rows),
  ];
}

const headStyle = (fontSize: number) => textStyle(fontSize, { alignment: 'left', bold: true });

const styles: StyleDictionary = {
  ...consolidatedStyles,
  team_table_info: textStyle(11, { bold: true }),
  header__cell__individual_d: headStyle(7),
  header__cell__individual_e: headStyle(8),
  header__cell__individual_f: headStyle(8),
  table__cell__individual_d: textStyle(8),
  table__cell__individual_e: textStyle(8),
  table__cell__individual_f: textStyle(8),
};
