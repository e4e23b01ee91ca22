/*
 * Shows a card with an hourglass and a translated notice where a tab would have its content, and
 * registers the icon that the template refers to by name.
 */
import { Component } from '@angular/core';
import { IonIcon } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { hourglassOutline } from 'ionicons/icons';

addIcons({ hourglassOutline });

/** Says that a tab isn't there yet. */
@Component({
  imports: [IonIcon, TranslatePipe],
  template: `
    <div class="card state">
      <ion-icon name="hourglass-outline" aria-hidden="true" />
      <p>{{ 'This page is not available yet.' | translate }}</p>
    </div>
  `,
})
export class ComingTabComponent {}
