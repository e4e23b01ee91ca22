/*
 * Plays games step by step through TrackedVideo and checks what the tracker then shows in its
 * streams, uploads and keeps on the device. A step names a video second, mostly with an event and
 * a player, capital letters for the home team and small ones for the visitors; a bare number only
 * moves the video. Recorded events hold video seconds until a save turns them into game time, so
 * most expectations are the difference between a video second and the start of the clock, less the
 * time it stood. A continued game is built by goOn from the records of an earlier one.
 */
import type { PlayByPlayDto } from '../../api/model/game.model';
import { TrackedVideo } from './tracked-video.fixture';

/**
 * The clock starts at 120 and stands from 400 to 460. The goal at 300 therefore falls on 180, and
 * the half ends on 1000 - 120 - 60 = 820, which is 13:40.
 */
const FIRST_HALF = '120 START, 300 GOAL A, 400 STOP, 460 START, 1000 END';

test('records get their game time when the game is saved', async () => {
  const video = TrackedVideo.start();
  await video.track(`${FIRST_HALF}, 1300 START, 1500 GOAL a`);
  // The clock counts the seconds of the half: 1500 - 1300 = 200, shown as 03:20.
  expect([video.clock, video.tracker.homeScore$.value, video.tracker.visitorScore$.value]).toEqual([
    '03:20 T2 START',
    1,
    1,
  ]);
  // The last column counts through the game. The second half starts on 821, one second behind the
  // end of the first on 820, so a goal 200 seconds into it falls on 1021. STOP and the second
  // START of the half move the clock but give no records of their own.
  expect(await video.save()).toEqual([
    'FIRST_HALF_START HOME T1 0:00 0',
    'GOAL HOME T1 3:00 180',
    'FIRST_HALF_END HOME T1 13:40 820',
    'SECOND_HALF_START VISITOR T2 0:00 821',
    'GOAL VISITOR T2 3:20 1021',
  ]);
  const [{ playByPlayDto, playTimeDto, ...result }] = video.uploads;
  expect(playByPlayDto.at(-1)).toMatchObject({ orderId: 5, videoTimestamp: 1500 });
  // Three entries for each of 14 players: on at the first throw-off, off at the end of the half,
  // on again for the second.
  expect(playTimeDto).toHaveLength(42);
  expect(result).toMatchObject({ gameStatus: 'saved', firstHalfEnded: true, gameEnded: false, goalsVisitor: 1 });
});

test('counts possessions in the order of the video', async () => {
  const video = TrackedVideo.start();
  await video.track('10 START, 20 GOAL A, 30 LOST_BALL a, 40 TIME_OUT A, 50 LOST_BALL B, 60 END, 90 START, 95 GOAL a');
  // Found while looking again.
  await video.track('35 2_MIN A');
  // The stream keeps the order of recording, so the suspension is last here though it lies at 35.
  // Its count is right even before a save: 1, as at that second, not the 2 that the home team
  // reaches with its lost ball at 50.
  const shown = video.tracker.videoPlayByPlayEvents$.value.at(-1)!;
  expect([shown.event, shown.possessions]).toEqual(['2_MIN', 1]);
  await video.save();
  const counted = video.uploads[0].playByPlayDto.map(
    ({ teamMarker, event, possessions, possessionId }) => `${teamMarker} ${event} ${possessions} ${possessionId}`,
  );
  // The third column counts for the team, the fourth for both teams together. The suspension at 35
  // falls into the visitors' possession 2 and takes the ball from nobody. The start of the second
  // half opens no possession either: the visitors stay at 1 and the number at 3 until their goal
  // makes them 2 and 4.
  expect(counted).toEqual([
    'HOME FIRST_HALF_START 1 1',
    'HOME GOAL 1 1',
    'VISITOR LOST_BALL 1 2',
    'HOME 2_MIN 1 2',
    'HOME TIME_OUT 1 2',
    'HOME LOST_BALL 2 3',
    'HOME FIRST_HALF_END 2 3',
    'VISITOR SECOND_HALF_START 1 3',
    'VISITOR GOAL 2 4',
  ]);
});

