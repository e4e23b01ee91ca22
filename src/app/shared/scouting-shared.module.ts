/*
 * Bundles scouting components into one Angular module, so that whoever imports it can use their
 * tags in its templates. A single list feeds both imports and exports, and nothing is declared or
 * provided here. The components are imported statically, so a bundle that contains this module
 * carries all of them along with whatever they import. That holds for ExtraFiltersPopoverComponent
 * and GameSystemFilterModalComponent too, which YourSearchComponent by itself would fetch only
 * when their dialogs are opened.
 */
import { NgModule } from '@angular/core';
import { ScoutingHeaderComponent } from '../scouting/area/scouting-header.component';
import { ScoutingAccordionComponent } from '../scouting/analysis/panels/scouting-accordion.component';
import { EventPlayButtonComponent } from '../scouting/analysis/panels/event-play-button.component';
import { SummaryEventsButtonsComponent } from '../scouting/analysis/panels/summary-events-buttons.component';
import { ComparePlayersComponent } from '../scouting/analysis/player/compare-players.component';
import { IndividualIpComponent } from '../scouting/analysis/player/individual-ip.component';
import { PlayerCardComponent } from '../scouting/analysis/player/player-card.component';
import { ScoutingIndividualPerformanceComponent } from '../scouting/analysis/player/scouting-individual-performance.component';
import { ScoutingPlayerComponent } from '../scouting/analysis/player/scouting-player.component';
import { GameStatsIpComponent } from '../scouting/analysis/tables/game-stats-ip.component';
import { GameSystemTaComponent } from '../scouting/analysis/tables/game-system-ta.component';
import { GameSystemTableComponent } from '../scouting/analysis/tables/game-system-table.component';
import { LastGamesTableComponent } from '../scouting/analysis/tables/last-games-table.component';
import { PlayersTableCompleteComponent } from '../scouting/analysis/tables/players-table-complete.component';
import { PlayersTableComponent } from '../scouting/analysis/tables/players-table.component';
import { TeamOffDeffTableComponent } from '../scouting/analysis/tables/team-off-deff-table.component';
import { TeamScoreTableComponent } from '../scouting/analysis/tables/team-score-table.component';
import { AdvanceTaComponent } from '../scouting/analysis/team/advance-ta.component';
import { CompareTeamsComponent } from '../scouting/analysis/team/compare-teams.component';
import { OffenseDeffenseTaComponent } from '../scouting/analysis/team/offense-deffense-ta.component';
import { ScoutingTeamComponent } from '../scouting/analysis/team/scouting-team.component';
import { TeamAnalysisComponent } from '../scouting/analysis/team/team-analysis.component';
import { TeamCardComponent } from '../scouting/analysis/team/team-card.component';
import { ExtraFiltersPopoverComponent } from '../scouting/clips/extra-filters-popover.component';
import { GameSystemFilterModalComponent } from '../scouting/clips/game-system-filter-modal.component';
import { SelectorCheckBoxListComponent } from '../scouting/clips/selector-check-box-list.component';
import { TimeOfEventsComponent } from '../scouting/clips/time-of-events.component';
import { AddToPlaylistPopoverComponent } from '../scouting/collections/add-to-playlist-popover.component';
import { AddToWatchlistPopoverComponent } from '../scouting/collections/add-to-watchlist-popover.component';
import { ScoutingFolderNamePopupComponent } from '../scouting/collections/scouting-folder-name-popup.component';
import { TypePlayerTeamGameSelectorComponent } from '../scouting/form/type-player-team-game-selector.component';
import { YourSearchComponent } from '../scouting/your-search/your-search.component';

/**
 * Each entry has to be standalone, since an Angular module accepts a component among its imports
 * only then; one that is declared by another module would stop the build. Both uses of the list
 * are needed: Angular refuses to export a component that is neither imported nor declared, and one
 * that is imported but not exported stays unknown to the templates of importers. Sharing one array
 * keeps the two in step, so a new component needs its import above and a single entry here. The
 * entries run alphabetically, which makes a double one easy to notice.
 */
const COMPONENTS = [
  AddToPlaylistPopoverComponent,
  AddToWatchlistPopoverComponent,
  AdvanceTaComponent,
  ComparePlayersComponent,
  CompareTeamsComponent,
  EventPlayButtonComponent,
  ExtraFiltersPopoverComponent,
  GameStatsIpComponent,
  GameSystemFilterModalComponent,
  GameSystemTableComponent,
  GameSystemTaComponent,
  IndividualIpComponent,
  LastGamesTableComponent,
  OffenseDeffenseTaComponent,
  PlayerCardComponent,
  PlayersTableCompleteComponent,
  PlayersTableComponent,
  ScoutingAccordionComponent,
  ScoutingFolderNamePopupComponent,
  ScoutingHeaderComponent,
  ScoutingIndividualPerformanceComponent,
  ScoutingPlayerComponent,
  ScoutingTeamComponent,
  SelectorCheckBoxListComponent,
  SummaryEventsButtonsComponent,
  TeamAnalysisComponent,
  TeamCardComponent,
  TeamOffDeffTableComponent,
  TeamScoreTableComponent,
  TimeOfEventsComponent,
  TypePlayerTeamGameSelectorComponent,
  YourSearchComponent,
];

/** All of scouting in one import. Its own pages load only what they show. */
@NgModule({ imports: COMPONENTS, exports: COMPONENTS })
export class ScoutingSharedModule {}
