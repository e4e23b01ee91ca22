/*
 * Holds the counters that several cores share: one map of counters per team and one per player,
 * each filled in advance with a fixed list of keys. Subclasses supply the key lists through the
 * constructor and count through the two increment methods. Readers get the maps through getters
 * whose types allow no changes to the maps.
 */
import { populateCounterByTypes } from '../counter-helpers';
import type { CounterModel } from '../counter.model';
import { incrementCounter } from '../increment-counter';
import type { TeamMarker } from '../vocabulary';

export type CounterMap<Key extends string = string> = ReadonlyMap<Key, CounterModel>;

export interface PlayerWithId {
  readonly id: number;
}

/**
 * One family of counters per team and per player. A player, team or key that it doesn't hold is skipped,
 * so that an odd record never costs the others their count.
 */
export abstract class KeyedCounterCore<TeamKey extends string, PlayerKey extends string = TeamKey> {
  private teams = new Map<TeamMarker, Map<TeamKey, CounterModel>>();
  private players = new Map<number, Map<PlayerKey, CounterModel>>();

  /**
   * The key lists are stored before the body runs, so createCounters can use them. A subclass's
   * own fields are not yet set at that point.
   */
  constructor(
    home: readonly PlayerWithId[],
    visitor: readonly PlayerWithId[],
    private readonly teamKeys: readonly TeamKey[],
    private readonly playerKeys: readonly PlayerKey[],
  ) {
    this.createCounters(home, visitor);
  }

  get teamCounterMap(): ReadonlyMap<TeamMarker, CounterMap<TeamKey>> {
    return this.teams;
  }

  get playerCounterMap(): ReadonlyMap<number, CounterMap<PlayerKey>> {
    return this.players;
  }

  incrementTeamCounter(team: TeamMarker, key: TeamKey): void {
    incrementCounter(this.teams.get(team), key);
  }

  incrementPlayerCounter(playerId: number | undefined, key: PlayerKey): void {
    // Compares with undefined, so an id of 0 is looked up like any other.
    if (playerId !== undefined) incrementCounter(this.players.get(playerId), key);
  }

  protected createCounters(home: readonly PlayerWithId[], visitor: readonly PlayerWithId[]): void {
    this.teams = new Map([
      ['HOME', populateCounterByTypes(this.teamKeys)],
      ['VISITOR', populateCounterByTypes(this.teamKeys)],
    ]);
    // Both teams share one map, so ids must differ between them: the same id on both sides would
    // leave one set of counters. Each player gets his own call, so that no two share a counter.
    this.players = new Map([...home, ...visitor].map(({ id }) => [id, populateCounterByTypes(this.playerKeys)]));
  }
}
