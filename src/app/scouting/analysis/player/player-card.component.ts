/*
 * Turns a player's aggregate figures into texts and shows them on a card. fillPlayerInfo merges
 * team, figures and selection into a PlayerCardInfo; the component's player setter makes labelled
 * figures of it, and the template hands those to the shared figure card. NOBODY supplies the
 * placeholders, both for single fields that no source knows and for a card without a player.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { americanFootballOutline, barChartOutline, footballOutline, hourglassOutline } from 'ionicons/icons';
import type { PlayerStatsAggregate } from '../../../api/model/statistics.model';
import type { Team } from '../../../accounts/team.model';
import type { TargetSelection } from '../../../core/clip-search.model';
import { failedShotsOf } from '../../../stats-data/possession-events';
import { formatFigure } from '../../../stats-library/figure-text';
import { formatMinutesSeconds } from '../../../stats-library/time-text';
import { type CardFigure, FigureCardComponent } from '../panels/figure-card.component';

// Runs once, when the module loads. Ionicons also registers each icon under its dashed name, which
// the setter uses: hourglassOutline is found as 'hourglass-outline'.
addIcons({ americanFootballOutline, barChartOutline, footballOutline, hourglassOutline });

/** Every text as it is shown. */
export interface PlayerCardInfo {
  playerTeamName: string;
  playerPosition: string;
  playerName: string;
  playerBackNumber: string;
  /**
   * Filled from the team's own player alone, so a player known only from the figures has no
   * picture.
   */
  imageUrl?: string;
  totalTime: string;
  totalGamesPlayed: string;
  totalPlayerScore: string;
  totalFailedShots: string;
  totalSaves: string;
  totalGoals: string;
}

/**
 * Team name and player name pass through the translate pipe in the template, so these two
 * placeholders serve as translation keys too.
 */
const NOBODY: PlayerCardInfo = {
  playerTeamName: 'Team Name',
  playerPosition: 'POS',
  playerName: 'Player',
  playerBackNumber: '00',
  totalTime: '0',
  totalGamesPlayed: '0',
  totalPlayerScore: '0',
  totalFailedShots: '0',
  totalSaves: '0',
  totalGoals: '0',
};

/** The own team knows its players best; then come the figures, then the form. */
export function fillPlayerInfo(
  figures: PlayerStatsAggregate,
  team: Team | undefined,
  selection: TargetSelection,
): PlayerCardInfo {
  const player = team?.players.find(({ id }) => id === selection.player);
  // A player found in the team decides alone: if the backNumber is missing there, the card shows
  // '00' and not the number from the figures. Position and name fall through source by source
  // instead.
  const backNumber = player ? player.backNumber : (figures.playerBackNumber ?? selection.playerBackNumber);
  return {
    playerTeamName: team?.teamname ?? NOBODY.playerTeamName,
    playerPosition: player?.position ?? figures.playerPosition ?? selection.playerPosition ?? NOBODY.playerPosition,
    playerName: player?.name ?? figures.playerName ?? selection.playerName ?? NOBODY.playerName,
    playerBackNumber: String(backNumber ?? NOBODY.playerBackNumber),
    imageUrl: player?.imageUrl,
    totalTime: formatMinutesSeconds(Number(figures.totalTime)),
    totalGamesPlayed: String(figures.totalGamesPlayed),
    totalPlayerScore: formatFigure(Number(figures.totalPlayerScore)),
    totalFailedShots: String(failedShotsOf(figures)),
    totalSaves: String(figures.totalSaves),
    totalGoals: String(figures.totalGoals),
  };
}

/** The player that is analysed. */
@Component({
  selector: 'app-player-card',
  imports: [FigureCardComponent, TranslatePipe],
  template: `
    <app-figure-card
      [displaySaveButton]="displaySaveButton"
      [figures]="figures"
      [names]="[
        info.playerTeamName | translate,
        info.playerName | translate,
        info.playerPosition.toUpperCase() + ' ' + info.playerBackNumber,
      ]"
      [picture]="info.imageUrl"
      (buttonClicked)="buttonClicked.emit(true)"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PlayerCardComponent {
  /**
   * Sets info and figures together, so the card never mixes two players. Three failed shots and
   * five saves make the pair "3 / 5".
   */
  @Input({ required: true }) set player(player: PlayerCardInfo | undefined) {
    this.info = player ?? NOBODY;
    const { totalTime, totalGamesPlayed, totalPlayerScore, totalFailedShots, totalSaves, totalGoals } = this.info;
    this.figures = [
      { label: 'Minutes Played', value: totalTime, icon: 'hourglass-outline' },
      { label: 'Games Played', value: totalGamesPlayed, icon: 'american-football-outline' },
      { label: 'Player Score', value: totalPlayerScore, icon: 'bar-chart-outline' },
      { label: 'Fail Shots Save', value: `${totalFailedShots} / ${totalSaves}`, isPair: true },
      { label: 'Goals', value: totalGoals, icon: 'football-outline' },
    ];
  }
  @Input() displaySaveButton = false;
  @Output() readonly buttonClicked = new EventEmitter<true>();

  /**
   * Field initialisers run before Angular sets the first input, so they can't overwrite what the
   * setter stores.
   */
  protected info = NOBODY;
  protected figures: readonly CardFigure[] = [];
}
