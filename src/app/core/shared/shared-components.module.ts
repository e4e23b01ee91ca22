/*
 * Bundles the shared components and pipes, so that a page or another module gets them with a
 * single import. The module declares nothing itself: it imports the list and exports the same list
 * again. `DecimalPipe` is only provided, which lets classes inject it but doesn't make it usable
 * in templates.
 */
import { DecimalPipe } from '@angular/common';
import { NgModule } from '@angular/core';
import { HeaderContainerComponent } from '../header/header-container.component';
import { HeaderComponent } from '../header/header.component';
import { MyTeamFoldersModalComponent } from '../my-team-folders/my-team-folders-modal.component';
import { OrganizationSelectPopoverComponent } from '../organization-select/organization-select-popover.component';
import { ShortDatePipe } from '../pipes/date.pipes';
import { SafePipe } from '../pipes/safe.pipe';
import { SyncPopoverComponent } from '../sync/sync-popover.component';
import { DashboardAccordionComponent } from '../widgets/accordion/dashboard-accordion.component';
import { SeasonsSelectComponent } from '../widgets/seasons-select/seasons-select.component';
import { StackedNavigationComponent } from '../widgets/stacked-pages/stacked-navigation.component';
import { StackedPageComponent } from '../widgets/stacked-pages/stacked-page.component';
import { CustomTabComponent } from '../widgets/tabs/custom-tab.component';
import { CustomTabsComponent } from '../widgets/tabs/custom-tabs.component';

/**
 * Serves as both imports and exports, because Angular lets a module export a standalone component
 * or pipe only if it imports it too. What is added here must therefore be standalone.
 */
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
