/*
 * Wraps a select so that its owner passes a list and the current value and hears of a new one. It
 * doesn't keep the choice itself: the owner has to hand the value back in.
 */
import { Component, EventEmitter, Input, Output } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { NgSelectComponent } from '@ng-select/ng-select';
import { TranslatePipe } from '@ngx-translate/core';

/** One choice from a list, under its label: a type of game, a team, a player. */
@Component({
  selector: 'app-choice-field',
  imports: [FormsModule, NgSelectComponent, TranslatePipe],
  template: `
    <label class="field" [class.is-needed]="isNeeded && value === null">
      <span>{{ label | translate }}</span>
      <ng-select
        [bindLabel]="textProp"
        [bindValue]="valueProp"
        [clearable]="false"
        [items]="$any(items ?? [])"
        [ngModel]="value"
        [placeholder]="placeholder | translate"
        [searchable]="searchable"
        (ngModelChange)="chosen.emit($event)"
      />
    </label>
  `,
  styles: `
    .is-needed {
      > span {
        color: var(--vel-action);
      }

      ::ng-deep .ng-select-container {
        border-color: var(--vel-action);
        box-shadow: var(--vel-focus);
      }
    }
  `,
})
export class ChoiceFieldComponent<Value> {
  /**
   * A translation key, like the placeholder.
   */
  @Input({ required: true }) label!: string;
  @Input() placeholder = '';
  /**
   * Null is allowed for a stream that hasn't answered yet, and shows as an empty list.
   */
  @Input() items: readonly object[] | null = [];
  @Input() textProp = 'name';
  /**
   * Names the property that is emitted and compared with the value, so Value has to be its type
   * and not that of the item.
   */
  @Input() valueProp = 'id';
  @Input() value: Value | null = null;
  @Input() searchable = true;
  /** Nothing else works before this is chosen: marked while it is empty. */
  @Input() isNeeded = false;
  @Output() readonly chosen = new EventEmitter<Value>();
}