test('a row from before a save still stands for its own record', async () => {
  const video = TrackedVideo.start();
  await video.track('10 START, 700 GOAL A, 500 GOAL B');
  // The copies are in the order of recording, A before B, but the save numbers by video second: B
  // at 500 becomes 2 and A at 700 becomes 3. Found by order number, the old rows could change or
  // delete the wrong goal.
  const [, first, second] = video.tracker.videoPlayByPlayEvents$.value.map((row) => structuredClone(row));
  await video.save();
  video.tracker.updatePlayByPlayEvent({ ...second, important: true });
  await video.tracker.deletePlayByPlayEvent(first);
  const left = video.tracker.videoPlayByPlayEvents$.value;
  expect(left.map(({ offensePlayer, important }) => [offensePlayer?.name, important])).toEqual([
    [undefined, false],
    ['B', true],
  ]);
});

describe('a half ends', () => {
  // The last column is the video second in which the half must end. It is not simply where END is
  // pressed: after a look back to 295 or 252 the whistle still counts at 900, where the video
  // stood before, while a goal at 950 pushes the end behind it. The seconds 867, 287 and 937 lie
  // 13 before the events at 880, 300 and 950, so that the user sees what led to them.
  test.each([
    ['where the video stands', '900 END', 900],
    ['at the whistle, to which the video was brought back from the break', '1500, 900 END', 900],
    ['at the whistle, to which the video was played from its last event', '1500, 867 SHOW, 900 END', 900],
    ['at the whistle, when events were corrected there', '1500, 900, 867 SHOW, 287 SHOW, 295 END', 900],
    ['at the whistle, when a missed event was added there', '900, 250 GOAL C, 252 END', 900],
    ['at the whistle, when its last event was deleted there', '900, 867 DELETE 880, 867 END', 900],
    ['at the whistle, when a suspension behind it was deleted', '950 2_MIN C, 937 DELETE 950, 900 END', 900],
    ['with an event behind the whistle', '950 GOAL C, 1500, 900 END', 950],
  ])('%s', async (_where, steps, end) => {
    const video = await TrackedVideo.start().track(`100 START, 300 GOAL A, 880 GOAL B, ${steps}`);
    expect((await video.save()).at(-1)).toContain('FIRST_HALF_END');
    const { playByPlayDto, playTimeDto } = video.uploads[0];
    const ends = [playByPlayDto, playTimeDto].map((records) => records.at(-1)!.secondsSinceStartOfGame);
    // The clock starts at 100 and never stands, so an end at 900 is game second 800. The third
    // value is the latest play time of all: nobody may come or leave behind the end, even if his
    // exchange was recorded further on.
    expect([...ends, Math.max(...playTimeDto.map((it) => it.secondsSinceStartOfGame))]).toEqual(
      Array(3).fill(end - 100),
    );
  });

  test('behind its last event, and a second one without events as far as it was watched', async () => {
    // END is pressed at 200, but the goal at 300 holds the half open until 300 - 120 = 180. The
    // second half starts at 302 at the earliest, two seconds behind that end, though it is pressed
    // at 301. It counts from 181 and ends at 1400, the furthest second watched, not at 290: 181 +
    // 1400 - 302 = 1279.
    const video = await TrackedVideo.start().track('120 START, 300 GOAL A, 200 END, 301 START, 1400, 290');
    await video.tracker.endGame();
    const { playByPlayDto, playTimeDto } = video.uploads[0];
    const endsOf = (records: readonly { event: string; secondsSinceStartOfGame: number }[]) =>
      records.filter(({ event }) => event.endsWith('_END')).map((record) => record.secondsSinceStartOfGame);
    expect([endsOf(playByPlayDto), [...new Set(endsOf(playTimeDto))]]).toEqual([
      [180, 1279],
      [180, 1279],
    ]);
  });
});

