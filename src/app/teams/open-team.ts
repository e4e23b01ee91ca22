import { map, type Observable } from 'rxjs';
import type { Team } from '../accounts/team.model';
import type { CoreService } from '../core/core.service';

/** The open team. A deleted or unknown one, or one of another team account, counts as none. */
export function watchOpenTeam({ accountEquipoService, teamService }: CoreService): Observable<Team | null> {
  return teamService.team$.pipe(
    map((team) => {
      const accountEquipo = accountEquipoService.selectedAccountEquipo$.value;
      return team?.accountEquipoId === String(accountEquipo?.id) ? (team as Team) : null;
    }),
  );
}
