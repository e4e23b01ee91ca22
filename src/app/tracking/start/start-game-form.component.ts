import { AsyncPipe } from '@angular/common';
import { Component, DestroyRef, EventEmitter, inject, Input, Output } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonButton } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { from } from 'rxjs';
import type { TeamSearchEntry } from '../../accounts/team.model';
import type { GameMode, GameType } from '../../api/model/game.model';
import { CoreService } from '../../core/core.service';
import { showIconToast } from '../../core/feedback/toasts';
import { SeasonsSelectComponent } from '../../core/widgets/seasons-select/seasons-select.component';
import { createGameForm, GameChoicesComponent } from './game-choices.component';
import { findLineUpProblems } from './line-up-problems';
import { StartGameEditTeamPopoverComponent } from './start-game-edit-team-popover.component';
import { StartGameVerificationPopoverComponent } from './start-game-verification-popover.component';
import { UpdateNoticeComponent } from './update-notice.component';

/** What a coach has chosen for a game. The teams are named by their `internalTeamId`. */
export interface GameSelection {
  homeId: number;
  visitorId: number;
  gameType: GameType;
  gameMode: GameMode;
}

/** Long enough to read what is going on. */
const OVERLAY_DURATION = 3_000;

/** Two teams, the type of the game and with or without a video. Only teams that may play get through. */
@Component({
  selector: 'app-start-game-form',
  imports: [AsyncPipe, GameChoicesComponent, IonButton, SeasonsSelectComponent, TranslatePipe, UpdateNoticeComponent],
  templateUrl: './start-game-form.component.html',
  styleUrl: './start-game-form.component.scss',
})
export class StartGameFormComponent {
  private readonly core = inject(CoreService);
  private readonly destroyRef = inject(DestroyRef);

  /** The game is stored for later. */
  @Input() isScheduleGame = false;
  /** This version is too old to track a game with. */
  @Input() updateRequired = false;
  @Input() teamsModel: readonly TeamSearchEntry[] = [];

  /** Whoever takes the selection also takes the "Creating Game..." overlay down. */
  @Output() readonly gameSelected$ = new EventEmitter<GameSelection>();

  readonly form = createGameForm();

  protected readonly currentSeason$ = this.core.seasonService.currentSeason$;

  constructor() {
    const { teamService } = this.core;
    void teamService.refresh(); // other devices create teams too
    // After a switch of the team account its teams arrive later than this form.
    from(teamService.lastRead)
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.checkIfTeamsArePresentAndShowPopup());
  }

  async onStartGameButtonClicked(): Promise<void> {
    const { gameLoadingService, teamService } = this.core;
    // The overlay stands from the first tap until the game is there, or has failed.
    if (gameLoadingService.isShown || this.form.invalid) return;
    await gameLoadingService.present();
    const wait = new Promise((resolve) => setTimeout(resolve, OVERLAY_DURATION));
    await teamService.refresh();
    // Nobody listens any more once the user has gone "Back".
    if (this.destroyRef.destroyed || this.removeDeletedTeams()) return gameLoadingService.dismiss();
    const { homeTeamFc, visitorTeamFc, gameModeFc: gameType, gameLiveModeFc: gameMode } = this.form.getRawValue();
    const [homeId, visitorId] = [homeTeamFc!, visitorTeamFc!];
    const problems = findLineUpProblems(teamService, [homeId, visitorId], gameType);
    if (problems) {
      await gameLoadingService.dismiss();
      await this.showValidationErrorPopup(problems.validationMessages, problems.teamId);
      return;
    }
    await wait;
    if (this.destroyRef.destroyed) await gameLoadingService.dismiss();
    else this.gameSelected$.emit({ homeId, visitorId, gameType, gameMode });
  }

  showValidationErrorPopup(validationMessages: string[], teamId: number): Promise<void> {
    return StartGameEditTeamPopoverComponent.Open(this.core.popoverCtrl, { teamId, validationMessages });
  }

  showNoTeamsErrorPopup(): Promise<void> {
    return StartGameVerificationPopoverComponent.Open(this.core.popoverCtrl, {
      popupType: 'NoTeamsValidationError',
      validationMessages: ['No teams available! Create at least one team...'],
    });
  }

  checkIfTeamsArePresentAndShowPopup(): void {
    if (!this.core.teamService.hasTeams()) void this.showNoTeamsErrorPopup();
  }

  /** Somebody may have deleted a chosen team meanwhile. */
  private removeDeletedTeams(): boolean {
    const { homeTeamFc, visitorTeamFc } = this.form.controls;
    const deleted = [homeTeamFc, visitorTeamFc].filter(({ value }) => !this.core.teamService.getTeamByTeamId(value!));
    for (const control of deleted) control.reset();
    if (deleted.length) void this.tell('The chosen team is no longer there!');
    return deleted.length > 0;
  }

  private tell(message: string): Promise<void> {
    return showIconToast(this.core.toastCtrl, 'danger', this.core.trans.instant(message), 10_000);
  }
}