test('what is told after the end of the first half belongs to its last second', async () => {
  // Between the halves the clock stands on 60 - 10 = 50, so the goal at 61 gets that second and
  // sorts behind the end of the half.
  const video = await TrackedVideo.start().track('10 START, 60 END, 61 GOAL A');
  expect((await video.save()).slice(1)).toEqual(['FIRST_HALF_END HOME T1 0:50 50', 'GOAL HOME T1 0:50 50']);
});

test('nobody leaves behind the end of a half that is ended where the clock still stood when the game went on', async () => {
  const video = await TrackedVideo.start().track('0 START, 300 GOAL A, 900 TIME_OUT A');
  const records = video.tracker.videoPlayByPlayEvents$.value;
  const eventTime = { ...records.at(-1)!.eventTime, secondsSinceStartOfGame: 940 };
  // The number in seq marks the event as stored, so its 940 is already game time and isn't
  // converted again.
  const left = { playerId: video.player('A').id, eventType: 'PLAY_TIME_END', eventTime, seq: 1 } as const;
  const goOn = await TrackedVideo.goOn(records, [left]).track('900, 1000 END');
  await goOn.save();
  const times = goOn.uploads[0].playTimeDto.map((time) => time.secondsSinceStartOfGame);
  // The time-out stops the clock at 900 and nothing starts it again, so the half ends on 900
  // though END is pressed at 1000. The stored 940 would lie behind that; retimePlayTime goes
  // through the events from the last to the first and pulls it down to 900.
  expect([...new Set(times)]).toEqual([900]);
});

test('players play from the throw-off on, also for a user who has looked for it too far ahead', async () => {
  const video = TrackedVideo.start();
  // No exchange may lie before an earlier one, so a second reached by looking ahead, 500 or 900,
  // could push the players' entries behind the throw-offs at 10 and 200. They have to come out at
  // 0 and 91.
  await video.track('500, 10 START, 100 END, 900 2_MIN A, 200 START, 300');
  await video.save();
  const times = video.uploads[0].playTimeDto.map(({ event, secondsSinceStartOfGame }) =>
    [event, secondsSinceStartOfGame].join(' '),
  );
  expect([...new Set(times)]).toEqual(['PLAY_TIME_START 0', 'PLAY_TIME_END 90', 'PLAY_TIME_START 91']);
});

test('an exchange has its own second, also when the video had run on before while nobody watched', async () => {
  const video = await TrackedVideo.start().track('10 START, 100 GOAL A, 900, 150 2_MIN B, 200 END');
  await video.save();
  const times = video.uploads[0].playTimeDto.filter(({ event }) => event === 'PLAY_TIME_END');
  // B leaves at 150 - 10 = 140, since the latest event before it is the goal at 100; that the
  // video had been at 900 doesn't count. The others leave with the half at 200 - 10 = 190.
  expect([...new Set(times.map((time) => time.secondsSinceStartOfGame))]).toEqual([140, 190]);
});

