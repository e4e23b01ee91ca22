import { CUSTOM_ELEMENTS_SCHEMA } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { NgxExtendedPdfViewerModule } from 'ngx-extended-pdf-viewer';
import type { MyTeamFileDto, MyTeamFolderDto } from '../api/model/my-team.model';
import { PdfViewerPage } from '../core/pdf-viewer/pdf-viewer.page';
import { PATIENCE, startApp, startBackend } from './my-team.fixture';
import { PlayersService } from './players.service';

const COACH = 'coach@albanord.example';
const STARTER = 'starter@albanord.example';
const [FIRST_TEAM, JUNIORS] = [1, 2];

describe('My Team', { timeout: 4 * PATIENCE }, () => {
  let backend: Awaited<ReturnType<typeof startBackend>>;
  beforeAll(async () => (backend = await startBackend()));
  afterAll(() => backend.stop());

  const document = { name: 'Report.pdf', folderId: 0, s3Url: 'EMPTY URL', type: 'Document' } as const;
  const content = new Blob(['%PDF-1.7 the report'], { type: 'application/pdf' });

  it('files a document from the viewer into a new folder', async () => {
    TestBed.overrideComponent(PdfViewerPage, {
      remove: { imports: [NgxExtendedPdfViewerModule] },
      add: { schemas: [CUSTOM_ELEMENTS_SCHEMA] },
    });
    Object.assign(URL, { createObjectURL: () => 'blob:report', revokeObjectURL: () => undefined });
    const { screen, service } = await startApp(backend, COACH);
    const data = btoa('%PDF-1.7 the report');
    await screen.open(PdfViewerPage, { data, fileName: 'Home vs Visitor' });

    await screen.press('Upload to the folder'); console.log('pressed', JSON.stringify(TestBed.inject((await import('../core/core.service')).CoreService).accountEquipoService.accountEquipos$.value?.map(a=>a.grants)));
    await screen.press('First team - Alba Nord');
    await screen.press('Add new Folder');
    await screen.type('Reports');
    await screen.press('Confirm');
    await screen.press('Add Subfolder');
    await screen.type('League');
    await screen.press('Confirm');
    await screen.press('Reports');
    await screen.press('League');

    await screen.reads('success 5000: Successfully saved new file!');
    const [reports] = await service.getFoldersForAccount(FIRST_TEAM);
    const [league] = reports.children!;
    expect([reports.name, league.name, league.parentId]).toEqual(['Reports', 'League', reports.id]);
    await vi.waitFor(() => expect(service.myTeamFilesForFolder$.value).toHaveLength(1));
    const [file] = service.myTeamFilesForFolder$.value;
    expect(file).toMatchObject({ name: 'Home vs Visitor-statistics.pdf', folderId: league.id });
    expect(await service.downloadFileFromS3(file.s3Url)).toBe(data);
    await expect(service.downloadFileFromS3('/files/other')).rejects.toThrow('Failed to download file');
  });
});
