/*
 * Collects everything a report of one game prints, in two stages. First a request is taken
 * synchronously from the engine, so that later events can't change it; then the report is read
 * from that request, which may wait for the back end. An ended game combines players and records
 * from the back end with the team figures of the device, while another game uses the device alone.
 * Both ways yield the same input for a side, so the filling of the tables doesn't know where the
 * figures came from.
 */
import type { TeamStatsDto } from '../../api/model/game-statistics.model';
import type { StoredGameDto } from '../../api/model/game.model';
import type { TeamStatsAggregate } from '../../api/model/statistics.model';
import type { CoreService } from '../../core/core.service';
import { readStatistics } from '../../game-engine/data/game-result';
import { convertPbpModelToPbpDto } from '../../game-engine/records/record-dto';
import { buildGameSystemStatsFromPlayByPlay } from '../../stats-data/game-system-rows';
import type { AccumulatedCounter } from '../../stats-library';
import { mergeGoalByGoal } from '../../stats-views/table-definitions';
import { ToldFailure } from '../report-view';
import type {
  GameReport,
  GameReportRequest,
  HeldStatistics,
  PdfReportGame,
  PdfReportLocalGame,
  PdfReportTeamInput,
} from './game-report.model';
import { toPlayerStatsAggregateFromGame, toTeamStatsAggregateFromGame } from './local-game-statistics';
import { fillTeamData } from './team-report-data';

/**
 * Names just the services that are read, so a test can pass a small fake in place of the whole
 * core.
 */
type Statistics = Pick<CoreService, 'teamOverviewSubConsumerService' | 'timelineConsumerService'>;
type Engine = Statistics &
  Pick<CoreService, 'gameService' | 'playByPlayProducerService'> &
  Parameters<typeof readStatistics>[0];
/**
 * Hides the source of a side: the reader for the back end and the one for the device can be
 * exchanged for each other.
 */
type ReadTeam = (side: 'home' | 'visitor') => Promise<PdfReportTeamInput>;

/** Both in one go: an event between them would stand in some tables only. */
export function takeHeldGame(core: Engine, date: string): GameReportRequest {
  return { localGame: takeLocalGame(core, date), held: takeHeldStatistics(core) };
}

/**
 * For a stored game that the engine has just replayed. The back end has all statistics of an ended one; of another it
 * has none, or those of the first half.
 */
export function takeStoredGame(core: Engine, game: StoredGameDto): GameReportRequest {
  if (game.gameStatus !== 'ended') return takeHeldGame(core, game.date);
  // The team figures are read now, along with the held statistics, because the engine may have
  // moved on by the time the back end answers.
  return { game, teamStatsDto: readStatistics(core).teamStatsDto, held: takeHeldStatistics(core) };
}

/** Gathers what the report prints. `tg` translates its texts. */
export async function readGameReport(
  core: Pick<CoreService, 'dashboardsService' | 'teamService'>,
  request: GameReportRequest,
  tg: (key: string) => string,
): Promise<GameReport> {
  const { gameType, date } = request.game ?? request.localGame;
  // A request holds either a stored game or a local one, and the presence of game decides which
  // reader is built.
  const readTeam = request.game ? teamOnServer(core, request) : teamOnDevice(request.localGame);
  // Both sides must be there before either is filled, since each is also given the other's figures
  // as its opponent. If one fails, the whole report does.
  const [home, visitor] = await Promise.all([readTeam('home'), readTeam('visitor')]);
  // The device knows the teams of the selected team account: a guest has none, and a deleted one is gone.
  const shieldOf = ({ teamId }: PdfReportTeamInput) => core.teamService.getTeamByExternalId(teamId)?.shieldUrl ?? '';
  return {
    gameType,
    globalData: {
      date,
      home: fillTeamData(home, visitor, shieldOf(home), tg),
      visitor: fillTeamData(visitor, home, shieldOf(visitor), tg),
    },
    held: request.held,
  };
}

function takeLocalGame(core: Engine, date: string): PdfReportLocalGame {
  const { gameModel, gameMode$ } = core.gameService;
  const { home, visitor } = gameModel;
  // The records are converted at once, while the request is being taken, and not when the report
  // is read.
  const playByPlayDto = convertPbpModelToPbpDto(core.playByPlayProducerService.pbpRecords);
  return {
    date,
    homeId: home.id,
    homeName: home.name,
    visitorId: visitor.id,
    visitorName: visitor.name,
    gameType: gameMode$.value,
    endGameStorageModel: { updateGameResultDto: { ...readStatistics(core), playByPlayDto } },
  };
}

