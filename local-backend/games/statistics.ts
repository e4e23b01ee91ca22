/** Who it is about. A player may have no number. */
const identityFields = ['teamName', 'playerName', 'playerPosition', 'playerBackNumber', 'lineup'];

/** A figure that could not be computed arrives as null, and counts as 0. */
export function cleanFigures(entry: object): Record<string, unknown> {
  const figures = entry as Record<string, unknown>;
  const unclear = Object.keys(figures).filter((name) => !Number.isFinite(figures[name]));
  const cleaned = unclear
    .filter((name) => !identityFields.includes(name))
    .map((name) => [name, toFigure(figures[name])] as const);
  return cleaned.length ? { ...figures, ...Object.fromEntries(cleaned) } : figures;
}

function toFigure(value: unknown): number {
  const figure = typeof value === 'object' ? 0 : Number(value);
  return Number.isFinite(figure) ? figure : 0;
}
