import type { PlayTimeEventType } from '../../stats-library';
import type { VideoPlayTimeEvent } from './video-tracker.model';

/**
 * Who entered and left the court, in the order in which it was recorded, and the second of the video up to which the game
 * was tracked. The video may have run on while nobody watched, and goes back for corrections: that second only moves
 * forward, so that nobody leaves before he came.
 */
export class VideoPlayTime {
  private trackedUntil = 0;
  private recorded: readonly VideoPlayTimeEvent[] = [];

  get events(): readonly VideoPlayTimeEvent[] {
    return this.recorded;
  }

  /** The game was followed up to the latest of these seconds. Returns the furthest so far. */
  track(...videoSeconds: number[]): number {
    this.trackedUntil = Math.max(this.trackedUntil, ...videoSeconds);
    return this.trackedUntil;
  }

  /** An exchange holds from the furthest second on, also when it is recorded after a look back. */
  add(event: VideoPlayTimeEvent): void {
    const secondsSinceStartOfGame = this.track(event.eventTime.secondsSinceStartOfGame);
    this.recorded = [...this.recorded, { ...event, eventTime: { ...event.eventTime, secondsSinceStartOfGame } }];
  }

  /** What an earlier session recorded, in game time. */
  restore(events: readonly VideoPlayTimeEvent[]): void {
    this.recorded = events;
  }

  /** The players whose last event this is, the latest first. */
  playersAfter(eventType: PlayTimeEventType): number[] {
    const lastEvents = new Map<number, PlayTimeEventType>();
    for (const { playerId, eventType } of [...this.recorded].reverse()) {
      if (!lastEvents.has(playerId)) lastEvents.set(playerId, eventType);
    }
    return [...lastEvents.keys()].filter((playerId) => lastEvents.get(playerId) === eventType);
  }
}
