/*
 * Shows the players of a team with their possession events beside the buttons for the team's own
 * events. Both halves read from the same figures, so they belong to one selection. A click on a
 * player leaves for the individual analysis and takes the team and the games along.
 */
import { Component, inject, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { PlayerStatsAggregate } from '../../../api/model/statistics.model';
import { CoreService } from '../../../core/core.service';
import { possessionEventsOf } from '../../../stats-data/possession-events';
import { scoutingAddress } from '../../area/scouting-address';
import { SummaryEventsButtonsComponent } from '../panels/summary-events-buttons.component';
import type { TeamFigures } from './team-figures';

/** What a team did in offense and in defense, and who had the ball. */
@Component({
  selector: 'app-offense-deffense-ta',
  imports: [SummaryEventsButtonsComponent, TranslatePipe],
  template: `
    <section class="card">
      <h2>{{ 'Players (possessions events)' | translate }}</h2>
      @for (player of figures.players; track player.playerId) {
        <button type="button" (click)="onPlayerSelect(player)">
          <span>
            <b>{{ player.playerName }}</b>
            <small>{{ player.playerPosition.toUpperCase() }} {{ player.playerBackNumber }}</small>
          </span>
          <span class="badge">{{ possessionEventsOf(player) }}</span>
        </button>
      }
    </section>
    <app-summary-events-buttons [events]="figures.events" [targetSelection]="figures.target" />
  `,
  styleUrl: './offense-deffense-ta.component.scss',
})
export class OffenseDeffenseTaComponent {
  private readonly core = inject(CoreService);

  @Input({ required: true }) figures!: TeamFigures;

  /**
   * The template can call only what the class holds, hence this reference to the imported
   * function. It runs again for each player whenever the view is checked, so it should stay cheap.
   */
  protected readonly possessionEventsOf = possessionEventsOf;

  /** The same games, for one player alone. */
  protected onPlayerSelect({ playerId }: PlayerStatsAggregate): void {
    // Taken from the target of the figures on show, so the player's page opens on the games that
    // this list was made from.
    const { team, games } = this.figures.target;
    // The result of the navigation isn't awaited, and void marks that as intended.
    void this.core.navCtrl.navigateRoot(scoutingAddress(this.core, 'individual', team, playerId, games));
  }
}
