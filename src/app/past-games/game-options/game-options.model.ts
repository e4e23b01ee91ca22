import type { GameFolderDto, GameStatus } from '../../api/model/game.model';

/** What the user wants done with a game. Exactly one member is there. */
export interface GameOptionsResult {
  /** No folder takes the game out of the one that it is in. */
  moveGameIdToFolderId?: { gameId: number; folderId: number | null };
  editDateTo?: number;
  editTrackers?: number;
  openPdf?: true;
  shareEvents?: true;
  copyShareLink?: true;
  uploadVideo?: true;
  transferToXpsGameId?: number;
  deleteGameId?: number;
}

export interface GameOptionsInputs {
  gameIdInput: number;
  currentGameFolderIdInput?: number | null;
  /** The folders of the season that the page shows. */
  gameFoldersInput?: readonly GameFolderDto[] | null;
  gameStatus?: GameStatus;
  isXpsEnabled: boolean;
  /** Told before the menu closes: Safari copies, and asks for a file, only while it handles a tap. */
  duringTap?: (result: GameOptionsResult) => void;
}
