/*
 * Keeps a running efficiency model for each goalkeeper who has faced a goal or save, and publishes
 * both teams' lists after such a shot. Both event handlers end in count, which finds or creates
 * the model, updates it and calls publish. init starts a game with empty maps and empty lists.
 */
import { Injectable } from '@angular/core';
import {
  getOpponentTeamMarker,
  type GoalkeeperEfficiency,
  GoalkeeperEfficiencyModel,
  type PlayByPlayRecord,
  type TeamMarker,
} from '../stats-library';
import { minuteOf, StatsConsumer } from './stats-consumer';

/** In the order in which they first faced a shot. */
type Goalkeepers = Map<number, GoalkeeperEfficiencyModel>;

const noGoalkeepers = (): Record<TeamMarker, Goalkeepers> => ({ HOME: new Map(), VISITOR: new Map() });

/**
 * Copies the figures, because the models go on changing and a list already published must keep its
 * values.
 */
const efficienciesOf = (goalkeepers: Goalkeepers): GoalkeeperEfficiency[] =>
  Array.from(goalkeepers.values(), ({ externalEfficiencyModel }) => ({ ...externalEfficiencyModel }));

/** The share of shots that each goalkeeper saved, by part of the game. */
@Injectable({ providedIn: 'root' })
export class GoalkeeperEfficiencyConsumerService extends StatsConsumer {
  readonly homeGoalkeeperEfficiencyCounters$ = this.stream<GoalkeeperEfficiency[]>([]);
  readonly visitorGoalkeeperEfficiencyCounters$ = this.stream<GoalkeeperEfficiency[]>([]);

  private goalkeepers = noGoalkeepers();

  init(): void {
    this.goalkeepers = noGoalkeepers();
    this.homeGoalkeeperEfficiencyCounters$.next([]);
    this.visitorGoalkeeperEfficiencyCounters$.next([]);
  }

  protected register(): void {
    this.on(
      ['GOAL'],
      (record) => this.count(record, 'incrementGoalCounter'),
      'GoalkeeperEfficiencyConsumerService.goalSubscription: ',
    );
    this.on(
      ['SAVE'],
      (record) => this.count(record, 'incrementSaveCounter'),
      'GoalkeeperEfficiencyConsumerService.saveSubscription: ',
    );
  }

  private count(record: PlayByPlayRecord, operation: 'incrementGoalCounter' | 'incrementSaveCounter'): void {
    // Without a defending player there is nobody to credit, so nothing is published either.
    if (!record.defensePlayer) return;
    const { id, backNumber, name } = record.defensePlayer;
    // The record carries the shooter's team, so the goalkeeper is filed under the opposite one.
    const goalkeepers = this.goalkeepers[getOpponentTeamMarker(record.teamMarker)];
    // Back number 1 and name Keller give "1 - Keller"; without a number the part before the dash
    // is empty.
    const goalkeeper = goalkeepers.get(id) ?? new GoalkeeperEfficiencyModel(id, `${backNumber ?? ''} - ${name}`);
    // Setting an id that is already there keeps its place in the Map, so the order of first shots
    // survives.
    goalkeepers.set(id, goalkeeper);
    goalkeeper[operation](minuteOf(record), record.eventTime.halftime);
    this.publish();
  }

  private publish(): void {
    const { HOME, VISITOR } = this.goalkeepers;
    this.homeGoalkeeperEfficiencyCounters$.publish(() => efficienciesOf(HOME));
    this.visitorGoalkeeperEfficiencyCounters$.publish(() => efficienciesOf(VISITOR));
  }
}
