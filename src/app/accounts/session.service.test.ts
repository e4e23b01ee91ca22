/*
 * Checks that work outlived by its session is rejected, and that request owners come from the
 * stored token and selection.
 */
import { TestBed } from '@angular/core/testing';
import { later, pairOf, startAccounts } from './accounts.fixture';
import { SessionService } from './session.service';

describe('SessionService', () => {
  it('drops what comes after a sign-out', async () => {
    const { storage } = startAccounts();
    const sessions = TestBed.inject(SessionService);
    const slow = later<string>();
    const work = sessions.duringSession(() => slow.answer);
    // Not awaited: the session number goes up synchronously, before the tokens are removed, so the
    // answer given next already comes too late.
    void storage.wipeOutTokens();
    slow.give('late');
    await expect(work).rejects.toThrow('The session ended meanwhile');
    // Work begun after the sign-out notes the new number and passes.
    expect(await sessions.duringSession(async () => 'in time')).toBe('in time');
  });

  it('names the user and the selected team account, or the one asked for', async () => {
    const { storage } = startAccounts();
    const sessions = TestBed.inject(SessionService);
    await storage.saveToken(pairOf());
    await storage.saveSelectedAccountEquipoId(9);
    expect([await sessions.requestOwner(), await sessions.requestOwner(5)]).toEqual([
      [7, 9],
      [7, 5],
    ]);
    expect([sessions.isSelected(9), sessions.isSelected(5)]).toEqual([true, false]);
  });
});
