/*
 * Runs GameRequests against prepared answers, keyed by method and path, in place of a back end. A
 * call to start() saves a token, selects team account 5, reads its seasons and gives the service
 * its core. The tests then look at the posted bodies, at the streams game$, gameFilter$ and
 * gameFolders$, and at the toasts. Where the order of answers matters, later() holds one back
 * until give() is called, and settled() lets open work finish before a stream is checked.
 */
import { TestBed } from '@angular/core/testing';
import { later, pairOf, settled, startAccounts } from '../../accounts/accounts.fixture';
import type { GameDto, UpdateGameResultDto } from '../../api/model/game.model';
import type { GameModel, GameTeamModel } from '../../stats-library';
import { GameRequests } from './game-requests.service';

const TEAM_ACCOUNT = 'account-equipos/user/7/account-equipo/5';
const GAME = `${TEAM_ACCOUNT}/game/3`;
const FOREIGN_GAME = GAME.replace('equipo/5', 'equipo/9');
const teamModel = (id: number, name: string) => ({ id, name, players: [] }) as unknown as GameTeamModel;
const gameModel: GameModel = {
  home: teamModel(1, 'Alba Nord'),
  visitor: teamModel(2, 'Costa Verde'),
  scoreHome: 3,
  scoreVisitor: 1,
  startDate: new Date(),
};
const head = { id: 3, home: 'Alba Nord', visitor: 'Costa Verde', goalsHome: 31, goalsVisitor: 28, date: '2026-01-31' };
const playersWith = (...scores: number[]) => scores.map((playerScore) => ({ playerScore }));

