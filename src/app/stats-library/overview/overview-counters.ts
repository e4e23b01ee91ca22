/*
 * Keeps every count of one team and offers one method per kind of event to raise them. The maps
 * are filled with counters for all permitted keys at the start; a key outside them is passed over
 * silently. One event is usually counted in several places, for instance by base situation, by
 * full situation, by phase and by time, so the maps are different views of the same events and
 * must not be added together. Raising a count puts a new counter into the map, which is why a
 * counter taken out earlier doesn't show later events.
 */
import {
  populateCounterByTypes,
  populatePossCounterByTypes,
  populatePossessionsCounterWithFoulsByTypes,
} from '../counter-helpers';
import { AssistCounterModel, CounterModel } from '../counter.model';
import { incrementCounter } from '../increment-counter';
import { joinName } from '../join-key';
import { countPossession, PossessionCounterModel } from '../possession.model';
import { ReboundCounterModel } from '../rebound.model';
import { TimeBucketCounterModelModel, TimeBucketPossessionCounterModel } from '../time-bucket.model';
import {
  phaseSlots,
  type DefenseSystem,
  type EventType,
  type OffenseSystem,
  type Phase,
  type PhaseSlot,
  type PlayerPosition,
} from '../vocabulary';
import {
  goalKeeperOverviewCounterModel,
  overviewDefenseSystemCounterSubscriptionModel,
  overviewDoubleEventsCounterSubscriptionModel,
  overviewPlayerPossitionsGoals,
  overviewStatsPossessionCounterSubscriptionModel,
  overviewStatsSubscriptionModel,
  overviewSubscriptionModelGoalsExtendedEff,
  overviewSubscriptionModelPossessionsExtendedEff,
  phaseKey,
  scorerKey,
  type SituationalKey,
  situationalKey,
  type ActionPrefix,
  type BaseSituation,
  type CellPrefix,
  type DoubleEventKey,
} from './overview-counter-keys';

/**
 * These five families share one map, so their keys must differ: if two lists had a key in common,
 * two figures would be counted as one.
 */
const mainCounterTypes = [
  ...overviewStatsSubscriptionModel,
  ...goalKeeperOverviewCounterModel,
  ...overviewDoubleEventsCounterSubscriptionModel,
  ...overviewDefenseSystemCounterSubscriptionModel,
  ...overviewPlayerPossitionsGoals,
];

/** What one team did in a game, by phase, by the opponent's defence system and by numerical situation. */
export class OverviewCounters {
  /**
   * The time buckets are fed with the minute of the event, fraction included; posts and outs have
   * none.
   */
  readonly goalTimeBucket = new TimeBucketCounterModelModel();
  readonly savesTimeBucket = new TimeBucketCounterModelModel();
  readonly lostBallTimeBucket = new TimeBucketCounterModelModel();
  readonly possessionTimeBucket = new TimeBucketPossessionCounterModel();
  readonly assistRelationShipCounter = new AssistCounterModel();

  /**
   * Set up before the maps below exist. The functions touch the map only when called, so the order
   * of the fields does no harm.
   */
  readonly addAttackFaultCommit = this.counting('ATTACK_FAULT_COMMIT');
  readonly addAttackFaultProvoke = this.counting('ATTACK_FAULT_PROVOKE');
  readonly addLostBallDe = this.counting('LOST_BALL');
  readonly addLostBallProvoke = this.counting('LOST_BALL_PROVOKE');
  readonly addTechnicalMistakeCommit = this.counting('TECHNICAL_MISTAKE_COMMIT');
  readonly addTechnicalMistakeProvoke = this.counting('TECHNICAL_MISTAKE_PROVOKE');
  readonly add2MinProvoke = this.counting('2MIN_PROVOKE');
  readonly add2MinCommit = this.counting('2MIN_COMMIT');
  readonly add7MetersSuspensionProvoke = this.counting('7M_PROVOKE_SUSPENSION');
  readonly add7MetersSuspensionCommit = this.counting('7M_SUSPENSION_COMMIT');
  readonly add7MetersProvoke = this.counting('7M_PROVOKE');
  readonly add7MetersCommit = this.counting('7M_COMMIT');
  readonly addShotBlocked = this.counting('SHOT_BLOCKED');
  readonly addBlock = this.counting('BLOCK');
  readonly addOneAndOneWon = this.counting('1-1_WON');
  readonly addOneAndWonLost = this.counting('1-1_LOST');
  readonly addFoulReceive = this.counting('FOUL_RECEIVE');
  readonly addFoulCommit = this.counting('FOUL_COMMIT');
  readonly addTwoMin = this.counting('2_MIN');
  readonly addYellowCard = this.counting('YELLOW_CARD');
  readonly addRedCard = this.counting('RED_CARD');
  readonly addBlueCard = this.counting('BLUE_CARD');

