import { Injectable } from '@angular/core';
import type { GameMode, GameType, StoredGameDto } from '../api/model/game.model';
import type { CoreService } from '../core/core.service';

/** Starts, schedules and continues games. Pages check the line-ups before and show overlays and messages. */
@Injectable({ providedIn: 'root' })
export class GameHandlerService {
  private core!: CoreService;

  initCore(core: CoreService): void {
    this.core = core;
  }

  /** Resolves when the game can be tracked. */
  async startGame(
    _homeTeamId: number,
    _visitorTeamId: number,
    _gameType: GameType,
    _gameMode: GameMode,
    _scheduledGame?: StoredGameDto,
  ): Promise<void> {
    throw new Error('not built yet');
  }

  /** Resolves with the game as the back end keeps it. */
  async scheduleGame(
    _homeTeamId: number,
    _visitorTeamId: number,
    _gameType: GameType,
    _gameMode: GameMode,
    _date?: Date,
    _trackers?: number[],
  ): Promise<StoredGameDto> {
    throw new Error('not built yet');
  }

  /** Opens a game that is tracked from a video once more. */
  async continueGame(_game: StoredGameDto): Promise<void> {
    throw new Error('not built yet');
  }
}
