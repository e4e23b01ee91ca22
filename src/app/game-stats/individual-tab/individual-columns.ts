/*
 * Describes the tables for one player as lists of columns, and turns durations, figures and event
 * times into text. Columns point to a field of the row by prop; where the raw value would not do,
 * a text function takes the row and returns the words. The tab's component holds these lists
 * unchanged, so an edit here reaches its tables directly.
 */
import { formatDate } from '@angular/common';
import type { StatsColumn } from '../../core/widgets/stats-table/stats-column.model';
import type { PlayerEventEntry } from '../../stats-consumers/player-event-entry.model';
import {
  type EventTime,
  formatMinutesSeconds,
  type IndividualStatsDiscipline,
  type IndividualStatsEventPair,
  type IndividualStatsGoalRow,
  type IndividualStatsKpiList,
} from '../../stats-library';
import { breakable, formatFigure } from '../../stats-library/figure-text';

export type KpiRow = IndividualStatsKpiList['kpiModel'][number];

export const formatPlaytime = formatMinutesSeconds;

/**
 * The name picks the format: 3725 seconds under 'Time Played' become "62:05", while a score of
 * -3.25 reads "-3.3". The name has to match exactly, or a time is shown as a plain number.
 */
const kpiText = ({ kpiName, kpi }: KpiRow): string =>
  kpiName === 'Time Played' ? formatPlaytime(kpi) : formatFigure(kpi);

/** The page's style puts these in the middle. */
const figure = { cellClass: () => 'figure' };

export const goalEventColumns: readonly StatsColumn<IndividualStatsGoalRow>[] = [
  { prop: 'phase', width: 90 },
  { prop: 'goal', code: 'G', help: 'Goals', width: 45, ...figure },
  { prop: 'failedShots', code: 'FS', help: 'Failed Shot', width: 45, ...figure },
  { prop: 'saves', code: 'S', help: 'Saves', width: 45, ...figure },
];

export const eventColumns1: readonly StatsColumn<KpiRow>[] = [
  { prop: 'kpiName', name: 'General Stats', width: 120 },
  { prop: 'kpi', width: 60, text: kpiText },
];

export const eventColumns2: readonly StatsColumn<IndividualStatsDiscipline>[] = [
  { prop: 'min2', name: '2 Min', width: 70, ...figure },
  { prop: 'yellowCard', name: 'Yellow Card', width: 70, ...figure },
  { prop: 'redCard', name: 'Red Card', width: 70, ...figure },
  { prop: 'blueCard', name: 'Blue Card', width: 70, ...figure },
];

/**
 * A row pairs a defence event with an offence event: names at the outer edges, figures side by
 * side in the middle.
 */
export const eventColumns3: readonly StatsColumn<IndividualStatsEventPair>[] = [
  { prop: 'defenseEventsName', name: 'EVENTS', width: 110 },
  { prop: 'defenseEvents', name: 'DEFENSE', width: 55, ...figure },
  { prop: 'offenseEvents', name: 'OFFENSE', width: 55, ...figure },
  { prop: 'offenseEventsName', name: 'EVENTS', width: 110, isText: true },
];

export const eventListColumns: readonly StatsColumn<PlayerEventEntry>[] = [
  { prop: 'eventTime', name: 'Time', width: 150, text: ({ eventTime }) => eventTimeText(eventTime) },
  { prop: 'eventType', name: 'Event', width: 150, isText: true, text: ({ eventType }) => breakable(eventType) },
];

/** "T1-05 :07 -18:42:10": on the game clock, then on the wall. */
export function eventTimeText({ halftime, minutesSinceHalftime, secondsSinceHalftime, timestamp }: EventTime): string {
  // Pads to two digits, so 5 and 7 become "05" and "07"; longer values are not cut.
  const [minutes, seconds] = [minutesSinceHalftime, secondsSinceHalftime].map((part) => String(part).padStart(2, '0'));
  // Without a zone argument the wall time is that of the device. The en-US locale is built into
  // Angular and needs no registration.
  return `${halftime}-${minutes} :${seconds} -${formatDate(transformTimeFormat(timestamp), 'HH:mm:ss', 'en-US')}`;
}

/**
 * A timestamp that cannot be parsed gives an invalid Date, on which formatDate throws.
 */
export function transformTimeFormat(timestamp: EventTime['timestamp']): Date {
  return new Date(timestamp);
}
