/*
 * Checks which seasons are published after reads, updates and creations, against canned answers
 * keyed by method and path. `withSeasons` signs in and selects team account 5 before it reads,
 * since updates and creations go to the selected one. The tests then swap answers or hold one
 * back, and look at the list and at the current and selected seasons.
 */
import type { Season } from '../api/model/account.model';
import { later, pairOf, season, settled, startAccounts } from './accounts.fixture';

async function withSeasons(...seasons: Season[]) {
  const app = startAccounts({ 'GET account-equipos/user/7/account-equipo/5/seasons': seasons });
  await app.storage.saveToken(pairOf());
  await app.accountEquipos.getAccountEquipos();
  await app.accountEquipos.fireAccountEquipoChange(5);
  await app.seasons.getSeasons(5);
  // Read anew at each call: the current season comes first, the one that lists filter by second.
  const chosen = () => [app.seasons.currentSeason$.value?.id, app.seasons.selectedSeason$.value?.id];
  return { ...app, chosen };
}

describe('SeasonService', () => {
  it('takes the last season that is marked current, and follows the picker', async () => {
    const { seasons, answers, chosen } = await withSeasons(season(1, true), season(2, true));
    expect(chosen()).toEqual([2, 2]);
    for (const id of [1, 2]) {
      answers[`PUT account-equipos/user/7/account-equipo/5/season/${id}`] = (body: Season) => body;
    }
    // The marks have to go first: while season 2 still had its own, making season 1 current would
    // publish 1 and then 2, and end at 2.
    await seasons.updateSeason(season(1, false));
    await seasons.updateSeason(season(2, false));
    await seasons.updateSeason(season(1, true));
    expect(chosen()).toEqual([1, 2]);
  });

  it.each([
    { name: 'another team account without a current season', accountEquipoId: 9, expected: [undefined, undefined] },
    { name: 'the same team account', accountEquipoId: 5, expected: [1, 1] },
  ])('keeps no foreign season after reading $name', async ({ accountEquipoId, expected }) => {
    const { seasons, answers, chosen } = await withSeasons(season(1, true));
    answers[`GET account-equipos/user/7/account-equipo/${accountEquipoId}/seasons`] = [
      season(3, false, accountEquipoId),
    ];
    // The answer has no current season. Season 1 belongs to team account 5, so reading 9 clears
    // it, while reading 5 again keeps it although the new list lacks it.
    await seasons.getSeasons(accountEquipoId);
    expect(chosen()).toEqual(expected);
  });

  it('appends a created season', async () => {
    const { seasons, answers, chosen } = await withSeasons(season(1, true));
    answers['POST account-equipos/user/7/account-equipo/5/season'] = season(4, false);
    await seasons.createSeason({ ...season(0, false), id: null });
    expect(seasons.seasons$.value?.map(({ id }) => id)).toEqual([1, 4]);
    expect(chosen()).toEqual([1, 1]);
  });

  it('leaves a season that was created just before the team account changed to the former one', async () => {
    const { seasons, answers } = await withSeasons(season(1, true));
    const { answer, give } = later<Season>();
    answers['POST account-equipos/user/7/account-equipo/5/season'] = answer;
    const creation = seasons.createSeason({ ...season(0, false), id: null });
    await settled();
    // The creation for 5 is still waiting when 9 is read, so season 4 no longer fits the published
    // list.
    await seasons.getSeasons(9);
    give(season(4, false));
    await creation;
    expect(seasons.seasons$.value?.map(({ id }) => id)).toEqual([91]);
  });
});
