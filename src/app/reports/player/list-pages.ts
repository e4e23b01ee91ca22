import type { Content, TableCell } from 'pdfmake/interfaces';
import type { GoalkeeperGameRow, PlayerGameRow } from '../../stats-data/dashboard-stats-mapper';
import type { GameSystemStatsViewRow } from '../../stats-library';
import { type ColumnWidth, headerBand, INK, middle, tableOf } from '../panels';
import { PAGE_WIDTH } from '../pdf-document.model';
import { gameSystemColorCode, roundToDecimals } from '../pdf-image-helpers';
import { toTitleCase } from '../report-texts';
import type { PlayerReportRequest } from './player-report.model';

const GAMES_ON_PAGE = 16;

type GameRow = PlayerGameRow | GoalkeeperGameRow;
type Column<Row> = readonly [header: string, valueOf: (row: Row) => number | string | undefined];

const sharedColumns: readonly Column<GameRow>[] = [
  ['Time Played', (game) => game.timePlayed],
  ['Played Poses', (game) => game.playedPoses],
  ['Possession Events', (game) => game.possessionEvents],
  ['Goals', (game) => game.goals],
];
const playerScore: Column<GameRow> = ['Player Score', (game) => roundToDecimals(Number(game.playerScore))];

const fieldPlayerColumns: readonly Column<PlayerGameRow>[] = [
  ...sharedColumns,
  ['Assists', (game) => game.assists],
  ['Failed Shots', (game) => game.failedShots],
  ['Post Outs', (game) => game.postOuts],
  ['Lost Balls', (game) => game.lostBalls],
  ['Lost Balls Perc', (game) => game.lostBallsPerc],
  ['Eff', (game) => game.eff],
  ['Shoot Eff', (game) => game.shootEff],
  playerScore,
];
const goalkeeperColumns: readonly Column<GoalkeeperGameRow>[] = [
  ...sharedColumns,
  ['Saves', (game) => game.saves],
  ['Lost Balls', (game) => game.lostBalls],
  ['Save Eff', (game) => game.saveEff],
  playerScore,
];

const gameSystemColumns: readonly Column<GameSystemStatsViewRow>[] = [
  ['TIMES PLAYED', (action) => action.numberOfActionsPlayed],
  ['N° GOALS', (action) => action.numberOfGoals],
  ['N° SAVES', (action) => action.numberOfSaves],
  ['N° POST / OUT', (action) => action.numberOfPostOuts],
  ['N° 7 METERS', (action) => action.numberOfActionsPlayedWith7Meters],
  ['N° FAULT', (action) => action.numberOfFault],
  ['N° SUSPENSION', (action) => action.numberOfSuspension],
  ['N° LOST BALL', (action) => action.numberOfLostBall],
  ['GOALS %', (action) => `${roundToDecimals(action.percentageGoals)}%`],
  ['NO GOALS %', (action) => `${roundToDecimals(action.percentageNoGoals)}%`],
  ['Goals 7 Meters %', (action) => `${roundToDecimals(action.percentage7MetersGoals)}%`],
];

/** The player's games, sixteen on a page. */
export function lastGamesPages(request: PlayerReportRequest, isGoalkeeper: boolean): Content[][] {
  const { gkLastGames, lastGames } = request.options;
  return isGoalkeeper
    ? gamePages(request, gkLastGames, goalkeeperColumns, '8.75%')
    : gamePages(request, lastGames, fieldPlayerColumns, '5.83%');
}

function gamePages<Row extends GameRow>(
  { translate, formatDate }: PlayerReportRequest,
  games: readonly Row[],
  columns: readonly Column<Row>[],
  width: string,
): Content[][] {
  const widths = ['5%', '25%', ...columns.map(() => width)];
  const labels = ['Game Date', 'Teams Name', ...columns.map(([header]) => header)].map((header) => {
    const label = toTitleCase(translate(header));
    return header.endsWith('Eff') ? `${label} %` : label;
  });
  const rows = games.map((game) => [
    ...[formatDate(game.gameDate), game.teamsName].map((text) => cell(text, 'c', { alignment: 'left' })),
    ...columns.map(([, valueOf]) => cell(valueOf(game), 'c')),
  ]);
  const title = toTitleCase(translate('LAST GAMES'));
  return Array.from({ length: Math.ceil(rows.length / GAMES_ON_PAGE) }, (_, page) => [
    { text: title, fontSize: 11, color: INK, margin: [0, 5, 0, 5] },
    headerBand(PAGE_WIDTH, { labels, widths, style: 'header__cell__individual_c' }),
    table(widths, rows.slice(page * GAMES_ON_PAGE, (page + 1) * GAMES_ON_PAGE), 15),
  ]);
}

/** What the tactical actions with the player led to. */
export function gameSystemPage({ options, translate }: PlayerReportRequest): Content[] {
  const widths = ['20%', ...gameSystemColumns.map(() => '7.27%')];
  const labels = ['SYSTEM', ...gameSystemColumns.map(([header]) => header)].map(toTitleCase);
  const rows = options.gameSystemTbl.map((action) => [
    cell(`${action.categoryName} - ${action.actionDisplayName}`, 'f', {
      alignment: 'left',
      color: gameSystemColorCode(action.colorCode),
    }),
    ...gameSystemColumns.map(([, valueOf]) => cell(valueOf(action), 'f')),
  ]);
  return [
    { text: toTitleCase(translate('GAME SYSTEM')), color: INK, margin: [10, 5, 0, 5] },
    headerBand(PAGE_WIDTH, { labels, widths, style: 'header__cell__individual_f', height: 25 }),
    table(widths, rows, 8),
  ];
}

const cell = (value: number | string | undefined, kind: 'c' | 'f', more: object = {}): TableCell =>
  middle({ text: String(value ?? ''), style: `table__cell__individual_${kind}`, ...more });

const table = (widths: ColumnWidth[], rows: TableCell[][], heights: number): Content =>
  tableOf('whiteGridLayoutPlain', widths, rows, { heights });
