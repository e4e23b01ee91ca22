/*
 * Turns two stored teams into the model of a running game, or reads such a model back from its
 * text. The entries in a team's court and bench lists are the same objects as in its players list,
 * so a flag set on one shows in all of them.
 */
import type { GameType } from '../../api/model/game.model';
import type { Player, Team } from '../../accounts/team.model';
import { type GameModel, type GamePlayerModel, type GameTeamModel, playerPositions } from '../../stats-library';

/** Coaches are members of a team too, but never stand on court. */
function isPlayer(member: Player): member is Player & Pick<GamePlayerModel, 'position'> {
  return (playerPositions as readonly string[]).includes(member.position);
}

export function createGameTeamModel({ _id, teamname, players }: Team, gameType: GameType): GameTeamModel {
  const gamePlayers = players
    .filter(isPlayer)
    .filter(({ status, deleted }) => status !== 'out' && !deleted)
    .map(({ id, name, position, backNumber, status }): GamePlayerModel => {
      // In LITE_MODE nobody sits on the bench: a member with status 'bench' lands in currentField
      // and can be tapped, while in other types he lands in currentBench, disabled.
      const isBench = gameType !== 'LITE_MODE' && status === 'bench';
      const counters = { playTime: 0, goalsSaves: 0, totalShots: 0 };
      return { id: id!, name, position, backNumber, isBench, disabled: isBench, ...counters };
    });
  return {
    id: _id!,
    name: teamname,
    players: gamePlayers,
    offenseSystem: 'EQUALITY',
    defenseSystem: '6:0',
    currentField: gamePlayers.filter(({ isBench }) => !isBench),
    currentBench: gamePlayers.filter(({ isBench }) => isBench),
    currentGameSuspensions: [],
    currentPenaltyTime: [],
  };
}

export function createGameModel(home: Team, visitor: Team, gameType: GameType, startDate = new Date()): GameModel {
  return {
    home: createGameTeamModel(home, gameType),
    visitor: createGameTeamModel(visitor, gameType),
    scoreHome: 0,
    scoreVisitor: 0,
    startDate,
  };
}

/** The running game as it was stored with its record. */
export function readGameModel(snapshot: string): GameModel {
  const gameModel = JSON.parse(snapshot) as GameModel;
  // JSON has no dates, so after parsing startDate is still a string despite the cast.
  return { ...gameModel, startDate: new Date(gameModel.startDate) };
}
