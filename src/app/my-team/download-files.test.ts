/*
 * Tests downloadFiles without a browser's download: clicks on links are recorded by file name, the
 * question is answered by hand, and fake timers run the pauses.
 */
import type { MyTeamFileDto } from '../api/model/my-team.model';
import { ConfirmPopoverComponent } from '../core/confirm-popover/confirm-popover.component';
import { fakeCore } from '../core/core.fixture';
import { downloadFiles } from './download-files';

it('saves one file at once, and several after a question, never more than ten in a second', async () => {
  vi.useFakeTimers();
  const saved: string[] = [];
  vi.spyOn(HTMLAnchorElement.prototype, 'click').mockImplementation(function (this: HTMLAnchorElement) {
    saved.push(this.download);
  });
  let answer!: (answer: { data?: boolean }) => void;
  vi.spyOn(ConfirmPopoverComponent, 'Open').mockImplementation(async (_controller, _inputs, callback) => {
    answer = callback;
  });
  const download = (...files: Partial<MyTeamFileDto>[]) =>
    downloadFiles(fakeCore({ popoverCtrl: {} }), 'Download all files', files as MyTeamFileDto[]);

  await download({ name: 'Report.pdf', type: 'Document' });
  expect(saved).toEqual(['Report.pdf']);

  const clips = Array.from({ length: 25 }, (_, index) => ({ name: `Clip ${index}`, type: 'Video' as const }));
  await download(...clips);
  answer({});
  // Still only the report: an answer without data saves nothing. splice also empties the list for
  // the clips.
  expect(saved.splice(0)).toHaveLength(1);
  answer({ data: true });
  await vi.advanceTimersByTimeAsync(999);
  // With a pause of 150 ms, files start at 0, 150 and so on up to 900, which makes 7 within this
  // time.
  expect(saved.length).toBeLessThanOrEqual(10);
  await vi.runAllTimersAsync();
  expect(saved).toEqual(clips.map(({ name }) => `${name}.mp4`));
});
