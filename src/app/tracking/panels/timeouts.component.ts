/*
 * Draws one numbered box for each time-out state of a team and emits a request when the next free
 * box is tapped. The states belong to the parent: a tap changes nothing here, and a box turns
 * active once a new timeouts list says 'taken'. The team's colour becomes the class of the host
 * element.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { TeamMarker, TimeOutEvent, TimeOutState } from '../../stats-library';
import { colorOf } from '../shared/team-colors';

/** The time-outs of one team, which it takes in the order of their boxes. */
@Component({
  selector: 'app-timeouts',
  imports: [TranslatePipe],
  template: `
    <h2 class="section-title">{{ 'Timeout' | translate }}</h2>
    @for (state of timeouts; track $index) {
      <button
        type="button"
        [class.-active]="state === 'taken'"
        [attr.aria-label]="('Timeout' | translate) + ' ' + ($index + 1)"
        [disabled]="state === 'taken'"
        (click)="onTimeOutSelected($index)"
      >
        {{ $index + 1 }}
      </button>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '[class]': 'color' },
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: 8px;
    }

    .section-title {
      flex: 1;
    }

    button {
      position: relative;
      width: 52px;
      height: 34px;
      border: 1px solid var(--vel-border);
      border-radius: var(--vel-radius-small);
      background: var(--vel-card);
      color: var(--vel-ink);
      font-family: var(--vel-font-heading);
      font-size: var(--vel-text);
      font-weight: 700;
      cursor: pointer;
      touch-action: manipulation;

      // As high as a thumb needs.
      &::before {
        position: absolute;
        inset: -6px -4px;
        content: '';
      }
    }

    @container team (width < 240px) {
      :host {
        flex-wrap: wrap;
        gap: 3px;
      }

      .section-title {
        flex: none;
        width: 100%;
        font-size: 0.625rem;
        letter-spacing: 0;
      }

      button {
        flex: 1;
        width: 0;
        height: 32px;
      }
    }

    .-active {
      border-color: transparent;
      background: var(--team-dark);
      color: #fff;
      cursor: default;
    }
  `,
})
export class TimeoutsComponent {
  @Input() teamMarker: TeamMarker = 'HOME';
  /**
   * The position in the list is the identity of a time-out: index 0 is shown as 1. Null draws no
   * boxes.
   */
  @Input() timeouts: readonly TimeOutState[] | null = [];
  @Input() homeTeamColor?: string;
  @Input() visitorTeamColor?: string;
  @Output() readonly timeoutEvent$ = new EventEmitter<TimeOutEvent>();

  /**
   * Bound to the host's class, so it follows changes of the marker and of either colour.
   */
  protected get color(): string {
    return colorOf(this.teamMarker, this.homeTeamColor, this.visitorTeamColor);
  }

  protected onTimeOutSelected(index: number): void {
    // The first box has none before it, any other needs its predecessor taken. With ['taken',
    // 'open', 'open'] index 1 is next, while index 2 is turned down because index 1 is still
    // 'open'.
    const isNext = index === 0 || this.timeouts?.[index - 1] === 'taken';
    // The template disables only taken boxes, so a tap on a 'disabled' one does get here and is
    // stopped by the second condition.
    if (isNext && this.timeouts?.[index] === 'open') {
      this.timeoutEvent$.emit({ index, teamMarker: this.teamMarker });
    }
  }
}
