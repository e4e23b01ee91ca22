/** One column of a statistics table. `Row` is only needed by the functions. */
export interface StatsColumn<Row = unknown> {
  /** The row's field that fills the column; a cell template finds its column by it. */
  prop: string;
  /** A heading that is translated. */
  name?: string;
  /** A heading that reads the same in every language: a code, or the name of a team. */
  code?: string;
  /** What the code stands for, translated and behind a help icon. */
  help?: string;
  /** Least width in pixels. Where there is more room, the columns share it in this proportion. */
  width?: number;
  /** Hidden on a phone until all columns are asked for. */
  isExtra?: boolean;
  /** Stays in sight at the left while the others scroll. The first column does so unless this is false. */
  isPinned?: boolean;
  isSortable?: boolean;
  /** Holds words: they begin at the left and wrap. Figures do neither. The first column holds words anyway. */
  isText?: boolean;
  /** What the cell says, and is sorted by, where it isn't the field itself. */
  text?: (row: Row) => string | number | null | undefined;
  /** Classes of a cell, or of the head cell when there is no row. */
  cellClass?: (row?: Row) => string;
}
