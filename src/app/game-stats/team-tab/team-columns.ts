/*
 * Defines the columns of the team tables: the players' figures, their events and the events of the
 * team. Goalkeepers and field players share one table, so some cells depend on who the player is
 * and read 'n/a' where a figure does not apply. The same distinction decides whose figures count
 * for the bars. Complete and lite games get their own sets, the second filtered from the first.
 */
import { codeColumn } from '../../core/widgets/stats-table/code-column';
import type { StatsColumn } from '../../core/widgets/stats-table/stats-column.model';
import type { StatsTemplateRow } from '../../stats-data/counter-list-mapper';
import { formatMinutesSeconds, type IndividualStatsEventRow, type TeamOverviewViewModel } from '../../stats-library';
import { formatFigure, toWholePercent } from '../../stats-library/figure-text';

type Player = TeamOverviewViewModel;

/**
 * Rounds to a whole number as text: 2.6 becomes '3'.
 */
const whole = (value: number) => String(Math.round(value));

/**
 * The name is the only sign of a goalkeeper, matched with case and spaces. If the marker in the
 * names changes, the texts and the bar owners below all change with it.
 */
const isGoalkeeper = ({ playerName }: Player): boolean => playerName.includes(' - gk');

/**
 * A field player gets 'n/a' and not 0, which would look like a counted figure.
 */
export const calculateReceivedGoals = (player: Player): string =>
  isGoalkeeper(player) ? whole(player.goalsReceived) : 'n/a';

export const calculateSaves = (player: Player): string => (isGoalkeeper(player) ? whole(player.saves) : 'n/a');

/**
 * The other way round than goals received and saves: here the goalkeeper has no figure.
 */
export const calculateEfficiency = (player: Player): string =>
  isGoalkeeper(player) ? 'n/a' : toWholePercent(player.percentageEfficiencyPossEvent);

/** A goalkeeper's is the share of shots that he saved. */
export const calculateShotEff = (player: Player): string =>
  `${toWholePercent(player.percentageShotEfficiency)}${isGoalkeeper(player) ? ' [Gk Saving]' : ''}`;

/** Whose figures are compared with the best of the team. */
const everybody = () => true;
const fieldPlayer = (player: Player) => !isGoalkeeper(player);
/**
 * Says for each field with a bar which players take part in the comparison. It should agree with
 * the 'n/a' texts above: saves, for example, are compared among goalkeepers only. Using satisfies
 * checks the keys against Player and still keeps the exact set for BarField.
 */
export const barOwners = {
  playedPossessions: everybody,
  possessionEvents: everybody,
  goals: everybody,
  failedShots: everybody,
  goalsReceived: isGoalkeeper,
  saves: isGoalkeeper,
  postOuts: everybody,
  lostBalls: everybody,
  percentageLostBallsPossEvents: everybody,
  percentageEfficiencyPossEvent: fieldPlayer,
  percentageShotEfficiency: fieldPlayer,
} satisfies Partial<Record<keyof Player, (player: Player) => boolean>>;
export type BarField = keyof typeof barOwners;
/**
 * Object.keys is typed as plain strings, hence the cast. The order is that of the entries above.
 */
export const barFields = Object.keys(barOwners) as BarField[];

// As narrow as a tablet needs to show them all.
const barColumn = (field: BarField, code: string, text = (player: Player) => String(player[field])) => ({
  ...codeColumn<Player>(field, code, text),
  width: field === 'percentageShotEfficiency' ? 84 : code.length < 3 ? 48 : 55,
});

/**
 * Returns a copy, so the column handed in stays without the mark.
 */
const extra = <Row>(column: StatsColumn<Row>): StatsColumn<Row> => ({ ...column, isExtra: true });

/**
 * The first four columns are the basic ones, and those in the spread list are marked as extra.
 * Widths follow the code: 'TG' has two characters and gets 48, 'LB%' has three and gets 55, while
 * the shot efficiency gets 84, as its text may carry the goalkeeper's suffix.
 */
