/*
 * Shows the scores of players as tables, bars and lines for the chosen teams, seasons, games and
 * positions. A choice of teams first clears what hung on the old one, then reads their games and
 * selects the newest. That selection starts two requests side by side: scores game by game, and,
 * under "OVERVIEW" only, totals for each player of one team. Each kind of request has its own turn
 * counter, so a late answer to an outdated choice is dropped. Search, sorting and the kind of
 * score work on the rows already read.
 */
import { DatePipe } from '@angular/common';
import { Component, inject } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { IonButton, IonIcon, IonRange } from '@ionic/angular';
import { NgLabelTemplateDirective, NgOptionTemplateDirective, NgSelectComponent } from '@ng-select/ng-select';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { searchOutline } from 'ionicons/icons';
import type { Season } from '../../api/model/account.model';
import type {
  DashboardGameOption,
  DashboardTeamOption,
  PlayerScoreGameStats,
  PlayerStatsAggregate,
} from '../../api/model/statistics.model';
import { holdsText } from '../../core/holds-text';
import { ChartComponent } from '../../core/widgets/chart/chart.component';
import type { ChartSeries } from '../../core/widgets/chart/chart.model';
import { ListPickerComponent } from '../../core/widgets/list-picker/list-picker.component';
import { SeasonsSelectComponent } from '../../core/widgets/seasons-select/seasons-select.component';
import { ColumnsSwitchComponent } from '../../core/widgets/stats-table/columns-switch.component';
import { StatsTableComponent } from '../../core/widgets/stats-table/stats-table.component';
import { CustomTabComponent } from '../../core/widgets/tabs/custom-tab.component';
import { CustomTabsComponent } from '../../core/widgets/tabs/custom-tabs.component';
import {
  type GamePlayerScoreRow,
  type PlayerScoreRow,
  toGamePlayerScoreRows,
  toPlayerScoreRows,
} from '../../stats-data/dashboard-stats-mapper';
import { trackChoices } from '../../stats-data/newest-choice';
import { ChoiceFieldComponent } from '../selection/choice-field.component';
import { newestSix } from '../selection/choices';
import { TeamChoices } from '../team-choices';
import { inLinesOfChart, type ScoreDevelopmentEntry, toScoreDevelopment } from './score-development';
import {
  developmentOfPlayerScoreColumns,
  developmentOfPlayerScorePosNegColumns,
  gamePlayerScoreColumnsComplete,
  gamePlayerScoreColumnsLite,
  playerScoreColumnsComplete,
  playerScoreColumnsLite,
  toCsvRecord,
  toGameCsvRecord,
} from './score-tables';

// Icons must be registered before a template can call them by name.
addIcons({ searchOutline });

/**
 * "OVERVIEW" deals with one team and its players, "TEAMS" with several teams game by game. The tab
 * also decides what is requested, searched and downloaded.
 */
export type ScoreTab = 'OVERVIEW' | 'TEAMS';

/** What the bars can show of each player. */
const SCORES = {
  'Total Score': 'playerScoreAsNumber',
  'Offense Score': 'scoreAttack',
  'Defense Score': 'scoreDef',
  'Positive Score': 'scorePos',
  'Negative Score': 'scoreNeg',
} as const satisfies Record<string, keyof PlayerScoreRow>;
type ScoreKind = keyof typeof SCORES;

/**
 * The first for scores in general and positive ones, the second for negative ones.
 */
const BAR_COLORS = ['#36ABE0', '#ff0e0e'];
/**
 * Downloading needs all of them together.
 */
const CSV_GRANTS = ['view_game', 'create_game', 'dashboard', 'manage_teams'];

/** Scores of the players of one team, or of several teams game by game. */
@Component({
  selector: 'app-player-score',
  imports: [
    ChartComponent,
    ChoiceFieldComponent,
    ColumnsSwitchComponent,
    CustomTabComponent,
    CustomTabsComponent,
    DatePipe,
    FormsModule,
    IonButton,
    IonIcon,
    IonRange,
    ListPickerComponent,
    NgLabelTemplateDirective,
    NgOptionTemplateDirective,
    NgSelectComponent,
    SeasonsSelectComponent,
    StatsTableComponent,
    TranslatePipe,
  ],
  templateUrl: './player-score.component.html',
  styleUrl: './player-score.component.scss',
  providers: [DatePipe],
  host: { '(window:resize)': 'onResize()' },
})
export class PlayerScoreComponent extends TeamChoices {
  private readonly dateFormatter = inject(DatePipe);
  /**
   * Each call opens a new turn and returns a check that holds until the next call. Three counters
   * are needed because the reads overlap: a new threshold outdates the players under way, but
   * neither the list of games nor the scores by game.
   */
  private readonly beginChoice = trackChoices();
  private readonly beginPlayers = trackChoices();
  private readonly beginGames = trackChoices();

