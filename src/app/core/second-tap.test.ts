/*
 * Sends pairs of made-up clicks through the listener that `dropSecondTaps` puts on the window, and
 * reads from `taken` which ones reached their place. The listener is registered once and keeps its
 * first tap from case to case, so all cases share one running clock.
 */
import { dropSecondTaps } from './second-tap';

dropSecondTaps();

document.body.innerHTML = `<p></p><ion-popover><p></p></ion-popover><ion-modal><p></p></ion-modal>`;
const [page, popover, modal] = document.querySelectorAll('p');
const taken: Element[] = [];
for (const place of [page, popover, modal]) place.addEventListener('click', () => taken.push(place));

let now = 0;

function tap(place: Element, milliseconds: number, clientX = 0, pointerType = 'touch', detail = 1): void {
  const click = new PointerEvent('click', { bubbles: true, cancelable: true, clientX, pointerType, detail });
  // An event's own `timeStamp` is read-only, so a property on the object covers it.
  Object.defineProperty(click, 'timeStamp', { value: (now += milliseconds) });
  place.dispatchEvent(click);
}

it.each<[string, boolean, Element, Element, number, number?, string?, number?]>([
  ['in a dialog that has just opened', false, page, popover, 150],
  ['on the page under a dialog that has just closed', false, popover, page, 390],
  ['in the dialog after the one that has just closed', false, popover, modal, 150],
  ['a moment later', true, page, popover, 360],
  ['a moment after a dialog has closed', true, popover, page, 410],
  ['elsewhere', true, page, popover, 150, 25],
  ['on the same page', true, page, page, 150],
  ['of a double click', false, page, popover, 150, 0, 'mouse', 2],
  ['of another click', true, page, popover, 150, 0, 'mouse', 1],
  ['by a key', true, page, popover, 150, 0, '', 0],
])('the second tap %s counts: %s', (_, counts, from, to, ...how) => {
  // Ten seconds exceed both time limits, so this tap starts a new pair whatever the case before
  // left.
  tap(from, 10_000);
  tap(to, ...how);
  expect(taken.splice(0)).toEqual(counts ? [from, to] : [from]);
});

it('tells three quick taps from the one that follows', () => {
  // The third tap comes 450 ms after the first but 300 after the second. It is dropped because
  // each repeated tap moves the time on; the fourth, 360 later, is past the limit of 350.
  for (const milliseconds of [10_000, 150, 300, 360]) tap(taken.length ? popover : page, milliseconds);
  expect(taken).toEqual([page, popover]);
});
