/*
 * Holds one statistics model for each team and passes every incoming event on to the model or
 * models it concerns. Events of the attack go to the acting team with the base situation derived
 * from the offence system and, where time matters, with the minute. Saves, possessions and duels
 * can also count something for the opponent. The models are looked up at the moment of the call,
 * so events reach the current pair after init has replaced them. If a marker has no model, nothing
 * is counted.
 */
import type { EventTime } from '../event-time.model';
import type { PlayerRef } from '../play-by-play.model';
import { getOpponentTeamMarker } from '../team-marker';
import type { DefenseSystem, EventType, OffenseSystem, Phase, TeamMarker } from '../vocabulary';
import type { BaseSituation } from './overview-counter-keys';
import { OverviewStatsModel } from './overview-stats.model';

/** The model's operations that count one event and take nothing. */
type PlainCount = {
  /**
   * Keeps the name of an operation that can be called without arguments and turns the others into
   * never; indexing by all names then leaves the union of those kept. addGoal needs arguments, so
   * it drops out and can't be handed to counting by mistake.
   */
  [Name in keyof OverviewStatsModel]: OverviewStatsModel[Name] extends () => void ? Name : never;
}[keyof OverviewStatsModel];

function minuteOf(eventTime: EventTime): number {
  // The minute keeps its fraction: 90 seconds give 1.5.
  return eventTime.secondsSinceStartOfGame / 60;
}

/** Both teams' overview statistics: gives each team its share of a record. */
export class OverviewConsumerCore {
  /**
   * These initialisers run before models is assigned. That works because counting only builds a
   * function, which reads models when an event arrives.
   */
  readonly addAttackFaultCommit = this.counting('addAttackFaultCommit', 'addAttackFaultProvoke');
  readonly addLostBallDe = this.counting('addLostBallDe', 'addLostBallProvoke');
  readonly addTechnicalMistake = this.counting('addTechnicalMistakeCommit', 'addTechnicalMistakeProvoke');
  /**
   * Here the team of the record is the one that provoked the suspension, so the defender's side
   * gets the commit; for an attack fault it is the other way round.
   */
  readonly add2MinDe = this.counting('add2MinProvoke', 'add2MinCommit');
  readonly add7MetersSuspension = this.counting('add7MetersSuspensionProvoke', 'add7MetersSuspensionCommit');
  readonly add7Meters = this.counting('add7MetersProvoke', 'add7MetersCommit');
  readonly addShotBlocked = this.counting('addShotBlocked', 'addBlock');
  readonly addOneAndOne = this.counting('addOneAndOneWon', 'addOneAndWonLost');
  readonly addFoulReceive = this.counting('addFoulReceive', 'addFoulCommit');

  /**
   * Replaced as a whole by init.
   */
  private models: ReadonlyMap<TeamMarker, OverviewStatsModel> = new Map();

  constructor(homeName: string, visitorName: string) {
    this.init(homeName, visitorName);
  }

  /**
   * Ask again after init: a map fetched earlier still holds the former models.
   */
  get overviewModelMap(): ReadonlyMap<TeamMarker, OverviewStatsModel> {
    return this.models;
  }

  /**
   * Starts both teams from zero, since the new models bring new counters; whatever was counted
   * before is no longer reachable from here.
   */
  init(homeName: string, visitorName: string): void {
    this.models = new Map([
      ['HOME', new OverviewStatsModel(homeName)],
      ['VISITOR', new OverviewStatsModel(visitorName)],
    ]);
  }

  calculateOffenseSituation(offenseSystem = ''): BaseSituation {
    // Reduces the full situation to its base: 'EQUALITY-5+1vs6' becomes 'EQUALITY' and
    // 'SUPERIORITY-7vs6' becomes 'SUPERIORITY'. Whatever contains neither word, the empty default
    // included, ends as 'INFERIORITY'.
    if (offenseSystem.includes('EQUALITY')) return 'EQUALITY';
    return offenseSystem.includes('SUPERIORITY') ? 'SUPERIORITY' : 'INFERIORITY';
  }

