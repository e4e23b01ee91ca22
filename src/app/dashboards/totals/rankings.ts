/*
 * Builds the ranking tables for goalkeepers, actions, and offense and defense from the totals of
 * teams and players. Each ranking goes the same way: a function turns one team or player into a
 * `Row`, `rankTeams` or `rankPlayers` adds the name, and `rank` puts the place and name columns in
 * front and sorts the rows downwards. A row carries numbers for sorting (`left`, `eff`) apart from
 * the texts for showing, so the texts don't decide the order here. `group` then puts tables under
 * a heading.
 */
import type { PlayerStatsAggregate, TeamStatsAggregate } from '../../api/model/statistics.model';
import type { StatsColumn } from '../../core/widgets/stats-table/stats-column.model';
import { figureOf } from '../../stats-data/aggregate-figures';
import { sumAssists } from '../../stats-data/assists';
import { failedShotsOf, possessionEventsOf } from '../../stats-data/possession-events';
import { toPercent } from '../../stats-library/figure-text';
import { percentage } from '../../stats-library/percentage';
import { sumOf } from '../../stats-library/sum-of';

/** A team or a player in a ranking. */
export interface TotalsRankingRow {
  name: string;
  /** What the ranking shows. */
  value: string;
  /** The count that most rankings go by. */
  left?: number;
  /** The share that the others go by, in percent. */
  eff?: number;
  /**
   * Filled only for the rankings of lost balls: `lostBallsOfPlayer` sets just this one,
   * `lostBallsOfTeam` the next three too.
   */
  lostBallProvoke?: string | number;
  totalTwoMinCommit?: string | number;
  totalTwoMinProvoke?: string | number;
  totalAssist?: string;
  /**
   * One text for each phase, set by `savesByPhase`.
   */
  valueOffense?: string;
  valueFastbreak?: string;
  valueCounterGoal?: string;
}

type RankingColumn = StatsColumn<TotalsRankingRow>;
/**
 * `rankTeams` and `rankPlayers` add the name, so a function that makes rows needs only the
 * figures.
 */
type Row = Omit<TotalsRankingRow, 'name'>;

/** One table. */
export interface Ranking {
  columns: readonly RankingColumn[];
  rows: readonly TotalsRankingRow[];
  limit: number;
}

/** Tables under one heading. */
export interface RankingGroup {
  heading: string;
  /** How many fifths of a wide screen it needs. */
  span: number;
  tables: readonly Ranking[];
}

const TOP = 10;
/**
 * In the table of team actions this takes the place of `TOP`, so teams after the tenth are listed
 * too.
 */
const ALL_TEAMS = 100;
const LOST_BALLS_HELP = 'Lost Balls / Possessions (%)';

/** What the rankings are made of. `text` translates. */
interface Totals {
  teams: readonly TeamStatsAggregate[];
  players: readonly PlayerStatsAggregate[];
  text: (key: string) => string;
}

/** All rankings of the chosen teams and their players. */
export function toRankings(
  teams: Totals['teams'],
  players: Totals['players'],
  text: Totals['text'],
): Record<'goalkeepers' | 'actionEvents' | 'offenseAndDefense', RankingGroup[]> {
  const totals = { teams, players, text };
  return {
    goalkeepers: goalkeeperRankings(totals),
    actionEvents: actionRankings(totals),
    offenseAndDefense: offenseAndDefenseRankings(totals),
  };
}

function goalkeeperRankings({ teams, players, text }: Totals): RankingGroup[] {
  // Narrows the players to goalkeepers once for all rankings below; the teams stay as they are.
  const totals = { teams, players: players.filter(({ playerPosition }) => playerPosition === 'gk'), text };
  const savesGoals = column(`${text('Saves')}/${text('Goals')}(%)`);
  const phaseColumns = [
    column(text('Offense positional'), 'valueOffense'),
    column(text('Fastbreak'), 'valueFastbreak'),
    column(text('Counter Goal'), 'valueCounterGoal'),
  ];
  // The first group goes by the number of saves, not by the percentage beside it: 12/30 comes
  // before 11/20. In the second, the span must follow the spread to replace the 1 that `group`
  // counted for its single table, which has three phase columns.
  return [
    group(
      'RANKING BEST TEAMS/PLAYERS (SAVES/GOALS (%))',
      rankTeams(totals, [savesGoals], (team) => savesOf(figureOf(team, 'totalSaves'), receivedOf(team))),
      rankPlayers(totals, [savesGoals], (player) =>
        savesOf(figureOf(player, 'totalSaves'), figureOf(player, 'totalReceivedGoals')),
      ),
    ),
    {
      ...group('BEST TEAMS (% SAVES) ON THE DIFFERENT PHASES', rankTeams(totals, phaseColumns, savesByPhase)),
      span: 2,
    },
    group(
      'RANKING BEST GOALSKEEPERS in 7meters (%SAVES)',
      rankPlayers(totals, [column(`7m ${text('Saves')}/7m ${text('Goals')}(%)`)], (player) =>
        savesOf(figureOf(player, 'totalGkSaves7m'), figureOf(player, 'totalGkReceived7m')),
      ),
    ),
  ];
}

