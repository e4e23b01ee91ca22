/*
 * Works out the numerical situation of both teams from the players on court, shows the half that
 * belongs to teamMarker and emits both halves. When inputs change, ngOnChanges passes the courts
 * to offenseSystems, keeps the result in systems for the template and emits that same object.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Input, type OnChanges, Output } from '@angular/core';
import type { GameType } from '../../api/model/game.model';
import type { GamePlayerModel, OffenseSystem, TeamMarker } from '../../stats-library';
import { offenseSystems } from './offense-systems';

export interface OffenseSystemChange {
  homeOffenseSystem: OffenseSystem;
  visitorOffenseSystem: OffenseSystem;
}

/** In which numbers a team attacks, from the players on both courts. Tells the situation of both teams. */
@Component({
  selector: 'app-offense-system-info',
  template: `{{ teamMarker === 'HOME' ? systems.homeOffenseSystem : systems.visitorOffenseSystem }}`,
  changeDetection: ChangeDetectionStrategy.OnPush,
  styles: `
    :host {
      display: block;
      color: var(--vel-ink);
      font-family: var(--vel-font-heading);
      font-size: var(--vel-text-small);
      font-weight: 700;
      text-align: right;
      white-space: nowrap;
    }

    @container team (width < 240px) {
      :host {
        text-align: left;
      }
    }
  `,
})
export class OffenseSystemInfoComponent implements OnChanges {
  @Input() teamMarker: TeamMarker = 'HOME';
  @Input() homeField: readonly GamePlayerModel[] | null = null;
  @Input() visitorField: readonly GamePlayerModel[] | null = null;
  @Input() gameMode: GameType | null = null;
  @Output() readonly offenseSystemChaneEvent$ = new EventEmitter<OffenseSystemChange>();

  /**
   * Shown until both courts have arrived for the first time.
   */
  protected systems: OffenseSystemChange = { homeOffenseSystem: 'EQUALITY', visitorOffenseSystem: 'EQUALITY' };

  // Once for all that changed together: one court alone would tell a situation that never was.
  ngOnChanges(): void {
    const { homeField, visitorField, gameMode } = this;
    // With one court missing, nothing is emitted and the last result stays in view. An empty array
    // is not missing: it goes on to offenseSystems.
    if (!homeField || !visitorField) return;
    // The pair comes back in the order of the arguments, home first. Without a mode the players
    // are counted as in a complete game.
    const [homeOffenseSystem, visitorOffenseSystem] = offenseSystems(
      homeField,
      visitorField,
      gameMode ?? 'COMPLETE_MODE',
    );
    this.systems = { homeOffenseSystem, visitorOffenseSystem };
    this.offenseSystemChaneEvent$.emit(this.systems);
  }
}
