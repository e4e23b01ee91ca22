/*
 * Lets the user pick a team in a dialog and hands its internalTeamId to whoever opened it. Open
 * passes this class and the callback to showDialog; the list writes the choice into teamSelected,
 * and either button closes the popover, Confirm with data and Close without. No player is moved
 * here: that is up to the code behind the callback.
 */
import { AsyncPipe } from '@angular/common';
import { Component, inject } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { IonButton } from '@ionic/angular';
import { NgSelectComponent } from '@ng-select/ng-select';
import { TranslatePipe } from '@ngx-translate/core';
import { CoreService } from '../../core/core.service';
import { type DialogAnswer, showDialog } from '../../core/openers';

/** Asks for the team that a player is to join. */
@Component({
  selector: 'app-team-select-popup',
  imports: [AsyncPipe, FormsModule, IonButton, NgSelectComponent, TranslatePipe],
  template: `
    <h2>{{ 'Select Team' | translate }}</h2>
    <hr />
    <p>{{ 'Select team to transfer the player' | translate }}</p>
    <ng-select
      appendTo="body"
      bindLabel="name"
      bindValue="internalTeamId"
      [ariaLabel]="'Select Team' | translate"
      [items]="(teams$ | async) ?? []"
      [placeholder]="'Type to select...' | translate"
      [(ngModel)]="teamSelected"
    />
    <div class="buttons">
      <ion-button fill="clear" (click)="onCancel()">{{ 'Close' | translate }}</ion-button>
      <ion-button (click)="onConfirmTeamSelected()">{{ 'Confirm' | translate }}</ion-button>
    </div>
  `,
  styles: `
    ng-select {
      text-align: left;
    }
  `,
})
export class TransferTeamSelectPopupComponent {
  private readonly core = inject(CoreService);

  /**
   * The async pipe subscribes to it and lets go when the dialog is destroyed. Until a first value
   * arrives, the list gets an empty array.
   */
  protected readonly teams$ = this.core.teamService.teamSearchModel$;
  /**
   * Null until a team is picked. Confirm can be tapped before that, so the answer may carry null,
   * as the callback's type says.
   */
  protected teamSelected: number | null = null;

  static Open(
    core: CoreService,
    callback: (answer: DialogAnswer<{ internalTeamId: number | null }>) => void,
  ): Promise<void> {
    const options = { component: TransferTeamSelectPopupComponent, cssClass: 'confirm-popover' };
    return showDialog(core.popoverCtrl, options, callback);
  }

  protected onCancel(): void {
    void this.core.popoverCtrl.dismiss();
  }

  protected onConfirmTeamSelected(): void {
    void this.core.popoverCtrl.dismiss({ internalTeamId: this.teamSelected });
  }
}
