/*
 * Asks which suspension the bench got and pushes the answer as one extra event, together with the
 * team, the kind of game and the video position it was opened with. A tap goes through
 * onSuspensionSelected to the popover's own EventPopover, which runs the push and closes.
 * Cancelling only closes.
 */
import { Component, inject, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { GameType } from '../../../api/model/game.model';
import { CoreService } from '../../../core/core.service';
import type { BenchSuspension } from '../../../game-engine/ui-event.model';
import type { EventTime, TeamMarker } from '../../../stats-library';
import { EventPopover } from '../../shared/event-popover';
import { EventPopoverFrameComponent } from '../../shared/event-popover-frame.component';
import type { BenchSuspensionPopoverInputs } from '../popover-inputs.model';

/**
 * The first value goes into the event unchanged as suspensionSelected, the second is the
 * translation key for the button.
 */
const SUSPENSIONS: readonly (readonly [BenchSuspension, string])[] = [
  ['SUSPENSION_TO_BENCH_2_MIN', '2 MIN'],
  ['SUSPENSION_TO_BENCH_YELLOW_CARD', 'Yellow Card'],
  ['SUSPENSION_TO_BENCH_RED_CARD', 'Red Card'],
  ['SUSPENSION_TO_BENCH_BLUE_CARD', 'Blue Card'],
];

/** What did somebody on the bench, a coach for instance, get? */
@Component({
  selector: 'app-suspension-to-bench-popup',
  imports: [EventPopoverFrameComponent, TranslatePipe],
  template: `
    <app-event-popover-frame
      [heading]="'SUSPENSION TO THE BENCH' | translate"
      [hasSave]="false"
      (canceled)="onCancel()"
    >
      <div>
        @for (suspension of suspensions; track suspension) {
          <button type="button" class="choice" (click)="onSuspensionSelected(suspension[0])">
            {{ suspension[1] | translate }}
          </button>
        }
      </div>
    </app-event-popover-frame>
  `,
  styles: `
    div {
      display: grid;
      grid-template-columns: 1fr 1fr;
      gap: 8px;
    }

    .choice {
      min-height: 80px;
      font-size: var(--vel-text-large);
    }
  `,
  providers: [EventPopover],
})
export class SuspensionToBenchPopupComponent implements BenchSuspensionPopoverInputs {
  private readonly dispatcher = inject(CoreService).uiEventDispatcherService;
  private readonly eventPopover = inject(EventPopover);

  /**
   * The required inputs are filled after construction, so they must not be read in field
   * initialisers or a constructor.
   */
  @Input({ required: true }) gameType!: GameType;
  @Input({ required: true }) teamMarker!: TeamMarker;
  @Input({ required: true }) eventTime!: EventTime;
  @Input() videoSrc?: string | null;
  @Input() videoCurrentTime?: number | null;

  protected readonly suspensions = SUSPENSIONS;

  protected onSuspensionSelected(suspensionSelected: BenchSuspension): void {
    // Read at the tap, before the callback is handed over, so the event carries these values even
    // if the push runs later.
    const { teamMarker, gameType, videoSrc, videoCurrentTime, eventTime: timestamp } = this;
    // The time of the event is the one given to the popover, not the moment of the tap. It travels
    // as timestamp beside the payload, not inside it.
    void this.eventPopover.pushThenClose(() =>
      this.dispatcher.pushExtraEventSlot({
        eventType: 'SUSPENSION_TO_BENCH_EVENT_SELECTED',
        payload: { suspensionSelected, teamMarker, gameType, videoSrc, videoCurrentTime },
        timestamp,
      }),
    );
  }

  protected onCancel(): void {
    // No event is pushed here, unlike in the lost-ball popover, where cancelling is told to the
    // dispatcher.
    void this.eventPopover.close();
  }
}