describe('GameRequests', () => {
  async function start(answers: Record<string, unknown> = {}) {
    const app = startAccounts(answers);
    await app.storage.saveToken(pairOf());
    await app.storage.saveSelectedAccountEquipoId(5);
    await app.seasons.getSeasons(5);
    // Object.assign returns app.core itself, so a test that assigns more to core later also
    // changes the object that the service was given.
    const core = Object.assign(app.core, {
      seasonService: app.seasons,
      storageService: app.storage,
      version: { getFullVersionString: () => 'pwa_v1.0.0' },
    });
    const service = TestBed.inject(GameRequests);
    service.initCore(core);
    return { ...app, service };
  }

  it('sends the running game as the back end keeps it', async () => {
    const saved = vi.fn((_game: GameDto) => ({ id: 3 }));
    const { service } = await start({ [`POST ${TEAM_ACCOUNT}/game`]: saved });
    const date = new Date('2026-01-31T18:30:00.000Z');
    await service.saveEmptyGame(date, gameModel, [], 'LITE_MODE', 'LIVE_MODE');
    const [game] = saved.mock.calls[0];
    expect(game).toMatchObject({
      accountEquipoId: 5,
      goalsHome: 3,
      goalsVisitor: 1,
      gameEnded: false,
      gameStatus: 'scheduled',
      folderId: null,
      trackers: [],
      versionNumber: 'pwa_v1.0.0',
    });
    expect(new Date(game.date)).toEqual(date);
    expect(JSON.parse(game.gameModelSnapshot).home.name).toBe('Alba Nord');
  });

  // The best score gets 5 and the others their share of it, to one decimal: with 7 as the best, 3
  // becomes 3 / 7 * 5 = 2.14, so 2.1. When the best is below zero everybody gets 0, and no players
  // give an empty list.
  it.each([
    [
      [10, 5, 0],
      [5, 2.5, 0],
    ],
    [
      [7, 3, 0],
      [5, 2.1, 0],
    ],
    [
      [-2, -4],
      [0, 0],
    ],
    [[], []],
  ])('ranks players with the scores %j as %j', async (scores, expected) => {
    const { service } = await start({ [`POST ${GAME}/result`]: {} });
    const result = { playerStatsDto: playersWith(...scores) } as unknown as UpdateGameResultDto;
    await service.updateGame(3, result);
    // The scores are written into the result that was passed in, which is why the argument is
    // checked here and not the posted body.
    expect(result.playerStatsDto.map(({ score5 }) => score5)).toEqual(expected);
  });

  it('corrects the statistics of the game that was read, and fails without one', async () => {
    const saved = vi.fn((_result: UpdateGameResultDto) => ({}));
    const { service, core } = await start({
      [`GET ${FOREIGN_GAME}`]: { ...head, accountEquipoId: 9, folderId: 4 },
      [`POST ${FOREIGN_GAME}/result`]: saved,
    });
    // The visitor, team 2, stands first, so the goals below only come out right if they are
    // matched by team id and not by position.
    const teamStats = [
      { teamId: 2, goals: 27 },
      { teamId: 1, goals: 30 },
    ];
    Object.assign(core, {
      gameService: { gameModel },
      goalConsumerService: {
        transformToPlayerStatisticsDto: () => [],
        transformToTeamStatisticsDto: () => teamStats,
        transformToLineupStatisticsDto: () => [],
      },
      teamOverviewSubConsumerService: { getPlayerStatisticsDto: () => new Map() },
      overviewConsumerService: { generateTeamStatsDto: () => new Map() },
    });
    await expect(service.updateGameStatistics()).rejects.toThrow('No game was read');
    await service.readGame(3, 9, false);
    expect((await service.updateGameStatistics(true)).teamsStats).toEqual(teamStats);
    expect(saved).not.toHaveBeenCalled();
    await service.updateGameStatistics();
    // Goals come from the team statistics, 30 for team 1 and 27 for team 2, not from the 31 : 28
    // that was read. Folder 4 does come from the game that was read.
    expect(saved.mock.calls[0][0]).toMatchObject({ goalsHome: 30, goalsVisitor: 27, folderId: 4, playByPlayDto: [] });

    // Both sides now have id 1, which can't tell them apart, so the order decides: the first
    // entry, 27, goes to home and the second, 30, to the visitor.
    for (const team of teamStats) team.teamId = 1;
    Object.assign(core.gameService, { gameModel: { ...gameModel, visitor: gameModel.home } });
    await service.updateGameStatistics();
    expect(saved.mock.calls[1][0]).toMatchObject({ goalsHome: 27, goalsVisitor: 30 }); // a training match
  });

  it('lists past games with their state, scheduled ones without', async () => {
    const past = { ...head, gameStatus: 'ended', videoStatus: 'absent', folderId: null };
    const { service } = await start({
      [`GET ${TEAM_ACCOUNT}/season/51/games`]: [past],
      [`GET ${TEAM_ACCOUNT}/games/scheduled`]: [head],
    });
    await service.readGamesForFilter();
    await settled();
    expect(service.gameFilter$.value).toMatchObject([{ id: 3, result: '31 : 28', gameStatus: 'ended', goalsHome: 31 }]);
    await service.readScheduledGamesForFilter();
    await settled();
    expect(service.gameFilter$.value).toMatchObject([{ id: 3, result: '31 : 28' }]);
    expect(service.gameFilter$.value![0]).not.toHaveProperty('gameStatus');
  });

  it('shows only the list that was asked for last, and none after a failure', async () => {
    const { answer, give } = later<unknown[]>();
    const { service } = await start({
      [`GET ${TEAM_ACCOUNT}/season/50/games`]: answer,
      [`GET ${TEAM_ACCOUNT}/season/51/games`]: [],
    });
    // Resolves although its answer is still held back. Waiting for the answer here would never
    // end, as give() comes later.
    await service.readGamesForFilter(null, 50);
    await service.readGamesForFilter(null, 51);
    await settled();
    // The answer for season 50 arrives after that for 51 and must not replace the empty list.
    give([head]);
    await settled();
    expect(service.gameFilter$.value).toEqual([]);
    // Season 52 has no answer, so the read fails. The null then means that there is no list, while
    // [] is a list without games.
    await service.readGamesForFilter(null, 52);
    await settled();
    expect(service.gameFilter$.value).toBeNull();
  });

  it('shows each answer of a game that is read again and again, unless a later one is there', async () => {
    const answers = [later<unknown>(), later<unknown>(), later<unknown>()];
    // A copy, since shift() empties it while shown() still picks answers by their index.
    const pending = [...answers];
    const { service } = await start({ [`GET ${GAME}`]: () => pending.shift()!.answer });
    const shown = async (index: number) => {
      answers[index].give({ ...head, goalsHome: index });
      await settled();
      return service.game$.value?.goalsHome;
    };
    for (let read = 0; read < answers.length; read++) {
      void service.readGame(3, null, false, true);
      // Lets this request go out before the next begins, so that answer 0 belongs to the first
      // read and answer 2 to the last.
      await settled();
    }
    // Answer 1 comes after the newer answer 2 and is dropped, so goalsHome stays 2.
    expect([await shown(0), await shown(2), await shown(1)]).toEqual([0, 2, 2]);
  });

  it('shows the latest answer of a share link, and none of a former link', async () => {
    const answers = [later<unknown>(), later<unknown>(), later<unknown>(), later<unknown>()];
    const pending = [...answers];
    const { service } = await start({ 'GET games/3/token/abc': () => pending.shift()!.answer });
    const shown = async (index: number) => {
      answers[index].give({ ...head, goalsHome: index });
      await settled();
      return service.game$.value?.goalsHome;
    };
    for (let read = 0; read < answers.length; read++) void service.readPublicGame(3, 'abc');
    await settled();
    expect([await shown(0), await shown(2), await shown(1)]).toEqual([0, 2, 2]);

    // The fourth read is still open here. Its answer comes below, when its link has been given up.
    service.forgetPublicGame();
    await service.readPublicGame(3, 'wrong');
    await settled();
    expect(await shown(3)).toBeUndefined();
  });

  it('reads from the team account it is given, and drops what comes after a switch', async () => {
    const { answer, give } = later<unknown>();
    const { service, storage } = await start({
      [`GET ${FOREIGN_GAME}`]: head,
      [`GET ${GAME}`]: answer,
    });
    await service.readGame(3, 9, false);
    expect(service.game$.value).toEqual(head);
    const reading = service.readGame(3, null, true, true);
    // The request for account 5 must be out before the selection changes, or there would be no
    // late answer to drop.
    await settled();
    await storage.saveSelectedAccountEquipoId(9);
    give(head);
    await reading;
    expect(service.game$.value).toBeNull();
  });

  it('changes a game of another team account there', async () => {
    const date = new Date('2026-01-31T18:30:00.000Z');
    const { service, toasts } = await start({
      [`PATCH ${FOREIGN_GAME}/date/${encodeURIComponent(date.toISOString())}`]: {},
      [`PATCH ${FOREIGN_GAME}/trackers`]: {},
    });
    await service.changeDateToGame(3, date, 9);
    await service.changeTrackersToGame(3, { trackers: [2] }, 9);
    expect(toasts).toHaveLength(2);
    // Without an account the request goes to the selected account 5, where no answer is set up, so
    // it rejects.
    await expect(service.changeDateToGame(3, date)).rejects.toBeUndefined();
  });

  it('says in the language of the user when a game was deleted, and nothing when it was not', async () => {
    const { service, answers, toasts, core } = await start();
    const words = new Map([['Successfully deleted Game from server!', '¡Partido eliminado!']]);
    Object.assign(core.trans, { instant: (text: string) => words.get(text) });
    // Nothing answers DELETE yet. The answer added below makes the second try succeed.
    await expect(service.deleteGame(3)).rejects.toBeUndefined();
    expect(toasts).toEqual([]);
    answers[`DELETE ${GAME}`] = {};
    await service.deleteGame(3);
    expect(toasts).toEqual(['¡Partido eliminado!']);
    expect(core.loadingService.dismiss).toHaveBeenCalledTimes(2);
  });

  it('reads the folders again after a change', async () => {
    const folder = { id: 8, accountEquipoId: 5, seasonId: 51, gameFolderName: 'Cup', deleted: false };
    const folders = `${TEAM_ACCOUNT}/season/51/game-folder`;
    const { service, answers } = await start({ [`POST ${folders}`]: folder, [`GET ${folders}s`]: [folder] });
    await service.createGameFolders('Cup', 51);
    await settled();
    expect(service.gameFolders$.value).toEqual([folder]);
    // The status 500 makes the reading fail, and the former list is then replaced by null, not
    // kept.
    answers[`GET ${folders}s`] = 500;
    await service.readGameFolders();
    expect(service.gameFolders$.value).toBeNull();
  });
});