describe('the second half', () => {
  // Whether START is pressed at the end of the first half, just behind it or far before it, the
  // second half starts at 1002, two seconds behind the end at 1000. The goal at 1003 is thus one
  // second into it, 821 + 1 = 822.
  test.each(['1000', '1000.4 , 1001.2', '600'])('begins behind the first, pressed at %s', async (second) => {
    const video = TrackedVideo.start();
    await video.track(`${FIRST_HALF}, ${second} START`.replaceAll(' ,', ','));
    await video.track('1003, 1003 GOAL a');
    expect(video.clock).toBe('00:01 T2 START');
    expect((await video.save()).slice(-2)).toEqual([
      'SECOND_HALF_START VISITOR T2 0:00 821',
      'GOAL VISITOR T2 0:01 822',
    ]);
    const start = video.uploads[0].playTimeDto.at(-1);
    expect(start).toMatchObject({ event: 'PLAY_TIME_START', halftime: 'T2', secondsSinceStartOfGame: 821 });
  });

  test('can begin where the video is over, and be gone on with', async () => {
    const video = await TrackedVideo.start().track(`${FIRST_HALF}, 1000 START`);
    const goOn = TrackedVideo.goOn(video.tracker.videoPlayByPlayEvents$.value);
    // The half starts at 1002, a second that this video never reaches. The tracker must take 1000
    // as its place all the same, or the continued game would have no clock.
    goOn.tracker.onVideoProgress(1000, true);
    expect([goOn.clock, goOn.tracker.isVideoInPlace$.value]).toEqual(['00:00 T2 START', true]);
  });

  test('does not begin by a suspension that is added at half time', async () => {
    const video = TrackedVideo.start();
    await video.track(`${FIRST_HALF}, 300`);
    // A look back to 300 shows the time of that moment, 300 - 120 = 180, but with a standing
    // clock, as the half has ended.
    expect(video.clock).toBe('03:00 T1 STOP');
    expect(video.tracker.gameRunning$.value).toBe(false);
  });
});

test('until the video is in its place there is no clock, and after the game neither', async () => {
  const video = TrackedVideo.start();
  video.tracker.addClockEvent('START');
  expect(video.tracker.gameRunning$.value).toBe(false);
  await video.track(`${FIRST_HALF}, 1300 START, 1500`);
  await video.tracker.endGame();
  video.tracker.addClockEvent('START');
  expect([video.tracker.gameRunning$.value, video.tracker.gameEnded$.value]).toEqual([false, true]);
});

test('a game that goes on knows who sits out a suspension', async () => {
  const video = TrackedVideo.start();
  await video.track('120 START, 200 2_MIN A');
  video.bringBack('A', 'X', '2_MIN');
  await video.track('300 2_MIN B, 400 RED_CARD C, 500 GOAL D');
  const continued = TrackedVideo.goOn(video.tracker.videoPlayByPlayEvents$.value);
  // The groups are the court with the number of each place, the bench, those serving a suspension
  // and those with a card. X came on for A, so A's suspension is over and he is on the bench. A
  // continued game numbers its places anew, from 1 to 5.
  expect(continued.places).toBe('G1 D2 E3 F4 X5 | A K Y | B | C');
});

test('a game that goes on knows who sits out a suspension that was given to another player afterwards', async () => {
  const video = await TrackedVideo.start().track('120 START, 200 2_MIN A, 300 GOAL B');
  const records = video.tracker.videoPlayByPlayEvents$.value;
  // The suspension no longer names a player. That A left in its very second is all that still
  // tells who sits it out.
  const corrected = records.map((record) =>
    record.event === '2_MIN' ? { ...record, offensePlayer: undefined } : record,
  );
  const { eventTime } = records[1];
  const left = { playerId: video.player('A').id, eventType: 'PLAY_TIME_END', eventTime } as const;
  expect(TrackedVideo.goOn(corrected, [left]).places).toBe('G1 B2 C3 D4 E5 F6 | K X Y | A | ');
});

describe('a suspension that is given to another player', () => {
  // The first string is the court after the correction, the second after the delete. A gets his
  // place 2 back when B takes over the suspension, and B leaves 3 empty until it is deleted. X
  // comes from the bench, so A stays off, and the delete brings X on in the empty place 2.
  test.each([
    ['2_MIN', 'B', 'G1 C4 D5 E6 F7 A2 | K X Y | B | ', 'G1 C4 D5 E6 F7 A2 B3 | K X Y |  | '],
    ['RED_CARD', 'B', 'G1 C4 D5 E6 F7 A2 | K X Y |  | B', 'G1 C4 D5 E6 F7 A2 B3 | K X Y |  | '],
    ['2_MIN', 'X', 'G1 B3 C4 D5 E6 F7 | K Y A | X | ', 'G1 B3 C4 D5 E6 F7 X2 | K Y A |  | '],
  ] as const)('%s: %s sits it out, and comes back when it is deleted', async (event, player, places, afterwards) => {
    const video = await TrackedVideo.start().track(`120 START, 300 ${event} A`);
    video.correct(300, player);
    expect(video.places).toBe(places);
    await video.delete(300);
    expect(video.places).toBe(afterwards);
  });

  test('changes nothing on court once it is over', async () => {
    const video = await TrackedVideo.start().track('120 START, 300 2_MIN A');
    video.bringBack('A', 'X', '2_MIN');
    const { places } = video;
    video.correct(300, 'B');
    expect(video.places).toBe(places);
  });
});

