import type { EventTime, HalfTime } from '../../stats-library';

/** What the game clock shows. */
export interface TimerModel {
  /** Seconds of play; runs on through half time. */
  counterSecSinceStart: number;
  /** The half clock as text, "07:05". */
  gameCounter: string;
  /** The 0 to 59 seconds beside `minutes`. */
  seconds: number;
  minutes: number;
  halfTime: HalfTime;
  /** When this value was made. */
  wallClock: Date;
}

/** The clock at the start of a half. */
export function startOfHalf(halfTime: HalfTime, counterSecSinceStart = 0): TimerModel {
  return { counterSecSinceStart, gameCounter: '00:00', seconds: 0, minutes: 0, halfTime, wallClock: new Date() };
}

export function advanceTimerModel(timer: TimerModel, isRunning: boolean): TimerModel {
  const step = isRunning ? 1 : 0;
  const seconds = (timer.seconds + step) % 60;
  const minutes = timer.minutes + (isRunning && seconds === 0 ? 1 : 0);
  return {
    counterSecSinceStart: timer.counterSecSinceStart + step,
    gameCounter: [minutes, seconds].map((part) => String(part).padStart(2, '0')).join(':'),
    seconds,
    minutes,
    halfTime: timer.halfTime,
    wallClock: new Date(),
  };
}

/** The stamp of whatever happens while the clock shows `timer`. */
export function eventTimeOf(timer: TimerModel): EventTime {
  return {
    timestamp: timer.wallClock,
    halftime: timer.halfTime,
    secondsSinceHalftime: timer.seconds,
    minutesSinceHalftime: timer.minutes,
    secondsSinceStartOfGame: timer.counterSecSinceStart,
  };
}
