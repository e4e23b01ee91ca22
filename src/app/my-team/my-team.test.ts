/*
 * Drives the My Team service, its dialogs and the PDF viewer page against one backend that is
 * started once for the whole suite. Each test starts the app through startApp as the coach or the
 * starter, acts by pressing and typing on the screen or by calling the service directly, and then
 * checks toasts, service subjects and what the backend gives back. Many checks poll, because a
 * resolved service call doesn't mean that the toast, the overlay or a re-read list has caught up.
 * Two tests hold answers back or send requests out of order to prove that late results are
 * dropped.
 */
import { HttpClient, HttpErrorResponse } from '@angular/common/http';
import { CUSTOM_ELEMENTS_SCHEMA } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { NgxExtendedPdfViewerModule } from 'ngx-extended-pdf-viewer';
import { throwError } from 'rxjs';
import type { MyTeamFolderDto } from '../api/model/my-team.model';
import { PdfViewerPage } from '../core/pdf-viewer/pdf-viewer.page';
import { askForFileNames, askForFolder } from './my-team-dialogs';
import { PATIENCE, startApp, startBackend } from './my-team.fixture';

const COACH = 'coach@albanord.example';
const STARTER = 'starter@albanord.example';
/**
 * Ids of two team accounts, for the calls that select an account or read the folders of one.
 */
const [FIRST_TEAM, JUNIORS] = [1, 2];

