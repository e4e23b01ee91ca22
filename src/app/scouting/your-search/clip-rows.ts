/*
 * Prepares clips for the table of Your Search: it builds the rows, decides which of them pass the
 * filters, and describes the columns. `toClipRows` resolves player ids to names and numbers once
 * per list, and each row keeps its clip. The filter works on that clip and on `offenseEvent`,
 * while the columns take ready texts from the row or derive theirs from the clip. Event codes come
 * from the shared event map, so a ticked box and a counter mean the same event.
 */
import type { Player } from '../../accounts/team.model';
import type { ScoutingClipDto } from '../../api/model/scouting.model';
import type { StatsColumn } from '../../core/widgets/stats-table/stats-column.model';
import { parseGameSystemField } from '../../stats-library';
import { breakable } from '../../stats-library/figure-text';
import { formatMinutesSeconds } from '../../stats-library/time-text';
import {
  type DefenseEventsSelection,
  isClipChosen,
  type OffenseEventsSelection,
  type SystemPhaseSelection,
  timeEventBoxes,
  type TimeEventsSelection,
  type TimeOfEventsSelection,
} from '../clip-filter';
import {
  type ScoutingEventProp,
  scoutingEventDefenseProps,
  scoutingEventOffenseProps,
  scoutingEventPropMap,
} from '../event-map';

/** A clip as Your Search lists it. */
export interface ClipTableRow {
  /**
   * Kept whole, because the filter and many columns need fields that the row doesn't repeat.
   */
  clip: ScoutingClipDto;
  id: number;
  /** Of the team's own attack; false for what its opponents did. */
  offenseEvent: boolean;
  gameName: string;
  time: string;
  offensePlayer: string;
  defensePlayer: string;
  /** Numbers of those on court. */
  offense: string;
  defense: string;
}

/** Turns clips into rows. `players` are all that the device knows. */
export function toClipRows(
  clips: readonly ScoutingClipDto[],
  offenseEvent: boolean,
  players: readonly Player[],
): ClipTableRow[] {
  // Keys are text, so that an id matches whether it comes as a number or as a string.
  const names = new Map(players.map(({ id, name }) => [String(id), name]));
  // An unknown or missing player gives an empty text, not 'undefined'.
  const nameOf = (id: unknown) => names.get(String(id)) ?? '';
  return clips.map((clip) => ({
    clip,
    id: clip.id,
    offenseEvent,
    gameName: `${clip.gameHomeTeam} vs ${clip.gameVisitorTeam} ${clip.gameDate}`,
    time: `${clip.halftime} ${formatMinutesSeconds(clip.secondsSinceStartOfGame)}`,
    offensePlayer: nameOf(clip.offensePlayer),
    defensePlayer: nameOf(clip.defensePlayer),
    offense: numbersOf(clip.offense, players),
    defense: numbersOf(clip.defense, players),
  }));
}

function numbersOf(ids: string | null | undefined, players: readonly Player[]): string {
  // The ids are joined by colons: '4:3:77' gives three. Null or undefined makes an empty set, and
  // so an empty cell.
  const onCourt = new Set(ids?.split(':'));
  const numbers = players.filter(({ id }) => onCourt.has(String(id))).map(({ backNumber }) => backNumber);
  // A number that two of these players share is listed once.
  return [...new Set(numbers)].join(', ');
}

/** What the user has ticked. */
export interface ClipRowFilter {
  systemPhase: SystemPhaseSelection;
  time: TimeOfEventsSelection;
  offenseEvents: OffenseEventsSelection;
  defenseEvents: DefenseEventsSelection;
  timeEvents: TimeEventsSelection;
  /** "category:action". */
  gameSystems: readonly string[];
}

/**
 * All three must agree: system, phase and time, then the event, then the game system. An unticked
 * event thus can't be brought back by a matching game system.
 */
export function isRowChosen(row: ClipTableRow, filter: ClipRowFilter): boolean {
  return (
    isClipChosen(row.clip, filter.systemPhase, filter.time) &&
    isEventChosen(row, filter) &&
    isGameSystemChosen(row.clip, filter.gameSystems)
  );
}

function isEventChosen({ clip, offenseEvent }: ClipTableRow, filter: ClipRowFilter): boolean {
  const { offenseEvents, defenseEvents, timeEvents } = filter;
  // Marks of the clock, such as time-outs, have boxes of their own. This must come before the
  // shortcut below, or unticked marks would be listed whenever all events are chosen.
  const mark = timeEventBoxes.find(({ code }) => code === clip.event);
  if (mark && !timeEvents[mark.flag]) return false;
  // Needs both sides to be complete. It also lets through a ticked mark and clips whose event is
  // in neither list, which the comparison further down would refuse.
  if (offenseEvents.allOffenseEvents && defenseEvents.allDefenseEvents) return true;
  // Each side has its own boxes, and the same code can stand in both: a 'GOAL' is looked up as
  // scored or assisted in offense and as received in defense.
  const props: readonly ScoutingEventProp[] = offenseEvent ? scoutingEventOffenseProps : scoutingEventDefenseProps;
  const ticked: Partial<Record<string, boolean>> = offenseEvent ? offenseEvents : defenseEvents;
  return props.some((prop) => {
    const { ev, scoutingFilters } = scoutingEventPropMap[prop];
    // Provoked events count only if a defender is recorded. A lost ball without `defensePlayer`
    // fails here, even with its box ticked.
    const isWon = !scoutingFilters?.requireDefensePlayer || !!clip.defensePlayer;
    // Compared by code alone, so a goal is listed when either goals or assists are ticked.
    return ticked[prop] && ev === clip.event && isWon;
  });
}

