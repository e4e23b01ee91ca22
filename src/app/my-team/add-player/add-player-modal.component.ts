/*
 * Collects the data of a player in a validated form and returns them through the dialog. A known
 * player fills the form at init; picture and birth date come from dialogs of their own, which
 * patch single fields. Nothing leaves the form until confirm finds all of it valid.
 */
import { DatePipe } from '@angular/common';
import { Component, inject, Input, type OnInit } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { IonButton, IonIcon, IonInput } from '@ionic/angular';
import { NgSelectComponent } from '@ng-select/ng-select';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { calendarOutline } from 'ionicons/icons';
import { DateTime } from 'luxon';
import type { MyTeamPlayerDto } from '../../api/model/my-team.model';
import { CoreService } from '../../core/core.service';
import { askForPicture, openDialog, ownDialog } from '../../core/openers';
import type { PickedDateTime } from '../../core/widgets/date-time-popover/date-time-popover.component';
import { PictureDirective } from '../../core/widgets/picture/picture.directive';

addIcons({ calendarOutline });

/** The form for a player of the library, new or known. Whoever opens it saves what it returns. */
@Component({
  selector: 'app-add-player-modal',
  imports: [
    DatePipe,
    IonButton,
    IonIcon,
    IonInput,
    NgSelectComponent,
    PictureDirective,
    ReactiveFormsModule,
    TranslatePipe,
  ],
  templateUrl: './add-player-modal.component.html',
  styleUrl: './add-player-modal.component.scss',
})
export class AddPlayerModalComponent implements OnInit {
  private readonly core = inject(CoreService);
  private readonly dialog = ownDialog();

  /** The player to edit. Without one a new player is entered. */
  @Input() player?: MyTeamPlayerDto;

  /**
   * These texts are themselves the stored values, such as "LB (leftback)". If one is changed,
   * players saved with the old text no longer match an entry.
   */
  protected readonly playerPositions = [
    'LP (lineplayer)',
    'LW (leftwing)',
    'LB (leftback)',
    'CB (centerback)',
    'RB (rightback)',
    'RW (rightwing)',
    'GK (goalkeeper)',
    'Others',
  ];
  protected readonly formGroup = new FormGroup({
    email: requiredText(Validators.email),
    firstName: requiredText(),
    lastName: requiredText(),
    position: new FormControl<string | null>(null, Validators.required),
    dateOfBirth: new FormControl<MyTeamPlayerDto['dateOfBirth']>(null),
    imageUrl: new FormControl<MyTeamPlayerDto['imageUrl']>(null),
  });

  ngOnInit(): void {
    // patchValue skips keys that have no control, such as id. The result of onConfirm therefore
    // has no id, and the opener must keep it.
    if (this.player) this.formGroup.patchValue(this.player);
  }

  protected async openImageDialog(): Promise<void> {
    const imageUrl = await askForPicture(this.core.modalCtrl);
    // Closing the picture dialog without a choice keeps the picture there was.
    if (imageUrl) this.formGroup.patchValue({ imageUrl });
  }

  protected async openDatePicker(): Promise<void> {
    const load = async () =>
      (await import('../../core/widgets/date-time-popover/date-time-popover.component')).DateTimePopoverComponent;
    const picked = await openDialog<PickedDateTime>(this.core.popoverCtrl, load, {
      cssClass: 'global__dateTime-popover',
      componentProps: { clearButton: true },
    });
    // Only a luxon DateTime changes the field; an empty text or undefined leaves the earlier date.
    // After a pick the form holds a Date, while an untouched value stays as it came, for example
    // an ISO string.
    if (DateTime.isDateTime(picked)) this.formGroup.patchValue({ dateOfBirth: picked.toJSDate() });
  }

  protected onCancel(): void {
    void this.dialog.dismiss();
  }

  protected onConfirm(): void {
    if (this.formGroup.valid) void this.dialog.dismiss({ player: this.formGroup.getRawValue() });
  }
}

/**
 * The required rule comes with every such field, and further rules are added to it: the email
 * "ana" is filled in but still refused. With nonNullable a reset gives '' again, not null.
 */
function requiredText(...rules: (typeof Validators.required)[]): FormControl<string> {
  return new FormControl('', { nonNullable: true, validators: [Validators.required, ...rules] });
}
