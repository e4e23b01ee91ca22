import type { StorageService } from '../../accounts/storage.service';
import type { Team } from '../../accounts/team.model';
import { TeamService } from '../../accounts/team.service';
import type { TeamMarker } from '../../stats-library';

/** Names of colours, as teams keep them. As style classes they bring the shades of `styles/tracking.scss`. */
export interface TeamColors {
  home: string;
  visitor: string;
}

/** The colours of the two teams in the running game. Where both play in the same one, the visitors change. */
export async function readTeamColors({ storage }: StorageService): Promise<TeamColors> {
  const homeTeam = await storage.get<Team>(TeamService.HOME_TEAM_KEY);
  const visitorTeam = await storage.get<Team>(TeamService.VISITOR_TEAM_KEY);
  const home = homeTeam?.primaryColor || 'primary';
  const isSame = visitorTeam?.primaryColor === home;
  const visitor = isSame ? visitorTeam?.secondaryColor : visitorTeam?.primaryColor;
  // An imported team has no colours.
  return { home, visitor: visitor || (home === 'primary' ? 'secondary' : 'primary') };
}

export function colorOf(teamMarker: TeamMarker, home?: string, visitor?: string): string {
  return (teamMarker === 'HOME' ? home : visitor) ?? '';
}
