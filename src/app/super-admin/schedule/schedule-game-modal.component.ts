/*
 * Collects the teams, modes, trackers and date of a game in a dialog and has it scheduled.
 * Trackers and date aren't part of the form: two further dialogs fill fields of their own, which
 * are read when the game is sent. Scheduling puts up the overlay, refreshes the teams, checks both
 * line-ups, saves both teams and only then creates the game. Success closes the dialog, while a
 * line-up problem leaves it open for another try.
 */
import { AsyncPipe } from '@angular/common';
import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { DateTime } from 'luxon';
import { TeamService } from '../../accounts/team.service';
import type { TrackerDto } from '../../api/model/game.model';
import { CoreService } from '../../core/core.service';
import { showIconToast } from '../../core/feedback/toasts';
import { Logger } from '../../core/logger';
import { openDialog, ownDialog } from '../../core/openers';
import {
  DateTimePopoverComponent,
  type PickedDateTime,
} from '../../core/widgets/date-time-popover/date-time-popover.component';
import { giveUpCreating } from '../../tracking/start/creating-game';
import { createGameForm, GameChoicesComponent } from '../../tracking/start/game-choices.component';
import { findLineUpProblems } from '../../tracking/start/line-up-problems';
import { StartGameEditTeamPopoverComponent } from '../../tracking/start/start-game-edit-team-popover.component';
import { pickTrackers } from '../trackers/pick-trackers';

/** Schedules a game in the signed-in user's own team account. */
@Component({
  selector: 'app-schedule-game-modal',
  imports: [AsyncPipe, GameChoicesComponent, IonButton, TranslatePipe],
  templateUrl: './schedule-game-modal.component.html',
  styleUrl: './schedule-game-modal.component.scss',
})
export class ScheduleGameModalComponent {
  private readonly core = inject(CoreService);
  private readonly dialog = ownDialog();
  private readonly logger = inject(Logger);

  protected readonly fg = createGameForm();
  protected readonly teams$ = this.core.teamService.teamSearchModel$;
  protected readonly dateFormat = DateTime.DATETIME_MED;
  protected selectedTrackers: readonly TrackerDto[] = [];
  protected dateTime?: DateTime;

  /**
   * A tap on the backdrop doesn't close the dialog, so what was entered isn't lost by accident.
   */
  static Open({ modalCtrl }: CoreService): Promise<void> {
    return openDialog(modalCtrl, async () => ScheduleGameModalComponent, {
      backdropDismiss: false,
      cssClass: ['confirm-popover', 'wide'],
    });
  }

  protected get selectedTrackersString(): string {
    return this.selectedTrackers.map(({ email }) => email).join(', ');
  }

  protected async openTrackers(): Promise<void> {
    const trackers = this.core.teamService.trackers$.value;
    const chosenIds = this.selectedTrackers.map(({ id }) => id);
    // Only a missing result keeps the former choice; an empty list would replace it.
    this.selectedTrackers = (await pickTrackers(this.core, trackers, chosenIds)) ?? this.selectedTrackers;
  }

  protected async openDatePicker(): Promise<void> {
    const picked = await openDialog<PickedDateTime>(this.core.popoverCtrl, async () => DateTimePopoverComponent, {
      componentProps: { dateTime: this.dateTime },
      cssClass: 'global__dateTime-popover',
    });
    // Any result that isn't a luxon DateTime, undefined included, leaves the former date in place.
    if (DateTime.isDateTime(picked)) this.dateTime = picked;
  }

  protected close(): void {
    void this.dialog.dismiss();
  }

  async scheduleGame(): Promise<void> {
    const { gameHandlerService, gameLoadingService, popoverCtrl, teamService, toastCtrl, trans } = this.core;
    // The overlay stands from the first tap on.
    if (gameLoadingService.isShown || this.fg.invalid) return;
    const { homeTeamFc, visitorTeamFc, gameModeFc: gameType, gameLiveModeFc: gameMode } = this.fg.getRawValue();
    // The assertions count on a valid form having both teams.
    const [homeId, visitorId] = [homeTeamFc!, visitorTeamFc!];
    await gameLoadingService.present();
    const trackers = this.selectedTrackers.map(({ id }) => id);
    try {
      // The check below reads the teams from this service, so the refresh has to be finished
      // first.
      await teamService.refresh();
      const problems = findLineUpProblems(teamService, [homeId, visitorId], gameType);
      if (problems) {
        // The overlay has to go before the popover comes, as the user is to work in that one.
        // Because the popover is awaited inside the try, an error in it ends in the catch below
        // too.
        await gameLoadingService.dismiss();
        return await StartGameEditTeamPopoverComponent.Open(popoverCtrl, problems);
      }
      // One after the other, and before the game is created: if either fails, no game is
      // scheduled.
      await teamService.saveTeamForGame(TeamService.HOME_TEAM_KEY, homeId);
      await teamService.saveTeamForGame(TeamService.VISITOR_TEAM_KEY, visitorId);
      // Without a picked date undefined is passed on.
      await gameHandlerService.scheduleGame(homeId, visitorId, gameType, gameMode, this.dateTime?.toJSDate(), trackers);
    } catch (error) {
      this.logger.error('ScheduleGameModalComponent.scheduleGame', error);
      // Returning here skips the closing and the success message below.
      return giveUpCreating(this.core, 'The game could not be scheduled, please try it later!');
    }
    // Stands outside the try because the game exists by now: an error from here on must not be
    // reported as a failure to schedule it.
    await gameLoadingService.dismiss();
    this.close();
    await showIconToast(toastCtrl, 'success', trans.instant('Successfully scheduled Game!'), 2_000);
  }
}
