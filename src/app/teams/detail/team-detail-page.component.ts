import { AsyncPipe } from '@angular/common';
import { Component, DestroyRef, inject, Input, type OnInit } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { type Observable, of, takeWhile, tap } from 'rxjs';
import { type Team, withEdits } from '../../accounts/team.model';
import { CoreService } from '../../core/core.service';
import { Logger } from '../../core/logger';
import { closeDialogsOnLeave, ownDialog } from '../../core/openers';
import { watchOpenTeam } from '../open-team';
import { TeamDetailFormComponent } from './team-detail-form.component';

/** Edits a team or creates one: in a modal, or as the page of the team that the address names. */
@Component({
  selector: 'app-team-detail-page',
  imports: [AsyncPipe, TeamDetailFormComponent],
  template: `
    <div [class.card]="teamId === undefined">
      <app-team-detail-form [team]="team$ | async" (team$)="onUpsertTeam($event)" (close$)="close()" />
    </div>
  `,
  styles: `
    .card {
      width: min(657px, 94vw);
      margin: auto;
      padding: var(--vel-space-3);
    }
  `,
})
export class TeamDetailPageComponent implements OnInit {
  private readonly core = inject(CoreService);
  private readonly dialog = ownDialog();
  private readonly logger = inject(Logger);
  private readonly destroyRef = inject(DestroyRef);
  private readonly route = inject(ActivatedRoute);

  /** "new", or the `internalTeamId` of a team. */
  @Input() teamId?: number | string;

  protected team$: Observable<Team | null> = of(null);
  private opened: Team | null = null;
  private isSaving = false;

  constructor() {
    closeDialogsOnLeave(this.core);
  }

  ngOnInit(): void {
    const { teamService, userService } = this.core;
    if (!userService.checkForGrant('manage_teams')) return;
    const id = this.teamId ?? this.route.snapshot.paramMap.get('id');
    this.logger.debug('TeamDetailPageComponent.ngOnInit - id: ', id);
    if (id === 'new') return;
    // After a switch of the team account its teams arrive later than this page. Once the team is there, later readings
    // would take from the coach what he has typed.
    const teamId = Number(id);
    this.team$ = watchOpenTeam(this.core).pipe(
      takeWhile((team) => team?.internalTeamId !== teamId, true),
      tap((team) => (this.opened = team)),
    );
    teamService.teams$
      .pipe(
        takeWhile(() => !teamService.getTeamByTeamId(teamId), true),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe(() => teamService.findTeamByTeamId(teamId));
  }

  protected async onUpsertTeam(team: Team): Promise<void> {
    if (this.isSaving) return; // a second tap would create a second team
    this.isSaving = true;
    const { opened } = this;
    const { teamService } = this.core;
    // The rest, with the players, may have been saved elsewhere since the form was opened.
    if (opened) await teamService.changeTeam(opened.internalTeamId!, (stored) => withEdits(stored, opened, team));
    else await teamService.upsertTeam(team);
    if (!this.destroyRef.destroyed) this.close();
  }

  protected close(): void {
    if (this.teamId !== undefined) void this.dialog.dismiss();
    else void this.core.navCtrl.navigateBack(['../../select'], { relativeTo: this.route });
  }
}
