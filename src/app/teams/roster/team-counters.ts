/*
 * Works out all the counts afresh from a list of players, which it leaves unchanged.
 */
import type { Player, PlayerStatus } from '../../accounts/team.model';

export interface TeamCounters {
  activePlayers: number;
  /**
   * Everybody who is not a goalkeeper, staff included.
   */
  totalPlayers: number;
  activeGkPlayers: number;
  totalGkPlayers: number;
  /**
   * Goalkeepers are included here and in outPlayers, whereas activePlayers leaves them out.
   */
  benchPlayers: number;
  outPlayers: number;
}

/** Staff members count as players, but neither as active nor as out. Deleted entries don't count. */
export function generateTeamCounters(players: readonly Player[]): TeamCounters {
  const listed = players.filter(({ deleted }) => !deleted);
  const goalkeepers = listed.filter(({ position }) => position === 'gk');
  const others = listed.filter(({ position }) => position !== 'gk');
  // Searches all listed members unless a group is given, as for the two active counts.
  const having = (wanted: PlayerStatus, among = listed) => among.filter(({ status }) => status === wanted).length;
  return {
    activePlayers: having('playing', others),
    totalPlayers: others.length,
    activeGkPlayers: having('playing', goalkeepers),
    totalGkPlayers: goalkeepers.length,
    benchPlayers: having('bench'),
    outPlayers: having('out'),
  };
}
