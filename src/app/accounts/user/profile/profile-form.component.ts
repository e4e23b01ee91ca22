import { Component, inject, Input } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { IonCheckbox, IonIcon, IonInput } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { pencil } from 'ionicons/icons';
import type { User } from '../../../api/model/registration.model';
import { CoreService } from '../../../core/core.service';
import { askForPicture } from '../../../core/openers';

addIcons({ pencil });

/** Shows a user's record, and in edit mode changes it in place. */
@Component({
  selector: 'app-profile-form',
  imports: [FormsModule, IonCheckbox, IonIcon, IonInput, TranslatePipe],
  templateUrl: './profile-form.component.html',
  styleUrl: './profile-form.component.scss',
})
export class ProfileFormComponent {
  private readonly modalCtrl = inject(CoreService).modalCtrl;

  @Input() editMode = false;

  protected shownUser: User | null = null;

  /** Without a record, the one before stays in sight. */
  @Input() set user(user: User | null) {
    this.shownUser = user ?? this.shownUser;
  }

  async openImageDialog(): Promise<void> {
    if (!this.editMode) return;
    const imageUrl = await askForPicture(this.modalCtrl);
    if (imageUrl && this.shownUser) this.shownUser.imageUrl = imageUrl;
  }
}
