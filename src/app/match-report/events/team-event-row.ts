import type { ScoutingClipDto } from '../../api/model/scouting.model';
import { clipInterval, isInVideo, videoSeconds } from '../../stats-library/clip-interval';

/** An event of the game with its place in the video. */
export interface TeamEventRow {
  clip: ScoutingClipDto;
  isHome: boolean;
  offensePlayer?: string;
  defensePlayer?: string;
  /** Where it happened, in seconds of the video, or 0 if that was before it; where its cut starts if somebody chose that. */
  second: number;
  /** Where its clip starts. */
  start: number;
  /** The camera saw it: it has a clip, or waits for one. */
  isInVideo: boolean;
}

/** All events in the order of the game, the home team's first where two happened at once. */
export function toTeamEventRows(
  home: readonly ScoutingClipDto[],
  visitor: readonly ScoutingClipDto[],
  nameOf: (playerId?: number) => string | undefined,
  endOfVideo?: number,
): TeamEventRow[] {
  const clips = [...home, ...visitor];
  const secondOf = videoSeconds([...clips].sort((a, b) => a.orderId - b.orderId));
  return clips
    .map((clip, index) => {
      const interval = clipInterval(clip, secondOf);
      return {
        clip,
        isHome: index < home.length,
        offensePlayer: nameOf(clip.offensePlayer),
        defensePlayer: nameOf(clip.defensePlayer),
        second: Math.max(0, Math.floor(secondOf(clip))),
        start: Math.floor(interval.from),
        isInVideo: isInVideo(interval, endOfVideo),
      };
    })
    .sort((a, b) => a.clip.secondsSinceStartOfGame - b.clip.secondsSinceStartOfGame);
}
