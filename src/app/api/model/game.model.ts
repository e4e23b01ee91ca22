import type {
  DefenseSystem,
  EventType,
  GoalCell,
  HalfTime,
  OffenseSystem,
  Phase,
  PlayTimeEventType,
  ShootingPosition,
  TeamMarker,
} from '../../stats-library';
import type { LineupStatsDto, PlayerStatsDto, TeamStatsDto } from './game-statistics.model';

/** The back end has no game of that number. */
export const UNKNOWN_GAME = 'This game does not exist.';

export type GameType = 'COMPLETE_MODE' | 'LITE_MODE';
export type GameMode = 'LIVE_MODE' | 'POST_LIVE_VIDEO_MODE';
export type GameStatus = 'scheduled' | 'started' | 'saved' | 'ended';
export type VideoStatus = 'absent' | 'scheduled' | 'processing' | 'ready';

interface ClockTimeDto {
  /** ISO 8601 with offset. */
  timestamp: string;
  halftime: HalfTime;
  secondsSinceStartOfGame: number;
  secondsSinceHalftime: number;
  minutesSinceHalftime: number;
}

/** A play-by-play record as it is stored and sent: flat, with players by id. */
export interface PlayByPlayDto extends ClockTimeDto {
  /** Given by the back end. */
  id?: number;
  event: EventType;
  orderId: number;
  teamName: string;
  offenseSystem: OffenseSystem;
  teamMarker: TeamMarker;
  teamId: number;
  shotLocation?: GoalCell;
  executionPosition?: ShootingPosition;
  possessions: number;
  possessionId: number;
  phase: Phase;
  offensePlayer?: number;
  defensePlayer?: number;
  defenseSystem: DefenseSystem;
  assistantPlayer?: number;
  /** Court players of the acting team, ids joined by ":". */
  offense: string;
  defense: string;
  important: boolean;
  /** JSON text of the tactical actions chosen for the event. */
  gameSystem?: string;
  /** Video second of the event, or of the start of a cut chosen by hand. */
  videoTimestamp?: number;
  /** Length of the cut in seconds. */
  eventDuration?: number;
  /** The clip, once the back end has cut it. */
  videoUrl?: string | null;
  /** Asks the back end to drop the clip and cut it anew. */
  removeVideoCut?: boolean;
}

/** A play-time event as it is stored and sent. */
export interface PlayTimeDto extends ClockTimeDto {
  event: PlayTimeEventType;
  playerId: number;
  orderId: number;
}

/** What every list tells about a game. */
export interface GameHeadDto {
  id: number;
  /** Opens the game's public page. */
  accessHash: string;
  date: string;
  home: string;
  visitor: string;
  homeId: number;
  visitorId: number;
  goalsHome: number;
  goalsVisitor: number;
  gameType: GameType;
  gameMode: GameMode;
}

/** A game in the list of a season. */
export interface SeasonGameDto extends GameHeadDto {
  folderId: number | null;
  gameStatus: GameStatus;
  videoStatus: VideoStatus;
}

/** A game in the super-admin's list. */
export interface AdminGameDto extends GameHeadDto {
  accountEquipoId: number;
  gameStatus: GameStatus;
  trackedBy: number;
  /** Users who may track the game. */
  trackers: number[];
}

/** A whole game, as the app sends it. */
export interface GameDto extends Omit<GameHeadDto, 'id' | 'accessHash'> {
  accountEquipoId: number;
  playTimeDto: PlayTimeDto[];
  playByPlayDto: PlayByPlayDto[];
  /** JSON text of the running game. */
  gameModelSnapshot: string;
  firstHalfEnded: boolean;
  secondHalfEnded: boolean;
  gameEnded: boolean;
  videoUrl?: string;
  gameStatus: GameStatus;
  folderId: number | null;
  /** Users who may track the game. Public games name none. */
  trackers?: number[];
  videoStatus: VideoStatus;
  versionNumber: string;
  /** Public games name none. */
  trackedBy?: number;
}

/** A whole game, as the back end answers it. */
export interface StoredGameDto extends GameDto {
  id: number;
  accessHash: string;
  seasonId: number;
  hostedVideoUrl?: string | null;
  /** How long that video is. */
  videoSeconds?: number;
  playerStatsDto: PlayerStatsDto[];
  teamStatsDto: TeamStatsDto[];
}

/** The result of a game, or of its first half, with everything recorded so far. */
export interface UpdateGameResultDto {
  firstHalfEnded?: boolean;
  secondHalfEnded?: boolean;
  gameEnded: boolean;
  gameStatus?: GameStatus;
  goalsHome: number;
  goalsVisitor: number;
  playerStatsDto: PlayerStatsDto[];
  teamStatsDto: TeamStatsDto[];
  lineupStatsDto: LineupStatsDto[];
  playByPlayDto: PlayByPlayDto[];
  playTimeDto: PlayTimeDto[];
  /** Start of the game, ISO 8601 with offset. */
  gameDateTime: string;
  folderId?: number | null;
  gameModelSnapshot?: string;
}

export interface GameTrackersDto {
  trackers: number[];
}

/** A user who may track games. */
export interface TrackerDto {
  id: number;
  name: string;
  email: string;
}

export interface GameFolderDto {
  id: number;
  accountEquipoId: number;
  seasonId: number;
  gameFolderName: string;
  deleted: boolean;
}

/** The file of a game video. */
export interface FilePropsDto {
  fileName: string;
  mimetype: string;
  size: number;
}

export interface FilePartsConfirmDto {
  uploadId: string;
  parts: { ETag: string; PartNumber: number }[];
}

export interface XpsTransferDto {
  status: boolean;
  message: string;
}
