import type { ToastController } from '@ionic/angular';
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
  const toast = await toastCtrl.create({ icon: ICONS[color], color, message, duration });
  await toast.present();
}
