import { Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ExecutionPositionComponent } from '../../../stats-views/shots/execution-position/execution-position.component';
import { ShotTransformPipe } from '../../../stats-views/shots/shot-transform.pipe';
import { SummaryEventsButtonsComponent } from '../panels/summary-events-buttons.component';
import { TeamScoreTableComponent } from '../tables/team-score-table.component';
import type { PlayerFigures } from './player-figures';

/** A player over all chosen games. */
@Component({
  selector: 'app-individual-ip',
  imports: [
    ExecutionPositionComponent,
    ShotTransformPipe,
    SummaryEventsButtonsComponent,
    TeamScoreTableComponent,
    TranslatePipe,
  ],
  template: `
    <div class="columns with-averages">
      <section class="card">
        <h2>{{ 'General Stats' | translate }}</h2>
        <app-team-score-table [dataToDisplay]="figures.generalStats" [targetSelection]="figures.target" />
      </section>
      <section>
        <h2>{{ 'Events Summary' | translate }}</h2>
        <app-summary-events-buttons [events]="figures.events" [targetSelection]="figures.target" />
      </section>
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
  styleUrl: '../panels/figure-columns.scss',
})
export class IndividualIpComponent {
  @Input({ required: true }) figures!: PlayerFigures;
}
