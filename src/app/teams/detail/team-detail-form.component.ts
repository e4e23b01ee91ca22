/*
 * Shows one team in a reactive form and hands the edited record to its parent. The `team` input
 * fills the controls and keeps the team itself; `emitTeam` later lays the control values over that
 * kept team and emits the result. Deleting takes the same way with `deleted` set, after a
 * question. The shield picture has no control and is held beside the form in `newShieldUrl`.
 */
import { Component, EventEmitter, inject, Input, Output } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { IonButton, IonInput } from '@ionic/angular';
import { NgLabelTemplateDirective, NgOptionTemplateDirective, NgSelectComponent } from '@ng-select/ng-select';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { closeOutline } from 'ionicons/icons';
import type { Team } from '../../accounts/team.model';
import { ConfirmPopoverComponent } from '../../core/confirm-popover/confirm-popover.component';
import { CoreService } from '../../core/core.service';
import { Logger } from '../../core/logger';
import { askForPicture } from '../../core/openers';
import { FieldErrorComponent } from '../../core/widgets/field-error/field-error.component';
import { IconButtonComponent } from '../../core/widgets/icon-button/icon-button.component';
import { PictureButtonComponent } from '../../core/widgets/picture/picture-button.component';
import { startsWord } from '../../core/widgets/selects';

addIcons({ closeOutline });

/**
 * A function, so that each control is an object of its own. A reset without a value leaves null,
 * which fails the validator.
 */
const required = () => new FormControl<string | null>(null, Validators.required);
/**
 * `nonNullable` makes a reset without a value return to `value` instead of null; `patchForm`
 * relies on this for the colours.
 */
const filled = (value: string, ...validators: (typeof Validators.required)[]) =>
  new FormControl(value, { nonNullable: true, validators });

/** The data of a team without its players. It saves nothing itself: `team$` gives the record to save. */
@Component({
  selector: 'app-team-detail-form',
  imports: [
    FieldErrorComponent,
    IconButtonComponent,
    IonButton,
    IonInput,
    NgLabelTemplateDirective,
    NgOptionTemplateDirective,
    NgSelectComponent,
    PictureButtonComponent,
    ReactiveFormsModule,
    TranslatePipe,
  ],
  templateUrl: './team-detail-form.component.html',
  styleUrl: './team-detail-form.component.scss',
})
export class TeamDetailFormComponent {
  private readonly core = inject(CoreService);
  private readonly logger = inject(Logger);

  @Output() readonly team$ = new EventEmitter<Team>();
  @Output() readonly close$ = new EventEmitter<void>();

  protected readonly startsWord = startsWord;
  /**
   * Field initialisers run from top to bottom, so `core` has to stay above these lists.
   */
  protected readonly countries = [...this.core.basicDataService.countries];
  protected readonly divisions = [...this.core.basicDataService.divisions];
  protected readonly genders = [...this.core.basicDataService.genders];
  protected readonly colors = [
    { slot: 'primary', label: 'TeamBlue' },
    { slot: 'secondary', label: 'TeamGreen' },
    { slot: 'tertiary', label: 'TeamOrange' },
    { slot: 'quaternary', label: 'TeamRed' },
    { slot: 'quinary', label: 'TeamBlack' },
  ];
  protected readonly colorFields = [
    { control: 'primaryColor', label: 'Primary color' },
    { control: 'secondaryColor', label: 'Secondary color' },
  ];
  protected readonly form = new FormGroup({
    nameFc: filled('', Validators.required),
    countryFc: required(),
    divisionFc: required(),
    genderFc: required(),
    primaryColor: filled('primary'),
    secondaryColor: filled('secondary'),
  });

  protected shownTeam: Team | null = null;
  protected newShieldUrl?: string;

  /**
   * Runs for each new team from the parent and overwrites all controls, typed text included. The
   * parent therefore has to stop sending once the right team is shown.
   */
  @Input() set team(team: Team | null) {
    this.logger.debug('TeamDetailFormComponent.team: ', team);
    this.shownTeam = team;
    this.newShieldUrl = team?.shieldUrl;
    this.patchForm(team);
  }

  protected isWrong(field: keyof typeof this.form.controls): boolean {
    // Required fields of a new form start out invalid; asking for `dirty` too keeps them unmarked
    // until the user changes them.
    const { invalid, dirty } = this.form.controls[field];
    return invalid && dirty;
  }

  /** Imported teams hold "es", "Division 1" and "Male" where this form stores "ES", "div1" and "male". */
  protected isOption(option: object, stored: string): boolean {
    // One matching property is enough: "es" finds the option that holds "ES". The values must be
    // strings, as `toLowerCase` is called on them.
    return Object.values(option).some((text: string) => text.toLowerCase() === stored.toLowerCase());
  }

  protected async openImageDialog(): Promise<void> {
    const url = await askForPicture(this.core.modalCtrl);
    // Without an address the current picture stays.
    if (!url) return;
    this.logger.debug('Uploaded image', url);
    this.newShieldUrl = url;
  }

  protected onCreateOrUpdateTeam(shouldDelete = false): void {
    if (!shouldDelete) {
      this.emitTeam(false);
      return;
    }
    const title = `${this.core.trans.instant('Are you sure you want to delete')} ${this.form.controls.nameFc.value}?`;
    void ConfirmPopoverComponent.Open(this.core.popoverCtrl, { title }, ({ data }) => {
      if (data) this.emitTeam(true);
    });
  }

  private emitTeam(deleted: boolean): void {
    const { nameFc, countryFc, divisionFc, genderFc, primaryColor, secondaryColor } = this.form.getRawValue();
    // The kept team is spread first, so fields without a control, such as `internalTeamId`,
    // survive and the form's values win. For a new team the spread of null adds nothing and
    // `players` starts empty.
    const team: Team = {
      ...this.shownTeam,
      players: this.shownTeam?.players ?? [],
      teamname: nameFc,
      country: countryFc!,
      division: divisionFc!,
      gender: genderFc!,
      primaryColor,
      secondaryColor,
      shieldUrl: this.newShieldUrl,
      deleted,
    };
    this.logger.debug('TeamDetailFormComponent.onCreateOrUpdateTeam', team);
    this.team$.emit(team);
  }

  /** A team without colours, as imports create it, is offered the usual ones. */
  private patchForm(team: Team | null): void {
    // `reset` also makes the controls pristine, which clears the marks of `isWrong`. `||
    // undefined` turns a null or empty colour into a missing value, so the control returns to its
    // initial one: a team without `primaryColor` gets "primary".
    this.form.reset({
      nameFc: team?.teamname,
      countryFc: team?.country,
      divisionFc: team?.division,
      genderFc: team?.gender,
      primaryColor: team?.primaryColor || undefined,
      secondaryColor: team?.secondaryColor || undefined,
    });
  }
}
