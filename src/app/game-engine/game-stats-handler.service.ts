import { Injectable } from '@angular/core';
import type { PlayByPlayDto, StoredGameDto } from '../api/model/game.model';
import type { CoreService } from '../core/core.service';
import type { GameModel, GamePlayerModel, PlayByPlayRecord } from '../stats-library';

/** Replays a stored game into the services of the running game, so that they hold its statistics. */
@Injectable({ providedIn: 'root' })
export class GameStatsHandlerService {
  private core!: CoreService;

  gameModel?: GameModel;
  gamePlayerMap = new Map<number, GamePlayerModel>();

  initCore(core: CoreService): void {
    this.core = core;
  }

  init(_game: StoredGameDto): void {
    throw new Error('not built yet');
  }

  addPlayByPlayEvent(_record: PlayByPlayDto): void {
    throw new Error('not built yet');
  }

  convertPbpDtoToPbpModel(_record: PlayByPlayDto): PlayByPlayRecord {
    throw new Error('not built yet');
  }

  createGamePlayerMap(): void {
    throw new Error('not built yet');
  }
}
