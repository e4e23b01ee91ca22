import { AsyncPipe } from '@angular/common';
import { Component, DestroyRef, EventEmitter, inject, Input, Output } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { IonButton } from '@ionic/angular';
import { NgSelectComponent } from '@ng-select/ng-select';
import { TranslatePipe } from '@ngx-translate/core';
import { from } from 'rxjs';
import type { TeamSearchEntry } from '../../accounts/team.model';
import type { GameMode, GameType } from '../../api/model/game.model';
import { CoreService } from '../../core/core.service';
import { showIconToast } from '../../core/feedback/toasts';
import { SeasonsSelectComponent } from '../../core/widgets/seasons-select/seasons-select.component';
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

const CARDS = [
  {
    control: 'gameModeFc',
    name: 'Type of game',
    choices: [
      {
        value: 'COMPLETE_MODE',
        picture: 'bench',
        title: 'Complete: With Bench and Substitutions, Time of players in LIVE',
        quote: 'Official games and professional environments',
      },
      {
        value: 'LITE_MODE',
        picture: 'without-bench',
        title: 'Simple: Without Bench & Substitutions. All players are playing',
        quote: 'Used for trainings and SemiProfessional teams',
      },
    ],
  },
  {
    control: 'gameLiveModeFc',
    name: 'Video',
    choices: [
      {
        value: 'POST_LIVE_VIDEO_MODE',
        picture: 'video',
        title: 'Pre/Post Game: Analyse the video after/before the game',
        quote: 'Most common used for Velmora users',
      },
      {
        value: 'LIVE_MODE',
        picture: 'without-video',
        title: 'NO VIDEO: Focus on stats and game',
        quote: 'Perfect for starters and Stats Lovers',
      },
    ],
  },
];

/** Two teams, the type of the game and with or without a video. Only teams that may play get through. */
@Component({
  selector: 'app-start-game-form',
  imports: [
    AsyncPipe,
    IonButton,
    NgSelectComponent,
    ReactiveFormsModule,
    SeasonsSelectComponent,
    TranslatePipe,
    UpdateNoticeComponent,
  ],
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
  @Input() set teamsModel(teams: readonly TeamSearchEntry[]) {
    const keyOf = ({ name }: TeamSearchEntry) => name.trim().toLowerCase();
    this.teams = [...teams].sort((a, b) => keyOf(a).localeCompare(keyOf(b)));
  }

  /** Whoever takes the selection also takes the "Creating Game..." overlay down. */
  @Output() readonly gameSelected$ = new EventEmitter<GameSelection>();

  readonly form = new FormGroup({
    homeTeamFc: new FormControl<number | null>(null, Validators.required),
    visitorTeamFc: new FormControl<number | null>(null, Validators.required),
    gameModeFc: new FormControl<GameType>('COMPLETE_MODE', { nonNullable: true, validators: Validators.required }),
    gameLiveModeFc: new FormControl<GameMode>('LIVE_MODE', { nonNullable: true, validators: Validators.required }),
  });

  protected readonly cards = CARDS;
  protected readonly teamFields = [
    { control: 'homeTeamFc', label: 'Select home team' },
    { control: 'visitorTeamFc', label: 'Select visitor team' },
  ];
  protected readonly currentSeason$ = this.core.seasonService.currentSeason$;
  protected teams: TeamSearchEntry[] = [];

  constructor() {
    // After a switch of the team account its teams arrive later than this form.
    from(this.core.teamService.lastRead)
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.checkIfTeamsArePresentAndShowPopup());
  }

  async onStartGameButtonClicked(): Promise<void> {
    const { gameLoadingService, teamService } = this.core;
    // The overlay stands from the first tap until the game is there, or has failed.
    if (gameLoadingService.isShown || this.form.invalid || this.removeDeletedTeams()) return;
    const { homeTeamFc, visitorTeamFc, gameModeFc: gameType, gameLiveModeFc: gameMode } = this.form.getRawValue();
    const [homeId, visitorId] = [homeTeamFc!, visitorTeamFc!];
    const problems = findLineUpProblems(teamService, [homeId, visitorId], gameType);
    if (problems) {
      await this.showValidationErrorPopup(problems.validationMessages, problems.teamId);
      return;
    }
    await gameLoadingService.present();
    await new Promise((resolve) => setTimeout(resolve, OVERLAY_DURATION));
    // Nobody listens any more once the user has gone "Back".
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
