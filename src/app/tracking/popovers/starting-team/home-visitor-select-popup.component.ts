/*
 * Shows both teams of the current game as two buttons and hands the tapped side back to whoever
 * opened the popover. The names are read once from the game service during construction, while the
 * badge colours arrive later from the storage service, so the buttons work before the colours are
 * there. A tap dismisses the popover with 'HOME' or 'VISITOR' as its data.
 */
import { Component, inject, Input } from '@angular/core';
import { PopoverController } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { CoreService } from '../../../core/core.service';
import type { TeamMarker } from '../../../stats-library';
import { TeamBadgeComponent } from '../../team-badge/team-badge.component';
import { readTeamColors, type TeamColors } from '../../shared/team-colors';

/** Asks which team starts the game. Closes with its marker. */
@Component({
  selector: 'app-team-select-popup',
  imports: [TeamBadgeComponent, TranslatePipe],
  template: `
    <h2>{{ (isGameStartSelect ? 'SELECT THE TEAM STARTING THE GAME' : 'SELECT TEAM') | translate }}</h2>
    <hr />
    <div class="teams">
      <button type="button" (click)="onTeamSelected('HOME')">
        {{ homeTeamName }}
        <app-team-badge [name]="homeTeamName" [color]="colors.home" />
      </button>
      <button type="button" (click)="onTeamSelected('VISITOR')">
        {{ visitorTeamName }}
        <app-team-badge [name]="visitorTeamName" [color]="colors.visitor" />
      </button>
    </div>
  `,
  styles: `
    :host {
      display: block;
      padding: var(--vel-space-3);
      text-align: center;
    }

    .teams {
      display: grid;
      grid-template-columns: 1fr 1fr;
      gap: var(--vel-space-2);
    }

    button {
      display: flex;
      flex-direction: column;
      align-items: center;
      justify-content: space-between;
      gap: var(--vel-space-1);
      padding: var(--vel-space-2);
      border-radius: var(--vel-radius);
      background: none;
      color: var(--vel-ink);
      font-size: var(--vel-text-large);
      font-weight: 600;
      overflow-wrap: anywhere;
      cursor: pointer;

      &:hover {
        background: var(--vel-page);
      }
    }

    app-team-badge {
      font-size: 2rem;
    }
  `,
})
export class HomeVisitorSelectPopupComponent {
  private readonly core = inject(CoreService);
  private readonly popoverCtrl = inject(PopoverController);

  /**
   * Changes the heading only: false gives the neutral 'SELECT TEAM', and the marker handed back is
   * the same either way.
   */
  @Input() isGameStartSelect = true;

  /**
   * A snapshot, not a subscription: a name that changes while the popover is open is not shown.
   * Field initialisers run in order, so `core` has to stay above.
   */
  protected readonly homeTeamName = this.core.gameService.homeName$.value;
  protected readonly visitorTeamName = this.core.gameService.visitorName$.value;
  /**
   * Empty until the read is done, so both badges first get undefined as their colour.
   */
  protected colors: Partial<TeamColors> = {};

  constructor() {
    void readTeamColors(this.core.storageService).then((colors) => (this.colors = colors));
  }

  protected onTeamSelected(teamMarker: TeamMarker): void {
    void this.popoverCtrl.dismiss(teamMarker);
  }
}