function takeHeldStatistics({ teamOverviewSubConsumerService, timelineConsumerService }: Statistics): HeldStatistics {
  // The list holds the home side first, then the visitor. Before it has entries the defaults give
  // two empty lists, so the merge below still has something to work on.
  const [homeGoals = [], visitorGoals = []] = timelineConsumerService.accumulatedCounterList$.value;
  return {
    home: teamOverviewSubConsumerService.homeIndividualSimplifiedStatsModel$.value,
    visitor: teamOverviewSubConsumerService.visitorIndividualSimplifiedStatsModel$.value,
    goalByGoal: mergeGoalByGoal(toPoints(homeGoals), toPoints(visitorGoals)),
  };
}

const toPoints = (counters: readonly AccumulatedCounter[]) =>
  counters.map(({ minuteOfGame, accumulatedCounter }) => ({ x: minuteOfGame, y: accumulatedCounter }));

/** Players as the back end has them, but the team as this device counted it: the back end has already rounded its shares. */
const teamOnServer =
  (
    { dashboardsService }: Pick<CoreService, 'dashboardsService'>,
    { game, teamStatsDto, held }: Extract<GameReportRequest, { game: PdfReportGame }>,
  ): ReadTeam =>
  async (side) => {
    // The side picks the fields by name: 'home' reads homeId for the id and home for the name.
    const [teamId, name] = [game[`${side}Id`], game[side]];
    const gameId = String(game.id);
    // Neither request needs the other's result, so they run side by side.
    const [figures, records] = await Promise.all([
      dashboardsService.getTeamStats(teamId, false, gameId, game.gameType, {
        getPlayerStatisticsAggregatedByTeamAndGame: true,
      }),
      dashboardsService.getPlayByPlayForGameSystem(String(teamId), false, gameId),
    ]);
    // A second wait: the players are a promise of their own within the answer.
    const players = await figures.getPlayerStatisticsAggregatedByTeamAndGame;
    // An empty list passes and gives a side without player rows; a missing one ends the report
    // with the kind of failure that callers can tell from others.
    if (!players) throw new ToldFailure(`No statistics of team ${teamId} in game ${gameId}`);
    // The back end lists the whole squad: from twenty players on, tables would be torn apart.
    const lineUp = new Set(held[side].map(({ playerId }) => Number(playerId)));
    // Ids are compared as numbers on both sides, as they can be texts in one source and numbers in
    // the other: '7' and 7 are the same player.
    return {
      teamId,
      name,
      teamStatsAggregate: toTeamStatsAggregate(teamStatsDto, teamId, name),
      getPlayerStatisticsAggregatedByTeamAndGame: players.filter(({ playerId }) => lineUp.has(Number(playerId))),
      teamGameSystemModel: toTeamGameSystemTable(records),
    };
  };

const teamOnDevice =
  (game: PdfReportLocalGame): ReadTeam =>
  async (side) => {
    const { playByPlayDto, teamStatsDto, playerStatsDto } = game.endGameStorageModel.updateGameResultDto;
    const [teamId, name] = [game[`${side}Id`], game[`${side}Name`]];
    // Records name their side by marker and not by team id, whereas the player figures are picked
    // by id.
    const marker = side === 'home' ? 'HOME' : 'VISITOR';
    return {
      teamId,
      name,
      teamStatsAggregate: toTeamStatsAggregate(teamStatsDto, teamId, name),
      getPlayerStatisticsAggregatedByTeamAndGame: playerStatsDto
        .filter((entry) => Number(entry.teamId) === Number(teamId))
        .map(toPlayerStatsAggregateFromGame),
      teamGameSystemModel: toTeamGameSystemTable(playByPlayDto.filter(({ teamMarker }) => teamMarker === marker)),
    };
  };

/**
 * Finds the team by its id instead of its place in the list, so the order of the two entries
 * doesn't matter. A team without figures throws, as a report full of zeros would look like a real
 * result.
 */
function toTeamStatsAggregate(teams: readonly TeamStatsDto[], teamId: number, name: string): TeamStatsAggregate {
  const team = teams.find((entry) => Number(entry.teamId) === Number(teamId));
  if (!team) throw new Error(`The game has no statistics of team ${teamId}`);
  return toTeamStatsAggregateFromGame(team, String(teamId), name);
}

/**
 * Records without a game system are left out before the rows are built, for both sources alike.
 */
const toTeamGameSystemTable = (records: Parameters<typeof buildGameSystemStatsFromPlayByPlay>[0]) =>
  buildGameSystemStatsFromPlayByPlay(records.filter(({ gameSystem }) => gameSystem));
