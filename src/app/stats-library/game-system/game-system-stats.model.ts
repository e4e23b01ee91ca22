/*
 * Counts how tactical actions end and turns the counts into table rows with percentages. An event
 * is mapped to one operation, which finds or creates the row of each action and raises its
 * counters; view rows are worked out from these on request. The helpers at the end read actions
 * from a record's text, collect the players of a team and sort finished rows by category. Counting
 * keeps no percentages, so events may arrive in any order and only the order of the rows depends
 * on it.
 */
import type { GamePlayerModel } from '../game.model';
import { percentage } from '../percentage';
import type { EventType, PlayerPosition, ShootingPosition } from '../vocabulary';

/** A tactical action of a team's game systems, as records carry it. */
export interface GameSystemAction {
  categoryName: string;
  actionName: string;
  actionDisplayName: string;
  colorCode: string;
}

/**
 * `numberOfActionsPlayed` is the sum of the six outcomes. The 7-metre count is a subset of the
 * shots among them, not a further outcome.
 */
interface ActionCounts {
  numberOfActionsPlayed: number;
  numberOfFault: number;
  numberOfSuspension: number;
  numberOfLostBall: number;
  numberOfGoals: number;
  numberOfSaves: number;
  numberOfPostOuts: number;
  numberOfActionsPlayedWith7Meters: number;
}

export interface GameSystemStatsViewRow extends GameSystemAction, ActionCounts {
  /** "7, Costa - lw", in the rows of a player. */
  playerDescription?: string;
  percentageGoals: number;
  percentageNoGoals: number;
  percentage7MetersGoals: number;
}

export interface GameSystemPlayer {
  teamName: string;
  id: number;
  name: string;
  backNumber: number | null;
  isBench: boolean;
  position: PlayerPosition;
}

/** One row per action name, whatever its category. */
interface GameSystemActionStatsRow {
  action: GameSystemAction;
  counts: ActionCounts;
  numberOfGoals7Meters: number;
}

/**
 * Leaves out both counters that begin with `numberOfActionsPlayed`: they are raised alongside an
 * outcome and must not be passed as one, or a play would count twice.
 */
type Outcome = Exclude<keyof ActionCounts, `numberOfActionsPlayed${string}`>;
/**
 * Names of methods of the model below, called through `this[operation]`; renaming a method means
 * renaming it here and in the table.
 */
type Operation = 'addGoal' | 'addSave' | 'addPostOut' | 'addLostBall' | 'addSuspension' | 'addFault';

/** How an action may end. */
const operations: Partial<Record<EventType, Operation>> = {
  GOAL: 'addGoal',
  SAVE: 'addSave',
  POST_OUT: 'addPostOut',
  ATTACK_FAULT_COMMIT: 'addLostBall',
  TECHNICAL_MISTAKE_COMMIT: 'addLostBall',
  LOST_BALL: 'addLostBall',
  '2MIN_PROVOKE': 'addSuspension',
  '7M_PROVOKE_SUSPENSION': 'addSuspension',
  FOUL_RECEIVE: 'addFault',
};

/** How often a team or a player played each tactical action, and how it ended. */
export class GameSystemStatsModel {
  /** By action name, in the order in which the actions were first played. */
  private readonly rows = new Map<string, GameSystemActionStatsRow>();

  constructor(readonly teamName: string) {}

  /** Counts the event for each of its actions. */
  addEvent(event: EventType, actions: readonly GameSystemAction[], position?: ShootingPosition): void {
    // Events that aren't in the table, such as `7M_PROVOKE`, are ignored and create no row.
    const operation = operations[event];
    if (!operation) return;
    // The position is passed to every operation; those for lost balls, suspensions and faults take
    // no second parameter and disregard it. An event with two actions counts once in the row of
    // each, so plays summed over rows can exceed the number of events.
    for (const action of actions) this[operation](action, position);
  }

  addGoal(action: GameSystemAction, position?: ShootingPosition): void {
    const row = this.countShot(action, 'numberOfGoals', position);
    // Goals from 7 metres are kept beside the counts, not among them, because they serve only as
    // the numerator of `percentage7MetersGoals` and don't appear in the view.
    if (position === '7_METERS') row.numberOfGoals7Meters++;
  }

  addSave(action: GameSystemAction, position?: ShootingPosition): void {
    this.countShot(action, 'numberOfSaves', position);
  }

  addPostOut(action: GameSystemAction, position?: ShootingPosition): void {
    this.countShot(action, 'numberOfPostOuts', position);
  }

  addLostBall(action: GameSystemAction): void {
    this.count(action, 'numberOfLostBall');
  }

  addSuspension(action: GameSystemAction): void {
    this.count(action, 'numberOfSuspension');
  }

  addFault(action: GameSystemAction): void {
    this.count(action, 'numberOfFault');
  }

  /**
   * Makes new row objects at each call: rows handed out earlier don't change when more events are
   * counted.
   */
  generateGameSystemStats(): { teamName: string; gameSystemStatsView: GameSystemStatsViewRow[] } {
    return { teamName: this.teamName, gameSystemStatsView: Array.from(this.rows.values(), toViewRow) };
  }

