const NEAR = 20;
const SOON = 350;
/** A dialog that closes is in sight a little longer. */
const SOON_IN_DIALOG = 400;
const DIALOGS = 'ion-popover, ion-modal, ion-alert, ion-action-sheet';

interface FirstTap {
  x: number;
  y: number;
  time: number;
  dialog: Element | null;
}

/**
 * The second tap of a double tap is meant for what lay there at the first one: neither for the dialog that has opened
 * since, nor for the page under one that has closed. A tap elsewhere, or a moment later, counts.
 */
export function dropSecondTaps(): void {
  let first: FirstTap | undefined;
  const dropSecondTap = (click: PointerEvent) => {
    if (!click.detail) return; // from a key
    const dialog = (click.target as Element).closest(DIALOGS);
    if (!first || !isRepeated(click, first)) {
      first = { x: click.clientX, y: click.clientY, time: click.timeStamp, dialog };
      return;
    }
    first.time = click.timeStamp; // a third one belongs to them
    if (dialog === first.dialog) return;
    click.stopImmediatePropagation();
    click.preventDefault();
  };
  addEventListener('click', dropSecondTap, { capture: true });
}

/** How many touches a click counts in its `detail` is up to the browser. */
function isRepeated({ pointerType, detail, clientX, clientY, timeStamp }: PointerEvent, first: FirstTap): boolean {
  if (pointerType === 'mouse') return detail > 1;
  const isNear = Math.hypot(clientX - first.x, clientY - first.y) < NEAR;
  return isNear && timeStamp - first.time < (first.dialog ? SOON_IN_DIALOG : SOON);
}
