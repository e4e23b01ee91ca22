/*
 * Shows ten zones of the court as buttons in two rows of five and tells the parent which one was
 * tapped. It keeps no choice itself: the parent hands the chosen zone back through `selected`, and
 * that alone sets the mark. The rows get no element of their own, so the buttons flow straight
 * into the five columns of the host, and a row with more or fewer entries would shift the ones
 * after it.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { type ShootingPosition, zoneLabels } from '../../stats-library/vocabulary';

/** As the court lies before the goal: first the six-metre line, then what is further out. */
const ROWS: readonly (readonly ShootingPosition[])[] = [
  ['LEFT_WING', 'LEFT_6M', 'CENTER_6M', 'RIGHT_6M', 'RIGHT_WING'],
  ['7_METERS', 'LEFT_9M', 'CENTER_9M', 'RIGHT_9M', 'OPPOSITE_FIELD'],
];

/** Where on court an event happened. Every tap is told, also on what is chosen. */
@Component({
  selector: 'app-position-grid',
  imports: [TranslatePipe],
  template: `
    @for (row of rows; track row) {
      @for (position of row; track position) {
        <button
          type="button"
          class="choice"
          [class.-active]="position === selected"
          [attr.aria-pressed]="position === selected"
          (click)="positionSelected.emit(position)"
        >
          {{ labels[position] | translate }}
        </button>
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
  styles: `
    :host {
      display: grid;
      grid-template-columns: repeat(5, minmax(0, 1fr));
      gap: 16px 6px;
      background: linear-gradient(90deg, var(--vel-border) 60%, transparent 0) 0 50% / 10px 2px repeat-x;
    }

    .choice {
      min-height: 48px;
      padding: 2px;
      font-size: var(--vel-text-small);
    }

    @media (width < 600px) or (height < 480px) {
      :host {
        row-gap: 8px;
      }

      .choice {
        min-height: var(--vel-touch);
        font-size: 0.75rem;
        letter-spacing: -0.02em;
      }
    }
  `,
})
export class PositionGridComponent {
  /**
   * While this is undefined no button is marked. A tap leaves it as it is, so the old mark stays
   * until the parent sets another.
   */
  @Input() selected?: ShootingPosition;
  @Output() readonly positionSelected = new EventEmitter<ShootingPosition>();

  protected readonly rows = ROWS;
  protected readonly labels = zoneLabels;
}
