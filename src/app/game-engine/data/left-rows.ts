/**
 * A browser's database may take nothing more from a page that is left or loaded anew, and an iPad announces neither. This
 * storage takes the last rows at once, for the next page.
 */
export function leaveRows(table: string, rows: Iterable<object>): void {
  write(table, [...findLeftRows(table), ...rows]);
}

/** They stay here until they are forgotten: the next page, too, may be closed before it has stored them. */
export function findLeftRows<Row>(table: string): Row[] {
  try {
    return JSON.parse(localStorage.getItem(keyOf(table)) ?? '[]') as Row[];
  } catch {
    return []; // the browser denies it
  }
}

export function forgetLeftRows<Row>(table: string, isForgotten: (row: Row) => boolean): void {
  const rows = findLeftRows<Row>(table);
  const others = rows.filter((row) => !isForgotten(row));
  if (others.length < rows.length) write(table, others);
}

/** Each once: a page that the browser has kept may be left again. */
function write(table: string, rows: readonly unknown[]): void {
  const texts = new Set(rows.map((row) => JSON.stringify(row)));
  try {
    if (texts.size) localStorage.setItem(keyOf(table), `[${[...texts].join()}]`);
    else localStorage.removeItem(keyOf(table));
  } catch {
    // Denied or full.
  }
}

const keyOf = (table: string): string => `velmora-left-${table}`;
