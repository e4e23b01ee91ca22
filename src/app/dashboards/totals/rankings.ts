import type { PlayerStatsAggregate, TeamStatsAggregate } from '../../api/model/statistics.model';
import type { StatsColumn } from '../../core/widgets/stats-table/stats-column.model';
import { type AggregateField, figureOf } from '../../stats-data/aggregate-figures';
import { sumAssists } from '../../stats-data/player-stats-table-mapper';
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
  lostBallProvoke?: string | number;
  totalTwoMinCommit?: string | number;
  totalTwoMinProvoke?: string | number;
  totalAssist?: string;
  valueOffense?: string;
  valueFastbreak?: string;
  valueCounterGoal?: string;
}

type RankingColumn = StatsColumn<TotalsRankingRow>;
type Row = Pick<TotalsRankingRow, 'value' | 'left' | 'eff'>;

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
const ALL_TEAMS = 100;
const LOST_BALLS_HELP = 'Lost Balls / Possessions (%)';

/** "12/30 (40.0%)" */
function share(left: number, whole: number): Row {
  const eff = percentage(left, whole);
  return { left, eff, value: `${left}/${whole} (${toPercent(eff)})` };
}

/** Saves among the shots that a goalkeeper or a team's goalkeepers faced. */
const savesOf = (saves: number, received: number): Row => share(saves, saves + received);

function count(figure: string | number): Row {
  return { left: Number(figure), value: String(figure) };
}

/** Who has the same keeps the order in which they came. */
const ranked = <Ranked extends Row>(rows: readonly Ranked[], key: 'left' | 'eff' = 'left'): Ranked[] =>
  [...rows].sort((a, b) => b[key]! - a[key]!);

const phases = [
  ['valueOffense', 'OffensePositional'],
  ['valueFastbreak', 'FastBreak'],
  ['valueCounterGoal', 'CounterGoal'],
] as const;

const receivedOf = (team: TeamStatsAggregate) =>
  sumOf(phases, ([, phase]) => figureOf(team, `totalGkReceived${phase}`));

function savesByPhase(team: TeamStatsAggregate): TotalsRankingRow {
  const shares = phases.map(([field, phase]) => {
    const row = savesOf(figureOf(team, `totalGkSave${phase}`), figureOf(team, `totalGkReceived${phase}`));
    return [field, row] as const;
  });
  const texts = Object.fromEntries(shares.map(([field, { value }]) => [field, value]));
  return { name: team.teamName, ...shares[0][1], ...texts };
}

function lostBallsOfTeam(team: TeamStatsAggregate): TotalsRankingRow {
  return {
    name: team.teamName,
    ...share(figureOf(team, 'totalLostBalls'), figureOf(team, 'totalPossessions')),
    lostBallProvoke: team.totalLostBallProvoke,
    totalTwoMinCommit: team.totalTwoMinCommit,
    totalTwoMinProvoke: team.totalTwoMinProvoke,
    totalAssist: String(sumAssists(team)),
  };
}

function lostBallsOfPlayer(player: PlayerStatsAggregate): TotalsRankingRow {
  return {
    name: player.playerName,
    ...share(figureOf(player, 'totalLostBalls'), possessionEventsOf(player)),
    lostBallProvoke: player.totalLostBallProvoke,
  };
}

