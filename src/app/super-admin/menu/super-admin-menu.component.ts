/*
 * Draws a button for each tab and tells the parent which one was tapped. The highlighted tab is
 * kept here, apart from the page's own record of the tab on display, so the two agree only as long
 * as the page follows each emitted value.
 */
import { Component, EventEmitter, Output } from '@angular/core';
import { IonButton } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';

export type SuperAdminTab = 'users' | 'accounts' | 'games' | 'trackers';

const TABS: readonly { value: SuperAdminTab; label: string }[] = [
  { value: 'users', label: 'Users' },
  { value: 'accounts', label: 'Accounts' },
  { value: 'games', label: 'Games' },
  { value: 'trackers', label: 'Trackers' },
];

@Component({
  selector: 'app-super-admin-menu',
  imports: [IonButton, TranslatePipe],
  template: `
    <h1>{{ 'SUPER ADMIN' | translate }}</h1>
    <nav [attr.aria-label]="'SUPER ADMIN' | translate">
      @for (tab of tabs; track tab.value) {
        @let isActive = tab.value === activeNavigationPoint;
        <ion-button
          [attr.aria-current]="isActive || null"
          [fill]="isActive ? 'solid' : 'outline'"
          (click)="navigate(tab.value)"
        >
          <span>{{ tab.label | translate }}</span>
        </ion-button>
      }
    </nav>
  `,
  styleUrl: './super-admin-menu.component.scss',
})
export class SuperAdminMenuComponent {
  protected readonly tabs = TABS;
  /**
   * Has to be the tab with which SuperAdminPage starts, since nothing is emitted before the first
   * tap.
   */
  protected activeNavigationPoint: SuperAdminTab = 'users';

  @Output() readonly navigation = new EventEmitter<SuperAdminTab>();

  /**
   * A tap on the active tab is emitted too.
   */
  navigate(value: SuperAdminTab): void {
    this.navigation.emit(value);
    this.activeNavigationPoint = value;
  }
}