  /**
   * Only keys present here can ever be counted, since incrementCounter replaces existing counters
   * and adds none. A new kind of event needs its key in one of the lists first.
   */
  protected readonly _counterMap = populateCounterByTypes(mainCounterTypes);
  /**
   * Scorers are counted a second time in a map of their own, which can be walked through to list
   * all roles without sifting the main keys.
   */
  protected readonly _playerPossitionsMap = populateCounterByTypes(overviewPlayerPossitionsGoals);
  /** Failed shots and lost balls have no key in most situations: then they aren't counted here. */
  protected readonly _counterExtendedEffMap: Map<SituationalKey<ActionPrefix, OffenseSystem>, CounterModel> =
    populateCounterByTypes(overviewSubscriptionModelGoalsExtendedEff);
  /**
   * These counters take the foul flag as well as the possession id, and hold the team's total next
   * to the cells.
   */
  protected readonly _possessionsMap = populatePossessionsCounterWithFoulsByTypes(
    overviewStatsPossessionCounterSubscriptionModel,
  );
  /**
   * By full situation possessions are not split into those with and without a foul.
   */
  protected readonly _possessionsExtendedEffMap = populatePossCounterByTypes(
    overviewSubscriptionModelPossessionsExtendedEff,
  );
  /**
   * Filed by phase alone, so that a phase's figure needs no sum over defence systems and
   * situations.
   */
  protected readonly _possessionsPerPhaseMap = new Map<PhaseSlot, PossessionCounterModel>(
    phaseSlots.map((phase) => [phase, new PossessionCounterModel(`POSS-${phase}`)]),
  );
  protected readonly _goalsPerPhaseMap = new Map<PhaseSlot, CounterModel>(
    phaseSlots.map((phase) => [phase, new CounterModel(`GOALS-${phase}`)]),
  );
  /**
   * Not readonly: adding a possession hands back the counter to keep, and the field has to take
   * it.
   */
  protected _reboundCounter = new ReboundCounterModel('REBOUND_COUNTER');

  addGoal(
    phase: Phase,
    defenseSystem: DefenseSystem,
    situation: BaseSituation,
    minute: number,
    scorer: PlayerPosition | undefined,
    assistant: PlayerPosition | undefined,
    offenseSystem: OffenseSystem,
  ): void {
    this.countIn('GOAX', phase, defenseSystem, situation, offenseSystem);
    // Without a role the goal is still in the cell, the phase and the time bucket; only the
    // figures by role lack it, so they may add up to less than all goals.
    if (scorer) this.countScorer(scorer);
    this.goalTimeBucket.incrementCounter(minute);
    // An assist can be recorded for a goal whose scorer is unknown; the missing role is passed on
    // as it is.
    if (assistant) this.assistRelationShipCounter.incrementCounter(assistant, scorer);
    incrementCounter(this._goalsPerPhaseMap, phase);
  }

  addSave(
    phase: Phase,
    defenseSystem: DefenseSystem,
    situation: BaseSituation,
    minute: number,
    offenseSystem: OffenseSystem,
  ): void {
    this.countIn('SAV', phase, defenseSystem, situation, offenseSystem);
    this.savesTimeBucket.incrementCounter(minute);
  }

  /** A save of this team's goalkeeper, in the cell of the opponent's attack. */
  addGkSave(phase: Phase, defenseSystem: DefenseSystem, situation: BaseSituation): void {
    // Counted by base situation only, as the extended lists have no 'GKSAX' keys.
    incrementCounter(this._counterMap, this.createCounterType('GKSAX', phase, defenseSystem, situation));
  }

