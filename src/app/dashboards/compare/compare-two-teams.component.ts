/*
 * Compares two teams through two ComparedSide objects, which hold what is chosen for each and read
 * its figures. The class itself keeps only what both sides share on the page: which sections are
 * open, which tables show all columns, and the columns of the game systems. Control runs both
 * ways: calls such as readAgain and forgetTeams go out to the sides, and a side comes back for the
 * selected type and for answerTo.
 */
import { Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DashboardAccordionComponent } from '../../core/widgets/accordion/dashboard-accordion.component';
import { SeasonsSelectComponent } from '../../core/widgets/seasons-select/seasons-select.component';
import { ColumnsSwitchComponent } from '../../core/widgets/stats-table/columns-switch.component';
import type { StatsColumn } from '../../core/widgets/stats-table/stats-column.model';
import { StatsTableComponent } from '../../core/widgets/stats-table/stats-table.component';
import type { GameSystemStatsViewRow } from '../../stats-library';
import { toWholePercent } from '../../stats-library/figure-text';
import { ActionTableComponent } from '../../stats-views/game-systems/action-table.component';
import { gameSystemColumns } from '../../stats-views/game-systems/game-system-columns';
import { EventTablesComponent } from '../event-tables.component';
import { ExpandAllComponent } from '../expand-all.component';
import { PaceTableComponent } from '../pace-table.component';
import { ChoiceFieldComponent } from '../selection/choice-field.component';
import { GamesPickerComponent } from '../selection/games-picker.component';
import { TeamChoices } from '../team-choices';
import { CompareOverviewComponent } from './compare-overview.component';
import { ComparedSide } from './compared-side';
import { TEAM_COLORS } from './team-colors';
import { TeamHeadComponent } from './team-head.component';

/**
 * These are compared with the prop of a column, letter by letter. An entry that matches none is
 * passed over without a word.
 */
const NOT_COMPARED = ['numberOfFault', 'numberOfSuspension', 'numberOfLostBall'];

/** Two teams side by side, each over games of its own. */
@Component({
  selector: 'app-compare-two-teams',
  imports: [
    ActionTableComponent,
    ChoiceFieldComponent,
    ColumnsSwitchComponent,
    CompareOverviewComponent,
    DashboardAccordionComponent,
    EventTablesComponent,
    ExpandAllComponent,
    GamesPickerComponent,
    PaceTableComponent,
    SeasonsSelectComponent,
    StatsTableComponent,
    TeamHeadComponent,
    TranslatePipe,
  ],
  templateUrl: './compare-two-teams.component.html',
  styleUrl: './compare-two-teams.component.scss',
  host: { '(window:resize)': 'onResize()' },
})
export class CompareTwoTeamsComponent extends TeamChoices {
  /**
   * A side gets this component while its fields are still being set. That works because the
   * constructor only keeps the reference and asks for the selected type later, when games or
   * figures are read.
   */
  readonly first = new ComparedSide(this, this.core, false);
  readonly second = new ComparedSide(this, this.core, true);
  protected readonly sides = [this.first, this.second];
  protected readonly colors = TEAM_COLORS;

  overviewAccordionOpen = false;
  teamEventsAccordionOpen = false;
  paceAndPhasesAccordionOpen = false;
  playersAccordionOpen = false;
  gameSystemAccordionOpen = false;

  // On a phone, whether both tables of a section show all their columns.
  pacePhasesTableColsShown = false;
  playersTableColsShown = false;
  gameSystemTableColsShown = false;

  /**
   * The columns of the game systems without those in NOT_COMPARED, then one more for goals from 7
   * meters. The last step marks them all as sortable, on copies, so that the objects from
   * gameSystemColumns stay as they were.
   */
  protected readonly gameSystemColumns: readonly StatsColumn<GameSystemStatsViewRow>[] = [
    ...gameSystemColumns({ name: 'SYSTEM', width: 140 }, 4).filter(({ prop }) => !NOT_COMPARED.includes(prop)),
    {
      prop: 'percentage7MetersGoals',
      name: 'GOALS 7 METERS %',
      width: 76,
      text: (row: GameSystemStatsViewRow) => toWholePercent(row.percentage7MetersGoals, ' '),
      isExtra: true,
    },
  ].map((column) => ({ ...column, sortable: true }));

  /**
   * Takes the values of this moment without subscribing, so it has to be asked again after a
   * change. One game system at least must exist, and the setting must be on.
   */
  protected get isGameSystemEnabled(): boolean {
    const { gameSystems$, gameSystemEnabled$ } = this.core.gameDataService;
    return gameSystems$.value.length > 0 && gameSystemEnabled$.value;
  }

  /**
   * Both sides read at the same time, and one without games is done at once. Should one fail, the
   * promise rejects without waiting for the other, which still runs on.
   */
  async readAgain(): Promise<void> {
    await Promise.all(this.sides.map((side) => side.readAgain()));
  }

  /**
   * Each side also drops the answers that are still on their way, so that figures of a former team
   * can't turn up later. The chosen seasons stay.
   */
  protected forgetTeams(): void {
    for (const side of this.sides) side.forget();
  }

  /**
   * A further section needs its flag in here too, or it won't follow the others.
   */
  protected setAllOpen(isOpen: boolean): void {
    this.overviewAccordionOpen = isOpen;
    this.teamEventsAccordionOpen = isOpen;
    this.paceAndPhasesAccordionOpen = isOpen;
    this.playersAccordionOpen = isOpen;
    this.gameSystemAccordionOpen = isOpen;
  }

  /** A turned device begins with the first columns again. */
  protected onResize(): void {
    // Each resize event starts a timer of its own and none is cancelled; the repeats only set the
    // same false again. A switch turned on within these 100 ms is turned off by it.
    setTimeout(() => {
      this.pacePhasesTableColsShown = false;
      this.playersTableColsShown = false;
      this.gameSystemTableColsShown = false;
    }, 100);
  }
}