/** A clip belongs to the first of its actions. */
function isGameSystemChosen({ gameSystem }: ScoutingClipDto, chosen: readonly string[]): boolean {
  // Nothing chosen means no restriction, so clips without a game system pass as well.
  if (!chosen.length) return true;
  const [first] = parseGameSystemField(gameSystem);
  // Without any action there is no first one, and such a clip fails as soon as a game system is
  // chosen. With 'Fast:run1' chosen, a clip that starts with run2 and goes on to run1 fails too.
  return !!first && chosen.includes(`${first.categoryName}:${first.actionName}`);
}

/**
 * Where `text` is left out, `prop` is the name of a field of the row, such as `offensePlayer` or
 * `time`. Where `prop` is no such field, as with `eventN` or `result`, `text` has to supply the
 * value.
 */
const column = (
  prop: string,
  name: string,
  width: number,
  text?: (row: ClipTableRow) => string | number | null | undefined,
): StatsColumn<ClipTableRow> => ({ prop, code: name, width, text, sortable: true, isText: true, frozenLeft: false });

/**
 * Makes a reader for one field of the clip. Only text goes through `breakable`; numbers and
 * missing values are passed on unchanged.
 */
const field = (name: keyof ScoutingClipDto) => (row: ClipTableRow) => {
  const value = row.clip[name];
  return typeof value === 'string' ? breakable(value) : (value as number | null | undefined);
};

/** Those that the user can choose from. Their names are codes, the same in every language. */
export const eventTableColumns: readonly StatsColumn<ClipTableRow>[] = [
  column('defensePlayer', 'Defense Player', 80),
  column('defense', 'Defense Setup', 172),
  column('defenseSystem', 'Defense System', 80, field('defenseSystem')),
  column('gameDate', 'Game Date', 80, field('gameDate')),
  column('gameName', 'Name of the Game', 260, ({ clip }) => gameText(clip)),
  column('gameSystem', 'Game System', 134, ({ clip }) => gameSystemText(clip)),
  column('halftime', 'Period', 58, field('halftime')),
  column('eventN', 'N° Event', 60, field('orderId')),
  column('offensePlayer', 'Player', 124),
  column('phase', 'Phase', 80, field('phase')),
  column('possessions', 'Possessions', 80, field('possessions')),
  column('offenseSystem', 'Offense System', 110, field('offenseSystem')),
  column('offense', 'Offense Setup', 150),
  column('result', 'Result', 162, field('event')),
  column('shooterPosition', 'Shooter Position', 80, field('executionPosition')),
  column('shotLocation', 'Shot Location', 80, field('shotLocation')),
  column('teamName', 'Team', 98, field('teamName')),
  column('time', 'Time', 82),
  column('timestamp', 'Time Stamp', 96, field('timestamp')),
];

/**
 * The order here is the order of the columns at first, not that of `eventTableColumns`.
 */
const SHOWN_AT_FIRST = [
  'eventN',
  'gameName',
  'halftime',
  'teamName',
  'result',
  'offenseSystem',
  'gameSystem',
  'time',
  'offensePlayer',
  'defense',
];
/**
 * The lookup is asserted to succeed, so each name above must be the `prop` of a column; a misspelt
 * one would put undefined into the list without a compile error.
 */
export const firstEventTableColumns = SHOWN_AT_FIRST.map((shown) =>
  eventTableColumns.find(({ prop }) => prop === shown)!,
);

/** The day stays in one piece. */
const gameText = ({ gameHomeTeam, gameVisitorTeam, gameDate }: ScoutingClipDto): string =>
  `${gameHomeTeam} vs ${gameVisitorTeam} ${gameDate.replaceAll('-', '\u2011')}`;

/**
 * The zero-width space after the colon lets a narrow cell break the line there. The columns above
 * call this inside an arrow function, because the constant doesn't exist yet when that list is
 * built; passing it directly would throw on load.
 */
const gameSystemText = ({ gameSystem }: ScoutingClipDto): string =>
  parseGameSystemField(gameSystem)
    .map(({ categoryName, actionDisplayName }) => `${categoryName}:\u200b${actionDisplayName}`)
    .join(', ');
