import type { ToastController, ToastOptions } from '@ionic/angular';
import { addIcons } from 'ionicons';
import { checkmarkCircleOutline, closeOutline } from 'ionicons/icons';

addIcons({ checkmarkCircleOutline, closeOutline });

const ICONS = { success: 'checkmark-circle-outline', danger: 'close-outline' };

/** A short notice with a tick (success) or a cross (danger). Resolves once it shows. */
export async function showIconToast(
  toastCtrl: ToastController,
  color: keyof typeof ICONS,
  message: string,
  duration: number,
): Promise<void> {
  await showToast(toastCtrl, { icon: ICONS[color], color, message, duration });
}

/** A tap closes the notice: on a phone it may lie over the very button that is needed next. */
export async function showToast(toastCtrl: ToastController, options: ToastOptions): Promise<void> {
  const toast = await toastCtrl.create(options);
  toast.onclick = () => void toast.dismiss();
  await toast.present();
}
