/*
 * Holds the choices of teams, seasons and games and ranks the teams and their players over those
 * games. A choice runs downwards: `teamChange` leads to `seasonsChange`, which reads the games on
 * offer and picks from them, then to `seasonChange` and `readTotals`. After the start,
 * `showTotals` is the one place that sets `totals`, `rankings` and `rankingPlayers`, so they stay
 * in step. Reads of games and reads of totals are tracked apart, so that a late answer of either
 * can be recognised and dropped.
 */
import { AsyncPipe } from '@angular/common';
import { Component } from '@angular/core';
import { IonButton } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import type { Season } from '../../api/model/account.model';
import type { GameType } from '../../api/model/game.model';
import type {
  DashboardGameOption,
  DashboardTeamOption,
  PlayerStatsAggregate,
  TeamStatsAggregate,
} from '../../api/model/statistics.model';
import { DashboardAccordionComponent } from '../../core/widgets/accordion/dashboard-accordion.component';
import { ListPickerComponent } from '../../core/widgets/list-picker/list-picker.component';
import { SeasonsSelectComponent } from '../../core/widgets/seasons-select/seasons-select.component';
import { ColumnsSwitchComponent } from '../../core/widgets/stats-table/columns-switch.component';
import { StatsCellDirective } from '../../core/widgets/stats-table/stats-cell.directive';
import { StatsTableComponent } from '../../core/widgets/stats-table/stats-table.component';
import { trackChoices } from '../../stats-data/newest-choice';
import { csvField } from '../csv-field';
import { ExpandAllComponent } from '../expand-all.component';
import { SectionHeadComponent } from '../section-head.component';
import { ChoiceFieldComponent } from '../selection/choice-field.component';
import { newestSix } from '../selection/choices';
import { GamesPickerComponent } from '../selection/games-picker.component';
import { TeamChoices } from '../team-choices';
import { PerformanceComponent } from './performance.component';
import type { Ordering, PhaseType } from './performance-charts';
import {
  type PlayersRankingColumn,
  playersRankingColumns,
  type PlayersRankingRow,
  toPlayersRanking,
} from './players-ranking';
import { RankingGroupComponent } from './ranking-group.component';
import { toRankings } from './rankings';

/** With more chosen, a phone would hide most of them. */
const COLUMNS_OF_PHONE = 4;

/** What the rankings are made of. */
interface Totals {
  /**
   * The very array that was chosen, not a copy: `readTotals` compares it by identity to tell the
   * same games from others.
   */
  games: DashboardGameOption[];
  teams: readonly TeamStatsAggregate[];
  players: readonly PlayerStatsAggregate[];
}
const NO_TOTALS: Totals = { games: [], teams: [], players: [] };

/** Ranks teams, and all their players, over the same games. */
@Component({
  selector: 'app-total-analysis',
  imports: [
    AsyncPipe,
    ChoiceFieldComponent,
    ColumnsSwitchComponent,
    DashboardAccordionComponent,
    ExpandAllComponent,
    GamesPickerComponent,
    IonButton,
    ListPickerComponent,
    PerformanceComponent,
    RankingGroupComponent,
    SeasonsSelectComponent,
    SectionHeadComponent,
    StatsCellDirective,
    StatsTableComponent,
    TranslatePipe,
  ],
  templateUrl: './total-analysis.component.html',
  styleUrl: './total-analysis.component.scss',
})
export class TotalAnalysisComponent extends TeamChoices {
  /**
   * Each call begins a new choice and returns a test that tells whether it is still the newest.
   * Games and totals have one tracker each, so a new read of totals doesn't cut off a read of
   * games.
   */
  private readonly beginChoice = trackChoices();
  private readonly beginTotals = trackChoices();
  /**
   * Field initialisers run from top to bottom, and those of `rankings` and `teamColumnsT3` use
   * this function at once, so it must stand above them.
   */
  private readonly text = (key: string): string => this.core.trans.instant(key);

  /** The chosen teams. */
  teams: readonly DashboardTeamOption[] = [];
  selectedSeasons: Season[] | null = null;
  seasonOptions: readonly DashboardGameOption[] = [];
  /** Those that the games on offer are from. */
  private seasonsOnOffer: Season[] | null = null;
  /** The chosen games. */
  seasons: DashboardGameOption[] = [];

  private totals = NO_TOTALS;
  rankings = toRankings([], [], this.text);
  rankingPlayers: PlayersRankingRow[] = [];

  goalkeepersAccordionOpen = false;
  performanceAccordionOpen = false;
  actionEventsAccordionOpen = false;
  offenseAndDefenseAccordionOpen = false;
  playersAccordionOpen = false;

  selectedPhaseType: PhaseType = 'Total';
  selectedOrdering: Ordering = 'Goals';

  /** On a phone, whether the players' table shows all its columns. */
  playersRankingTableColsShown = false;
  /**
   * Made once, so its texts keep the language in which the page was opened.
   */
  protected readonly teamColumnsT3 = playersRankingColumns(this.text);
  selectedPlayersColumns: readonly PlayersRankingColumn[] = this.teamColumnsT3;
  /** Of those, the ones that the type of game knows. */
  protected shownPlayersColumns = this.selectedPlayersColumns.filter(({ isMeasured }) => !isMeasured);
  protected readonly isSuperAdmin$ = this.core.userService.isSuperAdmin$;

  protected readonly nameOf = ({ name }: DashboardTeamOption): string => name;
  protected readonly choiceOf = ({ choice }: PlayersRankingColumn): string => choice;

  get teamTotals(): readonly TeamStatsAggregate[] {
    return this.totals.teams;
  }

