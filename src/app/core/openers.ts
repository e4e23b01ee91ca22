import type { Type } from '@angular/core';
import type { AlertController, ModalController, ModalOptions, PopoverController, PopoverOptions } from '@ionic/angular';
import type { UploadedImage } from './image-upload/add-image.component';

/** Fetches a dialog when it is first opened, so that neither its code nor its neighbours' load with the page. */
export type DialogLoader = () => Promise<Type<unknown>>;

/** Dialogs of scouting that other pages open too. An absent one isn't built yet: whatever opens it then does nothing. */
export const dialogs: Partial<Record<'scoutingFolders', DialogLoader>> = {};

/** Resolves with what the dialog returns once it is closed, with nothing after a tap beside it or a double tap. */
export async function openDialog<Result>(
  controller: PopoverController | ModalController,
  load: DialogLoader | undefined,
  options: Omit<PopoverOptions & ModalOptions, 'component'>,
): Promise<Result | undefined> {
  if (!load) return undefined;
  const component = await load();
  let closing: Promise<{ data?: Result }> | undefined;
  await onlyOnce(component, async () => {
    const dialog = await controller.create({ ...options, component });
    closing = dialog.onDidDismiss<Result>();
    await dialog.present();
  });
  return (await closing)?.data;
}

/** For a page that is left: its dialogs go too, also when the back end's refusal or the browser's back button leads away. */
export async function closeDialogs(
  controller: Pick<PopoverController | ModalController | AlertController, 'getTop'>,
): Promise<void> {
  const dialog = await controller.getTop();
  if (await dialog?.dismiss()) await closeDialogs(controller);
}

const opening = new Set<Type<unknown>>();

/** Shows a dialog, unless a double tap asks for one that is already on its way. */
export async function onlyOnce(dialog: Type<unknown>, show: () => Promise<void>): Promise<void> {
  if (opening.has(dialog)) return;
  opening.add(dialog);
  await show().finally(() => opening.delete(dialog));
}

/** Lets the user pick, crop and upload a picture. Resolves with its address, with nothing when the user cancels. */
export async function askForPicture(modalCtrl: ModalController): Promise<string | undefined> {
  const load = async () => (await import('./image-upload/add-image.component')).AddImageComponent;
  const images = await openDialog<UploadedImage[]>(modalCtrl, load, { backdropDismiss: false });
  return images?.[0]?.url;
}
