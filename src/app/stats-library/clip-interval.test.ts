import { clipInterval, type VideoRecord, videoSeconds } from './clip-interval';

const at = (time: string, more: Partial<VideoRecord> = {}): VideoRecord => ({
  halftime: time < '18:40' ? 'T1' : 'T2',
  timestamp: `2026-03-01T${time}Z`,
  phase: 'OFFENSE_POSITIONAL',
  ...more,
});

describe('clipInterval', () => {
  it.each<[string, VideoRecord[], Partial<VideoRecord>, [number, number]]>([
    ['from the throw-off on', [at('18:00:00')], {}, [48, 61]],
    ['not before the video', [at('18:00:55')], {}, [0, 6]],
    ['from a corrected throw-off', [at('18:00:00', { videoTimestamp: 120, isCutByHand: true })], {}, [168, 181]],
    ['by phase', [at('18:00:00')], { phase: 'FAST_BREAK' }, [53, 61]],
    ['as long as it was tracked', [at('18:00:00')], { videoTimestamp: 100, eventDuration: 20 }, [81, 101]],
    ['as it was cut', [at('18:00:00')], { videoTimestamp: 100, eventDuration: 20, isCutByHand: true }, [100, 120]],
  ])('is reckoned %s', (_, before, more, [from, to]) => {
    const record = at('18:01:00', more);
    expect(clipInterval(record, videoSeconds([...before, record]))).toEqual({ from, to });
  });

  it('counts the second half from its own start, if the video knows it', () => {
    const goal = at('18:45:10');
    const halves = (videoTimestamp?: number) => [at('18:00:00'), at('18:45:00', { videoTimestamp }), goal];
    expect(videoSeconds(halves())(goal)).toBe(2710);
    expect(videoSeconds(halves(1900))(goal)).toBe(1910);
  });
});
