/*
 * Converts games from the API into rows for the game lists. Past games pass through the conversion
 * for scheduled ones first and then gain the fields that only they carry.
 */
import type { GameHeadDto, SeasonGameDto } from '../../api/model/game.model';

/** One row of the game lists. */
export interface GameListItem
  extends
    Omit<GameHeadDto, 'goalsHome' | 'goalsVisitor'>,
    Partial<Pick<SeasonGameDto, 'folderId' | 'gameStatus' | 'videoStatus' | 'goalsHome' | 'goalsVisitor'>> {
  /** "31 : 28", home first. */
  result: string;
}

/** A scheduled game: its score, status and folder mean nothing yet. */
export function toScheduledItem(game: GameHeadDto): GameListItem {
  // Picked one by one, so a score or folder in the given object doesn't reach the row as a field.
  const { id, accessHash, home, visitor, homeId, visitorId, gameType, gameMode } = game;
  // An undefined locale means the one of the device.
  const date = new Date(game.date).toLocaleDateString(undefined, { dateStyle: 'medium' });
  const result = `${game.goalsHome} : ${game.goalsVisitor}`;
  return { date, result, accessHash, home, visitor, homeId, visitorId, id, gameType, gameMode };
}

export function toPastItem(game: SeasonGameDto): GameListItem {
  const { folderId, gameStatus, videoStatus, goalsHome, goalsVisitor } = game;
  return { ...toScheduledItem(game), folderId, gameStatus, videoStatus, goalsHome, goalsVisitor };
}
