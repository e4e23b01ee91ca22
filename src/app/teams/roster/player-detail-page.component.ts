/*
 * Shows the player form for the team whose id is in the route. The id does not go to the form: it
 * makes the team service look for the team, and the form receives what watchOpenTeam then reports,
 * which may be null. The lookup runs again when the id or the list of teams changes.
 */
import { AsyncPipe } from '@angular/common';
import { Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute, RouterLink } from '@angular/router';
import { IonContent, IonIcon, IonRouterLinkWithHref } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { arrowBackOutline } from 'ionicons/icons';
import { filter, map, switchMap } from 'rxjs';
import { CoreService } from '../../core/core.service';
import { HeaderContainerComponent } from '../../core/header/header-container.component';
import { Logger } from '../../core/logger';
import { closeDialogsOnLeave } from '../../core/openers';
import { watchOpenTeam } from '../open-team';
import { PlayerDetailFormComponent } from './player-detail-form.component';

addIcons({ arrowBackOutline });

/** The roster of the team that the address names. */
@Component({
  selector: 'app-player-detail-page',
  imports: [
    AsyncPipe,
    HeaderContainerComponent,
    IonContent,
    IonIcon,
    IonRouterLinkWithHref,
    PlayerDetailFormComponent,
    RouterLink,
    TranslatePipe,
  ],
  template: `
    <app-header-container [headerTitle]="'Manage Players' | translate">
      <a class="icon-button" routerDirection="back" routerLink="../../../" [attr.aria-label]="'Back' | translate">
        <ion-icon name="arrow-back-outline" aria-hidden="true" />
      </a>
    </app-header-container>
    <ion-content>
      <app-player-detail-form class="card" [team]="team$ | async" />
    </ion-content>
  `,
  styles: `
    .card {
      margin: var(--vel-space-1);
      padding: var(--vel-space-2);
    }
  `,
})
export class PlayerDetailPageComponent {
  private readonly core = inject(CoreService);
  private readonly logger = inject(Logger);

  /**
   * Reads core, so it has to stay below that field. The async pipe gives null until the first team
   * arrives, which the form shows as an empty list.
   */
  protected readonly team$ = watchOpenTeam(this.core);

  constructor() {
    const { teamService, userService } = this.core;
    closeDialogsOnLeave(this.core);
    // Without the manage_teams grant the parameters stop at the filter and no team is looked up.
    // When the id changes, switchMap drops the watch for the former one, so an old id cannot be
    // looked up again.
    inject(ActivatedRoute)
      .paramMap.pipe(
        filter(() => userService.checkForGrant('manage_teams')),
        // After a switch of the team account its teams arrive later than this page.
        switchMap((params) => teamService.teams$.pipe(map(() => params.get('id')))),
        takeUntilDestroyed(),
      )
      .subscribe((id) => {
        this.logger.debug('PlayerDetailPageComponent.ngOnInit - id: ', id);
        // The route gives text, the service takes a number: "12" becomes 12, and a missing id
        // becomes 0.
        teamService.findTeamByTeamId(Number(id));
      });
  }
}
