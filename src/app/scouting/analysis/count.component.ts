/*
 * Draws a value either as plain text or as a button that hands its search to searchClips. Without
 * a search there is nothing to open, and a zero stays plain as well, unless the parent sets
 * opensNone. The value 'X' is drawn as a camera icon, which takes the translated label of the
 * search as its accessible name.
 */
import { ChangeDetectionStrategy, Component, inject, Input } from '@angular/core';
import { IonIcon } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { videocamOutline } from 'ionicons/icons';
import type { EventPropMapEntry, TargetSelection } from '../../core/clip-search.model';
import { CoreService } from '../../core/core.service';
import { searchClips } from './search-clips';

addIcons({ videocamOutline });

/** A count that opens its clips. "X" stands for clips that nobody has counted. */
@Component({
  selector: 'app-count',
  imports: [IonIcon, TranslatePipe],
  template: `
    @if (!search || (isNone && !opensNone)) {
      {{ value }}
    } @else {
      <button type="button" (click)="open()">
        @if (value === 'X') {
          <ion-icon name="videocam-outline" [attr.aria-label]="search.label | translate" />
        } @else {
          {{ value }}
        }
      </button>
    }
  `,
  styles: `
    :host {
      font-family: var(--count-font, var(--vel-font-heading));
      font-weight: 600;
    }

    button {
      position: relative;
      padding: 0;
      border: 0;
      background: none;
      color: var(--vel-action);
      font-weight: 700;
      text-decoration: underline;
      text-decoration-thickness: 1px;
      text-underline-offset: 4px;
      cursor: pointer;

      // The finger needs more room than the number.
      &::after {
        position: absolute;
        inset: -12px -8px;
        content: '';
      }
    }

    ion-icon {
      font-size: 1.25rem;
      vertical-align: middle;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CountComponent {
  private readonly core = inject(CoreService);

  @Input({ required: true }) value: string | number | null | undefined;
  @Input() search?: EventPropMapEntry;
  @Input() targetSelection?: TargetSelection | null;
  /** Where other events than the counted ones are searched, a count of 0 may have clips too. */
  @Input() opensNone = false;

  /**
   * Counts arrive as numbers or as text, so 0 and '0' both mean none. 'X', null and undefined do
   * not: with a search they still get a button.
   */
  protected get isNone(): boolean {
    return this.value === 0 || this.value === '0';
  }

  /**
   * Bound only in the template branch where search is set; the non-null assertion relies on that.
   */
  protected open(): void {
    searchClips(this.core, this.targetSelection, this.search!);
  }
}