  selectedTab: ScoreTab = 'OVERVIEW';
  /** Of one team, or of several under "TEAMS". */
  selectedTeams: readonly DashboardTeamOption[] = [];
  selectedSeasons: Season[] | null = null;
  /**
   * All games found for the teams and seasons; selectedGames is the part of them that counts.
   */
  seasonGames: readonly DashboardGameOption[] = [];
  selectedGames: readonly DashboardGameOption[] = [];
  readonly positionsOptions = this.core.basicDataService.positions;
  /**
   * Can be filled here because the fields of the base class, core among them, are set before those
   * of this class.
   */
  selectedPositions: readonly string[] = this.allPositions;
  /**
   * The two ranges are the ends of the sliders. What the user sets on them is kept in
   * selectedGamesNo and selectedMinutesPlayed.
   */
  rangeValueGames = { lower: 0, upper: 0 };
  rangeValueMinutes = { lower: 0, upper: 0 };
  /**
   * Null means that no threshold was set, and is sent as it is.
   */
  selectedGamesNo: number | null = null;
  selectedMinutesPlayed: number | null = null;
  selectedSearchInput = '';
  readonly numberOfEntriesOptions = [10, 25, 50, 100].map((count) => ({ count }));
  selectedNumberOfEntries = 25;
  selectedScoreTab: ScoreKind = 'Total Score';

  /** Everybody in the last answer, the highest score first, and those whom the search leaves. */
  playerTableData: readonly PlayerScoreRow[] = [];
  /**
   * What the table shows. Bars and download take playerTableData instead, so a search doesn't
   * touch them.
   */
  shownPlayers: readonly PlayerScoreRow[] = [];
  gameTableData: readonly GamePlayerScoreRow[] = [];
  shownGames: readonly GamePlayerScoreRow[] = [];
  developmentOfPlayerScore: readonly ScoreDevelopmentEntry[] = [];

  barChartLabels: readonly string[] = [];
  barChartData: readonly ChartSeries[] = [];
  /**
   * Several lines of text for each game, in the same order as the values of both line charts.
   */
  lineChartScoreLabels: readonly string[][] = [];
  lineChartScoreData: readonly ChartSeries[] = [];
  lineChartScorePosNegData: readonly ChartSeries[] = [];

  /** On a phone, whether the tables show all their columns. */
  playerTableColsShown = false;
  showPlayerScoreGraph = true;
  showPlayerScorePosNegGraph = true;

  /**
   * The keys come in the order in which SCORES lists them. Object.keys() promises only strings,
   * hence the cast.
   */
  protected readonly scoreKinds = Object.keys(SCORES) as ScoreKind[];
  protected readonly developmentOfPlayerScoreColumns = developmentOfPlayerScoreColumns;
  protected readonly developmentOfPlayerScorePosNegColumns = developmentOfPlayerScorePosNegColumns;
  /**
   * An arrow function, so it can be handed over without losing its class; a missing name becomes
   * empty text.
   */
  protected readonly nameOf = ({ name }: { name?: string }): string => name ?? '';

  protected get playerScoreColumns() {
    // Any other type, also none yet, gets the columns without time.
    return this.selectedType === 'COMPLETE_MODE' ? playerScoreColumnsComplete : playerScoreColumnsLite;
  }

  protected get gamePlayerScoreColumns() {
    return this.selectedType === 'COMPLETE_MODE' ? gamePlayerScoreColumnsComplete : gamePlayerScoreColumnsLite;
  }

  protected get canDownload(): boolean {
    const grants = this.core.accountEquipoService.selectedAccountEquipo$.value?.grants;
    // Without a selected account there are no grants, so the first comparison fails and the answer
    // is false.
    return CSV_GRANTS.every((grant) => grants?.includes(grant));
  }

