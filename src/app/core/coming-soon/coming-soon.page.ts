import { Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonContent, IonIcon } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { hourglassOutline } from 'ionicons/icons';

addIcons({ hourglassOutline });

/** Says that a page isn't there yet. Its title comes from the route. */
@Component({
  selector: 'app-coming-soon',
  imports: [IonContent, IonIcon, TranslatePipe],
  template: `
    <ion-content>
      <div class="state">
        <ion-icon name="hourglass-outline" aria-hidden="true" />
        <h1>{{ title | translate }}</h1>
        <p>{{ 'This page is not available yet.' | translate }}</p>
      </div>
    </ion-content>
  `,
  styles: `
    .state {
      min-height: 100%;
    }
  `,
})
export class ComingSoonPage {
  readonly title: string = inject(ActivatedRoute).snapshot.data['title'];
}
