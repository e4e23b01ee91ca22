/**
 * Adds up what `valueOf` gives for each item; an empty list gives 0.
 */
export function sumOf<T>(items: readonly T[], valueOf: (item: T) => number): number {
  return items.reduce((sum, item) => sum + valueOf(item), 0);
}
