/*
 * Lays out one team's column on a tracking page and keeps no state of its own. The page itself
 * comes in as an input, so the template can reach its tap handlers and game state directly, and
 * `teamMarker` tells which side is meant. The host is a size container named `team`: below 240 px
 * of column width, not of window width, the styles here and those of the defence panel turn
 * narrow. Renaming the container would switch off both.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { TeamMarker } from '../../stats-library';
import { FieldPlayerComponent } from '../court/field-player.component';
import { LiteFieldPlayerComponent } from '../court/lite-field-player.component';
import type { GameStateHelper } from '../game-state-helper';
import { DefenseSystemComponent } from '../panels/defense-system.component';
import { OffenseSystemInfoComponent } from '../panels/offense-system-info.component';
import { TimeoutsComponent } from '../panels/timeouts.component';
import { CoveredTapsDirective } from '../shared/covered-taps.directive';
import type { MinimalOverviewStatsModel } from '../shared/overview-stats-transformer.pipe';
import type { EventTaps } from './event-taps';

/** One team on the tracking pages: its time-outs, its court and how it plays. The page takes the taps. */
@Component({
  selector: 'app-tracked-team',
  hostDirectives: [CoveredTapsDirective],
  imports: [
    AsyncPipe,
    DefenseSystemComponent,
    FieldPlayerComponent,
    LiteFieldPlayerComponent,
    OffenseSystemInfoComponent,
    TimeoutsComponent,
    TranslatePipe,
  ],
  templateUrl: './tracked-team.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
  styles: `
    :host {
      display: flex;
      flex: 1;
      flex-direction: column;
      gap: 4px;
      container: team / inline-size;
    }

    app-field-player,
    app-lite-field-player {
      flex: 1;
    }

    .system {
      display: grid;
      grid-template-columns: 84px 1fr;

      .section-title {
        margin-top: 6px;
      }

      &.offense {
        grid-template-columns: auto 1fr;
        align-items: center;

        .section-title {
          margin: 0;
        }
      }
    }

    // Beside a video.
    @container team (width < 240px) {
      .system,
      .system.offense {
        grid-template-columns: minmax(0, 1fr);
      }

      .system .section-title {
        font-size: 0.625rem;
        letter-spacing: 0;
      }
    }
  `,
})
export class TrackedTeamComponent {
  /**
   * Typed as the base class, so each page that extends it can be passed. The object stays the same
   * during a game, and a change inside it alone does not make this OnPush view draw again.
   */
  @Input({ required: true }) page!: EventTaps;
  @Input({ required: true }) teamMarker!: TeamMarker;
  /**
   * Null is allowed because an async pipe gives null until its stream has a value.
   */
  @Input() teamOverStats: MinimalOverviewStatsModel[] | null = null;
  @Input() showPlayTime = false;

  protected get isHome(): boolean {
    return this.teamMarker === 'HOME';
  }

  protected get game(): GameStateHelper {
    return this.page.gameStateHelper;
  }
}
