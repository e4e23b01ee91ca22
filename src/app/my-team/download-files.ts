import type { MyTeamFileDto } from '../api/model/my-team.model';
import type { CoreService } from '../core/core.service';

/** Milliseconds between two files: Chrome drops, without a word, what goes beyond ten in a second. */
const PAUSE = 150;

/** Saves files on the device. Browsers hold several at once back until the user allows them, so he is told before. */
export async function downloadFiles(
  { popoverCtrl }: CoreService,
  title: string,
  files: MyTeamFileDto[],
): Promise<void> {
  if (files.length < 2) return files.forEach(downloadFile);
  const { ConfirmPopoverComponent } = await import('../core/confirm-popover/confirm-popover.component');
  await ConfirmPopoverComponent.Open(popoverCtrl, { title, pictureUrl: 'assets/popup-warning.jpg' }, ({ data }) => {
    if (data) void downloadInTurn(files);
  });
}

async function downloadInTurn(files: MyTeamFileDto[]): Promise<void> {
  for (const file of files) {
    downloadFile(file);
    await new Promise((resolve) => setTimeout(resolve, PAUSE));
  }
}

function downloadFile({ name, s3Url, type }: MyTeamFileDto): void {
  const link = document.createElement('a');
  link.href = s3Url;
  link.target = '_blank';
  link.download = type === 'Video' ? `${name}.mp4` : name;
  link.click();
}
