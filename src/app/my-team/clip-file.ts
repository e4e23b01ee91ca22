import type { Draft } from '../api/model/draft';
import type { MyTeamFileDto } from '../api/model/my-team.model';
import type { ScoutingClipDto } from '../api/model/scouting.model';
import { formatMinutesSeconds } from '../stats-library/time-text';

/** The file under which a clip is shared. */
export function toMyTeamFile(clip: ScoutingClipDto, folderId: number): Draft<MyTeamFileDto> {
  return {
    name: `${clip.gameHomeTeam} VS ${clip.gameVisitorTeam}`,
    videoDateTime: `${clip.gameDate} - ${clip.halftime} ${formatMinutesSeconds(clip.secondsSinceStartOfGame)}`,
    eventPosition: `${humanizeValue(clip.event)} / ${humanizeValue(clip.phase)}`,
    folderId,
    s3Url: clip.videoUrl as string, // none yet: the folder shows the clip once it is cut
    type: 'Video',
    pbpId: clip.id,
  };
}

/** "OFFENSE_POSITIONAL" reads OFFENSE POSITIONAL. */
export function humanizeValue(value: string | null | undefined): string {
  return (value ?? '').replaceAll('_', ' ');
}
