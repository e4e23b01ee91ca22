/*
 * Makes the rows and columns of the players table from figures that the back end has summed over
 * the chosen games. Each player becomes one row: counts are mostly passed on, while shares are
 * reckoned anew from the totals, and goalkeepers get other figures than field players. Columns are
 * picked from the shared lists, translated, and then given widths that depend on the translated
 * headings. Rows and columns must be asked for with the same lite flag, since a lite row lacks the
 * fields for possessions and time played.
 */
import type { PlayerStatsAggregate } from '../api/model/statistics.model';
import type { StatsColumn } from '../core/widgets/stats-table/stats-column.model';
import { formatMinutesSeconds } from '../stats-library';
import { toOneDecimal, toPercent } from '../stats-library/figure-text';
import { figureOf, totalsOf } from './aggregate-figures';
import { furtherColumns, mainColumns } from './player-table-columns';
import { failedShotsOf, playerShares, possessionEventsOf } from './possession-events';
import { translatedColumns, type Translate } from './translated-columns';

/**
 * Stands where a figure makes no sense for the player's position, so that it isn't taken for a
 * zero.
 */
const NOT_APPLICABLE = 'n/a';

/**
 * The back end's figures may be text or numbers; those typed so are shown without conversion.
 */
type Received = string | number;

/** A player over the chosen games. Figures that need no reckoning stay as they came. */
export interface IndividualTableRow extends Record<(typeof furtherColumns)[number][0], Received | null> {
  playerId: number;
  /** With number and position. */
  playerName: string;
  /**
   * Left out in lite games, like timePlayed.
   */
  playedPoses?: Received;
  possessionEvents: string;
  /**
   * The same figure as a number, for sorting: as text, "10" would come before "9".
   */
  possessionEventsAsNumber: number;
  timePlayed?: string;
  /**
   * 0 in lite games, which are therefore sorted by possession events.
   */
  timePlayedInSeconds: number;
  goals: Received;
  /**
   * Undefined for field players in lite games, "n/a" in complete ones.
   */
  goalsReceived?: Received;
  assists: Received;
  failedShots: string;
  saves: string;
  postOuts: Received;
  lostBalls: Received;
  lostBallsPerc: string;
  eff: string;
  shootEff: string;
  playerScore: string;
}

/** Whoever played most comes first; in lite games, whoever ended most possessions. */
export function toIndividualTableRows(players: readonly PlayerStatsAggregate[], lite = false): IndividualTableRow[] {
  const order = lite ? 'possessionEventsAsNumber' : 'timePlayedInSeconds';
  // map() makes a new array, so sorting leaves the caller's order alone. Equal players stay as
  // they came.
  return players.map((player) => toIndividualTableRow(player, lite)).sort((a, b) => b[order] - a[order]);
}

function toIndividualTableRow(player: PlayerStatsAggregate, lite: boolean): IndividualTableRow {
  // Gives a total as a number by the name after "total": 'Time' reads totalTime.
  const figure = totalsOf(player);
  const isGoalkeeper = player.playerPosition === 'gk';
  const shares = playerShares(player);
  const possessionEvents = possessionEventsOf(player);
  // Each entry names the row's field and the player's field that fills it; the third part, the
  // heading, isn't needed here.
  const further = furtherColumns.map(([field, source]) => [field, player[source]]);
  // Later entries win, so the copied further figures must come first. shotEfficiency, for example,
  // arrives as a mean of 12.5 and is replaced by 25.0 when 1 of 4 shots went in; for goalkeepers,
  // efficiency and shots7Meters are replaced too.
  return {
    ...(Object.fromEntries(further) as Pick<IndividualTableRow, (typeof furtherColumns)[number][0]>),
    playerId: player.playerId,
    playerName: [player.playerName, player.playerBackNumber, player.playerPosition].join(', '),
    ...(!lite && {
      playedPoses: player.totalPossessions,
      timePlayed: formatMinutesSeconds(figure('Time')),
    }),
    possessionEvents: String(possessionEvents),
    possessionEventsAsNumber: possessionEvents,
    timePlayedInSeconds: lite ? 0 : figure('Time'),
    goals: player.totalGoals,
    goalsReceived: isGoalkeeper ? player.totalReceivedGoals : lite ? undefined : NOT_APPLICABLE,
    assists: player.totalAssist,
    failedShots: String(failedShotsOf(player)),
    saves: isGoalkeeper ? String(figure('Saves')) : NOT_APPLICABLE,
    postOuts: player.totalPostOut,
    lostBalls: player.totalLostBalls,
    lostBallsPerc: toPercent(shares.lostBalls, ' '),
    eff: isGoalkeeper ? NOT_APPLICABLE : toPercent(shares.goals, ' '),
    shootEff: toPercent(shares.shots, ' ') + (isGoalkeeper ? ' GkSave' : ''),
    playerScore: toOneDecimal(player.avgPlayerScore),
    // Not the means of the games: one without a shot would halve them.
    shotEfficiency: toOneDecimal(shares.shots),
    lostBallPerc: toOneDecimal(shares.lostBalls),
    ...(isGoalkeeper && {
      efficiency: NOT_APPLICABLE,
      // Those that a goalkeeper received are counted with her own.
      shots7Meters: figureOf(player, 'totalShots7Meters') - figureOf(player, 'totalGkReceived7m'),
    }),
  };
}

export function individualTableColumns(lite = false, translate: Translate): Promise<StatsColumn[]> {
  return playerColumns(mainHeaders(lite), translate);
}

/** All columns that a user can choose from. */
export function individualTableColumnsExtended(lite = false, translate: Translate): Promise<StatsColumn[]> {
  // A new array, so the exchange below doesn't touch the shared list.
  const further = furtherColumns.map(([prop, , header]) => [prop, header] as const);
  if (!lite) {
    const received = further.findIndex(([prop]) => prop === 'foulReceive');
    // Puts foulCommit before foulReceive in complete games. It relies on the two being neighbours
    // in the list, foulReceive first; both are read before splice() removes them.
    further.splice(received, 2, further[received + 1], further[received]);
  }
  return playerColumns([...mainHeaders(lite), ...further], translate);
}

/**
 * Drops the two columns for which lite rows have no field.
 */
const mainHeaders = (lite: boolean) =>
  mainColumns.filter(([prop]) => !lite || (prop !== 'playedPoses' && prop !== 'timePlayed'));

/** A goalkeeper's shares name what they count: "100.0 % GkSave". */
const WIDE_COLUMNS: Readonly<Record<string, number>> = { playerName: 200, shootEff: 146 };

/** Room for "1800:00", and for the longest word of the heading, which is longer in Spanish and French. */
const widthOf = (heading: string) => Math.max(86, ...heading.split(' ').map((word) => 24 + 7 * word.length));

async function playerColumns(
  headers: readonly (readonly [string, string])[],
  translate: Translate,
): Promise<StatsColumn[]> {
  // Translation comes first because the width follows the translated words: up to 8 letters fit
  // the minimum of 86, while 10 letters need 24 + 70 = 94. The column at index 0 stays in view
  // when the table is scrolled sideways, so the order of the headers matters.
  const columns = await translatedColumns(headers, translate);
  return columns.map((column, index) => ({
    ...column,
    width: WIDE_COLUMNS[column.prop] ?? widthOf(column.name ?? ''),
    sortable: true,
    ...(index === 0 && { frozenLeft: true }),
  }));
}
