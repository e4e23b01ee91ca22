interface LeftRow {
  gameSrvId: number;
}

/**
 * A browser's database may take nothing more from a page that is left or loaded anew, and an iPad announces neither. This
 * storage takes the last rows at once, for the next page.
 */
export function leaveRows(table: string, rows: Iterable<LeftRow>): void {
  write(table, [...read(table), ...rows]);
}

/** Those of one game. They are handed over once. */
export function takeLeftRows<Row extends LeftRow>(table: string, gameId: number): Row[] {
  const rows = read<Row>(table);
  const others = rows.filter(({ gameSrvId }) => gameSrvId !== gameId);
  if (others.length < rows.length) write(table, others);
  return rows.filter(({ gameSrvId }) => gameSrvId === gameId);
}

function read<Row extends LeftRow>(table: string): Row[] {
  try {
    return JSON.parse(localStorage.getItem(keyOf(table)) ?? '[]') as Row[];
  } catch {
    return []; // the browser denies it
  }
}

function write(table: string, rows: readonly LeftRow[]): void {
  try {
    if (rows.length) localStorage.setItem(keyOf(table), JSON.stringify(rows));
    else localStorage.removeItem(keyOf(table));
  } catch {
    // Denied or full.
  }
}

const keyOf = (table: string): string => `velmora-left-${table}`;