describe('a deleted suspension', () => {
  // After the event come the player chosen when the tracker asks who comes on, the substitute
  // already on court, the places afterwards and the player whose entry is recorded. With a
  // substitute on court no place is free, so nothing is asked and nobody enters. Without a choice
  // the suspended player himself returns.
  test.each([
    ['is served: someone of the bench comes on', '2_MIN', 'X', undefined, 'G1 B3 C4 D5 E6 F7 X2 | K Y A |  | ', 'X'],
    ['is served, and the bench is empty', '2_MIN', undefined, undefined, 'G1 B3 C4 D5 E6 F7 A2 | K X Y |  | ', 'A'],
    ['is over', '2_MIN', 'Y', 'X', 'G1 B3 C4 D5 E6 F7 X2 | K Y A |  | ', undefined],
    ['was a card', 'RED_CARD', 'X', undefined, 'G1 B3 C4 D5 E6 F7 X2 | K Y A |  | ', 'X'],
    ['was a card, and his substitute plays', 'RED_CARD', 'Y', 'X', 'G1 B3 C4 D5 E6 F7 X2 | K Y A |  | ', undefined],
  ] as const)('that %s', async (_name, event, comesOn, substitute, places, starts) => {
    const video = TrackedVideo.start();
    Object.assign(video, { comesOn });
    await video.track(`120 START, 300 ${event} A, 300 STOP, 360 START, 400 GOAL B`);
    if (substitute) video.bringBack('A', substitute, event);
    await video.delete(300);
    expect(video.places).toBe(places);
    expect(video.steps).toEqual(substitute ? [] : ['asked']);
    // The clock ran on.
    expect(video.tracker.videoPlayByPlayEvents$.value.at(-1)!.eventTime).toMatchObject({
      minutesSinceHalftime: 4,
      secondsSinceHalftime: 40,
    });
    // The stop at 300 and the start at 360 go with the suspension. The goal at 400 then falls on
    // 400 - 120 = 280, where it would be 220 with the stop left in.
    expect(await video.save()).toEqual(['FIRST_HALF_START HOME T1 0:00 0', 'GOAL HOME T1 4:40 280']);
    const last = video.uploads[0].playTimeDto.at(-1)!;
    const started = last.event === 'PLAY_TIME_START' ? last.playerId : undefined;
    expect(started).toBe(starts && video.player(starts).id);
  });

  test('leaves a later one of the same player alone', async () => {
    const video = TrackedVideo.start();
    await video.track('120 START, 300 2_MIN A');
    // A himself comes back, which ends the first suspension. Deleting it must not free him from
    // the second one, which he still serves.
    video.bringBack('A', 'A', '2_MIN');
    await video.track('500 2_MIN A');
    await video.delete(300);
    expect([video.places, video.steps]).toEqual(['G1 B3 C4 D5 E6 F7 | K X Y | A | ', []]);
  });

  test('takes along what was recorded with it, but no half', async () => {
    const video = TrackedVideo.start();
    await video.track('120 START, 300 2MIN_PROVOKE a, 300 2_MIN A, 300 END');
    await video.delete(300);
    // The provoked suspension shares the second 300 and goes with the deleted one. The end of the
    // half has the same second but has to stay, or the half would be open again.
    expect(await video.save()).toEqual(['FIRST_HALF_START HOME T1 0:00 0', 'FIRST_HALF_END VISITOR T1 3:00 180']);
    expect(video.places).toContain('A2');
  });

  test('in a lite game frees its player', async () => {
    const video = TrackedVideo.start('LITE_MODE');
    await video.track('120 START, 300 2_MIN A');
    video.player('A').suspensionType = 'REGULAR_SUSPENSION';
    await video.delete(300);
    expect([video.player('A').suspensionType, video.steps]).toEqual([undefined, []]);
  });
});

