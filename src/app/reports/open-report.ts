import type { Injector, Type } from '@angular/core';
import log from 'loglevel';
import { firstValueFrom, from, timeout } from 'rxjs';
import type { CoreService } from '../core/core.service';
import { showIconToast } from '../core/feedback/toasts';
import { showDialog } from '../core/openers';
import { PdfBuilder } from './build-pdf';
import type { PdfDocument } from './pdf-document.model';
import { type ReportView, ToldFailure } from './report-view';

export type ReportHost = Pick<CoreService, 'loadingCtrl' | 'modalCtrl' | 'toastCtrl' | 'trans'>;

interface PreparedView<View> {
  component: Type<View>;
  /** Taken only when the view opens: the code of a report that was given up may still come. */
  inputs: () => Partial<View>;
}

/** Milliseconds. A weak network may swallow the report's code, and the overlay would lie over the app until it is back. */
const PATIENCE = 30_000;

let isOpening = false;

/**
 * Opens every report: an overlay, the report's hidden view, and the viewer with the finished document. `prepare` fetches
 * that view, and takes what it prints. Ends when the viewer is in sight, when the report has failed, and when its view was
 * closed from outside: whoever has left the page doesn't want it any more. The second tap of a double tap does nothing.
 */
export async function openReport<View extends ReportView>(
  host: ReportHost,
  prepare: () => Promise<PreparedView<View>>,
): Promise<void> {
  if (isOpening) return;
  isOpening = true;
  try {
    await makeAndShow(host, prepare);
  } finally {
    isOpening = false;
  }
}

async function makeAndShow<View extends ReportView>(
  { loadingCtrl, modalCtrl, toastCtrl, trans }: ReportHost,
  prepare: () => Promise<PreparedView<View>>,
): Promise<void> {
  const message = trans.instant('Generating PDF. Please wait');
  const overlay = await loadingCtrl.create({ message, animated: false });
  let builder: PdfBuilder | undefined;
  try {
    await overlay.present();
    builder = new PdfBuilder();
    const view = await firstValueFrom(from(prepare()).pipe(timeout(PATIENCE)));
    const viewer = import('../core/pdf-viewer/pdf-viewer.page');
    const dialog = await whileOpen(modalCtrl, view, async (document, injector) => {
      const data = builder!.build(document);
      const { PdfViewerPage, prepareViewer } = await viewer;
      void prepareViewer(injector);
      return { component: PdfViewerPage, componentProps: { data: await data, fileName: document.fileName } };
    });
    const look = { cssClass: 'modal-pagescreen', showBackdrop: false, animated: false };
    if (dialog) await showDialog(modalCtrl, { ...dialog, ...look });
  } catch (error) {
    log.error('openReport', error);
    if (error instanceof ToldFailure) return;
    const failure = trans.instant('The report could not be made, please try it later!');
    void showIconToast(toastCtrl, 'danger', failure, 10_000);
  } finally {
    builder?.stop();
    await overlay.dismiss();
  }
}

/** Does something with a view's document, unless somebody closes the view first. */
async function whileOpen<View extends ReportView, Result>(
  modalCtrl: ReportHost['modalCtrl'],
  { component, inputs }: PreparedView<View>,
  use: (document: PdfDocument, injector: Injector) => Promise<Result>,
): Promise<Result | undefined> {
  let made!: ReportView['made'];
  const result = new Promise<Result>((resolve) => {
    made = (document, injector) => resolve(document.then((it) => use(it, injector)));
  });
  const modal = await modalCtrl.create({
    component,
    componentProps: { ...inputs(), made },
    cssClass: 'modal-invisible',
    animated: false,
    showBackdrop: false,
  });
  try {
    const closed = modal.onDidDismiss().then(() => undefined);
    await modal.present();
    return await Promise.race([closed, result]);
  } finally {
    await modal.dismiss();
  }
}
