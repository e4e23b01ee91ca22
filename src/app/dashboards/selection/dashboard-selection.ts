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
import { Reads, tellFailure } from '../reads';
import { gameTypeOptions, type GameTypeOption, isGameType, newestSix, seasonIds } from './choices';

/** The choices above a dashboard. Each reads what the next one needs, and a newer one ends the steps of an older one. */
@Directive()
export abstract class DashboardSelection<PrintConf extends object> implements OnInit {
  protected readonly core = inject(CoreService);
  protected readonly dashboardsService = this.core.dashboardsService;
  private readonly playersService = inject(PlayersService);
  private readonly logger = inject(Logger);
  private readonly beginChoice = trackChoices();
  // Those of a former choice don't count any more.
  private reads = new Reads();
  private gameReads = new Reads();
  private figureReads = new Reads();
  private link: Params = {};
  private hasOpened = false;
  /** The games of the chosen team, and the seasons that they are from. Absent until the team is there. */
  private offer?: { games: DashboardGameOption[]; seasons: Season[] | null };

  typeOptions: GameTypeOption[] = [];
  selectedType: GameType | null = null;
  selectedTeam: number | null = null;
  selectedSeasons: Season[] | null = null;
  readonly teams$ = this.dashboardsService.teamNames$;
  /** The chosen games. None stands for all. */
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
  /** Empties figures that another page has read: those of somebody else, or over other games. */
  protected abstract forgetOthers(gameIds: string): void;
  /** Nothing while there is nobody to report on. */
  protected abstract printConfOf(games: DashboardGameOption[]): PrintConf | undefined;
  /** For a dashboard that also needs the players of a team. */
  protected readPlayers?(teamId: number): Promise<unknown>;
  playerChange?(playerId: number | null): void;

  /** The bar tells that something is on its way. A report has to wait for it, or it would tell of the former choice. */
  get isReading(): boolean {
    return this.reads.areUnderWay || this.figureReads.areUnderWay;
  }

  /** None while others are on their way: a list that opened now would keep the former ones. */
  get gamesOnOffer(): readonly DashboardGameOption[] | null {
    return this.gameReads.areUnderWay || !this.offer ? null : this.offer.games;
  }

  async ngOnInit(): Promise<void> {
    const isNewest = this.begin();
    await this.playersService.getMyTeamFoldersData();
    this.typeOptions = gameTypeOptions(this.core);
    const basicTeams = await this.answerTo(isNewest, this.dashboardsService.getTeams('LITE_MODE'));
    this.hasOpened = true;
    if (!isNewest()) return;
    if (isGameType(this.link['type'])) await this.followLink();
    else if (basicTeams?.length === 0) await this.onTypeChange('COMPLETE_MODE');
  }

  /** True when the teams are there and nothing else was chosen meanwhile. */
  async onTypeChange(type: GameType, linkFailure?: string): Promise<boolean> {
    const isNewest = this.begin();
    this.selectedType = type;
    this.leaveTeam();
    this.dashboardsService.resetTeamsNames();
    const teams = await this.answerTo(isNewest, this.dashboardsService.getTeams(type), linkFailure);
    if (!teams && isNewest()) this.selectedType = null; // so that it can be chosen again
    return !!teams;
  }

  /** True when the team's games are there and nothing else was chosen meanwhile. */
  async teamChange(teamId: number | null, linkFailure?: string): Promise<boolean> {
    if (!teamId) return false;
    const isNewest = this.begin();
    this.selectedType ??= 'LITE_MODE'; // until a type is chosen, its teams are listed
    this.leaveTeam();
    this.selectedTeam = teamId;
    this.season$.next([]);
    const games = await this.answerTo(isNewest, this.generateSeason(teamId), linkFailure);
    const players = games && this.readPlayers ? await this.reads.add(this.readPlayers(teamId)) : [];
    if (!isNewest()) return false;
    if (!players) tellFailure(this.core);
    if (games) this.offerGames(games);
    else this.selectedTeam = null; // so that it can be chosen again
    return !!games;
  }