// The limit is a multiple of PATIENCE, so that a single wait can run out and report its own
// failure before the whole test is cut off.
describe('My Team', { timeout: 4 * PATIENCE }, () => {
  let backend: Awaited<ReturnType<typeof startBackend>>;
  beforeAll(async () => (backend = await startBackend()));
  afterAll(() => backend.stop());

  // As const keeps type as the literal 'Document' instead of a plain string. The target folder is
  // passed to addNewFile separately, so folderId here doesn't decide where the file goes.
  const report = { name: 'Report.pdf', folderId: 0, s3Url: 'EMPTY URL', type: 'Document' } as const;
  const content = new Blob(['%PDF-1.7 the report'], { type: 'application/pdf' });

  it('files a document from the viewer into a new folder', async () => {
    // The real viewer is taken out of the page, and the schema lets the template keep a tag that
    // Angular no longer knows. Overrides have to come before the test module is instantiated,
    // hence before the app starts.
    TestBed.overrideComponent(PdfViewerPage, {
      remove: { imports: [NgxExtendedPdfViewerModule] },
      add: { schemas: [CUSTOM_ELEMENTS_SCHEMA] },
    });
    Object.assign(URL, { createObjectURL: () => 'blob:report', revokeObjectURL: () => undefined });
    const { screen, service } = await startApp(backend, COACH, JUNIORS);
    // The page takes the document as base64. The same string is compared with the download at the
    // end, so the upload has to preserve every byte.
    const data = btoa('%PDF-1.7 the report');
    await screen.open(PdfViewerPage, { data, fileName: 'Home vs Visitor' });

    await screen.press('Upload to the folder');
    await screen.press('Juniors - Alba Nord');
    await screen.press('Add new Folder');
    await screen.type('Reports');
    await screen.press('Confirm');
    await screen.press('Add Subfolder');
    await screen.type('League');
    await screen.press('Confirm');
    // The selector matches only a folded row: Reports must be unfolded before League inside it can
    // be pressed.
    await screen.press('Reports', '[aria-expanded=false]');
    await screen.press('League');

    await screen.reads('success 5000: Successfully saved new file!');
    const [reports] = await service.getFoldersForAccount();
    const [league] = reports.children!;
    expect([reports.name, league.name, league.parentId]).toEqual(['Reports', 'League', reports.id]);
    await service.getMyTeamFilesByFolderId(league.id);
    // Polled, since the list may arrive after the call above has resolved.
    await vi.waitFor(() => expect(service.myTeamFilesForFolder$.value).toHaveLength(1));
    const [file] = service.myTeamFilesForFolder$.value;
    // The stored name is built from the fileName given to the page: 'Home vs Visitor' becomes
    // 'Home vs Visitor-statistics.pdf'.
    expect(file).toMatchObject({ name: 'Home vs Visitor-statistics.pdf', folderId: league.id });
    expect(await service.downloadFileFromS3(file.s3Url)).toBe(data);
    await expect(service.downloadFileFromS3('/files/other')).rejects.toThrow('Failed to download file');
  });

  it('opens a folder to one player at a time', async () => {
    const { screen, service } = await startApp(backend, COACH, JUNIORS);
    for (const firstName of ['Ana', 'Bea']) {
      await service.addNewPlayer({ firstName, lastName: 'Vidal', email: 'x@y.example', position: 'Others' });
      // Waiting for the toast in each round keeps the order Ana, Bea, on which the later checks
      // rely.
      await screen.reads('success 5000: Successfully saved new player!');
    }
    await service.addNewFolder({ name: 'Wings' });
    await screen.reads('success 5000: Successfully saved new folder!');
    // Only players who aren't in the folder yet are offered: both at first, then just Ana once Bea
    // has been added.
    expect(await screen.options()).toEqual(['Ana Vidal', 'Bea Vidal']);
    screen.choose('Bea Vidal');
    await screen.reads('success 5000: Successfully added player!');
    expect(await screen.options()).toEqual(['Ana Vidal']);
    const [, bea] = await service.getPlayersPromise();
    expect(await service.getFoldersForPlayer(bea.id)).toMatchObject([{ name: 'Wings' }]);

    await screen.press('Remove player Bea Vidal');
    await screen.reads('success 5000: Successfully removed player!');
    expect(await service.getFoldersForPlayer(bea.id)).toEqual([]);
  });

  it('asks where files go and what they are called', async () => {
    const { core, screen } = await startApp(backend, COACH, JUNIORS);
    // The tree is Attack (1) > Wings (2) > Corner (3), with Wings as the folder where the files
    // already lie.
    const corner = { id: 3, name: 'Corner' };
    const wings = { id: 2, name: 'Wings', children: [corner], expanded: true };
    const folders = [{ id: 1, name: 'Attack', children: [wings] }];
    // Not awaited yet: the promise settles only after the presses below have picked a folder.
    const choice = askForFolder(core, { folders, selectedFolderId: 2 });
    await screen.press('Attack', '[aria-expanded=false]');
    // Picking the folder that was passed as selectedFolderId is refused with a toast, and the
    // dialog stays open for another choice.
    await screen.press('Wings', '.pick');
    await screen.reads('danger 4000: You cannot share file to the same folder where you selected it !');
    await screen.press('Attack', '[aria-expanded=true]');
    await screen.press('Attack', '[aria-expanded=false]');
    // Wings came in with expanded: true, yet it has to show as folded here for the press to match.
    await screen.press('Wings', '[aria-expanded=false]');
    await screen.press('Corner');
    expect(await choice).toEqual({ folder: corner });

    // Two separate copies with the same name, so the result shows that typing renames the first
    // and leaves the second at 'Report.pdf'.
    const files = [{ ...report }, { ...report }];
    const named = askForFileNames(core, files);
    await screen.type('First.pdf');
    await screen.press('Confirm');
    expect((await named)?.files.map(({ name }) => name)).toEqual(['First.pdf', 'Report.pdf']);
  });

  it('offers the folders of the team account that was tapped last', async () => {
    const { core, screen, service } = await startApp(backend, COACH);
    const [slow, quick] = (core.accountEquipoService.accountEquipos$.value ?? []).filter(({ account }) => account);
    // A placeholder until the promise below is built. Its executor runs at once, so answer is
    // already the real resolve function when the dialog asks for folders.
    let answer = (_folders: MyTeamFolderDto[]): void => undefined;
    const folder = (name: string) => ({ id: 1, name }) as MyTeamFolderDto;
    // The first request stays open until answer is called, while the second is answered
    // immediately.
    vi.spyOn(service, 'getFoldersForAccount')
      .mockReturnValueOnce(new Promise((resolve) => (answer = resolve)))
      .mockResolvedValueOnce([folder('Quick')]);
    const choice = askForFolder(core, { accounts: [slow, quick] });
    await screen.press(`${slow.name} - ${slow.account.name}`);
    await screen.press(`${quick.name} - ${quick.account.name}`);
    // The first account answers after the second was tapped. Its folders must not replace 'Quick';
    // both folders have id 1, so the name tells them apart.
    answer([folder('Slow')]);
    await screen.press('Quick');
    expect(await choice).toEqual({ folder: folder('Quick'), accountEquipoId: quick.id });
  });

  it('tells what came of each change and shows it', async () => {
    const { screen, service } = await startApp(backend, COACH, JUNIORS);
    const { id } = await service.addNewFolderPromise({ name: 'Clips' });
    await vi.waitFor(() => expect(service.myTeamFolders$.value.at(-1)?.name).toBe('Clips'));
    await service.getMyTeamFilesByFolderId(id);
    await service.addNewFile(id, report, content);
    await screen.reads('success 5000: Successfully saved new file!');
    const files = () => service.myTeamFilesForFolder$.value.map(({ name }) => name).join();
    await vi.waitFor(() => expect(files()).toBe('Report.pdf'));
    const [file] = service.myTeamFilesForFolder$.value;

    await service.updateFile(id, { ...file, name: 'New.pdf' });
    await screen.reads('success 5000: Successfully updated the file!');
    await vi.waitFor(() => expect(files()).toBe('New.pdf'));
    // A shared copy without an id and without content. No toast is awaited for it; the next one
    // awaited belongs to addMultipleFiles.
    await service.addNewFile(id, { ...file, id: undefined }, undefined, true);
    await service.addMultipleFiles(id, { files: [file] });
    await screen.reads('success 5000: Successfully saved new files!');
    // Neither of the two additions has changed the list on show; it is read again after the
    // deletion below.
    expect(files()).toBe('New.pdf');
    await service.deleteFile(id, file.id);
    await screen.reads('success 5000: Successfully deleted the file!');
    // The constant file was taken before the renaming, so both copies are called 'Report.pdf'.
    // Deleting by its id removes only 'New.pdf'.
    await vi.waitFor(() => expect(files()).toBe('Report.pdf,Report.pdf'));

    await service.updateFolder({ id, name: 'Videos', children: [] });
    await screen.reads('success 5000: Successfully updated folder!');
    await vi.waitFor(() => expect(service.myTeamFolders$.value.at(-1)!.name).toBe('Videos'));
    // No folder has this id. The call still resolves, and the refusal reaches the user as a toast.
    await service.deleteFolder(99_999);
    await screen.reads('danger 5000: This folder does not exist.');
    await vi.waitFor(() => expect(screen.overlays).toBe(0));
  });

  it('is closed to others, and follows the user who signs in next', async () => {
    const { core, screen, service } = await startApp(backend, STARTER);
    // Without the right, these two calls resolve quietly, with no toast and no folders, whereas
    // getFoldersForAccount passes the 403 on to its caller.
    await service.getMyTeamFoldersData();
    await service.addMultipleFiles(1, { files: [] });
    await expect(service.getFoldersForAccount()).rejects.toMatchObject({ status: 403 });
    expect([screen.toasts, service.myTeamFolders$.value]).toEqual([[], []]);

    await core.userService.logout();
    await core.userService.loginByToken(await backend.signIn(COACH));
    expect(await service.getFoldersForAccount(FIRST_TEAM)).not.toEqual([]);
    await service.getMyTeamFoldersData();
    await vi.waitFor(() => expect(service.myTeamFolders$.value).not.toEqual([]));
    await core.userService.loginByToken(await backend.signIn(STARTER));
    // Checked without waiting: the coach's folders must be gone by the time the sign-in resolves.
    expect(service.myTeamFolders$.value).toEqual([]);
  });

  it('shows the files asked for last, and nothing of a team account that was left', async () => {
    const { core, screen, service } = await startApp(backend, COACH);
    const [meeting, reports] = await service.getFoldersForAccount();
    const files = () => service.myTeamFilesForFolder$.value.map(({ folderId }) => folderId);
    const settled = () => vi.waitFor(() => expect(screen.overlays).toBe(0), PATIENCE);

    // The first request waits for the overlay and goes out last.
    void service.getMyTeamFilesByFolderId(meeting.id);
    await service.getMyTeamFilesByFolderId(reports.id);
    await settled();
    expect(files()).toEqual([reports.id]);
    // Adding to a folder other than the one on show must leave the shown files alone.
    await service.addNewFile(meeting.id, report, content);
    await screen.reads('success 5000: Successfully saved new file!');
    await settled();
    expect(files()).toEqual([reports.id]);

    await service.getMyTeamPlayersData();
    await settled();
    // Firing the account that is already selected keeps what was loaded: one file and seven
    // players.
    await core.accountEquipoService.fireAccountEquipoChange(FIRST_TEAM); // again
    expect([files().length, service.myTeamPlayers$.value.length]).toEqual([1, 7]);
    // Both reads are under way when the account changes, so their answers must not fill the lists
    // of the next one.
    void service.getMyTeamPlayersData();
    void service.getMyTeamFilesByFolderId(meeting.id);
    await core.accountEquipoService.fireAccountEquipoChange(JUNIORS);
    await settled();
    expect([files(), service.myTeamPlayers$.value]).toEqual([[], []]);
  });

  it('takes the overlay away whatever fails', async () => {
    const { screen, service } = await startApp(backend, COACH);
    const [{ id }] = await service.getFoldersForAccount();
    // A missing id makes the call fail before any useful answer; the overlay must go all the same,
    // and no toast may appear.
    await service.getMyTeamFilesByFolderId(undefined as unknown as number);
    await expect(service.getFoldersForPlayer(undefined as unknown as number)).rejects.toThrow('playerId');
    await vi.waitFor(() => expect(screen.overlays).toBe(0));
    expect(screen.toasts).toEqual([]);

    // Makes the backend answer the next PUT under /files/ with 500, so that storing the content
    // fails.
    await backend.call('POST', '/test/next', { method: 'PUT', path: '/files/', status: 500 });
    await service.addNewFile(id, report, content);
    await screen.reads('danger 5000: A technical problem occurred while saving the file, please try it later!');
    await vi.waitFor(() => expect(screen.overlays).toBe(0));
    expect([screen.toasts.length, service.myTeamFilesForFolder$.value]).toEqual([1, []]);

    // Status 0 with a ProgressEvent is how HttpClient reports a request that got no answer. Only
    // the next request is replaced.
    const noNetwork = throwError(() => new HttpErrorResponse({ status: 0, error: new ProgressEvent('error') }));
    vi.spyOn(TestBed.inject(HttpClient), 'request').mockReturnValueOnce(noNetwork);
    await service.deleteFolder(id);
    await screen.reads('danger 5000: A technical problem occurred, please try it later!');
  });
});
