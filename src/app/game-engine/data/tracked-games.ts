const PREFIX = 'velmora-game-';

/** What this window holds. The browser lets go a moment after a game has ended, too late for those who ask at once. */
const own: string[] = [];

/**
 * Tells the other windows of this browser, which share its stored games, that this one is being tracked. A window that
 * closes or crashes lets go by itself. Without a secure address there are no locks, and nobody is told.
 */
export async function holdGame(gameId: number, ended: Promise<unknown>): Promise<void> {
  const name = PREFIX + gameId;
  let isNoted = false;
  let holding: Promise<unknown> | undefined;
  const hold = () => {
    const lock = navigator.locks?.request(name, { mode: 'shared' }, () => {
      if (!isNoted) own.push(name);
      isNoted = true;
      return ended;
    });
    holding = lock?.catch(() => undefined); // lost with its page
  };
  // Safari takes it from a page that is left, also when it keeps that page for "Back".
  const holdAgain = ({ persisted }: PageTransitionEvent) => persisted && hold();
  addEventListener('pageshow', holdAgain);
  hold();
  await ended;
  removeEventListener('pageshow', holdAgain);
  await holding;
  if (isNoted) own.splice(own.indexOf(name), 1);
}

/** The games that other windows of this browser are tracking. */
export async function findHeldGames(): Promise<Set<number>> {
  const ownNames = [...own];
  const { held = [] } = (await navigator.locks?.query()) ?? {};
  const names = held.map(({ name = '' }) => name).filter((name) => name.startsWith(PREFIX));
  for (const name of ownNames) {
    const index = names.indexOf(name);
    if (index >= 0) names.splice(index, 1);
  }
  return new Set(names.map((name) => Number(name.slice(PREFIX.length))));
}
