/*
 * Builds the tables that show players' events as small pictures, one for field players and one for
 * goalkeepers. Both run through `iconTable`, steered by an `IconTable` constant, and `cellOf`
 * picks the kind of cell by the name of the column's property. The counts come from the players in
 * `report.held`, while the player cell is drawn from the matching row in
 * `individualPerformanceTable`.
 */
import type { ContentText, Margins, TableCell } from 'pdfmake/interfaces';
import type { SimplifiedPlayerEventCounters, SimplifiedPlayerStatsViewModel } from '../../../stats-library';
import { toWholePercent } from '../../../stats-library/figure-text';
import type { PerformanceRow, ReportSide } from '../../game-data/game-report.model';
import { emptyCell, headerBand, INK, middle, tableOf } from '../../panels';
import { PAGE_WIDTH } from '../../pdf-document.model';
import {
  type ColumnDefinition,
  type EventIcon,
  eventPicture,
  goalkeeperEventIcons,
  goalkeeperTimelineColumns,
  playerEventIcons,
  playerTimelineColumns,
} from '../../pdf-table-definitions';
import type { GameReportPages } from '../game-report-pages.model';
import { playerCell } from '../table-kit';

const ICONS_IN_ROW = 4;

/** What differs between the two tables. */
interface IconTable {
  columns: readonly ColumnDefinition[];
  /** Columns without one are as wide as the last one that has. The player's name takes what all others leave. */
  widths: string[];
  /**
   * Sets the order of the pictures within a cell, since the counters don't tell which event came
   * first.
   */
  icons: readonly EventIcon[];
  headStyle: string;
  fontSize: number;
  iconSize: number;
  /**
   * Left, top, right and bottom. Left and right also widen the columns of the icon grid.
   */
  iconMargin: [number, number, number, number];
}

/**
 * With 16 columns the others take 10 × 6.1 + 5 × 3.1 = 76.5%, which leaves 23.5% for the name.
 */
const FIELD_PLAYERS: IconTable = {
  columns: playerTimelineColumns,
  widths: ['*', ...Array<string>(10).fill('6.1%'), ...Array<string>(5).fill('3.1%')],
  icons: playerEventIcons,
  headStyle: 'header__cell_b6',
  fontSize: 7,
  iconSize: 9,
  iconMargin: [0, 0.5, 0.5, 0.5],
};

/**
 * With 14 columns the others take 64 + 12.4 = 76.4%, which leaves 23.6% for the name.
 */
const GOALKEEPERS: IconTable = {
  columns: goalkeeperTimelineColumns,
  widths: ['*', ...Array<string>(10).fill('6.4%'), '3.7%', '5%', '3.7%'],
  icons: goalkeeperEventIcons,
  headStyle: 'header__cell_b7',
  fontSize: 8,
  iconSize: 9.5,
  iconMargin: [0, 0.2, 0, 0.2],
};

const isGoalkeeper = ({ playerPosition }: SimplifiedPlayerStatsViewModel) => playerPosition === 'gk';

/** Each field player's events by period, as icons, with the band over them. */
export function addFieldPlayerIconTable(report: GameReportPages, side: ReportSide): void {
  const players = report.held[side].filter((player) => !isGoalkeeper(player));
  report.pdf.push(...iconTable(FIELD_PLAYERS, players, report.globalData[side].individualPerformanceTable));
}

/** The same of the goalkeepers. Band and table stay on one page. */
export function addGoalkeeperIconTable(report: GameReportPages, side: ReportSide): void {
  // Only goalkeepers' rows, so that the search by back number in `findRow` can't end at a field
  // player with the same number.
  const rows = report.globalData[side].individualPerformanceTable.filter(({ rol }) => rol === 'gk');
  const stack = iconTable(GOALKEEPERS, report.held[side].filter(isGoalkeeper), rows);
  report.pdf.push({ unbreakable: true, stack });
}

