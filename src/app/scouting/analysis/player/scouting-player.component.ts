/*
 * Shows one column of a comparison: a form and, below it, the tables and shots of the player
 * chosen there. A whole selection goes to reader.show, whose callback reads the figures; an
 * incomplete one calls reader.drop. The tables are drawn only while reader.figures is set. They
 * take their selection from figures.target and not from the form, so a count opens clips of the
 * games it was made from.
 */
import { Component, inject } from '@angular/core';
import { CoreService } from '../../../core/core.service';
import { ExecutionPositionComponent } from '../../../stats-views/shots/execution-position/execution-position.component';
import { ShotTransformPipe } from '../../../stats-views/shots/shot-transform.pipe';
import { TypePlayerTeamGameSelectorComponent } from '../../form/type-player-team-game-selector.component';
import { ColumnHeadDirective } from '../column-head.directive';
import { FigureReader } from '../figure-reader';
import { LastGamesTableComponent } from '../tables/last-games-table.component';
import { TeamOffDeffTableComponent } from '../tables/team-off-deff-table.component';
import { TeamScoreTableComponent } from '../tables/team-score-table.component';
import { readPlayerFigures } from './player-figures';

/** One player of a comparison. What it shows always belongs to the player in its form. */
@Component({
  selector: 'app-player',
  imports: [
    ColumnHeadDirective,
    ExecutionPositionComponent,
    LastGamesTableComponent,
    ShotTransformPipe,
    TeamOffDeffTableComponent,
    TeamScoreTableComponent,
    TypePlayerTeamGameSelectorComponent,
  ],
  template: `
    <app-type-player-team-game-selector
      appColumnHead
      class="card"
      [class.loading-card]="reader.isLoading"
      [displayGameSelector]="true"
      [displayModeSelector]="true"
      [displayPlayerSelector]="true"
      [displayTeamSelector]="true"
      [playerSelectionRequired]="true"
      (complete)="reader.show($event)"
      (incomplete)="reader.drop()"
    />
    @if (reader.figures; as figures) {
      <app-team-score-table class="card" [dataToDisplay]="figures.generalStats" [targetSelection]="figures.target" />
      <app-team-off-deff-table
        class="card half"
        tableType="defense"
        [dataToDisplay]="figures.events"
        [targetSelection]="figures.target"
      />
      <app-team-off-deff-table
        class="card half"
        tableType="offense"
        [dataToDisplay]="figures.events"
        [targetSelection]="figures.target"
      />
      <app-shooter-position
        [displayCounterSelect]="true"
        [goalConnectionCounter]="figures.shots | shotTransform"
        [targetSelection]="figures.target"
      />
      <app-last-games-table class="card" [dataToDisplay]="figures.games" [targetSelection]="figures.target" />
    }
  `,
  styleUrl: '../comparison-column.scss',
})
export class ScoutingPlayerComponent {
  private readonly core = inject(CoreService);
  /**
   * Each app-player makes a reader of its own, so the columns of a comparison load and drop their
   * figures independently. The result of readPlayerFigures is used as it is; the page for a single
   * player adds card, rows and panels to it.
   */
  protected readonly reader = new FigureReader((target) => readPlayerFigures(this.core, target));
}
