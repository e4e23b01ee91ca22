/*
 * Checks which seconds of the video a clip covers, and how the second of an event is reckoned when
 * it has none of its own. The table runs one event at 18:01:00 against different earlier records,
 * and the last test looks at the start of the second half.
 */
import { clipInterval, type VideoRecord, videoSeconds } from './clip-interval';

/**
 * Times have a fixed width, so comparing them as text orders them rightly: 18:32:00 falls in T1,
 * 18:45:10 in T2.
 */
const at = (time: string, more: Partial<VideoRecord> = {}): VideoRecord => ({
  event: 'GOAL',
  halftime: time < '18:40' ? 'T1' : 'T2',
  timestamp: `2026-03-01T${time}Z`,
  phase: 'OFFENSE_POSITIONAL',
  ...more,
});

/**
 * It has no second in the video, so it counts as second 0 when it is the anchor.
 */
const throwOff = at('18:00:00', { event: 'FIRST_HALF_START' });
const placed = { ...throwOff, videoTimestamp: 120, isCutByHand: true };
/**
 * In the late-camera case the throw-off has second 0, which doesn't count as placed, so this
 * whistle is the anchor: 1880 minus 31 minutes (1860) is 20, and the clip ends at 21.
 */
const whistle = at('18:32:00', { event: 'FIRST_HALF_END', videoTimestamp: 1880, isCutByHand: true });
/**
 * Stands first in the list with a second of its own, to show that the anchor is found by its event
 * and not by its position.
 */
const before = at('17:55:00', { videoTimestamp: 7, isCutByHand: true });

describe('clipInterval', () => {
  it.each<[string, VideoRecord[], Partial<VideoRecord>, [number, number]]>([
    ['from the throw-off on', [before, throwOff], {}, [48, 61]],
    ['not before the video', [at('18:00:55')], {}, [0, 6]],
    ['from a corrected throw-off', [before, placed, whistle], {}, [168, 181]],
    ['from the end of the half if the camera was late', [{ ...placed, videoTimestamp: 0 }, whistle], {}, [8, 21]],
    ['by phase', [at('18:00:00')], { phase: 'FAST_BREAK' }, [53, 61]],
    ['as long as it was tracked', [at('18:00:00')], { videoTimestamp: 100, eventDuration: 20 }, [81, 101]],
    ['as it was cut', [at('18:00:00')], { videoTimestamp: 100, eventDuration: 20, isCutByHand: true }, [100, 120]],
  ])('is reckoned %s', (_, others, more, [from, to]) => {
    // The record goes in last, as in a real game. In the case 'not before the video' the first
    // record is the anchor: second 5, end 6, and a start below 0 is raised to 0.
    const record = at('18:01:00', more);
    expect(clipInterval(record, videoSeconds([...others, record]))).toEqual({ from, to });
  });

  it('counts the second half from its own start, if the video knows it', () => {
    const goal = at('18:45:10');
    const lastPlay = at('19:20:00', { event: 'SECOND_HALF_END', videoTimestamp: 4790, isCutByHand: true });
    const halves = (videoTimestamp?: number) => [
      throwOff,
      at('18:45:00', { event: 'SECOND_HALF_START', videoTimestamp }),
      goal,
      lastPlay,
    ];
    // Without a second for the restart the throw-off counts on: 45 minutes and 10 seconds are
    // 2710. With the restart at 1900 the goal is 10 seconds later, at 1910.
    expect(videoSeconds(halves())(goal)).toBe(2710);
    expect(videoSeconds(halves(1900))(goal)).toBe(1910);
  });
});
