/*
 * Runs real `ion-toast` elements through `showIconToast` and reads from the document which notices
 * remain.
 */
import { showIconToast } from './toasts';

test('a success is not told twice, unless something else was told meanwhile', async () => {
  const toastCtrl = {
    create: async (options: object) => {
      const notice = document.createElement('ion-toast');
      // `showToast` counts a notice as standing once this class is gone.
      Object.assign(notice, options, { present: async () => notice.classList.remove('overlay-hidden') });
      notice.classList.add('overlay-hidden');
      document.body.append(notice);
      return notice;
    },
  } as never;
  const tell = (color: 'success' | 'danger', message: string) => showIconToast(toastCtrl, color, message, 1_000);
  // The second call waits until the first notice stands, finds "saved" as the latest message and
  // removes its own element.
  await Promise.all([tell('success', 'saved'), tell('success', 'saved')]);
  await tell('danger', 'failed');
  await tell('danger', 'failed');
  await tell('success', 'saved');
  const told = [...document.querySelectorAll('ion-toast')].map(({ message }) => message);
  expect(told).toEqual(['saved', 'failed', 'failed', 'saved']);
});
