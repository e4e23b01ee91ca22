/*
 * Keeps a team, its chosen games and the totals over them, and derives the tiles and line-up
 * figures from those. A chosen team leads to its games, the newest six of them lead to the totals,
 * and the getters work out the rest for the selected phase whenever they are read. Line-up figures
 * are stored instead, so a change of phase or player has to recalculate them. Every new choice
 * first empties what the former one left, and late answers are dropped.
 */
import { DecimalPipe } from '@angular/common';
import { Component } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { IonButton } from '@ionic/angular';
import { NgOptionTemplateDirective, NgSelectComponent } from '@ng-select/ng-select';
import { TranslatePipe } from '@ngx-translate/core';
import type { DashboardGameOption, PlayerStatsAggregate, TeamStatsAggregate } from '../../api/model/statistics.model';
import { trackChoices } from '../../stats-data/newest-choice';
import { sumOf } from '../../stats-library/sum-of';
import { ChoiceFieldComponent } from '../selection/choice-field.component';
import { newestSix } from '../selection/choices';
import { GamesPickerComponent } from '../selection/games-picker.component';
import { TeamChoices } from '../team-choices';
import {
  combinationFigures,
  normalizedEfficiency,
  type PhaseCode,
  phaseTypes,
  playerFiguresOf,
  type TeamEfficiency,
  teamEfficiencyOf,
} from './phase-figures';

const SLOTS = 7;
/**
 * Shown in two groups of ten.
 */
const TILES = 20;

/** Players chosen to play together, and the five figures that tell how they do. Empty until somebody is chosen. */
interface Combination {
  /**
   * A player's id by place, null where the place is free.
   */
  slots: (number | null)[];
  figures: readonly string[];
}

/**
 * A function, so that the two line-ups don't share one array of places.
 */
const emptyCombination = (): Combination => ({ slots: Array<null>(SLOTS).fill(null), figures: [] });

/** What each player adds to his team's efficiency, and how two line-ups compare. It covers complete games only. */
@Component({
  selector: 'app-plus-minus',
  imports: [
    ChoiceFieldComponent,
    DecimalPipe,
    FormsModule,
    GamesPickerComponent,
    IonButton,
    NgOptionTemplateDirective,
    NgSelectComponent,
    TranslatePipe,
  ],
  templateUrl: './plus-minus.component.html',
  styleUrl: './plus-minus.component.scss',
})
export class PlusMinusComponent extends TeamChoices {
  private readonly beginTeam = trackChoices();
  /**
   * Apart from beginTeam because resetTeamAndPlayer calls it: with a single tracker teamChange
   * would outdate itself before its games arrive.
   */
  private readonly beginTotals = trackChoices();
  private team?: TeamStatsAggregate;

  selectedTeam: number | null = null;
  seasonOptions: readonly DashboardGameOption[] = [];
  /**
   * The chosen games, whereas seasonOptions holds those on offer.
   */
  seasons: DashboardGameOption[] = [];
  /** Everybody who played, in the order of the answer. */
  players: readonly PlayerStatsAggregate[] = [];
  selectedPhase: PhaseCode = 'Total';
  combinations = [emptyCombination(), emptyCombination()];

  protected readonly phaseTypes = phaseTypes;
  /**
   * In the order of a combination's figures, which carry no names of their own.
   */
  protected readonly stats = [
    { code: 'POSSESSIONS', color: '#36C5F0' },
    { code: 'OFFENSE', color: '#ECB22E' },
    { code: 'DEFENSE', color: '#0E375F' },
    { code: '% SHOOT', color: '#2eb67d' },
    { code: '% LOST BALLS', color: '#E01E5A' },
  ];

  get teamEfficiencyModel(): TeamEfficiency {
    return teamEfficiencyOf(this.team, this.selectedPhase);
  }

  /** As many as have a tile, in two groups. */
  get playerPlusMinusViewModel() {
    const figures = this.players.map((player) => playerFiguresOf(player, this.selectedPhase));
    // Sums over everybody, also those beyond the last tile, so that the tiles shown don't change
    // the measure.
    const all = sumOf(figures, ({ possessions }) => possessions);
    const { possessions } = this.teamEfficiencyModel;
    // Cut from the start, so an index here still fits the one in figures.
    const tiles = this.players.slice(0, TILES).map((player, index) => ({
      playerId: player.playerId,
      jerseyNumber: Number(player.playerBackNumber),
      eff: normalizedEfficiency(figures[index].goals, possessions, all),
    }));
    // An empty group is left out: 3 players give one group, 14 give one of ten and one of four,
    // nobody gives none.
    return [tiles.slice(0, TILES / 2), tiles.slice(TILES / 2)].filter(({ length }) => length);
  }

  async teamChange(teamId: number | null): Promise<void> {
    if (!teamId) return;
    const isNewest = this.beginTeam();
    this.resetTeamAndPlayer();
    this.selectedTeam = teamId;
    this.seasonOptions = this.seasons = [];
    const games = await this.answerTo(this.dashboardsService.generateSeason(teamId, false, '', 'COMPLETE_MODE'));
    // Without this check a slow answer for the former team would put its games under the new one.
    if (!games || !isNewest()) return;
    this.seasonOptions = games;
    await this.seasonChange(newestSix(games));
  }

  async seasonChange(games: DashboardGameOption[]): Promise<void> {
    this.resetTeamAndPlayer();
    this.seasons = games;
    if (!this.selectedTeam) return;
    // Has to follow the reset, which begins a choice itself and would outdate this one.
    const isNewest = this.beginTotals();
    this.dashboardsService.setSeason(games);
    const request = this.dashboardsService.getTotals(
      [this.selectedTeam],
      games.map(({ gameId }) => gameId),
    );
    // Both totals are taken together, so if one fails neither is shown.
    const totals = await this.answerTo(
      request.then(({ teamTotals, playerTotals }) => Promise.all([teamTotals, playerTotals])),
    );
    if (!totals || !isNewest()) return;
    // One team was asked for, so its totals are the first entry.
    this.team = totals[0]?.[0];
    this.players = totals[1] ?? [];
  }

  onSelectPhaseType(phase: PhaseCode): void {
    // The tiles follow by themselves through their getters. A line-up without players goes from no
    // figures to zeros here.
    this.selectedPhase = phase;
    this.combinations.forEach((combination) => this.recalculateStats(combination));
  }

  /** Nobody frees the place. */
  onSelectPlayer(combination: Combination, slot: number, playerId: number | null): void {
    combination.slots[slot] = playerId;
    this.recalculateStats(combination);
  }

  /** Whoever fills two places counts twice. */
  private recalculateStats(combination: Combination): void {
    // Free places and ids that aren't among the players drop out: places 1, null, null, 2 give two
    // players, and 1, 1 give the same one twice.
    const chosen = combination.slots.flatMap((id) => this.players.find(({ playerId }) => playerId === id) ?? []);
    combination.figures = combinationFigures(chosen, this.selectedPhase);
  }

  private resetTeamAndPlayer(): void {
    // The result isn't needed: the call outdates totals still on their way, which would otherwise
    // fill the emptied page.
    this.beginTotals();
    this.team = undefined;
    this.players = [];
    this.combinations = [emptyCombination(), emptyCombination()];
  }

  protected override offerTeams(): Promise<void> {
    return this.onTypeChange('COMPLETE_MODE');
  }

  protected forgetTeams(): void {
    this.resetTeamAndPlayer();
  }
}
