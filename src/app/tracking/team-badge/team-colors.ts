import type { StorageService } from '../../accounts/storage.service';
import type { Team } from '../../accounts/team.model';
import { TeamService } from '../../accounts/team.service';

export interface TeamColors {
  home?: string;
  visitor?: string;
}

/** The colours of the two teams in the running game. Where both play in the same one, the visitors change. */
export async function readTeamColors({ storage }: StorageService): Promise<TeamColors> {
  const home = await storage.get<Team>(TeamService.HOME_TEAM_KEY);
  if (!home) return {};
  const visitor = await storage.get<Team>(TeamService.VISITOR_TEAM_KEY);
  const isSame = visitor?.primaryColor === home.primaryColor;
  return { home: home.primaryColor, visitor: isSame ? visitor?.secondaryColor : visitor?.primaryColor };
}