  protected get chosenGamesText(): string {
    // Nothing for no game, date and name for a single one, and a count such as "6 games" for more.
    const [game, ...others] = this.selectedGames;
    if (!game) return '';
    if (others.length) return `${this.selectedGames.length} ${this.core.trans.instant('games')}`;
    return `${this.dateFormatter.transform(game.date, 'mediumDate')} - ${game.name}`;
  }

  async tabSelectChange(tab: ScoreTab): Promise<void> {
    // Choosing the open tab again must not throw away its teams and filters.
    if (tab === this.selectedTab) return;
    this.selectedTab = tab;
    this.selectedSeasons = null;
    this.selectedType = null;
    // The old teams go before new ones are offered, and the tab is already switched, since
    // clearing and reading both depend on it.
    this.forgetTeams();
    await this.offerTeams();
  }

  async onSelectedTeamChange(teams: readonly DashboardTeamOption[]): Promise<void> {
    this.selectedTeams = teams;
    // Clearing comes first: it outdates the reads of the former teams and puts all positions back
    // before the new games are asked for.
    this.resetFilterAndMore();
    await this.readNewestGames();
  }

  /** Other seasons have other games, and so other scores. */
  async seasonsChange(): Promise<void> {
    // Without a team and a type there is nothing to read yet. Unlike a change of teams, this keeps
    // the chosen positions.
    if (!this.selectedTeams.length || !this.selectedType) return;
    this.forgetGames();
    await this.readNewestGames();
  }

  onSelectedGameChange(games: readonly DashboardGameOption[]): void {
    this.selectedGames = games;
    this.rangeValueGames = { lower: 0, upper: games.length };
    // Back to zero by hand, because answers can only raise this range. Without this the minutes of
    // an earlier, longer selection would remain as its end.
    this.rangeValueMinutes = { lower: 0, upper: 0 };
    this.selectedMinutesPlayed = null;
    this.showPlayers([]); // else those of other games would stay meanwhile
    this.showGames([]);
    this.readScores();
  }

  onPositionChange(codes: readonly string[]): void {
    this.selectedPositions = codes;
    // Positions count in both answers, so both are read anew.
    this.readScores();
  }

  onGamesNoChange(games: number): void {
    this.selectedGamesNo = games;
    // The threshold is sent only with the totals of the players; the scores by game stay as they
    // are.
    void this.calculateTeamStats();
  }

  onMinutesPlayedChange(minutes: number): void {
    this.selectedMinutesPlayed = minutes;
    void this.calculateTeamStats();
  }

  /** The bars go from the highest score to the lowest. */
  tabScoreChange(score: ScoreKind): void {
    // The fields differ in type between the kinds of score, so they are compared as numbers.
    const valueOf = (player: PlayerScoreRow) => Number(player[SCORES[score]]);
    // Sorts a copy, since sort() works in place and would otherwise put the rows of the table in
    // another order too.
    const players = [...this.playerTableData].sort((a, b) => valueOf(b) - valueOf(a));
    this.selectedScoreTab = score;
    this.barChartLabels = players.map(({ player }) => player);
    // Without players there is no series at all rather than an empty one.
    this.barChartData = players.length ? [{ label: score, color: BAR_COLORS[0], data: players.map(valueOf) }] : [];
  }

  /** Under "TEAMS" it looks for games, else for players. New answers show whole until the text changes. */
  onSearchInputChange(text: string): void {
    // With no game chosen all games pass, in line with gameIds; otherwise a row needs both a
    // chosen game and the text.
    const gameIds = this.selectedGames.map(({ gameId }) => gameId);
    this.selectedSearchInput = text;
    if (this.selectedTab === 'OVERVIEW') {
      this.shownPlayers = this.playerTableData.filter(({ player }) => holdsText(player, text));
    } else {
      this.shownGames = this.gameTableData.filter(
        ({ gameId, gameDesc }) => (!gameIds.length || gameIds.includes(gameId)) && holdsText(gameDesc, text),
      );
    }
  }

  /** Everybody, also those whom the search hides. */
  onDownloadCSVClick(): void {
    const isOverview = this.selectedTab === 'OVERVIEW';
    const records = isOverview ? this.playerTableData.map(toCsvRecord) : this.gameTableData.map(toGameCsvRecord);
    const name = isOverview ? 'Overview-Table-Data' : 'Teams-Table-Data';
    // An empty table gives no file.
    if (records.length) this.core.csvDownloadService.exportArrayOfObjectsToCSV(records, name);
  }

