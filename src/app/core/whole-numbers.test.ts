/*
 * Sends beforeinput events to a number field and to a text field with a numeric keyboard, and
 * checks which are let through and which digits are written instead.
 */
import { keepOtherCharactersOut } from './whole-numbers';

keepOtherCharactersOut();
document.body.innerHTML = '<input type="number" /><input inputmode="numeric" />';
const [number, postalCode] = document.querySelectorAll('input');
const written: unknown[] = [];
// Records the digits in place of writing them into the field.
document.execCommand = (_command, _withMenu, digits) => Boolean(written.push(digits));

it.each([
  ['takes a digit', number, '7', true, []],
  ['keeps a sign out', number, '-', false, []],
  ['takes the number out of what is pasted', number, ' 13.0 ', false, ['13']],
  ['leaves a postal code alone', postalCode, 'AD500', true, []],
])('%s', (_, field, data, isTaken, digits) => {
  // It must bubble, as the listener sits on the window, and be cancelable, or it would be ignored.
  const input = new InputEvent('beforeinput', { bubbles: true, cancelable: true, data });
  // dispatchEvent returns false once a listener has prevented the default.
  expect(field.dispatchEvent(input)).toBe(isTaken);
  expect(written.splice(0)).toEqual(digits);
});
