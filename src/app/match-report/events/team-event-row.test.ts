/*
 * Checks how clips of two teams become one ordered list with places in the video. Most clips carry
 * no video time, so theirs has to follow from a clip that does.
 */
import type { ScoutingClipDto } from '../../api/model/scouting.model';
import { toTeamEventRows } from './team-event-row';

/**
 * The timestamp runs along with the game's seconds from 18:00, so both tell the same time unless a
 * test overrides one. Date.UTC carries seconds above 59 over into minutes.
 */
const clip = (orderId: number, second: number, more: Partial<ScoutingClipDto> = {}): ScoutingClipDto =>
  ({
    orderId,
    secondsSinceStartOfGame: second,
    halftime: second < 1800 ? 'T1' : 'T2',
    phase: 'OFFENSE_POSITIONAL',
    timestamp: new Date(Date.UTC(2026, 0, 1, 18, 0, second)).toISOString(),
    ...more,
  }) as ScoutingClipDto;

const rowsOf = (...[home, visitor]: ScoutingClipDto[][]) =>
  toTeamEventRows(home, visitor, () => undefined).map(({ clip, second, start, isHome }) => [
    clip.orderId,
    isHome,
    second,
    start,
  ]);

it('lists both teams in the order of the game, each event with its place in the video', () => {
  const start = clip(1, 0, { event: 'FIRST_HALF_START', videoTimestamp: 30 });
  const beforeTheVideo = clip(0, 0, { timestamp: '2026-01-01T17:58:00Z' });
  // The start lies at 30 in the video, so second 3 becomes 33 and 120 becomes 150. Clips begin 12
  // seconds earlier, but 7 for the fast break: 150 gives 138 or 143. The event two minutes before
  // the start would fall at -90 and is held at 0. At equal times home comes first.
  expect(rowsOf([beforeTheVideo, start, clip(4, 120, { phase: 'FAST_BREAK' })], [clip(2, 3), clip(3, 120)])).toEqual([
    [0, true, 0, 0],
    [1, true, 30, 18],
    [2, false, 33, 21],
    [4, true, 150, 143],
    [3, false, 150, 138],
  ]);
});

it('a cut chosen by hand starts where it was chosen, and the first one moves all that were tracked live', () => {
  const first = clip(1, 0, { videoTimestamp: 120, eventDuration: 10, isCutByHand: true });
  const goal = clip(2, 49);
  const changed = clip(3, 60, { videoTimestamp: 750, eventDuration: 20, isCutByHand: true });
  // The first cut sets the shift to 120, so second 49 becomes 169 and its clip starts at 157. The
  // third would fall at 180, but its own choice of 750 wins. Clips cut by hand start without any
  // lead.
  expect(rowsOf([first, goal, changed], [])).toEqual([
    [1, true, 120, 120],
    [2, true, 169, 157],
    [3, true, 750, 750],
  ]);
});

it('knows what the camera missed, which never gets a clip', () => {
  // Second 1800 lies at 1700 in the video, a shift of -100. The events thus fall at -100, 0, 1700
  // and 1900, and with a video of 1850 seconds the first and the last are outside, while 0 still
  // counts as inside.
  const [whistle, goal] = [clip(3, 1800, { event: 'FIRST_HALF_END', videoTimestamp: 1700 }), clip(4, 2000)];
  const rows = toTeamEventRows([clip(1, 0), clip(2, 100), whistle, goal], [], () => undefined, 1850);
  expect(rows.map(({ isInVideo }) => isInVideo)).toEqual([false, true, true, false]);
});
