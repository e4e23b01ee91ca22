import { claimsOf, pairOf, startAccounts, userOf } from './accounts.fixture';

describe('StorageService', () => {
  it.each([
    ['a name with an accent', 'h.eyJzdWIiOjcsInVzZXJuYW1lIjoiSm9zw6kifQ.s', { sub: 7, username: 'José' }],
    ['no token', null, null],
    ['two parts', 'h.eyJhIjoxfQ', 'JWT must have 3 parts'],
    ['four parts', 'h.eyJhIjoxfQ.s.s', 'JWT must have 3 parts'],
    ['a cut-off payload', 'h.eyJhI.s', 'Illegal base64url string!'],
    ['no payload', 'h..s', 'Cannot decode the token'],
  ])('decodes a token: %s', (_, token, expected) => {
    const { storage } = startAccounts();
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

  it('goes on with a pair that the device cannot store, until the next one or the sign-out', async () => {
    const { storage } = startAccounts();
    await storage.saveToken(pairOf({ sub: 1 }));
    const setMany = vi.spyOn(storage.storage, 'setMany').mockRejectedValue(new Error('storage full'));
    const tokens = () => Promise.all([storage.accessToken, storage.refresherToken]);
    await storage.saveToken(pairOf({ sub: 2 }));
    expect(await tokens()).toEqual(Object.values(pairOf({ sub: 2 })));
    setMany.mockRestore();
    await storage.saveToken(pairOf({ sub: 3 }));
    expect(await tokens()).toEqual(Object.values(pairOf({ sub: 3 })));
    vi.spyOn(storage.storage, 'setMany').mockRejectedValue(new Error('storage full'));
    await storage.saveToken(pairOf({ sub: 4 }));
    await storage.wipeOutTokens();
    expect(await tokens()).toEqual([null, null]);
  });
});
