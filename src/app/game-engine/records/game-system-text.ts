/** A tactical action chosen for an event, in the form in which records keep it. */
export interface GameSystemSelection {
  categoryName: string;
  actionDisplayName: string;
  colorCode: string;
  actionName: string;
}

/** The actions in a record's `gameSystem`. Older records hold a single one. */
export function parseGameSystemField(text: string): GameSystemSelection[] {
  const parsed = JSON.parse(text) as GameSystemSelection | GameSystemSelection[];
  return Array.isArray(parsed) ? parsed : [parsed];
}

export function gameSystemSelectionText({ categoryName, actionDisplayName }: GameSystemSelection): string {
  return `${categoryName}:${actionDisplayName}`;
}

export function gameSystemFieldText(text?: string): string {
  return text ? parseGameSystemField(text).map(gameSystemSelectionText).join(', ') : '';
}
