import { CUSTOM_ELEMENTS_SCHEMA } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { NgxExtendedPdfViewerModule } from 'ngx-extended-pdf-viewer';
import { PdfViewerPage } from '../core/pdf-viewer/pdf-viewer.page';
import { signIn, startBackend } from './my-team.fixture';
import { openFolderAccess } from './my-team-dialogs';
import { PlayersService } from './players.service';

describe('My Team', () => {
  let backend: Awaited<ReturnType<typeof startBackend>>;
  beforeAll(async () => (backend = await startBackend()));
  afterAll(() => backend.stop());

  it('files a document from the viewer into a new folder', async () => {
    const { core, screen } = await signIn(backend, 'coach@albanord.example');
    TestBed.overrideComponent(PdfViewerPage, {
      remove: { imports: [NgxExtendedPdfViewerModule] },
      add: { schemas: [CUSTOM_ELEMENTS_SCHEMA] },
    });
    URL.createObjectURL = () => 'blob:report';
    URL.revokeObjectURL = () => undefined;
    const data = btoa('%PDF-1.7 the report');
    const viewer = await screen.dialogController.create({
      component: PdfViewerPage,
      componentProps: { data, fileName: 'Home vs Visitor' },
    });
    await viewer.present();

    await screen.press('Upload to the folder');
    await screen.press('First team - Alba Nord');
    await screen.press('Add new Folder');
    await screen.type('Reports');
    await screen.press('Confirm');
    await screen.press('Add Subfolder');
    await screen.type('League');
    await screen.press('Confirm');
    console.log(screen.text);
  });
});
