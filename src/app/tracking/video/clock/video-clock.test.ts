/*
 * Checks the map from video seconds to game seconds, first for a single half that is built up by
 * presses, then for a clock rebuilt from the records of a saved game. Presses, records and
 * expectations are short texts. Each expected text begins with the video second to look up, so the
 * expected list is also the input, and the helpers answer in the same format.
 */
import type { EventType } from '../../../stats-library';
import type { ClockMode } from '../video-tracker.model';
import { type ClockPoint, rebuildClock } from './video-clock';
import { VideoTrackerContainer } from './video-tracker-container';

/** "START 120, STOP 300": presses, deleted suspensions and the end of the half. */
function track(steps: string, half = new VideoTrackerContainer()): VideoTrackerContainer {
  // An empty text splits into one empty step, which the filter drops, so the half stays untouched.
  for (const step of steps.split(', ').filter(Boolean)) {
    const [name, second] = step.split(' ');
    if (name === 'DELETE') half.removeNodeWithSuspension(Number(second));
    else if (name === 'END') half.endContainer(Number(second));
    else half.addNode(name as ClockMode, Number(second));
  }
  return half;
}

/** "400 120 START": at second 400 of the video the clock runs and shows second 120. */
const look = (clock: { calculateY: VideoTrackerContainer['calculateY'] }, seconds: string[]) =>
  seconds.map((text) => {
    const [second] = text.split(' ');
    const { gameSeconds, clockMode } = clock.calculateY(Number(second));
    return `${second} ${gameSeconds} ${clockMode}`;
  });

/**
 * The clock reaches 180 at second 300, stands for a minute and shows 180 + 40 = 220 at second 400.
 */
const HALF = 'START 120, STOP 300, START 360';

// With STOP 200 added the clock halts at 80. The later STOP 300 then changes nothing, START 360
// goes on from 80, and second 400 shows 120. A deletion has to hit the second of the stop exactly:
// 299 and 310 leave the clock alone, 300 lets it run through to 400 - 120 = 280.
test.each([
  ['', ['0 0 STOP', '5000 0 STOP']],
  [HALF, ['50 0 STOP', '120 0 START', '200 80 START', '300 180 STOP', '330 180 STOP', '400 220 START']],
  // A look back, and the clock is stopped there.
  [`${HALF}, STOP 200`, ['150 30 START', '330 80 STOP', '400 120 START']],
  [`${HALF}, STOP 200, START 250`, ['290 120 START', '330 130 STOP', '400 170 START']],
  [`${HALF}, START 200, STOP 310`, ['330 180 STOP', '400 220 START']],
  // A start that was corrected doesn't come back behind the next stop.
  [`${HALF}, START 340, STOP 350`, ['345 185 START', '400 190 STOP']],
  [`${HALF}, STOP 120, START 130`, ['125 0 STOP', '200 70 START', '400 210 START']],
  [`${HALF}, DELETE 299, DELETE 310`, ['400 220 START']],
  [`${HALF}, DELETE 300`, ['400 280 START']],
  ['START 0.4', ['400 400 START']],
  [`${HALF}, STOP 0, START 0`, ['330 300 STOP', '400 340 START']],
  // An ended half keeps its end, and behind it the clock stands.
  [`${HALF}, END 1000, DELETE 300, START 1100`, ['999 879 START', '1000 880 STOP', '1200 880 STOP']],
])('the clock after "%s"', (steps, expected) => {
  const half = track(steps);
  expect(look(half, expected)).toEqual(expected);
  // The ended half ran from 120 to 1000 without its deleted stop, which makes 880. The START at
  // 1100 lies behind the end and is ignored.
  expect(half.lengthOfHalftimeGameTime).toBe(steps.includes('END') ? 880 : 0);
});

/** "GOAL 300 3:00": a record at second 300 of the video. */
function points(text: string, firstHalfLength = 821): ClockPoint[] {
  let halfTime: ClockPoint['halfTime'] = 'T1';
  return text.split(', ').map((record) => {
    const [event, videoSecond, time] = record.split(' ');
    if (event === 'SECOND_HALF_START') halfTime = 'T2';
    const [minutes, seconds] = time.split(':').map(Number);
    const gameSecond = 60 * minutes + seconds;
    // The second half counts on from the first: 3:20 is 200 in its half and 1021 in the game.
    // `rebuildClock` gets the length of the first half back from this difference.
    const gameSecondOfBoth = gameSecond + (halfTime === 'T2' ? firstHalfLength : 0);
    return { event: event as EventType, halfTime, videoSecond: Number(videoSecond), gameSecond, gameSecondOfBoth };
  });
}

/**
 * Between the time-out and the next goal 100 seconds of video pass but 40 of the game. So the
 * clock stood for 60 and runs again from second 460.
 */
const FIRST_HALF = 'FIRST_HALF_START 120 0:00, GOAL 300 3:00, TIME_OUT 400 4:40, GOAL 500 5:20';
/**
 * The second of the end is played out, so the half is 820 + 1 = 821 long and reaches up to video
 * second 1001.
 */
const WHOLE_HALF = `${FIRST_HALF}, FIRST_HALF_END 1000 13:40`;

test.each([
  ['', ['500 T1 0 STOP']],
  ['YELLOW_CARD 60 0:00', ['200 T1 0 STOP']],
  // The clock stood from the time-out on.
  [FIRST_HALF, ['100 T1 0 STOP', '300 T1 180 START', '459 T1 280 STOP', '500 T1 320 START', '510 T1 330 START']],
  [`${FIRST_HALF}, TIME_OUT 520 5:40`, ['510 T1 330 START', '530 T1 340 STOP']],
  [WHOLE_HALF, ['1000 T1 820 START', '1001 T1 821 STOP', '1001.2 T2 0 STOP']],
  [
    `${WHOLE_HALF}, SECOND_HALF_START 1300 0:00, SAVE 1500 3:20`,
    ['500 T1 320 START', '1200 T2 0 STOP', '1400 T2 100 START', '1500 T2 200 START', '1600 T2 300 START'],
  ],
])('the clock of a saved game with "%s"', (records, expected) => {
  const clock = rebuildClock(records ? points(records) : []);
  const shown = expected.map((text) => {
    const [second] = text.split(' ');
    const { halfTime, gameSeconds, clockMode } = clock.at(Number(second));
    return `${second} ${halfTime} ${gameSeconds} ${clockMode}`;
  });
  expect(shown).toEqual(expected);
  expect(clock.firstHalfLength).toBe(records.includes('FIRST_HALF_END') ? 821 : 0);
});

test('what was tracked in an earlier session keeps its time', () => {
  const clock = rebuildClock(points(FIRST_HALF));
  // The last record lies at second 500. The stop at 480 and the removal at 400 fall before it and
  // have no effect.
  clock.press('STOP', 480);
  clock.removeStop(400);
  expect(clock.at(510).gameSeconds).toBe(330);
  // Second 500 itself can still be changed: the clock stands at 320 for five seconds and shows 325
  // at 510.
  clock.press('STOP', 500);
  clock.press('START', 505);
  expect(clock.at(510).gameSeconds).toBe(325);
  clock.removeStop(500);
  expect(clock.at(510).gameSeconds).toBe(330);
});
