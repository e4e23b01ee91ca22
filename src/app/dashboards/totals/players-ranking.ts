/*
 * Prepares the table of players: `toPlayersRanking` sorts the players and turns each into a row
 * for display, and `playersRankingColumns` describes the columns that show those rows. The two
 * meet in the field names, as a column's `prop` is a key of the row or 'sequenceNumber', which the
 * row doesn't have. Basic games bring another order, append the position to the name and leave the
 * measured fields out. Goalkeepers get save figures where field players get shooting figures.
 */
import type { PlayerStatsAggregate } from '../../api/model/statistics.model';
import type { StatsColumn } from '../../core/widgets/stats-table/stats-column.model';
import { figureOf } from '../../stats-data/aggregate-figures';
import { failedShotsOf, possessionEventsOf } from '../../stats-data/possession-events';
import { formatMinutesSeconds } from '../../stats-library';
import { toOneDecimal, toPercent } from '../../stats-library/figure-text';
import { percentage } from '../../stats-library/percentage';

/** A player of the chosen teams. Nobody measures times and possessions in basic games. */
export interface PlayersRankingRow {
  name: string;
  position: string;
  /**
   * This and the other optional fields are left out altogether in basic games; the columns marked
   * `isMeasured` belong to them.
   */
  totalTime?: string;
  gamesPlayed: number;
  avgTimePerGame?: string;
  possessionsPlayed?: number;
  avgPossessionsPerGame: string;
  /**
   * Taken over as the aggregate holds it, like post outs and lost balls, while the percentages are
   * worked out from `figureOf`.
   */
  goals: string | number;
  assists: number;
  failedShots: string;
  saves: string;
  postOuts: string | number;
  lostBalls: string | number;
  goalsPerc: string;
  lostBallsPerc: string;
  effPerc: string;
  playerScore: string;
}

const NOT_APPLICABLE = 'n/a';

/**
 * A player without a game gets 0, where the division would give NaN or Infinity.
 */
const perGame = (figure: number, games: number) => (games ? figure / games : 0);
const inPercent = (part: number, whole: number) => toPercent(percentage(part, whole));

/** Whoever played most comes first; in basic games, whoever ended most possessions. */
export function toPlayersRanking(players: readonly PlayerStatsAggregate[], isLite: boolean): PlayersRankingRow[] {
  const order = isLite ? possessionEventsOf : (player: PlayerStatsAggregate) => figureOf(player, 'totalTime');
  // Sorting a copy leaves the caller's array as it was.
  return [...players].sort((a, b) => order(b) - order(a)).map((player) => toRow(player, isLite));
}

function toRow(player: PlayerStatsAggregate, isLite: boolean): PlayersRankingRow {
  const isGoalkeeper = player.playerPosition === 'gk';
  const seconds = figureOf(player, 'totalTime');
  // `perGame` tests this for zero, so it must be a number; the text "0" would count as true.
  const games = Number(player.totalGamesPlayed);
  const [goals, saves, lostBalls] = [
    figureOf(player, 'totalGoals'),
    figureOf(player, 'totalSaves'),
    figureOf(player, 'totalLostBalls'),
  ];
  const [failed, events] = [failedShotsOf(player), possessionEventsOf(player)];
  // A goalkeeper with 12 saves and 18 goals received gets 12 of 30, so 40% with "GkSave" behind
  // it. A field player with 6 goals, 3 failed shots and 1 post out gets 6 of 10, so 60%: post outs
  // count as attempts beside the failed shots. The efficiency divides the same goals by possession
  // events instead.
  return {
    name: isLite ? `${player.playerName} - ${player.playerPosition}` : player.playerName,
    position: player.playerPosition,
    gamesPlayed: games,
    ...(!isLite && {
      totalTime: formatMinutesSeconds(seconds),
      avgTimePerGame: formatMinutesSeconds(perGame(seconds, games)),
      possessionsPlayed: figureOf(player, 'totalPossessions'),
    }),
    avgPossessionsPerGame: toOneDecimal(perGame(events, games)),
    goals: player.totalGoals,
    assists: figureOf(player, 'totalAssist'),
    failedShots: String(failed),
    saves: isGoalkeeper ? String(saves) : NOT_APPLICABLE,
    postOuts: player.totalPostOut,
    lostBalls: player.totalLostBalls,
    goalsPerc: isGoalkeeper
      ? `${inPercent(saves, saves + figureOf(player, 'totalReceivedGoals'))} GkSave`
      : inPercent(goals, goals + failed + figureOf(player, 'totalPostOut')),
    lostBallsPerc: inPercent(lostBalls, events),
    effPerc: isGoalkeeper ? NOT_APPLICABLE : inPercent(goals, events),
    playerScore: toOneDecimal(figureOf(player, 'avgPlayerScore')),
  };
}

