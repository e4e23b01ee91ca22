import type { Type } from '@angular/core';
import type { ModalController, ModalOptions, PopoverController, PopoverOptions } from '@ionic/angular';
import type { UploadedImage } from './image-upload/add-image.component';

/** Fetches a dialog when it is first opened, so that neither its code nor its neighbours' load with the page. */
export type DialogLoader = () => Promise<Type<unknown>>;

/** Dialogs of scouting that other pages open too. An absent one isn't built yet: whatever opens it then does nothing. */
export const dialogs: Partial<Record<'scoutingFolders', DialogLoader>> = {};

/** Resolves with what the dialog returns once it is closed, with nothing after a tap beside it. */
export async function openDialog<Result>(
  controller: PopoverController | ModalController,
  load: DialogLoader | undefined,
  options: Omit<PopoverOptions & ModalOptions, 'component'>,
): Promise<Result | undefined> {
  if (!load) return undefined;
  const dialog = await controller.create({ ...options, component: await load() });
  const closing = dialog.onDidDismiss<Result>();
  await dialog.present();
  return (await closing).data;
}

/** Lets the user pick, crop and upload a picture. Resolves with its address, with nothing when the user cancels. */
export async function askForPicture(modalCtrl: ModalController): Promise<string | undefined> {
  const load = async () => (await import('./image-upload/add-image.component')).AddImageComponent;
  const images = await openDialog<UploadedImage[]>(modalCtrl, load, { backdropDismiss: false });
  return images?.[0]?.url;
}
