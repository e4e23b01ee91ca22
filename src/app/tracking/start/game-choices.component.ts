/*
 * Makes the form for a new game and offers its choices. The owner creates the form with
 * `createGameForm` and passes it in, so both work on the same controls and the owner can read the
 * values later. Both teams start as null and are required, so the form stays invalid until each is
 * chosen, while the type and the mode start with a value.
 */
import { Component, Input } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { NgSelectComponent } from '@ng-select/ng-select';
import { TranslatePipe } from '@ngx-translate/core';
import type { TeamSearchEntry } from '../../accounts/team.model';
import type { GameMode, GameType } from '../../api/model/game.model';

/**
 * Each `control` repeats a key of the form below, and each `value` has to be one which that
 * control takes. Without a type on this array they are plain strings that the compiler doesn't
 * compare with the form here.
 */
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

/** The teams are named by their `internalTeamId`. */
export const createGameForm = () =>
  new FormGroup({
    homeTeamFc: new FormControl<number | null>(null, Validators.required),
    visitorTeamFc: new FormControl<number | null>(null, Validators.required),
    gameModeFc: new FormControl<GameType>('COMPLETE_MODE', { nonNullable: true, validators: Validators.required }),
    gameLiveModeFc: new FormControl<GameMode>('LIVE_MODE', { nonNullable: true, validators: Validators.required }),
  });

/** What has to be chosen for every game: both teams, its type, and with or without a video. */
@Component({
  selector: 'app-game-choices',
  imports: [NgSelectComponent, ReactiveFormsModule, TranslatePipe],
  templateUrl: './game-choices.component.html',
  styleUrl: './game-choices.component.scss',
})
export class GameChoicesComponent {
  @Input({ required: true }) form!: ReturnType<typeof createGameForm>;
  @Input({ required: true }) set teams(teams: readonly TeamSearchEntry[]) {
    // Upper case and outer spaces don't count: " Lions" and "lions" both sort as "lions", and such
    // equals keep the order they came in.
    const keyOf = ({ name }: TeamSearchEntry) => name.trim().toLowerCase();
    // Sorting works in place, so it is done on a copy: the array belongs to the parent.
    this.sortedTeams = [...teams].sort((a, b) => keyOf(a).localeCompare(keyOf(b)));
  }

  protected readonly cards = CARDS;
  protected readonly teamFields = [
    { control: 'homeTeamFc', label: 'Select home team' },
    { control: 'visitorTeamFc', label: 'Select visitor team' },
  ];
  /**
   * Field values are set before Angular passes the inputs in, so this doesn't overwrite a sorted
   * list.
   */
  protected sortedTeams: TeamSearchEntry[] = [];
}
