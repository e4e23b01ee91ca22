/** Browsers that still show a text of the page show this one, others one of their own. */
const QUESTION = 'Are you sure that you want to exit? Game cannot be recovered';

function askBeforeLeaving(event: BeforeUnloadEvent): void {
  event.preventDefault();
  event.returnValue = QUESTION;
}

/** While a game runs, closing or reloading the app asks for a confirmation. */
export function installExitGuard(): void {
  window.addEventListener('beforeunload', askBeforeLeaving);
}

export function removeExitGuard(): void {
  window.removeEventListener('beforeunload', askBeforeLeaving);
}
