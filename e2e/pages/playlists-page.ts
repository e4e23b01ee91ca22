import type { Locator, Page } from 'playwright-core';
import { ClipWindow } from './clip-window';

/** What a scout has kept: playlists on the left, the clips of the chosen one on the right. */
export class PlaylistsPage {
  readonly playlists: Locator;
  readonly clips: Locator;

  constructor(private readonly page: Page) {
    const cards = page.locator('app-scouting-play-list app-stacked-page');
    this.playlists = cards.first().locator('li');
    this.clips = cards.last().locator('li');
  }

  /** Resolves once it is listed. */
  async create(name: string): Promise<void> {
    await this.page.getByRole('button', { name: 'Create Playlist' }).click();
    await this.typeName(name);
    await this.playlist(name).waitFor();
  }

  async open(name: string): Promise<void> {
    await this.playlist(name).locator('.name').click();
  }

  async chooseForPlaylist(name: string, option: string): Promise<void> {
    await this.choose(this.playlist(name), option);
  }

  async chooseForClip(clip: Locator, option: string): Promise<void> {
    await this.choose(clip, option);
  }

  async moveClip(clip: Locator, playlist: string): Promise<void> {
    await this.choose(clip, 'Move to Playlist');
    await this.pick(playlist);
  }

  /** In the dialog that asks for the playlist that clips go into. */
  async pick(playlist: string): Promise<void> {
    const dialog = this.page.locator('app-add-to-playlist-popover');
    await dialog.getByRole('button', { name: playlist, exact: true }).click();
    await dialog.waitFor({ state: 'detached' });
  }

  /** There, too: creates the playlist on the way. */
  async pickNew(playlist: string): Promise<void> {
    await this.page.getByRole('button', { name: 'Add new Playlist' }).click();
    await this.typeName(playlist);
    await this.pick(playlist);
  }

  /** In the dialog that asks for a name. */
  async typeName(name: string): Promise<void> {
    const dialog = this.page.locator('app-scouting-folder-name-popup');
    await dialog.getByRole('textbox').fill(name);
    await dialog.getByRole('button', { name: 'Confirm' }).click();
    await dialog.waitFor({ state: 'detached' });
  }

  async playAll(): Promise<ClipWindow> {
    await this.page.getByRole('button', { name: 'Play all videos' }).click();
    return new ClipWindow(this.page);
  }

  private playlist(name: string): Locator {
    return this.playlists.filter({ has: this.page.getByText(name, { exact: true }) });
  }

  private async choose(row: Locator, option: string): Promise<void> {
    await row.getByRole('button', { name: 'Options' }).click();
    await this.page.locator('app-video-options-popover').getByText(option, { exact: true }).click();
  }
}
