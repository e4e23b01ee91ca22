import { Injectable } from '@angular/core';
import type { LineupStatsDto, PlayerStatsDto, TeamStatsDto } from '../api/model/game-statistics.model';
import type {
  CounterMap,
  CounterModel,
  EventTime,
  Phase,
  PlayerPosition,
  PlayerRef,
  ShotEventType,
  TeamMarker,
} from '../stats-library';
import type { PlayerStatsRecord } from './player-stats-record';
import { StatsConsumer } from './stats-consumer';
import type { TeamStatsRecord } from './team-stats-record';

/** The goals from one shooting position, as the goal graph shows them. */
export interface GoalPositionEntry {
  position: string;
  label: string;
  weight: number;
}

/** Shots of teams and players, and the lists of figures that a game's result carries. */
@Injectable({ providedIn: 'root' })
export class GoalConsumerService extends StatsConsumer {
  readonly homeTeamCounters$ = this.stream<CounterModel[]>([]);
  readonly visitorTeamCounters$ = this.stream<CounterModel[]>([]);
  readonly homeGoalConnectionsCounters$ = this.stream<CounterModel[]>([]);
  readonly visitorGoalConnectionsCounters$ = this.stream<CounterModel[]>([]);
  readonly homeGoalPositionList$ = this.stream<GoalPositionEntry[]>([]);
  readonly visitorGoalPositionList$ = this.stream<GoalPositionEntry[]>([]);
  readonly selectedPlayerCounters$ = this.stream<CounterModel[]>([]);
  readonly selectedPlayerGoalConnectionCounters$ = this.stream<CounterModel[]>([]);

  init(): void {}

  selectPlayer(_playerId: number): void {
    throw new Error('not built yet');
  }

  deSelectPlayer(): void {
    throw new Error('not built yet');
  }

  updateTeamObserver(): void {
    throw new Error('not built yet');
  }

  resetTeamSubjects(): void {
    throw new Error('not built yet');
  }

  calcGoalsPositions(_counters: CounterMap): GoalPositionEntry[] {
    throw new Error('not built yet');
  }

  performEasyPlayerEvents(
    _event: ShotEventType,
    _eventTime: EventTime,
    _shooterId: number,
    _shooterRole: PlayerPosition,
    _phase: Phase,
    _assistantId?: number,
  ): void {
    throw new Error('not built yet');
  }

  orderedFieldSetupKey(_court: readonly PlayerRef[]): string {
    throw new Error('not built yet');
  }

  transformToPlayerStatisticsDto(_records: ReadonlyMap<number, PlayerStatsRecord>): PlayerStatsDto[] {
    throw new Error('not built yet');
  }

  transformToTeamStatisticsDto(_records: ReadonlyMap<TeamMarker, TeamStatsRecord>): TeamStatsDto[] {
    throw new Error('not built yet');
  }

  transformToLineupStatisticsDto(): LineupStatsDto[] {
    throw new Error('not built yet');
  }

  protected register(): void {}
}
