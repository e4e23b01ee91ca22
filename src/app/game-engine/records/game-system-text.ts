import { type GameSystemAction, parseGameSystemField } from '../../stats-library';

export function gameSystemSelectionText({ categoryName, actionDisplayName }: GameSystemAction): string {
  return `${categoryName}:${actionDisplayName}`;
}

/** The tactical actions in a record's `gameSystem`, to be read by people. */
export function gameSystemFieldText(text?: string): string {
  return parseGameSystemField(text).map(gameSystemSelectionText).join(', ');
}