function iconTable(kind: IconTable, players: SimplifiedPlayerStatsViewModel[], rows: readonly PerformanceRow[]) {
  const { columns, headStyle: style } = kind;
  const labels = columns.map(({ name }) => name);
  const widths = columns.map((_, index) => kind.widths[index] ?? kind.widths.at(-1));
  const band = headerBand(PAGE_WIDTH, { labels, widths: [...widths], style, height: 25 });
  // pdfmake takes the number of columns from the first row of a body, so a table without rows must
  // not reach it.
  if (!players.length) return [band];
  const body = players.map((player) =>
    columns.map(({ prop }) => middle(cellOf(kind, player, prop, rows) as ContentText)),
  );
  return [band, tableOf('whiteGridLayoutPlain', [...widths], body as TableCell[][])];
}

/**
 * The suffix `Bucket` gives a grid of icons, `playerName` the player, the prefix `percentage` a
 * whole percent. The rest is printed as it is, and null or undefined as an empty text.
 */
function cellOf(
  kind: IconTable,
  player: SimplifiedPlayerStatsViewModel,
  prop: string,
  rows: readonly PerformanceRow[],
): TableCell {
  const value = player[prop as keyof SimplifiedPlayerStatsViewModel];
  if (prop.endsWith('Bucket')) return iconGrid(kind, value as SimplifiedPlayerEventCounters | undefined);
  // False for other columns and undefined for a player without a row. Both go on to the plain text
  // below, so such a player still appears with his `playerName`.
  const row = prop === 'playerName' && findRow(player, rows);
  // The spread stands first, so that this style and margin replace those of `playerCell`.
  if (row) return { ...playerCell(row), style: 'player_cell_b6', margin: 0 };
  const text = prop.startsWith('percentage') ? toWholePercent(Number(value), ' ') : String(value ?? '');
  return { text, fontSize: kind.fontSize, color: INK, alignment: 'center' };
}

/** Two players may wear the same number, so it only counts where nobody is known by his id. */
function findRow(
  { playerId, playerName }: SimplifiedPlayerStatsViewModel,
  rows: readonly PerformanceRow[],
): PerformanceRow | undefined {
  // Takes what stands before the first hyphen: "12 - Name" gives "12". Without a hyphen the whole
  // name is compared.
  const backNumber = playerName.split('-')[0].trim();
  return (
    rows.find((row) => row.playerId === String(playerId)) ?? rows.find((row) => String(row.backNumber) === backNumber)
  );
}

/** The icons of a period, four in a row. */
function iconGrid({ icons, iconSize, iconMargin }: IconTable, counts?: SimplifiedPlayerEventCounters): TableCell {
  // A missing bucket or counter counts as 0.
  const countOf = (prop: string) => Number(counts?.[prop as keyof SimplifiedPlayerEventCounters] ?? 0);
  // One picture for each event: counts of 2, 0 and 1 give the first icon twice and then the third.
  const happened = icons.flatMap(({ prop, img }) => Array<string>(countOf(prop)).fill(img));
  if (!happened.length) return emptyCell();
  // Five events need two rows. The second then holds one icon and three empty cells, because all
  // rows of a pdfmake table must be equally long.
  const rowCount = Math.ceil(happened.length / ICONS_IN_ROW);
  const rows = Array.from({ length: rowCount }, (_, row) =>
    Array.from({ length: ICONS_IN_ROW }, (__, column): TableCell => {
      const img = happened[row * ICONS_IN_ROW + column];
      return img ? { ...eventPicture(img, iconSize), margin: iconMargin as Margins } : emptyCell();
    }),
  );
  // 9 + 0 + 0.5 for field players and 9.5 + 0 + 0 for goalkeepers: in both tables a column is 9.5
  // wide and a grid 38.
  const width = iconSize + iconMargin[0] + iconMargin[2];
  return tableOf('bare', Array<number>(ICONS_IN_ROW).fill(width), rows);
}