  generateGameSystemPlayerStats(player?: GameSystemPlayer): {
    teamName: string;
    gameSystemPlayerStatsView: GameSystemStatsViewRow[];
  } {
    const { teamName, gameSystemStatsView } = this.generateGameSystemStats();
    if (!player) return { teamName, gameSystemPlayerStatsView: gameSystemStatsView };
    // A missing back number leaves its place empty, as in ", Costa - lw"; the number 0 would still
    // be shown.
    const playerDescription = `${player.backNumber ?? ''}, ${player.name} - ${player.position}`;
    return {
      teamName,
      gameSystemPlayerStatsView: gameSystemStatsView.map((row) => ({ playerDescription, ...row })),
    };
  }

  /**
   * Adds the 7-metre attempt to what `count` does. A goal from there raises three counts here,
   * plays, goals and 7-metre plays, and `addGoal` then raises the fourth.
   */
  private countShot(action: GameSystemAction, outcome: Outcome, position?: ShootingPosition): GameSystemActionStatsRow {
    const row = this.count(action, outcome);
    if (position === '7_METERS') row.counts.numberOfActionsPlayedWith7Meters++;
    return row;
  }

  /**
   * The one place where rows are created. An existing row keeps the category, display name and
   * colour of its first play, whatever later actions of the same name carry.
   */
  private count(action: GameSystemAction, outcome: Outcome): GameSystemActionStatsRow {
    const row = this.rows.get(action.actionName) ?? newRow(action);
    this.rows.set(action.actionName, row);
    row.counts[outcome]++;
    row.counts.numberOfActionsPlayed++;
    return row;
  }
}

/**
 * Copies the four fields one by one, so anything else a parsed action carries stays out of the
 * view rows. The counts must be a new object for each row, or rows would share them.
 */
function newRow({
  categoryName,
  actionName,
  actionDisplayName,
  colorCode,
}: GameSystemAction): GameSystemActionStatsRow {
  return {
    action: { categoryName, actionName, actionDisplayName, colorCode },
    counts: {
      numberOfActionsPlayed: 0,
      numberOfFault: 0,
      numberOfSuspension: 0,
      numberOfLostBall: 0,
      numberOfGoals: 0,
      numberOfSaves: 0,
      numberOfPostOuts: 0,
      numberOfActionsPlayedWith7Meters: 0,
    },
    numberOfGoals7Meters: 0,
  };
}

/**
 * Goals and failed shots are both measured against all plays, so they needn't add up to 100: one
 * goal, one save, one post-out and one lost ball give 25 and 50. The 7-metre share is measured
 * against 7-metre shots alone.
 */
function toViewRow({ action, counts, numberOfGoals7Meters }: GameSystemActionStatsRow): GameSystemStatsViewRow {
  const { numberOfActionsPlayed, numberOfGoals, numberOfSaves, numberOfPostOuts } = counts;
  return {
    ...action,
    ...counts,
    percentageGoals: percentage(numberOfGoals, numberOfActionsPlayed),
    percentageNoGoals: percentage(numberOfSaves + numberOfPostOuts, numberOfActionsPlayed),
    percentage7MetersGoals: percentage(numberOfGoals7Meters, counts.numberOfActionsPlayedWith7Meters),
  };
}

/** The actions in a record's `gameSystem`: a list or a single one. Text that isn't either names none. */
export function parseGameSystemField(text?: string): GameSystemAction[] {
  if (!text) return [];
  try {
    // Wrapping and flattening by one level treats both forms alike: a single action becomes a list
    // of one, and a list is opened up. Values that aren't actions are dropped one by one, without
    // losing their neighbours.
    return [JSON.parse(text) as unknown].flat().filter(isAction);
  } catch {
    return [];
  }
}

function isAction(value: unknown): value is GameSystemAction {
  // null has to be ruled out, as its `typeof` is 'object' too. `in` would throw on it, and the
  // catch above would then discard the whole list.
  return typeof value === 'object' && value !== null && 'actionName' in value;
}

/** Adds a team's players to the map. */
export function buildGameSystemPlayerMap(
  teamName: string,
  players: readonly GamePlayerModel[],
  map = new Map<number, GameSystemPlayer>(),
): Map<number, GameSystemPlayer> {
  // Passing the map of the first team in again puts both teams in one map. A player whose id is
  // already there replaces the earlier entry.
  for (const { id, name, backNumber, isBench, position } of players) {
    map.set(id, { teamName, id, name, backNumber, isBench, position });
  }
  return map;
}

/** The most played categories first, and in each the most played actions. */
export function sortGameSystemStatsView(rows: readonly GameSystemStatsViewRow[]): GameSystemStatsViewRow[] {
  // Groups the rows first, since a category's rank depends on the sum over its rows. Categories
  // and rows with equal counts keep their order of appearance, because the sort is stable.
  const categories = new Map<string, { played: number; rows: GameSystemStatsViewRow[] }>();
  for (const row of rows) {
    const category = categories.get(row.categoryName) ?? { played: 0, rows: [] };
    categories.set(row.categoryName, category);
    category.played += row.numberOfActionsPlayed;
    category.rows.push(row);
  }
  return [...categories.values()]
    .sort((a, b) => b.played - a.played)
    .flatMap((category) => category.rows.sort((a, b) => b.numberOfActionsPlayed - a.numberOfActionsPlayed));
}
