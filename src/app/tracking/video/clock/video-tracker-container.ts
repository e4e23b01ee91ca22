import type { ClockMode } from '../video-tracker.model';

/** A stretch of the video in which the game clock runs or stands. It reaches up to the next one. */
export interface VideoTrackerNode {
  functionType: 'LEAD_IN' | 'LINEAR_FUNCTION' | 'CONST_FUNCTION';
  /** Video second at which it begins. */
  leftBorderX: number;
  /** Game second of the half at that moment. */
  leftBorderY: number;
}

const functionTypes = { START: 'LINEAR_FUNCTION', STOP: 'CONST_FUNCTION' } as const;

export function gameSecondIn(
  { functionType, leftBorderX, leftBorderY }: VideoTrackerNode,
  videoSecond: number,
): number {
  return functionType === 'LINEAR_FUNCTION' ? leftBorderY + videoSecond - leftBorderX : leftBorderY;
}

/** The clock of one half, as a map from seconds of the video to seconds of the half. */
export class VideoTrackerContainer {
  private end?: { videoSecond: number; isOpen: boolean };

  /** What was tracked before `fixedUntil`, in an earlier session, stays as it is. */
  constructor(
    private nodes: readonly VideoTrackerNode[] = [{ functionType: 'LEAD_IN', leftBorderX: 0, leftBorderY: 0 }],
    private readonly fixedUntil = 0,
  ) {}

  get trackerList(): readonly VideoTrackerNode[] {
    return this.nodes;
  }

  /** 0 until the half has ended. */
  get lengthOfHalftimeGameTime(): number {
    return this.end ? this.gameSecondAt(this.end.videoSecond) : 0;
  }

  /** Behind the end of the half its clock stands. */
  calculateY(videoTime: number): { gameSeconds: number; clockMode: ClockMode } {
    const videoSecond = Math.round(videoTime);
    if (this.isOver(videoSecond)) return { gameSeconds: this.lengthOfHalftimeGameTime, clockMode: 'STOP' };
    const isRunning = this.nodeAt(videoSecond).functionType === 'LINEAR_FUNCTION';
    return { gameSeconds: this.gameSecondAt(videoSecond), clockMode: isRunning ? 'START' : 'STOP' };
  }

  /**
   * The clock is started or stopped. Whatever was pressed later in the video stays, also what changes nothing now: a pause
   * that is added before another one doesn't swallow it.
   */
  addNode(mode: ClockMode, videoTime: number): void {
    const leftBorderX = Math.round(videoTime);
    if (leftBorderX < this.fixedUntil || this.isOver(leftBorderX)) return;
    const functionType = functionTypes[mode];
    const node = { functionType, leftBorderX, leftBorderY: this.gameSecondAt(leftBorderX) };
    // Who starts the clock earlier has corrected the start that ended this stop.
    const next = this.nodes.find((other) => other.leftBorderX > leftBorderX);
    const isCorrected = mode === 'START' && next?.functionType === functionType;
    const others = this.nodes.filter((other) => other.leftBorderX !== leftBorderX && !(isCorrected && other === next));
    this.chain([...others, node].sort((first, second) => first.leftBorderX - second.leftBorderX));
  }

  /** The clock was stopped for a suspension that never was: it ran on. */
  removeNodeWithSuspension(videoSecond: number): void {
    const isStop = ({ functionType, leftBorderX }: VideoTrackerNode) =>
      functionType === 'CONST_FUNCTION' && leftBorderX === videoSecond && videoSecond >= this.fixedUntil;
    // The stretch with which a session begins stays, for it knows the time.
    const running = (node: VideoTrackerNode): VideoTrackerNode[] =>
      videoSecond > this.fixedUntil ? [] : [{ ...node, functionType: 'LINEAR_FUNCTION' }];
    this.chain(this.nodes.flatMap((node) => (isStop(node) ? running(node) : node)));
  }

  /** An open half can be looked up beyond its end. */
  endContainer(videoTime: number, isOpen = false): void {
    this.end = { videoSecond: Math.round(videoTime), isOpen };
  }

  private isOver(videoSecond: number): boolean {
    return !!this.end && !this.end.isOpen && videoSecond >= this.end.videoSecond;
  }

  private gameSecondAt(videoSecond: number): number {
    return gameSecondIn(this.nodeAt(videoSecond), videoSecond);
  }

  private nodeAt(videoSecond: number): VideoTrackerNode {
    return this.nodes.filter(({ leftBorderX }) => leftBorderX <= videoSecond).at(-1) ?? this.nodes[0];
  }

  /** Each stretch goes on from the game second of the one before. */
  private chain(nodes: readonly VideoTrackerNode[]): void {
    const chained: VideoTrackerNode[] = [];
    for (const node of nodes) {
      const former = chained.at(-1);
      const isFixed = !former || node.leftBorderX <= this.fixedUntil;
      chained.push(isFixed ? node : { ...node, leftBorderY: gameSecondIn(former, node.leftBorderX) });
    }
    this.nodes = chained;
  }
}
