/*
 * Checks the text of each slice and the turn of the ring for pairs of values, down to a total of
 * zero.
 */
import { ringRotation, sliceText } from './doughnut-slices';

describe('slices of a doughnut', () => {
  // For `[7, 1]` the shares are 87.5% and 12.5%, and both round up, so the texts add up to 101%;
  // the turn is 180 * 1 / 8 = 22.5 degrees.
  it.each([
    [[3, 2], ['3 [60%]', '2 [40%]'], 72],
    [[7, 1], ['7 [88%]', '1 [13%]'], 22.5],
    [[0, 4], ['0 [0%]', '4 [100%]'], 180],
    [[0, 0], ['', ''], 0],
  ])('%j reads %j', (values, texts, rotation) => {
    expect(values.map((_, index) => sliceText(values, index))).toEqual(texts);
    expect(ringRotation(values)).toBe(rotation);
  });
});
