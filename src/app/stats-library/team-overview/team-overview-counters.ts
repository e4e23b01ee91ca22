/*
 * Keeps the running record of one player in one game, fed by calls for what he did or suffered. A
 * call can reach up to four stores: the named counters, the time series by minute and half, the
 * HPI2 model and the player score. Which of them it reaches differs from event to event. The
 * private helpers at the end do the shared work, and they nest: counting by situation includes
 * counting by phase, which includes the plain count. Apart from the play time, which is
 * overwritten, the calls add up, so a repeated call counts twice.
 */
import { populateCounterByTypes } from '../counter-helpers';
import { Hpi2TeamOverviewViewModel } from '../hpi2/hpi2-team-overview.model';
import { incrementCounter } from '../increment-counter';
import { joinKey } from '../join-key';
import type { PlayerRef } from '../play-by-play.model';
import { PlayerScoreViewModel, type PlayerScoreAction } from '../player-score/player-score.model';
import { PlayerTimeSeriesModel } from '../player-time-series.model';
import { playerTimeSeriesModelToSimplifiedPlayerEventCountersModel } from '../time-series-helpers';
import type { HalfTime, OffenseSystem, Phase, PhaseSlot, ShootingPosition } from '../vocabulary';
import {
  playerCounterKeys,
  type CounterFamily,
  type PlayerCounterKey,
  type SituationCounterFamily,
} from './team-overview-counter-keys';

/** Inferiority has no counters of its own. */
const countedSituations = /EQUALITY|SUPERIORITY/;

export interface TeamOverviewPlayer extends PlayerRef {
  teamName: string;
  teamId: number;
}

/** What one player did in a game. Minutes are minutes of the game, with their fraction. */
export class TeamOverviewCounters {
  /**
   * Filled from the full key list, which is also the source of the key type, so a new counter has
   * to be added there first.
   */
  readonly counterMap = populateCounterByTypes(playerCounterKeys);
  readonly hpi2OverviewModel: Hpi2TeamOverviewViewModel;
  readonly playerScoreViewModel = new PlayerScoreViewModel();
  readonly playerTimeSeriesModel: ReadonlyMap<string, PlayerTimeSeriesModel>;
  overallPlayTimeSec = 0;

  constructor(readonly player: TeamOverviewPlayer) {
    const { id, name, backNumber, position } = player;
    this.hpi2OverviewModel = new Hpi2TeamOverviewViewModel(0, 0, position === 'gk');
    // One series for each key of the shared map, and each with its own model. countInSeries can
    // only reach names that are keys of that map.
    this.playerTimeSeriesModel = new Map(
      Array.from(playerTimeSeriesModelToSimplifiedPlayerEventCountersModel.keys(), (key) => [
        key,
        new PlayerTimeSeriesModel(id, name, backNumber, position),
      ]),
    );
  }

  addGoal(
    position: ShootingPosition | undefined,
    phase: Phase,
    offenseSystem: OffenseSystem,
    minute: number,
    goalDifference: number,
    half: HalfTime,
  ): void {
    this.countBySituation('GOALS', phase, offenseSystem);
    // A 7-metre goal goes to its own series instead of 'GOAL', though the counter 'GOALS' above
    // includes it. The series 'GOAL' alone is therefore less than the player's total once he has
    // scored from 7 metres.
    this.countInSeries(position === '7_METERS' ? '7METERS_GOALS' : 'GOAL', minute, half);
    // The HPI2 model needs a shooting position. Without one it gets nothing, while the counters,
    // the series and the score still record the goal.
    if (position) this.hpi2OverviewModel.addGoal(position, phase);
    this.rate('addGoal', minute, goalDifference, position, phase);
  }

  /** A goal against this goalkeeper. */
  addGkGoal(
    position: ShootingPosition | undefined,
    phase: Phase,
    minute: number,
    goalDifference: number,
    half: HalfTime,
  ): void {
    // Raises the plain counter alone; the phase counters of this family are fed by
    // addReceivedGoal.
    this.count('RECEIVED_GOALS');
    this.countInSeries('RECEIVED_GOALS', minute, half);
    if (position) this.hpi2OverviewModel.addGoalForGk(position, phase);
    this.rate('addGkGoal', minute, goalDifference, position, phase);
  }

  /** A goal against this court player's team. */
  addReceivedGoal(
    _position: ShootingPosition | undefined,
    phase: Phase,
    _minute: number,
    _goalDifference: number,
  ): void {
    // A court player's share in a goal against his team is a matter of counters only: series, HPI2
    // model and score stay untouched, and the underscored parameters are not read.
    this.countByPhase('RECEIVED_GOALS', phase);
  }

