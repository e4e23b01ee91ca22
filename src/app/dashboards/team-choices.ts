import { Directive, inject, type OnInit } from '@angular/core';
import type { Season } from '../api/model/account.model';
import type { GameType } from '../api/model/game.model';
import type { DashboardGameOption, DashboardTeamOption } from '../api/model/statistics.model';
import { CoreService } from '../core/core.service';
import { Logger } from '../core/logger';
import { trackChoices } from '../stats-data/newest-choice';
import { Reads, tellFailure } from './reads';
import { gameTypeOptions, type GameTypeOption, seasonIds } from './selection/choices';

/**
 * The type of game and the teams to choose from, with which every comparison begins. What its own requests bring stays
 * with the page, whatever other pages read meanwhile.
 */
@Directive()
export abstract class TeamChoices implements OnInit {
  protected readonly core = inject(CoreService);
  protected readonly dashboardsService = this.core.dashboardsService;
  private readonly logger = inject(Logger);
  private readonly beginTypeChoice = trackChoices();
  private readonly reads = new Reads();
  private gameReads = new Reads();

  typeOptions: GameTypeOption[] = [];
  selectedType: GameType | null = null;
  teamOptions: readonly DashboardTeamOption[] = [];

  /** The bar above the figures tells that something is on its way. */
  get isReading(): boolean {
    return this.reads.areUnderWay;
  }

  /** Until then the games on offer are those of the former choice. */
  protected get areGamesComing(): boolean {
    return this.gameReads.areUnderWay;
  }

  ngOnInit(): void {
    this.typeOptions = gameTypeOptions(this.core);
    void this.offerTeams();
  }

  async onTypeChange(type: GameType): Promise<void> {
    this.selectedType = type;
    this.teamOptions = [];
    this.forgetTeams();
    await this.readTeams(type);
  }

  /** Where nobody has played basic games, the type is clear. */
  protected async offerTeams(): Promise<void> {
    this.teamOptions = [];
    const basicTeams = await this.readTeams('LITE_MODE');
    if (basicTeams?.length === 0) await this.onTypeChange('COMPLETE_MODE');
  }

  /** The teams of another type aren't on offer any more. */
  protected abstract forgetTeams(): void;

  /**
   * Nothing after a failure, which the log keeps. Of teams and games that can't be read the user is told, if he still
   * waits for them; of figures the service tells.
   */
  async answerTo<Answer>(request: Promise<Answer>, isTold = () => false): Promise<Answer | undefined> {
    try {
      return await this.reads.add(request);
    } catch (error) {
      this.logger.error('A comparison could not read what it needs', error);
      if (isTold()) tellFailure(this.core, error);
      return undefined;
    }
  }

  /** The games of all these teams, newest first. Nothing before a type and a team are chosen, and after a failure. */
  protected async readGames(
    teams: readonly DashboardTeamOption[],
    seasons: readonly Season[] | null,
    isNewest: () => boolean,
  ): Promise<readonly DashboardGameOption[] | undefined> {
    const { core, dashboardsService: service, selectedType } = this;
    if (!teams.length || !selectedType) return undefined;
    this.gameReads = new Reads(); // nobody waits for those of a former choice
    const request = service.generateSeasonsTotal(teams, seasonIds(core, seasons), selectedType);
    return this.answerTo(
      this.gameReads.add(request).then(() => service.seasonOptionsTotal$.value),
      isNewest,
    );
  }

  private async readTeams(type: GameType): Promise<DashboardTeamOption[] | undefined> {
    const isNewest = this.beginTypeChoice();
    const teams = await this.answerTo(this.dashboardsService.getTeams(type), isNewest);
    if (!isNewest()) return undefined;
    if (teams) this.teamOptions = teams;
    else this.selectedType = null; // so that it can be chosen again
    return teams;
  }
}
