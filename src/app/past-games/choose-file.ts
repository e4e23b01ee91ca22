/** Lets the user choose one file of this device. Nothing happens when he closes the chooser without one. */
export function chooseFile(onChosen: (file: File) => void): void {
  const input = document.createElement('input');
  input.type = 'file';
  input.hidden = true;
  input.onchange = () => {
    input.remove();
    if (input.files?.length) onChosen(input.files[0]);
  };
  input.oncancel = () => input.remove();
  document.body.append(input); // some browsers forget a field that stands nowhere
  input.click();
}