  /** A shot at this goalkeeper that hit the post or went out. */
  addPostOutGk(
    position: ShootingPosition | undefined,
    phase: Phase,
    minute: number,
    goalDifference: number,
    half: HalfTime,
  ): void {
    // Kept apart from 'SAVES' so that the save percentage ignores it, while the no-goal percentage
    // adds the two together.
    this.count('RECEIVED_PO');
    this.countInSeries('GK_NO_GOAL', minute, half);
    // Uses the same score action as the shooter's own miss in addPostOut. What tells the two apart
    // is the player's position, which rate passes along.
    this.rate('addPostOut', minute, goalDifference, position, phase);
  }

  /** The player's shot was saved. */
  addFailedShot(
    position: ShootingPosition | undefined,
    phase: Phase,
    offenseSystem: OffenseSystem,
    minute: number,
    goalDifference: number,
    half: HalfTime,
  ): void {
    this.countBySituation('FAILED_SHOTS', phase, offenseSystem);
    this.countInSeries(position === '7_METERS' ? '7METERS_FAILED_SHOTS' : 'FAILED_SHOTS', minute, half);
    if (position) this.hpi2OverviewModel.addFailedShot(position, phase);
    // The score knows one action, 'addSave', for both ends of a saved shot: here it is booked for
    // the shooter, in addSave for the goalkeeper. The player's position, added by rate, is what
    // distinguishes them.
    this.rate('addSave', minute, goalDifference, position, phase);
  }

  add7MetersFailedShot(_minute: number, _goalDifference: number, _half: HalfTime): void {
    // Moves this one counter and nothing else. For a saved 7-metre shot, series, HPI2 model and
    // score are fed by addFailedShot with the position '7_METERS'.
    this.count('7METERS_FAILED_SHOT');
  }

  addPostOut(
    position: ShootingPosition | undefined,
    phase: Phase,
    offenseSystem: OffenseSystem,
    minute: number,
    goalDifference: number,
    half: HalfTime,
  ): void {
    this.countBySituation('POST_OUT', phase, offenseSystem);
    // Misses share their series with saved shots, although the counters 'POST_OUT' and
    // 'FAILED_SHOTS' are separate. With 2 saved shots and 1 miss, none from 7 metres, the series
    // receives 3 entries and 'FAILED_SHOTS' stands at 2.
    this.countInSeries(position === '7_METERS' ? '7METERS_FAILED_SHOTS' : 'FAILED_SHOTS', minute, half);
    this.rate('addPostOut', minute, goalDifference, position, phase);
  }

  add7MetersPostOut(minute: number, goalDifference: number, _half: HalfTime): void {
    this.count('7METERS_POST_OUT');
    // A score event of its own, with the position fixed and no phase. It comes on top of the one
    // addPostOut books if both are called for the same shot.
    this.rate('add7MetersPostOut', minute, goalDifference, '7_METERS');
  }

  /** This goalkeeper saved a shot. */
  addSave(
    position: ShootingPosition | undefined,
    phase: Phase,
    minute: number,
    goalDifference: number,
    half: HalfTime,
  ): void {
    this.countByPhase('SAVES', phase);
    // As with goals, a save from 7 metres goes to a separate series, while 'SAVES' includes it.
    this.countInSeries(position === '7_METERS' ? '7METERS_GK_SAVES' : 'SAVE', minute, half);
    if (position) this.hpi2OverviewModel.addSave(position, phase);
    this.rate('addSave', minute, goalDifference, position, phase);
  }

  addPossessions(phase: PhaseSlot, offenseSystem: OffenseSystem): void {
    this.countBySituation('POSSESSIONS', phase, offenseSystem);
  }

  /** The numerical situation is the attacking side's. */
  addDefPossessions(phase: PhaseSlot, offenseSystem: OffenseSystem): void {
    this.countBySituation('DEF_POSS', phase, offenseSystem);
  }

  addAttackFaultCommit(
    phase: Phase,
    offenseSystem: OffenseSystem,
    minute: number,
    goalDifference: number,
    half: HalfTime,
  ): void {
    // Unlike a lost ball or a technical mistake, an attack fault is not reported to the HPI2
    // model.
    this.countLostBall('ATTACK_FAULT_COMMIT', phase, offenseSystem, minute, half);
    this.rate('addAttackFaultCommit', minute, goalDifference, undefined, phase);
  }

  addAttackFaultProvoke(minute: number, goalDifference: number): void {
    this.count('ATTACK_FAULT_PROVOKE');
    this.rate('addAttackFaultProvoke', minute, goalDifference);
  }

