/*
 * Lets the user choose type, team, player and games, and tells the page when the choice is usable.
 * A new type or team first clears everything below it and emits `incomplete`; then the lists are
 * read, and only when a team's games are listed does `announce` hand out a selection. Requests can
 * overlap, so after each wait the code asks whether its choice is still the newest before it
 * touches the shared `selection` or the lists. `openSelection` takes the same path for saved
 * games, with a wider search.
 */
import { AsyncPipe } from '@angular/common';
import { Component, EventEmitter, inject, Input, type OnInit, Output } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { IonRadio, IonRadioGroup } from '@ionic/angular';
import { NgSelectComponent } from '@ng-select/ng-select';
import { TranslatePipe } from '@ngx-translate/core';
import { BehaviorSubject } from 'rxjs';
import type { GameType } from '../../api/model/game.model';
import type { DashboardGameOption, DashboardPlayerOption, DashboardTeamOption } from '../../api/model/statistics.model';
import type { CompleteSelection, TargetSelection } from '../../core/clip-search.model';
import { CoreService } from '../../core/core.service';
import { showIconToast } from '../../core/feedback/toasts';
import { Logger } from '../../core/logger';
import { newestSix, seasonIds } from '../../dashboards/selection/choices';
import { GamesPickerComponent } from '../../dashboards/selection/games-picker.component';
import { trackChoices } from '../../stats-data/newest-choice';

const TOAST_DURATION = 5_000;

/**
 * `basicPlayers` is set only when the games were found in "Basic". Its presence, even as an empty
 * list, tells `readTeam` to switch the type.
 */
interface FoundGames {
  games: DashboardGameOption[];
  basicPlayers?: DashboardPlayerOption[];
}

/** Whose games, figures and clips a scouting page shows. Each selection that it hands out is a record of its own. */
@Component({
  selector: 'app-type-player-team-game-selector',
  imports: [AsyncPipe, FormsModule, GamesPickerComponent, IonRadio, IonRadioGroup, NgSelectComponent, TranslatePipe],
  templateUrl: './type-player-team-game-selector.component.html',
  styleUrl: './type-player-team-game-selector.component.scss',
})
export class TypePlayerTeamGameSelectorComponent implements OnInit {
  private readonly core = inject(CoreService);
  private readonly dashboardsService = this.core.dashboardsService;
  private readonly logger = inject(Logger);
  /**
   * Each call starts a choice and returns a check that holds until the next one starts. Types and
   * teams are tracked apart, so choosing a team doesn't discard a list of teams that is still
   * loading.
   */
  private readonly beginTypeChoice = trackChoices();
  /** A player chosen meanwhile doesn't stop the games of his team. */
  private readonly beginTeamChoice = trackChoices();

  @Input() displayModeSelector = false;
  @Input() displayTeamSelector = false;
  @Input() displayPlayerSelector = false;
  @Input() displayGameSelector = false;
  @Input() displayAllSelectors = false;
  @Input() playerSelectionRequired = false;

  @Output() readonly selectionChange = new EventEmitter<TargetSelection>();
  /** Follows `selectionChange` when everything that the page needs is chosen. */
  @Output() readonly complete = new EventEmitter<CompleteSelection>();
  /** Something that the page needs is no longer chosen: what it shows belongs to nobody in the form. */
  @Output() readonly incomplete = new EventEmitter<void>();
  @Output() readonly gamesList = new EventEmitter<DashboardGameOption[]>();
  @Output() readonly onGamesSelect = new EventEmitter<DashboardGameOption[]>();

  protected readonly typeOptions = [
    { type: 'COMPLETE_MODE', label: 'Complete' },
    { type: 'LITE_MODE', label: 'Basic' },
  ] as const;
  readonly teams$ = new BehaviorSubject<DashboardTeamOption[]>([]);
  readonly players$ = new BehaviorSubject<DashboardPlayerOption[]>([]);
  readonly games$ = new BehaviorSubject<DashboardGameOption[]>([]);
  readonly gameSelection$ = new BehaviorSubject<DashboardGameOption[]>([]);
  /**
   * Partly replaced and partly changed in place, so it must not leave the form itself; `announce`
   * emits copies.
   */
  protected selection: TargetSelection = { type: 'COMPLETE_MODE' };
  /** The team whose games are listed. */
  private teamOfGames?: number;

  ngOnInit(): void {
    this.startType('COMPLETE_MODE');
  }

  onTypeChange(type: GameType): void {
    // Choosing the current type again would otherwise clear the team and its games.
    if (type !== this.selection.type) this.startType(type);
  }

