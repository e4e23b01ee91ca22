/*
 * Draws a placeholder page: the app header with a title, and below it an hourglass with one
 * translated sentence.
 */
import { Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonContent, IonIcon } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { hourglassOutline } from 'ionicons/icons';
import { HeaderContainerComponent } from '../header/header-container.component';

// Registers the icon under its kebab-case name, by which the template asks for it; without this
// call ion-icon has no drawing for that name.
addIcons({ hourglassOutline });

/** Says that a page isn't there yet. Its title comes from the route. */
@Component({
  selector: 'app-coming-soon',
  imports: [HeaderContainerComponent, IonContent, IonIcon, TranslatePipe],
  template: `
    <app-header-container [headerTitle]="title | translate" />
    <ion-content>
      <div class="state">
        <ion-icon name="hourglass-outline" aria-hidden="true" />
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
  /**
   * Read once from the snapshot when the page is created, so a later change of the route data
   * would not reach it.
   */
  readonly title: string = inject(ActivatedRoute).snapshot.data['title'];
}