/** All rankings of the chosen teams and their players. `text` translates. */
export function toRankings(
  teams: readonly TeamStatsAggregate[],
  players: readonly PlayerStatsAggregate[],
  text: (key: string) => string,
): Record<'goalkeepers' | 'actionEvents' | 'offenseAndDefense', RankingGroup[]> {
  const goalkeepers = players.filter(({ playerPosition }) => playerPosition === 'gk');
  const column = (code: string, prop: keyof TotalsRankingRow = 'value', width = 108): RankingColumn => ({
    ...{ prop, code, width },
    sortable: true,
  });
  const table = (name: string, columns: readonly RankingColumn[], rows: TotalsRankingRow[], limit = TOP): Ranking => ({
    columns: [
      { prop: 'sequenceNumber', code: '', width: 24 },
      { prop: 'name', code: name, width: 90, isText: true, sortable: true },
      ...columns,
    ],
    ...{ rows, limit },
  });
  const nameTeam = `${text('Name')} ${text('Team')}`;
  const ofTeams = (
    columns: RankingColumn[],
    rowOf: (team: TeamStatsAggregate) => Row,
    key: 'left' | 'eff' = 'left',
  ): Ranking =>
    table(
      nameTeam,
      columns,
      ranked(
        teams.map((team) => ({ name: team.teamName, ...rowOf(team) })),
        key,
      ),
    );
  const ofThese = (
    some: readonly PlayerStatsAggregate[],
    columns: RankingColumn[],
    rowOf: (player: PlayerStatsAggregate) => Row,
  ): Ranking =>
    table(text('Player Name'), columns, ranked(some.map((player) => ({ name: player.playerName, ...rowOf(player) }))));
  const group = (heading: string, ...tables: Ranking[]): RankingGroup => ({ heading, span: tables.length, tables });

  const savesGoals = column(`${text('Saves')}/${text('Goals')}(%)`);
  const lostBalls = { ...column(`${text('Lost Balls')}(%)`), help: LOST_BALLS_HELP };
  const counted = (heading: string, header: string, field: keyof PlayerStatsAggregate): RankingGroup =>
    group(
      heading,
      ofThese(players, [column(header, 'value', 70)], (player) => count(player[field] as string)),
    );
  const efficiency = (header: string, part: AggregateField, whole: AggregateField) =>
    // Goes by the share, and shows its counts too.
    ofTeams([column(text(header), 'eff')], (team) => share(figureOf(team, part), figureOf(team, whole)), 'eff');

  return {
    goalkeepers: [
      group(
        'RANKING BEST TEAMS/PLAYERS (SAVES/GOALS (%))',
        ofTeams([savesGoals], (team) => savesOf(figureOf(team, 'totalSaves'), receivedOf(team))),
        ofThese(goalkeepers, [savesGoals], (player) =>
          savesOf(figureOf(player, 'totalSaves'), figureOf(player, 'totalReceivedGoals')),
        ),
      ),
      {
        ...group(
          'BEST TEAMS (% SAVES) ON THE DIFFERENT PHASES',
          ofTeams(
            [
              column(text('Offense positional'), 'valueOffense'),
              column(text('Fastbreak'), 'valueFastbreak'),
              column(text('Counter Goal'), 'valueCounterGoal'),
            ],
            savesByPhase,
          ),
        ),
        span: 2,
      },
      group(
        'RANKING BEST GOALSKEEPERS in 7meters (%SAVES)',
        ofThese(goalkeepers, [column(`7m ${text('Saves')}/7m ${text('Goals')}(%)`)], (player) =>
          savesOf(figureOf(player, 'totalGkSaves7m'), figureOf(player, 'totalGkReceived7m')),
        ),
      ),
    ],
    actionEvents: [
      {
        heading: 'TOTAL LOST BALLS, RANKING 2 MIN, RANKING ASSISTS',
        span: 5,
        tables: [
          table(
            nameTeam,
            [
              lostBalls,
              column(text('Lost Balls Provoke'), 'lostBallProvoke'),
              column(`2min Commit ${text('Team')}`, 'totalTwoMinCommit'),
              column(`2min Provoke ${text('Team')}`, 'totalTwoMinProvoke'),
              column(`${text('Assists')} ${text('Team')}`, 'totalAssist'),
            ],
            ranked(teams.map(lostBallsOfTeam)),
            ALL_TEAMS,
          ),
        ],
      },
      group('RANKING LOST BALLS PLAYERS', ofThese(players, [lostBalls], lostBallsOfPlayer)),
      group(
        'RANKING LOST BALLS PLAYERS',
        ofThese(players, [column(text('Lost Balls Provoke'), 'lostBallProvoke', 70)], lostBallsOfPlayer),
      ),
      counted('RANKING 2 MIN COMMIT PLAYERS', '2min Commit', 'totalTwoMinCommit'),
      counted('RANKING 2 MIN PROVOKE PLAYERS', '2min Provoke', 'totalTwoMinProvoke'),
      counted('RANKING ASSISTS TEAMS/PLAYERS', text('Assists'), 'totalAssist'),
    ],
    offenseAndDefense: [
      group(
        'RANKING BEST OFFENSE % and BEST DEFENSE EFF%',
        efficiency('EFF. OFFENSE %', 'totalGoals', 'totalPossessions'),
        efficiency('EFF. DEFENSE %', 'totalDefenseReceivedGoals', 'totalDefensePossessions'),
      ),
      group(
        'RANKING MAX. SCORERS (SHOOT%)',
        ofThese(players, [column(`${text('Goals')}/${text('Shots')}(%)`)], (player) => {
          const goals = figureOf(player, 'totalGoals');
          return share(goals, goals + failedShotsOf(player) + figureOf(player, 'totalPostOut'));
        }),
      ),
      counted('MAX.ATTACK FAULT PROVOKE', text('Attack Fault'), 'totalAttackFaultProvoke'),
      counted('RANKING MAX. FOULT COMMIT', text('Foul'), 'totalFoulReceive'),
    ],
  };
}
