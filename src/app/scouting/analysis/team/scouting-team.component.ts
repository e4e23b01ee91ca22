/*
 * Shows a selection form and, below it, the score, events, shots, connections, players and game
 * systems of the chosen team. A complete form starts the reader, an incomplete one makes it drop
 * what it has, and the tables exist only while the reader holds figures. They all take data and
 * target from that one figures object, so a count and the clips it opens refer to the same
 * selection. A comparison places several of these side by side, and they share no reader.
 */
import { Component, inject } from '@angular/core';
import { CoreService } from '../../../core/core.service';
import { SafePipe } from '../../../core/pipes/safe.pipe';
import { ExecutionPositionComponent } from '../../../stats-views/shots/execution-position/execution-position.component';
import { ShotTransformPipe } from '../../../stats-views/shots/shot-transform.pipe';
import { TypePlayerTeamGameSelectorComponent } from '../../form/type-player-team-game-selector.component';
import { ColumnHeadDirective } from '../column-head.directive';
import { FigureReader } from '../figure-reader';
import { GameSystemTableComponent } from '../tables/game-system-table.component';
import { PlayersTableComponent } from '../tables/players-table.component';
import { TeamOffDeffTableComponent } from '../tables/team-off-deff-table.component';
import { TeamScoreTableComponent } from '../tables/team-score-table.component';
import { readTeamFigures } from './team-figures';

/** One team of a comparison. What it shows always belongs to the team in its form. */
@Component({
  selector: 'app-team',
  imports: [
    ColumnHeadDirective,
    ExecutionPositionComponent,
    GameSystemTableComponent,
    PlayersTableComponent,
    SafePipe,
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
      [displayTeamSelector]="true"
      (complete)="reader.show($event)"
      (incomplete)="reader.drop()"
    />
    @if (reader.figures; as figures) {
      <app-team-score-table
        class="card"
        pageType="Team"
        [dataToDisplay]="figures.generalStats"
        [targetSelection]="figures.target"
      />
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
      <div class="picture" [innerHTML]="figures.connectionPicture | safe: 'html'"></div>
      <app-players-table class="card" [dataToDisplay]="figures.players" [targetSelection]="figures.target" />
      <app-game-system-table class="card" [dataToDisplay]="figures.actions" [targetSelection]="figures.target" />
    }
  `,
  styleUrls: ['../panels/connection-picture.scss', '../comparison-column.scss'],
})
export class ScoutingTeamComponent {
  /**
   * Obtained in a field initializer, since inject works only while Angular is creating the
   * component.
   */
  private readonly core = inject(CoreService);
  /**
   * Made per instance, so loading or dropping in one column leaves its neighbours alone. The arrow
   * function keeps this bound and reads core when the reader calls it. Unlike the team page, it
   * leaves out the third argument of readTeamFigures.
   */
  protected readonly reader = new FigureReader((target) => readTeamFigures(this.core, target));
}