  addLostBall(
    phase: Phase,
    offenseSystem: OffenseSystem,
    minute: number,
    goalDifference: number,
    half: HalfTime,
  ): void {
    this.countLostBall('LOST_BALL', phase, offenseSystem, minute, half);
    // The HPI2 model receives a lost ball as a technical mistake, the same call that
    // addTechnicalMistakeCommit makes. The counters keep the two kinds apart.
    this.hpi2OverviewModel.addTechnicalMistake();
    this.rate('addLostBall', minute, goalDifference, undefined, phase);
  }

  addLostBallProvoke(minute: number, goalDifference: number, half: HalfTime): void {
    this.count('LOST_BALL_PROVOKE');
    this.countInSeries('LOST_BALL_PROVOKE', minute, half);
    this.hpi2OverviewModel.addStealBall();
    this.rate('addLostBallProvoke', minute, goalDifference);
  }

  addTechnicalMistakeCommit(
    phase: Phase,
    offenseSystem: OffenseSystem,
    minute: number,
    goalDifference: number,
    half: HalfTime,
  ): void {
    this.countLostBall('TECHNICAL_MISTAKE_COMMIT', phase, offenseSystem, minute, half);
    this.hpi2OverviewModel.addTechnicalMistake();
    this.rate('addTechnicalMistakeCommit', minute, goalDifference, undefined, phase);
  }

  addTechnicalMistakeProvoke(minute: number, goalDifference: number, half: HalfTime): void {
    this.count('TECHNICAL_MISTAKE_PROVOKE');
    // Shares the series of provoked lost balls, so that series holds both kinds of won ball. The
    // HPI2 model is told of a steal only in addLostBallProvoke.
    this.countInSeries('LOST_BALL_PROVOKE', minute, half);
    this.rate('addTechnicalMistakeProvoke', minute, goalDifference);
  }

  addAssist(
    position: ShootingPosition | undefined,
    phase: Phase,
    minute: number,
    goalDifference: number,
    half: HalfTime,
  ): void {
    this.count('ASSIST');
    this.countInSeries('ASSIST', minute, half);
    if (position) this.hpi2OverviewModel.addAssist(position, phase);
    // Position and phase go to the HPI2 model above but are left out of the score event.
    this.rate('addAssist', minute, goalDifference);
  }

  add2MinCommit(_minute: number, _goalDifference: number): void {
    // Counts the provoked suspension from the offender's side. The rating for a suspension comes
    // from add2Min, which has its own counter '2_MIN'.
    this.count('2MIN_COMMIT');
  }

  add2MinProvoke(minute: number, goalDifference: number): void {
    this.count('2MIN_PROVOKE');
    this.rate('add2MinProvoke', minute, goalDifference);
  }

  add7MeterCommit(minute: number, goalDifference: number): void {
    this.count('7M_COMMIT');
    this.hpi2OverviewModel.add7MeterCaused();
    this.rate('add7MeterCommit', minute, goalDifference);
  }

  add7MeterProvoke(minute: number, goalDifference: number): void {
    this.count('7M_PROVOKE');
    this.rate('add7MeterProvoke', minute, goalDifference);
  }

  add7MeterSuspensionCommit(minute: number, goalDifference: number): void {
    this.count('7M_SUSPENSION_COMMIT');
    // The HPI2 model makes no difference between a 7-metre throw with and without a suspension;
    // both arrive as the same call.
    this.hpi2OverviewModel.add7MeterCaused();
    this.rate('add7MeterSuspensionCommit', minute, goalDifference);
  }

  add7MeterSuspensionProvoke(minute: number, goalDifference: number): void {
    this.count('7M_PROVOKE_SUSPENSION');
    this.rate('add7MeterSuspensionProvoke', minute, goalDifference);
  }

  addShotBlocked(minute: number, position: ShootingPosition | undefined, goalDifference: number, half: HalfTime): void {
    // The shooter's side of a block; the blocker gets addBlock. By itself this raises neither
    // 'FAILED_SHOTS' nor 'POST_OUT', so it changes neither the shot efficiency nor the possession
    // events.
    this.count('SHOT_BLOCKED');
    this.countInSeries('SHOT_BLOCKED', minute, half);
    this.rate('addShotBlocked', minute, goalDifference, position);
  }

  addBlock(minute: number, position: ShootingPosition | undefined, goalDifference: number): void {
    this.count('BLOCK');
    // The HPI2 model's addShotBlocked belongs to the blocker, so it is called here and not in the
    // method of that name.
    this.hpi2OverviewModel.addShotBlocked();
    this.rate('addBlock', minute, goalDifference, position);
  }

  add1And1Won(_minute: number, _goalDifference: number): void {
    this.count('1-1_WON');
  }

