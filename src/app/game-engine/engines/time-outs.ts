import type { TimeOutState } from '../../stats-library';

export type TimeOutBoxes = readonly TimeOutState[];

export const timeOutsAtStart: TimeOutBoxes = ['open', 'open', 'disabled'];

/** At half time: at most two time-outs in a half, three in the game. The same boxes when nothing changes. */
export function enableAllowedTimeOuts(boxes: TimeOutBoxes): TimeOutBoxes {
  return boxes[0] === 'taken' && boxes[2] === 'disabled' ? [boxes[0], boxes[1], 'open'] : boxes;
}
