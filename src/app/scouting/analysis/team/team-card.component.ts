/*
 * Prepares and shows the card of the analysed team. fillTeamData joins three sources into plain
 * texts: the team kept by the club, the aggregate and the general stats. The component then
 * arranges these texts as labelled figures whenever its team input changes, and uses a set of
 * neutral texts while there is no team.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { Team } from '../../../accounts/team.model';
import type { BasicDataService, BasicOption } from '../../../core/basic-data/basic-data.service';
import { type CardFigure, FigureCardComponent } from '../panels/figure-card.component';
import { UNCOUNTED } from '../mappers/body-counts';
import type { TeamFigures } from './team-figures';

/** Every text as it is shown. */
export interface TeamCardInfo {
  teamName: string;
  teamCountry: string;
  teamLeague: string;
  /**
   * Stays undefined for a team that the club doesn't keep, and in the neutral texts.
   */
  shieldUrl?: string;
  /**
   * Counted from the selection, not from the stats: games "12,15,20" gives "3".
   */
  gamesPlayed: string;
  totalOffenseEvents: string;
  totalDefenseEvents: string;
  totalFailedShots: string;
  totalSaves: string;
  totalGoals: string;
}

/**
 * Stands in until a team is known. The name, country and league go through the translation like
 * real ones.
 */
const NO_TEAM: TeamCardInfo = {
  teamName: 'Team Name',
  teamCountry: 'Country',
  teamLeague: 'League',
  gamesPlayed: '-',
  totalOffenseEvents: '-',
  totalDefenseEvents: '-',
  totalFailedShots: '-',
  totalSaves: '-',
  totalGoals: '-',
};

/** Only a team that the club keeps has a shield, a country and a league. */
export function fillTeamData(
  { team: aggregate, target, generalStats }: Pick<TeamFigures, 'team' | 'target' | 'generalStats'>,
  team: Team | undefined,
  { countries, divisions }: Pick<BasicDataService, 'countries' | 'divisions'>,
): TeamCardInfo {
  // Already text in the general stats, so they pass through without formatting.
  const { totalFailedShots, totalSaves, totalGoals } = generalStats;
  // A kept team's own name wins over the one in the aggregate. Countries are reshaped first,
  // because nameOf compares a field called code. It ignores case, so "es" finds an option "ES"; a
  // code without a match is shown as it is, and a missing one becomes an empty text.
  return {
    teamName: team?.teamname ?? aggregate.teamName,
    teamCountry: nameOf(
      team?.country,
      countries.map(({ name, alpha2Code }) => ({ name, code: alpha2Code })),
    ),
    teamLeague: nameOf(team?.division, divisions),
    shieldUrl: team?.shieldUrl,
    gamesPlayed: String(target.games.split(',').length),
    totalOffenseEvents: UNCOUNTED,
    totalDefenseEvents: UNCOUNTED,
    totalFailedShots,
    totalSaves,
    totalGoals,
  };
}

/** Imported teams write codes in small letters, some a text of their own. */
const nameOf = (code = '', options: readonly BasicOption[]): string =>
  options.find((option) => option.code.toLowerCase() === code.toLowerCase())?.name ?? code;

/** The team that is analysed. */
@Component({
  selector: 'app-team-card',
  imports: [FigureCardComponent, TranslatePipe],
  template: `
    <app-figure-card
      [displaySaveButton]="displaySaveButton"
      [figures]="figures"
      [names]="[info.teamName | translate, (info.teamCountry | translate) + ' - ' + (info.teamLeague | translate)]"
      [picture]="info.shieldUrl"
      (buttonClicked)="buttonClicked.emit(true)"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TeamCardComponent {
  /**
   * Works out info and figures together, so the heading and the numbers can't drift apart. Failed
   * shots "8" and saves "11" become the single figure "8 - 11".
   */
  @Input({ required: true }) set team(team: TeamCardInfo | undefined) {
    this.info = team ?? NO_TEAM;
    const { gamesPlayed, totalOffenseEvents, totalDefenseEvents, totalFailedShots, totalSaves, totalGoals } = this.info;
    this.figures = [
      { label: 'Games Played', value: gamesPlayed },
      { label: 'Offense', value: totalOffenseEvents },
      { label: 'Defense', value: totalDefenseEvents },
      { label: 'Fail Shots Save', value: `${totalFailedShots} - ${totalSaves}`, isPair: true },
      { label: 'Goals', value: totalGoals },
    ];
  }
  @Input() displaySaveButton = false;
  @Output() readonly buttonClicked = new EventEmitter<true>();

  /**
   * Lets the template read info before the input has been set for the first time.
   */
  protected info = NO_TEAM;
  protected figures: readonly CardFigure[] = [];
}
