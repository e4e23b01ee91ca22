/*
 * Gathers shared widgets, a few pipes and the statistics views into one Angular module.
 * SharedUiModule exports it in turn, so its importers get everything listed here as well. The
 * entries are split into two arrays, and Angular flattens nested arrays, so both can be handed
 * over as they are. DecimalPipe is treated differently: it is provided, so that a class can inject
 * it and format numbers in code, but it isn't exported, so a template that uses the number pipe
 * needs it from elsewhere, such as CommonModule.
 */
import { DecimalPipe } from '@angular/common';
import { NgModule } from '@angular/core';
import { ManageTableComponent } from '../accounts/organization/manage-table/manage-table.component';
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
import { DashIndividualStatsComponent } from '../dashboards/individual/dash-individual-stats.component';
import { DashTeamStatsComponent } from '../dashboards/team/dash-team-stats.component';
import { AdvancedStatsComponent } from '../game-stats/advanced/advanced-stats.component';
import { IndividualStatsComponent } from '../game-stats/individual-tab/individual-stats.component';
import { OverviewStatsComponent } from '../game-stats/overview-tab/overview-stats.component';
import { GameStatsComponent } from '../game-stats/page/game-stats.component';
import { TeamStatsComponent } from '../game-stats/team-tab/team-stats.component';
import { TimelineStatsComponent } from '../game-stats/timeline-tab/timeline-stats.component';
import { ScoutingFolderPopoverComponent } from '../scouting/collections/scouting-folder-popover.component';
import { GameSystemPlayerStatsComponent } from '../stats-views/game-systems/game-system-player-stats.component';
import { GameSystemStatsContainerComponent } from '../stats-views/game-systems/game-system-stats-container.component';
import { GameSystemStatsComponent } from '../stats-views/game-systems/game-system-stats.component';
import { PlayByPlayEditComponent } from '../stats-views/play-by-play/edit/play-by-play-edit.component';
import { PlayByPlayGridComponent } from '../stats-views/play-by-play/grid/play-by-play-grid.component';
import { HistoricPlayByPlayComponent } from '../stats-views/play-by-play/historic/historic-play-by-play.component';
import { QuickStatsTableComponent } from '../stats-views/quick/quick-stats-table/quick-stats-table.component';
import { QuickStatsTeamTeamStatsComponent } from '../stats-views/quick/quick-stats-team-team-stats/quick-stats-team-team-stats.component';
import { QuickStatsTeamComponent } from '../stats-views/quick/quick-stats-team/quick-stats-team.component';
import { QuickStatsComponent } from '../stats-views/quick/quick-stats/quick-stats.component';
import { ExecutionPositionComponent } from '../stats-views/shots/execution-position/execution-position.component';
import { ShotTransformPipe } from '../stats-views/shots/shot-transform.pipe';
import { ShotsStatsComponent } from '../stats-views/shots/shots-stats/shots-stats.component';

/**
 * Building blocks for pages, with two pipes among them. As in the other list, an entry has to be
 * standalone to be allowed among the imports, and has to be exported to be known in the templates
 * of importers. DateFormatPipe comes from the same source as ShortDatePipe but isn't listed, so
 * this module alone doesn't supply it; SharedUiModule adds it.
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

/**
 * These come along even when an importer wants just one widget, because the static imports above
 * tie them to this module. If a listed component imported this module in turn, the two would need
 * each other while loading, and a class could be read before it is defined.
 * ScoutingFolderPopoverComponent is exported here and not by ScoutingSharedModule, so a page that
 * relies on modules for its tag needs this one.
 */
const VIEWS = [
  AdvancedStatsComponent,
  DashIndividualStatsComponent,
  DashTeamStatsComponent,
  ExecutionPositionComponent,
  GameStatsComponent,
  GameSystemPlayerStatsComponent,
  GameSystemStatsComponent,
  GameSystemStatsContainerComponent,
  HistoricPlayByPlayComponent,
  IndividualStatsComponent,
  ManageTableComponent,
  OverviewStatsComponent,
  PlayByPlayEditComponent,
  PlayByPlayGridComponent,
  QuickStatsComponent,
  QuickStatsTableComponent,
  QuickStatsTeamComponent,
  QuickStatsTeamTeamStatsComponent,
  ScoutingFolderPopoverComponent,
  ShotTransformPipe,
  ShotsStatsComponent,
  TeamStatsComponent,
  TimelineStatsComponent,
];

/**
 * The shared widgets and the views of figures in one import. The PDF viewer isn't among them: it is large, and loaded
 * when it is opened.
 */
@NgModule({ imports: [WIDGETS, VIEWS], exports: [WIDGETS, VIEWS], providers: [DecimalPipe] })
export class SharedComponentsModule {}
