/*
 * Collects the events of a game in one list, in the order in which they are added, and shows those
 * of a selected player. A selection is a snapshot: later entries appear once the player is
 * selected again. `init` empties both.
 */
import { Injectable } from '@angular/core';
import type { PlayerEventEntry } from './player-event-entry.model';
import { StatsConsumer } from './stats-consumer';

/** The events of the game's players, as the other consumers tell them. */
@Injectable({ providedIn: 'root' })
export class PlayerEventListConsumerService extends StatsConsumer {
  readonly selectedPlayerEventList$ = this.stream<PlayerEventEntry[]>([]);

  private entries: PlayerEventEntry[] = [];

  init(): void {
    this.entries = [];
    this.selectedPlayerEventList$.next([]);
  }

  addPlayerEvent(entry: PlayerEventEntry): void {
    this.debug('PlayerEventListConsumerService.addPlayerEvent', entry);
    this.entries.push(entry);
  }

  selectPlayer(playerId: number): void {
    this.selectedPlayerEventList$.next(this.entries.filter((entry) => entry.playerId === playerId));
  }

  deSelectPlayer(): void {
    this.selectedPlayerEventList$.next([]);
  }

  /**
   * Nothing to bind, since entries come in through `addPlayerEvent`.
   */
  protected register(): void {}
}
