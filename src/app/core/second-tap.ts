const SOON = 350;
const NEAR = 20;

let taps: PointerEvent[] = [];

addEventListener('pointerdown', (tap) => (taps = [...taps.slice(-1), tap]), { capture: true });

/** The second tap of a double tap. Which touches a click counts in its `detail` is up to the browser. */
export function isSecondTap({ detail }: MouseEvent): boolean {
  const [first, second] = taps;
  if (second?.pointerType !== 'touch') return detail > 1;
  const distance = Math.hypot(second.clientX - first.clientX, second.clientY - first.clientY);
  // A key clicks too, with a `detail` of 0.
  return detail > 0 && second.timeStamp - first.timeStamp < SOON && distance < NEAR;
}
