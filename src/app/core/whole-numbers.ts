/**
 * A number field takes digits only. With anything else the browser may tell the page that it is empty, and the number would
 * be lost without a word: after "7-" in every browser, after "7o" in Safari and Firefox, after "7 " in Firefox.
 */
export function keepOtherCharactersOut(): void {
  addEventListener('beforeinput', (event) => {
    const { cancelable, data, target } = event;
    if (!data || !cancelable || !(target as Element).matches('input[type=number]')) return;
    const [number] = data.match(/\d+/) ?? [];
    if (number === data) return;
    event.preventDefault();
    if (number) document.execCommand('insertText', false, number); // unlike a new value, it can be undone
  });
}
