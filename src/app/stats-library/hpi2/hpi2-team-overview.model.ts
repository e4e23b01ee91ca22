/*
 * Scores a player's actions with fixed points and keeps two running totals. Shots, assists and
 * saves are valued by shooting position, with an extra on a fast break; the other actions have one
 * value each. Bad actions carry negative points, so every method adds, and the sum of both totals
 * is the balance.
 */
import type { Phase, ShootingPosition } from '../vocabulary';

interface FieldPlayerPoints {
  goal: number;
  miss: number;
  assist: number;
}

interface GoalkeeperPoints {
  save: number;
  goal: number;
}

const shootingPosMapFp: Record<ShootingPosition, FieldPlayerPoints> = {
  LEFT_6M: { goal: 7, miss: -7, assist: 3 },
  RIGHT_6M: { goal: 7, miss: -7, assist: 3 },
  CENTER_6M: { goal: 6, miss: -7, assist: 4 },
  '7_METERS': { goal: 6, miss: -7, assist: 4 },
  CENTER_9M: { goal: 10, miss: -4, assist: 0 },
  LEFT_9M: { goal: 10, miss: -4, assist: 0 },
  RIGHT_9M: { goal: 10, miss: -4, assist: 0 },
  OPPOSITE_FIELD: { goal: 6, miss: -7, assist: 4 },
  LEFT_WING: { goal: 7, miss: -6, assist: 3 },
  RIGHT_WING: { goal: 7, miss: -6, assist: 3 },
};
/**
 * Added to the points of the position, not used in their place: a missed wing shot on a fast break
 * costs -6 - 8 = -14.
 */
const fastBreakPointFp: FieldPlayerPoints = { goal: 5, miss: -8, assist: 5 };

/** By the position the opponent shot from. */
const shootingPosMapGk: Record<ShootingPosition, GoalkeeperPoints> = {
  LEFT_6M: { save: 8, goal: -2 },
  RIGHT_6M: { save: 8, goal: -2 },
  CENTER_6M: { save: 8, goal: -2 },
  '7_METERS': { save: 7, goal: -3 },
  CENTER_9M: { save: 7, goal: -3 },
  LEFT_9M: { save: 7, goal: -3 },
  RIGHT_9M: { save: 7, goal: -3 },
  OPPOSITE_FIELD: { save: 9, goal: -1 },
  LEFT_WING: { save: 6, goal: -4 },
  RIGHT_WING: { save: 6, goal: -4 },
};
const fastBreakPointGk: GoalkeeperPoints = { save: 8, goal: -2 };

/**
 * The signs are part of the values. A two-minute suspension and a red card bring `hpi2Minus` from
 * 0 to -13.
 */
const suspension2MinPoint = -3;
const redCardPoint = -10;
const sevenMeterCaused = -7;
const shotBlocked = 7;
const stealBall = 8;
const technicalMistake = -8;

/** One player's HPI2 points: the good actions and the bad ones, each summed apart. */
export class Hpi2TeamOverviewViewModel {
  /**
   * Totals may be handed in to carry on from an earlier sum. `isGoalKeeper` doesn't affect the
   * points: the caller picks the table by the method it calls.
   */
  constructor(
    public hpi2Plus = 0,
    public hpi2Minus = 0,
    public readonly isGoalKeeper = false,
  ) {}

  addGoal(position: ShootingPosition, phase: Phase): void {
    this.hpi2Plus += shotPoints(shootingPosMapFp[position]?.goal, fastBreakPointFp.goal, phase);
  }

  addAssist(position: ShootingPosition, phase: Phase): void {
    this.hpi2Plus += shotPoints(shootingPosMapFp[position]?.assist, fastBreakPointFp.assist, phase);
  }

  addFailedShot(position: ShootingPosition, phase: Phase): void {
    this.hpi2Minus += shotPoints(shootingPosMapFp[position]?.miss, fastBreakPointFp.miss, phase);
  }

  addSave(position: ShootingPosition, phase: Phase): void {
    this.hpi2Plus += shotPoints(shootingPosMapGk[position]?.save, fastBreakPointGk.save, phase);
  }

  /**
   * A goal received goes to the bad total, whereas `addGoal` rewards the scorer in the good one.
   */
  addGoalForGk(position: ShootingPosition, phase: Phase): void {
    this.hpi2Minus += shotPoints(shootingPosMapGk[position]?.goal, fastBreakPointGk.goal, phase);
  }

  add2Min(): void {
    this.hpi2Minus += suspension2MinPoint;
  }

  addRedCard(): void {
    this.hpi2Minus += redCardPoint;
  }

  add7MeterCaused(): void {
    this.hpi2Minus += sevenMeterCaused;
  }

  addShotBlocked(): void {
    this.hpi2Plus += shotBlocked;
  }

  addStealBall(): void {
    this.hpi2Plus += stealBall;
  }

  addTechnicalMistake(): void {
    this.hpi2Minus += technicalMistake;
  }
}

/**
 * A position that isn't in the table arrives as undefined and counts as 0, which keeps NaN out of
 * the totals; on a fast break such a shot still earns the extra points.
 */
function shotPoints(points = 0, fastBreakPoints: number, phase: Phase): number {
  return phase === 'FAST_BREAK' ? points + fastBreakPoints : points;
}
