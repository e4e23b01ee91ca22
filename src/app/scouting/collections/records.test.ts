/*
 * Checks the helpers that list, add and change the videos of a playlist, and the one that turns a
 * clip into such a video. Two small builders fill in defaults, so that a case names only what
 * matters to it. Two cases also check that the given playlist stays unchanged.
 */
import type { PlaylistVideoDto, ScoutingPlaylistDto } from '../../api/model/scouting.model';
import { shownRecords, toPlaylistVideo, withChangedVideo, withVideos } from './records';

/**
 * `other` is spread last, so it overrides the defaults.
 */
const video = (pbpId: number, other: Partial<PlaylistVideoDto> = {}): PlaylistVideoDto => ({
  pbpId,
  info: `clip ${pbpId}`,
  deleted: false,
  ...other,
});
const playlist = (...videos: PlaylistVideoDto[]): ScoutingPlaylistDto => ({
  id: 1,
  name: 'Talk',
  deleted: false,
  videos,
});

it('lists what is left, the oldest first', () => {
  // Compared as text, 10 would come before 2, so the expected order also proves a numeric sort.
  const records = [video(1, { id: 10 }), video(2, { id: 9, deleted: true }), video(3, { id: 2 })];
  expect(shownRecords(records).map(({ id }) => id)).toEqual([2, 10]);
});

it('adds new clips, brings back the removed one with its new text, and touches no other', () => {
  const [live, removed] = [video(10, { id: 1 }), video(11, { id: 2, deleted: true })];
  const before = playlist(live, removed);
  // Clip 10 is live and keeps its old text, 11 returns with the new text but without its id, and
  // 12 is added without the id 7.
  const added = [video(10, { info: 'again' }), video(11, { info: 'again' }), video(12, { id: 7 })];
  expect(withVideos(before, added).videos).toEqual([live, video(11, { info: 'again' }), video(12)]);
  expect(before.videos).toEqual([live, removed]);
});

it('changes one clip in a copy, and nothing else about it', () => {
  const before = playlist(video(10, { deleted: true }), video(11));
  // The changed clip moves to the end and stays deleted.
  expect(withChangedVideo(before, 10, { info: 'Kempa' }).videos).toEqual([
    video(11),
    video(10, { info: 'Kempa', deleted: true }),
  ]);
  expect(before.videos[0].info).toBe('clip 10');
});

it('tells game, day and time of a clip', () => {
  // 425 seconds are 7 × 60 + 5, hence 07:05.
  const clip = { id: 5, gameHomeTeam: 'A', gameVisitorTeam: 'B', gameDate: '2026-01-31', secondsSinceStartOfGame: 425 };
  expect(toPlaylistVideo(clip)).toEqual({ pbpId: 5, info: 'A vs B\n(2026-01-31 - 07:05)', deleted: false });
});
