/*
 * Asks how an attack ended and sends the result on its way. Goal, save and a missed shot are
 * emitted to the parent at once. A lost ball needs a second question, so it opens a popover from
 * here and emits nothing through the output.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, inject, Input, Output } from '@angular/core';
import { PopoverController } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import type { GameType } from '../../api/model/game.model';
import { showDialog } from '../../core/openers';
import { SHOWN_AT_ONCE } from '../../game-engine/commands/steps';
import type { GoalActionType, UiEventState } from '../../game-engine/ui-event.model';
import type { ActionButtons } from '../action.service';
import { LostBallPopoverComponent } from './lost-ball-popover.component';

/**
 * The first entry is also the button's CSS class and its key in the map of button states. The
 * page's test finds the buttons by that class, as in `.LOST_BALL_POPUP`.
 */
const RESULTS: readonly (readonly [GoalActionType | 'LOST_BALL_POPUP', string])[] = [
  ['GOAL', 'Goal'],
  ['SAVE', 'SAVE'],
  ['POST_OUT', 'Post Out'],
  ['LOST_BALL_POPUP', 'Lost Ball'],
];

/** How the attack of the selected player ended. */
@Component({
  selector: 'app-goal-actions',
  imports: [TranslatePipe],
  template: `
    @for (result of results; track result) {
      <button
        type="button"
        class="choice {{ result[0] }}"
        [disabled]="goalActionButtons?.get(result[0])?.disabled ?? true"
        (click)="onResultSelected(result[0])"
      >
        {{ result[1] | translate }}
      </button>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
  styleUrl: './buttons.scss',
  styles: `
    .choice {
      min-height: 80px;
      font-size: min(1.0625rem, 4.35vw);
      font-weight: 700;
    }

    // Words stay whole on a turned phone.
    @media (width < 900px) and (orientation: landscape) {
      :host {
        grid-template-columns: repeat(2, minmax(0, 1fr));
      }

      .choice {
        min-height: var(--vel-touch);
      }
    }
  `,
})
export class GoalActionsComponent {
  private readonly popoverCtrl = inject(PopoverController);

  /**
   * A missing map or entry leaves the button disabled.
   */
  @Input() goalActionButtons: ActionButtons | null = null;
  @Input() gameMode: GameType | null = null;
  /** The video that is tracked, and its page. */
  @Input() videoSrc?: string | null;
  /**
   * Asks for just the one method it needs, so the panel does not depend on the video page's class.
   * Without a video it stays undefined.
   */
  @Input() gamePv?: { generateVideoPopupStartTime(): number };
  /** These buttons keep no mark that the end of an event would have to clear. */
  @Input() uiEventState: UiEventState | null = null;
  @Output() readonly goalActionSelected$ = new EventEmitter<GoalActionType>();

  protected readonly results = RESULTS;

  /**
   * The comparison also narrows the type: in the other branch only real results are left, so
   * `LOST_BALL_POPUP` cannot be emitted.
   */
  protected async onResultSelected(result: GoalActionType | 'LOST_BALL_POPUP'): Promise<void> {
    if (result === 'LOST_BALL_POPUP') await this.askForKindOfLoss();
    else this.goalActionSelected$.emit(result);
  }

  private askForKindOfLoss(): Promise<void> {
    // Read at the moment of the tap, so the start time handed to the popover belongs to this loss
    // and does not move on with the video.
    const { gameMode, videoSrc, gamePv } = this;
    // A tap beside the popover does not close it, so the question is not lost by accident. An
    // unknown mode counts as `COMPLETE_MODE`. The shared options are spread last and would win
    // over an option of the same name above them.
    return showDialog(this.popoverCtrl, {
      component: LostBallPopoverComponent,
      componentProps: {
        gameMode: gameMode ?? 'COMPLETE_MODE',
        videoSrc,
        videoCurrentTime: gamePv?.generateVideoPopupStartTime(),
      },
      cssClass: 'global__popover global__popover--doubleEvent--actions',
      backdropDismiss: false,
      ...SHOWN_AT_ONCE,
    });
  }
}