  /** A game may have another result now. */
  async readAgain(): Promise<void> {
    // Kept in advance, because readScores() may run into calculateTeamStats(), which switches to
    // "Total Score" before its first await. Setting it back right afterwards also lets the coming
    // answer draw the bars the user was looking at.
    const score = this.selectedScoreTab;
    this.readScores();
    this.tabScoreChange(score);
  }

  protected forgetTeams(): void {
    this.selectedTeams = [];
    this.resetFilterAndMore();
  }

  /** A turned device begins with the first columns again. */
  protected onResize(): void {
    setTimeout(() => (this.playerTableColsShown = false), 100);
  }

  private get allPositions(): string[] {
    // Builds a new list each time, so a selection never shares its array with the basic data.
    return this.core.basicDataService.positions.map(({ code }) => code);
  }

  /** The chosen games; no choice stands for all. */
  private get gameIds(): string {
    // Gives text such as "12,15,20". If neither list holds a game it is empty, and readScores()
    // and calculateTeamStats() then ask for nothing.
    return (this.selectedGames.length ? this.selectedGames : this.seasonGames).map(({ gameId }) => gameId).join(',');
  }

  private async readNewestGames(): Promise<void> {
    const isNewest = this.beginChoice();
    const games = await this.readGames(this.selectedTeams, this.selectedSeasons, isNewest);
    // Checked again after the wait, as the teams or seasons may have changed meanwhile; without a
    // list of games the old state stays.
    if (!games || !isNewest()) return;
    // Must be set before the selection, because gameIds falls back to these games when none is
    // selected.
    this.seasonGames = games;
    this.onSelectedGameChange(newestSix(games));
  }

  /** Nothing of another team or type stays. */
  private resetFilterAndMore(): void {
    this.forgetGames();
    this.selectedGamesNo = this.selectedMinutesPlayed = null;
    this.selectedPositions = this.allPositions;
    // Both names point to one object here. That works because the methods of this class replace a
    // range as a whole and never change its ends in place.
    this.rangeValueGames = this.rangeValueMinutes = { lower: 0, upper: 0 };
    this.showPlayerScoreGraph = this.showPlayerScorePosNegGraph = true;
  }

  /** Nor does what is under way come. */
  private forgetGames(): void {
    // Called only for their effect: a new turn in each counter makes the checks of running
    // requests fail. Without them an answer for the former team could fill the tables just
    // emptied.
    this.beginChoice();
    this.beginPlayers();
    this.beginGames();
    this.seasonGames = this.selectedGames = [];
    this.showPlayers([]);
    this.showGames([]);
  }

  private readScores(): void {
    if (!this.gameIds) return;
    // The two run side by side and neither waits for the other, so either table may fill first.
    void this.readScoresByGame();
    void this.calculateTeamStats();
  }

  private async readScoresByGame(): Promise<void> {
    // The turn begins before the request, so that of two quick changes only the later one is
    // shown, whichever answer comes first.
    const isNewest = this.beginGames();
    const positions = this.selectedPositions.join(',');
    // Names the one part of the statistics wanted in the answer.
    const parts = { getPlayerScoreStatsByGames: true };
    const request = this.dashboardsService
      .getIndividualStats(null, null, parts, false, null, null, this.gameIds, positions)
      .then(({ getPlayerScoreStatsByGames }) => getPlayerScoreStatsByGames);
    const scores = await this.answerTo(request);
    if (isNewest()) this.showGames(scores ?? []); // none rather than those of other positions
  }

