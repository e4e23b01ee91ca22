/*
 * Reads the figures of one team in one game when the tab is created and keeps them in a
 * FigureReader for the template. The inputs become a selection, the reader passes it to
 * readTeamFigures, and the player rows are derived from the result. A loading indicator covers the
 * whole reading, whether it succeeds or not.
 */
import { Component, inject, Input, type OnInit } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { StoredGameDto } from '../../api/model/game.model';
import type { CompleteSelection } from '../../core/clip-search.model';
import { CoreService } from '../../core/core.service';
import { SafePipe } from '../../core/pipes/safe.pipe';
import { ColumnsSwitchComponent } from '../../core/widgets/stats-table/columns-switch.component';
import { FigureReader } from '../../scouting/analysis/figure-reader';
import { fillPlayersData } from '../../scouting/analysis/mappers/player-rows';
import { FigureColumnsComponent } from '../../scouting/analysis/panels/figure-columns.component';
import { GameSystemTaComponent } from '../../scouting/analysis/tables/game-system-ta.component';
import { PlayersTableCompleteComponent } from '../../scouting/analysis/tables/players-table-complete.component';
import { readTeamFigures } from '../../scouting/analysis/team/team-figures';

/** What one team did in the game. */
@Component({
  selector: 'app-match-report-team',
  imports: [
    ColumnsSwitchComponent,
    FigureColumnsComponent,
    GameSystemTaComponent,
    PlayersTableCompleteComponent,
    SafePipe,
    TranslatePipe,
  ],
  templateUrl: './team-tab.component.html',
  styleUrls: ['../../scouting/analysis/panels/figure-columns.scss', '../../scouting/analysis/analysis-page.scss'],
})
export class TeamTabComponent implements OnInit {
  private readonly core = inject(CoreService);

  @Input({ required: true }) game!: StoredGameDto;
  @Input({ required: true }) teamId!: number;

  protected playersTableAllColsShown = false;
  protected gameSystemTableAllColsShown = false;
  /**
   * When readTeamFigures gives nothing, that empty result is passed on as it is, and
   * fillPlayersData is not called. Otherwise rows is added beside the figures.
   */
  protected readonly reader = new FigureReader(async (target) => {
    const figures = await readTeamFigures(this.core, target);
    return figures && { ...figures, rows: fillPlayersData(figures.players) };
  });

  async ngOnInit(): Promise<void> {
    const { loadingService } = this.core;
    // Built once from the inputs as they are at init. A tab that stays alive with another game or
    // team would not read again by itself.
    const target: CompleteSelection = { games: String(this.game.id), team: this.teamId, type: this.game.gameType };
    await loadingService.present();
    try {
      // Awaited so that the indicator stays until the figures are there. The finally removes it
      // after an error too, and the error still goes on to the caller.
      await this.reader.show(target);
    } finally {
      await loadingService.dismiss();
    }
  }
}
