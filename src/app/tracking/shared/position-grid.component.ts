import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { ShootingPosition } from '../../stats-library';

/** As the court lies before the goal: first the six-metre line, then what is further out. */
const ROWS: readonly (readonly [ShootingPosition, string][])[] = [
  [
    ['LEFT_WING', 'Left Wing'],
    ['LEFT_6M', 'Left 6M'],
    ['CENTER_6M', 'Center 6M'],
    ['RIGHT_6M', 'Right 6M'],
    ['RIGHT_WING', 'Right Wing'],
  ],
  [
    ['7_METERS', '7 Meters'],
    ['LEFT_9M', 'Left 9M'],
    ['CENTER_9M', 'Center 9M'],
    ['RIGHT_9M', 'Right 9M'],
    ['OPPOSITE_FIELD', 'Opposite Field'],
  ],
];

/** Where on court an event happened. Every tap is told, also on what is chosen. */
@Component({
  selector: 'app-position-grid',
  imports: [TranslatePipe],
  template: `
    @for (row of rows; track row) {
      @for (position of row; track position[0]) {
        <button
          type="button"
          class="choice"
          [class.-active]="position[0] === selected"
          [attr.aria-pressed]="position[0] === selected"
          (click)="positionSelected.emit(position[0])"
        >
          {{ position[1] | translate }}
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

    @media (width < 600px) {
      .choice {
        font-size: 0.75rem;
        letter-spacing: -0.02em;
      }
    }
  `,
})
export class PositionGridComponent {
  @Input() selected?: ShootingPosition;
  @Output() readonly positionSelected = new EventEmitter<ShootingPosition>();

  protected readonly rows = ROWS;
}
