const PREFIX = 'velmora-game-';

/** What this window holds. The browser lets go a moment after a game has ended, too late for those who ask at once. */
const own: string[] = [];

/**
 * Tells the other windows of this browser, which share its stored games, that this one is being tracked. A window that
 * closes or crashes lets go by itself. Without a secure address there are no locks, and nobody is told.
 */
export async function holdGame(gameId: number, ended: Promise<unknown>): Promise<void> {
  const name = PREFIX + gameId;
  await navigator.locks?.request(name, { mode: 'shared' }, () => {
    own.push(name);
    return ended;
  });
  own.splice(own.indexOf(name), 1);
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
