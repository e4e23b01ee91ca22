/*
 * Turns play-by-play records into one tab-separated text: a header, then a row for each record of
 * the halves T1 and T2. One column table drives both the header and the rows, so a column added or
 * moved there changes in both. The records are split by half first, because a row's start is the
 * end of the record before it in the same half. Cell texts pass through `withoutFormula` before
 * they are joined.
 */
import { withoutFormula } from '../../core/without-formula';
import { formatClockDuration, type PlayByPlayRecord, type PlayerRef } from '../../stats-library';
import { gameSystemFieldText } from './game-system-text';

/** A line of the file and what its cells are made from. */
interface Line {
  record: PlayByPlayRecord;
  /** Second of the game at which the event before ended. */
  start: number;
  gameLabel: string;
}

const names = (players: readonly PlayerRef[]) => players.map(({ name }) => name).join(', ');
/**
 * Counted from second 0, so the text reads as the game clock: 1925 becomes 00:32:05.
 */
const time = (second: number) => formatClockDuration(0, second);

/** Name, content and, for the last columns, what stands behind the cell. */
const COLUMNS: readonly [name: string, cell: (line: Line) => unknown, separator?: string][] = [
  ['Game', ({ gameLabel }) => gameLabel],
  ['Start', ({ start }) => time(start)],
  ['End', ({ record }) => time(record.eventTime.secondsSinceStartOfGame)],
  ['Period', ({ record }) => record.eventTime.halftime],
  ['Team', ({ record }) => record.teamName],
  ['Event', ({ record }) => record.event],
  ['Phase', ({ record }) => record.phase],
  ['Offense System', ({ record }) => record.offenseSystem],
  ['Defense System', ({ record }) => record.defenseSystem],
  ['Assist', ({ record }) => record.assistantPlayer?.name],
  ['Offense Player Number', ({ record }) => record.offensePlayer?.backNumber],
  ['Offense Player Name', ({ record }) => record.offensePlayer?.name],
  ['Offense Player Position', ({ record }) => record.offensePlayer?.position],
  ['Defense Player Number', ({ record }) => record.defensePlayer?.backNumber],
  ['Defense Player Name', ({ record }) => record.defensePlayer?.name],
  ['Defense Player Position', ({ record }) => record.defensePlayer?.position],
  ['Shooter Position', ({ record }) => record.executionPosition],
  ['Shot Location', ({ record }) => record.shotLocation],
  ['Home Team', ({ record }) => names(record.teamMarker === 'HOME' ? record.offense : record.defense)],
  ['Visitor Team', ({ record }) => names(record.teamMarker === 'VISITOR' ? record.offense : record.defense)],
  ['Possession', ({ record }) => record.possessions, '\t'],
  ['Important', ({ record }) => !!record.important, '\t'],
  ['Game System', ({ record }) => gameSystemFieldText(record.gameSystem), '\n'],
];

/**
 * The trailing space lands in front of the first row, which alone begins with one.
 */
const playByPlayCsvHeader = `${COLUMNS.map(([name]) => name).join('\t ')}\n `;

/** Readers of this file expect its odd spaces. */
export function playByPlayCsv(records: readonly PlayByPlayRecord[], gameLabel: string): string {
  // Filtering keeps the order given, and the start times depend on it: the caller passes the
  // records of a half in the order they happened.
  const firstHalf = records.filter(({ eventTime }) => eventTime.halftime === 'T1');
  const secondHalf = records.filter(({ eventTime }) => eventTime.halftime === 'T2');
  const rows = [...half(firstHalf, 0, gameLabel), ...half(secondHalf, startOfHalf(secondHalf), gameLabel)];
  return playByPlayCsvHeader + rows.join('');
}

/**
 * Only the first record of a half takes `start`. `??` keeps an earlier event that ended at second
 * 0.
 */
function half(records: PlayByPlayRecord[], start: number, gameLabel: string): string[] {
  return records.map((record, index) =>
    playByPlayCsvRow({
      record,
      start: records[index - 1]?.eventTime.secondsSinceStartOfGame ?? start,
      gameLabel,
    }),
  );
}

/**
 * The separator closes its cell instead of joining two, so the last column's line break ends the
 * row. Absent values become empty cells, while false and 0 are written out.
 */
function playByPlayCsvRow(line: Line): string {
  return COLUMNS.map(([, cell, separator = '\t ']) => `${withoutFormula(cell(line)) ?? ''}${separator}`).join('');
}

/** Second of the game at which the half of these records began. */
function startOfHalf([first]: PlayByPlayRecord[]): number {
  if (!first) return 0;
  const { secondsSinceStartOfGame, minutesSinceHalftime, secondsSinceHalftime } = first.eventTime;
  // For 1925 seconds at 2 minutes and 5 seconds of the half: 1925 - 120 - 5 = 1800, so the half
  // began at 00:30:00.
  return secondsSinceStartOfGame - 60 * minutesSinceHalftime - secondsSinceHalftime;
}
