/*
 * Lays out the page part that sums up a team over its chosen games: figure columns with summary
 * buttons and the connection picture, then the table of players, then an accordion per game. It
 * calculates nothing itself; the parent passes in everything ready made. Columns, buttons and
 * players search within figures.target, while an accordion gets its panel, which brings a target
 * of its own.
 */
import { Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { SafePipe } from '../../../core/pipes/safe.pipe';
import type { CompletePlayerRow } from '../mappers/player-rows';
import { EventButtonsComponent } from '../panels/event-buttons.component';
import { FigureColumnsComponent } from '../panels/figure-columns.component';
import type { GamePanel } from '../panels/game-panel';
import { ScoutingAccordionComponent } from '../panels/scouting-accordion.component';
import { PlayersTableCompleteComponent } from '../tables/players-table-complete.component';
import { type EventsSummary, summaryButtons } from './events-summary';
import type { TeamFigures } from './team-figures';

/** A team over all chosen games, by player and by game. */
@Component({
  selector: 'app-advance-ta',
  imports: [
    EventButtonsComponent,
    FigureColumnsComponent,
    PlayersTableCompleteComponent,
    SafePipe,
    ScoutingAccordionComponent,
    TranslatePipe,
  ],
  template: `
    <app-figure-columns [figures]="figures" [isTeam]="true">
      <h2>{{ 'Events Summary' | translate }}</h2>
      <app-event-buttons
        [buttons]="summaryButtons"
        [counts]="eventsSummary"
        [smallFontSize]="true"
        [targetSelection]="figures.target"
      />
      <h2>{{ 'Connections & Goals' | translate }}</h2>
      <div class="picture" [innerHTML]="figures.connectionPicture | safe: 'html'"></div>
    </app-figure-columns>
    <app-players-table-complete class="card" [dataToDisplay]="players" [targetSelection]="figures.target" />
    @for (panel of panels; track panel.target.games) {
      <app-scouting-accordion class="card" [isTeam]="true" [panel]="panel" />
    }
  `,
  styleUrls: ['../panels/figure-columns.scss', '../analysis-page.scss'],
})
export class AdvanceTaComponent {
  /**
   * Has to be set before the first rendering, since the template reads target and
   * connectionPicture from it without a check.
   */
  @Input({ required: true }) figures!: TeamFigures;
  /**
   * Looked up by the prop of a button, so its keys have to match those in summaryButtons.
   */
  @Input({ required: true }) eventsSummary!: EventsSummary;
  @Input({ required: true }) players: readonly CompletePlayerRow[] = [];
  /**
   * Tracked by the games of their target, so two panels must not hold the same games.
   */
  @Input({ required: true }) panels: readonly GamePanel[] = [];

  protected readonly summaryButtons = summaryButtons;
}
