import { Directive, inject, Input, type OnInit } from '@angular/core';
import type { Params } from '@angular/router';
import { BehaviorSubject } from 'rxjs';
import type { Season } from '../../api/model/account.model';
import type { GameType } from '../../api/model/game.model';
import type { DashboardGameOption } from '../../api/model/statistics.model';
import { CoreService } from '../../core/core.service';
import { Logger } from '../../core/logger';
import { PlayersService } from '../../my-team/players.service';
import { trackChoices } from '../../stats-data/newest-choice';
import type { DashboardConf } from '../dashboard-conf.model';
import { gameTypeOptions, type GameTypeOption, isGameType, newestSix, seasonIds } from './choices';

/** The choices above a dashboard. Each reads what the next one needs, and a newer one ends the steps of an older one. */
@Directive()
export abstract class DashboardSelection<PrintConf extends object> implements OnInit {
  protected readonly core = inject(CoreService);
  protected readonly dashboardsService = this.core.dashboardsService;
  private readonly playersService = inject(PlayersService);
  private readonly logger = inject(Logger);
  // Other games may be chosen while the players of a new team are still on their way.
  private readonly beginTeamChoice = trackChoices();
  private readonly beginGamesChoice = trackChoices();
  private reads = 0;
  private link: Params = {};
  private hasOpened = false;

  typeOptions: GameTypeOption[] = [];
  selectedType: GameType | null = null;
  selectedTeam: number | null = null;
  selectedSeasons: Season[] | null = null;
  readonly teams$ = this.dashboardsService.teamNames$;
  readonly seasonOptions$ = this.dashboardsService.seasonOptions$;
  /** The chosen games. */
  readonly season$ = new BehaviorSubject<DashboardGameOption[]>([]);
  readonly confData = new BehaviorSubject<DashboardConf | null>(null);
  readonly printConf = new BehaviorSubject<PrintConf | null>(null);

  /** Those of the page's address. They may choose a type, a team and a player. */
  @Input() set queryParams(params: Params | null) {
    this.link = params ?? {};
    if (this.hasOpened) void this.followLink();
  }

  /** Empties what belongs to the former team. */
  protected abstract forgetTeam(): void;
  /** Asks for the figures over the chosen games, if there is somebody to ask for. */
  protected abstract readFigures(): void;
  /** Empties figures that another page has read for somebody else. */
  protected abstract forgetOthers(): void;
  /** Nothing while there is nobody to report on. */
  protected abstract printConfOf(games: DashboardGameOption[]): PrintConf | undefined;
  /** For a dashboard that also needs the players of a team. */
  protected readPlayers?(teamId: number): Promise<unknown>;
  playerChange?(playerId: number | null): void;

  /** The space below the bar is still empty then, so the bar tells that something is on its way. */
  get isReading(): boolean {
    return this.reads > 0;
  }

  async ngOnInit(): Promise<void> {
    const isNewest = this.beginTeamChoice();
    await this.playersService.getMyTeamFoldersData();
    this.typeOptions = gameTypeOptions(this.core);
    const basicTeams = await this.answerTo(isNewest, this.dashboardsService.getTeams('LITE_MODE'));
    this.hasOpened = true;
    if (!isNewest()) return;
    if (isGameType(this.link['type'])) await this.followLink();
    else if (basicTeams?.length === 0) await this.onTypeChange('COMPLETE_MODE');
  }

  /** True when the teams are there and nothing else was chosen meanwhile. */
  async onTypeChange(type: GameType): Promise<boolean> {
    const isNewest = this.beginTeamChoice();
    this.beginGamesChoice();
    this.selectedType = type;
    this.selectedTeam = null;
    this.forgetTeam();
    this.dashboardsService.resetTeamsNames();
    return !!(await this.answerTo(isNewest, this.dashboardsService.getTeams(type)));
  }

  /** True when the team's games are there and no other team was chosen meanwhile. */
  async teamChange(teamId: number | null): Promise<boolean> {
    if (!teamId) return false;
    const isNewestTeam = this.beginTeamChoice();
    const isNewestGames = this.beginGamesChoice();
    this.selectedType ??= 'LITE_MODE'; // until a type is chosen, its teams are listed
    this.selectedTeam = teamId;
    this.forgetTeam();
    const games = await this.answerTo(isNewestTeam, this.generateSeason(teamId), `Invalid tid ${teamId}`);
    if (!games) {
      if (isNewestTeam()) this.selectedTeam = null; // so that it can be chosen again
      return false;
    }
    if (this.readPlayers) await this.reading(this.readPlayers(teamId));
    if (!isNewestTeam()) return false;
    if (isNewestGames()) this.seasonChange(newestSix(games));
    return true;
  }

  async seasonsChange(): Promise<void> {
    if (!this.selectedTeam || !this.selectedType) return;
    const games = await this.answerTo(this.beginGamesChoice(), this.generateSeason(this.selectedTeam));
    if (games) this.seasonChange(newestSix(games));
  }

  /** To choose no game is a choice too: it stands for all. */
  seasonChange(games: DashboardGameOption[]): void {
    this.beginGamesChoice();
    this.dashboardsService.setSeason(games);
    this.season$.next(games);
    this.readFigures();
  }

  print(): void {
    this.requestReport();
  }

  printGkReport(): void {
    this.requestReport({ goalkeeperReport: true });
  }

  /** For a page that comes back as it was left: meanwhile another one may have read into the same streams. */
  async readAgain(): Promise<void> {
    const { selectedTeam, selectedType } = this;
    const isNewest = this.beginGamesChoice();
    this.forgetOthers();
    const teams = this.dashboardsService.getTeams(selectedType ?? 'LITE_MODE');
    if (!selectedTeam) return void (await this.answerTo(isNewest, teams));
    const lists = [teams, this.generateSeason(selectedTeam), this.readPlayers?.(selectedTeam)];
    if (await this.answerTo(isNewest, Promise.all(lists))) this.seasonChange(this.season$.value);
  }

  /** Counts what is on its way. Whoever doesn't wait for the answer needn't care for a failure. */
  protected reading<Answer>(answer: Promise<Answer>): Promise<Answer> {
    const end = () => void this.reads--;
    this.reads++;
    answer.then(end, end);
    return answer;
  }

  protected showDashboard(): void {
    if (this.selectedType) this.confData.next({ mode: this.selectedType });
  }

  private requestReport(kind?: { goalkeeperReport: true }): void {
    const conf = this.printConfOf(this.season$.value.length ? this.season$.value : this.seasonOptions$.value);
    if (conf) this.printConf.next({ ...conf, ...kind });
  }

  private generateSeason(teamId: number): Promise<DashboardGameOption[]> {
    const seasons = seasonIds(this.core, this.selectedSeasons);
    return this.dashboardsService.generateSeason(teamId, false, seasons, this.selectedType!);
  }

  /** Nothing after a failure, and when something else was chosen meanwhile. */
  private async answerTo<Answer>(
    isNewest: () => boolean,
    answer: Promise<Answer>,
    failure = 'A dashboard could not read its choices',
  ): Promise<Answer | undefined> {
    try {
      const given = await this.reading(answer);
      return isNewest() ? given : undefined;
    } catch (error) {
      this.logger.error(failure, error);
      return undefined;
    }
  }

  private async followLink(): Promise<void> {
    const { type, tid, pid } = this.link;
    if (!isGameType(type) || !(await this.onTypeChange(type))) return;
    if (await this.teamChange(parseInt(tid, 10))) this.playerChange?.(parseInt(pid, 10));
  }
}
