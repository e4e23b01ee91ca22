/*
 * Turns a player's actions into a score. `addEvent` looks up what the action is credited to, picks
 * the weight table for goalkeepers or field players, and multiplies the weight by one factor for
 * the goal difference and one for the minute. The points are added to the elements, to the score
 * with its positive and negative parts, and to the attack or defence side. The lookup tables are
 * built once on loading and shared by all models, while the sums live in each model and grow with
 * every credited action.
 */
import type { Phase, PlayerPosition, ShootingPosition } from '../vocabulary';

/** The elements of a score. Their texts, in this order, are columns of the player-score CSV. */
export const PlayerScoreEventName = {
  GoalFB: 'FBGoal',
  Goal9m: '9mGoal',
  Goal7m: '7mGoal',
  Goal6m: '6mGoal',
  GoalWing: 'WingGoal',
  GoalOF: 'GoalOF',
  GoalOther: 'GoalOther',
  Assist: 'Assist',
  SaveFB: 'FBSave',
  Save9m: '9mSave',
  Save7m: '7mSave',
  Save6m: '6mSave',
  SaveWing: 'WingSave',
  SaveOF: 'SaveOF',
  SaveOther: 'SaveOther',
  OutFB: 'FBOut',
  Out9m: '9mOut',
  Out7m: '7mOut',
  Out6m: '6mOut',
  OutWing: 'WingOut',
  OutOF: 'OutOF',
  OutOther: 'OutOther',
  Received7m: 'Received7m',
  Received7mDefense: 'Received7mDefense',
  Provoke2m: 'Provoke2m',
  Block: 'Block',
  ShotBlocked: 'ShotBlocked',
  Steal: 'Steal',
  Turnover: 'Turnover',
  TwoMinJ: '2mJ',
  RedBlueCard: 'RedBlueCard',
} as const;
type ScoreElement = keyof typeof PlayerScoreEventName;

/**
 * Points before the difference and minute factors; negative ones cost the player. The type demands
 * a weight for each element, so a new element does not compile until it has one here.
 */
const _eventNameWeightRelationPlayers: Record<ScoreElement, number> = {
  GoalFB: 1,
  Goal9m: 1.5,
  Goal7m: 1,
  Goal6m: 1,
  GoalWing: 1,
  GoalOF: 1,
  GoalOther: 1,
  Assist: 0.85,
  SaveFB: -1.5,
  Save9m: -0.75,
  Save7m: -1,
  Save6m: -0.7,
  SaveWing: -0.7,
  SaveOF: -1.3,
  SaveOther: -1,
  OutFB: -1.5,
  Out9m: -1,
  Out7m: -1,
  Out6m: -0.8,
  OutWing: -0.8,
  OutOF: -1.3,
  OutOther: -1,
  Received7m: 1,
  Received7mDefense: -0.8,
  Provoke2m: 0.8,
  Block: 0.8,
  ShotBlocked: -1,
  Steal: 1,
  Turnover: -0.8,
  TwoMinJ: -0.8,
  RedBlueCard: -2,
};

/** A goalkeeper gets nothing for blocks. */
const _eventNameWeightRelationGoalkeepers: Partial<Record<ScoreElement, number>> = {
  GoalFB: -0.5,
  Goal9m: -0.6,
  Goal7m: -0.4,
  Goal6m: -0.6,
  GoalWing: -0.6,
  GoalOF: 1,
  GoalOther: -0.6,
  Assist: 0.85,
  SaveFB: 1.5,
  Save9m: 1,
  Save7m: 1.5,
  Save6m: 1.5,
  SaveWing: 1.5,
  SaveOF: -1,
  SaveOther: 1.4,
  OutFB: 0.5,
  Out9m: 0.25,
  Out7m: 0.5,
  Out6m: 0.5,
  OutWing: 0.5,
  OutOF: -1,
  OutOther: 0.5,
  Received7m: 1,
  Received7mDefense: -0.8,
  Provoke2m: 0.8,
  Steal: 1,
  Turnover: -0.8,
  TwoMinJ: -0.8,
  RedBlueCard: -2,
};

