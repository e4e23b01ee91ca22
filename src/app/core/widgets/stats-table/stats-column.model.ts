/** One column of a table. `Row` is only needed by the functions. */
export interface StatsColumn<Row = unknown> {
  /** The row's field that fills the column; templates find their column by it. */
  prop: string;
  /** The heading. A text of the dictionaries is translated, and one that is translated already stays as it is. */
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
  frozenLeft?: boolean;
  /** Stays in sight at the right, as buttons do. */
  frozenRight?: boolean;
  /** A tap on the heading sorts the rows, a second one the other way round. */
  sortable?: boolean;
  /** Holds words: they begin at the left and wrap. Figures do neither. The first column holds words anyway. */
  isText?: boolean;
  /** What the cell says, and is sorted by, where it isn't the field itself. */
  text?: (row: Row) => string | number | null | undefined;
  /** Classes of a cell, or of the head cell when there is no row. */
  cellClass?: (row?: Row) => string;
}
