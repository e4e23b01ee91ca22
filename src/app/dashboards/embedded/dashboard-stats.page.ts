/*
 * Turns the address of an embedded frame into one dashboard, of a team or of a player. The address
 * is read once, from the route's snapshot; if it names no valid choice, nothing is asked for and
 * the template shows a heading instead. Otherwise the season is generated first, then the requests
 * for figures and actions start, and last the configuration goes to the child component through
 * `confData`. The answers don't pass through here, since the page ignores what those calls return.
 */
import { AsyncPipe } from '@angular/common';
import { Component, inject } from '@angular/core';
import { ActivatedRoute, type ParamMap } from '@angular/router';
import { IonContent } from '@ionic/angular';
import { BehaviorSubject } from 'rxjs';
import type { GameType } from '../../api/model/game.model';
import { CoreService } from '../../core/core.service';
import { Logger } from '../../core/logger';
import type { DashboardConf } from '../dashboard-conf.model';
import { DashIndividualStatsComponent } from '../individual/dash-individual-stats.component';
import { isGameType } from '../selection/choices';
import { DashTeamStatsComponent } from '../team/dash-team-stats.component';

interface Embedded {
  mode: GameType;
  teamId: number;
  accountEquipoId: number;
  /** Absent for the dashboard of the whole team. */
  playerId?: number;
}

/** A dashboard in a frame of somebody's website, for everybody. Its address chooses everything. */
@Component({
  selector: 'app-dashboard-stats',
  imports: [AsyncPipe, DashIndividualStatsComponent, DashTeamStatsComponent, IonContent],
  template: `
    <ion-content>
      @if (!shown) {
        <h1>Invalid configuration</h1>
      } @else if (shown.playerId) {
        <app-dash-individual-stats [conf]="confData | async" />
      } @else {
        <app-dash-team-stats [conf]="confData | async" [season]="[]" />
      }
    </ion-content>
  `,
  styles: `
    h1,
    app-dash-individual-stats,
    app-dash-team-stats {
      display: block;
      padding: var(--vel-space-1);
    }
  `,
})
export class DashboardStatsPage {
  private readonly core = inject(CoreService);
  private readonly route = inject(ActivatedRoute).snapshot;

  readonly confData = new BehaviorSubject<DashboardConf | null>(null);
  /**
   * Uses `route`, so that field has to stand above this one.
   */
  protected readonly shown = readAddress(this.route.paramMap, this.route.queryParamMap);

  constructor() {
    const logger = inject(Logger);
    // Catches a failed `generateSeason`. The requests started with `void` aren't awaited, so their
    // failures don't arrive here.
    if (this.shown) this.read(this.shown).catch((error) => logger.error('The games could not be read', error));
  }

  private async read({ mode, teamId, accountEquipoId: aid, playerId }: Embedded): Promise<void> {
    const { dashboardsService } = this.core;
    const token = this.route.paramMap.get('iframeToken');
    const games = this.route.queryParamMap.get('season');
    // Nothing below runs before this has resolved. If it rejects, no figures are requested and
    // `confData` stays null.
    await dashboardsService.generateSeason(teamId, false, this.seasonOf(aid), mode, false, aid, token);
    if (playerId) {
      void dashboardsService.getIndividualStats(playerId, games, undefined, false, aid, token);
      void dashboardsService.getPlayByPlayForGamesSystemByPlayer(playerId, games, aid, token);
    } else {
      void dashboardsService.getTeamStats(teamId, false, games, mode, undefined, false, aid, token);
      void dashboardsService.getPlayByPlayForGameSystem(teamId, false, games, aid, token);
    }
    this.confData.next({ mode, aeOverride: aid });
  }

  /** The viewer's season, if he has chosen one of this team account; else the back end takes the current one. */
  private seasonOf(aid: number): string {
    const { accountEquipoService, seasonService } = this.core;
    const isSelected = accountEquipoService.selectedAccountEquipo$.value?.id === aid;
    // With team account 3 in the address, a viewer who selected account 3 and season 8 gets "8";
    // one who selected account 4 doesn't.
    return isSelected ? String(seasonService.selectedSeason$.value?.id ?? '') : '';
  }
}

function readAddress(path: ParamMap, query: ParamMap): Embedded | undefined {
  const [type, mode] = [path.get('type'), path.get('mode')];
  // A missing parameter gives `Number(null)`, which is 0, and "abc" gives NaN. Both are falsy, so
  // the checks below refuse them like an id of 0.
  const [teamId, accountEquipoId, playerId] = ['tid', 'aid', 'pid'].map((name) => Number(query.get(name)));
  if (!isGameType(mode) || !teamId || !accountEquipoId) return undefined;
  if (type === 'team') return { mode, teamId, accountEquipoId };
  // A `pid` in a team's address was dropped above, so `playerId` alone tells the two dashboards
  // apart later.
  return type === 'player' && playerId ? { mode, teamId, accountEquipoId, playerId } : undefined;
}
