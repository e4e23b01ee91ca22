/*
 * Lays out a grid of buttons, looks up the count of each by its prop and passes it on for display.
 * A click on a button bubbles up to its host element, where open decides whether the search starts
 * for the current target.
 */
import { ChangeDetectionStrategy, Component, inject, Input } from '@angular/core';
import type { TargetSelection } from '../../../core/clip-search.model';
import { CoreService } from '../../../core/core.service';
import { searchClips } from '../search-clips';
import { EventPlayButtonComponent } from './event-play-button.component';
import type { EventButton } from './panel-events';

/** Counts as buttons, three in a row where they have room. Behind each stand its clips. */
@Component({
  selector: 'app-event-buttons',
  imports: [EventPlayButtonComponent],
  template: `
    @for (button of buttons; track button.prop) {
      <app-event-play-button
        [event]="button"
        [smallFontSize]="smallFontSize"
        [value]="counts?.[button.prop] ?? '-'"
        (click)="open(button)"
      />
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--vel-space-half);
      grid-template-columns: repeat(auto-fill, minmax(max(30%, 90px), 1fr));
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EventButtonsComponent {
  private readonly core = inject(CoreService);

  @Input({ required: true }) buttons: readonly EventButton[] = [];
  /**
   * Keyed by the prop of the buttons. A button without an entry shows '-'.
   */
  @Input({ required: true }) counts?: Readonly<Record<string, string>> | null;
  @Input({ required: true }) targetSelection?: TargetSelection | null;
  @Input() smallFontSize = false;

  protected open({ prop, search }: EventButton): void {
    // Only the text '0' keeps the clips shut. 'X' opens them, and so does a count that isn't
    // there, because nobody has said that there are none.
    if (this.counts?.[prop] !== '0') searchClips(this.core, this.targetSelection, search);
  }
}
