// What the tables of a game show, on the screen and on paper alike. Nothing here knows of documents.
import type { SimplifiedPlayerStatsViewModel } from '../stats-library';

export interface ColumnDefinition {
  /** The row's field that fills the column. */
  prop: string;
  name: string;
}

export interface EventIcon extends ColumnDefinition {
  /** A file in `EVENT_ICON_FOLDER`. */
  img: string;
}

export interface GoalPoint {
  /** Minute of the game. */
  x: number;
  /** The side's goals so far. */
  y: number;
}

export interface GoalByGoalEntry {
  time: number | string;
  accumulated: number;
  visitorTeam: boolean;
}

export const EVENT_ICON_FOLDER = '/assets/playerstatsIcons/';

const GOALS_IN_ROW = 100;

const columns = (names: Partial<Record<keyof SimplifiedPlayerStatsViewModel, string>>): ColumnDefinition[] =>
  Object.entries(names).map(([prop, name]) => ({ prop, name }));

const bucketColumns = (unit: string): ColumnDefinition[] =>
  columns({
    minutes10Bucket: `10 ${unit}`,
    minutes20Bucket: `20 ${unit}`,
    minutes25Bucket: `25 ${unit}`,
    minutes30Bucket: `30 ${unit}`,
    extra1Bucket: 'OT',
    minutes40Bucket: `40 ${unit}`,
    minutes50Bucket: `50 ${unit}`,
    minutes55Bucket: `55 ${unit}`,
    minutes60Bucket: `60 ${unit}`,
    extra2Bucket: 'OT',
  });

const [playerColumn] = columns({ playerName: 'Players' });
const playerSummary = columns({
  percentageLostBalls: 'LB%',
  percentageEfficiency: 'EFF%',
  percentageShotEfficiency: 'SHOT%',
  suspensions2Minutes: '2min',
});
const goalkeeperSummary = columns({
  percentageSaves: '% SAVES',
  percentageNoGoal: '% NOGOAL',
  saves7Meter: '7M SAVES',
});

export const playerTimelineColumns: readonly ColumnDefinition[] = [
  playerColumn,
  ...bucketColumns('min'),
  ...playerSummary,
  ...columns({ assists: 'A' }),
];
export const playerTimelineColumnsShort: readonly ColumnDefinition[] = [playerColumn, ...playerSummary];
export const goalkeeperTimelineColumns: readonly ColumnDefinition[] = [
  playerColumn,
  ...bucketColumns('Min'),
  ...goalkeeperSummary,
];
export const goalkeeperTimelineColumnsShort: readonly ColumnDefinition[] = [playerColumn, ...goalkeeperSummary];
export const goalByGoalNameColumns: readonly ColumnDefinition[] = [{ prop: 'name', name: 'Team Name' }];

/** In the order in which a cell draws them. */
export const playerEventIcons: readonly EventIcon[] = [
  { prop: 'min2Suspensions', name: '2 Minutes Suspension', img: '2min.png' },
  { prop: 'meters7Goal', name: '7m Goal', img: '7mGoal.png' },
  { prop: 'assist', name: 'Assist', img: 'Assist.png' },
  { prop: 'goal', name: 'Goal', img: 'Goal.png' },
  { prop: 'goalKeeperGoal', name: 'Goalkeeper Goal', img: 'GoalkeeperGoal.png' },
  { prop: 'recievedGoal', name: 'Goalkeeper Goal Received', img: 'GoalkeeperGoalReceived.png' },
  { prop: 'goalKeeperNoGoal', name: 'Goalkeeper No Goal', img: 'GoalkeeperNoGoalReceived.png' },
  { prop: 'save', name: 'Goalkeeper Parade', img: 'GoalkeeperParade.png' },
  { prop: 'lostBalls', name: 'Lost Ball + Technical Mistake', img: 'LostBallTechnicalMistake.png' },
  { prop: 'meters7GkSaves', name: 'No Goal 7m Parade + Out', img: 'GoalkeeperParade.png' },
  { prop: 'meters7FailedShot', name: 'No Goal 7m Parade + Out', img: 'NoGoal7mParadeOut.png' },
  { prop: 'failedShot', name: 'No Goal Parade + Out', img: 'NoGoalParadeOut.png' },
  { prop: 'shotBlocked', name: 'Shot Blocked', img: 'ShotBlocked.png' },
  { prop: 'lostBallProvoke', name: 'Steal Ball', img: 'StealBall.png' },
];

export const goalkeeperEventIcons: readonly EventIcon[] = playerEventIcons.map((icon) =>
  icon.prop === 'goal' ? { ...icon, img: 'GoalkeeperGoal.png' } : icon,
);

/** A saved 7-metre throw looks like every other save, so the legend names it once. */
export const eventIconLegend: readonly EventIcon[] = playerEventIcons
  .filter(({ prop }) => prop !== 'meters7GkSaves')
  .map((icon) => (icon.prop === 'lostBalls' ? { ...icon, name: 'LostBall + Technical Mistake' } : icon));

/** The goals of both sides in the order of the game; in the same minute the home side's come first. */
export function mergeGoalByGoal(home: readonly GoalPoint[], visitor: readonly GoalPoint[]): GoalByGoalEntry[] {
  const entriesOf = (points: readonly GoalPoint[], visitorTeam: boolean) =>
    points.map(({ x, y }) => ({ time: x, accumulated: y, visitorTeam }));
  return [...entriesOf(home, false), ...entriesOf(visitor, true)].sort((a, b) => a.time - b.time);
}

export function goalByGoalColumns(): ColumnDefinition[] {
  return [...goalByGoalNameColumns, ...Array.from({ length: GOALS_IN_ROW }, () => ({ prop: 'goal', name: 'goal' }))];
}

/** One row a side: its name, then for each goal of the game its new score, or nothing where the other side scored. */
export function goalByGoalRows(
  homeLabel: string,
  visitorLabel: string,
  entries: readonly GoalByGoalEntry[],
): [home: (number | string)[], visitor: (number | string)[]] {
  const rowOf = (label: string, isVisitor: boolean) => {
    const goals = entries.map(({ accumulated, visitorTeam }) => (visitorTeam === isVisitor ? accumulated : ''));
    const missing = Math.max(0, GOALS_IN_ROW - 1 - goals.length);
    return [label, ...goals, ...Array<string>(missing).fill('')];
  };
  return [rowOf(homeLabel, false), rowOf(visitorLabel, true)];
}
