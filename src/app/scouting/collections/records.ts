import type { PlaylistVideoDto, ScoutingClipDto, ScoutingPlaylistDto } from '../../api/model/scouting.model';
import { formatMinutesSeconds } from '../../stats-library/time-text';

/** What users see of a list: nothing that was deleted, the oldest first. */
export function shownRecords<Entry extends { id?: number | null; deleted: boolean }>(
  entries: readonly Entry[],
): Entry[] {
  return entries.filter(({ deleted }) => !deleted).sort((a, b) => Number(a.id) - Number(b.id));
}

/**
 * The playlist with further clips. One that was taken out comes back with its new text, like a new one without an `id`:
 * with it, the back end would take it for an old copy. One that is there stays.
 */
export function withVideos(playlist: ScoutingPlaylistDto, added: readonly PlaylistVideoDto[]): ScoutingPlaylistDto {
  const videos = playlist.videos.map((video) => {
    const again = video.deleted && added.find(({ pbpId }) => pbpId === video.pbpId);
    return again ? { pbpId: again.pbpId, info: again.info, deleted: false } : video;
  });
  const known = new Set(videos.map(({ pbpId }) => pbpId));
  const unknown = added.filter(({ pbpId }) => !known.has(pbpId));
  return { ...playlist, videos: [...videos, ...unknown.map(({ id: _, ...video }) => video)] };
}

/** The playlist with one of its clips changed. What else became of the clip stays. */
export function withChangedVideo(
  playlist: ScoutingPlaylistDto,
  pbpId: number,
  change: Partial<PlaylistVideoDto>,
): ScoutingPlaylistDto {
  const changed = playlist.videos.filter((video) => video.pbpId === pbpId).map((video) => ({ ...video, ...change }));
  return { ...playlist, videos: [...playlist.videos.filter((video) => video.pbpId !== pbpId), ...changed] };
}

type NamedClip = Pick<
  ScoutingClipDto,
  'id' | 'gameHomeTeam' | 'gameVisitorTeam' | 'gameDate' | 'secondsSinceStartOfGame'
>;

/** A clip as a playlist keeps it. */
export function toPlaylistVideo(clip: NamedClip): PlaylistVideoDto {
  const time = formatMinutesSeconds(clip.secondsSinceStartOfGame);
  const info = `${clip.gameHomeTeam} vs ${clip.gameVisitorTeam}\n(${clip.gameDate} - ${time})`;
  return { pbpId: clip.id, info, deleted: false };
}
