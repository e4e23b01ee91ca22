import type { Type } from '@angular/core';
import type { CoreService } from '../core/core.service';
import { showIconToast } from '../core/feedback/toasts';
import { showDialog } from '../core/openers';
import type { PdfFile } from './pdf-document.model';
import { type ReportView, ToldFailure } from './report-view';

export type ReportHost = Pick<CoreService, 'loadingCtrl' | 'modalCtrl' | 'toastCtrl' | 'trans'>;

let isOpening = false;

/**
 * Opens every report: an overlay, the report's hidden view, and the viewer with the finished document. `prepare`
 * fetches that view, and takes what it prints. Ends when the viewer is in sight, when the report has failed, and when its view was closed from outside:
 * whoever has left the page doesn't want it any more. The second tap of a double tap does nothing.
 */
export async function openReport<View extends ReportView>(
  host: ReportHost,
  prepare: () => Promise<{ component: Type<View>; inputs: Partial<View> }>,
): Promise<void> {
  if (isOpening) return;
  isOpening = true;
  const { loadingCtrl, modalCtrl, toastCtrl, trans } = host;
  const overlay = await loadingCtrl.create({ message: trans.instant('Generating PDF. Please wait') });
  try {
    await overlay.present();
    const { component, inputs } = await prepare();
    const viewer = loadViewer();
    const file = await makeFile(modalCtrl, component, inputs, viewer);
    if (!file) return;
    const look = { cssClass: 'modal-pagescreen', showBackdrop: false };
    await showDialog(modalCtrl, { ...look, component: await viewer, componentProps: { ...file } });
  } catch (error) {
    console.error('openReport', error);
    if (error instanceof ToldFailure) return;
    const message = trans.instant('The report could not be made, please try it later!');
    void showIconToast(toastCtrl, 'danger', message, 10_000);
  } finally {
    isOpening = false;
    await overlay.dismiss();
  }
}

/** Its view stays open until the viewer's code is there too: up to then the user may leave. */
async function makeFile<View extends ReportView>(
  modalCtrl: ReportHost['modalCtrl'],
  component: Type<View>,
  inputs: Partial<View>,
  viewer: Promise<unknown>,
): Promise<PdfFile | undefined> {
  let made!: ReportView['made'];
  const file = new Promise<PdfFile>((resolve) => (made = resolve));
  const modal = await modalCtrl.create({
    component,
    componentProps: { ...inputs, made },
    cssClass: 'modal-invisible',
    animated: false,
    showBackdrop: false,
  });
  try {
    const closed = modal.onDidDismiss().then(() => undefined);
    await modal.present();
    return await Promise.race([
      closed,
      Promise.all([file, viewer]).then(([{ data, fileName }]) => ({ data, fileName })),
    ]);
  } finally {
    await modal.dismiss();
  }
}

async function loadViewer(): Promise<Type<unknown>> {
  return (await import('../core/pdf-viewer/pdf-viewer.page')).PdfViewerPage;
}
