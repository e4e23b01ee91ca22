import { Component, inject, Input, type OnDestroy, type OnInit } from '@angular/core';
import { IonButton, IonButtons, IonContent, IonHeader, IonIcon, IonTitle, IonToolbar } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { arrowBackOutline, cloudUploadOutline } from 'ionicons/icons';
import { NgxExtendedPdfViewerModule, pdfDefaultOptions } from 'ngx-extended-pdf-viewer';
import type { Draft } from '../../api/model/draft';
import type { MyTeamFileDto } from '../../api/model/my-team.model';
import { accountsWithMyTeam, askForFolder } from '../../my-team/my-team-dialogs';
import { PlayersService } from '../../my-team/players.service';
import { CoreService } from '../core.service';

/** The viewer's own texts. */
const LOCALES: Readonly<Record<string, string>> = { es: 'es-ES', fr: 'fr', de: 'de' };
const ASSETS = 'assets/pdf-viewer';
Object.assign(pdfDefaultOptions, {
  assetsFolder: ASSETS,
  cMapUrl: () => `/${ASSETS}/cmaps/`,
  standardFontDataUrl: () => `/${ASSETS}/standard_fonts/`,
});

// The viewer asks for these only when it stands. With this page's code they arrive while a report is still being made.
const worker = pdfDefaultOptions.workerSrc();
for (const href of [worker.replace('pdf.worker', 'viewer'), worker])
  document.head.append(Object.assign(document.createElement('link'), { rel: 'modulepreload', href }));

addIcons({ arrowBackOutline, cloudUploadOutline });

/** Shows a PDF document on the whole screen. A copy of a generated one can be filed in My Team. */
@Component({
  selector: 'page-pdf-viewer',
  imports: [
    IonButton,
    IonButtons,
    IonContent,
    IonHeader,
    IonIcon,
    IonTitle,
    IonToolbar,
    NgxExtendedPdfViewerModule,
    TranslatePipe,
  ],
  templateUrl: './pdf-viewer.page.html',
})
export class PdfViewerPage implements OnInit, OnDestroy {
  protected readonly core = inject(CoreService);
  private readonly playersService = inject(PlayersService);

  @Input() title: string = this.core.trans.instant('PDF Generated');
  /** Address of the document. It goes before `data`. */
  @Input() url?: string;
  /** The document in base64. */
  @Input() data?: string;
  /** The copy is filed under this name. */
  @Input() fileName = '';

  protected readonly locale = LOCALES[this.core.trans.getCurrentLang() ?? ''] ?? 'en-GB';
  protected pdfurl?: string;
  protected document?: Blob;

  ngOnInit(): void {
    if (this.url) {
      this.pdfurl = this.url;
    } else if (this.data) {
      const bytes = Uint8Array.from(atob(this.data), (character) => character.charCodeAt(0));
      this.document = new Blob([bytes], { type: 'application/pdf' });
      this.pdfurl = URL.createObjectURL(this.document);
    }
  }

  ionViewDidEnter(): void {
    if (!this.pdfurl) this.dismiss();
  }

  ngOnDestroy(): void {
    if (this.document && this.pdfurl) URL.revokeObjectURL(this.pdfurl);
  }

  protected dismiss(): void {
    void this.core.modalCtrl.dismiss();
  }

  protected async onUploadFileClick(): Promise<void> {
    const accounts = accountsWithMyTeam(this.core);
    if (!accounts.length) return;
    const choice = await askForFolder(this.core, { accounts });
    if (!choice) return;
    const file: Draft<MyTeamFileDto> = {
      name: `${this.fileName || Date.now()}-statistics.pdf`,
      folderId: choice.folder.id,
      s3Url: 'EMPTY URL',
      type: 'Document',
    };
    await this.playersService.addNewFile(choice.folder.id, file, this.document, false, choice.accountEquipoId);
  }
}
