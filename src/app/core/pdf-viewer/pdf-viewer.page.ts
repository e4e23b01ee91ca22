import { Component, inject, type Injector, Input, type OnDestroy, type OnInit } from '@angular/core';
import { IonButton, IonButtons, IonContent, IonHeader, IonIcon, IonTitle, IonToolbar } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { arrowBackOutline, cloudUploadOutline } from 'ionicons/icons';
import { NgxExtendedPdfViewerModule, PDFScriptLoaderService, pdfDefaultOptions } from 'ngx-extended-pdf-viewer';
import type { Draft } from '../../api/model/draft';
import type { MyTeamFileDto } from '../../api/model/my-team.model';
import { accountsWithMyTeam, askForFolder } from '../../my-team/my-team-dialogs';
import { PlayersService } from '../../my-team/players.service';
import { CoreService } from '../core.service';
import { showIconToast } from '../feedback/toasts';

/** The viewer's own texts. `angular.json` names the files that are copied. */
const LOCALES: Readonly<Record<string, string>> = { es: 'es-ES', fr: 'fr', de: 'de' };
const ASSETS = 'assets/pdf-viewer';
Object.assign(pdfDefaultOptions, {
  assetsFolder: ASSETS,
  cMapUrl: () => `/${ASSETS}/cmaps/`,
  standardFontDataUrl: () => `/${ASSETS}/standard_fonts/`,
});

/** Before Safari 18, which many an iPad never gets, only the viewer's larger build shows anything. */
const NEEDS_LARGER_BUILD = !('parse' in URL);
// That one lacks this alone.
if (!('any' in AbortSignal)) Object.assign(AbortSignal, { any: firstOf });

addIcons({ arrowBackOutline, cloudUploadOutline });

/** Aborts with the first of them. */
function firstOf(signals: Iterable<AbortSignal>): AbortSignal {
  const controller = new AbortController();
  for (const signal of signals) {
    const abort = () => controller.abort(signal.reason);
    if (signal.aborted) abort();
    signal.addEventListener('abort', abort, { signal: controller.signal });
  }
  return controller.signal;
}

/** Loads what the viewer asks for only when it stands. Meanwhile its document may still be in the making. */
export async function prepareViewer(injector: Injector): Promise<void> {
  await injector.get(PDFScriptLoaderService).ensurePdfJsHasBeenLoaded(true, NEEDS_LARGER_BUILD, false);
}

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
  // The viewer's buttons stay clear of the camera of a turned iPhone.
  styles: `
    ion-content {
      --padding-end: env(safe-area-inset-right);
      --padding-start: env(safe-area-inset-left);
    }
  `,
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

  protected readonly needsLargerBuild = NEEDS_LARGER_BUILD;
  protected readonly locale = LOCALES[this.core.trans.getCurrentLang() ?? ''] ?? 'en-GB';
  protected pdfurl?: string;
  protected document?: Blob;

  ngOnInit(): void {
    if (this.url) {
      this.pdfurl = this.url;
    } else if (this.data) {
      const text = atob(this.data);
      const bytes = new Uint8Array(text.length);
      for (let i = 0; i < bytes.length; i++) bytes[i] = text.charCodeAt(i); // `from` takes a second on a tablet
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
    if (!accounts.length) {
      const { toastCtrl, trans } = this.core;
      return showIconToast(toastCtrl, 'danger', trans.instant("You don't have permission for this."), 5_000);
    }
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
