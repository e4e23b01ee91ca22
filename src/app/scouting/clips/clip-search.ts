import type { TargetSelection } from '../../core/clip-search.model';
import type { ClipFilters, ScoutingClipQuery } from '../../game-engine/data/clip-requests.service';
import type { EventType } from '../../stats-library';

/** The clips behind a count. */
export interface ClipSearchFilter {
  targetSelection: TargetSelection;
  invertTarget?: boolean;
  targetAssist?: boolean;
  /** Without them every event counts. */
  eventNames?: EventType[];
  scoutingFilters?: ClipFilters;
}

/** One query a team; a player is asked for by himself. */
export function toClipQueries({ targetSelection, ...filter }: ClipSearchFilter): ScoutingClipQuery[] {
  const { team, player, games = '' } = targetSelection;
  const teams = [team].flat();
  return (player ? teams.slice(0, 1) : teams).map((tid) => ({ tid, pid: player, gameList: games, ...filter }));
}
