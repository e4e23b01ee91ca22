import type { Season } from '../../api/model/account.model';
import type { DashboardGameOption } from '../../api/model/statistics.model';
import type { CoreService } from '../../core/core.service';
import { trackChoices } from '../../stats-data/newest-choice';
import { Reads } from '../reads';
import { newestSix, seasonIds } from '../selection/choices';
import { TEAM_PARTS } from '../team/team-figures';
import type { TeamChoices } from '../team-choices';
import { type ComparedTeam, NO_TEAM, type TeamAnswers, toComparedTeam } from './compared-team';

/** One of two teams that are compared: what is chosen for it, and its figures. */
export class ComparedSide {
  private readonly beginChoice = trackChoices();
  private readonly beginFigures = trackChoices();
  private gameReads = new Reads();
  private seasonsOnOffer: Season[] | null = null;

  teamId: number | null = null;
  selectedSeasons: Season[] | null = null;
  /** The team's games, newest first, and those that are chosen. */
  seasonOptions: readonly DashboardGameOption[] = [];
  season: DashboardGameOption[] = [];
  /** All figures change at once, so that a name always heads its own. */
  team: ComparedTeam;
  private readonly noTeam: ComparedTeam;

  constructor(
    private readonly comparison: Pick<TeamChoices, 'selectedType' | 'answerTo'>,
    private readonly core: CoreService,
    readonly second: boolean,
  ) {
    this.team = this.noTeam = { ...NO_TEAM, name: core.trans.instant(this.label) };
  }

  get label(): string {
    return this.second ? 'TEAM 2' : 'TEAM 1';
  }

  get hasFigures(): boolean {
    return this.team !== this.noTeam;
  }

  /** Until then the games on offer are those of the former seasons. */
  get areGamesComing(): boolean {
    return this.gameReads.areUnderWay;
  }

  /** For another team or type of game. What is under way doesn't come any more. */
  forget(): void {
    this.beginChoice();
    this.beginFigures();
    this.teamId = null;
    this.team = this.noTeam;
    this.seasonOptions = this.season = [];
  }

  async teamChange(teamId: number | null): Promise<void> {
    if (!teamId) return;
    this.forget();
    this.teamId = teamId;
    await this.seasonsChange();
  }

  async seasonsChange(): Promise<void> {
    const isNewest = this.beginChoice();
    if (!this.teamId || !this.comparison.selectedType) return;
    const games = await this.readGames(isNewest);
    if (!isNewest()) return;
    if (games) return this.offer(games);
    if (!this.seasonOptions.length) return this.forget(); // so that the team can be chosen again
    this.selectedSeasons = this.seasonsOnOffer; // the figures are still theirs
  }

  /** To choose none of the games is a choice too: it stands for all. */
  seasonChange(games: DashboardGameOption[]): void {
    if (!this.seasonOptions.length) return;
    this.season = games;
    void this.readFigures();
  }

  /** A game may have another result now. */
  async readAgain(): Promise<void> {
    if (this.seasonOptions.length) await this.readFigures(this.team);
  }

  private readGames(isNewest: () => boolean): Promise<DashboardGameOption[] | undefined> {
    const { comparison, core, second, teamId } = this;
    const seasons = seasonIds(core, this.selectedSeasons);
    this.gameReads = new Reads(); // nobody waits for those of a former choice
    const request = core.dashboardsService.generateSeason(teamId!, second, seasons, comparison.selectedType!);
    return comparison.answerTo(this.gameReads.add(request), isNewest);
  }

  private offer(games: readonly DashboardGameOption[]): void {
    this.seasonsOnOffer = this.selectedSeasons;
    this.seasonOptions = games;
    this.season = newestSix(games);
    void this.readFigures();
  }

  /** Until the figures are there, and when they can't be read, those of another choice don't stay. */
  private async readFigures(meanwhile = this.noTeam): Promise<void> {
    const isNewest = this.beginFigures();
    this.team = meanwhile;
    const { accountEquipoService, i18nService } = this.core;
    const type = this.comparison.selectedType!;
    const answers = await this.comparison.answerTo(this.readAnswers());
    const teamAccountId = accountEquipoService.selectedAccountEquipo$.value?.id;
    const figures = answers && (await toComparedTeam(answers, type, teamAccountId, (text) => i18nService.tg(text)));
    if (figures && isNewest()) this.team = { ...figures, name: answers.team.teamName || this.noTeam.name };
  }

  /** Nothing when the team's own figures could not be read. */
  private async readAnswers(): Promise<TeamAnswers | undefined> {
    const { comparison, core, second, teamId } = this;
    const { dashboardsService: service } = core;
    // Said with each request, since other pages choose games there too.
    service.setSeason(this.season.length ? this.season : [...this.seasonOptions], second);
    const records = service.getPlayByPlayForGameSystem(teamId!, second);
    const parts = await service.getTeamStats(teamId!, second, null, comparison.selectedType!, TEAM_PARTS);
    const [team, players, lastGames, gameSystem] = await Promise.all([
      parts.teamStatsAggregate,
      parts.getPlayerStatisticsAggregatedByTeamAndGame,
      parts.getLast6TeamEssentialsForPhaseAndPace?.catch(() => []),
      records,
    ]);
    return team ? { team, players: players ?? [], lastGames: lastGames ?? [], gameSystem } : undefined;
  }
}
