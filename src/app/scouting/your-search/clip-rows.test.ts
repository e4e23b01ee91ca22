/*
 * Checks how clips become table rows and which rows pass the user's filters. The helpers start
 * from a plain goal and from filters that exclude no event except the marks of the clock, so a
 * case names only what it changes. The expected values cover both sides of the game, the game
 * systems, the names and numbers of players, and the order of time stamps.
 */
import type { Player } from '../../accounts/team.model';
import type { ScoutingClipDto } from '../../api/model/scouting.model';
import { compareCells } from '../../core/widgets/stats-table/compare-cells';
import {
  everyDefenseEvent,
  everyOffenseEvent,
  everySystemAndPhase,
  noTimeEvent,
  toggleEvent,
  wholeGame,
} from '../clip-filter';
import { type ClipRowFilter, eventTableColumns, isRowChosen, toClipRows } from './clip-rows';

/**
 * A goal at 307 seconds, which is 5 × 60 + 7 and shows as 05:07.
 */
const clip = (other: Partial<ScoutingClipDto>): ScoutingClipDto =>
  ({ id: 1, event: 'GOAL', halftime: 'T1', secondsSinceStartOfGame: 307, ...other }) as ScoutingClipDto;
const filter = (other: Partial<ClipRowFilter> = {}): ClipRowFilter => ({
  systemPhase: everySystemAndPhase(),
  time: wholeGame(),
  offenseEvents: everyOffenseEvent(),
  defenseEvents: everyDefenseEvent(),
  timeEvents: noTimeEvent(),
  gameSystems: [],
  ...other,
});
/**
 * Goes through `toClipRows` as well, so the side of a clip is set the way the table does it. An
 * empty list of players is enough, since the filter reads the clip and not the names.
 */
const isListed = (found: Partial<ScoutingClipDto>, isOffense: boolean, chosen: ClipRowFilter) =>
  isRowChosen(toClipRows([clip(found)], isOffense, [])[0], chosen);

const onlyAssists = everyOffenseEvent();
// Everything is ticked at first: this unticks it all, and the next call ticks assists alone.
// Without this step all offense events would stay chosen.
toggleEvent(onlyAssists, 'allOffenseEvents', 'allOffenseEvents');
toggleEvent(onlyAssists, 'allOffenseEvents', 'totalAssist');

// A goal is listed in offense because assists are searched as goals. In defense a lost ball counts
// only with a `defensePlayer`. The time-out is ticked below but still isn't listed, as it belongs
// to no ticked event.
it.each<[Partial<ScoutingClipDto>, isOffense: boolean, isListed: boolean]>([
  [{ event: 'GOAL' }, true, true],
  [{ event: 'SAVE' }, true, false],
  [{ event: 'GOAL' }, false, true],
  [{ event: 'LOST_BALL' }, false, false],
  [{ event: 'LOST_BALL', defensePlayer: 9 }, false, true],
  [{ event: 'TIME_OUT' }, true, false],
])(
  'of all events in defense and only assists in offense, %j (offense: %s) is listed: %s',
  (found, isOffense, expected) => {
    const timeEvents = { ...noTimeEvent(), timeOut: true };
    expect(isListed(found, isOffense, filter({ offenseEvents: onlyAssists, timeEvents }))).toBe(expected);
  },
);

it('lists marks of the clock only on demand', () => {
  expect(isListed({ event: 'TIME_OUT' }, true, filter())).toBe(false);
  expect(isListed({ event: 'TIME_OUT' }, true, filter({ timeEvents: { ...noTimeEvent(), timeOut: true } }))).toBe(true);
});

it("goes by the first action of a clip's game system", () => {
  // The filter is made of `categoryName` and `actionName`; the display name 'Run' differs from
  // 'run1' on purpose, to show that it plays no part.
  const action = (actionName: string) => ({ categoryName: 'Fast', actionName, actionDisplayName: 'Run' });
  const chosen = filter({ gameSystems: ['Fast:run1'] });
  // Called without actions this gives an empty list, which can't match a chosen game system.
  const isFound = (...actions: object[]) => isListed({ gameSystem: JSON.stringify(actions) }, true, chosen);
  expect([isFound(action('run1'), action('run2')), isFound(action('run2'), action('run1')), isFound()]).toEqual([
    true,
    false,
    false,
  ]);
});

it('tells who was on court, and nothing about players that it does not know', () => {
  const players = [
    { id: 3, name: 'Ada', backNumber: 7 },
    { id: 4, name: 'Bea', backNumber: 12 },
  ] as Player[];
  // Player 77 is unknown: as defender he gives an empty name, and among those on court he is left
  // out. The ids come as 4 and 3, but the numbers follow the order of `players`: '7, 12'.
  const found = clip({ offensePlayer: 3, defensePlayer: 77, offense: '4:3:77' });
  const [row] = toClipRows([found], true, players);
  expect(row).toMatchObject({
    offensePlayer: 'Ada',
    defensePlayer: '',
    offense: '7, 12',
    defense: '',
    time: 'T1 05:07',
  });
});

it('sorts time stamps by time, not by the day of the month', () => {
  const { text } = eventTableColumns.find(({ prop }) => prop === 'timestamp')!;
  // The later date has the smaller day, so sorting by a text that starts with the day would put
  // February first.
  const days = ['2026-02-01T18:05:07', '2026-01-31T18:05:07'].map((timestamp) => clip({ timestamp }));
  const [february, january] = toClipRows(days, true, []).map((row) => text!(row));
  expect(compareCells(january, february)).toBeLessThan(0);
});
