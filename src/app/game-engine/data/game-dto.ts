/*
 * Turns the state of a running game into the record that is sent to the back end. The caller
 * supplies the model, the records and the settings; names, ids and score are read from the model,
 * and the converters turn both record lists into their transfer form. Nothing is stored here.
 */
import type { GameDto, GameMode, GameStatus, GameType, VideoStatus } from '../../api/model/game.model';
import type { GameModel, PlayByPlayRecord, PlayTimeEvent } from '../../stats-library';
import { isoText } from '../clock/iso-text';
import { convertPbpModelToPbpDto, convertPtmModelToPtmDto } from '../records/record-dto';

/** What a game record tells beside the running game itself. */
export interface GameDtoParts {
  accountEquipoId: number;
  date: Date;
  gameModel: GameModel;
  playByPlay: readonly PlayByPlayRecord[];
  playTime: readonly PlayTimeEvent[];
  firstHalfEnded: boolean;
  /**
   * Also decides `gameEnded`, so a game counts as ended exactly when its second half does.
   */
  secondHalfEnded: boolean;
  gameType: GameType;
  gameMode: GameMode;
  gameStatus: GameStatus;
  videoStatus: VideoStatus;
  trackers?: number[];
  /**
   * When absent or empty, the key is left out of the result altogether.
   */
  videoUrl?: string;
  versionNumber: string;
  trackedBy?: number;
}

/** The running game as the back end keeps it. */
export function buildGameDto({ date, gameModel, playByPlay, playTime, ...parts }: GameDtoParts): GameDto {
  const { home, visitor, scoreHome, scoreVisitor } = gameModel;
  // The snapshot keeps the entire model as JSON text beside the few values copied out of it. Both
  // come from the same model in one call, so they agree.
  return {
    date: isoText(date),
    home: home.name,
    visitor: visitor.name,
    homeId: home.id,
    visitorId: visitor.id,
    accountEquipoId: parts.accountEquipoId,
    goalsHome: scoreHome,
    goalsVisitor: scoreVisitor,
    playTimeDto: convertPtmModelToPtmDto(playTime),
    playByPlayDto: convertPbpModelToPbpDto(playByPlay),
    gameModelSnapshot: JSON.stringify(gameModel),
    firstHalfEnded: parts.firstHalfEnded,
    secondHalfEnded: parts.secondHalfEnded,
    gameEnded: parts.secondHalfEnded,
    gameType: parts.gameType,
    gameMode: parts.gameMode,
    ...(parts.videoUrl && { videoUrl: parts.videoUrl }),
    gameStatus: parts.gameStatus,
    folderId: null,
    trackers: parts.trackers ?? [],
    videoStatus: parts.videoStatus,
    versionNumber: parts.versionNumber,
    trackedBy: parts.trackedBy,
  };
}