  /** Without a scorer the goal still counts for his team. */
  addGoal(
    team: TeamMarker,
    phase: Phase,
    defenseSystem: DefenseSystem,
    offenseSystem: OffenseSystem,
    eventTime: EventTime,
    scorer?: PlayerRef,
    assistant?: PlayerRef,
  ): void {
    // The model gets the base situation and the full offence system, because it counts the goal
    // under both.
    const situation = this.calculateOffenseSituation(offenseSystem);
    this.models
      .get(team)
      ?.addGoal(
        phase,
        defenseSystem,
        situation,
        minuteOf(eventTime),
        scorer?.position,
        assistant?.position,
        offenseSystem,
      );
  }

  addSave(
    team: TeamMarker,
    phase: Phase,
    defenseSystem: DefenseSystem,
    offenseSystem: OffenseSystem,
    eventTime: EventTime,
    goalkeeper?: PlayerRef,
  ): void {
    const situation = this.calculateOffenseSituation(offenseSystem);
    this.models.get(team)?.addSave(phase, defenseSystem, situation, minuteOf(eventTime), offenseSystem);
    // The shot counts for the attacking team in any case, but a goalkeeper's save only if the
    // record names him. His team files it under the attack's phase and situation, not under its
    // own view of them.
    if (goalkeeper) this.opponentOf(team)?.addGkSave(phase, defenseSystem, situation);
  }

  addPostOut(team: TeamMarker, phase: Phase, defenseSystem: DefenseSystem, offenseSystem: OffenseSystem): void {
    const situation = this.calculateOffenseSituation(offenseSystem);
    this.models.get(team)?.addPostOut(phase, defenseSystem, situation, offenseSystem);
  }

  addLostBall(
    team: TeamMarker,
    phase: Phase,
    defenseSystem: DefenseSystem,
    offenseSystem: OffenseSystem,
    eventTime: EventTime,
  ): void {
    const situation = this.calculateOffenseSituation(offenseSystem);
    this.models.get(team)?.addLostBall(phase, defenseSystem, situation, minuteOf(eventTime), offenseSystem);
  }

  addPossessions(
    team: TeamMarker,
    phase: Phase,
    defenseSystem: DefenseSystem,
    offenseSystem: OffenseSystem,
    eventTime: EventTime,
    possessionId: number,
    event: EventType,
  ): void {
    const situation = this.calculateOffenseSituation(offenseSystem);
    // Of all events only this one marks the possession as ended with a foul of the attack.
    const withAttackFoul = event === 'ATTACK_FAULT_COMMIT';
    const model = this.models.get(team);
    model?.addPossession(
      phase,
      defenseSystem,
      situation,
      possessionId,
      withAttackFoul,
      minuteOf(eventTime),
      offenseSystem,
    );
    model?.addReboundCounter(possessionId, event);
    // The opponent is the side that defended, so the system is counted on its model, once per call
    // and whatever the possession id.
    this.opponentOf(team)?.addDefenseSystem(defenseSystem);
  }

  addTwoMin(team: TeamMarker): void {
    this.models.get(team)?.addTwoMin();
  }

  addYellowCard(team: TeamMarker): void {
    this.models.get(team)?.addYellowCard();
  }

  addRedCard(team: TeamMarker): void {
    this.models.get(team)?.addRedCard();
  }

  addBlueCard(team: TeamMarker): void {
    this.models.get(team)?.addBlueCard();
  }

  private opponentOf(team: TeamMarker): OverviewStatsModel | undefined {
    return this.models.get(getOpponentTeamMarker(team));
  }

  /** Counts the team's action and, when the record names a defender, the opponent's counterpart. */
  private counting(action: PlainCount, counterpart: PlainCount) {
    return (team: TeamMarker, defender?: PlayerRef): void => {
      // The operation is called on the model itself, looked up anew for each event.
      this.models.get(team)?.[action]();
      if (defender) this.opponentOf(team)?.[counterpart]();
    };
  }
}
