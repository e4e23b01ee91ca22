import { Injectable } from '@angular/core';
import { BehaviorSubject } from 'rxjs';
import type { CoreService } from '../../core/core.service';
import type { RunningGameDto } from '../../game-engine/data/running-game.service';
import type { GameModel } from '../../stats-library';
import type { VideoPlayByPlayEvent, VideoPlayTimeEvent } from './video-tracker.model';

/** Stands in until games can be tracked from a video: takes what the engine hands over and keeps nothing. */
@Injectable({ providedIn: 'root' })
export class VideoTrackerService {
  readonly gameEnded$ = new BehaviorSubject(false);

  initCore(_core: CoreService): void {}

  init(_startTime: Date, _gameModel: GameModel, _game: RunningGameDto, _restoring = false): void {}

  addPlayByPlayEvent(_event: VideoPlayByPlayEvent): void {}

  addPlayTimeEvent(_event: VideoPlayTimeEvent): void {}

  restoreGameTrackState(_records: VideoPlayByPlayEvent[], _playTimeEvents: VideoPlayTimeEvent[]): void {}
}
