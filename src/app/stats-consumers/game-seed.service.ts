/*
 * Turns the line-ups of both teams into one flat list, home players first, and puts it on a
 * stream. Each call of `init` replaces the whole list, so nobody from an earlier game remains.
 */
import { Injectable } from '@angular/core';
import type { CoreService } from '../core/core.service';
import type { GamePlayerModel, PlayerRef } from '../stats-library';
import { StatsStream } from './stats-stream';

/** A player in the pickers of the statistics pages. */
export interface AdvancedStatsPlayerModel extends PlayerRef {
  teamName: string;
}

/** The players of the game at hand, for the player pickers. */
@Injectable({ providedIn: 'root' })
export class GameSeedService {
  readonly advancedStatsPlayerModel$ = new StatsStream<AdvancedStatsPlayerModel[]>([]);

  initCore(_core: CoreService): void {}

  init(
    homeTeamName: string,
    visitorTeamName: string,
    homePlayers: readonly GamePlayerModel[],
    visitorPlayers: readonly GamePlayerModel[],
  ): void {
    this.advancedStatsPlayerModel$.next([
      ...seedsOf(homeTeamName, homePlayers),
      ...seedsOf(visitorTeamName, visitorPlayers),
    ]);
  }
}

function seedsOf(teamName: string, players: readonly GamePlayerModel[]): AdvancedStatsPlayerModel[] {
  // Copies the named fields only, so the rest of the player's model doesn't travel with the
  // stream.
  return players.map(({ id, name, backNumber, position }) => ({ id, name, backNumber, position, teamName }));
}
