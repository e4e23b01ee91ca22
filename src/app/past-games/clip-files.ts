import type { Draft } from '../api/model/draft';
import type { MyTeamFileDto } from '../api/model/my-team.model';
import type { ScoutingClipDto } from '../api/model/scouting.model';
import { toMyTeamFile } from '../my-team/clip-file';

/** The files under which the events of a game are shared, in the order of the game. */
export function toMyTeamFiles(clips: readonly ScoutingClipDto[], folderId: number): Draft<MyTeamFileDto>[] {
  return [...clips]
    .sort((first, second) => first.secondsSinceStartOfGame - second.secondsSinceStartOfGame)
    .map((clip) => toMyTeamFile(clip, folderId));
}