  override onTypeChange(type: GameType): Promise<void> {
    // The inherited method is called first and its promise handed on without waiting, so the
    // columns are adapted to `selectedType` at once and not only when the teams have arrived.
    const teams = super.onTypeChange(type);
    this.showPlayersColumns();
    return teams;
  }

  async teamChange(teams: readonly DashboardTeamOption[]): Promise<void> {
    this.teams = teams;
    // The old games and rankings go before new ones are read, and also when no team is left and
    // `seasonsChange` stops early.
    this.seasonOptions = this.seasons = [];
    this.showTotals(NO_TOTALS);
    await this.seasonsChange();
  }

  async seasonsChange(): Promise<void> {
    // Begun before the early return, so that clearing the teams also puts a read under way out of
    // date.
    const isNewest = this.beginChoice();
    if (!this.teams.length || !this.selectedType) return;
    const games = await this.readGames(this.teams, this.selectedSeasons, isNewest);
    if (!isNewest()) return;
    // No answer came, but games are still on offer, so the choice of seasons goes back to the one
    // they came from. With none on offer, the steps below run with an empty list.
    if (!games && this.seasonOptions.length) {
      this.selectedSeasons = this.seasonsOnOffer; // the rankings are still theirs
      return;
    }
    this.seasonsOnOffer = this.selectedSeasons;
    this.seasonOptions = games ?? [];
    this.showTotals(NO_TOTALS);
    this.seasonChange(newestSix(this.seasonOptions));
  }

  /** Without a game the rankings stay. */
  seasonChange(games: DashboardGameOption[]): void {
    this.seasons = games;
    if (this.teams.length && games.length) void this.readTotals();
  }

  /** A game may have another result now. */
  async readAgain(): Promise<void> {
    // While these games are the ones shown, passing the same array lets `readTotals` keep the
    // present rankings on show as it reads.
    this.seasonChange(this.seasons);
  }

  /** They stay chosen until the next choice. */
  protected forgetTeams(): void {
    // The returned test isn't needed: beginning a choice is enough to put a read of games out of
    // date, so it can't fill the emptied list again.
    this.beginChoice();
    this.seasonOptions = [];
  }

  protected setAllOpen(isOpen: boolean): void {
    this.goalkeepersAccordionOpen = isOpen;
    this.performanceAccordionOpen = isOpen;
    this.actionEventsAccordionOpen = isOpen;
    this.offenseAndDefenseAccordionOpen = isOpen;
    this.playersAccordionOpen = isOpen;
  }

  protected onSelectColumns(chosen: readonly PlayersRankingColumn[]): void {
    // On a phone, five or more chosen columns open the full table; choosing fewer doesn't close it
    // again here.
    if (this.core.isMobileDevice && chosen.length > COLUMNS_OF_PHONE) this.playersRankingTableColsShown = true;
    // Filtering the full list keeps its order, whatever the order of choosing. `includes` compares
    // by identity, so `chosen` must hold these very objects.
    this.selectedPlayersColumns = this.teamColumnsT3.filter((column) => chosen.includes(column));
    this.showPlayersColumns();
  }

  /** In the order of the ranking, however the table is sorted. */
  protected onDownloadPlayersCSVClick(): void {
    // The row has no 'sequenceNumber', so the place is counted here, from 1. Without players
    // nothing is exported.
    const records = this.rankingPlayers.map((player, index) =>
      Object.fromEntries(
        this.selectedPlayersColumns.map(({ prop }) => [
          prop,
          prop === 'sequenceNumber' ? index + 1 : csvField(player[prop]),
        ]),
      ),
    );
    if (records.length) this.core.csvDownloadService.exportArrayOfObjectsToCSV(records, 'Players Ranking');
  }

  private showPlayersColumns(): void {
    // Measured columns stay hidden for any type but the complete one. `selectedPlayersColumns`
    // still holds them, so they return when the type changes back.
    const isComplete = this.selectedType === 'COMPLETE_MODE';
    this.shownPlayersColumns = this.selectedPlayersColumns.filter(({ isMeasured }) => isComplete || !isMeasured);
  }

  /** Rankings of other games don't stay meanwhile. They and their games come back when these can't be read. */
  private async readTotals(): Promise<void> {
    // `former` is taken before anything is cleared, since `showTotals` replaces `this.totals` and
    // a failed read needs it back.
    const { seasons: games, totals: former } = this;
    if (games !== former.games) this.showTotals(NO_TOTALS);
    // Must come after the clearing above: `showTotals` begins a choice itself, which would put
    // this read out of date before it started.
    const isNewest = this.beginTotals();
    const [teamIds, gameIds] = [this.teams.map(({ id }) => id), games.map(({ gameId }) => gameId)];
    const request = this.dashboardsService.getTotals(teamIds, gameIds, this.selectedType!);
    const answers = await this.answerTo(
      request.then(({ teamTotals, playerTotals }) => Promise.all([teamTotals, playerTotals])),
    );
    // Without an answer both stay undefined, which leads to the former totals below.
    const [teams, players] = answers ?? [];
    // Comes before both outcomes, or a late answer, even a failed one, would replace the rankings
    // of a newer choice.
    if (!isNewest()) return;
    if (teams && players) return this.showTotals({ games, teams, players });
    this.showTotals(former);
    if (former.games.length) this.seasons = former.games;
  }

  private showTotals(totals: Totals): void {
    // Whatever is shown now ends a read under way, so cleared totals can't be filled again by an
    // answer that comes later.
    this.beginTotals();
    this.totals = totals;
    this.rankings = toRankings(totals.teams, totals.players, this.text);
    this.rankingPlayers = toPlayersRanking(totals.players, this.selectedType === 'LITE_MODE');
  }
}
