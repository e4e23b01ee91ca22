/*
 * Shows the phases of play as buttons, keeps one of them selected and emits every selection. Taps,
 * the start in ngOnInit and a reset through uiEventState all go through select, so the marked
 * button and the emitted phase stay the same.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Input, type OnInit, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { UiEventState } from '../../game-engine/ui-event.model';
import type { Phase } from '../../stats-library';

const PHASES: readonly (readonly [Phase, string])[] = [
  ['OFFENSE_POSITIONAL', 'Offense positional'],
  ['COUNTER_GOAL', 'Counter goal'],
  ['FAST_BREAK', 'Fast break'],
];

/** The phase of play of the next event. After each event it is the usual one again. */
@Component({
  selector: 'app-phases',
  imports: [TranslatePipe],
  template: `
    @for (phase of phases; track phase) {
      <button
        type="button"
        class="choice"
        [class.-active]="phase[0] === selected"
        [attr.aria-pressed]="phase[0] === selected"
        (click)="select(phase[0])"
      >
        <span>{{ phase[1] | translate }}</span>
      </button>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
  styleUrl: './buttons.scss',
  styles: `
    :host {
      grid-template-columns: repeat(3, minmax(0, 1fr));
    }

    .choice.-active {
      background: var(--vel-ink);
    }
  `,
})
export class PhasesComponent implements OnInit {
  @Output() readonly phaseActionSelected$ = new EventEmitter<Phase>();

  protected readonly phases = PHASES;
  protected selected?: Phase;

  /**
   * Angular calls this only when the bound value changes, so another state has to come between two
   * resets for the second to count. Other states and null leave the selection alone.
   */
  @Input() set uiEventState(state: UiEventState | null) {
    if (state === 'EVENT_RESET') this.select('OFFENSE_POSITIONAL');
  }

  ngOnInit(): void {
    this.select('OFFENSE_POSITIONAL');
  }

  /**
   * Emits even if the phase is already selected, so the parent hears of a reset in any case.
   */
  protected select(phase: Phase): void {
    this.selected = phase;
    this.phaseActionSelected$.emit(phase);
  }
}
