/*
 * Checks against an in-memory IndexedDB that databases open again after two losses in a row.
 */
import 'fake-indexeddb/auto';
import { forceCloseDatabase } from 'fake-indexeddb';
import { expect, test, vi } from 'vitest';
import { reviveLostDatabases } from './lost-databases';

function openGames(): Promise<IDBDatabase> {
  return new Promise((resolve, reject) => {
    const request = indexedDB.open('games');
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error);
  });
}

test('databases that the browser has lost open again, by a new frame each time', async () => {
  // Taken before the spy goes in, so the frame's own factory still opens databases once the page's
  // `open` throws.
  const { open } = IDBFactory.prototype;
  const openInPage = vi.spyOn(IDBFactory.prototype, 'open');
  const frame = { indexedDB: { open: open.bind(new IDBFactory()) } };
  vi.spyOn(HTMLIFrameElement.prototype, 'contentWindow', 'get').mockReturnValue(frame as never);
  reviveLostDatabases();

  let games = await openGames();
  openInPage.mockImplementation(() => {
    throw new Error('Connection to Indexed Database server lost. Refresh the page to try again');
  });
  for (let losses = 0; losses < 2; losses++) {
    forceCloseDatabase(games as never);
    games = await openGames();
    // The frame of the lost database is removed in a timeout, so after the second loss there may
    // be two for a moment.
    await vi.waitFor(() => expect(document.querySelectorAll('iframe')).toHaveLength(1));
  }
});
