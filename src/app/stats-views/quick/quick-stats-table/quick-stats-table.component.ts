/*
 * Builds the rows of a two-column comparison from two models and their seven-metre counts, and
 * decides which of the two columns is visible. A change to any bound input makes ngOnChanges
 * rebuild the whole row list through quickStatsRows, so the rows never need patching by hand.
 * Visibility is kept apart from the rows: two getters work it out from selectedTeam and
 * showOneTeam whenever they are read.
 */
import { Component, inject, Input, type OnChanges, type OnInit, type SimpleChanges } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Logger } from '../../../core/logger';
import type { QuickStatsViewModel, SemaphorModel } from '../../../stats-library';
import { formatFigure } from '../../../stats-library/figure-text';
import { type QuickStatsRow, quickStatsRows } from './quick-stats-rows';

/** The one team that a narrow screen shows; false for both side by side. */
export type SelectedTeam = 'Home' | 'Visitor' | false;

/**
 * Two columns of quick statistics side by side: two teams, or totals and averages. The caller fills the head cells with
 * elements that carry `first-column-header`, `second-column-header` and `third-column-header`.
 */
@Component({
  selector: 'app-quick-stats-table',
  imports: [TranslatePipe],
  templateUrl: './quick-stats-table.component.html',
  styleUrl: './quick-stats-table.component.scss',
})
export class QuickStatsTableComponent implements OnChanges, OnInit {
  private readonly logger = inject(Logger);

  @Input() homeQuickOverviewModel?: QuickStatsViewModel | null;
  @Input() visitorQuickOverviewModel?: QuickStatsViewModel | null;
  @Input() home7MetersGoals? = 0;
  @Input() home7MetersFailedShoots? = 0;
  @Input() visitor7MetersGoals? = 0;
  @Input() visitor7MetersFailedShots? = 0;
  @Input() showOneTeam = false;
  @Input() showDashBoard = false;
  /** Only together with `showDashBoard`. */
  @Input() showSaves = false;
  @Input() usePossessionEvents = false;
  @Input() noHeaderColor = false;
  @Input() selectedTeam: SelectedTeam | null | undefined = false;
  @Input() semaphorModel: readonly SemaphorModel[] | null = [];

  protected rows: QuickStatsRow[] = [];
  protected readonly formatFigure = formatFigure;

  ngOnInit(): void {
    this.logger.debug('VISITOR', this.visitorQuickOverviewModel);
    this.logger.debug('HOME', this.homeQuickOverviewModel);
  }

  /**
   * Angular runs this before ngOnInit and again after each change of a bound input, with all new
   * input values already in place. Assigning an input straight from code doesn't trigger it, so
   * the rows would stay as they were.
   */
  ngOnChanges({ homeQuickOverviewModel, visitorQuickOverviewModel }: SimpleChanges): void {
    for (const [name, change] of Object.entries({ homeQuickOverviewModel, visitorQuickOverviewModel })) {
      // An input that didn't change in this round has no entry and is skipped.
      if (change) this.logger.debug(`QuickStatsTableComponent.${name}`, change.currentValue);
    }
    // A binding may pass null or undefined over the default of 0, hence the fallbacks for the
    // counts.
    this.rows = quickStatsRows(
      {
        model: this.homeQuickOverviewModel,
        sevenMetersGoals: this.home7MetersGoals ?? 0,
        sevenMetersFailed: this.home7MetersFailedShoots ?? 0,
      },
      {
        model: this.visitorQuickOverviewModel,
        sevenMetersGoals: this.visitor7MetersGoals ?? 0,
        sevenMetersFailed: this.visitor7MetersFailedShots ?? 0,
      },
      this,
    );
  }

  protected get isHomeShown(): boolean {
    return this.selectedTeam !== 'Visitor';
  }

  /**
   * With selectedTeam false, null or undefined both columns show, unless showOneTeam drops this
   * one.
   */
  protected get isVisitorShown(): boolean {
    return this.selectedTeam !== 'Home' && !this.showOneTeam;
  }
}
