/** Gives a text in the user's language. */
export type Translate = (text: string) => Promise<string>;

/** A column as the data table takes it. */
export interface StatsTableColumn {
  /** The field of the row. */
  prop: string;
  name: string;
  width?: number;
  resizeable?: boolean;
  sortable?: boolean;
  frozenLeft?: boolean;
}

/** Columns from pairs of field and header. */
export async function translatedColumns(
  headers: readonly (readonly [prop: string, header: string])[],
  translate: Translate,
): Promise<StatsTableColumn[]> {
  const columns: StatsTableColumn[] = [];
  for (const [prop, header] of headers) columns.push({ prop, name: await translate(header) });
  return columns;
}