  add1And1Lost(_minute: number, _goalDifference: number): void {
    this.count('1-1_LOST');
  }

  addFoulReceived(_minute: number, _goalDifference: number): void {
    this.count('FOUL_RECEIVE');
  }

  addFoulCommit(_minute: number, _goalDifference: number): void {
    this.count('FOUL_COMMIT');
  }

  add2Min(minute: number, goalDifference: number, half: HalfTime): void {
    this.count('2_MIN');
    this.countInSeries('2_MIN', minute, half);
    this.hpi2OverviewModel.add2Min();
    this.rate('add2Min', minute, goalDifference);
  }

  addRedCard(minute: number, goalDifference: number, half: HalfTime): void {
    this.count('RED_CARD');
    // Cards are entered in the series '2_MIN' but not in the counter '2_MIN'. After one suspension
    // and one red card the series has received 2 entries and the counter is 1.
    this.countInSeries('2_MIN', minute, half);
    this.hpi2OverviewModel.addRedCard();
    this.rate('addRedCard', minute, goalDifference);
  }

  addBlueCard(minute: number, goalDifference: number, half: HalfTime): void {
    this.count('BLUE_CARD');
    this.countInSeries('2_MIN', minute, half);
    // The HPI2 model takes a blue card as a red one. Counter and score keep them apart.
    this.hpi2OverviewModel.addRedCard();
    this.rate('addBlueCard', minute, goalDifference);
  }

  addYellowCard(): void {
    this.count('YELLOW_CARD');
  }

  /** Replaces the play time by the seconds played so far. */
  addPlayTime(seconds: number): void {
    this.overallPlayTimeSec = seconds;
  }

  /**
   * The type parameter keeps the family's literal type, so that the result is accepted as a
   * counter key without a cast.
   */
  createCounterWithPhaseKey<Family extends CounterFamily>(family: Family, phase: PhaseSlot): `${Family}-${PhaseSlot}` {
    return joinKey(family, phase);
  }

  /** For a situation of equality or superiority; the others are not counted. */
  createCounterWithOffenseSystemKey(family: SituationCounterFamily, offenseSystem: OffenseSystem): PlayerCounterKey {
    // Whatever lacks 'EQUALITY' turns into 'SUPERIORITY', inferiority included. A caller has to
    // rule that out beforehand, as countBySituation does.
    return joinKey(family, offenseSystem.includes('EQUALITY') ? 'EQUALITY' : 'SUPERIORITY');
  }

  private count(key: PlayerCounterKey): void {
    incrementCounter(this.counterMap, key);
  }

  private countByPhase(family: CounterFamily, phase: PhaseSlot): void {
    this.count(family);
    this.count(this.createCounterWithPhaseKey(family, phase));
  }

  /**
   * A goal from a fast break at equality raises three counters: 'GOALS', 'GOALS-FAST_BREAK' and
   * 'GOALS-EQUALITY'. At inferiority only the first two rise, so the situation counters need not
   * add up to the total.
   */
  private countBySituation(family: SituationCounterFamily, phase: PhaseSlot, offenseSystem: OffenseSystem): void {
    this.countByPhase(family, phase);
    // The pattern has no global flag, so test keeps no position between calls and can be shared by
    // all instances.
    if (countedSituations.test(offenseSystem)) {
      this.count(this.createCounterWithOffenseSystemKey(family, offenseSystem));
    }
  }

  private countLostBall(
    key: PlayerCounterKey,
    phase: Phase,
    offenseSystem: OffenseSystem,
    minute: number,
    half: HalfTime,
  ): void {
    // Each kind of loss counts twice over: in the common family 'LOST_BALLS', on which the
    // percentages rest, and under its own key. One lost ball and one attack fault make
    // 'LOST_BALLS' 2, with 'LOST_BALL' and 'ATTACK_FAULT_COMMIT' at 1 each.
    this.countBySituation('LOST_BALLS', phase, offenseSystem);
    this.count(key);
    this.countInSeries('LOST_BALLS', minute, half);
  }

  private countInSeries(series: string, minute: number, half: HalfTime): void {
    // A name without a series is passed over in silence, so a misspelt one would lose its entries
    // without an error.
    this.playerTimeSeriesModel.get(series)?.incrementCounter(minute, half);
  }

  private rate(
    action: PlayerScoreAction,
    minute: number,
    goalDifference: number,
    position?: ShootingPosition,
    phase?: Phase,
  ): void {
    // Two positions are passed: first the one the player plays, then the one the shot came from.
    // The second, like the phase, is undefined for events that have none.
    this.playerScoreViewModel.addEvent(minute, goalDifference, this.player.position, action, position, phase);
  }
}
