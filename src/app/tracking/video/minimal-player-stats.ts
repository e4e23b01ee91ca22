/*
 * Counts goals and failed shots from the records of a game and gives a model for each listed
 * player, also for one without a shot. Holders are made first; then a record raises the shooter's
 * count in his own team and the goalkeeper's in the other; the models are built at the end.
 */
import {
  type GameModel,
  type GamePlayerModel,
  getOpponentTeamMarker,
  type PlayByPlayRecord,
  type PlayerRef,
  type TeamMarker,
} from '../../stats-library';
import type { MinimalOverviewStatsModel } from '../shared/overview-stats-transformer.pipe';

/** The shots of one player, for the courts. */
class MinimalPlayerStatsHolder {
  goals = 0;
  /** Shots of his that didn't score. */
  saves = 0;
  gkReceivedGoals = 0;
  /** Shots that he stopped. */
  gkSaves = 0;

  constructor(private readonly player: GamePlayerModel) {}

  /**
   * Outside the goal, saves and failedShots are the same number. A goalkeeper's own failed shots
   * show in failedShots alone.
   */
  transformToModel(): MinimalOverviewStatsModel {
    const { player, goals, saves, gkReceivedGoals, gkSaves } = this;
    return {
      playerId: player.id,
      playerPosition: player.position,
      saves: player.position === 'gk' ? gkSaves : saves,
      goals,
      postOuts: 0,
      goalsReceived: gkReceivedGoals,
      failedShots: saves,
    };
  }
}

type Holders = ReadonlyMap<number, MinimalPlayerStatsHolder>;

const holdersOf = (players: readonly GamePlayerModel[]): Holders =>
  new Map(players.map((player) => [player.id, new MinimalPlayerStatsHolder(player)]));

/** Shots off the goal count as saves here: the courts add them to the failed ones. */
export function countShots(
  { home, visitor }: GameModel,
  records: readonly PlayByPlayRecord[],
): Record<TeamMarker, MinimalOverviewStatsModel[]> {
  const holders = { HOME: holdersOf(home.players), VISITOR: holdersOf(visitor.players) };
  // Undefined without a player or for one the team doesn't list; the count of the other side still
  // rises.
  const holderOf = (team: TeamMarker, player?: PlayerRef) => player && holders[team].get(player.id);
  for (const { event, teamMarker, offensePlayer, defensePlayer } of records) {
    // Without a shooter the goalkeeper gets nothing either.
    if (!offensePlayer) continue;
    const shooter = holderOf(teamMarker, offensePlayer);
    const goalkeeper = holderOf(getOpponentTeamMarker(teamMarker), defensePlayer);
    if (event === 'GOAL') {
      if (shooter) shooter.goals++;
      if (goalkeeper) goalkeeper.gkReceivedGoals++;
    } else if (event === 'SAVE' || event === 'POST_OUT') {
      if (shooter) shooter.saves++;
      if (goalkeeper) goalkeeper.gkSaves++;
    }
  }
  const modelsOf = (team: TeamMarker) => [...holders[team].values()].map((holder) => holder.transformToModel());
  return { HOME: modelsOf('HOME'), VISITOR: modelsOf('VISITOR') };
}
