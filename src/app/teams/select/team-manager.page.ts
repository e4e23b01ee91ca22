/*
 * Shows the teams of an account beside the members of the open team. Two streams feed it:
 * teamSearchModel$ fills the list through listTeams, and watchOpenTeam fills the team, its players
 * and counters through showTeam. Choosing a team only asks the service to find it, and the result
 * comes back through the second stream. Popups for members are those of PlayerDetailFormComponent.
 */
import { Component, ElementRef, inject, ViewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonButton, IonContent, IonIcon } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { addOutline, pencil, peopleOutline, swapHorizontalOutline } from 'ionicons/icons';
import type { Player, Team, TeamSearchEntry } from '../../accounts/team.model';
import { CoreService } from '../../core/core.service';
import { HeaderContainerComponent } from '../../core/header/header-container.component';
import { Logger } from '../../core/logger';
import { closeDialogsOnLeave, openDialog } from '../../core/openers';
import { IconButtonComponent } from '../../core/widgets/icon-button/icon-button.component';
import { PictureDirective } from '../../core/widgets/picture/picture.directive';
import { StackedNavigationComponent } from '../../core/widgets/stacked-pages/stacked-navigation.component';
import { StackedPageComponent } from '../../core/widgets/stacked-pages/stacked-page.component';
import { CsvUploadComponent } from '../csv-import/csv-upload.component';
import { watchOpenTeam } from '../open-team';
import { PlayerDetailFormComponent } from '../roster/player-detail-form.component';
import { generateTeamCounters } from '../roster/team-counters';
import { TeamCountersComponent } from '../roster/team-counters.component';

addIcons({ addOutline, pencil, peopleOutline, swapHorizontalOutline });

/** The teams of the team account, and the players and staff of the open one. */
@Component({
  selector: 'app-team-select',
  imports: [
    CsvUploadComponent,
    HeaderContainerComponent,
    IconButtonComponent,
    IonButton,
    IonContent,
    IonIcon,
    PictureDirective,
    StackedNavigationComponent,
    StackedPageComponent,
    TeamCountersComponent,
    TranslatePipe,
  ],
  templateUrl: './team-manager.page.html',
  styleUrl: './team-manager.page.scss',
})
export class TeamManagerPage {
  private readonly core = inject(CoreService);
  private readonly logger = inject(Logger);

  /**
   * Read as an ElementRef because loadTeam scrolls to the DOM element. It may be undefined, hence
   * the optional call there.
   */
  @ViewChild('playersCard', { read: ElementRef }) private readonly playersCard?: ElementRef<HTMLElement>;

  /**
   * Covers the statuses of staff too, active and inactive, which share their colours with playing
   * and out.
   */
  protected readonly badges: Record<string, string> = {
    playing: 'success',
    active: 'success',
    bench: 'warning',
    out: 'danger',
    inactive: 'danger',
  };
  protected teams: TeamSearchEntry[] = [];
  /**
   * listTeams exchanges it for the new entry of the same team, and showTeam clears it when another
   * team is open.
   */
  protected highlightedTeam: TeamSearchEntry | null = null;
  protected team: Team | null = null;
  protected players: Player[] = [];
  /**
   * Zeros, so that there is something to show before the first team is open.
   */
  protected counters = generateTeamCounters([]);

  constructor() {
    const { teamService, userService } = this.core;
    userService.checkForGrant('manage_teams');
    closeDialogsOnLeave(this.core);
    // Not awaited: what it brings arrives through the subscriptions below.
    void teamService.refresh();
    teamService.teamSearchModel$.pipe(takeUntilDestroyed()).subscribe((teams) => this.listTeams(teams));
    watchOpenTeam(this.core)
      .pipe(takeUntilDestroyed())
      .subscribe((team) => this.showTeam(team));
  }

  protected loadTeam(teamId: number): void {
    // Only starts the search; showTeam takes over when the team arrives.
    this.core.teamService.findTeamByTeamId(teamId);
    // A phone shows one card at a time.
    setTimeout(() => this.playersCard?.nativeElement.scrollIntoView({ behavior: 'smooth', block: 'nearest' }));
  }

  protected onTeamsSelected(teamId: number | 'new'): void {
    // Has to come before the dialog opens, which learns no more than the word new about the team.
    if (teamId === 'new') this.core.teamService.resetTeamModel();
    this.logger.debug('TeamManagerPage.onTeamsSelected: ', teamId);
    void openDialog(
      this.core.modalCtrl,
      async () => (await import('../detail/team-detail-page.component')).TeamDetailPageComponent,
      { componentProps: { teamId }, cssClass: 'confirm-popover', id: 'create-player-modal' },
    );
  }

  /** Without a player, a new one is created. */
  protected onPlayerSelected(player?: Player): void {
    // Needs an open team. The popup gets a copy, so typing there cannot change the listed player,
    // and undefined is passed on as it is and leads to a new member.
    void PlayerDetailFormComponent.OpenCreatePlayerPopup(this.core, this.team!, player && { ...player });
  }

  protected onPlayerTransfer(player: Player): void {
    void PlayerDetailFormComponent.OnPlayerTransfer(this.core, player);
  }

  /** The highlight stays on its team when the list is replaced. */
  private listTeams(teams: TeamSearchEntry[]): void {
    // Sorts a copy, because sort would otherwise reorder the array that the service has sent out.
    this.teams = [...teams].sort((a, b) => this.core.teamService.compareByNameIgnoringAccents(a, b));
    // Found by id, since the new list may hold new objects. If team 5 was highlighted and is
    // missing now, the highlight becomes null.
    this.highlightedTeam =
      teams.find(({ internalTeamId }) => internalTeamId === this.highlightedTeam?.internalTeamId) ?? null;
  }

  private showTeam(team: Team | null): void {
    this.team = team;
    // Saves and transfers open other teams too: nobody shall take their players for those of the highlighted one.
    if (team?.internalTeamId !== this.highlightedTeam?.internalTeamId) this.highlightedTeam = null;
    // The counters and players of the former team stay in their fields then, so team is what tells
    // whether one is open.
    if (!team) return;
    // Takes the whole list, as generateTeamCounters leaves out deleted entries itself; players
    // below still contains them.
    this.counters = generateTeamCounters(team.players);
    // A copy, because the stored order decides who stands where on the court.
    this.players = [...team.players].sort((a, b) => (a.backNumber ?? 0) - (b.backNumber ?? 0));
  }
}