test('a deleted time-out can be taken again', async () => {
  const video = await TrackedVideo.start().track('0 START, 40 TIME_OUT A, 300 TIME_OUT A');
  for (const index of [0, 1]) video.game.applyTimeOut({ teamMarker: 'HOME', index });
  await video.delete(40);
  // One time-out is left, and it counts in the first slot although it was taken as the second.
  // That opens the second slot again.
  expect(video.game.homeTimeOuts$.value).toEqual(['taken', 'open', 'disabled']);
});

test('whoever only looks on leaves the records of another device alone', async () => {
  const video = await TrackedVideo.start().track('120 START, 300 GOAL A');
  const goOn = TrackedVideo.goOn(video.tracker.videoPlayByPlayEvents$.value);
  await goOn.tracker.saveGame();
  expect(goOn.uploads).toEqual([]);
  await goOn.track('400 GOAL a');
  goOn.network = Promise.reject(new Error('offline'));
  await goOn.tracker.saveGame();
  goOn.network = Promise.resolve();
  await goOn.tracker.saveGame();
  await goOn.tracker.saveGame();
  // Of four saves one uploads. The first has nothing new to send, the second fails and leaves the
  // goal unsent, the third sends it, and the fourth again finds nothing new.
  expect(goOn.uploads.map(({ goalsVisitor }) => goalsVisitor)).toEqual([1]);
});

const LEFT = ['game left', 'pending games', '/account/3/game/search'];

// A no gives up the records of this device: nothing more is uploaded, none count as unsent, and
// even a plain save leaves the game and ends it here. A yes uploads over the other state, which
// makes the second upload.
test.each([
  ['saveGame', true, []],
  ['saveGame', false, LEFT],
  ['endGame', true, ['statistics', 'success', ...LEFT]],
  ['endGame', false, ['statistics', ...LEFT]],
] as const)('the user decides about a game that was also tracked elsewhere (%s, %s)', async (save, isKept, steps) => {
  const video = await TrackedVideo.start().track('0 START, 300 GOAL A, 600 END, 700 START, 800 GOAL a');
  await video.tracker.saveGame();
  const playByPlayDto = video.uploads[0].playByPlayDto.map((it) => ({ ...it, timestamp: '2026-01-31T12:00:00Z' }));
  video.savedElsewhere = { gameEnded: false, playByPlayDto };
  video.saysYes = () => isKept;
  await video.track('1000 GOAL A');
  await video.tracker[save]();
  expect(video.uploads).toHaveLength(isKept ? 2 : 1);
  expect([video.steps, video.row]).toMatchObject([steps, { hasUnsentRecords: false }]);
  expect(video.tracker.gameEnded$.value).toBe(steps.length > 0);
});

test('the user is asked again about what was saved elsewhere before his answer', async () => {
  const video = await TrackedVideo.start().track('0 START, 300 GOAL A');
  const answers = [true, false];
  const saveElsewhere = (timestamp: string) => {
    video.savedElsewhere = { gameEnded: false, playByPlayDto: [{ timestamp } as PlayByPlayDto] };
  };
  saveElsewhere('2026-01-31T12:00:00Z');
  // Each question is answered just after the other device has saved once more, an hour later by
  // its timestamp. The first yes doesn't cover that newer state, so the tracker has to ask again,
  // and the no then keeps everything from being uploaded.
  video.saysYes = () => {
    saveElsewhere('2026-01-31T13:00:00Z');
    return answers.shift()!;
  };
  await video.tracker.saveGame();
  expect([video.uploads, answers]).toEqual([[], []]);
});

