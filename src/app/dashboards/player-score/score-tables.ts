/*
 * Defines the columns of the score tables and turns their rows into records for a CSV file. Each
 * table lists pairs of field and heading, and columnsOf() or developmentColumns() adds widths and
 * behaviour. The sets for basic games are filtered from the complete ones, so a change there
 * reaches both. On screen and in the file, time played goes through the same formatter.
 */
import type { StatsColumn } from '../../core/widgets/stats-table/stats-column.model';
import type { GamePlayerScoreRow, PlayerScoreRow } from '../../stats-data/dashboard-stats-mapper';
import { toOneDecimal } from '../../stats-library/figure-text';
import { formatMinutesSeconds } from '../../stats-library/time-text';
import { csvField } from '../csv-field';
import type { ScoreDevelopmentEntry } from './score-development';

type Columns<Row> = readonly StatsColumn<Row>[];
/**
 * The field must exist in the row type, so a misspelt one fails to compile.
 */
type Heads<Row> = readonly (readonly [prop: keyof Row & string, name: string])[];

/** A phone shows the first three at first. */
const COLUMNS_OF_PHONE = 3;

/**
 * Text columns come first, wide and fixed at the left; figures follow and are narrow. The index
 * counts across both lists: among the players Player, Team and Position stay on a phone, among the
 * games Game, Player and Team, and the rest is marked as extra.
 */
function columnsOf<Row>(words: Heads<Row>, figures: Heads<Row>): Columns<Row> {
  return [
    ...words.map(([prop, name]) => ({ prop, name, width: 120, frozenLeft: true, isText: true })),
    ...figures.map(([prop, name]) => ({ prop, name, width: prop === 'playerScore' ? 84 : 62 })),
  ].map((column, index) => ({ ...column, sortable: true, isExtra: index >= COLUMNS_OF_PHONE }));
}

/**
 * Shared by both complete tables, which so keep the same order of scores.
 */
const SCORES = [
  ['scorePos', 'Score Pos'],
  ['scoreNeg', 'Score Neg'],
  ['scoreAttack', 'Score Off'],
  ['scoreDef', 'Score Def'],
] as const;

export const playerScoreColumnsComplete = columnsOf<PlayerScoreRow>(
  [
    ['player', 'Player'],
    ['team', 'Team'],
  ],
  [
    ['position', 'Position'],
    ['playerScore', 'Player Score'],
    ...SCORES,
    ['minutesTotal', 'Minutes Total'],
    ['playerScoreMin', 'Player / Min'],
    ['games', 'Games'],
    ['playerScoreGame', 'Score / Game'],
  ],
);

/**
 * Time played alone gets a text of its own, so 31.5 minutes read as 31:30 while the row keeps its
 * figure.
 */
export const gamePlayerScoreColumnsComplete = columnsOf<GamePlayerScoreRow>(
  [
    ['gameDesc', 'Game'],
    ['playerName', 'Player'],
    ['teamName', 'Team'],
  ],
  [
    ['playerPosition', 'Position'],
    ['playerScore', 'Score'],
    ...SCORES,
    ['timePlayed', 'Minutes Total'],
    ['playerScoreTimePlayed', 'Score / Game'],
  ],
).map((column) => ({
  ...column,
  ...(column.prop === 'timePlayed' && { text: (row: GamePlayerScoreRow) => timeStringFormatter(row.timePlayed) }),
}));

/** Nobody measures time in basic games. */
const MEASURED = ['minutesTotal', 'playerScoreMin', 'timePlayed', 'playerScoreTimePlayed'];
/**
 * Filters finished columns, so the marks for the phone are not counted anew. None of the removed
 * columns is among the first three, which therefore stay the same.
 */
const withoutTime = <Row>(columns: Columns<Row>): Columns<Row> =>
  columns.filter(({ prop }) => !MEASURED.includes(prop));
export const playerScoreColumnsLite = withoutTime(playerScoreColumnsComplete);
export const gamePlayerScoreColumnsLite = withoutTime(gamePlayerScoreColumnsComplete);

const developmentColumns = (...scores: Heads<ScoreDevelopmentEntry>): Columns<ScoreDevelopmentEntry> => [
  { prop: 'game', name: 'Game', width: 130, sortable: true },
  ...scores.map(([prop, name]) => ({
    ...{ prop, name, width: 65, sortable: true },
    // The sums of a game are plain numbers, so they are brought to one decimal only for display.
    text: (entry: ScoreDevelopmentEntry) => toOneDecimal(entry[prop]),
  })),
];

export const developmentOfPlayerScoreColumns = developmentColumns(['score', 'Score']);
export const developmentOfPlayerScorePosNegColumns = developmentColumns(
  ['scorePos', 'Score Pos'],
  ['scoreNeg', 'Score Neg'],
);

/** "12:30" for 12.5 minutes. */
export function timeStringFormatter(minutes: string | number): string {
  // Rounds to whole seconds before formatting: 2.3 minutes are 138 seconds and become "02:18".
  return formatMinutesSeconds(Math.round(60 * Number(minutes)));
}

/** Names may hold a comma. */
export function toCsvRecord(row: object): Record<string, unknown> {
  // Keeps the fields and their order and passes each value through csvField(), which puts a name
  // like "Costa, Ana" in quotes.
  return Object.fromEntries(Object.entries(row).map(([field, value]) => [field, csvField(value)]));
}

/** The comma of the date goes, and nobody needs the number of the game. */
export function toGameCsvRecord(row: GamePlayerScoreRow): Record<string, unknown> {
  const timePlayed = timeStringFormatter(row.timePlayed);
  // replace() with a plain string takes away the first comma only, which is the one in the date.
  // The game number is emptied rather than removed, so the record keeps its field and the columns
  // don't shift.
  return toCsvRecord({ ...row, gameDesc: row.gameDesc.replace(',', ''), gameId: '', timePlayed });
}
