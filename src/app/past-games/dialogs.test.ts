/*
 * Opens each dialog with its real template over a faked core, taps its buttons by their texts and
 * checks what it closes with. The helper `open` does the setup for all the groups below: it sets
 * the grants and the inputs, draws the dialog and hands out the tools to read and tap it. Closings
 * and uploads land in one list, `steps`, so a test can also check which came first.
 */
import type { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { PopoverController } from '@ionic/angular';
import { provideTranslateService } from '@ngx-translate/core';
import { BehaviorSubject } from 'rxjs';
import type { GameFolderDto } from '../api/model/game.model';
import { fakeCore } from '../core/core.fixture';
import { CoreService } from '../core/core.service';
import type { GameOptionsInputs } from './game-options/game-options.model';
import { GameOptionsPopoverComponent } from './game-options/game-options-popover.component';
import { FolderNamePopupComponent } from './name-popups/folder-name-popup.component';
import { SeasonNamePopupComponent } from './name-popups/season-name-popup.component';
import { UploadVideoPopupComponent } from './upload-video/upload-video-popup.component';

/** Opens a dialog of somebody with these grants. */
function open(component: Type<unknown>, inputs: object, grants: string[] = ['create_game', 'manage_teams']) {
  const steps: unknown[] = [];
  // push returns the new length, which is at least 1, so dismiss resolves with true, as for a
  // dialog that did close.
  const popoverCtrl = { dismiss: vi.fn(async (result?: unknown) => Boolean(steps.push(['closed', result]))) };
  const core = fakeCore({
    accountEquipoService: { selectedAccountEquipo$: new BehaviorSubject({ grants }) },
    gameDataService: { videoUpload: vi.fn(async (id: number, file: File) => void steps.push([id, file.name])) },
    popoverCtrl,
  });
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService({}),
      { provide: CoreService, useValue: core },
      { provide: PopoverController, useValue: popoverCtrl },
    ],
  });
  const fixture = TestBed.createComponent(component);
  // The inputs are set before the first drawing, so the dialog starts with them.
  for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
  fixture.detectChanges();
  const dialog: HTMLElement = fixture.nativeElement;
  const texts = (selector: string) => Array.from(dialog.querySelectorAll(selector), (it) => it.textContent?.trim());
  const tap = (text: string) => {
    const buttons = [...dialog.querySelectorAll<HTMLElement>('button, ion-button')];
    // The text must match as a whole. If no button has it, the click throws and the test fails at
    // that tap.
    buttons.find((button) => button.textContent?.trim() === text)!.click();
    fixture.detectChanges();
  };
  return { dialog, fixture, steps, tap, texts };
}

describe('GameOptionsPopoverComponent', () => {
  const folders = [
    { id: 1, gameFolderName: 'A' },
    { id: 2, gameFolderName: 'B' },
  ] as GameFolderDto[];
  // These two stand side by side in the menu whatever the status of the game is.
  const common = ['Share Link', 'Upload video'];

  // Each row lists what stands between 'Edit Date' and 'Delete'. The first two differ in the grant
  // alone, which decides about 'Edit Trackers'.
  it.each<[inputs: Partial<GameOptionsInputs>, grants: string[], options: string[]]>([
    [{ gameStatus: 'scheduled' }, ['create_game'], ['Edit Trackers', 'Open PDF', ...common]],
    [{ gameStatus: 'scheduled' }, [], ['Open PDF', ...common]],
    [{ gameStatus: 'ended', isXpsEnabled: true }, [], ['Open PDF', 'Share all events', ...common, 'Send to XPS']],
    [{ gameStatus: 'saved' }, ['create_game'], ['Open PDF', ...common]],
  ])('%o with the grants %o', (inputs, grants, options) => {
    const { texts } = open(GameOptionsPopoverComponent, inputs, grants);
    expect(texts('button')).toEqual(['Move to Folder', 'Edit Date', ...options, 'Delete']);
  });

  // The id '1' must match folder 1 although it is a text, so A is left out. 'ALL GAMES' is offered
  // only to a game that is in a folder, even when there are no folders to list.
  it.each([
    [null, folders, ['Select folder', 'A', 'B']],
    ['1', folders, ['Select folder', 'ALL GAMES', 'B']],
    [1, folders.slice(0, 1), ['Select folder', 'ALL GAMES']],
    [null, [], ['No available folders']],
    [1, null, ['ALL GAMES', 'No available folders']],
  ])('offers a game of folder %o the folders %o', (currentGameFolderIdInput, gameFoldersInput, expected) => {
    const { tap, texts } = open(GameOptionsPopoverComponent, { currentGameFolderIdInput, gameFoldersInput });
    tap('Move to Folder');
    expect(texts('h2, p, button')).toEqual(expected);
  });

  it('tells its choice once, before it closes', () => {
    const closed: number[] = [];
    // Notes how many steps there were at the moment of the call: 0 means that nothing had closed
    // yet. The second tap must add no entry.
    const { steps, tap } = open(GameOptionsPopoverComponent, { duringTap: () => closed.push(steps.length) });
    for (const option of ['Share Link', 'Share Link']) tap(option);
    expect(closed).toEqual([0]);
  });

  it.each([
    [['Move to Folder', 'B'], { moveGameIdToFolderId: { gameId: 5, folderId: 2 } }],
    [['Move to Folder', 'ALL GAMES'], { moveGameIdToFolderId: { gameId: 5, folderId: null } }],
    [['Edit Date'], { editDateTo: 5 }],
    [['Delete'], { deleteGameId: 5 }],
  ])('%o closes with %o', (taps, result) => {
    // The game is in folder 1, so B and 'ALL GAMES' are both on offer. The latter is told as the
    // folder null.
    const inputs = { gameIdInput: 5, currentGameFolderIdInput: 1, gameFoldersInput: folders };
    const { steps, tap } = open(GameOptionsPopoverComponent, inputs);
    taps.forEach(tap);
    expect(steps).toEqual([['closed', result]]);
  });
});