  async onTeamChange(teamId: number | null): Promise<void> {
    if (!teamId) return;
    const games = await this.readTeam(teamId);
    // No games means that the read failed or was overtaken; `readTeam` has dealt with both.
    if (games) this.onGamesChange(newestSix(games));
  }

  onPlayerChange(playerId: number | null | undefined): void {
    this.choosePlayer(playerId);
    this.announce();
  }

  onGamesChange(games: DashboardGameOption[]): void {
    // The dashboards service gets the games before any listener hears of them.
    this.dashboardsService.setSeason(games);
    this.gameSelection$.next(games);
    this.onGamesSelect.emit(games);
    // Ids are joined in the order given, so games 11 and 10 become '11,10'. With no games this is
    // an empty string, which `isComplete` treats as nothing chosen.
    this.selection.games = games.map(({ gameId }) => gameId).join(',');
    // Looks the player up again, because `openSelection` sets only his id. Without this the record
    // would lack his name, position and number.
    this.choosePlayer(this.selection.player);
    this.announce();
  }

  /** Opens a saved selection, and tells of it once it is whole. Games that are gone are left out. */
  async openSelection(teamId: number, gameIds: readonly number[], playerId?: number): Promise<void> {
    const games = await this.readTeam(teamId, gameIds);
    if (!games) return;
    // Keeps the order of the saved ids and drops those not found: with [8, 5] saved and only 8
    // among the games, [8] is left.
    const chosen = gameIds.flatMap((id) => games.find(({ gameId }) => gameId === id) ?? []);
    if (!chosen.length) this.fail('The games of this selection no longer exist.');
    // Has to follow `readTeam`, which clears the player.
    this.selection.player = playerId;
    this.onGamesChange(chosen.length ? chosen : newestSix(games));
  }

  private startType(type: GameType): void {
    // The returned check isn't needed; the call itself outdates a team that is still loading, so
    // its games can't appear under the new type.
    this.beginTeamChoice();
    // Must come before `forgetTeam`, whose `incomplete` event should find no old team or player in
    // the selection.
    this.selection = { ...this.selection, type, team: undefined, player: undefined };
    this.forgetTeam();
    void this.readTeams(type);
  }

  private async readTeams(type: GameType): Promise<void> {
    // Separate from the team choice: `changeToBasic` also calls this, and the team it has just
    // loaded must stay valid.
    const isNewest = this.beginTypeChoice();
    this.dashboardsService.resetTeamsNames();
    try {
      const teams = await this.dashboardsService.getTeams(type);
      if (isNewest()) this.teams$.next(teams);
    } catch (error) {
      this.logger.error('The teams of a scouting form could not be read', error);
      // The error is logged in either case, but the user hears only of a failure that concerns the
      // type now chosen.
      if (isNewest()) this.fail('The teams could not be loaded.');
    }
  }

  /** Resolves with the team's games. With nothing after a failure, or when something else was chosen meanwhile. */
  private async readTeam(teamId: number, wanted: readonly number[] = []): Promise<DashboardGameOption[] | undefined> {
    const isNewest = this.beginTeamChoice();
    // The player of the former team goes at once. One chosen after this line, while the games
    // load, is kept.
    this.selection = { ...this.selection, team: teamId, player: undefined };
    this.forgetTeam();
    try {
      const players = await this.dashboardsService.getTeamPlayers(teamId, this.selection.type);
      // Repeated after each wait, since another team or type may have been chosen in between.
      // Without it a slow answer would overwrite the lists of the newer choice.
      if (!isNewest()) return undefined;
      // Thrown so that a missing answer takes the same way out as a failed request, through the
      // catch below.
      if (!players) throw new Error('Its players are missing');
      this.players$.next(players);
      const { games, basicPlayers } = await this.findGames(teamId, wanted);
      if (!isNewest()) return undefined;
      // Done before the games are published, so that listeners to the list already see the right
      // type and players.
      if (basicPlayers) this.changeToBasic(basicPlayers);
      // From here on `announce` speaks. It is set only once the games have arrived, so a player
      // chosen earlier stays unannounced until `onGamesChange`.
      this.teamOfGames = teamId;
      this.games$.next(games);
      this.gamesList.emit(games);
      return games;
    } catch (error) {
      this.logger.error('The games of a team could not be read', error);
      // A failure of an overtaken request must not clear the team chosen since.
      if (!isNewest()) return undefined;
      this.selection = { ...this.selection, team: undefined, player: undefined }; // so that it can be chosen again
      // The players may have arrived before the games failed, and they belong to a team that is no
      // longer chosen.
      this.players$.next([]);
      this.fail('The games of this team could not be loaded.');
      return undefined;
    }
  }

