/*
 * Runs the statistics service against a started back end, the way the pages use it: read the
 * teams, generate a season, then read figures for its games. Sums are compared with the results of
 * the games themselves, not with fixed numbers. Further tests cover what the shared streams hold
 * when calls overlap, fail or belong to a former user. One back end serves all tests, while each
 * test starts its own app.
 */
import log from 'loglevel';
import type { DashboardTeamOption, TeamStatsAggregate } from '../api/model/statistics.model';
import type { CoreService } from '../core/core.service';
import { RandomGame } from '../game-engine/random-game.fixture';
import { PATIENCE, startApp, startBackend } from '../my-team/my-team.fixture';
import { sumOf } from '../stats-library/sum-of';
import type { DashboardsService } from './dashboards.service';
import { SharedAnswer } from './shared-answer';

const COACH = 'coach@albanord.example';
/**
 * Ids of team accounts, not of the teams in the statistics.
 */
const [FIRST_TEAM, JUNIORS] = [1, 2];

/**
 * Null gives NaN, which equals no sum, so waiting for a stream goes on until its figures are
 * there.
 */
const goalsOf = (aggregate: TeamStatsAggregate | null) => Number(aggregate?.totalGoals);

/** As the pages of statistics do it, one after the other, with the demo's season. */
describe('a season in figures', { timeout: 4 * PATIENCE }, () => {
  let backend: Awaited<ReturnType<typeof startBackend>>;
  beforeAll(async () => {
    log.setLevel('silent', false);
    backend = await startBackend();
  }, PATIENCE);
  afterAll(() => backend.stop());

  let core: CoreService;
  let dashboards: DashboardsService;
  let teams: DashboardTeamOption[];
  let albaNord: number;
  // The teams come sorted by name, which puts Alba Nord first.
  beforeEach(async () => {
    ({ core } = await startApp(backend, COACH));
    dashboards = core.dashboardsService;
    teams = await dashboards.getTeams();
    albaNord = teams[0].id;
  });

  // Prepares the back end's reply to a coming request on that path: late, or with an error status.
  const next = (path: string, what: object) => backend.call('POST', '/test/next', { path, ...what });
  // Covers the season held by the service, so a season has to be generated or set before.
  const read = async (teamId: number) => (await dashboards.getTeamStats(teamId)).teamStatsAggregate;

  it('offers the teams that have played', async () => {
    expect(await dashboards.getTeams('LITE_MODE')).toEqual([]);
    expect(teams.map(({ name }) => name)).toEqual(['Alba Nord', 'Costa Verde', 'Monte Olivo', 'Ría Alta']);
  });

  it("counts a team's goals and its opponents' as the results tell", async () => {
    const games = await dashboards.generateSeason(albaNord);
    const dates = games.map(({ date }) => date);
    // Newest first. The copy is needed because sort() and reverse() change the array they work on.
    expect(dates).toEqual([...dates].sort().reverse());
    const chosen = games.slice(0, 6);
    // From here on the figures cover these six games instead of the whole season.
    dashboards.setSeason(chosen);
    // Not awaited: its figures are looked for in the stream further down, as a page would do.
    void dashboards.getTeamOpponentsStats(albaNord);
    expect(goalsOf((await read(albaNord))!)).toBe(
      sumOf(chosen, ({ homeTeam, goalsHome, goalsVisitor }) => (homeTeam === 'Alba Nord' ? goalsHome : goalsVisitor)),
    );
    // The same games with the sides exchanged: what the opponents scored.
    await vi.waitFor(() =>
      expect(goalsOf(dashboards.teamOpponentAggregated$.value)).toBe(
        sumOf(chosen, ({ homeTeam, goalsHome, goalsVisitor }) => (homeTeam === 'Alba Nord' ? goalsVisitor : goalsHome)),
      ),
    );
  });

  it('counts a game from its end on', async () => {
    // Both the list and the goals are taken before the game, as the later checks are about the
    // difference.
    const before = await dashboards.generateSeason(albaNord);
    const goalsBefore = goalsOf((await read(albaNord))!);
    const game = new RandomGame(core, 7);
    await game.start();
    // One tap after the other, since each builds on the state that the last one left.
    for (let tap = 0; tap < 60; tap++) await game.tap();
    await game.endFirstHalf();
    await game.endGame();
    const { home, scoreHome, scoreVisitor } = core.gameService.gameModel;
    // Alba Nord may be on either side.
    const goals = home.name === 'Alba Nord' ? scoreHome : scoreVisitor;
    // Without a goal, the last comparison would hold even if the game weren't counted.
    expect(goals).toBeGreaterThan(0);

    // The season is generated again because the service still holds the list without the new game.
    const after = await dashboards.generateSeason(albaNord);
    expect(after.map(({ gameId }) => gameId)).toEqual([game.gameId, ...before.map(({ gameId }) => gameId)]);
    expect(goalsOf((await read(albaNord))!)).toBe(goalsBefore + goals);
  });

  it('shows the newest choice, and after a failure nobody else', async () => {
    const toasts: unknown[] = [];
    // Keeps the messages instead of showing them. The dismissal never comes, so the first message
    // counts as still open and later failures add none.
    core.toastCtrl.create = async (options) => {
      toasts.push(options?.message);
      return { present: async () => undefined, onDidDismiss: () => new Promise(() => undefined) } as never;
    };
    const [, costaVerde] = teams;
    await dashboards.generateSeason(albaNord);
    // The first read is held back, so that it ends after the second although it began before it.
    await next(`team/${albaNord}/teamstatsaggregate`, { delay: 300 });
    const slow = read(albaNord);
    await read(costaVerde.id);
    // Whoever asked still gets his own answer, but the stream keeps that of the later call.
    expect((await slow)!.teamId).toBe(albaNord);
    expect(dashboards.teamAggregated$.value!.teamId).toBe(costaVerde.id);

    const [first, second] = (await dashboards.getTeamPlayers(albaNord))!;
    // The call gives an object of promises, one for each answer; the figures of the first player
    // must be held before the failure, or there would be nothing to clear.
    await (
      await dashboards.getIndividualStats(first.id)
    ).playerStatsAggregate;
    expect(dashboards.individualAggregated$.value!.playerName).toBe(first.name);
    // One call for a player's statistics sends these three requests, and all are to fail.
    for (const path of ['/playerstats?', '/playerscorestats?', '/playerstatsaggregate?']) {
      await next(path, { status: 500 });
    }
    const failed = await dashboards.getIndividualStats(second.id);
    // Waits for every answer without throwing at the first failure.
    await Promise.allSettled(Object.values(failed));
    // Back at the initial values: the first player's figures must not stand under the second one's
    // name.
    expect([dashboards.individualAggregated$.value, dashboards.individual$.value]).toEqual([null, []]);
    // Three failures, one message.
    expect(toasts).toEqual([expect.stringContaining('The statistics could not be read')]);
  });

  it('keeps nothing for the next user', async () => {
    void dashboards.getTotals([albaNord], [1, 2]);
    // The stream has to be filled before the user changes, or finding it empty would prove
    // nothing.
    await vi.waitFor(() => expect(dashboards.playerTotals$.value.length).toBeGreaterThan(0));
    await core.userService.loginByToken(await backend.signIn('starter@albanord.example'));
    // Found by their class, so an answer added to the service later is checked as well.
    const answers = Object.values(dashboards).filter((member) => member instanceof SharedAnswer);
    // An empty list counts by its length 0 and null by itself; whatever is still held passes the
    // filter and fails the test.
    expect(answers.filter(({ value }) => value?.length ?? value)).toEqual([]);
    expect(dashboards.getSeasonFilter()).toBe('');
  });

  it('opens one team account to whoever has its link', async () => {
    const { body } = (await backend.call('GET', `/test/embed-token/${FIRST_TEAM}`)) as { body: { token: string } };
    // Nobody is signed in any more, so access rests on the link's token alone.
    await core.storageService.wipeOutTokens();
    const open = (aid: number) =>
      dashboards.generateSeason(albaNord, false, '', 'COMPLETE_MODE', false, aid, body.token);
    expect((await open(FIRST_TEAM)).length).toBeGreaterThan(5);
    // The token belongs to the first account; with another account's id the back end answers as if
    // there were nothing.
    await expect(open(JUNIORS)).rejects.toMatchObject({ status: 404 });
  });
});
