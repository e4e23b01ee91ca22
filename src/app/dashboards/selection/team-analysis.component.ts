/*
 * Lets the user choose a team and shows its figures, adding to the shared selection only what is
 * particular to teams. The base class decides when to forget, to read and to print; the methods
 * here say which answers of the dashboards service that concerns. The template passes the result
 * on as streams.
 */
import { AsyncPipe } from '@angular/common';
import { Component } from '@angular/core';
import type { DashboardGameOption } from '../../api/model/statistics.model';
import { ownerOf } from '../../stats-data/shared-answer';
import type { TeamPrintConf } from '../dashboard-conf.model';
import { DashTeamStatsComponent } from '../team/dash-team-stats.component';
import { TEAM_PARTS } from '../team/team-figures';
import { DashboardSelection } from './dashboard-selection';
import { SelectionBarComponent } from './selection-bar.component';

/** Chooses a team and shows its dashboard. */
@Component({
  selector: 'app-team-analysis',
  imports: [AsyncPipe, DashTeamStatsComponent, SelectionBarComponent],
  template: `
    <app-selection-bar [selection]="this" />
    <app-dash-team-stats [conf]="confData | async" [printConf]="printConf | async" [season]="season$ | async" />
  `,
  styles: `
    :host {
      display: block;
    }
  `,
})
export class DashboardTeamAnalysisComponent extends DashboardSelection<TeamPrintConf> {
  protected forgetTeam(): void {
    this.dashboardsService.resetSeasonOptions();
    this.dashboardsService.resetTeamAggregated();
  }

  /**
   * Without a team or a type nothing is asked for. The requests don't name the games, so
   * chooseGames has to hand these to the service first.
   */
  protected readFigures(): void {
    const { dashboardsService, selectedTeam, selectedType } = this;
    if (!selectedTeam || !selectedType) return;
    this.chooseGames();
    const choice = [selectedTeam, false, null, selectedType] as const;
    const figures = dashboardsService.getTeamStats(...choice, TEAM_PARTS);
    // The team request resolves to an object of further promises, so each of them is waited for
    // too; allSettled keeps one failed part from ending the wait for the others.
    this.expect(
      figures.then((parts) => Promise.allSettled(Object.values(parts))),
      dashboardsService.getTeamOpponentsStats(...choice),
      dashboardsService.getPlayByPlayForGameSystem(selectedTeam),
    );
    this.showDashboard();
  }

  /**
   * Figures of the same team and the same games stay in view during a new read; those of another
   * owner are cleared.
   */
  protected forgetOthers(gameIds: string): void {
    const { filteredPlayByPlay$, teamAggregated$ } = this.dashboardsService;
    for (const answer$ of [teamAggregated$, filteredPlayByPlay$]) {
      answer$.clearUnlessOwnedBy(ownerOf(this.selectedTeam, gameIds));
    }
  }

  /**
   * No team means no report. The team data may be undefined, as for a team that the team service
   * doesn't know.
   */
  protected printConfOf(selectedGames: DashboardGameOption[]): TeamPrintConf | undefined {
    const { selectedTeam } = this;
    if (!selectedTeam) return undefined;
    const selectedTeamData = this.core.teamService.getTeamByExternalId(selectedTeam);
    return { teams: this.teams$.value, selectedTeam, selectedTeamData, selectedGames };
  }
}
