import { Injectable } from '@angular/core';
import { BehaviorSubject } from 'rxjs';
import type { GameSystemCategory } from '../api/model/game-system.model';

/** One chosen tactical action as records keep it. The order of the members is a stored format. */
export interface GameSystemSelection {
  categoryName: string;
  actionDisplayName: string;
  colorCode: string;
  actionName: string;
}

/** Of this category only one action at a time describes a shot. */
const SINGLE_CHOICE = 'Type of Shot';

/** Holds the tactical actions chosen for the event that is being recorded. */
@Injectable({ providedIn: 'root' })
export class GameSystemService {
  /** "category:action" of each chosen action, in the order of the taps. */
  readonly gameActionNameSelected$ = new BehaviorSubject<string[]>([]);
  readonly gameSystemSelected$ = new BehaviorSubject<GameSystemSelection[]>([]);

  get gameActionNameSelected(): string[] {
    return this.gameActionNameSelected$.value;
  }

  get gameSystemSelected(): GameSystemSelection[] {
    return this.gameSystemSelected$.value;
  }

  /** For an event's `gameSystem`: the chosen actions as records keep them, nothing when there are none. */
  get gameSystemText(): string | undefined {
    return this.gameSystemSelected.length ? JSON.stringify(this.gameSystemSelected) : undefined;
  }

  /** Chooses an action, or takes the choice back. */
  onGameSystemSelected(categoryName: string, actionName: string, categories: GameSystemCategory[]): void {
    if (categoryName === SINGLE_CHOICE) {
      this.setGameActionNameSelected(
        this.gameActionNameSelected.filter((key) => splitKey(key).categoryName !== SINGLE_CHOICE),
      );
    }
    const key = `${categoryName}:${actionName}`;
    const others = this.gameActionNameSelected.filter((selected) => selected !== key);
    const keys = others.length < this.gameActionNameSelected.length ? others : [...others, key];
    const chosen = keys.flatMap((selected) => {
      const selection = resolve(selected, categories);
      return selection ? [{ key: selected, selection }] : [];
    });
    this.setGameActionNameSelected(chosen.map((entry) => entry.key));
    this.setGameSystemSelected(chosen.map((entry) => entry.selection));
  }

  clearSelections(): void {
    this.setGameActionNameSelected([]);
    this.setGameSystemSelected([]);
  }

  setGameSystemSelected(selections: GameSystemSelection[]): void {
    this.gameSystemSelected$.next(selections);
  }

  setGameActionNameSelected(keys: string[]): void {
    this.gameActionNameSelected$.next(keys);
  }
}

/** A category's name may hold a colon, an action's never does. */
function splitKey(key: string): { categoryName: string; actionName: string } {
  const colon = key.lastIndexOf(':');
  return { categoryName: key.slice(0, colon), actionName: key.slice(colon + 1) };
}

/** Nothing for an action that was deleted or renamed since it was chosen. */
function resolve(key: string, categories: GameSystemCategory[]): GameSystemSelection | undefined {
  const { categoryName, actionName } = splitKey(key);
  const category = categories.find((entry) => entry.categoryName === categoryName);
  const action = category?.gameSystems.find((entry) => entry.actionName === actionName);
  if (!category || !action) return undefined;
  const { colorCode } = category;
  return { categoryName, actionDisplayName: action.actionDisplayName, colorCode, actionName };
}
