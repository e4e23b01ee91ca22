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

/** The notice that is just appearing. */
let appearing: Promise<void> | undefined;

/**
 * Notices stand above each other. On a phone one may lie over the very button that is needed next: a tap closes it, and
 * goes through a success. A success that the latest notice tells already isn't told twice; after a failure it is.
 */
export async function showToast(toastCtrl: Pick<ToastController, 'create'>, options: ToastOptions): Promise<void> {
  const toast = await toastCtrl.create(options);
  toast.onclick = () => void toast.dismiss();
  while (appearing) await appearing; // only a notice that stands can carry the next
  if (options.color === 'success' && standing().at(-1)?.message === options.message) return toast.remove();
  toast.positionAnchor = noticeOnTop();
  try {
    await (appearing = toast.present());
  } finally {
    appearing = undefined;
  }
}

const standing = () => [...document.querySelectorAll<HTMLIonToastElement>('ion-toast:not(.overlay-hidden)')];

/** None when there is no room left above it. */
function noticeOnTop(): HTMLElement | undefined {
  const notice = standing().at(-1);
  const box = notice?.shadowRoot?.querySelector<HTMLElement>('.toast-wrapper');
  return box && box.getBoundingClientRect().top > innerHeight / 4 ? box : undefined;
}
