/*
 * Gathers date, trackers and game selection from the form and stores the scheduled game through
 * the game handler. Date and trackers come in events of their own and are only kept on the page;
 * the game selection is the trigger that sends everything. Success ends in a toast, while a
 * failure is logged and then handed to `giveUpCreating`.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import type { DateTime } from 'luxon';
import type { TrackerDto } from '../../api/model/game.model';
import { CoreService } from '../../core/core.service';
import { showIconToast } from '../../core/feedback/toasts';
import { HeaderContainerComponent } from '../../core/header/header-container.component';
import { Logger } from '../../core/logger';
import { closeDialogsOnLeave } from '../../core/openers';
import { giveUpCreating } from '../start/creating-game';
import type { GameSelection } from '../start/start-game-form.component';
import { ScheduleGameFormComponent } from './schedule-game-form.component';

/** Stores a game for a later date, and for those who are to track it. */
@Component({
  selector: 'app-schedule-game',
  imports: [HeaderContainerComponent, IonContent, ScheduleGameFormComponent, TranslatePipe],
  template: `
    <app-header-container [headerTitle]="'Schedule new Game' | translate" [showSync]="true" />
    <ion-content>
      <app-schedule-game-form
        (gameSelected$)="onGameReady($event)"
        (dateSelected$)="onDateChange($event)"
        (trackerSelected$)="onTrackerChange($event)"
      />
    </ion-content>
  `,
})
export class ScheduleGamePage {
  private readonly core = inject(CoreService);
  private readonly logger = inject(Logger);

  /**
   * Undefined until the first pick, as are the trackers below.
   */
  scheduleGameDateTime?: Date;
  scheduleGameTrackers?: number[];

  constructor() {
    this.core.userService.checkForGrant('track_game');
    closeDialogsOnLeave(this.core);
  }

  onDateChange(date: DateTime): void {
    // Keeps the instant but drops Luxon's zone and locale, which a plain Date cannot hold.
    this.scheduleGameDateTime = date.toJSDate();
  }

  onTrackerChange(trackers: TrackerDto[]): void {
    // Trackers with the ids 4 and 9 become [4, 9]. A choice that was emptied again becomes [], not
    // undefined.
    this.scheduleGameTrackers = trackers.map(({ id }) => id);
  }

  async onGameReady({ homeId, visitorId, gameType, gameMode }: GameSelection): Promise<void> {
    const { gameHandlerService, gameLoadingService, toastCtrl, trans } = this.core;
    // Both are read before the request starts, so a later pick does not alter the one under way.
    const { scheduleGameDateTime: date, scheduleGameTrackers: trackers } = this;
    try {
      await gameHandlerService.scheduleGame(homeId, visitorId, gameType, gameMode, date, trackers);
    } catch (error) {
      this.logger.error('ScheduleGamePage.onGameReady', error);
      await giveUpCreating(this.core, 'The game could not be scheduled, please try it later!');
      return;
    }
    // Awaited before the toast, and reached on success only, since the catch block returns.
    await gameLoadingService.dismiss();
    await showIconToast(toastCtrl, 'success', trans.instant('Successfully scheduled Game!'), 2_000);
  }
}
