/** A tactical action that can be attached to an event. */
export interface GameSystemAction {
  id: number;
  /** Formed once from the first display name; never changes. */
  actionName: string;
  actionDisplayName: string;
  applyToCompleteMode: boolean;
  applyToLiteMode: boolean;
}

export interface GameSystemCategory {
  id: number;
  categoryName: string;
  colorCode: 'red' | 'blue' | 'yellow' | 'green';
  gameSystems: GameSystemAction[];
}

export interface GameSystemEnabledDto {
  gameSystemEnabled: boolean;
}