  async seasonsChange(): Promise<void> {
    const { offer, selectedTeam } = this;
    if (!selectedTeam) return;
    if (!offer) return void (await this.teamChange(selectedTeam));
    const isNewest = this.begin();
    const games = await this.answerTo(isNewest, this.generateSeason(selectedTeam));
    if (games) this.offerGames(games);
    else if (isNewest()) this.selectedSeasons = offer.seasons; // the figures are still theirs
  }

  /** To choose no game is a choice too: it stands for all. */
  seasonChange(games: DashboardGameOption[]): void {
    this.begin();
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
    const offer = this.gameReads.areUnderWay ? undefined : this.offer;
    this.forgetOthers(this.coveredGames.map(({ gameId }) => gameId).join(','));
    const teams = this.dashboardsService.getTeams(selectedType ?? 'LITE_MODE');
    if (!selectedTeam) return void (await this.answerTo(() => this.selectedType === selectedType, teams));
    const isNewest = this.begin();
    const lists = Promise.all([teams, this.generateSeason(selectedTeam), this.readPlayers?.(selectedTeam)]);
    const [, games] = (await this.answerTo(isNewest, lists, 'A dashboard could not read its choices again')) ?? [];
    if (!isNewest()) return;
    if (!offer) return this.seasonsChange();
    this.offer = { ...offer, games: games ?? offer.games };
    // Without new lists too: a report must not tell what the other page has read.
    this.seasonChange(this.season$.value);
  }

  /** Figures and records: the service tells of those that can't be read. */
  protected expect(...answers: Promise<unknown>[]): void {
    this.figureReads = new Reads();
    for (const answer of answers) void this.figureReads.add(answer);
  }

  /** Figures are asked for over the service's choice of games, which another page may have changed. */
  protected chooseGames(): void {
    this.dashboardsService.setSeason(this.coveredGames);
  }

  protected showDashboard(): void {
    if (this.selectedType) this.confData.next({ mode: this.selectedType });
  }

  private begin(): () => boolean {
    [this.reads, this.gameReads] = [new Reads(), new Reads()];
    return this.beginChoice();
  }

  private get coveredGames(): DashboardGameOption[] {
    return this.season$.value.length ? this.season$.value : (this.offer?.games ?? []);
  }

  private leaveTeam(): void {
    this.selectedTeam = null;
    this.offer = undefined;
    this.forgetTeam();
  }

  private offerGames(games: DashboardGameOption[]): void {
    this.offer = { games, seasons: this.selectedSeasons };
    this.seasonChange(newestSix(games));
  }

  private requestReport(kind?: { goalkeeperReport: true }): void {
    const conf = !this.isReading && this.printConfOf(this.coveredGames);
    if (conf) this.printConf.next({ ...conf, ...kind });
  }

  private generateSeason(teamId: number): Promise<DashboardGameOption[]> {
    const seasons = seasonIds(this.core, this.selectedSeasons);
    return this.gameReads.add(this.dashboardsService.generateSeason(teamId, false, seasons, this.selectedType!));
  }

  /** Nothing after a failure, and when something else was chosen meanwhile. With a text, a failure is only logged. */
  private async answerTo<Answer>(
    isNewest: () => boolean,
    answer: Promise<Answer>,
    logText?: string,
  ): Promise<Answer | undefined> {
    try {
      const given = await this.reads.add(answer);
      return isNewest() ? given : undefined;
    } catch (error) {
      this.logger.error(logText ?? 'A dashboard could not read its choices', error);
      if (isNewest() && !logText) tellFailure(this.core, error);
      return undefined;
    }
  }

  private async followLink(): Promise<void> {
    const { type, tid, pid } = this.link;
    if (!isGameType(type) || !(await this.onTypeChange(type, `Invalid type ${type}`))) return;
    if (await this.teamChange(parseInt(tid, 10), `Invalid tid ${tid}`)) this.playerChange?.(parseInt(pid, 10));
  }
}
