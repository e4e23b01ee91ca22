/*
 * Shows a popover form for a new or existing action. The starting values come from the defaults in
 * `data`, then from `action`, then from `displayName`, each laid over the one before. Confirming
 * closes the popover with `data`; the Close button hands over nothing, so an opener can tell the
 * two apart by the presence of data.
 */
import { Component, inject, Input, type OnInit } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { IonButton, IonInput, IonToggle, PopoverController } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import type { GameSystemAction } from '../../api/model/game-system.model';

/** What the user says about an action. */
export type ActionFields = Pick<GameSystemAction, 'actionDisplayName' | 'applyToCompleteMode' | 'applyToLiteMode'>;

/** Asks for the name of an action and the kinds of game that offer it. */
@Component({
  selector: 'app-create-action-popup',
  imports: [FormsModule, IonButton, IonInput, IonToggle, TranslatePipe],
  template: `
    <form (ngSubmit)="onConfirm()">
      <h2>{{ header | translate }}</h2>
      <hr />
      @if (subheader) {
        <p role="alert">{{ subheader | translate }}</p>
      }
      <ion-input
        name="actionDisplayName"
        [aria-label]="placeholder | translate"
        [placeholder]="placeholder | translate"
        [(ngModel)]="data.actionDisplayName"
      />
      <ion-toggle name="applyToCompleteMode" justify="space-between" [(ngModel)]="data.applyToCompleteMode">
        {{ 'Complete Mode' | translate }}
      </ion-toggle>
      <ion-toggle name="applyToLiteMode" justify="space-between" [(ngModel)]="data.applyToLiteMode">
        {{ 'Basic Mode' | translate }}
      </ion-toggle>
      <div class="buttons">
        <ion-button fill="clear" (click)="onCancel()">{{ 'Close' | translate }}</ion-button>
        <ion-button type="submit">{{ 'Confirm' | translate }}</ion-button>
      </div>
    </form>
  `,
  styles: `
    p {
      color: var(--vel-danger-text);
    }
  `,
})
export class CreateActionPopupComponent implements OnInit {
  private readonly popoverCtrl = inject(PopoverController);

  @Input() header = '';
  @Input() subheader = '';
  @Input() placeholder = '';
  /** The action to change. */
  @Input() action?: GameSystemAction;
  /** The name to start with, in place of the action's own. */
  @Input() displayName?: string;

  /**
   * The controls write straight into this object, so it is changed in place and not replaced.
   * `action` itself isn't written to.
   */
  protected readonly data: ActionFields = { actionDisplayName: '', applyToLiteMode: true, applyToCompleteMode: true };

  ngOnInit(): void {
    if (this.action) this.patchForm(this.action);
    // Has to follow the line for `action`, or the action's own name would overwrite this one. An
    // empty string counts as no name.
    if (this.displayName) this.patchForm({ actionDisplayName: this.displayName });
  }

  protected onCancel(): void {
    void this.popoverCtrl.dismiss();
  }

  protected onConfirm(): void {
    // The opener gets the name as typed, neither trimmed nor checked for being empty.
    void this.popoverCtrl.dismiss(this.data);
  }

  /**
   * Missing fields keep their present value. `??` matters for the switches: an action with
   * `applyToLiteMode` false stays false, where `||` would bring back the default true.
   */
  private patchForm(fields: Partial<ActionFields>): void {
    const { data } = this;
    data.actionDisplayName = fields.actionDisplayName ?? data.actionDisplayName;
    data.applyToLiteMode = fields.applyToLiteMode ?? data.applyToLiteMode;
    data.applyToCompleteMode = fields.applyToCompleteMode ?? data.applyToCompleteMode;
  }
}
