/*
 * Shows the defence systems of one team as radio buttons and emits a change when the user picks
 * one. A single form control holds the choice for all the buttons, and it is filled from two
 * sides: by the input when the game state changes, and by the user's tap. Only the tap is emitted,
 * so a system that comes from outside does not run in a circle.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, inject, Input, Output } from '@angular/core';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { Logger } from '../../core/logger';
import type { DefenseSystem, DefenseSystemChange, TeamMarker } from '../../stats-library';

/**
 * These are the values that are emitted as well as the captions; `OTHER` alone is translated.
 */
const SYSTEMS: readonly DefenseSystem[] = ['6:0', '3:2:1', '5:1', '4:2', 'OTHER'];

/** How one team defends. */
@Component({
  selector: 'app-defense-system',
  imports: [ReactiveFormsModule, TranslatePipe],
  template: `
    <!-- The browser groups by the attribute, Angular by the input: else each panel would mark the other's choice too. -->
    @let group = teamMarker + '-defense-system';
    @for (system of systems; track system) {
      @let id = idOf(system);
      <label [attr.for]="id">
        <input
          type="radio"
          [id]="id"
          [name]="group"
          [attr.name]="group"
          [formControl]="defenseSystemFc"
          [value]="system"
          (change)="onSelectionChanged(system)"
        />
        {{ system === 'OTHER' ? ('OTHER' | translate) : system }}
      </label>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
  styles: `
    :host {
      display: grid;
      grid-template-columns: 1fr 1fr;
      column-gap: 6px;
    }

    label {
      display: flex;
      align-items: center;
      gap: 8px;
      min-height: var(--vel-touch);
      padding-left: 9px;
      border: solid transparent;
      border-width: 3px 0;
      border-radius: 11px;
      background-clip: padding-box;
      color: var(--vel-ink);
      font-size: var(--vel-text);
      font-weight: 600;
      cursor: pointer;
      touch-action: manipulation;

      &:has(:checked) {
        background-color: var(--team-pale);
      }
    }

    input {
      width: 18px;
      height: 18px;
      margin: 0;
      border: 2px solid var(--vel-quiet);
      border-radius: 50%;
      background: var(--vel-card);
      appearance: none;

      &:checked {
        border: 6px solid var(--team-dark);
      }
    }

    @container team (width < 240px) {
      :host {
        column-gap: 0;
      }

      label {
        gap: 5px;
        padding-left: 5px;
        font-size: 0.875rem;
      }
    }
  `,
})
export class DefenseSystemComponent {
  private readonly logger = inject(Logger);

  /**
   * Also part of the group name and the ids, which keeps the two teams' panels apart on one page.
   */
  @Input() teamMarker: TeamMarker = 'HOME';
  @Output() readonly defenseSystem$ = new EventEmitter<DefenseSystemChange>();

  protected readonly systems = SYSTEMS;
  /**
   * The button whose value equals the control's is the marked one, so `6:0` is marked until
   * something else arrives.
   */
  protected readonly defenseSystemFc = new FormControl<DefenseSystem>('6:0');

  @Input() set defenseSystem(defenseSystem: DefenseSystem | null) {
    this.logger.debug('DefenseSystemComponent.defenseSystem', defenseSystem);
    // Null leaves the present choice. `setValue` moves the mark without a change event in the
    // browser, so `onSelectionChanged` is not called.
    if (defenseSystem) this.defenseSystemFc.setValue(defenseSystem);
  }

  protected idOf(defenseSystem: DefenseSystem): string {
    // The label finds its input through this id, so it must be unique on the page: HOME with
    // `3:2:1` gives `HOME-3to2to1`, and `OTHER` gives `HOME-other`.
    return `${this.teamMarker}-${defenseSystem.replaceAll(':', 'to').toLowerCase()}`;
  }

  protected onSelectionChanged(defenseSystem: DefenseSystem): void {
    this.logger.debug('DefenseSystemComponent.onSelectionChanged', defenseSystem);
    // The team goes along, so one handler can serve both panels.
    this.defenseSystem$.emit({ teamMarker: this.teamMarker, defenseSystem });
  }
}
