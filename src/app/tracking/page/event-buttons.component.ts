/*
 * Declares the cards for a selected player's events and keeps no state of its own; the page that
 * is passed in takes the taps. The host has no box, so the cards become layout items of that page,
 * which can set their flex through --event-card.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ActionsComponent } from '../panels/actions.component';
import { GoalActionsComponent } from '../panels/goal-actions.component';
import { PhasesComponent } from '../panels/phases.component';
import { SuspensionsComponent } from '../panels/suspensions.component';
import { CoveredTapsDirective } from '../shared/covered-taps.directive';
import type { EventTaps } from './event-taps';

/** What the selected player did, in four cards that the page arranges. It takes the taps. */
@Component({
  selector: 'app-event-buttons',
  hostDirectives: [CoveredTapsDirective],
  imports: [ActionsComponent, AsyncPipe, GoalActionsComponent, PhasesComponent, SuspensionsComponent, TranslatePipe],
  templateUrl: './event-buttons.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
  styles: `
    :host {
      display: contents;
    }

    .card {
      display: flex;
      flex: var(--event-card, none);
      flex-direction: column;
      min-width: 0;
      padding: 7px 10px;
      border-radius: var(--vel-radius-small);
    }

    .section-title {
      margin: 2px 0 5px;
    }

    .section-title + * {
      flex: 1;
    }
  `,
})
export class EventButtonsComponent {
  /**
   * Under OnPush a change inside this object does not redraw the cards by itself; a stream read
   * through the async pipe does.
   */
  @Input({ required: true }) page!: EventTaps;
  /** The video that is tracked, and its page. */
  @Input() videoSrc?: string | null;
  /**
   * Any object with this one method fits, and a live game can leave it out.
   */
  @Input() gamePv?: { generateVideoPopupStartTime(): number };
}
