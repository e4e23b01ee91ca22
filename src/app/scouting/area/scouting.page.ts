/*
 * Frames the analysis tabs: a header, the choice of tabs and an outlet where the router puts the
 * page of the open one. The address decides which tab is open: `selectedTab` is read from it at
 * the start and again after each finished navigation, while a choice by the user sets it ahead and
 * then navigates. The outlet exists only while the check for the 'scouting' grant holds, and that
 * check runs again when the selected account changes.
 */
import { Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormsModule } from '@angular/forms';
import { NavigationEnd, Router, RouterOutlet } from '@angular/router';
import { IonContent } from '@ionic/angular';
import { NgLabelTemplateDirective, NgOptionTemplateDirective, NgSelectComponent } from '@ng-select/ng-select';
import { TranslatePipe } from '@ngx-translate/core';
import { filter } from 'rxjs';
import { changesOf } from '../../accounts/changes-of';
import { CoreService } from '../../core/core.service';
import { HeaderContainerComponent } from '../../core/header/header-container.component';
import { closeDialogsOnLeave } from '../../core/openers';
import { ScrollToTopComponent } from '../../core/widgets/scroll-to-top/scroll-to-top.component';
import { CustomTabComponent } from '../../core/widgets/tabs/custom-tab.component';
import { CustomTabsComponent } from '../../core/widgets/tabs/custom-tabs.component';
import { scoutingAddress } from './scouting-address';
import { ScoutingHeaderComponent } from './scouting-header.component';

/**
 * Must equal the path to which the child routes redirect an empty address, or the marked tab and
 * the page shown would differ.
 */
const FIRST_TAB = 'your_search';

/** The analysis tabs of the scouting area. Each has an address of its own, and only the open one has a page. */
@Component({
  selector: 'app-scouting-page',
  imports: [
    CustomTabComponent,
    CustomTabsComponent,
    FormsModule,
    HeaderContainerComponent,
    IonContent,
    NgLabelTemplateDirective,
    NgOptionTemplateDirective,
    NgSelectComponent,
    RouterOutlet,
    ScoutingHeaderComponent,
    ScrollToTopComponent,
    TranslatePipe,
  ],
  template: `
    <app-header-container [headerTitleTemplate]="title" />
    <ng-template #title><app-scouting-header /></ng-template>

    <ion-content #content>
      <div class="page">
        @if (core.isMobileDevice) {
          <ng-select
            bindValue="key"
            [ariaLabel]="'Scouting' | translate"
            [clearable]="false"
            [items]="$any(tabs)"
            [ngModel]="selectedTab"
            [searchable]="false"
            (ngModelChange)="changeSelectedTab($event)"
          >
            <ng-template ng-label-tmp ng-option-tmp let-tab="item">{{ tab.label | translate }}</ng-template>
          </ng-select>
        }
        <app-custom-tabs class="select-on-phone" (selection)="changeSelectedTab($any($event))">
          @for (tab of tabs; track tab.key) {
            <app-custom-tab
              [defaultTab]="tab.key === selectedTab"
              [key]="tab.key"
              [label]="tab.label | translate"
              [selected]="selectedTab"
            />
          }
        </app-custom-tabs>
        @if (isAllowed) {
          <router-outlet />
        }
      </div>
      @if (core.isMobileDevice) {
        <app-scroll-to-top [content]="content" />
      }
    </ion-content>
  `,
  styles: `
    .page {
      padding: var(--vel-space-1);

      // Room for the way back to the top.
      @media (width < 768px) {
        padding-bottom: 88px;
      }
    }

    ng-select {
      margin-bottom: var(--vel-space-1);
    }
  `,
})
export class ScoutingPageComponent {
  protected readonly core = inject(CoreService);
  private readonly router = inject(Router);

  /**
   * Each key is also the segment in the address and the path of a child route, so a renamed key
   * has to change there too.
   */
  protected readonly tabs = [
    { key: 'individual', label: 'Individual Performance' },
    { key: 'team', label: 'Team Analysis' },
    { key: 'compare_players', label: 'Compare Players' },
    { key: 'compare_teams', label: 'Compare Teams' },
    { key: FIRST_TAB, label: 'Your Search' },
  ];
  /**
   * The getter uses `router`, so that field has to be initialised before this one.
   */
  protected selectedTab = this.tabOfAddress;
  /** Else the tab's page would add its own complaints to the refusal. */
  protected isAllowed = false;

  constructor() {
    closeDialogsOnLeave(this.core);
    // Without an argument, `takeUntilDestroyed` needs an injection context, so the subscriptions
    // are set up in the constructor.
    changesOf(this.core.accountEquipoService.selectedAccountEquipo$)
      .pipe(takeUntilDestroyed())
      .subscribe(() => (this.isAllowed = this.core.userService.checkForGrant('scouting')));
    // The back button, links and redirects don't pass through `changeSelectedTab`, so the tab is
    // read again once a navigation has ended.
    this.router.events
      .pipe(
        filter((event) => event instanceof NavigationEnd),
        takeUntilDestroyed(),
      )
      .subscribe(() => (this.selectedTab = this.tabOfAddress));
  }

  protected changeSelectedTab(key: string): void {
    // Moves the mark at once, without waiting for the page to load. The end of the navigation then
    // sets it again from the address.
    this.selectedTab = key;
    void this.core.navCtrl.navigateRoot(scoutingAddress(this.core, key));
  }

  private get tabOfAddress(): string {
    // The leading slash makes the first part empty: '/account/7/scouting/team/12/3' splits into
    // '', 'account', '7', 'scouting', 'team' and so on, so index 4 gives 'team' whatever follows.
    // A trailing slash after 'scouting' leaves an empty string there, which `||` replaces as well
    // as a missing part.
    return this.router.url.split(/[?#]/)[0].split('/')[4] || FIRST_TAB;
  }
}
