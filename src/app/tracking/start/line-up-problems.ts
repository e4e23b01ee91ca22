import type { GameType } from '../../api/model/game.model';
import type { TeamService } from '../../accounts/team.service';

export interface LineUpProblems {
  /** The team's `internalTeamId`. */
  teamId: number;
  /** What is wrong with it, for the user to read. */
  validationMessages: string[];
}

/** What keeps the first of these teams that isn't ready from playing. */
export function findLineUpProblems(
  teamService: Pick<TeamService, 'validateTeams'>,
  teamIds: readonly number[],
  gameType: GameType,
): LineUpProblems | undefined {
  return teamIds
    .map((teamId) => ({ teamId, validationMessages: teamService.validateTeams([teamId], gameType) }))
    .find(({ validationMessages }) => validationMessages.length);
}