/** The row's place isn't part of it. */
export type PlayersRankingField = 'sequenceNumber' | keyof PlayersRankingRow;

/** A column, and what the list calls it from which the user chooses. */
export interface PlayersRankingColumn extends StatsColumn<PlayersRankingRow> {
  prop: PlayersRankingField;
  choice: string;
  /** Only complete games know it. */
  isMeasured?: true;
}

/** All of them fit on a desktop, also in languages with longer words. */
const COLUMNS: readonly [prop: PlayersRankingField, choice: string, header: string, width: number][] = [
  ['sequenceNumber', 'Sequence Number', '', 30],
  ['name', 'Player Name', 'Name Player', 121],
  ['position', 'Position', 'Position', 62],
  ['totalTime', 'Total time', 'Total Time', 68],
  ['gamesPlayed', 'Games played', 'Games Played', 62],
  ['avgTimePerGame', 'Avg.Time / Game', 'Avg. Time / Game', 62],
  ['possessionsPlayed', 'Possessions Played', 'Played Possess', 81],
  ['avgPossessionsPerGame', 'Avg.possessions / Game', 'Avg. Possession Events', 76],
  ['goals', 'Goals', 'Goals', 46],
  ['assists', 'Assists', 'Assists', 80],
  ['failedShots', 'Failed shots', 'Failed Shots', 92],
  ['saves', 'Saves', 'Saves', 60],
  ['postOuts', 'Post Outs', 'Post Outs', 60],
  ['lostBalls', 'Lost Balls', 'Lost Balls', 66],
  ['goalsPerc', 'Goals Shooting %', '% Shoot Eff', 122],
  ['lostBallsPerc', 'Lost Balls %', '% Lost Balls', 66],
  ['effPerc', '% EFF', '% Eff', 56],
  ['playerScore', 'Player Score', 'Player Score', 80],
];

/** A phone shows those up to here at first. */
const LAST_OF_PHONE = COLUMNS.findIndex(([prop]) => prop === 'gamesPlayed');

/** Headings of several words that the dictionaries know one by one. */
const JOINED: Readonly<Record<string, readonly string[]>> = {
  'Name Player': ['Name', 'Player'],
  'Total Time': ['Total', 'Time'],
};

/**
 * `text` translates one key. It runs while the columns are made, so they keep the language of that
 * moment.
 */
export function playersRankingColumns(text: (key: string) => string): PlayersRankingColumn[] {
  // The heading is found in steps. 'Name Player' is listed in `JOINED`, so its words are
  // translated one by one and joined; '% Lost Balls' keeps its sign and has the rest translated;
  // other headings are translated whole, and the empty one of the first column stays empty without
  // a lookup. `isExtra` starts after 'gamesPlayed', which has index 4, so 'avgTimePerGame' is the
  // first extra column.
  return COLUMNS.map(([prop, choice, header, width], index) => ({
    ...{ prop, width },
    choice: prop === 'sequenceNumber' ? choice : text(choice),
    code:
      JOINED[header]?.map(text).join(' ') ??
      (header.startsWith('% ') ? percentHeader(header, text) : header && text(header)),
    sortable: prop !== 'sequenceNumber',
    isText: prop === 'name',
    isExtra: index > LAST_OF_PHONE,
    ...(['totalTime', 'avgTimePerGame', 'possessionsPlayed'].includes(prop) && { isMeasured: true }),
  }));
}

/**
 * '% Eff' stays as it is; otherwise `slice(2)` cuts off the sign and the space before the lookup.
 * Being a `const`, it exists only once this module has been evaluated, so `playersRankingColumns`
 * mustn't be called before that.
 */
const percentHeader = (header: string, text: (key: string) => string) =>
  header === '% Eff' ? header : `% ${text(header.slice(2))}`;
