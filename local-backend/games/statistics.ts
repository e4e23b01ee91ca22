const textFields = ['teamName', 'playerName', 'playerPosition', 'lineup'];

/** A figure that could not be computed arrives as null, and counts as 0. */
export function cleanFigures(entry: Record<string, unknown>): Record<string, unknown> {
  return Object.fromEntries(
    Object.entries(entry).map(([name, value]) => [name, textFields.includes(name) ? value : toFigure(value)]),
  );
}

function toFigure(value: unknown): number {
  const figure = typeof value === 'object' ? 0 : Number(value);
  return Number.isFinite(figure) ? figure : 0;
}
