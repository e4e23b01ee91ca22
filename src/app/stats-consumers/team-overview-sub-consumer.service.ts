import { Injectable } from '@angular/core';
import {
  type GameTeamModel,
  type IndividualStatsDiscipline,
  type IndividualStatsEventList,
  type IndividualStatsEventRow,
  type IndividualStatsGoalList,
  type IndividualStatsKpiList,
  type SimplifiedPlayerStatsViewModel,
  type TeamEventCounters,
  type TeamMarker,
  TeamOverviewSubConsumerCore,
  type TeamOverviewViewCounterModel,
  type TeamOverviewViewModel,
} from '../stats-library';
import type { PlayerScoreStatisticsRow, PlayerStatsRecord } from './player-stats-record';
import { StatsConsumer } from './stats-consumer';
import type { SubConsumer } from './sub-consumer';

/** Every player's part in the game, told by the other consumers and by play time. */
@Injectable({ providedIn: 'root' })
export class TeamOverviewSubConsumerService extends StatsConsumer implements SubConsumer {
  readonly homeTeamOverviewModel$ = this.stream<TeamOverviewViewModel[]>([]);
  readonly visitorTeamOverviewModel$ = this.stream<TeamOverviewViewModel[]>([]);
  readonly homeIndividualSimplifiedStatsModel$ = this.stream<SimplifiedPlayerStatsViewModel[]>([]);
  readonly visitorIndividualSimplifiedStatsModel$ = this.stream<SimplifiedPlayerStatsViewModel[]>([]);
  readonly individualStatsModel1$ = this.stream<IndividualStatsDiscipline[]>([]);
  readonly individualStatsKpiModelList$ = this.stream<IndividualStatsKpiList[]>([]);
  readonly individualStatsEventsModelList$ = this.stream<IndividualStatsEventList[]>([]);
  readonly individualStatsGoalsModelList$ = this.stream<IndividualStatsGoalList[]>([]);
  readonly homeIndividualStatsEventModelList$ = this.stream<IndividualStatsEventRow[]>([]);
  readonly visitorIndividualStatsEventModelList$ = this.stream<IndividualStatsEventRow[]>([]);
  readonly homeTeamEventCounters$ = this.stream<TeamEventCounters | null>(null);
  readonly visitorTeamEventCounters$ = this.stream<TeamEventCounters | null>(null);

  readonly addGoal = this.counting('addGoal');
  readonly addGoalGk = this.counting('addGoalGk');
  readonly addReceivedGoal = this.onlyCounting('addReceivedGoal');
  readonly addAssist = this.counting('addAssist');
  readonly addSave = this.counting('addSave');
  readonly add7MetersFailedShot = this.onlyCounting('add7MetersFailedShot');
  readonly addSaveGk = this.counting('addSaveGk');
  readonly addPostOut = this.counting('addPostOut');
  readonly add7MetersPostOut = this.onlyCounting('add7MetersPostOut');
  readonly addPostOutGk = this.counting('addPostOutGk');
  readonly addAttackFault = this.counting('addAttackFault');
  readonly addTechnicalMistake = this.counting('addTechnicalMistake');
  readonly addLostBall = this.counting('addLostBall');
  readonly add2MinEvent = this.counting('add2MinEvent');
  readonly add7Meter = this.counting('add7Meter');
  readonly add7MeterSuspension = this.counting('add7MeterSuspension');
  readonly add1And1 = this.counting('add1And1');
  readonly addFoul = this.counting('addFoul');
  readonly addShotBlocked = this.counting('addShotBlocked');
  readonly add2Min = this.counting('add2Min');
  readonly addRedCard = this.counting('addRedCard');
  readonly addBlueCard = this.counting('addBlueCard');
  readonly addYellowCard = this.counting('addYellowCard');
  readonly addPossessions = this.counting('addPossessions');
  readonly addDefPossessions = this.counting('addDefPossessions');

  private counters = new TeamOverviewSubConsumerCore('', '', 0, 0, [], []);

  init(): void {
    const { home, visitor } = this.game;
    this.counters = new TeamOverviewSubConsumerCore(
      home.name,
      visitor.name,
      home.id,
      visitor.id,
      everybodyOf(home),
      everybodyOf(visitor),
    );
  }

  addPlayTime(): void {}

  fireSubjects(): void {}

  resetSubjects(): void {}

  /** Home players first. */
  getPlayerStatisticsDto(): Map<number, PlayerStatsRecord> {
    throw new Error('not built yet');
  }

  /** Home players first. */
  getPlayerScoreStatistics(): PlayerScoreStatisticsRow[] {
    throw new Error('not built yet');
  }

  protected register(): void {}

  private counting<Name extends keyof SubConsumer>(operation: Name): SubConsumer[Name] {
    const count = this.onlyCounting(operation) as (...args: unknown[]) => void;
    return ((...args: unknown[]) => {
      count(...args);
      this.addPlayTime();
      this.fireSubjects();
    }) as SubConsumer[Name];
  }

  /** What it counts shows with the next publication. */
  private onlyCounting<Name extends keyof SubConsumer>(operation: Name): SubConsumer[Name] {
    return ((...args: unknown[]) => {
      const counters = this.counters as Record<keyof SubConsumer, (...args: unknown[]) => void>;
      counters[operation](...args);
    }) as SubConsumer[Name];
  }

  private playersOf(team: TeamMarker): TeamOverviewViewCounterModel[] {
    return [...(this.counters.teamOverviewModelMap.get(team)?.values() ?? [])];
  }
}

function everybodyOf({ currentField, currentBench }: GameTeamModel) {
  return [...currentField, ...currentBench];
}
