/*
 * Shows the menu and, below it, the one tab that was chosen last. A tap in the menu arrives as an
 * event, changes the field here, and the switch in the template then replaces the tab. The
 * component of the former tab is destroyed and a new one is created on return, so whatever a tab
 * holds only in its own fields is gone after a switch.
 */
import { Component, inject, ViewEncapsulation } from '@angular/core';
import { IonContent } from '@ionic/angular';
import { CoreService } from '../core/core.service';
import { HeaderContainerComponent } from '../core/header/header-container.component';
import { closeDialogsOnLeave } from '../core/openers';
import { SuperAdminAccountsComponent } from './accounts/super-admin-accounts.component';
import { SuperAdminGamesComponent } from './games/super-admin-games.component';
import { SuperAdminMenuComponent, type SuperAdminTab } from './menu/super-admin-menu.component';
import { SuperAdminTrackersComponent } from './trackers/super-admin-trackers.component';
import { SuperAdminUsersComponent } from './users/super-admin-users.component';

/** Users, organizations, games and trackers of the whole installation. The back end decides who may read them. */
@Component({
  selector: 'app-super-admin',
  imports: [
    HeaderContainerComponent,
    IonContent,
    SuperAdminAccountsComponent,
    SuperAdminGamesComponent,
    SuperAdminMenuComponent,
    SuperAdminTrackersComponent,
    SuperAdminUsersComponent,
  ],
  template: `
    <app-header-container [showSync]="true" />
    <ion-content>
      <div class="page">
        <app-super-admin-menu (navigation)="setActivePageComponent($event)" />
        @switch (activeSuperAdminPage) {
          @case ('users') {
            <app-super-admin-users />
          }
          @case ('accounts') {
            <app-super-admin-accounts />
          }
          @case ('games') {
            <app-super-admin-games />
          }
          @case ('trackers') {
            <app-super-admin-trackers />
          }
        }
      </div>
    </ion-content>
  `,
  styleUrl: './super-admin.page.scss',
  encapsulation: ViewEncapsulation.None, // the tabs share its classes
})
export class SuperAdminPage {
  /**
   * Matches the tab that SuperAdminMenuComponent highlights at the start.
   */
  protected activeSuperAdminPage: SuperAdminTab = 'users';

  constructor() {
    // Has to stay in the constructor or another injection context, since inject throws elsewhere.
    closeDialogsOnLeave(inject(CoreService));
  }

  /**
   * Choosing the tab already on display changes nothing, so its component lives on.
   */
  setActivePageComponent(value: SuperAdminTab): void {
    this.activeSuperAdminPage = value;
  }
}
