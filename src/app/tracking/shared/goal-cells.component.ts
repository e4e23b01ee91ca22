import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { type GoalCell, missCells, shotLocationAsStringList } from '../../stats-library';

/** The goal as the shooter sees it: nine cells in it, three beside and above. Every tap is told, also on what is chosen. */
@Component({
  selector: 'app-goal-cells',
  template: `
    <div class="frame"></div>
    @for (cell of cells; track cell) {
      <button
        type="button"
        class="choice cell-{{ cell }}"
        [class.-active]="cell === selected"
        [attr.aria-pressed]="cell === selected"
        [disabled]="isAround(cell) !== missed"
        (click)="cellSelected.emit(cell)"
      >
        {{ cell }}
      </button>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
  styleUrl: './goal-cells.component.scss',
})
export class GoalCellsComponent {
  /** The ball went past the goal: only the cells around it can be tapped. */
  @Input() missed = false;
  @Input() selected?: GoalCell;
  @Output() readonly cellSelected = new EventEmitter<GoalCell>();

  protected readonly cells = shotLocationAsStringList;

  protected isAround(cell: GoalCell): boolean {
    return missCells.some((around) => around === cell);
  }
}
