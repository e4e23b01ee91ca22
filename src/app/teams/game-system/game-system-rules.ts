import type { GameSystemCategory } from '../../api/model/game-system.model';

export const MAX_CATEGORIES = 4;
export const MAX_ACTIONS = 10;

const COLORS = ['red', 'blue', 'yellow', 'green'] as const;

const byId = <Entry extends { id: number }>(entries: Entry[] | undefined): Entry[] =>
  (entries ?? []).filter(Boolean).sort((a, b) => a.id - b.id);

/** Categories and their actions in the order in which they were created. */
export function inOrder(categories: GameSystemCategory[]): GameSystemCategory[] {
  return byId(categories).map((category) => ({ ...category, gameSystems: byId(category.gameSystems) }));
}

/** The first colour that no category has. */
export function freeColor(categories: GameSystemCategory[]): GameSystemCategory['colorCode'] {
  return COLORS.find((color) => categories.every(({ colorCode }) => colorCode !== color))!;
}

/** The name by which statistics know an action, whatever it is called later. */
export function actionConstant(displayName: string): string {
  return displayName
    .trim()
    .replaceAll(' ', '_')
    .toUpperCase()
    .replace(/[^A-Z_0-9]/g, '');
}
