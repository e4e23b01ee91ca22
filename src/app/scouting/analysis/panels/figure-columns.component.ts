/*
 * Arranges the score table, the projected content and the shooting positions side by side. The
 * table and the positions receive the same target, so clips opened from either are searched for
 * the same selection. isTeam switches the layout, the columns of the table and its page type
 * together, so a team shows totals only.
 */
import { Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { TargetSelection } from '../../../core/clip-search.model';
import { ExecutionPositionComponent } from '../../../stats-views/shots/execution-position/execution-position.component';
import { ShotTransformPipe } from '../../../stats-views/shots/shot-transform.pipe';
import type { CounterModel } from '../../../stats-library/counter.model';
import type { GeneralStatsView } from '../mappers/general-stats';
import { TeamScoreTableComponent } from '../tables/team-score-table.component';

/** Shares at the left, shots at the right. What else there is to tell stands in the content, between them. */
@Component({
  selector: 'app-figure-columns',
  imports: [ExecutionPositionComponent, ShotTransformPipe, TeamScoreTableComponent, TranslatePipe],
  template: `
    <div class="columns" [class.with-averages]="!isTeam">
      <section class="card">
        <h2>{{ 'General Stats' | translate }}</h2>
        <app-team-score-table
          [dataToDisplay]="figures.generalStats"
          [displayOnlyTotal]="isTeam"
          [pageType]="isTeam ? 'Team' : 'Player'"
          [targetSelection]="figures.target"
        />
      </section>
      <section><ng-content /></section>
      <section>
        <h2>{{ 'General Shooting Locations' | translate }}</h2>
        <app-shooter-position
          [displayCounterSelect]="true"
          [goalConnectionCounter]="figures.shots | shotTransform"
          [targetSelection]="figures.target"
        />
      </section>
    </div>
  `,
  styleUrl: './figure-columns.scss',
})
export class FigureColumnsComponent {
  /**
   * Comes as one object, so that the figures and the target of their clips are replaced together.
   * Passing them separately could pair new numbers with an old search.
   */
  @Input({ required: true }) figures!: {
    target: TargetSelection;
    generalStats: GeneralStatsView;
    /**
     * Not in the form that the shooting positions take: the template sends them through
     * shotTransform first.
     */
    shots: readonly CounterModel[];
  };
  /** Players have averages too. */
  @Input() isTeam = false;
}
