import type { PlayByPlayDto } from './game.model';

/** A play-by-play record found by a clip search. */
export interface ScoutingClipDto extends PlayByPlayDto {
  id: number;
  gameHomeTeam: string;
  gameVisitorTeam: string;
  gameDate: string;
  /** Somebody has chosen where its clip begins and ends. */
  isCutByHand?: boolean;
}

/** A saved selection: a team or one of its players, over some games. */
export interface WatchlistDto {
  /** Null until the back end has numbered it. */
  id: number | null;
  name: string;
  deleted: boolean;
  /** Joined by ",". */
  gamesIds: string;
  teamId: number;
  playerId?: number;
}

export interface WatchlistFolderDto {
  id: number;
  name: string;
  deleted: boolean;
  watchlists: WatchlistDto[];
}

export interface PlaylistVideoDto {
  id?: number;
  /** The play-by-play record of the clip. */
  pbpId: number;
  info: string;
  deleted: boolean;
}

export interface ScoutingPlaylistDto {
  id: number;
  name: string;
  deleted: boolean;
  videos: PlaylistVideoDto[];
}
