/*
 * Shows the teams' performance as two bar charts, with tabs for the phase and the order of the
 * first. The parent owns both choices: a tab only emits, and the chart changes once the parent
 * passes the new choice back as an input. When inputs change, `ngOnChanges` rebuilds the data of
 * both charts, from which the template draws.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Input, type OnChanges, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { TeamStatsAggregate } from '../../api/model/statistics.model';
import { ChartComponent } from '../../core/widgets/chart/chart.component';
import { CustomTabComponent } from '../../core/widgets/tabs/custom-tab.component';
import { CustomTabsComponent } from '../../core/widgets/tabs/custom-tabs.component';
import { toPercent } from '../../stats-library/figure-text';
import { SectionHeadComponent } from '../section-head.component';
import {
  buildPhasePerformanceChart,
  buildSituationPerformanceChart,
  type Ordering,
  orderings,
  type PhaseType,
  phaseTypes,
  type TeamsChart,
} from './performance-charts';

const inPercent = (value: number) => toPercent(value, ' ');
/**
 * Goals are whole, so a bar of 27 reads "27", without decimals.
 */
const inGoals = (value: number) => value.toFixed(0);

/** What the teams make of each phase and situation, as bars. */
@Component({
  selector: 'app-performance',
  imports: [ChartComponent, CustomTabComponent, CustomTabsComponent, SectionHeadComponent, TranslatePipe],
  template: `
    <div class="choices is-quiet">
      <app-custom-tabs (selection)="selectedPhaseTypeChange.emit($any($event))">
        @for (phase of phaseTypes; track phase.code) {
          <app-custom-tab
            [defaultTab]="phase.code === selectedPhaseType"
            [key]="phase.code"
            [label]="phase.name | translate"
            [selected]="selectedPhaseType"
          />
        }
      </app-custom-tabs>
      <app-custom-tabs (selection)="selectedOrderingChange.emit($any($event))">
        @for (ordering of orderings; track ordering.code) {
          <app-custom-tab
            [defaultTab]="ordering.code === selectedOrdering"
            [key]="ordering.code"
            [label]="ordering.name | translate"
            [selected]="selectedOrdering"
          />
        }
      </app-custom-tabs>
    </div>
    <app-chart
      kind="bar"
      [class.crowded]="teams.length > 6"
      [labels]="phases.labels"
      [legend]="null"
      [name]="'PERFORMANCE ON THE DIFFERENT PHASES'"
      [series]="phases.series"
      [valueText]="selectedOrdering === 'Goals' ? inGoals : inPercent"
    />
    <app-section-head [text]="'PERFORMANCE ON THE DIFFERENT GAME SITUATIONS' | translate" />
    <app-chart
      kind="bar"
      [class.crowded]="teams.length > 6"
      [labels]="situations.labels"
      [name]="'PERFORMANCE ON THE DIFFERENT GAME SITUATIONS' | translate"
      [series]="situations.series"
      [valueText]="inPercent"
    />
  `,
  styles: `
    :host {
      display: block;
      container-type: inline-size;
    }

    .choices {
      display: grid;
      grid-template-columns: minmax(0, 5fr) minmax(0, 2fr);
      gap: var(--vel-space-2);
    }

    @container (width < 820px) {
      .choices {
        grid-template-columns: minmax(0, 1fr);
        gap: 0;
      }
    }

    app-chart {
      height: max(170px, 100cqi / 7);
    }

    // Names and values of many teams stand upright.
    .crowded {
      height: max(280px, 100cqi / 7);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PerformanceComponent implements OnChanges {
  /**
   * Replace the array instead of changing it in place: Angular compares inputs by reference, so an
   * array changed in place would leave both charts as they were. From seven teams on, the template
   * marks the charts as crowded.
   */
  @Input({ required: true }) teams: readonly TeamStatsAggregate[] = [];
  @Input({ required: true }) selectedPhaseType: PhaseType = 'Total';
  /**
   * Decides the order of the first chart and also how its values read: plain goals for 'Goals',
   * percent for 'Efficiency'. Both must follow the same choice, or a share would be shown as a
   * count.
   */
  @Input({ required: true }) selectedOrdering: Ordering = 'Goals';
  /**
   * Nothing here sets `selectedPhaseType` itself, so a parent that ignores this event keeps the
   * old bars.
   */
  @Output() readonly selectedPhaseTypeChange = new EventEmitter<PhaseType>();
  @Output() readonly selectedOrderingChange = new EventEmitter<Ordering>();

  /**
   * A template sees only members of its class, so the module's constants and functions are
   * repeated here as fields.
   */
  protected readonly phaseTypes = phaseTypes;
  protected readonly orderings = orderings;
  /**
   * Handed to the chart as a function, not called here. As a field it keeps one identity, so
   * change detection doesn't see a new input on each pass.
   */
  protected readonly inGoals = inGoals;
  protected readonly inPercent = inPercent;
  /**
   * Unset until the first `ngOnChanges`, which Angular runs before it first renders the template,
   * once the required inputs are bound.
   */
  protected phases!: TeamsChart;
  protected situations!: TeamsChart;

  ngOnChanges(): void {
    // The two choices affect only this chart; the situations go by equality whatever the tabs say.
    this.phases = buildPhasePerformanceChart(this.teams, this.selectedPhaseType, this.selectedOrdering);
    this.situations = buildSituationPerformanceChart(this.teams);
  }
}
