/*
 * Defines the columns of the event grid and how a record's values turn into cell text. One list of
 * sixteen columns serves three variants, two of which add an actions column at the right edge.
 * Columns with a `text` function build their cell from the record, through the helpers at the end
 * or those of the game engine; the others name just the property.
 */
import type { StatsColumn } from '../../../core/widgets/stats-table/stats-column.model';
import { backNumbersText } from '../../../game-engine/records/game-player-map';
import { gameSystemFieldText } from '../../../game-engine/records/game-system-text';
import type { EventTime, PlayByPlayRecord, PlayerRef } from '../../../stats-library';
import { removeUnderscore } from '../event-text';

type GridColumn = StatsColumn<PlayByPlayRecord>;

const words = { isText: true } as const;
/**
 * Marks what a narrow view can do without. Team, possessions, event and time lack the mark, which
 * makes the four columns that the grid's test expects on a phone.
 */
const extra = { isExtra: true } as const;
const extraWords = { ...words, ...extra } as const;

/** Each as wide as its longest word needs. */
const eventColumns: readonly GridColumn[] = [
  { prop: 'teamName', name: 'Team', width: 96, frozenLeft: true, ...words },
  { prop: 'possessions', code: 'POSS', width: 46 },
  { prop: 'event', name: 'Event', width: 98, ...words, text: ({ event }) => removeUnderscore(event) },
  { prop: 'eventTime', name: 'Time', width: 88, ...words, text: ({ eventTime }) => timeText(eventTime) },
  { prop: 'phase', name: 'Phase', width: 92, ...extraWords },
  { prop: 'defenseSystem', code: 'DefS', width: 50, ...extraWords },
  { prop: 'offenseSystem', code: 'OffS', width: 104, ...extraWords },
  { prop: 'offensePlayer', code: 'OffPN', width: 50, ...extra, text: (row) => numberOf(row.offensePlayer) },
  { prop: 'assistantPlayer', code: 'AssPN', width: 50, ...extra, text: (row) => numberOf(row.assistantPlayer) },
  { prop: 'defensePlayer', code: 'DeffPN', width: 54, ...extra, text: (row) => numberOf(row.defensePlayer) },
  { prop: 'executionPosition', code: 'SHOTPOSI', width: 90, ...extraWords },
  { prop: 'shotLocation', code: 'SHOTLOC', width: 74, ...extra },
  {
    prop: 'offense',
    name: 'Offense',
    width: 90,
    ...extraWords,
    text: ({ offense }) => backNumbersText(offense),
  },
  {
    prop: 'defense',
    name: 'Defense',
    width: 90,
    ...extraWords,
    text: ({ defense }) => backNumbersText(defense),
  },
  {
    prop: 'gameSystem',
    name: 'GameSystem',
    width: 102,
    ...extraWords,
    text: (row) => gameSystemFieldText(row.gameSystem),
  },
  { prop: 'important', name: 'Important', width: 78, ...extraWords },
];

const actions = { prop: 'actions', name: 'Actions', frozenRight: true, ...extra } as const;

/**
 * The variants share the same column objects and differ in the last column: 70 wide for one icon,
 * 120 for two. They hold 16, 17 and 17 columns.
 */
export const gridColumns = {
  plain: eventColumns,
  /** With a pencil for each row. */
  editable: [...eventColumns, { ...actions, width: 70 }],
  /** With pencil and bin. */
  deletable: [...eventColumns, { ...actions, width: 120 }],
};

/** "T2-05:07-18:32:10": on the game clock, then on the wall. */
function timeText({ halftime, minutesSinceHalftime, secondsSinceHalftime, timestamp }: EventTime): string {
  // Pads both parts to two digits, so 5 minutes and 7 seconds read "05:07".
  const [minutes, seconds] = [minutesSinceHalftime, secondsSinceHalftime].map((part) => String(part).padStart(2, '0'));
  // `toTimeString` gives the time in the zone of the device, and its first eight characters are
  // hours, minutes and seconds.
  const wallClock = new Date(timestamp).toTimeString().slice(0, 8);
  return `${halftime}-${minutes}:${seconds}-${wallClock}`;
}

/**
 * An event without such a player yields undefined here instead of failing.
 */
function numberOf(player?: PlayerRef): number | null | undefined {
  return player?.backNumber;
}
