/*
 * Turns four clips of one game into files and compares the whole result, so that the order, the
 * texts and the link are checked together.
 */
import type { ScoutingClipDto } from '../api/model/scouting.model';
import { toMyTeamFiles } from './clip-files';

it('names the files after their events, in the order of the game', () => {
  const game = { gameHomeTeam: 'Alba Nord', gameVisitorTeam: 'Costa Verde', gameDate: '2026-01-31' };
  const clip = (id: number, secondsSinceStartOfGame: number, more: Partial<ScoutingClipDto>) =>
    ({ id, ...game, secondsSinceStartOfGame, halftime: 'T2', videoUrl: null, ...more }) as ScoutingClipDto;
  // The latest clip comes first, to show that they are sorted. Clips 2 and 3 share second 125 and
  // must keep their order.
  const clips = [
    clip(1, 3600, { event: 'GOAL', phase: 'OFFENSE_POSITIONAL' }),
    clip(2, 125, { event: 'LOST_BALL', phase: 'FAST_BREAK', videoUrl: '/files/clip' }),
    clip(3, 125, { event: 'TIMEOUT' as ScoutingClipDto['event'], phase: undefined }),
    clip(4, 60, { event: 'SAVE', phase: 'COUNTER_GOAL' }),
  ];
  const file = { name: 'Alba Nord VS Costa Verde', folderId: 9, s3Url: null, type: 'Video' };
  // Minutes don't turn into hours: 3600 seconds give 60:00, and 125 give 02:05. Without a phase
  // the text ends after the slash.
  expect(toMyTeamFiles(clips, 9)).toEqual([
    { ...file, pbpId: 4, eventPosition: 'SAVE / COUNTER GOAL', videoDateTime: '2026-01-31 - T2 01:00' },
    {
      ...file,
      pbpId: 2,
      s3Url: '/files/clip',
      eventPosition: 'LOST BALL / FAST BREAK',
      videoDateTime: '2026-01-31 - T2 02:05',
    },
    { ...file, pbpId: 3, eventPosition: 'TIMEOUT / ', videoDateTime: '2026-01-31 - T2 02:05' },
    { ...file, pbpId: 1, eventPosition: 'GOAL / OFFENSE POSITIONAL', videoDateTime: '2026-01-31 - T2 60:00' },
  ]);
});
