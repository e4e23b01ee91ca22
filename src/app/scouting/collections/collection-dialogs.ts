/*
 * Opens the dialogs about playlists and watchlists and carries out what follows from their
 * answers. Some functions only ask, loading the dialog's component when it is needed. The others
 * ask first and then give the scouting service a name, or a function that builds the changed
 * record from the current one. A question closed without an answer ends them before the service is
 * called.
 */
import type { PlaylistVideoDto, ScoutingPlaylistDto, WatchlistDto } from '../../api/model/scouting.model';
import type { CoreService } from '../../core/core.service';
import { openDialog } from '../../core/openers';
import { withVideos } from './records';
import type { ScoutingService } from './scouting.service';

export type ListOption = 'edit' | 'delete' | 'move' | 'share';
/** What a watchlist keeps of a selection. */
export type SavedSelection = Pick<WatchlistDto, 'gamesIds' | 'teamId' | 'playerId'>;

const CONFIRM = { cssClass: 'confirm-popover' };

/** Resolves with the name as typed, with nothing if the user closes the question. */
export async function askForName(
  { popoverCtrl }: CoreService,
  modalTitle: string,
  currentName?: string,
): Promise<string | undefined> {
  const load = async () => (await import('./scouting-folder-name-popup.component')).ScoutingFolderNamePopupComponent;
  // Spread into a new object, so that the inputs of one question do not stay behind in the shared
  // `CONFIRM`.
  const options = { ...CONFIRM, componentProps: { modalTitle, currentName } };
  // Undefined means that the question was closed. An empty text would be a name, so callers
  // compare with undefined.
  return (await openDialog<{ name: string }>(popoverCtrl, load, options))?.name;
}

/** `kind` is told as the question needs it. */
export async function confirmDeletion(
  { popoverCtrl, trans }: CoreService,
  name: string,
  kind: string,
): Promise<boolean> {
  // For "Talk" and "folder" the English text is: Are you sure you want to delete "Talk" folder?
  // The name stands between two translated parts and is not translated itself.
  const title = `${trans.instant('Are you sure you want to delete')} "${name}" ${trans.instant(kind)}?`;
  const { ConfirmPopoverComponent } = await import('../../core/confirm-popover/confirm-popover.component');
  // Turns the callback into a promise. Closing without data counts as no.
  return new Promise((resolve) => {
    void ConfirmPopoverComponent.Open(popoverCtrl, { title }, ({ data }) => resolve(!!data));
  });
}

/** Opens at the tapped button. */
export function askForOption(
  { popoverCtrl }: CoreService,
  event: Event,
  componentProps: { hasMoveOption?: boolean; hasShareOption?: boolean } = {},
): Promise<ListOption | undefined> {
  const load = async () => (await import('./video-options-popover.component')).VideoOptionsPopoverComponent;
  return openDialog(popoverCtrl, load, { event, componentProps });
}

/** Lets the user choose a playlist, or create it on the way. Resolves with its id. */
export function choosePlaylist({ popoverCtrl }: CoreService): Promise<number | undefined> {
  // Loaded on demand also because the popover imports `createPlaylist` from here; a static import
  // would close a circle.
  const load = async () => (await import('./add-to-playlist-popover.component')).AddToPlaylistPopoverComponent;
  return openDialog(popoverCtrl, load, CONFIRM);
}

/** Adds clips to a playlist of the user's choice. */
export async function addToPlaylist(
  core: CoreService,
  scoutingService: ScoutingService,
  videos: readonly PlaylistVideoDto[],
): Promise<void> {
  const id = await choosePlaylist(core);
  // The popover returns just an id, so the clips are merged in a function that receives the
  // playlist.
  if (id !== undefined) await scoutingService.changePlayList(id, (playlist) => withVideos(playlist, videos));
}

/** Saves a selection under a name, in a folder of the user's choice. */
export async function addToWatchlist(
  core: CoreService,
  scoutingService: ScoutingService,
  selection: SavedSelection,
): Promise<void> {
  const load = async () => (await import('./add-to-watchlist-popover.component')).AddToWatchlistPopoverComponent;
  const place = await openDialog<{ folderId: number; name: string }>(core.popoverCtrl, load, CONFIRM);
  if (!place) return;
  // Has no id yet, as it has not been saved.
  const added: WatchlistDto = { id: null, name: place.name, deleted: false, ...selection };
  // Puts the new entry last in a copy and leaves the given folder as it was.
  await scoutingService.changeWatchlistFolder(place.folderId, (folder) => ({
    ...folder,
    watchlists: [...folder.watchlists, added],
  }));
}

export async function createPlaylist(core: CoreService, scoutingService: ScoutingService): Promise<void> {
  const name = await askForName(core, 'Create Playlist');
  // Only a closed question stops this; an empty name is passed on.
  if (name !== undefined) await scoutingService.createPlayList(name);
}

export async function createWatchlistFolder(core: CoreService, scoutingService: ScoutingService): Promise<void> {
  const name = await askForName(core, 'Create Watchlist');
  if (name !== undefined) await scoutingService.createWatchlistFolder(name);
}

/**
 * Resolves with false, without calling the service, if the question was closed, and otherwise with
 * the answer of `changePlayList`. The old name is offered as the starting text.
 */
export async function renamePlaylist(
  core: CoreService,
  scoutingService: ScoutingService,
  { id, name }: ScoutingPlaylistDto,
): Promise<boolean> {
  const changed = await askForName(core, 'Edit Playlist', name);
  return changed !== undefined && scoutingService.changePlayList(id, (playlist) => ({ ...playlist, name: changed }));
}

export async function deletePlaylist(
  core: CoreService,
  scoutingService: ScoutingService,
  { id, name }: ScoutingPlaylistDto,
): Promise<void> {
  if (!(await confirmDeletion(core, name, 'folder'))) return;
  // The record is marked and not removed; `shownRecords` leaves such records out.
  await scoutingService.changePlayList(id, (playlist) => ({ ...playlist, deleted: true }));
}
