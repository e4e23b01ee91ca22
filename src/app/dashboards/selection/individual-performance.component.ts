/*
 * Adds the player to the choices of type, team and games that the base class handles. The base
 * calls the hooks here: it reads the players with a team, empties them when the team is left, and
 * asks for figures when the games change. Choosing a player and changing the games both end in
 * playerChange, which sends the requests and shows the dashboard.
 */
import { AsyncPipe } from '@angular/common';
import { Component } from '@angular/core';
import { map } from 'rxjs';
import type { DashboardGameOption, DashboardPlayerOption } from '../../api/model/statistics.model';
import { ownerOf } from '../../stats-data/shared-answer';
import type { PlayerPrintConf } from '../dashboard-conf.model';
import { DashIndividualStatsComponent } from '../individual/dash-individual-stats.component';
import { ChoiceFieldComponent } from './choice-field.component';
import { DashboardSelection } from './dashboard-selection';
import { SelectionBarComponent } from './selection-bar.component';

/** Chooses a player and shows his dashboard. */
@Component({
  selector: 'app-individual-performance',
  imports: [AsyncPipe, ChoiceFieldComponent, DashIndividualStatsComponent, SelectionBarComponent],
  template: `
    <app-selection-bar [selection]="this">
      <app-choice-field
        class="wide"
        label="PLAYER"
        placeholder="Select Player"
        textProp="label"
        [items]="players$ | async"
        [value]="selectedPlayer"
        (chosen)="playerChange($event)"
      />
    </app-selection-bar>
    <app-dash-individual-stats [conf]="confData | async" [printConf]="printConf | async" />
  `,
  styles: `
    :host {
      display: block;
    }
  `,
})
export class DashboardIndividualPerformanceComponent extends DashboardSelection<PlayerPrintConf> {
  selectedPlayer: number | null = null;
  playerImageURL = '';
  teamName = '';
  /** The players of the team. */
  entityFilterDtoMap: ReadonlyMap<number, DashboardPlayerOption> = new Map();

  /**
   * Also fills entityFilterDtoMap, which happens while somebody subscribes, as the template does.
   */
  readonly players$ = this.dashboardsService.teamPlayerNames$.pipe(
    map((players) => {
      this.entityFilterDtoMap = new Map(players.map((player) => [player.id, player]));
      // Copied first, because sort works in place and would reorder the service's own array.
      return [...players].sort(byName).map((player) => ({ ...player, label: labelOf(player) }));
    }),
  );

  override playerChange(playerId: number | null): void {
    // Ends for null, when no player is chosen yet, and for NaN, which a link without a valid
    // player id gives.
    if (!playerId) return;
    this.selectedPlayer = playerId;
    const team = this.core.teamService.getTeamByExternalId(this.selectedTeam!);
    // An empty address falls back to the avatar too, which ?? wouldn't do.
    this.playerImageURL = team?.players.find(({ id }) => id === playerId)?.imageUrl || '/assets/avatar.svg';
    this.teamName = team?.teamname ?? this.teams$.value.find(({ id }) => id === this.selectedTeam)?.name ?? '';
    // Has to come before the requests, which cover the games that the service holds at that
    // moment.
    this.chooseGames();
    const figures = this.dashboardsService.getIndividualStats(playerId);
    // Waits until every part has ended, even if one fails, so that a report isn't released while
    // others are still being read.
    this.expect(
      figures.then((parts) => Promise.allSettled(Object.values(parts))),
      this.dashboardsService.getPlayByPlayForGamesSystemByPlayer(playerId),
    );
    this.showDashboard();
  }

  protected override readPlayers(teamId: number): Promise<unknown> {
    return this.dashboardsService.getTeamPlayers(teamId, this.selectedType!);
  }

  protected forgetTeam(): void {
    // Otherwise the games of the next team would bring a request for the former player, as
    // readFigures goes by this field.
    this.selectedPlayer = null;
    this.dashboardsService.resetIndividual();
    this.dashboardsService.resetIndividualAggregated();
    this.dashboardsService.resetSeasonOptions();
    this.dashboardsService.resetTeamPlayerName();
    this.dashboardsService.resetPlayByPlays();
  }

  protected readFigures(): void {
    this.playerChange(this.selectedPlayer);
  }

  protected forgetOthers(gameIds: string): void {
    // Figures of the same player over the same games stay, so coming back to them doesn't blank
    // the dashboard.
    this.dashboardsService.individualAggregated$.clearUnlessOwnedBy(ownerOf(this.selectedPlayer, gameIds));
  }

  protected printConfOf(selectedGames: DashboardGameOption[]): PlayerPrintConf | undefined {
    const { entityFilterDtoMap, playerImageURL, selectedPlayer, teamName } = this;
    // Without a player there is no report, and the base class then sends nothing to print.
    if (!selectedPlayer) return undefined;
    const selectedPlayerPosition = entityFilterDtoMap.get(selectedPlayer)?.position ?? '';
    return { teamName, playerImageURL, selectedPlayer, selectedPlayerPosition, entityFilterDtoMap, selectedGames };
  }
}

/** What is missing leaves its place empty. */
const labelOf = ({ name, jersey, position }: DashboardPlayerOption): string => [name, jersey, position].join(', ');

/**
 * Ignores case and outer blanks but not accents: "ana" equals " Ana", while "Àna" differs.
 */
const byName = (a: DashboardPlayerOption, b: DashboardPlayerOption): number =>
  a.name.trim().localeCompare(b.name.trim(), undefined, { sensitivity: 'accent' });
