import { DecimalPipe } from '@angular/common';
import { NgModule } from '@angular/core';
import { HeaderContainerComponent } from '../core/header/header-container.component';
import { HeaderComponent } from '../core/header/header.component';
import { MyTeamFoldersModalComponent } from '../core/my-team-folders/my-team-folders-modal.component';
import { OrganizationSelectPopoverComponent } from '../core/organization-select/organization-select-popover.component';
import { ShortDatePipe } from '../core/pipes/date.pipes';
import { SafePipe } from '../core/pipes/safe.pipe';
import { SyncPopoverComponent } from '../core/sync/sync-popover.component';
import { DashboardAccordionComponent } from '../core/widgets/accordion/dashboard-accordion.component';
import { SeasonsSelectComponent } from '../core/widgets/seasons-select/seasons-select.component';
import { StackedNavigationComponent } from '../core/widgets/stacked-pages/stacked-navigation.component';
import { StackedPageComponent } from '../core/widgets/stacked-pages/stacked-page.component';
import { CustomTabComponent } from '../core/widgets/tabs/custom-tab.component';
import { CustomTabsComponent } from '../core/widgets/tabs/custom-tabs.component';

const WIDGETS = [
  CustomTabComponent,
  CustomTabsComponent,
  DashboardAccordionComponent,
  HeaderComponent,
  HeaderContainerComponent,
  MyTeamFoldersModalComponent,
  OrganizationSelectPopoverComponent,
  SafePipe,
  SeasonsSelectComponent,
  ShortDatePipe,
  StackedNavigationComponent,
  StackedPageComponent,
  SyncPopoverComponent,
];

/** The shared widgets in one import. The PDF viewer isn't among them: it is large, and loaded when it is opened. */
@NgModule({ imports: WIDGETS, exports: WIDGETS, providers: [DecimalPipe] })
export class SharedComponentsModule {}
