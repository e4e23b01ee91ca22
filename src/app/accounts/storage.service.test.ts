/*
 * Checks how tokens are decoded, what a sign-out leaves behind and how values survive a device
 * that refuses writes. The last test makes IndexedDB's `put` fail and reads through the same
 * service that saved.
 */
import { claimsOf, pairOf, startAccounts, userOf } from './accounts.fixture';

describe('StorageService', () => {
  // The cut-off payload has 5 characters, and 5 % 4 = 1 is a length that base64 can't have.
  it.each([
    ['a name with an accent', 'h.eyJzdWIiOjcsInVzZXJuYW1lIjoiSm9zw6kifQ.s', { sub: 7, username: 'José' }],
    ['no token', null, null],
    ['two parts', 'h.eyJhIjoxfQ', 'JWT must have 3 parts'],
    ['four parts', 'h.eyJhIjoxfQ.s.s', 'JWT must have 3 parts'],
    ['a cut-off payload', 'h.eyJhI.s', 'Illegal base64url string!'],
    ['no payload', 'h..s', 'Cannot decode the token'],
  ])('decodes a token: %s', (_, token, expected) => {
    const { storage } = startAccounts();
    // A string in the third column is the error message to expect; anything else is the decoded
    // result.
    if (typeof expected === 'string') expect(() => storage.decodeToken(token)).toThrow(expected);
    else expect(storage.decodeToken(token)).toEqual(expected);
  });

  it('forgets everything but the selected team account at sign-out', async () => {
    const { storage } = startAccounts();
    await storage.saveToken(pairOf());
    await storage.saveSuperAdminToken(pairOf({ sub: 1 }));
    await storage.saveUser(userOf() as never);
    await storage.saveSelectedAccountEquipoId(9);
    expect(await storage.getAccessTokenAsObject()).toEqual(claimsOf());
    await storage.wipeOutTokens();
    expect(
      await Promise.all([
        storage.accessToken,
        storage.refresherToken,
        storage.getUserAsPromise(),
        storage.getSuperAdminAccessTokenAsPromise(),
        storage.superAdminToken,
        storage.getSelectedAccountEquipoIdAsPromise(),
      ]),
    ).toEqual([null, null, null, null, null, 9]);
  });

  it('goes on with what the device cannot store, until it is replaced or removed', async () => {
    const { storage } = startAccounts();
    // The selected id is read from the store itself, because `getSelectedAccountEquipoIdAsPromise`
    // would answer from its field and hide a lost value.
    const read = () =>
      Promise.all([storage.accessToken, storage.refresherToken, storage.storage.get('VEL_COMMON_ACCOUNT_EQUIPO')]);
    const save = async (id: number) => {
      await storage.saveToken(pairOf({ sub: id }));
      await storage.saveSelectedAccountEquipoId(id);
    };
    const fillDevice = () =>
      vi.spyOn(IDBObjectStore.prototype, 'put').mockImplementation(() => {
        throw new DOMException('full', 'QuotaExceededError');
      });
    await save(1);
    const full = fillDevice();
    await save(2);
    // The last write that worked was for 1, yet reads must give 2.
    expect(await read()).toEqual([...Object.values(pairOf({ sub: 2 })), 2]);
    full.mockRestore();
    await save(3);
    // What was kept for 2 must not hide a later write that works.
    expect(await read()).toEqual([...Object.values(pairOf({ sub: 3 })), 3]);
    fillDevice();
    // Not awaited, so the sign-out overtakes a save under way: its tokens must not come back,
    // while the id 4, saved after them, stays.
    const late = save(4);
    await storage.wipeOutTokens();
    await late;
    expect(await read()).toEqual([null, null, 4]);
  });
});
