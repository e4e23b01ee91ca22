/*
 * Counts shots for teams and players under keys made of the event and its phase, goal cell and
 * shooting position. One call of performEventReceived serves the shooting team, its opponent, the
 * shooter, the goalkeeper and the assistant. Failed shots, 7-metre throws and the goalkeeper's
 * saves have methods of their own, which a caller has to call in addition. The counters themselves
 * live in KeyedCounterCore, which skips unknown keys and players.
 */
import { goalCounterTypes, type GoalCounterType } from '../event-counter-keys';
import { joinKey, joinName } from '../join-key';
import { getOpponentTeamMarker } from '../team-marker';
import type { GoalCell, PhaseSlot, PlayerPosition, ShootingPosition, TeamMarker } from '../vocabulary';
import { KeyedCounterCore, type PlayerWithId } from './keyed-counter.core';

export type ShotEventType = 'GOAL' | 'SAVE' | 'POST_OUT';

/**
 * A goal gives two keys and any other shot one, so CONNECT_S covers all shots, goals included. A
 * save in cell 5 from 7_METERS gives CONNECT_S_7_METERS_5.
 */
function connectionKeys(eventType: ShotEventType, cell: GoalCell, position: ShootingPosition): GoalCounterType[] {
  const connection = joinName(position, cell);
  const shot = joinName('CONNECT_S', connection);
  return eventType === 'GOAL' ? [joinName('CONNECT_G', connection), shot] : [shot];
}

function shotKeys(
  eventType: ShotEventType,
  phase: PhaseSlot,
  cell?: GoalCell,
  position?: ShootingPosition,
): GoalCounterType[] {
  // These two keys arise for every shot, such as GOAL and GOAL-FAST_BREAK.
  const keys: GoalCounterType[] = [eventType, joinKey(eventType, phase)];
  // Goals and saves know the cells of the goal mouth only, misses the others; a key that isn't there counts nothing.
  if (cell) keys.push(joinKey(eventType, cell) as GoalCounterType);
  if (position) keys.push(joinKey(eventType, position));
  // A connection needs both ends, so a shot with only a cell or only a position adds none.
  if (cell && position) keys.push(...connectionKeys(eventType, cell, position));
  return keys;
}

/** Shots by phase, goal cell and shooting position. */
export class GoalConsumerCore extends KeyedCounterCore<GoalCounterType, GoalCounterType | 'GOAL_ASSIST'> {
  constructor(home: readonly PlayerWithId[], visitor: readonly PlayerWithId[]) {
    // The assist is a key for players only, and stands first because the maps keep this order.
    super(home, visitor, goalCounterTypes, ['GOAL_ASSIST', ...goalCounterTypes]);
  }

  /**
   * Starts again from 0 with new maps. Whoever still holds a map read before this call sees no
   * further counts.
   */
  init(home: readonly PlayerWithId[], visitor: readonly PlayerWithId[]): void {
    this.createCounters(home, visitor);
  }

  /** A goalkeeper's own shot stays out of his counters, which tell what he faced. */
  performEventReceived(
    eventType: ShotEventType,
    team: TeamMarker,
    shooterId: number | undefined,
    shooterRole: PlayerPosition | undefined,
    phase: PhaseSlot,
    cell?: GoalCell,
    position?: ShootingPosition,
    assistantId?: number,
    goalkeeperId?: number,
  ): void {
    this.incrementAllTeamCounters(eventType, team, phase, cell, position);
    // Only the shooter's own counters are left out for a goalkeeper; his team has already got the
    // shot in the line before.
    if (shooterRole !== 'gk') this.incrementAllPlayerCounters(eventType, shooterId, phase, cell, position);
    // The goalkeeper gets the same keys as the shooter, so GOAL in his map means a goal received.
    this.incrementAllPlayerCounters(eventType, goalkeeperId, phase, cell, position);
    this.incrementPlayerCounter(assistantId, 'GOAL_ASSIST');
  }

  incrementAllTeamCounters(
    eventType: ShotEventType,
    team: TeamMarker,
    phase: PhaseSlot,
    cell?: GoalCell,
    position?: ShootingPosition,
  ): void {
    for (const key of shotKeys(eventType, phase, cell, position)) this.incrementTeamCounter(team, key);
    // `team` is the shooting one; this line counts for the other side.
    this.incrementTeamGkReceivedCounter(eventType, team, phase);
  }

  incrementAllPlayerCounters(
    eventType: ShotEventType,
    playerId: number | undefined,
    phase: PhaseSlot,
    cell?: GoalCell,
    position?: ShootingPosition,
  ): void {
    for (const key of shotKeys(eventType, phase, cell, position)) this.incrementPlayerCounter(playerId, key);
  }

  /**
   * performEventReceived already counts the connection when cell and position are given. Calling
   * this for the same shot as well would count it twice.
   */
  incrementTeamConnectionCounter(
    eventType: ShotEventType,
    team: TeamMarker,
    cell: GoalCell,
    position: ShootingPosition,
  ): void {
    for (const key of connectionKeys(eventType, cell, position)) this.incrementTeamCounter(team, key);
  }

  incrementPlayerConnectionCounter(
    eventType: ShotEventType,
    playerId: number | undefined,
    cell: GoalCell,
    position: ShootingPosition,
  ): void {
    for (const key of connectionKeys(eventType, cell, position)) this.incrementPlayerCounter(playerId, key);
  }

  /**
   * Goals received are told apart by phase, while saves and misses share one key without phase.
   */
  incrementTeamGkReceivedCounter(eventType: ShotEventType, team: TeamMarker, phase: PhaseSlot): void {
    this.incrementOpponentCounter(team, eventType === 'GOAL' ? joinKey('GKRECEIVED', phase) : 'OPPONENT_FAILED_SHOTX');
  }

  increment7MetersFailedShots(team: TeamMarker, position?: ShootingPosition): void {
    if (position === '7_METERS') this.incrementTeamCounter(team, '7-M_FAILED_SHOT');
  }

  /**
   * Counts saves only; other events pass without effect.
   */
  incrementFailedShots(team: TeamMarker, eventType: ShotEventType): void {
    if (eventType === 'SAVE') this.incrementTeamCounter(team, 'FAILED_SHOT');
  }

  increment7MetersFailedShotsForSave(team: TeamMarker, eventType: ShotEventType, position?: ShootingPosition): void {
    if (eventType === 'SAVE') this.increment7MetersFailedShots(team, position);
  }

  /**
   * Doesn't look at the event, so it must be called for saves only. `team` is the shooting one,
   * and the count goes to its opponent.
   */
  incrementSaveEventForGk(team: TeamMarker, phase: PhaseSlot): void {
    this.incrementOpponentCounter(team, joinKey('GK-SAVE', phase));
  }

  incrementSaveEvent7MetersForGk(
    _team: TeamMarker,
    eventType: ShotEventType,
    goalkeeperId?: number,
    position?: ShootingPosition,
  ): void {
    // Other positions count nothing here. From 7 metres a save and a goal have separate keys, and
    // a miss has none.
    if (position !== '7_METERS') return;
    if (eventType === 'SAVE') this.incrementPlayerCounter(goalkeeperId, 'GK-SAVE_7_METERS');
    if (eventType === 'GOAL') this.incrementPlayerCounter(goalkeeperId, 'GK-RECEIVED_7_METERS');
  }

  private incrementOpponentCounter(team: TeamMarker, key: GoalCounterType): void {
    // An unknown marker must stop here, or the count could land on a team that has nothing to do
    // with the shot.
    if (this.teamCounterMap.has(team)) this.incrementTeamCounter(getOpponentTeamMarker(team), key);
  }
}
