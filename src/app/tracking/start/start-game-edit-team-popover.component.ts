/*
 * Lists what keeps a team from playing above a form for its players, in a dialog opened through
 * the static `Open`. The id goes to the team service, while the team itself reaches the form by
 * another way, through the stream of `watchOpenTeam`. The messages stay as they were handed in
 * while the coach edits; the start form checks the team again at the next tap on its button.
 */
import { AsyncPipe } from '@angular/common';
import { Component, inject, Input } from '@angular/core';
import { IonButton, IonIcon, type PopoverController } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { warningOutline } from 'ionicons/icons';
import { CoreService } from '../../core/core.service';
import { ownDialog, showDialog } from '../../core/openers';
import { watchOpenTeam } from '../../teams/open-team';
import { PlayerDetailFormComponent } from '../../teams/roster/player-detail-form.component';
import type { LineUpProblems } from './line-up-problems';

// Makes the icon known under "warning-outline", the name the template asks for.
addIcons({ warningOutline });

/** Tells why a team can't play, and lets the coach mend its roster on the spot. */
@Component({
  selector: 'app-start-game-edit-team-popover',
  imports: [AsyncPipe, IonButton, IonIcon, PlayerDetailFormComponent, TranslatePipe],
  template: `
    <h2><ion-icon name="warning-outline" aria-hidden="true" /> {{ 'Team setup has issues!' | translate }}</h2>
    <hr />
    <div class="problems">
      <h3>{{ 'In order to start the game, perform the following changes to the team' | translate }}:</h3>
      <ul>
        @for (message of validationMessages; track $index) {
          <li>{{ message }}</li>
        }
      </ul>
    </div>
    <app-player-detail-form [team]="team$ | async" />
    <div class="buttons">
      <ion-button (click)="onCloseButtonClicked()">{{ 'DONE' | translate }}</ion-button>
    </div>
  `,
  styleUrl: './start-game-popovers.scss',
})
export class StartGameEditTeamPopoverComponent implements LineUpProblems {
  private readonly core = inject(CoreService);
  private readonly dialog = ownDialog();

  @Input() validationMessages: string[] = [];
  /**
   * A setter, since the id itself isn't kept: each new one starts a search in the team service.
   */
  @Input() set teamId(id: number) {
    this.core.teamService.findTeamByTeamId(id);
  }

  protected readonly team$ = watchOpenTeam(this.core);

  static Open(popoverCtrl: PopoverController, problems: LineUpProblems): Promise<void> {
    // The names in `componentProps` have to be those of the inputs, which is why the class
    // implements `LineUpProblems`. A tap beside the dialog doesn't close it.
    return showDialog(popoverCtrl, {
      component: StartGameEditTeamPopoverComponent,
      componentProps: { ...problems },
      cssClass: 'global__team-verification-popover',
      backdropDismiss: false,
    });
  }

  onCloseButtonClicked(): void {
    void this.dialog.dismiss();
  }
}
