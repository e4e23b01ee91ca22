import type { Team } from '../accounts/team.model';
import type { GameType } from '../api/model/game.model';
import type { DashboardGameOption, DashboardPlayerOption, DashboardTeamOption } from '../api/model/statistics.model';

/** What a dashboard shows. Its host sends it once everything is chosen; a dashboard ignores an absent one. */
export interface DashboardConf {
  mode: GameType;
  /** The team account of the figures where it isn't the selected one, as in an embedded dashboard. */
  aeOverride?: number;
}

interface PrintConf {
  /** The games that the figures cover, never none: where the user has chosen none, all that were offered. */
  selectedGames: DashboardGameOption[];
  goalkeeperReport?: true;
}

/** Asks a player's dashboard for one report. Every tap on a button sends a new one. */
export interface PlayerPrintConf extends PrintConf {
  teamName: string;
  playerImageURL: string;
  selectedPlayer: number;
  selectedPlayerPosition: string;
  /** The team's players by their ids. */
  entityFilterDtoMap: ReadonlyMap<number, DashboardPlayerOption>;
}

/** The same of a team's dashboard. */
export interface TeamPrintConf extends PrintConf {
  teams: readonly DashboardTeamOption[];
  selectedTeam: number;
  /** Absent where the device doesn't know the team. */
  selectedTeamData?: Team;
}
