/*
 * Asks whether the defending team's goalkeeper should return and, if so, makes the swap through
 * the game service. The two buttons of the frame carry the answer: the cancel button means "keep
 * as is" and just closes, the save button runs the swap through pushThenClose.
 */
import { Component, inject, Input } from '@angular/core';
import { IonIcon } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { warningOutline } from 'ionicons/icons';
import { CoreService } from '../../../core/core.service';
import type { TeamMarker } from '../../../stats-library';
import { EventPopover } from '../../shared/event-popover';
import { EventPopoverFrameComponent } from '../../shared/event-popover-frame.component';
import type { EmptyGoalPopoverInputs } from '../popover-inputs.model';

// Ionicons finds an icon by name only after it was registered. `warningOutline` is the one that
// the template calls "warning-outline".
addIcons({ warningOutline });

/** The other team attacks a goal without a goalkeeper: does he come back? */
@Component({
  selector: 'app-lite-confirm-empty-goal-swap',
  imports: [EventPopoverFrameComponent, IonIcon, TranslatePipe],
  template: `
    <app-event-popover-frame
      cancelText="Keep as is"
      saveText="Goalkeeper back"
      (canceled)="onKeep()"
      (saved)="onSwap()"
    >
      <h2>
        <ion-icon name="warning-outline" aria-hidden="true" />
        {{ 'Defense Team has Empty Goal!' | translate }}
      </h2>
    </app-event-popover-frame>
  `,
  styles: `
    h2 {
      display: flex;
      align-items: center;
      gap: 12px;
      font-size: 1.25rem;
      text-transform: uppercase;
    }

    ion-icon {
      flex: none;
      color: var(--vel-warning);
      font-size: 2rem;
    }
  `,
  providers: [EventPopover],
})
export class LiteConfirmEmptyGoalSwapComponent implements EmptyGoalPopoverInputs {
  private readonly gameService = inject(CoreService).gameService;
  private readonly eventPopover = inject(EventPopover);

  @Input({ required: true }) teamMarker!: TeamMarker;

  /**
   * Leaves the line-up alone and pushes no event.
   */
  protected onKeep(): void {
    void this.eventPopover.close();
  }

  protected onSwap(): void {
    void this.eventPopover.pushThenClose(() => {
      // The marker names the team with the ball, so the goal to fill is the other one: with HOME
      // attacking the visitors' goalkeeper comes back, otherwise the home team's.
      if (this.teamMarker === 'HOME') this.gameService.swapGoalAdditionalPlayerWithGoalkeeperOnBenchVisitor();
      else this.gameService.swapGoalAdditionalPlayerWithGoalkeeperOnBenchHome();
    });
  }
}