function actionRankings(totals: Totals): RankingGroup[] {
  const { text } = totals;
  const lostBalls = { ...column(`${text('Lost Balls')}(%)`), help: LOST_BALLS_HELP };
  const teamColumns = [
    { ...lostBalls, width: 132 },
    column(text('Lost Balls Provoke'), 'lostBallProvoke', 90),
    column(`2min Commit ${text('Team')}`, 'totalTwoMinCommit', 90),
    column(`2min Provoke ${text('Team')}`, 'totalTwoMinProvoke', 90),
    column(`${text('Assists')} ${text('Team')}`, 'totalAssist', 90),
  ];
  const lostBallsProvoke = column(text('Lost Balls Provoke'), 'lostBallProvoke', 70);
  // The `limit` must follow the spread, or the ten from `rank` would win. A span of five fifths
  // gives the table of teams the full width.
  return [
    {
      heading: 'TOTAL LOST BALLS, RANKING 2 MIN, RANKING ASSISTS',
      span: 5,
      tables: [{ ...rankTeams(totals, teamColumns, lostBallsOfTeam), limit: ALL_TEAMS }],
    },
    group('RANKING LOST BALLS PLAYERS', rankPlayers(totals, [lostBalls], lostBallsOfPlayer)),
    group('RANKING LOST BALLS PLAYERS', rankPlayers(totals, [lostBallsProvoke], lostBallsOfPlayer)),
    countedGroup(totals, 'RANKING 2 MIN COMMIT PLAYERS', '2min Commit', 'totalTwoMinCommit'),
    countedGroup(totals, 'RANKING 2 MIN PROVOKE PLAYERS', '2min Provoke', 'totalTwoMinProvoke'),
    countedGroup(totals, 'RANKING ASSISTS TEAMS/PLAYERS', text('Assists'), 'totalAssist'),
  ];
}

function offenseAndDefenseRankings(totals: Totals): RankingGroup[] {
  const { text } = totals;
  // Passing 'eff' as the key makes the percentage decide: 22/40 (55.0%) stands above 25/50 (50.0%)
  // although its count is smaller.
  const efficiency = (header: string, rowOf: (team: TeamStatsAggregate) => Row) =>
    // Goes by the share, and shows its counts too.
    rankTeams(totals, [column(text(header), 'eff')], rowOf, 'eff');
  return [
    group(
      'RANKING BEST OFFENSE % and BEST DEFENSE EFF%',
      efficiency('EFF. OFFENSE %', (team) => share(figureOf(team, 'totalGoals'), figureOf(team, 'totalPossessions'))),
      efficiency('EFF. DEFENSE %', (team) => {
        // Defense counts what didn't end in a goal: 50 possessions with 28 goals received leave
        // 22, shown as 22/50 (44.0%).
        const possessions = figureOf(team, 'totalDefensePossessions');
        return share(possessions - figureOf(team, 'totalDefenseReceivedGoals'), possessions);
      }),
    ),
    group(
      'RANKING MAX. SCORERS (SHOOT%)',
      rankPlayers(totals, [column(`${text('Goals')}/${text('Shots')}(%)`)], (player) => {
        // Goals, failed shots and post outs together make the whole: 24, 10 and 6 give 24/40
        // (60.0%). The ranking goes by the 24, as `rankPlayers` passes no key.
        const goals = figureOf(player, 'totalGoals');
        return share(goals, goals + failedShotsOf(player) + figureOf(player, 'totalPostOut'));
      }),
    ),
    countedGroup(totals, 'MAX.ATTACK FAULT PROVOKE', text('Attack Fault'), 'totalAttackFaultProvoke'),
    countedGroup(totals, 'RANKING MAX. FOULT COMMIT', text('Foul'), 'totalFoulCommit'),
  ];
}

/** Players by a single count. */
function countedGroup(
  totals: Totals,
  heading: string,
  header: string,
  field: keyof PlayerStatsAggregate,
): RankingGroup {
  // The count goes in twice, as a number to sort by and as text to show. There is no `eff`, so
  // such rows can only be ranked by `left`.
  return group(
    heading,
    rankPlayers(totals, [column(header, 'value', 70)], (player) => ({
      left: Number(player[field]),
      value: String(player[field]),
    })),
  );
}

