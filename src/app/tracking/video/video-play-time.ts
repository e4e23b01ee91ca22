import type { PlayTimeEventType } from '../../stats-library';
import { videoSecondOf } from './video-records';
import type { VideoPlayTimeEvent } from './video-tracker.model';

/**
 * Who entered and left the court, in the order in which it was recorded. The video goes back for corrections, but an exchange
 * never lies before an earlier one: nobody leaves before he came.
 */
export class VideoPlayTime {
  /** Up to this second of the video an earlier session has recorded it. */
  private fixedUntil = 0;
  private recorded: readonly VideoPlayTimeEvent[] = [];

  get events(): readonly VideoPlayTimeEvent[] {
    return this.recorded;
  }

  /** An exchange that is recorded after a look back holds from the latest event of the video on. */
  add(event: VideoPlayTimeEvent, latestEvent = 0): void {
    const second = Math.max(this.lastSecond, latestEvent, videoSecondOf(event));
    this.recorded = [...this.recorded, moveTo(second, event)];
  }

  /**
   * Nobody is exchanged after the whistle, though the video may have run on: whoever was, is exchanged with it. Returns the
   * second in which the half ends.
   */
  endHalf(videoSecond: number): number {
    const end = Math.max(videoSecond, this.fixedUntil);
    this.recorded = this.recorded.map((event) =>
      event.seq || videoSecondOf(event) <= end ? event : moveTo(end, event),
    );
    return end;
  }

  /** What an earlier session recorded, in game time. */
  restore(events: readonly VideoPlayTimeEvent[]): void {
    this.recorded = events;
  }

  /** The second of the video that the earlier session reached. */
  goOnFrom(videoSecond: number): void {
    this.fixedUntil = videoSecond;
  }

  /** The players whose last event this is, the latest first. */
  playersAfter(eventType: PlayTimeEventType): number[] {
    const lastEvents = new Map<number, PlayTimeEventType>();
    for (const { playerId, eventType } of [...this.recorded].reverse()) {
      if (!lastEvents.has(playerId)) lastEvents.set(playerId, eventType);
    }
    return [...lastEvents.keys()].filter((playerId) => lastEvents.get(playerId) === eventType);
  }

  private get lastSecond(): number {
    const last = this.recorded.at(-1);
    return last && !last.seq ? videoSecondOf(last) : this.fixedUntil;
  }
}

function moveTo(secondsSinceStartOfGame: number, event: VideoPlayTimeEvent): VideoPlayTimeEvent {
  return { ...event, eventTime: { ...event.eventTime, secondsSinceStartOfGame } };
}