/**
 * Larger differences count as this one; it also sets the length of the table below.
 */
const greatestDifference = 20;

/** What an action counts at a goal difference of 0, 1 ... 20: a close game counts most. */
const _bellCurve = Array.from({ length: greatestDifference + 1 }, (_, difference) => {
  // Falls from 2 in a level game to about 1.627 at 3 goals and 0.073 at 12.
  const factor = 2 * Math.exp(-((difference / 6.6) ** 2));
  return Number(factor.toFixed(factor < 1 ? 15 : 14));
});

/** What an action counts in minute 0, 1 ... 60: half at the start, one and a half at the end. */
const _pointTimeRelation = Array.from({ length: 61 }, (_, minute) =>
  Number((0.5 + Math.max(minute - 1, 0) / 59).toFixed(3)),
);

/**
 * Both are field names of the model, which lets `addPoints` index it with a side.
 */
type Side = 'scoreAttack' | 'scoreDef';

/**
 * The side and the elements of one action. A text such as `Goal` is only the first half of an
 * element name; `elementsOf` adds the class of the shot.
 */
interface Credit {
  side: Side;
  /** Where it differs: a goalkeeper's sanctions weigh on the attack. */
  goalkeeperSide?: Side;
  /** The last one makes the score. */
  elements: readonly ScoreElement[] | 'Goal' | 'Save' | 'Out';
}

/** What each action is credited to; a shot's element also names where the shot came from. */
const credits = {
  addGoal: { side: 'scoreAttack', elements: 'Goal' },
  addGkGoal: { side: 'scoreAttack', elements: 'Goal' },
  addAssist: { side: 'scoreAttack', elements: ['Assist'] },
  addPostOut: { side: 'scoreAttack', elements: 'Out' },
  add7MetersPostOut: { side: 'scoreAttack', elements: ['Out7m'] },
  addSave: { side: 'scoreAttack', elements: 'Save' },
  addAttackFaultCommit: { side: 'scoreAttack', elements: ['Turnover'] },
  addLostBall: { side: 'scoreAttack', elements: ['Turnover'] },
  addTechnicalMistakeCommit: { side: 'scoreDef', elements: ['Turnover'] },
  addAttackFaultProvoke: { side: 'scoreDef', elements: ['Steal'] },
  addLostBallProvoke: { side: 'scoreDef', elements: ['Steal'] },
  addTechnicalMistakeProvoke: { side: 'scoreDef', elements: ['Steal'] },
  add2MinProvoke: { side: 'scoreAttack', elements: ['Provoke2m'] },
  add7MeterCommit: { side: 'scoreAttack', elements: ['Received7mDefense'] },
  add7MeterSuspensionCommit: { side: 'scoreAttack', elements: ['Received7mDefense'] },
  add7MeterProvoke: { side: 'scoreAttack', elements: ['Received7m'] },
  add7MeterSuspensionProvoke: { side: 'scoreAttack', elements: ['Received7m', 'Provoke2m'] },
  addShotBlocked: { side: 'scoreDef', elements: ['ShotBlocked'] },
  addBlock: { side: 'scoreDef', elements: ['Block'] },
  add2Min: { side: 'scoreDef', goalkeeperSide: 'scoreAttack', elements: ['TwoMinJ'] },
  addBlueCard: { side: 'scoreDef', goalkeeperSide: 'scoreAttack', elements: ['RedBlueCard'] },
  addRedCard: { side: 'scoreDef', goalkeeperSide: 'scoreAttack', elements: ['RedBlueCard'] },
} satisfies Record<string, Credit>;
/**
 * Taken from the table, so an action added there can be passed to `addEvent` at once.
 */
export type PlayerScoreAction = keyof typeof credits;

/**
 * The second half of a shot's element name. The literal types let the compiler check that each
 * joined name, such as `Goal9m`, is an element.
 */