describe('the dialogs that ask for a name', () => {
  it.each([
    [FolderNamePopupComponent, {}, 'Create Folder', '', { name: '' }],
    [FolderNamePopupComponent, { currentName: 'Cup' }, 'Edit Folder', 'Cup', { name: 'Cup' }],
    [SeasonNamePopupComponent, {}, 'Create Season', ' 2027 ', ' 2027 '],
  ])('%o with %o', (component: Type<unknown>, inputs, title, name, result) => {
    const { dialog, fixture, steps, texts } = open(component, inputs);
    expect(texts('h2')).toEqual([title]);
    const confirm = () => dialog.querySelector('form')!.dispatchEvent(new Event('submit'));
    // A season needs a name, so the empty form must not close. A folder's dialog closes even with
    // an empty one. The spaces around 2027 come back as they were typed.
    if (component === SeasonNamePopupComponent) {
      confirm();
      expect(steps).toEqual([]);
      (fixture.componentInstance as SeasonNamePopupComponent)['nameFc'].setValue(name);
    }
    confirm();
    expect(steps).toEqual([['closed', result]]);
  });
});

describe('UploadVideoPopupComponent', () => {
  // Only a user with manage_teams is asked for an absent video; the second row lacks just that
  // grant. While a video is processing, the grants don't help.
  it.each([
    ['absent', ['create_game', 'manage_teams'], 'Please upload the video'],
    ['absent', ['create_game'], 'Video is still not ready'],
    ['processing', ['create_game', 'manage_teams'], 'Video is still not ready'],
  ])('a video that is %s, for a user with %o: %s', (videoStatus, grants, title) => {
    expect(open(UploadVideoPopupComponent, { videoStatus }, grants).texts('h2')).toEqual([title]);
  });

  it('closes before the upload starts, and stays open without a file', async () => {
    const { steps, tap } = open(UploadVideoPopupComponent, { gameIdInput: 5, videoStatus: 'absent' });
    // chooseFile puts its hidden field straight into the body, outside the dialog, and takes it
    // away after an answer. So null means that the chooser is gone.
    const chooser = () => document.querySelector<HTMLInputElement>('body > input[type=file]');
    tap('Upload video');
    chooser()!.dispatchEvent(new Event('cancel'));
    expect([chooser(), steps]).toEqual([null, []]);
    tap('Upload video');
    // A script can't fill the files of such a field with an ordinary array, so a property of its
    // own hides the built-in one.
    Object.defineProperty(chooser(), 'files', { value: [new File([], 'game.mp4')] });
    chooser()!.dispatchEvent(new Event('change'));
    // The upload follows the closing asynchronously, hence the wait. The list also fixes the order
    // of the two.
    await vi.waitFor(() =>
      expect(steps).toEqual([
        ['closed', 5],
        [5, 'game.mp4'],
      ]),
    );
  });
});
