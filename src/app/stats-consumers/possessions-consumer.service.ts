/*
 * Counts the possessions of both teams and of the players on court. Each record that belongs to a
 * possession goes to the counting core together with the team overview, which thereby learns of
 * the players' possessions too. The team counters are published after each record, whereas a
 * selected player's counter is a snapshot taken on selection. Readers get copies, never the live
 * counters.
 */
import { Injectable } from '@angular/core';
import {
  type GameTeamModel,
  type PlayByPlayRecord,
  PossessionConsumerCore,
  PossessionCounterModel,
  possessionsSubscriptionModel,
} from '../stats-library';
import { StatsConsumer } from './stats-consumer';

export interface PlayerPossessions {
  playerId: number;
  /** In attack; absent for a player whom the game doesn't know. */
  possessionCounter?: PossessionCounterModel;
}

/** Possessions of teams, and of every player who was on court. */
@Injectable({ providedIn: 'root' })
export class PossessionsConsumerService extends StatsConsumer {
  readonly homeTeamPossessionsCounter$ = this.stream<PossessionCounterModel | null>(null);
  readonly visitorTeamPossessionsCounter$ = this.stream<PossessionCounterModel | null>(null);
  readonly selectedPlayerPossessionCounter$ = this.stream<PlayerPossessions[]>([]);

  private counters = new PossessionConsumerCore([], []);

  init(): void {
    this.debug('PossessionsConsumerService.init called');
    // Includes the bench, since those players may come on later and need a counter too. Both
    // streams go back to null, which means that no possession has been counted yet.
    this.counters = new PossessionConsumerCore(everybodyOf(this.game.home), everybodyOf(this.game.visitor));
    this.homeTeamPossessionsCounter$.next(null);
    this.visitorTeamPossessionsCounter$.next(null);
  }

  selectPlayerPossessions(playerId: number): void {
    // An id that the map doesn't hold gives undefined, and the entry then names the player without
    // a counter.
    const possessionCounter = copyOf(this.counters.playerCounterMap.get(playerId));
    this.selectedPlayerPossessionCounter$.next([{ playerId, possessionCounter }]);
  }

  deSelectPlayerPossessions(): void {
    this.selectedPlayerPossessionCounter$.next([]);
  }

  protected register(): void {
    this.on(
      possessionsSubscriptionModel,
      (record) => this.count(record),
      'PossessionsConsumerService.allEventSubscription: ',
    );
  }

  /**
   * The local `counters` ties the functions passed to `publish` to this game's core, even if
   * `init` has replaced the field before they run. A team without a counter becomes null, as the
   * stream expects.
   */
  private count({ teamMarker, possessionId, offense, defense, phase, offenseSystem }: PlayByPlayRecord): void {
    const { counters } = this;
    const players = this.core.teamOverviewSubConsumerService;
    counters.addPossessions(teamMarker, possessionId, offense, defense, phase, offenseSystem, players);
    this.debug('Possession Player Counter Map', counters.playerCounterMap);
    this.homeTeamPossessionsCounter$.publish(() => copyOf(counters.teamCounterMap.get('HOME')) ?? null);
    this.visitorTeamPossessionsCounter$.publish(() => copyOf(counters.teamCounterMap.get('VISITOR')) ?? null);
  }
}

function everybodyOf({ currentField, currentBench }: GameTeamModel) {
  return [...currentField, ...currentBench];
}

/** A counter changes once more when it is incremented. */
function copyOf(model?: PossessionCounterModel): PossessionCounterModel | undefined {
  // Passes undefined through, so callers can hand in the result of a map lookup directly.
  return model && new PossessionCounterModel(model.counterType, model.possessionId, model.counter);
}
