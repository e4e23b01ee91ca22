import type { GameModel, GamePlayerModel } from '../../stats-library';
import { buildGamePlayerMap } from '../../game-engine/records/game-player-map';
import type { VideoPlayTimeEvent } from './video-tracker.model';

/** Numbers the play-time events of a game: 1, 2, 3 ... */
export class VideoPlayTimeCounter {
  constructor(private counter = 0) {}

  increment(): number {
    return ++this.counter;
  }
}

/** When a player entered and left the court, in the order in which it was recorded. */
export class VideoPlayTimeContainer {
  constructor(
    private readonly playTimeCounter: VideoPlayTimeCounter,
    readonly gamePlayerModel: GamePlayerModel,
    readonly videoPlayTimeEvents: readonly VideoPlayTimeEvent[] = [],
  ) {}

  /** An exchange holds from the furthest moment that has been tracked, also when it is recorded after a look back. */
  addPlayTimeEvent(event: VideoPlayTimeEvent, trackedUntil: number): VideoPlayTimeContainer {
    const { secondsSinceStartOfGame: second } = event.eventTime;
    const secondsSinceStartOfGame = Math.max(Math.round(trackedUntil), second);
    const numbered = {
      ...event,
      eventTime: { ...event.eventTime, secondsSinceStartOfGame },
      tempOrderId: this.playTimeCounter.increment(),
    };
    return new VideoPlayTimeContainer(this.playTimeCounter, this.gamePlayerModel, [
      ...this.videoPlayTimeEvents,
      numbered,
    ]);
  }
}

export function buildVideoPlayTimeContainerMap(
  counter: VideoPlayTimeCounter,
  game: GameModel,
): Map<number, VideoPlayTimeContainer> {
  return new Map(
    [...buildGamePlayerMap(game)].map(([id, player]) => [id, new VideoPlayTimeContainer(counter, player)]),
  );
}
