import type { Draft } from '../api/model/draft';
import type { MyTeamFileDto } from '../api/model/my-team.model';
import type { ScoutingClipDto } from '../api/model/scouting.model';

/** The files under which the events of a game are shared, in the order of the game. */
export function toMyTeamFiles(clips: readonly ScoutingClipDto[], folderId: number): Draft<MyTeamFileDto>[] {
  return [...clips]
    .sort((first, second) => first.secondsSinceStartOfGame - second.secondsSinceStartOfGame)
    .map((clip) => ({
      name: `${clip.gameHomeTeam} VS ${clip.gameVisitorTeam}`,
      videoDateTime: `${clip.gameDate} - ${clip.halftime} ${getMatchTime(clip.secondsSinceStartOfGame)}`,
      eventPosition: `${humanizeValue(clip.event)} / ${humanizeValue(clip.phase)}`,
      folderId,
      s3Url: clip.videoUrl as string, // none yet: the folder shows the clip once it is cut
      type: 'Video',
      pbpId: clip.id,
    }));
}

function humanizeValue(value: string | undefined): string {
  return (value ?? '').replaceAll('_', ' ');
}

/** "60:00" at the end of a game. */
function getMatchTime(seconds: number): string {
  return [Math.floor(seconds / 60), Math.floor(seconds % 60)].map((part) => String(part).padStart(2, '0')).join(':');
}
