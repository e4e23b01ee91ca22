import type { EventType, HalfTime } from '../../../stats-library';
import type { ClockMode } from '../video-tracker.model';
import { gameSecondIn, VideoTrackerContainer, type VideoTrackerNode } from './video-tracker-container';

/** What the game clock shows at a moment of the video. */
export interface VideoClockTime {
  halfTime: HalfTime;
  /** Since the start of the half. */
  gameSeconds: number;
  clockMode: ClockMode;
}

/** Where a stored record lies in the video, and on the game clock. */
export interface ClockPoint {
  event: EventType;
  halfTime: HalfTime;
  videoSecond: number;
  /** Since the start of the half. */
  gameSecond: number;
  /** Since the start of the game. */
  gameSecondOfBoth: number;
}

/** The game clock of a game tracked from a video: it follows the video, forward and backward. */
export class VideoClock {
  constructor(
    private readonly firstHalf = new VideoTrackerContainer(),
    private readonly secondHalf = new VideoTrackerContainer(),
    /** The last second of the video that belongs to the first half. */
    private boundary = Infinity,
  ) {}

  /** Shifts the second half's game time. 0 until the first half has ended. */
  get firstHalfLength(): number {
    return this.firstHalf.lengthOfHalftimeGameTime;
  }

  at(videoTime: number): VideoClockTime {
    return videoTime <= this.boundary
      ? { halfTime: 'T1', ...this.firstHalf.calculateY(videoTime) }
      : { halfTime: 'T2', ...this.secondHalf.calculateY(this.secondIn('T2', videoTime)) };
  }

  /** The whole second for something that happens now. Neither half reaches into the other. */
  secondIn(halfTime: HalfTime, videoTime: number): number {
    const second = Math.round(videoTime);
    return halfTime === 'T1' ? Math.min(second, this.boundary - 1) : Math.max(second, this.boundary + 1);
  }

  press(mode: ClockMode, videoTime: number): void {
    if (videoTime <= this.boundary) this.firstHalf.addNode(mode, videoTime);
    else this.secondHalf.addNode(mode, this.secondIn('T2', videoTime));
  }

  /** The clock was stopped for a suspension that never was. */
  removeStop(videoSecond: number): void {
    const half = videoSecond <= this.boundary ? this.firstHalf : this.secondHalf;
    half.removeNodeWithSuspension(videoSecond);
  }

  /** The second in which the clock is stopped is played to its end. */
  endFirstHalf(videoTime: number): void {
    this.boundary = Math.round(videoTime) + 1;
    this.firstHalf.endContainer(this.boundary);
  }
}

/**
 * The clock as it was when the game was saved. At the second of each record it shows the record's time. Up to the last
 * one nothing changes it any more, from there it goes on.
 */
export function rebuildClock(points: readonly ClockPoint[]): VideoClock {
  const last = points.at(-1);
  if (!last) return new VideoClock();
  const [firstHalf, secondHalf] = (['T1', 'T2'] as const).map((half) => points.filter((it) => it.halfTime === half));
  const end = firstHalf.find(({ event }) => event === 'FIRST_HALF_END');
  if (!end && !secondHalf.length) return new VideoClock(goOn(firstHalf, last));

  const boundary = end ? end.videoSecond + 1 : secondHalf[0].videoSecond - 1;
  const [next] = secondHalf;
  const length = next ? next.gameSecondOfBoth - next.gameSecond : end!.gameSecond + 1;
  const whole = [...firstHalf, { videoSecond: boundary, gameSecond: length }];
  const ended = new VideoTrackerContainer(storedNodes(whole), Infinity);
  ended.endContainer(boundary);
  return new VideoClock(ended, goOn(secondHalf, last), boundary);
}

/** Cards can be shown before a half begins. */
export function hasBegun(half: readonly Pick<ClockPoint, 'event' | 'gameSecond'>[]): boolean {
  return half.some(({ event, gameSecond }) => gameSecond > 0 || event.endsWith('HALF_START'));
}

function goOn(half: readonly ClockPoint[], last: ClockPoint): VideoTrackerContainer | undefined {
  if (!hasBegun(half)) return undefined;
  const { event, videoSecond, gameSecond } = last;
  const functionType = event === 'TIME_OUT' ? 'CONST_FUNCTION' : 'LINEAR_FUNCTION';
  const node = { functionType, leftBorderX: videoSecond, leftBorderY: gameSecond } as const;
  return new VideoTrackerContainer([...storedNodes(half), node], videoSecond);
}

/** Between two records the clock stands first, as it does behind a time-out or a suspension, then it runs. */
function storedNodes(half: readonly Pick<ClockPoint, 'videoSecond' | 'gameSecond'>[]): VideoTrackerNode[] {
  const nodes: VideoTrackerNode[] = [];
  const add = (functionType: VideoTrackerNode['functionType'], leftBorderX: number, leftBorderY: number) => {
    const former = nodes.at(-1);
    const isSame = former?.functionType === functionType && gameSecondIn(former, leftBorderX) === leftBorderY;
    if (!isSame) nodes.push({ functionType, leftBorderX, leftBorderY });
  };
  let [from, shown] = [0, 0];
  for (const { videoSecond, gameSecond } of half) {
    const runs = Math.min(Math.max(gameSecond - shown, 0), videoSecond - from);
    if (runs < videoSecond - from) add('CONST_FUNCTION', from, shown);
    if (runs) add('LINEAR_FUNCTION', videoSecond - runs, shown);
    [from, shown] = [videoSecond, gameSecond];
  }
  return nodes;
}
