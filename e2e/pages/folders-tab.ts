import type { Locator, Page } from 'playwright-core';

/** The folders of My Team and the files of the open one. */
export class FoldersTab {
  readonly files: Locator;
  private readonly folders: Locator;

  constructor(private readonly page: Page) {
    this.files = page.locator('app-file-list li');
    this.folders = page.locator('app-folders app-folder-tree .row');
  }

  async open(): Promise<void> {
    await this.page.getByRole('tab', { name: 'Folders' }).click();
  }

  /** The names in sight, those of a sub-folder further in. */
  tree(): Promise<string[]> {
    return this.folders.evaluateAll((rows: HTMLElement[]) =>
      rows.map(({ style, innerText }) => '> '.repeat(parseInt(style.paddingLeft) / 25) + innerText.trim()),
    );
  }

  async openFolder(name: string): Promise<void> {
    await this.folder(name).getByText(name).click();
  }

  /** On a phone the folders stand in the header. */
  async openFolderInHeader(name: string): Promise<void> {
    await this.page.getByRole('button', { name: 'Folders' }).click();
    await this.page.locator('app-my-team-folders-modal .row').getByText(name, { exact: true }).click();
  }

  async unfold(name: string): Promise<void> {
    await this.folder(name).locator('[aria-expanded=false]').click();
  }

  async search(text: string): Promise<void> {
    await this.page.locator('app-folders').getByRole('searchbox').fill(text);
  }

  async chooseForFolder(name: string, option: string): Promise<void> {
    await this.choose(this.folder(name), option);
  }

  async chooseForFile(file: Locator, option: string): Promise<void> {
    await this.choose(file, option);
  }

  /** In the dialog that asks for a name. */
  async typeName(name: string): Promise<void> {
    await this.page.locator('ion-popover').getByRole('textbox').first().fill(name);
    await this.confirm();
  }

  async confirm(): Promise<void> {
    await this.page.getByRole('button', { name: 'Confirm' }).click();
  }

  /** In the dialog that asks where something goes: a team account, or the folders down to the right one. */
  async pick(name: string): Promise<void> {
    const dialog = this.page.locator('app-select-folder-for-upload-modal');
    await dialog.locator('.pick').getByText(name, { exact: true }).click();
  }

  async playAll(): Promise<VideosPlayer> {
    await this.page.getByRole('button', { name: 'Play all videos' }).click();
    return new VideosPlayer(this.page);
  }

  private folder(name: string): Locator {
    return this.folders.filter({ has: this.page.getByText(name, { exact: true }) });
  }

  private async choose(row: Locator, option: string): Promise<void> {
    await row.getByRole('button', { name: 'Options' }).click();
    await this.page.locator('ion-popover').getByText(option, { exact: true }).click();
  }
}

/** Plays the videos of a folder in turn. */
export class VideosPlayer {
  readonly videos: Locator;
  private readonly dialog: Locator;

  constructor(page: Page) {
    this.dialog = page.locator('app-videos-play-modal');
    this.videos = this.dialog.locator('li');
  }

  /** Resolves once this one has taken its turn. */
  async plays(video: Locator): Promise<void> {
    await video.locator('[aria-current=true]').waitFor();
  }

  async tick(...videos: Locator[]): Promise<void> {
    for (const video of videos) await video.getByRole('checkbox').check();
  }

  async press(name: string): Promise<void> {
    await this.dialog.getByRole('button', { name }).click();
  }
}
