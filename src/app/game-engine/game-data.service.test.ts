/*
 * Checks how GameDataService keeps the list and the flag of the game systems in step with a faked
 * back end. Its answers are looked up by verb and address, and start replaces them after a first
 * successful reading, so a case begins with list [1] and the flag on. From there the cases try
 * refusals, a change of team account and answers that arrive late, and compare what the service's
 * subjects hold in the end.
 */
import { TestBed } from '@angular/core/testing';
import { later, pairOf, settled, startAccounts } from '../accounts/accounts.fixture';
import type { GameSystemCategory } from '../api/model/game-system.model';
import { GameDataService } from './game-data.service';

const GAME_SYSTEM = 'account-equipos/user/7/account-equipo/5/game-system';
const action = { actionName: 'CRUCE', actionDisplayName: 'Cruce', applyToCompleteMode: true, applyToLiteMode: false };
const category = (id: number): GameSystemCategory => ({
  id,
  categoryName: `Category ${id}`,
  colorCode: 'red',
  gameSystems: [{ id: 9, ...action }],
});
/**
 * A category without an id, which the service is expected to create with POST. With an id it is
 * updated with PUT.
 */
const { id: _id, ...draft } = category(0);

describe('GameDataService', () => {
  /** Team account 5 has one category, with the flag on; then the back end answers as given. */
  async function start(answers: Record<string, unknown>) {
    const flag = { gameSystemEnabled: true };
    const app = startAccounts({ [`GET ${GAME_SYSTEM}`]: [category(1)], [`GET ${GAME_SYSTEM}-flag`]: flag });
    await app.storage.saveToken(pairOf());
    await app.storage.saveSelectedAccountEquipoId(5);
    const service = TestBed.inject(GameDataService);
    service.initCore(app.core);
    // Passing false keeps the loading indicator out of it, so the tests count only what they cause
    // themselves.
    await service.readGameSystems(false);
    await service.getGameSystemEnabledFlag(false);
    // Put in place after the first readings, which would otherwise fail too when a test refuses
    // the same address.
    Object.assign(app.answers, answers);
    const { present, dismiss } = app.core.loadingService;
    return { ...app, service, listed: () => service.gameSystems$.value.map(({ id }) => id), present, dismiss };
  }

  it.each<[string, (service: GameDataService) => unknown]>([
    ['GET', (service) => service.readGameSystems()],
    ['DELETE', (service) => service.deleteAllGameSystem()],
    ['POST -category', (service) => service.createOrUpdateGameSystemCategory(draft)],
    ['PUT -category/1', (service) => service.createOrUpdateGameSystemCategory(category(1))],
    ['DELETE -category/1', (service) => service.deleteGameSystemCategory(1)],
    ['POST -category/1/game-system', (service) => service.createOrUpdateGameSystems('1', action)],
    ['PUT -category/1/game-system/9', (service) => service.createOrUpdateGameSystems('1', { id: 9, ...action })],
    ['DELETE -category/1/game-system/9', (service) => service.deleteGameSystems('1', 9)],
  ])('takes over the list that %s answers, and nothing from a refusal', async (request, change) => {
    const [verb, path = ''] = request.split(' ');
    const address = `${verb} ${GAME_SYSTEM}${path}`;
    const { service, answers, listed, present, dismiss } = await start({ [address]: 500 });
    // Works whether or not the change returns a promise, and swallows the refusal where it is
    // passed on.
    await Promise.resolve(change(service)).catch(() => undefined);
    await settled();
    expect(listed()).toEqual([1]);
    answers[address] = [category(2)];
    await change(service);
    await settled();
    expect(listed()).toEqual([2]);
    // Two calls, one refused and one answered. An indicator left open after the refusal would make
    // the second number 1.
    expect([present.mock.calls.length, dismiss.mock.calls.length]).toEqual([2, 2]);
  });

  it('goes on after a failed read, but tells of a failed change', async () => {
    const { service, present } = await start({ [`GET ${GAME_SYSTEM}`]: 500, [`GET ${GAME_SYSTEM}-flag`]: 500 });
    // No answer is given for this PUT, so the flag must stay true. It also accounts for the single
    // indicator, as both readings below pass false.
    service.setGameSystemEnabledFlag(false);
    await settled();
    expect(await service.readGameSystems(false)).toBeUndefined();
    await service.getGameSystemEnabledFlag(false);
    expect(service.gameSystemEnabled$.value).toBe(true);
    expect(present).toHaveBeenCalledTimes(1);
    await expect(service.deleteGameSystems('1', 9)).rejects.toMatchObject({ status: 404 });
  });

  it('shows nothing of the former team account when the new one refuses its list', async () => {
    const { service, storage, listed } = await start({});
    // Account 9 has no answers here. Reading the list alone must clear both the old list and the
    // old flag.
    await storage.saveSelectedAccountEquipoId(9);
    await service.readGameSystems();
    expect([listed(), service.gameSystemEnabled$.value]).toEqual([[], false]);
  });

  it('keeps a change when a reading that began before it answers later', async () => {
    const [list, flag] = [later<GameSystemCategory[]>(), later<object>()];
    const { service, answers, listed } = await start({
      ...{ [`GET ${GAME_SYSTEM}`]: list.answer, [`GET ${GAME_SYSTEM}-flag`]: flag.answer },
      ...{ [`DELETE ${GAME_SYSTEM}`]: [], [`PUT ${GAME_SYSTEM}-flag`]: { gameSystemEnabled: false } },
    });
    const readings = [service.readGameSystems(false), service.getGameSystemEnabledFlag(false)];
    await settled();
    // Both changes are finished while the readings still wait. Their late answers, [1] and true,
    // must not replace [] and false.
    service.deleteAllGameSystem();
    service.setGameSystemEnabledFlag(false);
    await settled();
    list.give([category(1)]);
    flag.give({ gameSystemEnabled: true });
    await Promise.all(readings);
    expect([listed(), service.gameSystemEnabled$.value]).toEqual([[], false]);
    // A reading that begins after the change counts again, so the guard must not last.
    answers[`GET ${GAME_SYSTEM}`] = [category(2)];
    await service.readGameSystems(false);
    expect(listed()).toEqual([2]);
  });

  it('keeps an answer for the former team account out of the new one', async () => {
    const { answer, give } = later<GameSystemCategory[]>();
    const { service, storage, listed } = await start({ [`GET ${GAME_SYSTEM}`]: answer });
    const reading = service.readGameSystems();
    await settled();
    // The account changes while the reading is under way. Neither its answer [2] nor the former
    // [1] may be listed afterwards.
    await storage.saveSelectedAccountEquipoId(9);
    give([category(2)]);
    await reading;
    expect(listed()).toEqual([]);
  });
});
