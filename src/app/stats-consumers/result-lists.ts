/*
 * Merges counted figures into the flat objects that are sent for a team, a player and a lineup.
 * Each team or player list starts from zeros, is overlaid with the record, the shot counters and
 * the court counters, and ends with the figures that need more than one source. Shot figures are
 * looked up by counter key through `readCounters`, while a lineup is copied field by field.
 */
import {
  cardFigures,
  playerShotCounters,
  playerStatsFields,
  teamShotCounters,
  teamStatsFields,
  unusedTeamFigures,
} from '../api/model/game-statistics.fields';
import type { LineupStatsDto, PlayerStatsDto, TeamStatsDto } from '../api/model/game-statistics.model';
import type { CounterMap, GameModel, GoalCounterType } from '../stats-library';
import { percentage } from '../stats-library/percentage';
import { type LineupCounters, type PlayerCourtCounters, type TeamCourtCounters, zeros } from './lineup-counters';
import type { PlayerStatsRecord } from './player-stats-record';
import type { TeamStatsRecord } from './team-stats-record';

/* The lists of figures that a game's result carries, put together from what several consumers have counted. */

type ShotCounters = CounterMap<GoalCounterType | 'GOAL_ASSIST'>;

// What is spread over these keeps their order, which is the order of sending.
const emptyTeam = zeros(teamStatsFields);
/**
 * Cuts as many names off the end as there are card figures, so those last names get no zero here
 * and appear only if a later spread brings them.
 */
const emptyPlayer = zeros(playerStatsFields.slice(0, -cardFigures.length));

export function createTeamStats(
  record: TeamStatsRecord,
  opponent: TeamStatsRecord,
  counters: ShotCounters,
  onCourt: TeamCourtCounters,
): TeamStatsDto {
  // Read ahead of the result because the 7-meter total needs two of these figures: 2 under
  // `shots7Meters` and 3 under `goals7Meters` are sent as 5 shots.
  const shots = readCounters(teamShotCounters, counters);
  return {
    ...emptyTeam,
    ...record,
    ...unusedTeamFigures,
    ...shots,
    ...onCourt,
    shots7Meters: shots.shots7Meters + shots.goals7Meters,
    efficiencyDefense: percentage(onCourt.noGoals, opponent.possessionsPlayed),
  };
}

type PlayerIdentity = Pick<
  PlayerStatsRecord,
  'playerId' | 'playerName' | 'playerPosition' | 'playerBackNumber' | 'teamId' | 'teamName'
>;

/** For a player without a record: he still has his shots and his time on court. */
export function identityOf(playerId: number, { home, visitor }: GameModel): PlayerIdentity {
  // An id that isn't among the home players is taken for a visitor, so the id must belong to one
  // of the two teams; otherwise the lookup below finds nothing and destructuring throws.
  const team = home.players.some(({ id }) => id === playerId) ? home : visitor;
  const { id, name, position, backNumber } = team.players.find((player) => player.id === playerId)!;
  return {
    playerId: id,
    playerName: name,
    playerPosition: position,
    playerBackNumber: backNumber,
    teamId: team.id,
    teamName: team.name,
  };
}

export function createPlayerStats(
  record: PlayerIdentity & Partial<PlayerStatsRecord>,
  counters: ShotCounters,
  onCourt: PlayerCourtCounters | undefined,
): PlayerStatsDto {
  // Here the 7-meter shots without a goal come from the record, not from the counters. With no
  // record they count as 0, so 2 goals give 2 shots.
  const shots = readCounters(playerShotCounters, counters);
  return {
    ...emptyPlayer,
    ...record,
    ...shots,
    ...onCourt,
    shots7Meters: (record.shots7Meters ?? 0) + shots.goals7Meters,
  };
}

export function createLineupStats(lineup: LineupCounters): LineupStatsDto {
  return {
    teamId: lineup.teamId,
    teamName: lineup.teamName,
    lineup: lineup.lineup,
    possessionsPlayed: lineup.possessionsPlayed,
    possessionsOffense: lineup.possessionsOffense,
    possessionsDefense: lineup.possessionsDefense,
    goals: lineup.goals,
    saves: lineup.saves,
    lostBalls: lineup.lostBalls,
    efficiencyOffense: percentage(lineup.goals, lineup.possessionsOffense),
    efficiencyDefense: percentage(lineup.noGoals, lineup.possessionsDefense),
    noGoals: lineup.noGoals,
  };
}

function readCounters<Figure extends string>(
  sources: ReadonlyMap<Figure, GoalCounterType>,
  counters: ShotCounters,
): Record<Figure, number> {
  // A key that was never counted has no entry in the map and reads as 0, so each figure in
  // `sources` gets a number.
  const values = Array.from(sources, ([figure, key]) => [figure, counters.get(key)?.counter ?? 0]);
  return Object.fromEntries(values) as Record<Figure, number>;
}