function group(heading: string, ...tables: Ranking[]): RankingGroup {
  // One fifth of the width for each table, unless the caller writes another span over it.
  return { heading, span: tables.length, tables };
}

/**
 * `rowOf` must fill the field that `key` names. When the key is left out, `undefined` is passed on
 * and `rank` falls back to its default, 'left'.
 */
function rankTeams(
  { teams, text }: Totals,
  columns: readonly RankingColumn[],
  rowOf: (team: TeamStatsAggregate) => Row,
  key?: 'left' | 'eff',
): Ranking {
  const rows = teams.map((team) => ({ name: team.teamName, ...rowOf(team) }));
  return rank(`${text('Name')} ${text('Team')}`, columns, rows, key);
}

function rankPlayers(
  { players, text }: Totals,
  columns: readonly RankingColumn[],
  rowOf: (player: PlayerStatsAggregate) => Row,
): Ranking {
  const rows = players.map((player) => ({ name: player.playerName, ...rowOf(player) }));
  return rank(text('Player Name'), columns, rows);
}

/** Who has the same keeps the order in which they came. */
function rank(
  name: string,
  columns: readonly RankingColumn[],
  rows: readonly TotalsRankingRow[],
  key: 'left' | 'eff' = 'left',
): Ranking {
  // The `!` in the sort rests on each row having the key: `share` sets both, `countedGroup` only
  // `left`. A missing one would make the difference NaN, which the sort takes for a tie.
  return {
    columns: [
      { prop: 'sequenceNumber', code: '', width: 24 },
      { prop: 'name', code: name, width: 90, isText: true, sortable: true },
      ...columns,
    ],
    rows: [...rows].sort((a, b) => b[key]! - a[key]!),
    limit: TOP,
  };
}

/**
 * `prop` says which field of the row the column shows; left out, it is the text in `value`.
 */
function column(code: string, prop: keyof TotalsRankingRow = 'value', width = 108): RankingColumn {
  return { prop, code, width, sortable: true };
}

/** "12/30 (40.0%)" */
function share(left: number, whole: number): Row {
  const eff = percentage(left, whole);
  return { left, eff, value: `${left}/${whole} (${toPercent(eff)})` };
}

/** Saves among the shots that a goalkeeper or a team's goalkeepers faced. */
const savesOf = (saves: number, received: number): Row => share(saves, saves + received);

/**
 * Pairs a field of the row with the ending of the aggregate's field names, as in
 * `totalGkSaveFastBreak` and `totalGkReceivedFastBreak`. The order matters, since `savesByPhase`
 * ranks by the first entry.
 */
const phases = [
  ['valueOffense', 'OffensePositional'],
  ['valueFastbreak', 'FastBreak'],
  ['valueCounterGoal', 'CounterGoal'],
] as const;

/**
 * Adds up the goals received in the three phases; `savesOf` then adds the saves to get the whole.
 */
const receivedOf = (team: TeamStatsAggregate) =>
  sumOf(phases, ([, phase]) => figureOf(team, `totalGkReceived${phase}`));

/**
 * Each phase becomes a text of its own, and the first also supplies `left`, `eff` and `value`.
 * With 20 saves and 30 goals received in positional offense and 3 and 7 in fast breaks, the row
 * shows 20/50 (40.0%) and 3/10 (30.0%) and is ranked by the 20.
 */
function savesByPhase(team: TeamStatsAggregate): Row {
  const shares = phases.map(([field, phase]) => {
    const row = savesOf(figureOf(team, `totalGkSave${phase}`), figureOf(team, `totalGkReceived${phase}`));
    return [field, row] as const;
  });
  const texts = Object.fromEntries(shares.map(([field, { value }]) => [field, value]));
  return { ...shares[0][1], ...texts };
}

/**
 * The share is of the team's possessions, but the count decides the order: 14/56 (25.0%) ranks
 * below 15/90 (16.7%). The other figures are only shown.
 */
function lostBallsOfTeam(team: TeamStatsAggregate): Row {
  return {
    ...share(figureOf(team, 'totalLostBalls'), figureOf(team, 'totalPossessions')),
    lostBallProvoke: team.totalLostBallProvoke,
    totalTwoMinCommit: team.totalTwoMinCommit,
    totalTwoMinProvoke: team.totalTwoMinProvoke,
    totalAssist: String(sumAssists(team)),
  };
}

/**
 * For a player the whole is the possession events, not possessions as for a team, so the two
 * percentages have different bases.
 */
function lostBallsOfPlayer(player: PlayerStatsAggregate): Row {
  return {
    ...share(figureOf(player, 'totalLostBalls'), possessionEventsOf(player)),
    lostBallProvoke: player.totalLostBallProvoke,
  };
}