test('a game that has ended elsewhere waits on the device until it ends here, too', async () => {
  const video = await TrackedVideo.start().track('0 START, 300 GOAL A, 600 END, 700 START, 800 GOAL a');
  video.savedElsewhere = { gameEnded: true, playByPlayDto: [] };
  await video.tracker.saveGame();
  // The save keeps the records on the device and marks them for upload instead of sending them to
  // an ended game. Ending the game here clears both marks.
  expect(video.row).toMatchObject({ isUploadPending: 1, hasUnsentRecords: true });
  await video.tracker.endGame();
  expect(video.row).toMatchObject({ isUploadPending: 0, hasUnsentRecords: false });
});

describe('the end of the game', () => {
  const play = () => TrackedVideo.start().track(`${FIRST_HALF}, 1300 START, 1500 GOAL a`);

  test('waits for a save, uploads the result and leads to the past games', async () => {
    const video = await play();
    let answer!: () => void;
    video.network = new Promise<void>((resolve) => (answer = resolve));
    const saving = video.tracker.saveGame();
    const ending = video.tracker.endGame();
    // The timeout runs only after the promise callbacks that are already due. An end that didn't
    // wait for the pending save would have left its first steps by now.
    await new Promise((resolve) => setTimeout(resolve));
    expect(video.steps).toEqual([]);
    answer();
    await Promise.all([saving, ending]);
    // After the end a save does nothing, which is why the uploads below are two and not three.
    await video.tracker.saveGame();
    expect(video.steps).toEqual(['statistics', 'success', 'game left', 'pending games', '/account/3/game/search']);
    expect(video.uploads.map(({ gameStatus }) => gameStatus)).toEqual(['saved', 'ended']);
    // The game ends where the video stands, at 1500, the second of the last goal: 821 + 200 =
    // 1021.
    expect(video.uploads[1].playByPlayDto.at(-1)).toMatchObject({
      event: 'SECOND_HALF_END',
      secondsSinceStartOfGame: 1021,
    });
    expect(video.row).toMatchObject({ isUploadPending: 0, hasUnsentRecords: false });
  });

  test('without a network keeps the game for later', async () => {
    const video = await play();
    video.network = Promise.reject(new Error('offline'));
    await video.tracker.saveGame();
    expect([video.tracker.lastGameSave$.value, video.row]).toMatchObject([false, { hasUnsentRecords: true }]);
    await video.tracker.endGame();
    expect(video.steps).toEqual(['statistics', 'danger', 'game left', 'pending games', '/account/3/game/search']);
    // The upload fails, but the device has room for the game, so the user may leave: the row waits
    // there for a later upload.
    expect(video.row).toMatchObject({ isUploadPending: 1, hasUnsentRecords: true });
  });

  test.each([
    ['until the network is back', true, ['statistics', 'statistics', 'statistics', 'success']],
    ['unless the user gives it up', false, ['statistics', 'statistics']],
  ])('without a network and without space stays in the page %s', async (_until, isSaved, steps) => {
    const video = await play();
    video.network = Promise.reject(new Error('offline'));
    video.hasSpace = false;
    const answers = [true, isSaved];
    // The first answer is always yes and leads to another attempt. At the second question one
    // answer is left; if the game is to be saved, the network returns just before it, so the third
    // attempt succeeds. Otherwise the answer is no, and the page is left after two attempts.
    video.saysYes = () => {
      if (answers.length === 1 && isSaved) video.network = Promise.resolve();
      return answers.shift()!;
    };
    await video.tracker.endGame();
    expect(video.steps).toEqual([...steps, 'game left', 'pending games', '/account/3/game/search']);
    // The six records are the start, goal and end of each half.
    expect(video.uploads.map(({ playByPlayDto }) => playByPlayDto.length)).toEqual(isSaved ? [6] : []);
    expect(video.row).not.toMatchObject({ isUploadPending: 1 });
  });
});
