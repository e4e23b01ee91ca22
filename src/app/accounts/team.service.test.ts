/*
 * Runs `TeamService` against canned answers: an array or promise is the reply itself, a function
 * makes it from the request's body, and a number makes the request fail. `withTeams` signs in user
 * 7 with team account 5 and a first list of teams. Tests then change the answers between calls,
 * and hold one back with `later` where the order of arrival matters. Results are read from the
 * service, the device, and the recorded requests and toasts.
 */
import type { TeamDto } from '../api/model/team.model';
import { later, pairOf, settled, startAccounts, team } from './accounts.fixture';
import type { Team } from './team.model';

const TEAMS = 'account-equipos/user/7/account-equipo/5/team';

async function withTeams(...teams: TeamDto[]) {
  const app = startAccounts({ [`GET ${TEAMS}s`]: teams });
  // The sign-in already reads the teams, so their answer has to be set before.
  await app.users.loginByToken(pairOf());
  app.toasts.length = 0;
  return app;
}

describe('TeamService', () => {
  it('keeps the teams that are not deleted under the id of the back end, and on the device', async () => {
    const { teams, storage } = await withTeams(team(41, 5), team(42, 5, { deleted: true }));
    // The map's key is the number 41, while `fromTeamDto` turns the team account's id into the
    // string '5'.
    expect([...teams.teamsMap]).toMatchObject([[41, { _id: 41, internalTeamId: 41, accountEquipoId: '5' }]]);
    expect(teams.teamSearchModel$.value).toEqual([{ internalTeamId: 41, imageUrl: undefined, name: 'Team 41' }]);
    expect(await storage.storage.get('team-storage-key-7')).toEqual(teams.teamsMap);
  });

  it('creates, updates and deletes a team', async () => {
    const { teams, answers } = await withTeams();
    const draft = newTeam();
    answers[`POST ${TEAMS}`] = 500;
    expect(await teams.upsertTeam(draft)).toBe(false);
    // The same record again: it isn't known to the back end yet.
    answers[`POST ${TEAMS}`] = (body: TeamDto) => ({ ...body, id: 43 });
    expect(await teams.upsertTeam(draft)).toBe(true);
    expect(teams.team$.value).toMatchObject({ _id: 43, internalTeamId: 43, accountEquipoId: '5' });
    expect(teams.teams$.value).toMatchObject([{ _id: 43 }]);
    answers[`PUT ${TEAMS}/43`] = (body: TeamDto) => body;
    // A deletion is an update with `deleted` set, so it gets the PUT answer from above.
    expect(await teams.upsertTeam({ ...teams.getTeamByTeamId(43)!, deleted: true })).toBe(true);
    expect(teams.hasTeams()).toBe(false);
    expect(teams.team$.value).toEqual({});
  });

  it('keeps what was saved while a slow answer with the former teams was on its way', async () => {
    const { teams, answers, requests } = await withTeams(team(41, 5));
    const slow = later<TeamDto[]>();
    answers[`GET ${TEAMS}s`] = slow.answer;
    const reading = teams.initializeModelFromRemote();
    // Without this wait the save could come before the read, and the slow answer would not be an
    // outdated one.
    await vi.waitUntil(() => requests.at(-1) === `GET ${TEAMS}s`);
    answers[`PUT ${TEAMS}/41`] = (body: TeamDto) => body;
    await teams.upsertTeam({ ...teams.getTeamByTeamId(41)!, teamname: 'Juniors' });
    // Set before the old answer is let go, so that a read repeated afterwards finds the saved
    // name.
    answers[`GET ${TEAMS}s`] = [team(41, 5, { name: 'Juniors' })];
    slow.give([team(41, 5)]);
    await reading;
    expect(teams.getTeamByTeamId(41)?.teamname).toBe('Juniors');
  });

  it('takes over what another device has changed, and soon does without an answer', async () => {
    const { teams, answers, toasts } = await withTeams(team(41, 5));
    // Puts team 41 into `team$`, which the refresh has to bring up to date as well.
    teams.findTeamByTeamId(41);
    answers[`GET ${TEAMS}s`] = [team(41, 5, { name: 'Juniors' })];
    await teams.refresh();
    expect(teams.team$.value?.teamname).toBe('Juniors');
    answers[`GET ${TEAMS}s`] = 500;
    await teams.refresh();
    answers[`GET ${TEAMS}s`] = later().answer;
    // Just the interval functions are faked, on which RxJS's async scheduler runs; promises and
    // other timers go on as usual. Five seconds are then enough for the unanswered refresh to end
    // without a toast.
    vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
    const refresh = teams.refresh();
    await settled();
    vi.advanceTimersByTime(5_000);
    vi.useRealTimers();
    await refresh;
    expect(teams.getTeamByTeamId(41)?.teamname).toBe('Juniors');
    expect(toasts).toEqual([]);
  });

  it.each<[string, TeamDto[] | number, string]>([
    ['keeps the newest teams, whichever answer comes last', [team(41, 5, { name: 'Juniors' })], 'Juniors'],
    ['takes over a slow answer when the newer one failed', 500, 'Seniors'],
  ])('%s', async (_, newer, expected) => {
    const { teams, answers, requests } = await withTeams(team(41, 5));
    const slow = later<TeamDto[]>();
    answers[`GET ${TEAMS}s`] = slow.answer;
    requests.length = 0;
    const slowRefresh = teams.refresh();
    // The first refresh must have sent its request before the answer is exchanged, or both would
    // get the newer one.
    await vi.waitUntil(() => requests.length);
    answers[`GET ${TEAMS}s`] = newer;
    await teams.refresh();
    slow.give([team(41, 5, { name: 'Seniors' })]);
    await slowRefresh;
    expect(teams.getTeamByTeamId(41)?.teamname).toBe(expected);
  });

  it('changes a team as another device has left it, or not at all', async () => {
    const { teams, answers, requests, toasts } = await withTeams(team(41, 5));
    const rename = () => teams.changeTeam(41, (stored) => ({ ...stored, teamname: 'Juniors' }));
    // So far only the back end has the new shield: the change must start from a fresh read, not
    // from the team in memory.
    answers[`GET ${TEAMS}s`] = [team(41, 5, { shieldUrl: 'new.png' })];
    answers[`PUT ${TEAMS}/41`] = (body: TeamDto) => body;
    expect(await rename()).toBe(true);
    expect(teams.getTeamByTeamId(41)).toMatchObject({ teamname: 'Juniors', shieldUrl: 'new.png' });

    for (const [answer, message] of [
      [500, 'A technical problem occurred while saving team, please try it later!'],
      [[], 'The chosen team is no longer there!'],
    ]) {
      answers[`GET ${TEAMS}s`] = answer;
      toasts.length = 0;
      expect(await rename()).toBe(false);
      // The last request is still the read, so no change was sent.
      expect(requests.at(-1)).toBe(`GET ${TEAMS}s`);
      expect(toasts).toEqual([message]);
    }
  });

  it('saves no team of another team account', async () => {
    const { teams, requests, toasts } = await withTeams(team(41, 5));
    requests.length = 0;
    // '9' isn't the selected team account 5: the team is refused with one toast, before any
    // request.
    expect(await teams.upsertTeam({ ...teams.getTeamByTeamId(41)!, accountEquipoId: '9' })).toBe(false);
    expect([requests.length, toasts.length]).toEqual([0, 1]);
  });

  // By character codes, Z would come before é; without accents and case, e comes first. In the
  // last row the second accent decides: left in place, á would sort after b.
  it.each([
    ['Ávila', 'avila', 0],
    ['b', 'a', 1],
    ['Zaragoza', 'ébano', 1],
    ['Árbol Ágil', 'arbol b', -1],
  ])('compares %s with %s', (a, b, expected) => {
    expect(startAccounts().teams.compareByNameIgnoringAccents({ name: a }, { name: b })).toBe(expected);
  });
});

/**
 * Has no id and no team account yet; once it is saved, the test finds 43 from the answer and '5'.
 */
function newTeam(): Team {
  return {
    teamname: 'New',
    gender: 'male',
    division: '',
    country: 'ES',
    deleted: false,
    primaryColor: 'primary',
    secondaryColor: 'secondary',
    players: [],
  };
}
