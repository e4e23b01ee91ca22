import type { StatsColumn } from '../core/widgets/stats-table/stats-column.model';

/** Gives a text in the user's language. */
export type Translate = (text: string) => Promise<string>;

/** Columns from pairs of field and header. */
export async function translatedColumns(
  headers: readonly (readonly [prop: string, header: string])[],
  translate: Translate,
): Promise<StatsColumn[]> {
  const columns: StatsColumn[] = [];
  for (const [prop, header] of headers) columns.push({ prop, name: await translate(header) });
  return columns;
}
