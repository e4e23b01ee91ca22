import type { ParamMap } from '@angular/router';
import type { Observable } from 'rxjs';
import type { TypePlayerTeamGameSelectorComponent } from '../form/type-player-team-game-selector.component';

/** An address may name a team, a player and games: watchlists lead to it, and the players of a team. */
export function openRouteSelection(params$: Observable<ParamMap>, form: TypePlayerTeamGameSelectorComponent): void {
  params$.subscribe((params) => {
    const [teamId, playerId, games] = ['idTeam', 'idPlayer', 'games'].map((name) => params.get(name));
    if (!teamId || !games) return;
    void form.openSelection(Number(teamId), games.split(',').map(Number), playerId ? Number(playerId) : undefined);
  });
}