  /** Who passes the positions and thresholds is decided where the figures come from. */
  private async calculateTeamStats(): Promise<void> {
    const { gameIds, selectedGamesNo, selectedMinutesPlayed, selectedTeams, selectedType } = this;
    // Only "OVERVIEW" shows totals, and they are those of a single team: the request below takes
    // the first one and relies on its being there. Games to ask for exist only after a team was
    // chosen.
    if (this.selectedTab !== 'OVERVIEW' || !gameIds) return;
    const isNewest = this.beginPlayers();
    const positions = this.selectedPositions.join(',');
    const parts = { getPlayerStatisticsAggregatedByTeamAndGame: true };
    // The order is that of the last parameters of getTeamStats(). "as const" makes it a tuple,
    // which TypeScript demands for spreading into fixed parameters.
    const choice = [gameIds, positions, selectedMinutesPlayed, selectedGamesNo] as const;
    // Has to happen before the await, as readAgain() counts on it being over when readScores()
    // returns.
    this.tabScoreChange('Total Score');
    const request = this.dashboardsService
      .getTeamStats(selectedTeams[0].id, false, null, selectedType!, parts, false, null, null, ...choice)
      .then(({ getPlayerStatisticsAggregatedByTeamAndGame }) => getPlayerStatisticsAggregatedByTeamAndGame);
    const players = await this.answerTo(request);
    // Without an answer the table becomes empty rather than keeping players who don't fit the
    // filters.
    if (isNewest()) this.showPlayers(players ?? []);
  }

  private showPlayers(players: readonly PlayerStatsAggregate[]): void {
    // An empty list, as used for clearing, leaves the sliders alone.
    players.forEach((player) => this.setRangeSliderEndpoints(player));
    const rows = toPlayerScoreRows(this.selectedTeams[0]?.name, players);
    // Both fields get the same sorted array. This is harmless because searching replaces
    // shownPlayers with a filtered copy and the bars sort a copy of their own.
    this.shownPlayers = this.playerTableData = rows.sort((a, b) => b.playerScoreAsNumber - a.playerScoreAsNumber);
    // The bars are drawn from playerTableData, so they follow only after it is set.
    this.tabScoreChange(this.selectedScoreTab);
  }

  /** The minutes only grow, so that the user can move the knob back. */
  private setRangeSliderEndpoints({ totalGamesPlayed, totalTime }: PlayerStatsAggregate): void {
    // The time comes in seconds. 5430 of them are 90.5 minutes, which moves the end to 92, a
    // little beyond the longest time; a later player with 60 minutes leaves it there.
    const minutes = Number(totalTime) / 60;
    const upper = Math.max(this.selectedGames.length, Number(totalGamesPlayed));
    this.rangeValueGames = { lower: 0, upper };
    if (minutes > this.rangeValueMinutes.upper) this.rangeValueMinutes = { lower: 0, upper: Math.round(minutes + 1) };
  }

  private showGames(scores: readonly PlayerScoreGameStats[]): void {
    // toScoreDevelopment() keeps the order of its rows, so this sorting makes the lines run from
    // the oldest game to the newest. The copy spares the answer itself.
    const oldestFirst = [...scores].sort((a, b) => Date.parse(a.gameDate) - Date.parse(b.gameDate));
    const rows = toGamePlayerScoreRows(oldestFirst, this.dateFormatter);
    this.showDevelopment(toScoreDevelopment(this.ownRows(rows), this.core.isMobileDevice));
    // Comes after the development on purpose: sort() rearranges rows in place, and done earlier it
    // would put the games of the chart in order of score.
    this.shownGames = this.gameTableData = rows.sort((a, b) => Number(b.playerScore) - Number(a.playerScore));
  }

  /** The answer also tells of the opponents. */
  private ownRows(rows: readonly GamePlayerScoreRow[]): readonly GamePlayerScoreRow[] {
    const [team] = this.selectedTeams;
    // Under "TEAMS" all rows count, whichever team they belong to.
    return this.selectedTab === 'OVERVIEW' ? rows.filter(({ teamName }) => teamName === team?.name) : rows;
  }

  private showDevelopment(games: readonly ScoreDevelopmentEntry[]): void {
    // Each series takes one field from the same list of games, so its values line up with the
    // labels below by position.
    const seriesOf = (label: string, field: 'score' | 'scorePos' | 'scoreNeg', color: string): ChartSeries => ({
      ...{ label, color },
      data: games.map((game) => game[field]),
    });
    this.developmentOfPlayerScore = games;
    this.lineChartScoreLabels = games.map(({ game }) => inLinesOfChart(game));
    this.lineChartScoreData = [seriesOf('Player Score', 'score', BAR_COLORS[0])];
    this.lineChartScorePosNegData = [
      seriesOf('Score Positive', 'scorePos', BAR_COLORS[0]),
      seriesOf('Score Negative', 'scoreNeg', BAR_COLORS[1]),
    ];
  }
}
