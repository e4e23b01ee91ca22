/*
 * Counts possessions for teams and players, and tells a sink of each one counted for a player.
 * There are two ways: addPossessions counts for everybody on court, addPossessionsWithPlayerEvents
 * only for the two players of an event that ends an attack. Both count the team's possession in
 * the same map, while the players' counts go to separate maps. The team passed in is the attacking
 * one throughout.
 */
import { CounterModel } from '../counter.model';
import { incrementCounter } from '../increment-counter';
import { countPossession, PossessionCounterModel } from '../possession.model';
import { getOpponentTeamMarker } from '../team-marker';
import type { EventType, OffenseSystem, PhaseSlot, TeamMarker } from '../vocabulary';
import type { PlayerWithId } from './keyed-counter.core';

/** Hears once of each possession that a known player played, in attack or in defence. */
export interface PossessionSink {
  addPossessions(team: TeamMarker, playerId: number, phase: PhaseSlot, situation: OffenseSystem): void;
  /**
   * `team` is the defending team here, the opponent of the one that has the ball.
   */
  addDefPossessions(team: TeamMarker, playerId: number, phase: PhaseSlot, situation: OffenseSystem): void;
}

/** Events by which an attack ends. */
const possessionEvents: readonly EventType[] = [
  'ATTACK_FAULT_COMMIT',
  'TECHNICAL_MISTAKE_COMMIT',
  'LOST_BALL',
  'PASSIVE',
  'GOAL',
  'SAVE',
  'POST_OUT',
];

export class PossessionConsumerCore {
  private teams = new Map<TeamMarker, PossessionCounterModel>();
  private attack = new Map<number, PossessionCounterModel>();
  private defense = new Map<number, PossessionCounterModel>();
  /**
   * These are plain counters that get no possession id, so two ending events in one possession
   * count twice for a player.
   */
  private attackEvents = new Map<number, CounterModel>();
  private defenseEvents = new Map<number, CounterModel>();

  constructor(home: readonly PlayerWithId[], visitor: readonly PlayerWithId[]) {
    this.init(home, visitor);
  }

  get teamCounterMap(): ReadonlyMap<TeamMarker, PossessionCounterModel> {
    return this.teams;
  }

  get playerCounterMap(): ReadonlyMap<number, PossessionCounterModel> {
    return this.attack;
  }

  get playerCounterMapDefPossessions(): ReadonlyMap<number, PossessionCounterModel> {
    return this.defense;
  }

  get playerPossessionEventCounterMap(): ReadonlyMap<number, CounterModel> {
    return this.attackEvents;
  }

  get playerPossessionEventCounterMapDefPossessions(): ReadonlyMap<number, CounterModel> {
    return this.defenseEvents;
  }

  /**
   * Replaces all five maps, so counts start from 0 and maps read earlier no longer change.
   */
  init(home: readonly PlayerWithId[], visitor: readonly PlayerWithId[]): void {
    this.teams = new Map([
      ['HOME', new PossessionCounterModel('POSSESSION_COUNTER')],
      ['VISITOR', new PossessionCounterModel('POSSESSION_COUNTER')],
    ]);
    this.attack = this.initPlayerPossessionsCounterMap('POSSESSION_COUNTER', home, visitor);
    this.defense = this.initPlayerPossessionsCounterMap('DEF_POSS_COUNTER', home, visitor);
    this.attackEvents = this.initPlayerPossessionsEventCounterMap('POSSESSION_EVENT_COUNTER', home, visitor);
    this.defenseEvents = this.initPlayerPossessionsEventCounterMap('DEF_POSS_EVENT_COUNTER', home, visitor);
  }

  initPlayerPossessionsCounterMap(
    key: string,
    home: readonly PlayerWithId[],
    visitor: readonly PlayerWithId[],
  ): Map<number, PossessionCounterModel> {
    // Each player gets a model of his own, since it has to tell which possessions he already has.
    return new Map([...home, ...visitor].map(({ id }) => [id, new PossessionCounterModel(key)]));
  }

  initPlayerPossessionsEventCounterMap(
    key: string,
    home: readonly PlayerWithId[],
    visitor: readonly PlayerWithId[],
  ): Map<number, CounterModel> {
    return new Map([...home, ...visitor].map(({ id }) => [id, new CounterModel(key)]));
  }

  addPossessions(
    team: TeamMarker,
    possessionId: number,
    attackers: readonly PlayerWithId[] | undefined,
    defenders: readonly PlayerWithId[] | undefined,
    phase: PhaseSlot,
    situation: OffenseSystem,
    sink: PossessionSink,
  ): void {
    // Counts for the team even if no players are given.
    countPossession(this.teams, team, possessionId);
    for (const { id } of attackers ?? []) {
      // The result is false for a repeated possession and for an unknown player, and this keeps
      // the sink from hearing of either. The loop then goes on with the next player.
      if (countPossession(this.attack, id, possessionId)) sink.addPossessions(team, id, phase, situation);
    }
    for (const { id } of defenders ?? []) {
      if (countPossession(this.defense, id, possessionId)) {
        // Defenders belong to the other team, so the marker is turned round for the sink.
        sink.addDefPossessions(getOpponentTeamMarker(team), id, phase, situation);
      }
    }
  }

  /** Counts by the two players of the event, in place of everybody on court. */
  addPossessionsWithPlayerEvents(
    eventType: EventType,
    attackerId: number | undefined,
    defenderId: number | undefined,
    team: TeamMarker,
    possessionId: number,
    phase: PhaseSlot,
    situation: OffenseSystem,
    sink: PossessionSink,
  ): void {
    // Stands before the check of the event, because any event shows that the team had this
    // possession. Repeats with the same id add nothing.
    countPossession(this.teams, team, possessionId);
    if (!possessionEvents.includes(eventType)) return;
    // The sink is told only if the player was given and his counter was found.
    if (attackerId && incrementCounter(this.attackEvents, attackerId)) {
      sink.addPossessions(team, attackerId, phase, situation);
    }
    if (defenderId && incrementCounter(this.defenseEvents, defenderId)) {
      sink.addDefPossessions(getOpponentTeamMarker(team), defenderId, phase, situation);
    }
  }
}