  /**
   * A saved selection names neither season nor type: what isn't listed is looked for in all seasons, then in "Basic".
   * Games found there come with the players who have basic figures.
   */
  private async findGames(teamId: number, wanted: readonly number[]): Promise<FoundGames> {
    const read = (seasons: string, type: GameType) =>
      this.dashboardsService.generateSeason(teamId, false, seasons, type, true);
    const type = this.selection.type ?? 'COMPLETE_MODE';
    const listed = await read(seasonIds(this.core, null), type);
    // The wanted ids that a list lacks. With nothing wanted it is empty, so an ordinary change of
    // team ends after the first read.
    const missing = (games: DashboardGameOption[]) => wanted.filter((id) => !games.some(({ gameId }) => gameId === id));
    if (!missing(listed).length) return { games: listed };

    const allSeasons = seasonIds(this.core, this.core.seasonService.seasons$.value);
    // Adds only wanted games that aren't listed yet, so there are no duplicates and no unrelated
    // games of other seasons. With [8, 5] wanted, none listed and [9, 8] found, just 8 is added.
    const older = (await read(allSeasons, type)).filter(({ gameId }) => missing(listed).includes(gameId));
    const games = [...listed, ...older];
    // One wanted game is enough to stay with this type; the others count as gone. Of [8, 5] one is
    // missing, and 1 < 2 ends the search.
    if (missing(games).length < wanted.length || type === 'LITE_MODE') return { games };

    const basic = await read(allSeasons, 'LITE_MODE');
    // None of them is in "Basic" either, so the form stays with the type and games it had.
    if (missing(basic).length === wanted.length) return { games };
    // The fallback to an empty list matters: undefined would mean that the type stays, although
    // these games are basic ones.
    return { games: basic, basicPlayers: (await this.dashboardsService.getTeamPlayers(teamId, 'LITE_MODE')) ?? [] };
  }

  /** Team and player stay. */
  private changeToBasic(players: DashboardPlayerOption[]): void {
    // Changed in place rather than through `startType`, which would forget the team that is being
    // opened. The list of teams depends on the type and is read anew.
    this.selection.type = 'LITE_MODE';
    this.players$.next(players);
    void this.readTeams('LITE_MODE');
  }

  private forgetTeam(): void {
    // Silences `announce` before the lists are emptied, so a reaction to an empty list can't send
    // out a record of the old team.
    this.teamOfGames = undefined;
    this.selection.games = undefined;
    for (const list$ of [this.players$, this.games$, this.gameSelection$]) list$.next([]);
    this.incomplete.emit();
    this.dashboardsService.resetIndividual();
    this.dashboardsService.resetIndividualAggregated();
    this.dashboardsService.resetSeasonOptions();
    this.dashboardsService.resetTeamPlayerName();
    this.dashboardsService.resetPlayByPlays();
  }

  /**
   * Changes the selection without emitting. Clearing the player drops only his id; name, position
   * and number stay in the record, so `player` is what tells whether one is chosen.
   */
  private choosePlayer(playerId: number | null | undefined): void {
    this.selection.player = playerId ?? undefined;
    if (!playerId) return;
    const player = this.players$.value.find(({ id }) => id === playerId);
    this.selection.playerPosition = player?.position;
    if (!player) return;
    this.selection.playerName = player.name;
    // A missing number stays undefined; `String(null)` would put the word 'null' into the record.
    this.selection.playerBackNumber = player.jersey === null ? undefined : String(player.jersey);
  }

  /** Only about a team whose games are listed: the record would join it with those of another one. */
  private announce(): void {
    const { selection, teamOfGames: team } = this;
    if (!team) return;
    this.selectionChange.emit({ ...selection });
    // `team` is passed on its own because `teamOfGames` is known to be set here, as
    // `CompleteSelection` needs.
    if (this.isComplete) this.complete.emit({ ...selection, team, games: selection.games ?? '' });
    else this.incomplete.emit();
  }

  /**
   * Only selectors that the page displays can hold it back, and a player only if he is also
   * required. With neither displayed, a team with its games listed is enough.
   */
  private get isComplete(): boolean {
    const { player, games } = this.selection;
    const lacksPlayer = this.displayPlayerSelector && this.playerSelectionRequired && !player;
    return !lacksPlayer && !(this.displayGameSelector && !games);
  }

  /**
   * `message` is the English text, which serves as the key for the translation.
   */
  private fail(message: string): void {
    void showIconToast(this.core.toastCtrl, 'danger', this.core.trans.instant(message), TOAST_DURATION);
  }
}
