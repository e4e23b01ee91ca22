/*
 * Lets the user narrow a game's event counters by team and player. Each choice ends in
 * onPlayerChange, which builds the target and gives it to the reader, and the reader fetches the
 * counters. A change of team also renews the list of players and clears the chosen one.
 */
import { Component, inject, Input, type OnInit } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { NgSelectComponent } from '@ng-select/ng-select';
import { TranslatePipe } from '@ngx-translate/core';
import type { Player } from '../../accounts/team.model';
import type { StoredGameDto } from '../../api/model/game.model';
import type { TargetSelection } from '../../core/clip-search.model';
import { CoreService } from '../../core/core.service';
import { FigureReader } from '../../scouting/analysis/figure-reader';
import { EventCountersComponent } from '../../scouting/event-counters.component';
import { readEventCounters } from '../../scouting/scouting-event-counters';

/** Counts the events of both teams of a game, of one, or of one player. It starts with both. */
@Component({
  selector: 'app-game-events-selector',
  imports: [EventCountersComponent, FormsModule, NgSelectComponent, TranslatePipe],
  templateUrl: './game-events-selector.component.html',
  styleUrl: './game-events-selector.component.scss',
})
export class GameEventsSelectorComponent implements OnInit {
  private readonly core = inject(CoreService);

  @Input({ required: true }) game!: StoredGameDto;

  protected teams: readonly { id: number; name: string }[] = [];
  protected selectedTeams: number[] = [];
  /**
   * Undefined stands for all players of the selected teams.
   */
  protected player?: number;
  protected players: readonly Player[] = [];
  /**
   * The target travels with its counters, so that the result tells which selection it belongs to.
   * If nothing was read, that empty result is passed on as it is.
   */
  protected readonly reader = new FigureReader(async (target: TargetSelection) => {
    const counters = await readEventCounters(this.core.dashboardsService, target);
    return counters && { counters, target };
  });

  async ngOnInit(): Promise<void> {
    const { homeId, home, visitorId, visitor } = this.game;
    this.teams = [
      { id: homeId, name: home },
      { id: visitorId, name: visitor },
    ];
    // Runs before the wait below, so the counters needn't wait for the teams to be read.
    this.onTeamChange([homeId, visitorId]);
    await this.core.teamService.lastRead;
    // The players may have been unknown at the first call. The current selection is used because
    // the user can change it during the wait, and the chosen player is left alone.
    this.players = this.playersOf(this.selectedTeams);
  }

  protected onTeamChange(teamIds: number[]): void {
    this.selectedTeams = teamIds;
    this.players = this.playersOf(teamIds);
    this.onPlayerChange(undefined);
  }

  protected onPlayerChange(player: number | null | undefined): void {
    this.player = player ?? undefined;
    // With no team there is nothing to count, so the reader is emptied instead of being sent a
    // target without teams.
    if (!this.selectedTeams.length) return this.reader.drop();
    const { id, gameType } = this.game;
    const target: TargetSelection = {
      games: String(id),
      type: gameType,
      team: this.selectedTeams,
      player: this.player,
    };
    void this.reader.show(target);
  }

  private playersOf(teamIds: readonly number[]): Player[] {
    // A team that isn't found adds no players. The sort ignores case and accents, and works on the
    // new array from flatMap, so the teams keep their own order.
    return teamIds
      .flatMap((id) => this.core.teamService.getTeamByExternalId(id)?.players ?? [])
      .sort((a, b) => a.name.trim().localeCompare(b.name.trim(), undefined, { sensitivity: 'base' }));
  }
}