  addPostOut(phase: Phase, defenseSystem: DefenseSystem, situation: BaseSituation, offenseSystem: OffenseSystem): void {
    // Takes no minute, unlike goals, saves and lost balls.
    this.countIn('PST', phase, defenseSystem, situation, offenseSystem);
  }

  addLostBall(
    phase: Phase,
    defenseSystem: DefenseSystem,
    situation: BaseSituation,
    minute: number,
    offenseSystem: OffenseSystem,
  ): void {
    this.countIn('XLOST_BALL', phase, defenseSystem, situation, offenseSystem);
    this.lostBallTimeBucket.incrementCounter(minute);
  }

  /**
   * The foul flag has a default but isn't last, so a caller who wants the default must pass
   * undefined in its place.
   */
  addPossession(
    phase: Phase,
    defenseSystem: DefenseSystem,
    situation: BaseSituation,
    possessionId: number,
    withAttackFoul = false,
    minute: number,
    offenseSystem: OffenseSystem,
  ): void {
    const key = this.createCounterType('POSSES', phase, defenseSystem, situation);
    // The same possession id goes to the counter of the cell and to the total. The total is thus a
    // count of its own and not the sum of the cells.
    for (const type of [key, 'ALL_POSSX'] as const) {
      const counter = this._possessionsMap.get(type);
      // incrementCounter doesn't fit here, because this counter needs the id and the foul flag;
      // the new counter has to be put back into the map all the same.
      if (counter) this._possessionsMap.set(type, counter.increment(possessionId, withAttackFoul));
    }
    countPossession(this._possessionsPerPhaseMap, phase, possessionId);
    this.possessionTimeBucket.incrementCounter(possessionId, minute);
    // The second key has the full situation: "POSSES-FAST_BREAK-AGAINST_5:1-SUPERIORITY-7vs6"
    // beside the one ending in "-SUPERIORITY".
    const extendedKey = this.createCounterType('POSSES', phase, defenseSystem, offenseSystem);
    countPossession(this._possessionsExtendedEffMap, extendedKey, possessionId);
  }

  addReboundCounter(possessionId: number, event: EventType): void {
    // Of the event only one thing matters here, whether it was a save.
    this._reboundCounter = this._reboundCounter.addPossession(possessionId, event === 'SAVE');
  }

  addDefenseSystem(defenseSystem: DefenseSystem): void {
    // Call this on the team that defended; the other counts by defence system concern the team
    // that attacked against it.
    incrementCounter(this._counterMap, joinName('DEF', defenseSystem));
  }

  createCounterType<Prefix extends CellPrefix, Situation extends BaseSituation | OffenseSystem>(
    prefix: Prefix,
    phase: PhaseSlot,
    defenseSystem: DefenseSystem,
    situation: Situation,
  ): SituationalKey<Prefix, Situation> {
    // The phase may also be the undefined one: it has cells like the others, so events without a
    // clear phase are not lost.
    return situationalKey(prefix, phaseKey(phase, defenseSystem), situation);
  }

  /** Counts by base situation and, where the family has the key, by the full numerical situation. */
  private countIn(
    prefix: ActionPrefix,
    phase: Phase,
    defenseSystem: DefenseSystem,
    situation: BaseSituation,
    offenseSystem: OffenseSystem,
  ): void {
    // A goal in 'SUPERIORITY-7vs6' raises the 'SUPERIORITY' key here and the full key in the next
    // line.
    incrementCounter(this._counterMap, this.createCounterType(prefix, phase, defenseSystem, situation));
    // A save in 'INFERIORITY-5vs6' finds no counter here and is dropped without an error, but the
    // line above has already counted it.
    incrementCounter(this._counterExtendedEffMap, this.createCounterType(prefix, phase, defenseSystem, offenseSystem));
  }

  private countScorer(role: PlayerPosition): void {
    const key = scorerKey(role);
    // The two maps must be raised together, or the roles would show different goals depending on
    // which one is read.
    incrementCounter(this._counterMap, key);
    incrementCounter(this._playerPossitionsMap, key);
  }

  private counting(key: DoubleEventKey): () => void {
    // The boolean of incrementCounter is hidden by the declared type. The arrow function keeps its
    // own object, so it can be passed around without binding.
    return () => incrementCounter(this._counterMap, key);
  }
}
