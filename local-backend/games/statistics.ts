const textFields = ['teamName', 'playerName', 'playerPosition', 'lineup'];

/** A figure that could not be computed arrives as null, and counts as 0. */
export function cleanFigures(entry: Record<string, unknown>): Record<string, unknown> {
  return Object.fromEntries(
    Object.entries(entry).map(([name, value]) => [name, textFields.includes(name) ? value : Number(value) || 0]),
  );
}