const playerColumns: readonly StatsColumn<Player>[] = [
  { prop: 'playerName', name: 'Player Name', width: 160 },
  barColumn('playedPossessions', 'PLPOS'),
  barColumn('possessionEvents', 'POSE'),
  {
    ...codeColumn<Player>('totalMinutes', 'TM', ({ totalMinutes }) => formatMinutesSeconds(totalMinutes)),
    width: 55,
  },
  ...[
    barColumn('goals', 'TG'),
    barColumn('failedShots', 'FS'),
    barColumn('goalsReceived', 'RG', calculateReceivedGoals),
    barColumn('saves', 'S', calculateSaves),
    barColumn('postOuts', 'PO'),
    barColumn('lostBalls', 'LB'),
    barColumn('percentageLostBallsPossEvents', 'LB%', (player) => toWholePercent(player.percentageLostBallsPossEvents)),
    barColumn('percentageEfficiencyPossEvent', 'EFF%', calculateEfficiency),
    barColumn('percentageShotEfficiency', 'SHOTEF%', calculateShotEff),
    {
      prop: 'playerScore',
      name: 'Score',
      width: 84,
      text: ({ playerScore }: Player) => formatFigure(playerScore),
    },
  ].map(extra),
];

/**
 * The order here is the order of the columns, and the first entry is the only one not marked as
 * extra. Whatever is put at the top therefore takes that place.
 */
const playerEvents: readonly [prop: keyof IndividualStatsEventRow, code: string, help: string][] = [
  ['attackFaultProvoke', 'AF Prov', 'Attack Fault Provoke'],
  ['attackFaultCommit', 'AF Com', 'Attack Fault Commit'],
  ['technicalMistakeProvoke', 'TeM Prov', 'Tech Mistake Provoke'],
  ['technicalMistakeCommit', 'TeM Com', 'Tech Mistake Commit'],
  ['lostBallProvoke', 'LB Prov', 'Lost Ball Provoke'],
  ['lostBallCommit', 'LB Com', 'Lost Ball Commit'],
  ['twoMinProvoke', '2m Prov', '2 min Provoke'],
  ['twoMinCommit', '2m Com', '2 min Commit'],
  ['sevenMetersProvoke', '7m Prov', '7 meters Provoke'],
  ['sevenMetersCommit', '7m Com', '7 meters Commit'],
  ['sevenMSuspProvoke', '7mS Prov', '7m + Susp Provoke'],
  ['sevenMSuspCommit', '7mS Com', '7m + Susp Commit'],
  ['oneAndOneLost', '1&1 Lost', '1&1 Lost'],
  ['oneAndOneWon', '1&1 Won', '1&1 Won'],
  ['foulReceive', 'F Rec', 'Foul Receive'],
  ['foulCommit', 'F Com', 'Foul Commit'],
  ['shotBlock', 'SB', 'Shot Block'],
  ['shotBlocked', 'SBd', 'Shot Blocked'],
];

const playerEventColumns: readonly StatsColumn<IndividualStatsEventRow>[] = [
  { prop: 'playerName', name: 'Player Name', width: 180 },
  {
    prop: 'totalMinutes',
    code: 'TM',
    help: 'Total Minutes',
    width: 48,
    text: ({ totalMinutes }) => formatMinutesSeconds(totalMinutes),
  },
  ...playerEvents.map(([prop, code, help], index) => ({
    ...{ prop, code, help, width: 36, isExtra: index > 0 },
    // A count of 0 is shown as an empty cell, so that the events which did happen stand out.
    text: (row: IndividualStatsEventRow) => row[prop] || '',
  })),
];

/** Of a lite game neither time played nor possessions on court are known. */
const known = <Row>(columns: readonly StatsColumn<Row>[]) =>
  columns.filter(({ prop }) => prop !== 'totalMinutes' && prop !== 'playedPossessions');

export const completeColumns = { players: playerColumns, playerEvents: playerEventColumns };
/**
 * The filter goes by prop, so one function serves both tables. The players lose two columns, the
 * events only the minutes, as they have no possessions on court.
 */
export const liteColumns = { players: known(playerColumns), playerEvents: known(playerEventColumns) };

/**
 * The rows are templates with a total, not players. Only the total is marked as sortable.
 */
export const teamEventColumns: readonly StatsColumn<StatsTemplateRow>[] = [
  { prop: 'template', width: 100 },
  { prop: 'total', name: 'Total', width: 100, sortable: true },
];
