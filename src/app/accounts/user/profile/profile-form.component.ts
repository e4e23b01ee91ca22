/*
 * Shows one user record and writes a newly picked picture straight into the object it was given.
 * The page that passes the record therefore decides whether a copy or the stored one is changed,
 * and hears of no change through an output.
 */
import { Component, inject, Input } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { IonCheckbox, IonInput } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import type { User } from '../../../api/model/registration.model';
import { CoreService } from '../../../core/core.service';
import { askForPicture } from '../../../core/openers';
import { PictureButtonComponent } from '../../../core/widgets/picture/picture-button.component';

/** Shows a user's record, and in edit mode changes it in place. */
@Component({
  selector: 'app-profile-form',
  imports: [FormsModule, IonCheckbox, IonInput, PictureButtonComponent, TranslatePipe],
  templateUrl: './profile-form.component.html',
  styleUrl: './profile-form.component.scss',
})
export class ProfileFormComponent {
  private readonly modalCtrl = inject(CoreService).modalCtrl;

  @Input() editMode = false;

  protected shownUser: User | null = null;

  /** Without a record, the one before stays in sight. */
  @Input() set user(user: User | null) {
    // After null the former object is also the one a picked picture goes to.
    this.shownUser = user ?? this.shownUser;
  }

  async openImageDialog(): Promise<void> {
    if (!this.editMode) return;
    const imageUrl = await askForPicture(this.modalCtrl);
    // Read again after the dialog, since the record may have been replaced meanwhile.
    if (imageUrl && this.shownUser) this.shownUser.imageUrl = imageUrl;
  }
}
