import type { GameMode, GameStatus, UpdateGameResultDto } from '../../src/app/api/model/game.model';

interface GameState {
  gameStatus: GameStatus;
  gameMode: GameMode;
  deleted: boolean;
}

export type GameResult = Partial<UpdateGameResultDto>;

const statusOrder: GameStatus[] = ['scheduled', 'started', 'saved', 'ended'];

/** Why a scheduled game can't start now, or nothing. Two trackers never run one game. */
export function whyNotStart({ gameStatus, deleted }: GameState): string | undefined {
  if (deleted) return 'This game has been deleted.';
  return gameStatus === 'scheduled' ? undefined : 'This game has already been started.';
}

/** Why a game can't be tracked further, or nothing. */
export function whyNotContinue({ gameStatus, gameMode, deleted }: GameState): string | undefined {
  if (deleted) return 'This game has been deleted.';
  if (gameMode !== 'POST_LIVE_VIDEO_MODE') return 'Only a game tracked from a video can be continued.';
  return gameStatus === 'ended' ? 'This game has already ended.' : undefined;
}

/**
 * A half-time result or a video save that arrives after the final one. A super-admin who reopens a game sends its
 * model along, which no save does.
 */
export function isLate(game: GameState, result: GameResult, isSuperAdmin: boolean): boolean {
  const reopens = isSuperAdmin && result.gameModelSnapshot !== undefined;
  return game.gameStatus === 'ended' && result.gameEnded === false && result.gameStatus !== 'ended' && !reopens;
}

/** The game's own fields that a result sets; an absent one stays. Only a super-admin takes a game's status back. */
export function resultFields(game: GameState, result: GameResult, isSuperAdmin: boolean): Record<string, unknown> {
  const { gameStatus, folderId } = result;
  const goesBack = !!gameStatus && statusOrder.indexOf(gameStatus) < statusOrder.indexOf(game.gameStatus);
  return {
    goalsHome: result.goalsHome ?? undefined,
    goalsVisitor: result.goalsVisitor ?? undefined,
    firstHalfEnded: result.firstHalfEnded,
    secondHalfEnded: result.secondHalfEnded,
    gameEnded: result.gameEnded,
    gameModelSnapshot: result.gameModelSnapshot,
    gameStatus: goesBack && !isSuperAdmin ? undefined : gameStatus,
    folderId: folderId === 0 ? null : folderId,
  };
}
