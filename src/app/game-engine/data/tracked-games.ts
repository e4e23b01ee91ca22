const PREFIX = 'velmora-game-';

/**
 * Tells the other windows of this browser, which share its stored games, that this one is being tracked. A window that
 * closes or crashes lets go by itself. Without a secure address there are no locks, and nobody is told.
 */
export function holdGame(gameId: number, ended: Promise<unknown>): void {
  void navigator.locks?.request(PREFIX + gameId, { mode: 'shared' }, () => ended);
}

/** The games that some window of this browser is tracking. */
export async function findHeldGames(): Promise<Set<number>> {
  const { held = [] } = (await navigator.locks?.query()) ?? {};
  const names = held.map(({ name = '' }) => name).filter((name) => name.startsWith(PREFIX));
  return new Set(names.map((name) => Number(name.slice(PREFIX.length))));
}