const shotClasses = {
  LEFT_WING: 'Wing',
  LEFT_6M: '6m',
  CENTER_6M: '6m',
  RIGHT_6M: '6m',
  RIGHT_WING: 'Wing',
  LEFT_9M: '9m',
  CENTER_9M: '9m',
  RIGHT_9M: '9m',
  '7_METERS': '7m',
  OPPOSITE_FIELD: 'OF',
} as const satisfies Record<ShootingPosition, string>;

/** Rates one player's game: weighted actions, worth more in a close game and late in it. */
export class PlayerScoreViewModel {
  /**
   * All elements are entered at 0 in advance, which fixes their order whatever happens first in
   * the game. The keys are the CSV texts, not the element names.
   */
  readonly elementValues = new Map<string, number>(Object.values(PlayerScoreEventName).map((name) => [name, 0]));

  constructor(
    public score = 0,
    public scorePos = 0,
    public scoreNeg = 0,
    public scoreAttack = 0,
    public scoreDef = 0,
  ) {}

  /**
   * Adds one action to the sums; without an action nothing changes. A field player's 9-metre goal
   * in minute 45 of a level game brings 1.5 * 2 * 1.246 = 3.738 points.
   */
  addEvent(
    minute: number,
    goalDifference: number,
    position: PlayerPosition,
    action?: PlayerScoreAction,
    executionPosition?: ShootingPosition,
    phase?: Phase,
  ): void {
    const credit: Credit | undefined = action && credits[action];
    if (!credit) return;
    const isGoalkeeper = position === 'gk';
    const factor = bellFactor(goalDifference) * minuteFactor(minute);
    const weights = isGoalkeeper ? _eventNameWeightRelationGoalkeepers : _eventNameWeightRelationPlayers;
    let points = 0;
    // Each pass overwrites `points`, while the elements keep their own amounts. A 7-metre throw
    // with suspension in minute 30 of a level game books 1.984 and 1.5872, and 1.5872 goes on to
    // the score.
    for (const element of elementsOf(credit, executionPosition, phase)) {
      // An element missing from the goalkeeper table is worth 0, not an error.
      points = (weights[element] ?? 0) * factor;
      this.addToElement(PlayerScoreEventName[element], points);
    }
    // Field players, and actions without a goalkeeper side, fall back to the ordinary side.
    this.addPoints(points, (isGoalkeeper && credit.goalkeeperSide) || credit.side);
  }

  private addToElement(name: string, points: number): void {
    this.elementValues.set(name, (this.elementValues.get(name) ?? 0) + points);
  }

  /**
   * The two sides add up amounts without sign, so a saved shot worth -1.5933 lowers the score but
   * raises `scoreAttack` by 1.5933. They measure involvement, not success.
   */
  private addPoints(points: number, side: Side): void {
    this.score += points;
    this[points > 0 ? 'scorePos' : 'scoreNeg'] += points;
    this[side] += Math.abs(points);
  }
}

function elementsOf({ elements }: Credit, position?: ShootingPosition, phase?: Phase): readonly ScoreElement[] {
  return typeof elements === 'string' ? [`${elements}${shotClass(position, phase)}`] : elements;
}

/**
 * The phase goes before the position: a 7-metre goal on a fast break is `FB`, not `7m`. A shot
 * without a position becomes `Other`.
 */
function shotClass(position?: ShootingPosition, phase?: Phase) {
  if (phase === 'COUNTER_GOAL' || phase === 'FAST_BREAK') return 'FB';
  return (position && shotClasses[position]) ?? 'Other';
}

/**
 * The sign does not matter: leading or trailing by 3 weighs the same. The difference must be a
 * whole number, as the table has no entries in between.
 */
function bellFactor(goalDifference: number): number {
  return _bellCurve[Math.min(Math.abs(goalDifference), greatestDifference)];
}

/**
 * Rounds to the nearest table entry, except that anything above 59 already gets the full 1.5.
 * Minute 58.6 reads entry 59, which is 1.483, and negative minutes read entry 0.
 */
function minuteFactor(minute: number): number {
  return minute > 59 ? _pointTimeRelation[60] : _pointTimeRelation[Math.round(Math.max(minute, 0))];
}
