/*
 * Tests how records are counted, stored and written out as text. Two sample records, a goal of the
 * second half and a time-out of the first that is derived from it, feed both the storage test and
 * the file test. The other tests bring their own small input.
 */
import type { EventType, PlayByPlayRecord, TeamMarker } from '../../stats-library';
import { createGame, createPlayer } from '../engines/team.fixture';
import { buildGamePlayerMap } from './game-player-map';
import { gameSystemFieldText } from './game-system-text';
import { playByPlayCsv } from './play-by-play-csv';
import { nextPossession, noPossession } from './possessions';
import { convertPbpModelToPbpDto } from './record-dto';

/**
 * Ids follow the letter's character code, as the storage test expects: A is 65, B is 66 and G is
 * 71.
 */
const player = (letter: string) => {
  const { id, backNumber, name, position } = createPlayer(letter);
  return { id, backNumber, name, position };
};

const cross = { categoryName: 'Attack', actionDisplayName: 'Cross', colorCode: 'red', actionName: 'CROSS' };

/**
 * The times must fit together: 1925 is 1800 + 2 * 60 + 5, from which the file test gets a second
 * half that starts at 00:30:00.
 */
const goal: PlayByPlayRecord = {
  event: 'GOAL',
  eventTime: {
    halftime: 'T2',
    secondsSinceStartOfGame: 1925,
    minutesSinceHalftime: 2,
    secondsSinceHalftime: 5,
    timestamp: new Date(2026, 2, 1, 20, 0, 0, 7),
  },
  orderId: 4,
  teamMarker: 'VISITOR',
  teamId: 2,
  teamName: 'Visitor',
  possessions: 3,
  possessionId: 5,
  phase: 'FAST_BREAK',
  offensePlayer: player('A'),
  defensePlayer: player('G'),
  assistantPlayer: player('B'),
  offense: [player('A'), player('B')],
  defense: [player('G')],
  defenseSystem: '5:1',
  executionPosition: 'LEFT_WING',
  shotLocation: '7',
  offenseSystem: 'EQUALITY',
  important: true,
  gameSystem: JSON.stringify([cross, { ...cross, actionDisplayName: 'Block' }]),
};

/**
 * Whatever is not overridden comes from the goal, so the team name stays Visitor in the expected
 * rows. The 59.5 seconds show how a fraction is written: 00:01:00.
 */
const timeOut: PlayByPlayRecord = {
  ...goal,
  event: 'TIME_OUT',
  eventTime: { ...goal.eventTime, halftime: 'T1', secondsSinceStartOfGame: 59.5, timestamp: 'as it was stored' },
  teamMarker: 'HOME',
  offensePlayer: undefined,
  defensePlayer: undefined,
  assistantPlayer: undefined,
  offense: [],
  defense: [player('A')],
  executionPosition: undefined,
  shotLocation: undefined,
  important: false,
  gameSystem: undefined,
};

it('counts a possession when the other team does something with the ball', () => {
  // The two numbers are what is expected after the event: the running possession id and the count
  // of the team in that row.
  const events: [TeamMarker, EventType, possessionId: number, possessions: number][] = [
    ['VISITOR', 'TIME_OUT', 0, 0],
    ['HOME', 'FIRST_HALF_START', 1, 1],
    ['HOME', 'GOAL', 1, 1],
    ['VISITOR', '2_MIN', 1, 0],
    ['VISITOR', 'LOST_BALL', 2, 1],
    ['HOME', 'SECOND_HALF_START', 2, 1],
    ['HOME', 'SAVE', 3, 2],
  ];
  // The state runs on from row to row, so their order matters. The visitors' lost ball raises the
  // id from 1 to 2, the start of the second half leaves it there, and the home save makes it 3.
  let state = noPossession;
  const counted = events.map(([team, event]) => {
    state = nextPossession(state, team, event);
    return [team, event, state.possessionId, state.counts[team]];
  });
  expect(counted).toEqual(events);
});

it('stores records flat, with players by id', () => {
  const [stored, storedTimeOut] = JSON.parse(JSON.stringify(convertPbpModelToPbpDto([goal, timeOut])));
  expect(stored).toMatchObject({
    event: 'GOAL',
    minutesSinceHalftime: 2,
    offensePlayer: 65,
    defensePlayer: 71,
    assistantPlayer: 66,
    offense: '65:66',
    defense: '71',
  });
  // The offset is left open so that the test holds in any time zone. The next check makes sure
  // that it is still the same instant.
  expect(stored.timestamp).toMatch(/^2026-03-01T20:00:00\.007[+-]\d\d:\d\d$/);
  expect(new Date(stored.timestamp)).toEqual(goal.eventTime.timestamp);
  expect(storedTimeOut).toMatchObject({ offense: '', timestamp: 'as it was stored', important: false });
  expect(Object.keys(storedTimeOut)).not.toEqual(expect.arrayContaining(['offensePlayer', 'gameSystem', 'id']));
});

// A single action that is not wrapped in a list is read as well.
it.each([
  [undefined, ''],
  ['', ''],
  [JSON.stringify(cross), 'Attack:Cross'],
  [goal.gameSystem, 'Attack:Cross, Attack:Block'],
])('shows the tactical actions %s', (field, text) => expect(gameSystemFieldText(field)).toBe(text));

it('leaves players who sit out a suspension out of the map', () => {
  const game = createGame('G X Y', 'Z');
  game.home.currentPenaltyTime = [createPlayer('S')];
  const names = [...buildGamePlayerMap(game).values()].map(({ name }) => name);
  // An S among these letters would be the suspended player.
  expect(names.join('')).toBe('GXYABCDEFZK');
});

it('writes the play-by-play file by halves', () => {
  // The goal is passed first but belongs to the second half, so it must come out last.
  const [header, ...lines] = playByPlayCsv([goal, { ...timeOut, important: true }, timeOut], 'Home vs Visitor').split(
    '\n',
  );
  expect(header.split('\t ')).toHaveLength(23);
  const pause = 'Home vs Visitor|START|00:01:00|T1|Visitor|TIME_OUT|FAST_BREAK|EQUALITY|5:1||||||||||';
  // The second pause starts where the first ended, but the goal starts with its half and not at
  // the pause before it. The leading space belongs to the header, and the empty last entry follows
  // the final line break.
  expect(lines.map((line) => line.replaceAll('\t ', '|'))).toEqual([
    ` ${pause.replace('START', '00:00:00')}|A|3\ttrue\t`,
    `${pause.replace('START', '00:01:00')}|A|3\tfalse\t`,
    'Home vs Visitor|00:30:00|00:32:05|T2|Visitor|GOAL|FAST_BREAK|EQUALITY|5:1|B|1|A|cb|7|G|gk|LEFT_WING|7|G|A, B' +
      '|3\ttrue\tAttack:Cross, Attack:Block',
    '',
  ]);
  expect(playByPlayCsv([], '')).toMatch(/Game System\n $/);
  // The name is second in its cell and must still get the apostrophe.
  const typed = { ...player('B'), name: '=A1' };
  expect(playByPlayCsv([{ ...timeOut, offense: [player('A'), typed] }], '')).toContain("\t A, '=A1\t");
});
