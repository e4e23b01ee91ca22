/*
 * Turns a player's games into table pages for pdfmake. A column pairs a header key with a function
 * that reads its value from a game, so labels, widths and cells follow one list and stay in the
 * same order. The rows are built first and then cut into parts, and each part becomes a page with
 * its own title and labels.
 */
import type { Content } from 'pdfmake/interfaces';
import type { GoalkeeperGameRow, PlayerGameRow } from '../../stats-data/dashboard-stats-mapper';
import { inParts } from '../../stats-library/in-parts';
import { listCell, type ListColumn, listTable } from '../list-table';
import { INK } from '../panels';
import { roundToDecimals } from '../pdf-image-helpers';
import { toTitleCase } from '../report-texts';
import type { PlayerReportRequest } from './player-report.model';

const GAMES_ON_PAGE = 16;

type GameRow = PlayerGameRow | GoalkeeperGameRow;

const sharedColumns: readonly ListColumn<GameRow>[] = [
  ['Time Played', (game) => game.timePlayed],
  ['Played Poses', (game) => game.playedPoses],
  ['Possession Events', (game) => game.possessionEvents],
  ['Goals', (game) => game.goals],
];
/**
 * The conversion has to come first, because `roundToDecimals` gives back text unrounded.
 */
const playerScore: ListColumn<GameRow> = ['Player Score', (game) => roundToDecimals(Number(game.playerScore))];

const fieldPlayerColumns: readonly ListColumn<PlayerGameRow>[] = [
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
const goalkeeperColumns: readonly ListColumn<GoalkeeperGameRow>[] = [
  ...sharedColumns,
  ['Saves', (game) => game.saves],
  ['Lost Balls', (game) => game.lostBalls],
  ['Save Eff', (game) => game.saveEff],
  playerScore,
];

/** The player's games, sixteen on a page. */
export function lastGamesPages(request: PlayerReportRequest, isGoalkeeper: boolean): Content[][] {
  // The widths depend on the number of columns. Date and teams take 30 %; twelve columns of 5.83 %
  // add 69.96 %, and a goalkeeper's eight of 8.75 % add 70 %. Another column in either list needs
  // a smaller width here.
  const { gkLastGames, lastGames } = request.options;
  return isGoalkeeper
    ? gamePages(request, gkLastGames, goalkeeperColumns, '8.75%')
    : gamePages(request, lastGames, fieldPlayerColumns, '5.83%');
}

function gamePages<Row extends GameRow>(
  { translate, formatDate }: PlayerReportRequest,
  games: readonly Row[],
  columns: readonly ListColumn<Row>[],
  width: string,
): Content[][] {
  const widths = ['5%', '25%', ...columns.map(() => width)];
  const labels = ['Game Date', 'Teams Name', ...columns.map(([header]) => header)].map((header) => {
    // The ending is checked on the key, not on the translation, so the sign doesn't depend on the
    // language: "Save Eff" gets it, "Lost Balls Perc" doesn't.
    const label = toTitleCase(translate(header));
    return header.endsWith('Eff') ? `${label} %` : label;
  });
  const rows = games.map((game) => [
    ...[formatDate(game.gameDate), game.teamsName].map((text) => listCell(text, 'c', { alignment: 'left' })),
    ...columns.map(([, valueOf]) => listCell(valueOf(game), 'c')),
  ]);
  const title = toTitleCase(translate('LAST GAMES'));
  // Seventeen games give a page of 16 rows and one of a single row. Without games there is no page
  // at all.
  return inParts(rows, GAMES_ON_PAGE).map((part) => [
    { text: title, fontSize: 11, color: INK, margin: [0, 5, 0, 5] },
    ...listTable('c', { labels, widths }, part, 15),
  ]);
}
