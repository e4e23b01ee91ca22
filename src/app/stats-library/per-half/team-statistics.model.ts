/*
 * Tallies the events of one team in one game. Each event passed to `addTeamEvent` goes three ways:
 * to the counter of its type in the map of its half, to one of the three running totals if its
 * type has one, and to the goal position counter. The maps fill on demand, so a type that has not
 * occurred in a half has no entry there.
 */
import type { EventType } from '../vocabulary';
import { TeamsStatsCounterWithPhase } from './phase-counter.model';
import type { TeamEvent } from './player-event.model';
import { TeamGoalPositionCounter } from './shot-counter.model';

/** Which of the three totals an event adds to: goals, failed shots, ball losses. */
const totalOfEvent: Partial<Record<EventType, 0 | 1 | 2>> = {
  GOAL: 0,
  SAVE: 1,
  POST_OUT: 1,
  LOST_BALL: 2,
  PASSIVE: 2,
  TECHNICAL_MISTAKE_COMMIT: 2,
  ATTACK_FAULT_COMMIT: 2,
};

/** One team in one game, each half apart. */
export class TeamStatisticsModel {
  readonly eventCounterMapT1 = new Map<EventType, TeamsStatsCounterWithPhase>();
  readonly eventCounterMapT2 = new Map<EventType, TeamsStatsCounterWithPhase>();
  readonly goalSavePostOutRedEvents: [goals: number, failedShots: number, ballLosses: number] = [0, 0, 0];
  readonly teamGoalPositionCounter = new TeamGoalPositionCounter();

  constructor(
    readonly id: number,
    readonly name: string,
  ) {}

  addTeamEvent(event: TeamEvent): void {
    // Anything other than T1 counts towards the second map.
    const counters = event.eventTime.halftime === 'T1' ? this.eventCounterMapT1 : this.eventCounterMapT2;
    const counter = counters.get(event.eventType) ?? new TeamsStatsCounterWithPhase(event.eventType);
    counter.incrementCounter(event.phase);
    counters.set(event.eventType, counter);
    this.addGoalSavePostOutRedEvent(event);
    this.teamGoalPositionCounter.incrementGoalPositionCounter(event);
  }

  addGoalSavePostOutRedEvent({ eventType }: TeamEvent): void {
    const total = totalOfEvent[eventType];
    // Compared with undefined because the index of GOAL is 0, which a plain truth test would skip.
    if (total !== undefined) this.goalSavePostOutRedEvents[total]++;
  }
}
